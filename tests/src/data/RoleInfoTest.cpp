/*
 * Sends server replies as JSON through receive and compares the text it returns, which lists
 * events, awards and requests in the order they happened, with the expected string. Fields of the
 * shared models are then read directly. What one reply stores is still there for the next one in
 * the same test, unless the test sets the model back by hand. Tests that switch SDK put "my" back
 * as their last step, because the value would otherwise stay for later tests.
 */
#include "PlayerTest.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/RoleReport.h"
#include "src/data/TownModeData.h"
#include "src/data/family/FamilyObject.h"

using RoleInfo = PlayerTest;

// A value equal to the one held raises nothing, even when it comes as text: fbid "10000101"
// matches the number 10000101. The exception is honor, which raises playPowerEvent although 9 was
// already held.
TEST_F(RoleInfo, TellsWhatHasChanged) {
    receive(
        R"({"roleInfo": {"gold": 300, "diamond": 100, "exp": 5, "titan": 5, "honor": 9, "fbid": 10000101}})");
    for (const char* event :
         {"goldEvent", "expEvent", "energyEvent", "playPowerEvent", "fbidEvent", "jyidEvent"})
        listen(event);
    // Kept in a named variable because the same handler has to be passed again when it is removed.
    // It notes the value held at the moment of the call, which shows whether the event comes
    // before or after the change.
    EventHandler onDiamond = [this] { note("diamond" + std::to_string(roleInfoModeData.diamond)); };
    dataEvent.addEventListener(RoleInfoModeData::diamondEvent, onDiamond);
    // The rows build on one another and on the first reply, so their order matters. Gold goes from
    // 300 to 500 and the award shows the difference, 200. Spending diamonds calls the listener
    // twice, first with the old 100 and then with 40, while the gain back to 100 calls it once and
    // awards 60. Null, an empty list and an empty object leave the values alone.
    struct {
        const char *block, *happened;
    } cases[] = {{R"({"gold": 300})", ""},
                 {R"({"gold": "500"})", "goldEvent award:0.1010002.200"},
                 {R"({"gold": null, "exp": [], "fbid": {}})", ""},
                 {R"({"diamond": 40})", "diamond100 diamond40"},
                 {R"({"diamond": 100})", "diamond100 award:0.1010001.60"},
                 {R"({"diamond": 100, "exp": 5})", ""},
                 {R"({"titan": 4, "exp": 6, "unknown": 1})", "energyEvent expEvent"},
                 {R"({"honor": 9})", "playPowerEvent"},
                 {R"({"fbid": "10000101", "jyid": 20000101})", "jyidEvent"}};
    for (const auto& c : cases)
        EXPECT_EQ(receive(std::string(R"({"roleInfo": )") + c.block + "}"), c.happened) << c.block;
    // The handler captures this test object, so it must be gone before the object is.
    dataEvent.removeEventListener(RoleInfoModeData::diamondEvent, onDiamond);
}

TEST_F(RoleInfo, LevelsGained) {
    // Level 20 opens the arena here, which is why going from 19 to 20 also sends getArenaInfos.
    setTable("level", R"([{"id": 20, "playingMethod": "arena"}])");
    listen("levelEvent");
    struct {
        const char* what;
        // Zero means that no level is known yet, so the first one to arrive is not a gain and
        // raises no event.
        int held;
        bool townOpen;
        const char *reply, *happened;
        // Expected isShowLvUp: the notice waits when the level rose with the town closed, or
        // through a fight even though the town counts as open.
        bool shownLater;
        // Expected nowId after the reply. It starts at 7 in each row and moves for a fight that
        // reaches 14, for signing in at 14 and for a finished tutorial.
        int guide;
    } cases[] = {
        {"first level known", 0, true, R"({"roleInfo": {"level": 9}})", "", false, 7},
        {"in the town", 9, true, R"({"roleInfo": {"level": "10"}})", "levelEvent lvUp", false, 7},
        {"the same", 9, true, R"({"roleInfo": {"level": 9}})", "", false, 7},
        {"elsewhere", 9, false, R"({"roleInfo": {"level": 10}})", "levelEvent", true, 7},
        {"by a fight", 13, true, R"({"mod": "fight", "roleInfo": {"level": 14}})", "levelEvent", true, 1000},
        {"the arena opens", 19, true, R"({"roleInfo": {"level": 20}})", "send:getArenaInfos levelEvent lvUp",
         false, 7},
        {"by a reply that was lost", 9, true, R"({"mod": "roleInfo", "rD": {"level": 10}})",
         "lvUp levelEvent", false, 7},
        {"signing in at 14", 0, false, R"({"mod": "roleInfo", "rD": {"level": 14}})", "", false, 100000},
        {"tutorial over", 0, false, R"({"mod": "roleInfo", "isGuideOver": 1, "rD": {"level": 3}})", "", false,
         1000},
    };
    for (const auto& c : cases) {
        roleInfoModeData.level = c.held;
        // Replaces the whole model, so an isShowLvUp left by the row before cannot leak into this
        // one.
        townModeData = {.isOpen = c.townOpen, .nowId = 7};
        EXPECT_EQ(receive(c.reply), c.happened) << c.what;
        EXPECT_EQ(townModeData.isShowLvUp, c.shownLater) << c.what;
        EXPECT_EQ(townModeData.nowId, c.guide) << c.what;
    }
}

