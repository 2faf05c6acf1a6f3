/*
 * Checks which red dots the main town shows for given server data. Replies go straight into
 * gameModeData.parstServer, with no server behind them, and the running scene is then searched for
 * visible dots. One test lights a single dot at a time from a player for whom nothing waits and
 * puts it out again. The other enters with a full sample login and expects many dots together. The
 * models outlive a scene, so they are reset before a player is entered and when the fixture goes.
 */
#include <gtest/gtest.h>

#include "src/app/InitViews.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/ModelRegistry.h"
#include "src/display/SceneManager.h"
#include "tests/game/GameHarness.h"
#include "tests/support/SampleReplies.h"

namespace {

// A player for whom nothing waits.
constexpr char idlePlayer[] = R"({"mod": "roleInfo", "rD": {"level": 60, "spirit": 0, "medal": 0},
    "rC": {"1": {"uniqid": 1, "card_Id": 116008, "cardLv": 1}}, "bD": {"position1": 1}, "mysteryShopCt": 99,
    "singIn": {"day": 2, "daySign": 2, "vipDaySign": 2}, "task": {"dailyTaskList": {"2000001": {"1": 1}}},
    "shopEndList": {"endAry": [1015]}})";

struct TownBadges : testing::Test, GameHarness {
    TownBadges() {
        initData();
        initViews();
    }
    ~TownBadges() override { models.reset(); }

    // The order matters: the old player's data goes first, so that none of it lights a dot, and
    // the new data is in the models before the scene is built from them.
    void enterAs(const Value& snapshot) {
        models.reset();
        gameModeData.parstServer(snapshot);
        g_sceneManager.changeScene("MainTownScene");
        step();
    }

    // The names of the buttons whose dot shows.
    std::string lit(const Node* node = nullptr) {
        // A call without an argument starts at the running scene; the recursion passes the
        // children.
        if (!node) node = runningScene();
        // The walk ends at a dot, visible or not. A lit one gives its parent's name with a space
        // behind it, so a single dot on the shop reads "btn_mainShop ", and nothing lit gives an
        // empty string.
        if (dynamic_cast<const RedDotNode*>(node)) return node->visible() ? node->parent()->name() + " " : "";
        std::string names;
        for (const auto& child : node->children()) names += lit(child.get());
        return names;
    }
};

}  // namespace

