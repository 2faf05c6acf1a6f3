#include "engine/scene/Stage.h"
#include "server/Modes.h"
#include "server/Player.h"
#include "src/channel/SdkManager.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/data/activity/WheelModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/enum/text/ActiveWheelText.h"
#include "src/enum/text/ChallengeText.h"
#include "src/enum/text/ChallengeTowerText.h"
#include "src/enum/text/FormationText.h"
#include "src/enum/text/FriendText.h"
#include "src/managers/NativeBridge.h"
#include "tests/client/ClientHarness.h"

class BloodUpView;

namespace {

constexpr char tryButton[] = "LuckyCat_getup";
constexpr char spinOnce[] = "wheel_bottonblue";

struct RenewalTest : VeteranTest {
    RenewalTest() {
        onPlayer([](server::Player& player) { player.totalPay = 5000; });
        signInAgain();
    }

    // The server carries it out, and the client does not learn so.
    void loseNextReply(const std::string& command) {
        traffic.changeNext(command, [](Record& reply) { reply = Record(); });
    }
    std::string freeSpins() const {
        return captionOf(Text::freeSpins) + std::to_string(wheelModeData.today_num);
    }
    std::int64_t diamondsOnServer() {
        std::int64_t diamonds = 0;
        onPlayer([&](server::Player& player) { diamonds = player.diamond; });
        return diamonds;
    }
};

}  // namespace

TEST_F(RenewalTest, aNewDayIsFetchedUnseen) {
    openFeature(ClintEnum::moudleActiveWheel);
    const int free = wheelModeData.today_num;
    press(spinOnce);
    pass(8);
    closePopUps();
    EXPECT_EQ(wheelModeData.today_num, free - 1);

    traffic.forget();
    traffic.onSend = [](const std::string& command) { EXPECT_FALSE(display.isLoading()) << command; };
    passDays(3);
    pass(12);
    EXPECT_EQ(traffic.count("roleInfo"), 1u);
    EXPECT_EQ(traffic.count("getTurnTableInfo"), 1u);
    EXPECT_EQ(wheelModeData.today_num, free);
    EXPECT_TRUE(shows(freeSpins()));
    EXPECT_EQ(display.viewCount(), 1u);

    // A phone that wakes has no network for a moment.
    server.tell("drop roleInfo");
    passDays();
    pass(5);
    EXPECT_EQ(traffic.count("roleInfo"), 2u);
    pass(15);
    EXPECT_EQ(traffic.count("roleInfo"), 3u);
    traffic.onSend = {};
}

TEST_F(RenewalTest, anOccupationPaysWhenItEnds) {
    ask("peacePillage", {{"universe", 1}, {"starId", 600003}});
    sleep(static_cast<double>(StarWarModeData::occupationMinutes()) / 60 + 0.1);
    pass(12);
    expectSameAfterFreshLogin();
}

TEST_F(RenewalTest, aRankingStaysThatOfItsMode) {
    openFeature(ClintEnum::moudleWorldBoss);
    press("btn_commonRank");
    traffic.forget();
    passDays();
    pass(12);
    EXPECT_EQ(traffic.all().size(), 2u);
    EXPECT_TRUE(shows(Text::bossRewardsByMail));
}

TEST_F(RenewalTest, aModesRewardsCountAnewEachDay) {
    onPlayer([](server::Player& player) { server::modeToday(player, ClintEnum::worldBoss).count = 5; });
    openFeature(ClintEnum::moudleWorldBoss);
    press("btn_commonAward");
    EXPECT_TRUE(shows(text(Text::fightsMade, 5)));
    passDays();
    pass(12);
    EXPECT_TRUE(shows(text(Text::fightsMade, 0)));
}

TEST_F(RenewalTest, whatACommandHasOvertakenIsNotTaken) {
    traffic.holdNext("roleInfo");
    passDays();
    pass(2);
    ask("changeRoleName", {{"newName", "Nell"}});
    traffic.release();
    EXPECT_EQ(roleInfoModeData.diamond, diamondsOnServer());
}

