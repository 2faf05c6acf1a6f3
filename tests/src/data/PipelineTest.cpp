/*
 * Sends whole server replies through parstServer and checks what the models then hold and what the
 * player is shown. A reply can combine an act in mod, single blocks and, for roleInfo, the whole
 * player, and these must not disturb one another. The models, the registry and the chosen channel
 * are global, so a test that bends the registry or the channel tidies up at its end, and the
 * fixture calls initData before each test.
 */
#include "PlayerTest.h"
#include "src/common/LuaUtil.h"
#include "src/data/ItemModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/shop/ShopModeData.h"

using Pipeline = PlayerTest;

TEST_F(Pipeline, KeepsTheServersClock) {
    ClockInHand device;
    // Two clocks start here. serverTime is a count of seconds that getServerData continues, and
    // serverData is a date that getServerTimeStamp continues; the next reply moves only the second
    // one.
    receive(R"({"serverTime": "1700000000", "serverData": "2024-01-31 23:59:58"})");
    receive(R"({"serverData": "2024-01-31 23:59:59"})");
    std::int64_t before = gameModeData.getServerTimeStamp();
    device.setWall(5);
    EXPECT_EQ(gameModeData.getServerTimeStamp(), before) << "the player cannot set it";
    // The phone sleeps, and no frame passes.
    constexpr int sixHours = 6 * 3600;
    device.advance(sixHours + 1.5);
    // The half second is dropped, so 23:59:59 plus six hours and one second reads 06:00:00 on the
    // next day.
    EXPECT_EQ(gameModeData.getServerTimeStamp(), before + sixHours + 1);
    EXPECT_EQ(gameModeData.getServerTime(), "2024-02-01 06:00:00");
    EXPECT_EQ(gameModeData.getServerData(), 1700000000 + sixHours + 1);
    EXPECT_EQ(gameModeData.secondsUntil(1700000000), -sixHours - 1);

    receive(R"({"serverData": "soon", "vip": 2})");
    // An unreadable date leaves the running clock alone and does not keep the vip level from being
    // taken over.
    EXPECT_EQ(gameModeData.getServerTimeStamp(), before + sixHours + 1);
    EXPECT_EQ(vipModeData.vipLv, 2);
}

TEST_F(Pipeline, ShowsWhatWasGained) {
    // The cases share one player, and gains are measured against what the case before left. Item 5
    // going from 3 to "4" shows 1, and its later fall to 1 shows nothing. Gold is listed ahead of
    // items even when the reply has it last.
    struct {
        const char *what, *reply, *happened;
    } cases[] = {
        {"role before items", R"({"mod": "x", "roleItem": {"a": {"5": 3}}, "roleInfo": {"gold": 200}})",
         "award:0.1010002.200,0.5.3"},
        {"the rise alone",
         R"({"roleItem": {"a": {"5": "4", "6": 1}, "b": {"7": 0}}, "roleInfo": {"titan": 0}})",
         "award:0.5.1,0.6.1"},
        {"nothing gained", R"({"roleItem": {"a": {"5": 1}, "b": []}, "roleInfo": {"gold": 100}})", ""},
        {"a fight shows it itself", R"({"mod": "fight", "roleInfo": {"gold": 900}})", ""},
    };
    for (const auto& c : cases) EXPECT_EQ(receive(c.reply), c.happened) << c.what;
    // The fight suppresses the award, not the new amount.
    EXPECT_EQ(roleInfoModeData.gold, 900);
}

TEST_F(Pipeline, AnUnreadableBlockStopsNoOther) {
    struct Broken {
        int calls = 0;
        void init(const Value&) { throw std::runtime_error("bent"); }
    } broken;
    // The same failing method is hooked up as an act, a block and a part of the whole player, so
    // that each of the three ways in is seen to contain the exception.
    models.add("TaskModeData", broken)
        .reply("getTaskInfos", &Broken::init)
        .block("taskRed", &Broken::init)
        .snapshot("task", &Broken::init);
    EXPECT_EQ(receive(R"({"mod": "getTaskInfos", "roleInfo": {"gold": 5}, "taskRed": {}, "vip": 4})"),
              "award:0.1010002.5");
    EXPECT_EQ(vipModeData.vipLv, 4);
    receive(
        R"({"mod": "roleInfo", "rD": {"level": 3}, "task": {}, "vip": 6, "create_time": "2024-01-01 00:00:00"})");
    EXPECT_EQ(vipModeData.vipLv, 6);
    EXPECT_TRUE(roleInfoModeData.createRoleTime);
    // The handlers were registered for a local object, so the registry is emptied before that
    // object goes away.
    models = {};
}