// The report of a level names the player as the same block made them.
TEST_F(RoleInfo, ChannelsAreToldOfProgress) {
    // The reply moves the level from 4 to 5 and fbid from 10000101 to 10000102; of these channels,
    // qnsdk alone also reports the fight.
    struct {
        const char *sdk, *reported;
    } cases[] = {
        {"my", ""},
        {"qnsdk", R"(eventAFListen["CompleteBattle1_2"] eventAFListen["Lv5"])"},
        {"qnsdkIOS", R"(eventAFListen["Lv5"])"},
        {"wzSDK", R"(dadian["lv","8","Ann","5","1","0"])"},
        {"wzKYSDK", R"(setUserInfo["lv","1","","Ann","8","60","0","5","nil","nil","nil","700",[]])"},
        {"kyIOS",
         R"(eventAFListen{"isCreate":"no","roleLevel":"5","roleName":"Ann","rolevip":"0","role_id":"8","server_id":"1"})"},
    };
    hooks.runJavaFunction = [this](std::string_view method, const Value& arguments) {
        note(std::string(method) + arguments.toJson());
    };
    // Without this the gain of 60 diamonds would add an award to the compared text.
    hooks.showAward = {};
    for (const auto& c : cases) {
        SDK = c.sdk;
        roleInfoModeData = {};
        // A held level above zero is needed, since a first known level does not count as progress.
        roleInfoModeData.level = 4;
        roleInfoModeData.fbid = "10000101";
        EXPECT_EQ(
            receive(R"({"roleInfo": {"level": 5, "diamond": 60, "roleName": "Ann", "roleID": 8, "honor": 700,
                              "fbid": 10000102}})"),
            c.reported);
    }
    SDK = "my";
}

// The snapshot says so each time.
TEST_F(RoleInfo, ChannelsAreToldOnceThatThePlayerHasComeBack) {
    SDK = "qnsdk";
    hooks.runJavaFunction = [this](std::string_view, const Value& arguments) { note(arguments.toJson()); };
    EXPECT_EQ(receive(R"({"mod": "roleInfo", "2day": 1})"), R"(["D1"])");
    // The reply still carries 2day, but D1 was reported by the previous one, so D7 is all that is
    // added.
    EXPECT_EQ(receive(R"({"mod": "roleInfo", "2day": 1, "7Saveday": 1})"), R"(["D7"])");
    SDK = "my";
}

TEST_F(RoleInfo, ChannelsAreToldOfANewRoleAndOfItsEntry) {
    struct {
        const char *sdk, *reported;
    } cases[] = {
        {"my", ""},
        {"qnsdk", R"(eventAFListen["FirstCreateRole"])"},
        {"wzroSDK", R"(dadian["enter","Ann","4","1","0"])"},
        {"wzKYSDK", R"(setUserInfo["create","1","","Ann","8","0","0","4","nil","nil","nil","0",[]] )"
                    R"(setUserInfo["enter","1","","Ann","8","0","0","4","nil","nil","nil","0",[]])"},
        {"kyIOS",
         R"(eventAFListen{"isCreate":"create","roleLevel":"1","roleName":"Typed","rolevip":"0","role_id":"8","server_id":"1"})"},
    };
    // Comes before the hook is set, so that loading the player reports nothing into the compared
    // text.
    receive(R"({"roleInfo": {"level": 4, "roleName": "Ann", "roleID": 8}})");
    hooks.runJavaFunction = [this](std::string_view method, const Value& arguments) {
        note(std::string(method) + arguments.toJson());
    };
    for (const auto& c : cases) {
        SDK = c.sdk;
        // Cleared by hand because created and entered are called directly and not through receive.
        happened.clear();
        // The typed name and level 1 reach kyIOS, whereas wzKYSDK is told the name and level that
        // the model holds, Ann and 4.
        RoleReport::created("Typed");
        RoleReport::entered();
        EXPECT_EQ(happened, c.reported);
    }
    SDK = "my";
}

