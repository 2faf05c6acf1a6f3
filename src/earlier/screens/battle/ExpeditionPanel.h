#pragma once

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// What the expedition's group of barriers says to a win or a loss.
class ExpeditionPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Expedition";

    void setData(const BattleResultData& result) override;

private:
    void init() override;

    Label* condition_ = nullptr;
};

}  // namespace earlier
