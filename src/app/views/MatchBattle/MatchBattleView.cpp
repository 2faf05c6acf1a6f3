/*
 * Runs the camp match's main screen from the shared matchBattleModeData. The constructor builds
 * the labels, the price and an empty node for the opponents, and only then calls showCounters and
 * showOpponents, which write into them. A refresh asks the server for new opponents and calls both
 * again once the reply is in, so the screen is redrawn from the model and keeps no figures of its
 * own.
 */
#include "src/app/views/MatchBattle/MatchBattleView.h"

#include "src/app/views/MatchBattle/CampMatch.h"
#include "src/app/views/MatchBattle/MatchBattleFighterCell.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/TriesLine.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/MatchBattleText.h"

namespace {

// One place for each opponent, in the order of the model's list: two in front and the third above,
// midway between them.
constexpr Vec2 opponentPlaces[] = {{115, 320}, {525, 320}, {320, 460}};
constexpr float left = 42;

}  // namespace

MatchBattleView::MatchBattleView() {
    CampMatch::addSurroundings(this, true);
    addSprite9(this, "public_twoFrame.png", {536, 142}, {288, 893});
    addBoxText(this, captionOf(Text::seasonEndsIn) + CampMatch::timeUntil(matchBattleModeData.end_time), 21,
               {left, 916, 495, 32}, Align::Left, COLOR_GRAYBROWN);
    points_ = addText(this, {}, 21, {535, 855}, 1);
    rank_ = addText(this, {}, 21, {left, 896});
    fights_ = add<TriesLine>(text(Text::triesLeft), "buyFightTimesMatch", [this] { showCounters(); });
    fights_->setPosition(left, 855);

    opponents_ = add<Node>();
    refreshPrice_ = addPrice(this, {}, {Display::cx, 278}, {.anchorX = 0.5f, .plate = true});
    addButton(this, "btn_normalBlue.png", text(Text::refresh), {Display::cx, 222}, [this] {
        refresh();
    })->price = [] {
        // The price is a function and not a fixed number, because it changes with each refresh: 0
        // while free ones are left, then the cost for the number already bought.
        const MatchBattleModeData& match = matchBattleModeData;
        return match.freeRefreshes() > 0 ? 0 : match.buyRefreshCost(match.matchInfos.buy_refresh);
    };
    freeRefreshes_ = addText(this, {}, 21, {Display::cx, 168}, 0.5f);

    showCounters();
    showOpponents();
}

void MatchBattleView::showCounters() {
    const MatchBattleModeData& match = matchBattleModeData;
    const MatchBattleModeData::Counters& counters = match.matchInfos;
    points_->setText(captionOf(Text::campPoints) + std::to_string(counters.points));
    rank_->setText(captionOf(Text::campRank) + match.myRanking + "  (" + CampMatch::campName(counters.camp) +
                   ")");
    fights_->show(std::to_string(counters.residual_times),
                  MatchBattleModeData::buyTimeCost(counters.buy_times), match.mayBuyFight());
    freeRefreshes_->setText(captionOf(Text::freeRefreshes) + std::to_string(match.freeRefreshes()));
    refreshPrice_->show({ClintEnum::diamond, MatchBattleModeData::buyRefreshCost(counters.buy_refresh)});
    // The price shows only when the free refreshes are used up, in step with the button's own
    // price.
    refreshPrice_->setVisible(match.freeRefreshes() == 0);
}

void MatchBattleView::showOpponents() {
    opponents_->removeAllChildren();
    for (std::size_t place = 0; const MatchOpponent& opponent : matchBattleModeData.curMatchList) {
        // The list comes from the model and may be longer than the places. A fourth opponent would
        // read past the array, so the loop stops there; a shorter list leaves places empty.
        if (place == std::size(opponentPlaces)) break;
        opponents_->add<MatchBattleFighterCell>(opponent)->setPosition(opponentPlaces[place++]);
    }
}

void MatchBattleView::refresh() {
    if (!matchBattleModeData.mayRefresh()) return display.showTip(text(Text::noTriesLeft));
    request(this, "refreshMatchList", {}, [this] {
        showCounters();
        showOpponents();
    });
}
