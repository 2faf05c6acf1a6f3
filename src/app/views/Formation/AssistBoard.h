#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class BoxLabel;
class Label;
class ScrollText;
struct TeamSheet;

// The board between the twelve assist slots of a team, one's own or another player's. It tells what
// the chosen assist does for the team: the fates that it completes, and the bonus of its level.
class AssistBoard : public Node {
public:
    // The odd slots stand left of the board, the even ones right.
    static Vec2 slotPlace(int slot);

    AssistBoard();

    // Without a hero in the slot, the board says why.
    void show(const TeamSheet& team, int slot);

private:
    void addHeader(int textId);
    // The board's two halves: the fates, and the levels.
    void updateAttribute(const TeamSheet& team, std::int64_t assistCard);
    void updateLvAssist(int assistLevel);
    void addFate(const Value& fate, std::int64_t assistCard);

    Label* title_;
    BoxLabel* nobody_;
    ScrollText* panel_;
};
