#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "src/app/widgets/Icon.h"

class DOCardObject;

// The picture of a skin, as icons show it.
std::string skinPortrait(const Value& skinRow);

// A hero: one of the player's own, one of another player, or any by its card. Its tap tells
// about the hero.
//
//     auto* own = add<CardIcon>();
//     own->setCardRoleId(uid);
//     own->showOther();
class CardIcon : public Icon {
public:
    CardIcon();
    explicit CardIcon(const Value& card, std::optional<int> frameLv = {});

    // A hero by its card. Its frame is that of an evolution, counted from 1, or of the hero's
    // aptitude. Card 0 shows an empty frame.
    void updataCard(const Value& card, std::optional<int> frameLv = {}, bool byAptitude = false);
    // One of the player's own heroes. Others show an empty frame, and -1 the frame of a free
    // place.
    void setCardRoleId(const Value& uid, std::optional<int> frameLv = {}, bool byAptitude = false);
    // A hero of another player, with all marks. A skin or transfiguration of 0 is none.
    void showHero(const Value& card, int evolution, const Value& skin = {},
                  const Value& transfiguration = {});

    // Shows the hero in another skin; without one, in its first.
    void setSkin(const Value& skin = {});
    // The evolution's balls; showOther() those of the own hero shown.
    void setBall(int evolution) { showBalls(evolution); }
    void showOther();
    // The transfiguration's star, by its row; without one that of the own hero shown.
    void showBianshengStar(const Value& transfiguration = {});
    // Marks an own hero that stands in the team or in an assist slot.
    void setBattleAndAssist();
    // For a hero that is not to be had: dark, and a tap does nothing.
    void setGray();

    std::int64_t cardId = 0;
    // The own hero shown, and its unique id.
    std::shared_ptr<DOCardObject> cardObj;
    std::int64_t roleCardId = 0;

protected:
    void openInfo() override;

private:
    NodeRef<Node> star_;
    NodeRef<Node> cover_;
};
