/*
 * Plays the duties of a day and a week, from signing in and tasks to the carnival, login gifts and
 * the month card, by pressing the client's buttons. A test first changes the player, the clock or
 * the next reply, then lets the client hear of it through a login or a request, and then checks
 * what is shown, what the client's data hold and which command was sent last. The helpers of
 * DutiesTest each play one duty, and the test of the week chains them in a fixed order.
 */
#include "ActivityFixture.h"
#include "server/features/Recharge.h"
#include "src/app/widgets/Badges.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayLoginModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/display/GuideRegister.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/EnergyText.h"
#include "src/enum/text/SevenDayLoginText.h"
#include "src/enum/text/SevenDaysText.h"
#include "src/enum/text/TaskText.h"

namespace {

struct DutiesTest : ActivityFixture {
    // Closes all views before it looks, so a caller that needs one has to open it afterwards, as
    // doCarnival() does.
    template <class Badge>
    bool isLit() {
        display.closeAll();
        step();
        return find<Badge>() != nullptr;
    }

    // Tabs are counted from 0: chooseTab(3) takes nth(4) of the matching pictures.
    void chooseTab(std::size_t tab) { press(Target(pictureWith("btn_tab")).nth(tab + 1)); }

    void signInTwice() {
        EXPECT_TRUE(signInModeData.canSign());
        // Two rewards wait on one day, receivetype 0 and, behind the second button, 1. Once both
        // are taken, canSign() has to be false.
        press("active_sign");
        EXPECT_EQ(claimAll(), 1);
        EXPECT_EQ(sent("receiveSign"), R"({"receivetype":0})");
        press("vip");
        EXPECT_EQ(claimAll(), 1);
        EXPECT_EQ(sent("receiveSign"), R"({"receivetype":1})");
        EXPECT_FALSE(signInModeData.canSign());
    }

    void doTasks() {
        EXPECT_TRUE(isLit<TaskMainRed>());
        // With ten stages counted, two rewards wait on the first page, and 2000004 is the last
        // claimed. How many main tasks can be claimed is left open; only the badge must go out.
        doDeed(server::Deed::stage, 10);
        press("but_mainTask");
        EXPECT_EQ(claimAll(), 2);
        EXPECT_EQ(sent("dailyTaskAward"), R"({"taskId":2000004})");
        press(Text::mainTasks);
        claimAll();
        EXPECT_FALSE(isLit<TaskMainRed>());
    }

    void doCarnival(int day) {
        EXPECT_TRUE(isLit<SevenDayMainRed>());
        openCarnival();
        EXPECT_EQ(sevenDayModeData.nowDay, day);
        // On day 3 this goes through balls 1 to 3 and skips those without a red dot. Tab 3 is left
        // out, since its goods are bought and not claimed.
        for (int reached = 1; reached <= day; ++reached) {
            if (!sevenDayModeData.getRedByDay(reached)) continue;
            press("active_CarnivalBall" + std::to_string(reached));
            for (std::size_t tab : {0, 1, 2}) {
                chooseTab(tab);
                claimAll();
            }
        }
        press("active_CarnivalBrisk");
        claimAll();
        EXPECT_TRUE(shows(Text::moreLivenessNeeded));
        EXPECT_FALSE(isLit<SevenDayMainRed>());
    }

