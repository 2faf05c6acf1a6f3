/*
 * Drives the client's request gateway and its global models against a running GameServer and looks
 * at what the models hold after each reply. The fixture loads the tables, points the gateway at
 * the server and makes new roles start as veterans; enter() then takes a player from registration
 * to a loaded role. ask() returns once the reply has been handled, so the checks after it read
 * updated models. As the models are shared by all tests, the fixture logs out at the end.
 */
#include <gtest/gtest.h>

#include "tests/support/TestServer.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "server/GameServer.h"
#include "src/common/ClientHooks.h"
#include "src/common/LuaUtil.h"
#include "src/data/BloodModeData.h"
#include "src/data/CardModeData.h"
#include "src/data/EquipModeData.h"
#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/ItemModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/managers/SvrManager.h"

// The client's own gateway and models against the server, with the game's own tables: each
// reply must leave the client with what the server holds.
class ClientSessionTest : public testing::Test {
protected:
    // Members are built before this body runs, so the server can already give its url.
    ClientSessionTest() {
        initData();
        files.addLast(SIXFOLD_ROOT);
        LuaUtil::IS_CHECK = false;
        settings.set("gateway.development", server.url());
        setLogSink([](std::string_view) {});
        server.tell("start veteran");
    }
    // Runs while the server member still exists. Without it the models, hooks and log sink, all
    // global, would reach into the next test.
    ~ClientSessionTest() override {
        gameModeData.loginOutAll();
        hooks = {};
        setLogSink({});
    }

    // The reply comes in a later frame, so framesUntil keeps the client going until the callback
    // has run. A refusal also counts as done and fails with its code instead of by waiting.
    void ask(std::string_view command, Record fields = {}) {
        bool done = false;
        SvrManager::getInstance().s_httpRequest(
            command, {}, std::move(fields), [&](Outcome outcome, const Value& reply) {
                done = true;
                EXPECT_EQ(outcome, Outcome::Success) << command << " " << reply["code"].text();
            });
        EXPECT_TRUE(framesUntil([&] { return done; })) << command;
    }

    // Each step needs the one before. The password goes out as text when registering and as a
    // number when logging in, and both must be accepted as the same.
    void enter(const std::string& name) {
        gameModeData.chooseChannel = 1;
        ask("register", {{"aname", name}, {"passwd", "123456789"}});
        ask("Login", {{"aname", name}, {"passwd", 123456789}});
        ask("roleCreate", {{"face", "face"}, {"name", name}});
        ask("roleInfo");
    }

    DOCardObject& hero(std::int64_t uid) { return *cardModeData.roleCardList.get(uid); }

    GameServer server{{.data = SIXFOLD_ROOT "/res"}};
};

TEST_F(ClientSessionTest, AHeroIsRaisedAndDressed) {
    enter("anna");
    ASSERT_GT(cardModeData.roleCardList.size(), 60u);
    EXPECT_EQ(cardModeData.battleAryNum, 6);
    EXPECT_EQ(roleInfoModeData.roleName, "anna");

    const std::int64_t first = cardModeData.cardBattleAry[0];
    const double before = hero(first).getHp();
    ASSERT_TRUE(hero(first).isLvTupo());
    ask("cardTupo", {{"card_Id", first}});
    EXPECT_EQ(hero(first).evoLv, 1);
    const double evolved = hero(first).getHp();
    EXPECT_GT(evolved, before);
    const int level = hero(first).lv;
    ask("cardLvUp", {{"card_Id", first}, {"lvNumber", 5}});
    EXPECT_EQ(hero(first).lv, level + 5);
    const double grown = hero(first).getHp();
    EXPECT_GT(grown, evolved);

    // The first piece of each kind that the client itself would put on.
    std::vector<Value> pieces;
    for (int type = 1; type <= 6; ++type) {
        // Needs at least one fitting piece of each type, since the first entry is taken unasked.
        pieces.push_back(std::to_string(equipModeData.getEquipListByType(type, -2, &hero(first))[0]));
    }
    ask("oneKeyEquip", {{"heroPos", 1}, {"equips", Value::list(pieces)}});
    EXPECT_GT(hero(first).getPowerPoint(), 0);
    // Held over the next requests on purpose: the replies must update this very object, raising it
    // from level 1 to 6 by five steps.
    const auto sword = equipModeData.equipList.get(pieces[0].integer());
    EXPECT_EQ(sword->isOnEquip(), 1);
    const std::int64_t gold = roleInfoModeData.gold;
    ask("equipLvUp", {{"equipid", sword->roleEquipId}, {"ct", 5}});
    EXPECT_EQ(sword->equipLv, 6);
    EXPECT_LT(roleInfoModeData.gold, gold);
    ask("equipEvo", {{"equipid", sword->roleEquipId}});
    EXPECT_EQ(sword->equipJinjie, 1);
}

TEST_F(ClientSessionTest, TheNextPlayerSeesNothingOfTheFirst) {
    enter("anna");
    ask("summonBloodAward", {{"ct", 10}, {"isDiamond", true}});
    EXPECT_GT(bloodModeData.blood.size(), 10u);
    gameModeData.loginOutAll();

    // Has to come before enter(), which creates the role, or berta would start as a veteran too.
    server.tell("start newcomer");
    enter("berta");
    EXPECT_EQ(roleInfoModeData.roleName, "berta");
    // Exact counts, so that a single hero, piece or seal left over from anna would show.
    EXPECT_EQ(cardModeData.roleCardList.size(), 1u);
    EXPECT_EQ(equipModeData.equipList.size(), 1u);
    EXPECT_EQ(bloodModeData.blood.size(), 0u);
    EXPECT_EQ(itemModeData.getItemNumberById(9010001), 100);
    EXPECT_EQ(cardModeData.battleAryNum, 1);
}
