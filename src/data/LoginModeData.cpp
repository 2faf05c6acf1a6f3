/*
 * Keeps the account of the latest login reply and picks the server to offer from its roles. A
 * reply counts only when namesAccount finds an account id in it; parstServer then replaces the
 * account's fields and sets gameModeData.chooseChannel through lastServer, which enter keeps
 * current between logins.
 */
#include "src/data/LoginModeData.h"

#include <algorithm>

#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"

LoginModeData loginModeData;

void LoginModeData::join() {
    models.add("LoginModeData", loginModeData).reply("login", &LoginModeData::parstServer);
}

bool LoginModeData::namesAccount(const Value& reply) {
    return reply["mod"].view() == "login" && !reply["data"]["accountDB"]["aUUID"].isZero();
}

void LoginModeData::parstServer(const Value& reply) {
    if (!namesAccount(reply)) return;
    // Read before role_list is replaced, because it asks about the previous account's last server.
    const bool isWhereAnotherPlayed = !uuid.empty() && gameModeData.chooseChannel == lastServer();
    Value account = reply["data"]["accountDB"];
    uuid = account["aUUID"].text();
    channel = toInt(account["channel"], 1);
    accountName = account["name"].text();
    role_list = account["role_list"];
    if (int server = lastServer(); server > 0)
        gameModeData.chooseChannel = std::min(server, LuaUtil::maxChannel);
    else if (isWhereAnotherPlayed)
        gameModeData.chooseChannel = LuaUtil::maxChannel;
}

int LoginModeData::lastServer() const {
    int lastPlayed = 0;
    double latest = 0;
    for (const auto& [server, role] : role_list.members()) {
        double time = role["lastLgTime"].number();
        // The first role counts even with time 0, and on a tie the earlier one stays.
        if (lastPlayed != 0 && time <= latest) continue;
        lastPlayed = toInt(server);
        latest = time;
    }
    return lastPlayed;
}

void LoginModeData::enter(int server, std::int64_t now) {
    role_list = Record(role_list).set(std::to_string(server), Record{{"lastLgTime", now}});
}
