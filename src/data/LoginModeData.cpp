#include "src/data/LoginModeData.h"

#include <algorithm>

#include "engine/data/Log.h"
#include "src/common/ClientHooks.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/enum/ClintEnum.h"

LoginModeData loginModeData;

void LoginModeData::join() {
    models.add("LoginModeData", loginModeData);
}

void LoginModeData::parstServer(const Value& reply) {
    if (reply["mod"].view() != "login") return;
    Value account = reply["data"]["accountDB"];
    if (account["aUUID"].isZero()) {
        logLine("The login reply names no account");
        hooks.showTip(ClintEnum::serverTrouble);
        return;
    }
    uuid = account["aUUID"].text();
    channel = toInt(account["channel"], 1);
    accountName = account["name"].text();
    role_list = account["role_list"];

    int lastPlayed = 0;
    double latest = 0;
    for (const auto& [server, role] : role_list.members()) {
        double time = role["lastLgTime"].number();
        if (lastPlayed != 0 && time <= latest) continue;
        lastPlayed = toInt(server);
        latest = time;
    }
    if (lastPlayed > 0) gameModeData.chooseChannel = std::min(lastPlayed, LuaUtil::maxChannel);
}
