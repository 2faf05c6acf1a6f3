#pragma once

#include "src/earlier/screens/battle/ResultScreen.h"

namespace earlier {

// Closes a battle that was won: a flag with a banner of stars, a panel that depends on the kind of
// battle, and the prizes. A tap then leads to the cards, the drops, the new level or out of the battle.
class WinView : public ResultScreen {
public:
    static constexpr std::string_view className = "s_Battle.WinView";

    void setData(const BattleResultData& result);

private:
    void init() override;
    void goOn() override;

    void unfurlFlag();
    std::string_view bannerEffect() const;
    void showDescription();
    void showPrizes();
    ResultPanel* stackTitled(std::unique_ptr<ResultPanel> panel);
    void showCards();

    Node* flag_ = nullptr;
};

}  // namespace earlier