    void claimLogins(int day) {
        EXPECT_TRUE(isLit<DailyLoginMainRed>());
        open(ClintEnum::moudleActiveLogin);
        // claimAll() presses only what is in view, so the day's row is scrolled there first. On
        // day 3 the ids sent are 4003 for this list and 3 for the next.
        scrollTo(Text::claim);
        EXPECT_EQ(claimAll(), 1);
        EXPECT_EQ(sent("activeLoginAward"),
                  R"({"activeId":101001,"activeLoginId":)" + std::to_string(4000 + day) + "}");
        EXPECT_FALSE(isLit<DailyLoginMainRed>());
        open(ClintEnum::moudleSevenDayLogin);
        scrollTo(Text::claim);
        EXPECT_EQ(claimAll(), 1);
        EXPECT_EQ(sent("sevenDayLoginAward"), R"({"awardId":)" + std::to_string(day) + "}");
    }
};

// What the client holds about the duties, in one record that can be compared before and after a
// fresh login.
Record duties() {
    std::vector<Value> main(taskModeData.mainTaskList.begin(), taskModeData.mainTaskList.end());
    return {{"main", Value::list(main)},
            {"daily", taskModeData.canGetDaily()},
            {"sign", signInModeData.canSign()},
            {"liveness", sevenDayModeData.liveness},
            {"chest", sevenDayModeData.getLivenessId()},
            {"carnival", sevenDayModeData.getSevenRed()},
            {"logins", dailyLoginModeData.activeLoginData.dayAward.size()},
            {"sevenLogins", sevenDayLoginModeData.awardList.size()}};
}

}  // namespace

TEST_F(DutiesTest, aWeekOfThemIsPlayedThrough) {
    server.tell("start veteran");
    signIn("weekly");
    // The client would not show a stage as won that the campaign has no stars for.
    onPlayer([](server::Player& player) { player.normalStage = 0; });
    for (int day = 1; day <= 7; ++day) {
        SCOPED_TRACE("day " + std::to_string(day));
        // Day 1 is the day of signIn(), so the clock moves only from the second on. The payment is
        // counted before the new login, which brings it to the client.
        if (day > 1) passDays();
        doDeed(server::Deed::payment, 300);
        signInAgain();
        signInTwice();
        doCarnival(day);
        claimLogins(day);
        doTasks();
    }
    EXPECT_GT(sevenDayModeData.getLivenessId(), 3);
    EXPECT_EQ(sent("sevenDaysLoginAward"), R"({"listId":100017,"taskId":502})");
    expectSameAfterFreshLogin(duties, {"getSevenDayLoginInfos"});
}

TEST_F(DutiesTest, aClaimRebuildsOnlyItsOwnTabOfTasks) {
    press("but_mainTask");
    press(Text::mainTasks);
    // Kept only to be compared: the same address at the end shows that the claim among the daily
    // tasks left this tab's nodes alone.
    const Node* mainButton = Target(Text::claim).find();
    press(Text::dailyTasks);
    EXPECT_EQ(redDots(), 2u);
    EXPECT_EQ(claimAll(), 1) << "a month card that is not held has no button";
    EXPECT_EQ(redDots(), 1u);
    EXPECT_TRUE(shows("0/10"));
    press(Text::mainTasks);
    EXPECT_EQ(Target(Text::claim).find(), mainButton);
}

// What a reward is needed for leads elsewhere, and back to the list.
TEST_F(DutiesTest, openTasksFollowWhatIsDoneMeanwhile) {
    press("but_mainTask");
    EXPECT_TRUE(shows("0/10"));
    ask("saoDang", {{"fbid", 10000101}, {"saodangCt", 1}});
    EXPECT_TRUE(shows("1/10"));

    ask("familySignin", {{"signinType", 1}});
    ask("onekeysendMP");
    ask("peacePillage", {{"universe", 1}, {"starId", 600003}});
    for (std::int64_t task : {2000011, 2000015, 2000016})
        EXPECT_GT(taskModeData.allDaily[task].ct.value_or(0), 0) << task;
}

TEST_F(DutiesTest, signInAndEnergyOpenAgainAfterMidnightWithoutALogin) {
    signInTwice();
    open(ClintEnum::moudleActiveEnergy);
    EXPECT_EQ(claimAll(), 1);
    EXPECT_EQ(sent("activeGetEnergyAward"), R"({"activeGetEnergyId":2})");
    display.closeAll();

    // No login follows; the client has to learn of the new day while it runs, and both duties open
    // a second time.
    passDays();
    pass(2);
    ask("getTaskInfos");
    signInTwice();
    open(ClintEnum::moudleActiveEnergy);
    EXPECT_EQ(claimAll(), 1);
    EXPECT_EQ(Target(Text::stillClosed).all().size(), 2u);
}

