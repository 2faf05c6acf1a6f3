#include "src/data/modes/ArenaCrossModeData.h"

#include "src/common/EventA3.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"

ArenaCrossModeData arenaCrossModeData;

void ArenaCrossModeData::join() {
    models.add("ArenaCrossModeData", arenaCrossModeData)
        .snapshot("arenaCross", &ArenaCrossModeData::parstServer);
}

void ArenaCrossModeData::parstServer(const Value& reply) {
    std::string_view act = reply["mod"].view();
    Value claimed = reply["times_award"];
    if (act == "getArenaCrossInfos") {
        times_award.replace(claimed);
        mobai_award.replace(reply["mobai_award"]);
        takeStanding(reply);
    } else if (act == "getFightListCross") {
        takeStanding(reply);
    } else if (act == "buyFightTimesCross") {
        fightCt = toInt(reply["residual_times"], fightCt);
        dataEvent.dispatchEventSync({buyFightTimesEvent, true});
    } else if (act == "getMoBaiAwardCross") {
        mobai_award.replace(reply["mobai_award"]);
    } else if (act == "getTimesAwardCross" && claimed.present()) {
        times_award.add(claimed);
        dataEvent.dispatchEventSync({eventAward, true});
    } else if (act == "oneKeyTimesAwardCross") {
        times_award.add(claimed);
        dataEvent.dispatchEventSync({eventOneKeyAward, true});
    } else if (act == "ArenaCrossExchange") {
        dataEvent.dispatchEventSync({ArenaModeDataEvent, true});
    } else if (act == "getCrossReport") {
        reportList = DefenceReportRow::listOf(reply);
        dataEvent.dispatchEventSync({reportEvent});
    }
}

void ArenaCrossModeData::takeStanding(const Value& reply) {
    myRanking = toInt(reply["ranking"], myRanking);
    takeFightCounts(reply);
    dataEvent.dispatchEventSync({eventAward, true});
}

bool ArenaCrossModeData::showsBadge() const {
    return isFeatureOpen("universeArena") && isRedForAward();
}
