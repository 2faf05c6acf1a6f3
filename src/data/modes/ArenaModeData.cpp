#include "src/data/modes/ArenaModeData.h"

#include "src/common/EventA3.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"

ArenaModeData arenaModeData;

void ArenaModeData::join() {
    models.add("ArenaModeData", arenaModeData).snapshot("arena", &ArenaModeData::initData);
}

void ArenaModeData::parstServer(const Value& reply) {
    std::string_view act = reply["mod"].view();
    Value claimed = reply["times_award"];
    if (act == "getArenaInfos") {
        initData(reply);
    } else if (act == "getFightList") {
        takeStanding(reply);
    } else if (act == "buyFightTimes") {
        fightCt = toInt(reply["residual_times"], fightCt);
    } else if (act == "getMoBaiAward") {
        mobai_award.replace(reply["mobai_award"]);
    } else if (act == "getTimesAward") {
        times_award.replaceUnlessBlank(claimed);
    } else if (act == "onekeyTimesAward" && !ClaimedTiers::isBlank(claimed)) {
        times_award.add(claimed);
        dataEvent.dispatchEventSync({eventOneKeyAward, true});
    }
    dataEvent.dispatchEventSync({eventAward, true});
}

void ArenaModeData::initData(const Value& info) {
    takeStanding(info);
    times_award.replace(info["times_award"]);
    mobai_award.replace(info["mobai_award"]);
    dataEvent.dispatchEventSync({eventAward, true});
}

void ArenaModeData::takeStanding(const Value& reply) {
    myRanking = toInt(reply["ranking"], noRanking);
    takeFightCounts(reply);
}

bool ArenaModeData::showsBadge() const {
    return isFeatureOpen("arena") && isRedForAward();
}
