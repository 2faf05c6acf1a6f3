#pragma once

#include "src/earlier/screens/battle/ResultScreen.h"

namespace earlier {

class FightUpPanel;
class PrizePanel;

// Closes a battle that was lost: a title, three stars that break, what the battle brought all the
// same, and three ways to grow stronger.
class FailedView : public ResultScreen {
public:
    static constexpr std::string_view className = "s_Battle.FailedView";

    void setData(const BattleResultData& result);

private:
    void showTitle();
    void breakStars();
    void showDescription();
    void showContent();

    PrizePanel* prizes_ = nullptr;
    FightUpPanel* advice_ = nullptr;
    Label* starText_ = nullptr;
};

}  // namespace earlier
