#include "src/data/activity/ActiveFundModeData.h"

#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"

ActiveFundModeData activeFundModeData;

void ActiveFundModeData::join() {
    models.add("ActiveFundModeData", activeFundModeData)
        .snapshot("activeFund", &ActiveFundModeData::parstServer);
}

void ActiveFundModeData::parstServer(const Value& reply) {
    isFunded = reply["isFunded"].present();
    fundAwardList.clear();
    for (const Value& step : reply["fundAwardList"]) fundAwardList.insert(step.integer());
    if (reply["mod"].text() != "getActiveFundInfos") dataEvent.dispatchEventSync({fundEvent});
}

int ActiveFundModeData::isGet(std::int64_t step) const {
    if (roleInfoModeData.level < JsonManager::getJsonById("activeFund", step)["needLv"].integer()) return -1;
    return fundAwardList.contains(step) ? 1 : 0;
}

bool ActiveFundModeData::getAllFund() const {
    for (const Value& step : JsonManager::getJson("activeFund")) {
        if (isGet(step["id"].integer()) <= 0) return false;
    }
    return true;
}
