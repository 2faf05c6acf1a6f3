#pragma once

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// The stars of a stage, which land one by one, and the rule that they were won by.
class StarPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_Star";

    void setData(const BattleResultData& result) override;

private:
    void init() override;
    void landStar(int number);

    Label* rule_ = nullptr;
};

}  // namespace earlier
