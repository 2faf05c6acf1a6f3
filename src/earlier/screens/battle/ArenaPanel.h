#pragma once

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// Whom the player has beaten in the arena, and the better rank that this has won, if any.
class ArenaPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Arena";

    void setData(const BattleResultData& result) override;

private:
    void init() override;
};

}  // namespace earlier
