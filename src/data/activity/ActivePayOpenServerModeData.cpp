/*
 * Reads the recharge rewards of a server's first days and builds the request for a single tab. The
 * tiers go through the reader shared with the other recharge activity, but are not sorted
 * afterwards.
 */
#include "src/data/activity/ActivePayOpenServerModeData.h"

#include "src/data/ModelRegistry.h"

ActivePayOpenServerModeData activePayOpenServerModeData;

void ActivePayOpenServerModeData::join() {
    models.add("ActivePayOpenServerModeData", activePayOpenServerModeData)
        .reply("getactivePayOpenServerInfos", &ActivePayOpenServerModeData::parstServer)
        .reply("getCsvActivePayOpenServer activePayOpenServerAward");
}

void ActivePayOpenServerModeData::parstServer(const Value& reply) {
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    // The row is the same for all servers; the times of this one stand beside it.
    activeConfig.startTime = reply["startTime"].text();
    // Both times must be set after the row is assigned, which would otherwise overwrite them.
    activeConfig.endTime = reply["endTime"].text();
    Value recharges = reply["activePayOpenServerInfo"];
    // Without "addPay" the whole record is withheld, and the tiers are read against an empty
    // value.
    takeTiers(reply["clintShowList"], recharges["addPay"].present() ? recharges : Value());
}

Record ActivePayOpenServerModeData::getParam(Tab tab) {
    return {{"type", typeOfTab[tab]}, {"activeName", "activePayOpenServer"}};
}
