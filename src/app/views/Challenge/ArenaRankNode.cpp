/*
 * Shows a ranking on the first tab and, on the second, either the table of rewards or the ranking
 * of guilds. The opening reply is kept in `data_`, which supplies both the mode and the rows of
 * the first tab. `updataByType` picks the method for the mode, and these end in `show`, which
 * swaps the list. Only the ranking of guilds needs a further request.
 */
#include "src/app/views/Challenge/ArenaRankNode.h"

#include "src/app/views/Challenge/ModeBoard.h"
#include "src/app/views/Challenge/RankRows.h"
#include "src/common/SortedRows.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/ChallengeText.h"

namespace {

constexpr Vec2 firstTab{105, ModeBoard::topLine - 8};
constexpr int payingHour = 9;

}  // namespace

ArenaRankNode::ArenaRankNode(const ViewData& reply) : data_(reply) {
    addBoard(this, ModeBoard::size, text(Text::ranking));
    const bool ofGuild = isMode(ClintEnum::familyStage);
    if (!ofGuild) {
        addBoxText(this,
                   isBoss() ? text(Text::bossRewardsByMail)
                            : text(Text::rankingRewardsSentAt, text(Text::arena), payingHour),
                   20, ModeBoard::note, Align::Center, COLOR_GRAYBROWN);
    }
    // `tabs_` is not set until `addTabs` returns. The handler may run before that for tab 0, whose
    // path does not touch `tabs_`.
    tabs_ = addTabs(this, firstTab,
                    {text(ofGuild ? Text::guildDamageTab : Text::ranking),
                     text(ofGuild ? Text::crossGuildTab : Text::rewards)},
                    [this](int tab) { return updataByType(tab); });
}

bool ArenaRankNode::isBoss() const {
    return isMode(ClintEnum::moudleWorldBoss) || isMode(ClintEnum::moudleWorldBossCross);
}

// Modes other than the guild's stages have their rows at hand, from the reply or a table, so their
// tabs may change at once.
bool ArenaRankNode::updataByType(int tab) {
    if (isMode(ClintEnum::familyStage)) return getListByFamilyStage(tab);
    isBoss() ? getListByWorldBoss(tab) : getShowList(tab);
    return true;
}

template <class List, class Fill>
void ArenaRankNode::show(const List& entries, Fill createCell) {
    // The former list goes in and its successor comes out. `scroll_` must be kept up to date, or
    // the next change of tab would hand over the wrong list; it is null the first time.
    scroll_ = ModeBoard::showList(this, scroll_, entries, createCell);
}

void ArenaRankNode::getShowList(int tab) {
    if (tab == 0)
        show(Rankings::ladder(data_), RankRows::ladder);
    else
        show(rowsById(isMode(ClintEnum::moudleArenaCross) ? "arenaRankingCross" : "arenaRanking"),
             RankRows::ladderReward);
}

void ArenaRankNode::getListByWorldBoss(int tab) {
    bool cross = isMode(ClintEnum::moudleWorldBossCross);
    if (tab == 0)
        show(Rankings::bossDamage(data_), RankRows::bossDamage);
    else
        show(rowsById(cross ? "worldRankingCross" : "worldRanking"), RankRows::bossReward);
}

bool ArenaRankNode::getListByFamilyStage(int tab) {
    if (tab == 0) {
        show(Rankings::guildDamage(data_), RankRows::guildDamage);
        return true;
    }
    // The old tab and its list stay until the reply comes. The callback then marks tab 1 and shows
    // the guilds together, so the strip and the list agree.
    request(this, "familyCrossRank", {}, [this](const Value& reply) {
        tabs_->setId(1);
        show(Rankings::guilds(reply), RankRows::guild);
    });
    return false;
}