TEST_F(RenewalTest, afterALostReplyNothingCostsMoreThanWasRead) {
    openFeature(ClintEnum::moudleActiveLuckyCat);
    auto price = [](int times) { return ActiveCatModeData::getCatConfigByTimes(times)["cost"].text(); };
    EXPECT_TRUE(shows(price(1)));
    loseNextReply("activeLuckyCatAward");
    press(tryButton);
    EXPECT_EQ(activeCatModeData.catTimes, 1);
    EXPECT_TRUE(shows(price(2)));
    EXPECT_EQ(roleInfoModeData.diamond, diamondsOnServer());

    // Should that fail too, the next press asks first.
    server.tell("drop roleInfo");
    loseNextReply("activeLuckyCatAward");
    press(tryButton);
    EXPECT_TRUE(shows(price(2)));
    press(tryButton);
    EXPECT_EQ(traffic.count("activeLuckyCatAward"), 2u);
    EXPECT_TRUE(shows(price(3)));
    press(tryButton);
    EXPECT_EQ(traffic.count("activeLuckyCatAward"), 3u);
}

TEST_F(RenewalTest, noPopUpKeepsItsPriceAfterALostReply) {
    onPlayer([](server::Player& player) { player.totalPay = 1000000; });
    signInAgain();
    openFeature(ClintEnum::moudlecChallengeTown);
    press(Text::sweepAll);
    press(Text::close);
    press("sweptBoxes");
    const auto chestPrice = [] { return std::to_string(*challengeTownData.reopens(true).price); };
    const std::string price = chestPrice();
    EXPECT_TRUE(shows(price));
    loseNextReply("openOnekeyBox");
    press(Text::openAgain);
    EXPECT_TRUE(shows(chestPrice()));
    EXPECT_NE(chestPrice(), price);

    display.closeAll();
    press("btn_mainZhenrong");
    press("slot1");
    const int level = equipModeData.wornAt(1, 1)->equipLv;
    loseNextReply("equipLvUp");
    press("levelUp");
    EXPECT_TRUE(shows("Lv: " + std::to_string(level + 1) + "/60"));

    display.closeAll();
    press("btn_mainZhenrong");
    press(Text::seals);
    press(pictureWith("blood_100"));
    press("btn_slightGreen");
    EXPECT_TRUE(display.isOpen<BloodUpView>());
    loseNextReply("bloodLvUp");
    press(Text::confirm);
    EXPECT_FALSE(display.isOpen<BloodUpView>());
}

TEST_F(RenewalTest, aLostAnswerAfterACommandIsAskedForAgain) {
    press("but_mainMore");
    press("but_mainFriend");
    EXPECT_TRUE(friendModeData.canGetEnergy());
    loseNextReply("queryFriend");
    press(Text::claimAll);
    closePopUps();
    EXPECT_FALSE(friendModeData.canGetEnergy());
    EXPECT_FALSE(shows(Text::claim));
}

TEST_F(RenewalTest, whatThePlayerHasBegunIsLeftToHim) {
    openFeature(ClintEnum::moudleActiveBingo);
    traffic.holdNext("activeBingoInfo");
    passDays();
    pass(20);
    bool confirmed = false;
    ::ask(display.topView(), "Pick this cell?", [&] { confirmed = true; });
    traffic.release();
    press(Text::confirm);
    EXPECT_TRUE(confirmed);

    mainStage.touches.down(1, {Display::cx, Display::cy});
    traffic.forget();
    pass(30);
    EXPECT_EQ(traffic.all().size(), 0u);
    mainStage.touches.up(1, {Display::cx, Display::cy});
    pass(2);
    EXPECT_EQ(traffic.count("activeBingoInfo"), 1u);
}

TEST_F(RenewalTest, aQuestionOfYesterdayCostsNothing) {
    ::ask(display.footBar, "Sweep twice?", [] { request(nullptr, "onekeyElite", {{"itemId", 1}}); });
    traffic.forget();
    passDays();
    pass(5);
    press(Text::confirm);
    EXPECT_EQ(traffic.count("roleInfo"), 1u);
    EXPECT_EQ(traffic.count("onekeyElite"), 0u);
}

// What was paid, and who plays now.
TEST_F(RenewalTest, whatThePhoneReportsWaitsForNoRenewal) {
    SDK = "qnsdkIOS";
    nativeBridge.phone = {};
    SdkManager::pay(3);
    awaitReplies();
    pass(2);
    gameModeData.inDoubt = true;
    nativeBridge.callBack("callBackPay");
    pass(4);
    EXPECT_EQ(traffic.count("getRechargeResult"), 1u);

    gameModeData.inDoubt = true;
    nativeBridge.callBack("loginBack", R"({"uid":"bob","token":"t"})");
    awaitReplies();
    waitForScene("LoginScene");
    SDK = "my";
}
