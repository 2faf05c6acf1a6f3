#pragma once

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// Advice after a lost battle: three icons that lead to the shop, the pets' gifts and the equipment.
class FightUpPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_FightUp";

    void setData(const BattleResultData&) override {}

private:
    void init() override;
};

}  // namespace earlier
