#pragma once

#include "src/display/View.h"

// The three camps, of which the player joins one. Before the season the screen stays and marks the
// choice; during it, the match takes its place.
class MatchBattleChooseCampNode : public View {
public:
    MatchBattleChooseCampNode();

private:
    struct Camp {
        std::int64_t id;
        Node* chooseButton;
        Node* joined;
    };

    void addCamp(std::int64_t id, Vec2 feet);
    void markChoice();
    void choose(std::int64_t id);

    std::vector<Camp> camps_;
};
