#pragma once

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// The fragment of a holy item that a robbery has won, or a word of comfort.
class HolyPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Holy";

    void setData(const BattleResultData& result) override;
};

}  // namespace earlier
