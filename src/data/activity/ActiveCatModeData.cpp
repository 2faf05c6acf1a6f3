#include "src/data/activity/ActiveCatModeData.h"

#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"

ActiveCatModeData activeCatModeData;

void ActiveCatModeData::join() {
    models.add("ActiveCatModeData", activeCatModeData);
}

void ActiveCatModeData::parstServer(const Value& reply) {
    if (reply["mod"].text() == "getCsvActive") activeConfig = reply["csvActive"];
}

int ActiveCatModeData::activeId() const {
    constexpr int firstCat = 100701;
    std::int64_t now = gameModeData.getServerTimeStamp();
    for (const auto& [id, row] : activeConfig.members()) {
        auto start = LuaUtil::string2time(row["startTime"]);
        auto end = LuaUtil::string2time(row["endTime"]);
        if (row["active"].text() == "activeCat" && start && end && *start <= now && now <= *end)
            return toInt(id);
    }
    return firstCat;
}
