#pragma once

#include <algorithm>
#include <array>
#include <limits>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/screens/battle/PrizeRows.h"
#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// What a battle brought: up to four rows with rolling numbers, the lucky hits against a boss, and
// the player's level with its bar. They appear one after the other, half a second apart.
class PrizePanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Prize";

    void setData(const BattleResultData& result) override { setData(result, true); }
    void setData(const BattleResultData& result, bool withTitle);
    float getHeight() const override { return node->size().height - std::min(freedHeight(), linesEnd_); }

private:
    struct Slot {
        Node* group = nullptr;
        Sprite* icon = nullptr;
        Label* value = nullptr;
        Label* caption = nullptr;
        Label* crit = nullptr;
        TimeLiteA3 roll;
    };

    void init() override;
    void onExit() override;

    void addRow(const PrizeRow& row);
    void centreFirstRow();
    void addBossLines(const std::vector<std::string>& lines);
    void showExperience(const BattleResultData& result);
    // Shows a node when its turn has come, and then calls back.
    void reveal(Node* part, Handler<> shown = {});
    // The room of the rows and the title that the layout has and this result does not need.
    float freedHeight() const;

    std::array<Slot, 4> slots_;
    Node* experience_ = nullptr;
    int rowsUsed_ = 0;
    float revealDelay_ = 0;
    float linesEnd_ = std::numeric_limits<float>::max();  // the foot of the lucky hits
    float offset_ = 0;                                    // how far everything moves up for want of a title
};

}  // namespace earlier