TEST_F(Pipeline, NamesAModelThatHasNotJoined) {
    models = {};
    RoleInfoModeData::join();
    receive(R"({"mod": "roleInfo", "arena": {"ranking": 1}, "roleInfo": {"gold": 5}})");
    // The block is matched to its model's name even though that model is absent, which lets the
    // log say who should have joined.
    EXPECT_NE(log.find("ArenaModeData has not joined"), log.npos) << log;
    EXPECT_EQ(roleInfoModeData.gold, 5);
}

TEST_F(Pipeline, AnActBelongsToOneModel) {
    // The act login is already taken, and a second claim is refused at registration rather than
    // when a reply arrives.
    EXPECT_THROW(models.add("another", vipModeData).reply("login"), std::logic_error);
    models = {};
}

TEST_F(Pipeline, PassesOverAnActThatBelongsToNoModel) {
    log.clear();
    receive(R"({"mod": "getWaiyuanList", "list": []})");
    // An act without an owner is passed over silently, unlike a block whose model has not joined.
    EXPECT_EQ(log, "");
}

TEST_F(Pipeline, AnotherPlayerFindsNothingOfTheFirst) {
    receive(
        R"({"mcExpireTime": {"1": 5}, "vip": 7, "roleItem": {"a": {"5": 3}}, "roleInfo": {"level": 30, "gold": 9}})");
    std::string first = loginModeData.uuid;
    // Signing out clears the account but leaves the models filled. They are emptied when data for
    // a different player arrives, which is why level 2 after level 30 is compared with nothing.
    gameModeData.loginOutAll();
    EXPECT_EQ(loginModeData.uuid, "");
    EXPECT_EQ(roleInfoModeData.level, 30) << "the town still shows the player until another one comes";

    receive(R"({"mod": "login", "data": {"accountDB": {"aUUID": "next"}}})");
    EXPECT_EQ(receive(R"({"mod": "roleInfo", "rD": {"level": 2}})"), "") << "no level was gained";
    EXPECT_EQ(roleInfoModeData.gold, 0);
    EXPECT_EQ(itemModeData.getItemNumberById(5), 0);
    EXPECT_EQ(vipModeData.vipLv, 0);
    EXPECT_TRUE(gameModeData.mcExpireTime.isAbsent());

    receive(R"({"roleInfo": {"gold": 70}})");
    gameModeData.chooseChannel = 2;
    receive(R"({"mod": "roleInfo"})");
    // The player's key joins account and channel, so a new channel alone is enough to empty the
    // models.
    EXPECT_EQ(roleInfoModeData.gold, 0) << "the same account on another server is another player";
    // The channel outlives this test, so it is put back.
    gameModeData.chooseChannel = 1;
}

