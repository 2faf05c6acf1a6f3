#pragma once

#include <string_view>

#include "engine/scene/Node.h"

struct ArenaLadder;
struct ArenaOpponentRow;
class UIButton;

// One rank in the list of either arena: who holds it, and what the player may do about that. The
// two kinds of row put it together from these pieces.
class OpponentRow : public Node {
public:
    // Null when the row offers no fight.
    UIButton* fightButton() const { return fightButton_; }

protected:
    static constexpr Vec2 headPlace{158, 0};
    static constexpr float headScale = 0.85f;

    // Draws the plate and the rank.
    OpponentRow(ArenaLadder& ladder, int rank);

    void addName(std::string_view name);
    void addNameAndPower(const ArenaOpponentRow& opponent);
    // The button that worships or fights, if the ladder's rules offer one.
    void addOffer(const char* worshipCommand, int fightType);

private:
    void fight(int fightType);

    ArenaLadder& ladder_;
    int arenaId_;  // the rank
    UIButton* fightButton_ = nullptr;
};
