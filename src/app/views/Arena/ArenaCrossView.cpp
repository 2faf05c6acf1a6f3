/*
 * Puts together the cross-server arena: the background, a mode bar with its buttons, and the list
 * of opponents. LadderView receives the model together with the command and the system rows for
 * buying fights. The opponents are parsed from the reply's "FightList", and each becomes an
 * ArenaCrossListNode.
 */
#include "src/app/views/Arena/ArenaCrossView.h"

#include "src/app/views/Arena/ArenaCrossListNode.h"
#include "src/app/widgets/Badges.h"
#include "src/app/widgets/ModeBar.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/display/Kit.h"

ArenaCrossView::ArenaCrossView(const ViewData& reply)
    : LadderView(arenaCrossModeData,
                 {"buyFightTimesCross", SystemRow::crossArenaFightPrice, SystemRow::crossArenaFights}) {
    addBackground(this, "uiArenaCross/arenaCross_bg.png");
    ModeBar* bar = addModeBar(this, ClintEnum::moudleArenaCross, HelpRow::crossArena);
    bar->addShop();
    bar->addRanking("getArenaCrossRankings");
    bar->addRewards()->add<ArenaCrossRed>()->putOnCorner();
    bar->addReports("getCrossReport");
    // The servers come from a system table row, not from the reply.
    bar->addServers(tableRow("system", SystemRow::crossArenaServerGroups)["value1"]);

    auto* list = addList(this, listPlace, rowHeight, ArenaOpponentRow::listOf(reply["FightList"]),
                         [](Node* cell, const ArenaOpponentRow& row) { cell->add<ArenaCrossListNode>(row); });
    list->scrollView()->setBounce(true);
}
