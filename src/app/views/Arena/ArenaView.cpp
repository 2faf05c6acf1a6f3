/*
 * Builds the arena screen from one reply. The base constructor draws rank, power and fights left;
 * this one adds the background, the mode bar and the list of opponents. A single pass over the
 * opponents finds two places before the list is built: the player's own row, which decides whether
 * to scroll down, and the last row that is someone else's, whose fight button is registered for
 * the tutorial.
 */
#include "src/app/views/Arena/ArenaView.h"

#include "src/app/views/Arena/ArenaListNode.h"
#include "src/app/widgets/Badges.h"
#include "src/app/widgets/ModeBar.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"

namespace {

// From this place in the list on, counted from 0, the player's own row is near its end.
constexpr int firstFarPlace = 13;

}  // namespace

ArenaView::ArenaView(const ViewData& reply)
    : LadderView(arenaModeData, {"buyFightTimes", SystemRow::arenaFightPrice, SystemRow::arenaFights}) {
    addBackground(this, "res/common/uiArena/arena_bg.png");
    ModeBar* bar = addModeBar(this, ClintEnum::moudleArena, HelpRow::arena);
    bar->addShop();
    bar->addRanking("getArenaRankings");
    bar->addRewards()->add<ArenaRed>()->putOnCorner();
    bar->addReports("getReport");
    addOpponents(reply["FightList"]);
}

void ArenaView::addOpponents(const Value& fightList) {
    Array<ArenaOpponentRow> opponents = ArenaOpponentRow::listOf(fightList);
    int myPos = -1;
    int guidePos = -1;
    for (int place = 0; const ArenaOpponentRow& opponent : opponents) {
        if (opponent.isMe()) {
            myPos = place++;
        } else {
            // Each later opponent overwrites both values, so they end at the last row that is not
            // the player's. With the player in the last of ten rows, guidePos ends at 8.
            guidePos = place++;
            arenaModeData.guideArenaFightId = opponent.rank;
        }
    }

    auto* list = addList(this, listPlace, rowHeight, opponents,
                         [guidePos](Node* cell, const ArenaOpponentRow& opponent, int place) {
                             UIButton* fight = cell->add<ArenaListNode>(opponent)->fightButton();
                             if (fight && place == guidePos)
                                 GuideRegister::registerBtn(fight, "guideArenaChoose");
                         });
    list->scrollView()->setBounce(true);
    // The tutorial needs its row whether or not it is in view.
    list->cell(guidePos);
    if (myPos >= firstFarPlace) list->scrollView()->scrollToBottom();
}
