/*
 * Shows one ranking for each tab and keeps the lists already built. Choosing a tab that has no
 * list yet sends a request, and its reply goes into the model first and then becomes a page.
 */
#include "src/app/views/StarWar/StarWarRankNode.h"

#include "src/app/views/StarWar/StarWarRankCellNode.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/StarWarText.h"

StarWarRankNode::StarWarRankNode() {
    addBoard(this, {590, 860}, text(Text::ranking));
    addTabs(this, {115, 928},
            {text(Text::settle), text(Text::raid), text(Text::strikeBack), text(Text::occupy)},
            [this](int tab) { return choose(tab); })
        ->setScale(1.15f);
}

bool StarWarRankNode::choose(int tab) {
    lists_.choose(tab);
    if (lists_.has(tab)) return true;
    // Tabs count from 0 and the server's types from 1, so the third tab asks for type 3.
    int type = tab + 1;
    request(this, "getTimesRanking", StarWarModeData::getRequest("getTimesRanking", {{"type", type}}),
            [this, tab, type](const Value& reply) {
                // The model must take the reply first, because the new node reads its rows from
                // there.
                starWarModeData.takeRanking(type, reply);
                lists_.add<StarWarRankCellNode>(tab, type);
            });
    return true;
}