TEST_F(DutiesTest, whatWasMissedIsMadeUpOnlyAfterAQuestion) {
    passDays();
    pass(2);
    for (const auto& [feature, command] :
         {std::pair{ClintEnum::moudleActiveLogin + 0, "activeLoginAward"},
          std::pair{ClintEnum::moudleActiveEnergy + 0, "activeGetEnergyAward"}}) {
        open(feature);
        press(Text::makeUpSignIn);
        press(Text::back);
        // Going back sends nothing; only the confirmed question sends the command, once, and takes
        // the offer away.
        EXPECT_EQ(traffic.count(command), 0u);
        press(Text::makeUpSignIn);
        press(Text::confirm);
        closePopUps();
        EXPECT_EQ(traffic.count(command), 1u);
        EXPECT_FALSE(shows(Text::makeUpSignIn));
    }
    EXPECT_TRUE(dailyLoginModeData.canGetLoginRewards()) << "today's gift still waits";
    expectSameAfterFreshLogin();
}

TEST_F(DutiesTest, aFreeRewardWhoseTimeHasPassedIsNotPaidForUnasked) {
    open(ClintEnum::moudleActiveEnergy);
    const std::size_t missed = Target(Text::makeUpSignIn).all().size();
    // Keeps the date, the first ten characters, and sets the clock to 15:00. The claim button was
    // drawn before that, so pressing it must send nothing and turn it into one more offer to make
    // up.
    traffic.changeNext("getTaskInfos", [](Record& reply) {
        reply.set("serverData", reply["serverData"].text().substr(0, 10) + " 15:00:00");
    });
    ask("getTaskInfos");
    press(Text::claim);
    EXPECT_EQ(traffic.count("activeGetEnergyAward"), 0u);
    EXPECT_EQ(Target(Text::makeUpSignIn).all().size(), missed + 1);

    open(ClintEnum::moudleActiveLogin);
    scrollTo(Text::claim);
    // Moves the day on behind the open list, whose button now belongs to yesterday.
    ++dailyLoginModeData.activeLoginData.tdDayNum;
    press(Text::claim);
    EXPECT_EQ(traffic.count("activeLoginAward"), 0u);
}

TEST_F(DutiesTest, theCarnivalKeepsItsTabAndLetsOnlyTheTutorialLookAhead) {
    openCarnival();
    chooseTab(3);
    press("active_CarnivalBall2");
    // Had this opened a day still to come, there would be no buy button to press next, as the look
    // at day 7 below shows.
    press("active_CarnivalBall5");
    press(Text::buy);
    doDeed(server::Deed::payment, 1);
    ask("getTaskInfoSeven");  // the list is made anew behind the question
    press(Text::confirm);
    closePopUps();
    EXPECT_EQ(sent("buyDiscountGoods"), R"({"shopId":2})");
    EXPECT_TRUE(shows(Text::bought));

    EXPECT_EQ(GuideRegister::btn("2dayBtn"), Target("active_CarnivalBall2").find());
    EXPECT_TRUE(GuideRegister::runAction("refChooseFun", 7));
    step();
    EXPECT_TRUE(shows("1480"));
    EXPECT_FALSE(shows(Text::buy)) << "not before its day";
    chooseTab(0);
    EXPECT_FALSE(shows(Text::claim) || shows(Text::go));
}

TEST_F(DutiesTest, carnivalGoodsAreNotAskedForWithoutTheDiamonds) {
    onPlayer([](server::Player& player) { player.diamond = 24; });
    signInAgain();
    openCarnival();
    chooseTab(3);
    press(Text::buy);
    EXPECT_TRUE(tips(text(Text::notEnoughOf, "Diamonds")));
    EXPECT_FALSE(shows(Text::confirm));
}