TEST_F(RoleInfo, AvatarFrameAndExperienceBar) {
    receive(R"({"roleInfo": {"spirit": 0, "medal": "0"}})");
    EXPECT_EQ(roleInfoModeData.spirit, 11600101);
    EXPECT_EQ(roleInfoModeData.medal, 10001);
    // A zero in the snapshot turns into the default avatar, but a zero in this reply is stored as
    // it is.
    receive(R"({"mod": "changeSpirit", "spirit": 0})");
    receive(R"({"mod": "changeFrame", "photoFrameId": "10005"})");
    EXPECT_EQ(roleInfoModeData.spirit, 0);
    EXPECT_EQ(roleInfoModeData.medal, 10005);

    setTable("level", R"([{"id": 1, "userExp": 200}, {"id": 2, "userExp": 300}, {"id": 3, "userExp": 0}])");
    // The bar is exp divided by the userExp of the level, and at least 0.1: 150 / 200 gives 0.75,
    // while 1 / 300 is raised to 0.1. A userExp of 0 and a level without a row also give 0.1.
    struct {
        int level, exp;
        double bar;
    } cases[] = {{1, 0, 0.1}, {1, 150, 0.75}, {2, 1, 0.1}, {3, 5, 0.1}, {4, 5, 0.1}};
    for (const auto& c : cases) {
        roleInfoModeData.level = c.level;
        roleInfoModeData.exp = c.exp;
        EXPECT_DOUBLE_EQ(roleInfoModeData.getExpBar(), c.bar) << c.level;
    }
}

TEST_F(RoleInfo, TheSnapshotBringsTheGuild) {
    // Numbers and texts are mixed on purpose: fId 7 is kept as text, f_level "3" becomes a number,
    // and isZuzhang counts as false for 2.
    receive(
        R"({"mod": "roleInfo", "family": {"familyInfo": {"f_name": "Lamplighters", "fId": 7, "f_level": "3",
                "lv_limit": "20", "is_autojoin": "1", "isZuzhang": 2, "isSigned": 0, "signinList": [{}]}}})");
    EXPECT_EQ(familyObject.familyName, "Lamplighters");
    EXPECT_EQ(familyObject.familyId, "7");
    EXPECT_EQ(familyObject.familyLevel, 3);
    EXPECT_EQ(familyObject.lv_limit, 20);
    EXPECT_TRUE(familyObject.is_autojoin);
    EXPECT_FALSE(familyObject.isZuzhang);
    EXPECT_EQ(familyObject.isSigned, 0);
    EXPECT_EQ(familyObject.signinList.size(), 1u);
    // An empty list in place of the object stands for no guild and wipes the earlier fields.
    // isSigned becomes empty, which differs from the 0 of a member who has not signed.
    receive(R"({"mod": "roleInfo", "family": {"familyInfo": []}})");
    EXPECT_FALSE(familyObject.familyName) << "a player who has left";
    EXPECT_EQ(familyObject.isSigned, std::nullopt);
}

TEST_F(RoleInfo, TheSnapshotBringsWhatHasNoOtherPlace) {
    receive(
        R"({"mod": "roleInfo", "rD": {}, "shopEndList": {"endAry": ["1014", 1003]}, "costRankCsv": {"icon": "x"}})");
    EXPECT_EQ(roleInfoModeData.endShopAry, (std::set<std::int64_t>{1003, 1014}));
    EXPECT_EQ(roleInfoModeData.costRankCsv["icon"].text(), "x");
    // A snapshot without shopEndList empties the set instead of keeping 1003 and 1014.
    receive(R"({"mod": "roleInfo"})");
    EXPECT_TRUE(roleInfoModeData.endShopAry.empty());
    EXPECT_FALSE(roleInfoModeData.changeNameTimes);
    receive(R"({"mod": "getChangeTimes", "changeTimes": "2"})");
    EXPECT_EQ(roleInfoModeData.changeNameTimes, 2);
}
