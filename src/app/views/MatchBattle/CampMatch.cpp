/*
 * Leads into the camp match and supplies the parts its screens share. `open` checks the unlock,
 * fetches the match's state from the server and only then picks a screen. The other functions keep
 * no state: they put the common bar on a view or turn table rows and times into text.
 */
#include "src/app/views/MatchBattle/CampMatch.h"

#include "src/app/views/MatchBattle/MatchBattleChooseCampNode.h"
#include "src/app/views/MatchBattle/MatchBattlePreChampion.h"
#include "src/app/views/MatchBattle/MatchBattleView.h"
#include "src/app/widgets/ModeBar.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/display/FeatureGate.h"
#include "src/display/Kit.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/MatchBattleText.h"

namespace CampMatch {

void open() {
    if (!isOpenOrTell(Unlock::campMatch)) return;
    // No view owns this request, hence the null. The state is read inside the callback, because
    // before the reply it could be out of date.
    request(nullptr, "getMatchInfos", {}, [] {
        int state = matchBattleModeData.curState;
        // Being in a match is asked first, as the season's state alone would lead to the choice of
        // a camp. In any other state nothing opens.
        if (matchBattleModeData.isInMatch())
            display.pushView<MatchBattleView>();
        else if (state == MatchBattleModeData::beforeSeason || state == MatchBattleModeData::inSeason)
            display.pushView<MatchBattleChooseCampNode>();
    });
}

void addSurroundings(View* view, bool withRanking) {
    addBackground(view, background);
    ModeBar* bar = addModeBar(view, ClintEnum::matchBattle, LuaUtil::IS_CHECK ? 0 : HelpRow::campMatch);
    bar->addShop();
    if (withRanking) bar->addRanking("getMatchRankings");
    bar->addRewards();
    bar->addServers(tableRow("system", SystemRow::campServerGroups)["value1"]);
    bar->addRequest("btn_commonChampion.png", "getMatchPreviousChampions",
                    [](const Value& reply) { display.pushView<MatchBattlePreChampion>(reply); });
}

std::string timeUntil(std::int64_t time) {
    auto [d, h, m] = MatchBattleModeData::getLeftTimeStr(time);
    // Three empty parts mean that no time is left.
    return d.empty() && h.empty() && m.empty() ? text(Text::seasonEnded) : d + " " + h + " " + m;
}

std::string campName(std::int64_t camp) {
    return rowInfo(tableRow("matchcamp", camp));
}

std::string campTitle(const Value& row) {
    return row[LuaUtil::language == "cn" ? "info" : LuaUtil::languageColumn("info_")].text();
}

}  // namespace CampMatch
