#pragma once

#include <map>
#include <memory>
#include <vector>

#include "src/display/View.h"

class DOCardObject;
class PageArrows;

// The skins of a card, three at a time on a carousel, with the skills and the source of the middle
// one. With `hasRoleId` true, `roleCardId` is one of the player's heroes, which can be dressed in
// it; otherwise it is a card that is only looked at.
class CardExchangeSkin : public View {
public:
    explicit CardExchangeSkin(const ViewData& data);

protected:
    // Lets the figures glide to their places.
    void step(double seconds) override;

private:
    void turn(int way);
    void arrange();
    void showDetails(const Value& skin);
    void wear();

    std::shared_ptr<DOCardObject> hero_;
    std::vector<std::int64_t> skinObj_;
    int currentIndex_ = 0;
    std::map<int, Node*> islands_;  // by the index of their skin
    PageArrows* arrows_;
    Node* details_;
};
