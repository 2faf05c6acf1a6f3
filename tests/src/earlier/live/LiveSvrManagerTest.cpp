/*
 * Sends one profile request of the older gateway to the test server twice, first answered and then
 * refused, and checks what the reply fills in and that a refusal never runs the reply callback.
 */
#include "src/earlier/live/LiveSvrManager.h"

#include "server/Player.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/RoleProfileData.h"
#include "src/earlier/live/PlayerInfoModeData.h"
#include "tests/client/ClientHarness.h"

namespace {

using OlderOnTheGateway = VeteranTest;

TEST_F(OlderOnTheGateway, aProfileIsFetchedAndReadButARefusalReachesNobody) {
    earlier::LiveSvrManager gateway;
    earlier::PlayerInfoModeData profile;
    std::string roleKey;
    onPlayer([&](server::Player& player) { roleKey = player.key(); });
    int replies = 0;
    const auto fetch = [&] {
        const auto read = [&](const Value& reply) {
            ++replies;
            profile.parstServer(reply);
        };
        gateway.s_httpRequest("getRoleDataById", read, RoleProfileData::request(roleKey));
        awaitReplies();
    };
    fetch();
    EXPECT_EQ(profile.playerData.name, roleInfoModeData.roleName);
    EXPECT_FALSE(profile.cardData.empty() || profile.equipData.empty());

    // The refusal is set only after a fetch has succeeded, so a count still at 1 shows that the
    // second call stayed silent.
    server.tell("refuse getRoleDataById common_game_db");
    fetch();
    EXPECT_EQ(replies, 1);
}

}  // namespace
