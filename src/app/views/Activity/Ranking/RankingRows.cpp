/*
 * Builds the rows and the pop-up that the ranking views share. Each list is given a function that
 * fills a cell from one entry, and callers vary the result through a count style or a function for
 * the score line.
 */
#include "src/app/views/Activity/Ranking/RankingRows.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/common/RewardSlot.h"
#include "src/display/Kit.h"
#include "src/enum/text/RankingText.h"

Node* addRankAwards(Node* parent, Rect place, const Array<RankAward>& tiers, RewardCount count) {
    return addList(parent, place, activityRow.height, tiers, [count](Node* cell, const RankAward& tier) {
        // A range of one rank is written as a single number: 1 to 1 gives 1, while 4 to 10 gives
        // 4~10.
        std::string ranks = std::to_string(tier.rankMin);
        if (tier.rankMax != tier.rankMin) ranks += "~" + std::to_string(tier.rankMax);
        cell->add<RewardCell>(
            text(Text::rankNumber, ranks) + " " + text(Text::rewards), RewardSlot::inPlace(tier.row, 4),
            RewardCellStyle{
                .icons = {.pitch = 75, .scale = 0.6f, .count = count}, .left = 130, .captionWidth = 260});
        addRankRange(cell, tier.rankMin, tier.rankMax, {66, 0}, "~");
        // The least amount is optional; a tier without it gets no such line.
        if (tier.costMin) {
            fitWidth(addText(cell, text(Text::atLeast, *tier.costMin), 20,
                             {activityRow.width - 20, RewardCell::progressY}, 1, COLOR_GRAYBROWN),
                     155);
        }
    });
}

HeroIcon* addRankedPlayer(Node* cell, const ActivityRank& player, RankLines lines) {
    // These three overwrite whatever the caller set, which is why callers leave the name empty;
    // the other values pass through.
    lines.name = player.name;
    lines.level = player.level;
    lines.rank = player.rank;
    HeroIcon* head = addRankRow(cell, {player.spirit, player.medal, player.role_id}, lines);
    if (player.robot > 0) head->setRobotIcon(player.robot);
    return head;
}

// The cell function holds its own copy of scoreLine, so it stays valid after this call returns.
void addRankingPopUp(View* view, const Array<ActivityRank>& players,
                     std::function<RankLines(const ActivityRank&)> scoreLine) {
    const Rect board = addBoard(view, {590, 680}, text(Text::ranking));
    addList(view, {board.x + 20, board.y + 20, 550, 605}, RankLines().row.height, players,
            [scoreLine](Node* cell, const ActivityRank& player) {
                addRankedPlayer(cell, player, scoreLine(player));
            });
}