TEST_F(TownBadges, ComeAndGoWithTheirModels) {
    // The reply in lights must light the dot of button and no other, and the one in putsOut must
    // clear it. A null putsOut means that the player is entered anew instead.
    struct Case {
        std::string button;
        const char *lights, *putsOut;
    };
    // The rows run one after another on the same models, so each must leave nothing lit for the
    // next. A button with several rows has several causes, and each must be enough alone. For
    // active_sign, vipDaySign 2 on day 3 lights the dot and vipDaySign 3 clears it.
    const Case cases[] = {
        {"btn_mainZhenrong", R"({"roleCard": {"2": {"uniqid": 2, "card_Id": 116005, "cardLv": 1}}})",
         R"({"mod": "exchangeCard", "battleAryDB": {"position1": 1, "position2": 2}})"},
        {"btn_mainChallenge", R"({"mod": "getFightList", "fightCtMax": 1})",
         R"({"mod": "onekeyTimesAward", "times_award": "[1]"})"},
        {"btn_mainChallenge", R"({"mod": "getWorldCrossInfos", "fightCtMax": 999})",
         R"({"mod": "getWorldCrossInfos", "fightCtMax": 0})"},
        {"btn_mainChallenge", R"({"mod": "summonBloodAward", "freeBlood": true})",
         R"({"mod": "summonBloodAward"})"},
        {"btn_mainShop", R"({"mod": "freeTimesByClint", "freeTime": {"1": {"free_times": "1"}}})",
         R"({"mod": "getBuySummon", "freeTimes": {"1": {"free_times": 0}}})"},
        {"btn_mainBag", R"({"mod": "saodang", "roleItem": {"5": {"5116002": 999}}})",
         R"({"roleItem": {"5": {"5116002": 0}}})"},
        {"but_mainTask", R"({"taskRed": {}})", nullptr},
        {"but_mainMysteryShop", R"({"mod": "getMysteryInfos", "refresh_times": 0})",
         R"({"mod": "refreshShopList", "refresh_times": 1})"},
        {"but_mainMore", R"({"mod": "queryFriend", "data": {"mpDB": {"mpRecv": ["bob&1"]}}})",
         R"({"mod": "recvMp", "data": {"mpRecv": []}})"},
        {"but_mainFamily", R"({"mod": "familySignin", "familyInfo": {"f_name": "Owls", "isSigned": 0}})",
         R"({"mod": "familySignin", "familyInfo": {"f_name": "Owls", "isSigned": 1}})"},
        {"but_mainFamily", R"({"mod": "BuyFamilyFightTimes", "BuyFamilyFightTimes": {"challengeNum": 1}})",
         R"({"mod": "BuyFamilyFightTimes", "BuyFamilyFightTimes": {"challengeNum": 0}})"},
        {"but_mainFamily", R"({"mod": "BuyFamilyFightTimes", "BuyFamilyFightTimes": {"challengeNum": 1}})",
         R"({"mod": "leaveFamily", "memberList": []})"},
        {"but_mainMore", R"({"mod": "queryAskDB", "data": {"hots": {"ann&1": {}}}})",
         R"({"mod": "queryAskDB", "data": {"hots": []}})"},
        {"active_sign", R"({"mod": "receiveSign", "day": 3, "daySign": 3, "vipDaySign": 2})",
         R"({"mod": "receiveSign", "day": 3, "daySign": 3, "vipDaySign": 3})"},
        {"active_mail", R"({"mod": "getMailData", "sysRoleMail": [{"isRead": 0}]})",
         R"({"mod": "readSysRoleMail", "sysRoleMail": [{"isRead": 1}]})"},
        {"activity1001",
         R"({"mod": "getTaskInfoSeven", "sevenDayTask": {"taskList": {"100001": {"101": [0, 1]}}}})",
         R"({"mod": "sevenDaysTaskAward", "sevenDayTask": {"listId": 100001, "taskId": 101}})"},
        {"activity1003", R"({"mod": "getActivePayInfos", "clintShowList": [{"type": "once", "isGet": 1}]})",
         R"({"mod": "getActivePayInfos"})"},
    };
    enterAs(Value::parse(idlePlayer));
    for (const Case& c : cases) {
        // A leftover dot would spoil the rows that follow, so the test stops here and names the
        // row that was about to start.
        ASSERT_EQ(lit(), "") << "before " << c.lights;
        // The scene is neither entered again nor stepped, so the dots have to follow the models by
        // themselves.
        gameModeData.parstServer(Value::parse(c.lights));
        EXPECT_EQ(lit(), c.button + " ") << c.lights;
        if (c.putsOut)
            gameModeData.parstServer(Value::parse(c.putsOut));
        else
            enterAs(Value::parse(idlePlayer));
    }
    EXPECT_EQ(lit(), "");
}

TEST_F(TownBadges, ShowWhatTheLoginHasTold) {
    // The idle player has 99 here and no dot on the mystery shop; with 0 the dot is expected.
    enterAs(sampleSnapshot().set("mysteryShopCt", 0));
    screenshot("town-badges");
    // The names are looked for within the whole list, so further dots may be lit without failing
    // the test.
    for (const char* button : {"activity1001", "activity1004", "activity1010", "but_mainTask",
                               "but_mainMysteryShop", "but_mainMore", "but_mainFamily", "active_sign",
                               "active_mail", "btn_mainChallenge", "btn_mainShop"})
        EXPECT_NE(lit().find(button), std::string::npos) << button;
    EXPECT_NE(lit().find("btn_mainZhenrong"), std::string::npos) << "a unique skill can be put on";
    // Only the skills are taken away. That the dot goes shows that it came from them and not from
    // a spare hero.
    enterAs(sampleSnapshot().set("rCSkill", Value::list({})));
    EXPECT_EQ(lit().find("btn_mainZhenrong"), std::string::npos) << "the only hero outside the team assists";

    // The town is already running, so this reply has to put the dot out without a new login.
    gameModeData.parstServer(
        Value::parse(R"({"mod": "activeLoginAward", "activeLoginInfo": {"dayAward": [1, 2]}})"));
    EXPECT_EQ(lit().find("activity1010"), std::string::npos);
}
