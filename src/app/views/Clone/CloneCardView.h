#pragma once

#include <memory>

#include "src/data/Price.h"
#include "src/display/View.h"

class DOCardObject;

// The use of the clone item `itemId` on a hero: the player picks one of his own and a currency, and
// gets a fresh copy of its card. The price goes by the card's aptitude and the kind of item.
class CloneCardView : public View {
public:
    explicit CloneCardView(const ViewData& data);

private:
    void openChooser();
    void choose(const Value& heroUid);
    void redraw();
    void showHero();
    void showPayment();
    void addOption(const Price& price, float x);
    void clone();

    bool senior_;
    std::shared_ptr<DOCardObject> hero_;
    // In mystery coins and in diamonds; none for an aptitude that has no price.
    Prices prices_;
    std::int64_t currency_ = 0;  // the chosen one
    Node* machines_;
    Node* payment_;
};
