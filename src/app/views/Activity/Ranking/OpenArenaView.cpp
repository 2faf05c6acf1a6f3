/*
 * Lays out a ranking page in its constructor, from the background and the host down to the
 * rewards. The leaders are read at that moment and not renewed while the page is open, so the
 * ticker's pointer is not kept. The round button opens the whole ranking in a view of its own.
 */
#include "src/app/views/Activity/Ranking/OpenArenaView.h"

#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/Ranking/ActiveArenaRankNode.h"
#include "src/app/views/Activity/Ranking/RankTicker.h"
#include "src/app/views/Activity/Ranking/RankingRows.h"
#include "src/app/widgets/RoundButton.h"
#include "src/data/activity/ActiveArenaModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/RankingText.h"

namespace {

// Of the table "active".
constexpr int descriptionRow = 100901;

RankTicker::Lines leaders() {
    RankTicker::Lines lines;
    int rank = 0;
    for (std::string& line : lines) {
        // The rank is raised before it is used, so the lines ask for 1, 2 and 3. A place without a
        // name leaves its line empty, and if all three are empty the ticker stands still.
        const std::string name = activeArenaModeData.nameAt(++rank);
        if (!name.empty()) line = text(Text::rankNumber, rank) + " " + name;
    }
    return lines;
}

}  // namespace

OpenArenaView::OpenArenaView() {
    addBackground(this, "main_bgActiveRanking.png");
    addHost(this, "openArena", {Display::cx, Display::cy}, 0.95f, "play");
    addEndAndClock(this, activeArenaModeData.endTime);
    addButton(this, roundButton("btn_commonRank.png"), {}, {582, 1010},
              [] { display.pushView<ActiveArenaRankNode>(); });
    addRankTicker(this, Text::rankingLeaders, leaders(), 795);
    addDescription(this, rowInfo(tableRow("active", descriptionRow)), 665);
    addListPanel(this, rankingListHeight);
    addRankAwards(this, listPlace(rankingListHeight), ActiveArenaModeData::getNodeConfig(),
                  RewardCount::OnItems);
}
