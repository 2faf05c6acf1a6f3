#pragma once

#include <array>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/screens/battle/ResultScreen.h"

namespace earlier {

class c_Icon;
class TouchArea;

// Three cards, face down, of which the player picks one after a battle. The pick decides nothing:
// whichever card it is holds the first prize of the result, and the others show what was missed.
class CardView : public ResultScreen {
public:
    static constexpr std::string_view className = "s_Battle.CardView";

    void setData(const BattleResultData& result);

private:
    struct Card {
        Sprite* picture = nullptr;
        c_Icon* icon = nullptr;
        Label* count = nullptr;
        TouchArea* touches = nullptr;
    };

    void init() override;
    void onExit() override { pulse_.kill(); }

    void setUpCard(int index);
    void pulseNext();
    void pick(int index);
    void turnOver(const Card& card, std::size_t prize);
    void showPrize(const Card& card, std::size_t prize);

    std::array<Card, 3> cards_;
    Label* description_ = nullptr;
    Label* prizeName_ = nullptr;
    TimeLiteA3 pulse_;
    std::size_t pulses_ = 0;
    bool picked_ = false;
};

}  // namespace earlier