TEST_F(DutiesTest, theRechargeDaysAreShownEvenWhenTheServerHasCountedNone) {
    const std::string firstDay = text(Text::rechargeOnDays, 1);
    open(ClintEnum::moudleSevenDayLogin);
    EXPECT_EQ(traffic.count("getSevenDayPayInfos"), 0u);
    // A general refusal shows no list. nullTodayPayInfo is taken as nothing paid yet, and the days
    // appear without a claim button; a third press then sends no further request, so the count
    // stays at 2.
    server.tell("refuse getSevenDayPayInfos common_game_praram");
    press(Text::rechargeTab);
    EXPECT_FALSE(shows(firstDay));
    server.tell("refuse getSevenDayPayInfos nullTodayPayInfo");
    press(Text::rechargeTab);
    EXPECT_TRUE(shows(firstDay));
    EXPECT_FALSE(shows(Text::claim));
    press(Text::rechargeTab);
    EXPECT_EQ(traffic.count("getSevenDayPayInfos"), 2u);

    open(ClintEnum::moudleSevenDayLogin);
    press(Text::rechargeTab);
    EXPECT_EQ(claimAll(), 1);
    EXPECT_EQ(sent("sevenDayPayAward"), R"({"awardId":1})");
}

TEST_F(DutiesTest, aMonthCardPaysEachDayAndTellsItsDaysLeft) {
    press("but_mainTask");
    EXPECT_FALSE(shows(text(Text::daysLeft, 0))) << "of a card that was never bought";
    const std::string payment =
        "my!app!" + std::to_string(roleInfoModeData.roleID) + "!" + ask("createPaySn")["paySn"].text() + "!1";
    server.visit([&](server::World& world) { EXPECT_TRUE(server::creditPayment(world, payment)); });
    // The payment was credited on the server alone; this request lets the client learn of the
    // card.
    ask("getRechargeResult", {{"paymentNo", "1"}, {"bundleId", "a@android@1"}});
    open(ClintEnum::moudleActiveEnergy);
    display.closeAll();
    press("but_mainTask");
    EXPECT_TRUE(shows(text(Text::daysLeft, 30))) << "at once";
    display.closeAll();
    passDays(2);
    signInAgain();
    press("but_mainTask");
    EXPECT_TRUE(shows(text(Text::daysLeft, 28)));
    EXPECT_EQ(claimAll(), 2);
    EXPECT_EQ(sent("dailyTaskAward"), R"({"taskId":2000002})");
}

// The server lies in another zone than the device when its wall clock and its seconds since 1970 differ.
TEST_F(DutiesTest, hoursGoByTheServersWallClockInAnyZone) {
    traffic.changeNext("getTaskInfos", [](Record& reply) {
        // Only the wall clock is changed. Matching " 20:59:0" below accepts the seconds 00 to 09,
        // so the test does not depend on how quickly the view opens.
        reply.set("serverData", reply["serverData"].text().substr(0, 10) + " 20:59:00");
    });
    ask("getTaskInfos");
    open(ClintEnum::moudleActiveEnergy);
    EXPECT_TRUE(shows(textWith(" 20:59:0")));
    // A minute before nine, two of the three times are over and one has yet to come.
    EXPECT_EQ(Target(Text::makeUpSignIn).all().size(), 2u);
    EXPECT_EQ(Target(Text::stillClosed).all().size(), 1u);

    // By the device's clock the cat's first day has not begun; its id as text shows that it was found.
    traffic.changeNext("getCsvActive", [](Record& reply) {
        reply.set("serverTime", reply["serverTime"].integer() - 13 * 3600);
    });
    open(ClintEnum::moudleActiveLuckyCat);
    EXPECT_EQ(sent("getActiveLuckyCatInfos"), R"({"activeId":"100701"})");
}
