/*
 * Lists the rows of one ranking with the count that belongs to its type, and writes the player's
 * own rank below. All of it is read from the model in the constructor, so the ranking must have
 * been stored there before the node is made.
 */
#include "src/app/views/StarWar/StarWarRankCellNode.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/StarWarText.h"

namespace {

constexpr Size rowSize{550, 132};
// In the order of the types, which start at 1: type 1 takes the first caption.
constexpr int counters[] = {Text::timesSettled, Text::timesRaided, Text::timesStruckBack,
                            Text::timesDefended};

}  // namespace

StarWarRankCellNode::StarWarRankCellNode(int type) {
    const StarWarModeData::Ranking& ranking = starWarModeData.rankData[type];
    addList(this, {45, 225, rowSize.width, 668}, rowSize.height, ranking.list,
            [type](Node* cell, const StarWarModeData::RankRow& row, int place) {
                // The place counts from 0, so the first row gets rank 1.
                addRankRow(cell, row,
                           {.name = withServer(row.channel, row.role_name),
                            .score = captionOf(counters[type - 1]) + std::to_string(row.times),
                            .nameColor = StarWarModeData::getNameColor(row.color),
                            .rank = place + 1,
                            .row = rowSize});
            });
    // A player without a rank sees "--".
    addText(this, captionOf(Text::myRank) + (ranking.myRanking ? std::to_string(*ranking.myRanking) : "--"),
            22, {Display::cx, 196}, 0.5f, COLOR_GRAYBROWN);
}
