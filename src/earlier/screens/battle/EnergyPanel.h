#pragma once

#include <string>

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// Whom the player has robbed, and of how much energy.
class EnergyPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Energy";

    void setData(const BattleResultData& result) override;

private:
    void addLine(std::string_view holder, const std::string& markup);
};

}  // namespace earlier