TEST_F(Pipeline, TheWholePlayerReplacesWhatItLists) {
    setTable("card", R"([{"id": 4, "name": "x"}])");
    setTable("equip", R"([{"id": 6}])");
    // Hero 2 is in each reply, and a second hero joins when uid is given. The other lists are
    // appended as raw text, so a reply can also leave them out.
    auto player = [](const std::string& uid, const std::string& lists) {
        return R"({"mod": "roleInfo", "rD": {"level": 20}, "bD": {"position1": 2}, "rC": [{"uniqid": 2, "card_Id": 4})" +
               (uid.empty() ? "" : R"(, {"uniqid": )" + uid + R"(, "card_Id": 4})") + "]" + lists + "}";
    };
    receive(
        player("3", R"(, "rE": [{"uniqid": 7, "equip_Id": 6}], "roleBlood": [{"uniqid": 8, "blood_Id": 1}],
        "roleItem": {"a": {"5": 3, "6": 1}}, "rCSkill": {"9": 1}, "sD": {"1": 2}, "mcExpireTime": {"1": 5})"));
    // Both handles are taken before the next reply, so that the checks below can tell an object
    // updated in place from a new one with the same id.
    const auto hero = cardModeData.roleCardList.get(3), kept = cardModeData.roleCardList.get(2);
    ASSERT_TRUE(hero);

    // Who hears of the change sees all of it.
    EventHandler look = [this] { note("items:" + std::to_string(itemModeData.item.size())); };
    dataEvent.addEventListener(CardModeData::reflishAllCardEvent, look);
    // An empty list clears what the model held, while a missing key leaves it alone. The listener
    // counts one item, not two, which shows that the bag was already replaced when the card event
    // was raised, and that the event came once.
    EXPECT_EQ(
        receive(player(
            "", R"(, "rE": [], "roleBlood": [], "roleItem": {"a": {"6": 1}}, "sD": [], "rCSkill": {})")),
        "items:1");
    dataEvent.removeEventListener(CardModeData::reflishAllCardEvent, look);

    EXPECT_FALSE(cardModeData.roleCardList.get(3));
    EXPECT_EQ(hero->cardId, 4) << "a screen may still show it";
    EXPECT_EQ(cardModeData.roleCardList.get(2), kept) << "what a screen holds goes on growing";
    EXPECT_EQ(cardModeData.cardSortAry.length(), 1);
    EXPECT_TRUE(equipModeData.equipList.empty());
    EXPECT_TRUE(bloodModeData.blood.empty());
    EXPECT_TRUE(cardModeData.criSkillNew.empty());
    EXPECT_EQ(shopModeData.buyNumberById(1), -1);
    EXPECT_TRUE(gameModeData.mcExpireTime.has("1")) << "nothing was said of the month cards";

    // What it leaves out stays.
    receive(R"({"mod": "roleInfo"})");
    EXPECT_EQ(cardModeData.roleCardList.get(2), kept);
    EXPECT_EQ(cardModeData.cardBattleAry[0], 2);
    EXPECT_EQ(cardModeData.cardSortAry.length(), 1);
    EXPECT_EQ(itemModeData.getItemNumberById(6), 1);
}

TEST_F(Pipeline, ANewDayOutdatesThePlayer) {
    ClockInHand device;
    auto clock = [](const std::string& time, const char* mod) {
        return R"({"mod": ")" + std::string(mod) + R"(", "serverData": ")" + time + R"("})";
    };
    receive(clock("2024-01-31 23:59:50", "roleInfo"));
    EXPECT_FALSE(gameModeData.isOutdated());
    device.advance(15);
    // The clock reads 00:00:05 here and 00:00:10 after the next step, so the new day counts only
    // after a few seconds of grace.
    EXPECT_FALSE(gameModeData.isOutdated()) << "another of the server's clocks may be late";
    device.advance(5);
    EXPECT_TRUE(gameModeData.isOutdated());
    receive(clock("2024-02-01 00:00:10", "roleInfo"));
    receive(clock("2024-01-31 23:59:58", "getMailData"));
    // The whole player was fetched on the new day, and a later reply with a time from the day
    // before must not undo that.
    EXPECT_FALSE(gameModeData.isOutdated());
    device.advance(5 * 24 * 3600);
    EXPECT_TRUE(gameModeData.isOutdated());
}

TEST_F(Pipeline, SigningInChoosesTheServerPlayedLast) {
    // The latest lastLgTime wins, whether number or text, so "300" picks server 5. Server 9 is cut
    // to maxChannel, 7, and a server without a time still counts when it is the only one. With no
    // server listed, the channel chosen before, 3, stays.
    struct {
        const char* roles;
        int server;
    } cases[] = {{R"({"2": {"lastLgTime": 100}, "5": {"lastLgTime": "300"}, "6": {"lastLgTime": 200}})", 5},
                 {R"({"9": {"lastLgTime": 300}})", 7},
                 {R"({"4": {}})", 4},
                 {"[]", 3},
                 {"null", 3},
                 {R"("")", 3}};
    LuaUtil::maxChannel = 7;
    for (const auto& c : cases) {
        gameModeData.chooseChannel = 3;
        receive(std::string(
                    R"({"mod": "login", "data": {"accountDB": {"aUUID": 12, "name": "n", "role_list": )") +
                c.roles + "}}}");
        EXPECT_EQ(gameModeData.playerKey(), "12&" + std::to_string(c.server)) << c.roles;
    }
    loginModeData.enter(3, 400);
    receive(R"({"mod": "login", "data": {"accountDB": {"aUUID": 13, "name": "m", "role_list": []}}})");
    // The empty lists above came from the account already signed in and kept server 3. Here the
    // account changes, so the choice goes to server 7 instead.
    EXPECT_EQ(gameModeData.chooseChannel, 7) << "where another account has played is no offer";
    EXPECT_EQ(receive(R"({"mod": "login", "data": []})"), "");
    EXPECT_EQ(loginModeData.uuid, "13") << "a reply without an account changes nothing";
    gameModeData.chooseChannel = 1;
}
