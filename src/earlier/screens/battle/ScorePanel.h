/*
 * Writes the number of wins from the league manager's score data into a label and ignores the
 * result it is given. init has to come before setData, as it finds the label.
 */
#pragma once

#include "src/earlier/outside/ModeManagers.h"
#include "src/earlier/screens/battle/ResultPanel.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

// How often the player has won in the score match.
class ScorePanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Score";

    void setData(const BattleResultData&) override {
        wins_->setText(g_leagueManager->scoreDB["ScoreMatchInfo"]["WinNum"].text() + "次");
    }

private:
    void init() override {
        lazy::outlinedLabel(node, "lblDesc");
        wins_ = lazy::outlinedLabel(node, "lblName");
    }

    Label* wins_ = nullptr;
};

}  // namespace earlier
