/*
 * Drives the offer screens of the activities through a simulated client and server. A test shapes
 * the player on the server, opens a screen, presses captions and then checks what is shown, the
 * dots, the data models and the commands recorded by traffic. Where a test sets totals, diamonds
 * or items on the server, a new login or a request for roleInfo follows, so that the client works
 * with the new values. Refusals and held replies are arranged before the press that they are meant
 * for.
 */
#include "ActivityFixture.h"
#include "src/data/activity/ActiveCostModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/enum/text/ActivePayText.h"
#include "src/enum/text/ActivityText.h"

class ActiveFundMainNode;
class BagView;

namespace {
struct OffersTest : ActivityFixture {};
}  // namespace

TEST_F(OffersTest, everyRechargeLadderIsClaimedAndItsDotGoesOut) {
    // A day without a recharge lies between the two with one.
    passDays(2);
    pass(2);
    doDeed(server::Deed::payment, 61);
    open(ClintEnum::moudleActivePay);
    // The dots fall from 3 to 1 once two tabs are emptied, and to 0 with the last, so the order of
    // the tabs below matters to the counts.
    EXPECT_EQ(redDots(), 3u);
    EXPECT_EQ(claimAll(), 2);
    EXPECT_EQ(sent("activePayAward"), R"({"activeId":100101,"activePayId":1002})");
    EXPECT_TRUE(shows("(421/1000)"));
    press(Text::singleTab);
    EXPECT_EQ(claimAll(), 2);
    EXPECT_EQ(redDots(), 1u);
    press(Text::byDayTab);
    EXPECT_EQ(claimAll(), 2);
    EXPECT_EQ(sent("activePayAward"), R"({"activeId":100101,"activePayId":1023})");
    EXPECT_EQ(redDots(), 0u);
    // Three tabs and six claims are served by the one request made on opening; a claim updates the
    // held data instead of fetching it again.
    EXPECT_EQ(traffic.count("getActivePayInfos"), 1u);

    press(Text::go);
    EXPECT_EQ(traffic.count("getRoleDiamond"), 1u);
    expectSameAfterFreshLogin([] { return Record{{"red", activePayModeData.isAnyTabRed()}}; });
}

TEST_F(OffersTest, aClaimCountsAfterItsScreenHasGoneAndARefusedOneDoesNot) {
    open(ClintEnum::moudleActiveCost);
    // The refused press must leave both claim buttons. The second press takes one reward, and the
    // flag stays true because the other is still open.
    server.tell("refuse activeCostAward common_game_praram");
    press(Text::claim);
    EXPECT_EQ(Target(Text::claim).all().size(), 2u);
    press(Text::claim);
    closePopUps();
    EXPECT_TRUE(activeCostModeData.canGetCostRewards);

    // The hold has to be set before the press. The screen is then closed while the reply is
    // outstanding, so the flag can only fall if the reply updates the model without its screen.
    traffic.holdNext("activeCostAward");
    press(Text::claim);
    EXPECT_EQ(sent("activeCostAward"), R"({"activeCostId":3002,"activeId":100201})");
    display.closeAll();
    step();
    traffic.release();
    awaitReplies();
    EXPECT_FALSE(activeCostModeData.canGetCostRewards);
}

TEST_F(OffersTest, whatIsDoneOnAScreenOverAnActivityCounts) {
    // The level is captured by value because the returned function outlives this call.
    const auto evolveTo = [](int level) {
        return [level](server::Player& player) {
            for (auto& [uid, hero] : player.heroes) hero.evolution = level;
        };
    };
    // Heroes start at 0 so that raising them to 4 is progress made during the test.
    onPlayer(evolveTo(0));
    const struct {
        std::function<void()> openScreen;
        std::function<void(server::Player&)> change;
    } cases[] = {{[&] { open(ClintEnum::moudleActiveCost); },
                  [](server::Player& player) { server::countDeed(player, server::Deed::spending, 100000); }},
                 {[&] {
                      openCarnival();
                      press("Evolve");
                  },
                  evolveTo(4)}};
    for (const auto& [openScreen, change] : cases) {
        openScreen();
        // Counted before the bag covers the activity. The deed happens while it is covered, and
        // more buttons must be there once the bag is closed.
        const std::size_t claims = Target(Text::claim).all().size();
        display.pushView<BagView>();
        onPlayer(change);
        ask("roleInfo");
        display.closeView();
        pass(0.2);
        EXPECT_GT(Target(Text::claim).all().size(), claims);
    }
}

TEST_F(OffersTest, theOpeningRewardsAskOnceBeforeALaterTab) {
    const char* gate = "getCsvActivePayOpenServer";
    open(ClintEnum::moudleActivePayOpenServer);
    EXPECT_EQ(traffic.count(gate), 0u);
    EXPECT_EQ(claimAll(), 1);
    EXPECT_EQ(sent("activePayOpenServerAward"), R"({"activePayOpenServerId":2001})");

    // The refused request leaves the first tab in place, so the next press has to ask again. Later
    // returns to the tab ask no more: the 2 counted below are the refused request and the answered
    // one.
    server.tell("refuse getCsvActivePayOpenServer common_game_praram");
    press(Text::byDayTab);
    EXPECT_FALSE(shows(Text::go));
    press(Text::byDayTab);
    EXPECT_EQ(sent(gate), R"({"activeName":"activePayOpenServer","type":"day"})");
    EXPECT_TRUE(shows(text(Text::dayNumber, 2)));
    press(Text::totalTab);
    EXPECT_TRUE(shows(Text::claimed));
    press(Text::byDayTab);
    EXPECT_EQ(traffic.count(gate), 2u);
    EXPECT_EQ(claimAll(), 1);
}

TEST_F(OffersTest, theFundIsSoldFromItsVipLevelAndPaysBack) {
    onPlayer([](server::Player& player) { player.totalPay = 0; });
    signInAgain();
    press("active_fund");
    EXPECT_FALSE(shows(Text::claim));
    press(Text::recharge);
    EXPECT_FALSE(display.isOpen<ActiveFundMainNode>());
    EXPECT_EQ(traffic.count("getRoleDiamond"), 1u);

    display.closeAll();
    press("active_fund");
    // The payment arrives while the fund screen is already open; roleInfo brings it to the client,
    // and only then is the fund bought.
    onPlayer([](server::Player& player) { player.totalPay = 5000; });
    ask("roleInfo");
    press(Text::buy);
    EXPECT_TRUE(shows(Text::bought));
    EXPECT_EQ(claimAll(), 3);
    EXPECT_EQ(sent("getFundAward"), R"({"fundId":3})");
    expectSameAfterFreshLogin([] { return Record{{"claimed", activeFundModeData.fundAwardList.size()}}; });
}

TEST_F(OffersTest, aShopTestsTheLimitBeforeTheCurrenciesAndBothAtThePress) {
    onPlayer([](server::Player& player) { player.diamond = 150; });
    signInAgain();
    open(ClintEnum::moudleActiveShop);
    press(Text::exchange);
    closePopUps();
    EXPECT_EQ(sent("activeShop"), R"({"activeId":100501,"shopId":5001})");
    EXPECT_TRUE(shows(captionOf(Text::dailyLimit) + "(0/1)"));

    // Both presses are stopped in the client, the first by the limit and the second by the
    // diamonds, so the count of activeShop stays at the one real purchase.
    press(Text::soldOut);
    EXPECT_TRUE(tips(text(Text::limitReached)));
    press(Text::exchange);
    EXPECT_TRUE(tips(text(Text::notEnoughOf, "Diamonds")));
    EXPECT_EQ(traffic.count("activeShop"), 1u);

    open(ClintEnum::moudleActiveShop);
    EXPECT_TRUE(shows(Text::soldOut));
    // The limit is a daily one: reopening on the same day still shows it used up, reopening after
    // a day does not.
    passDays();
    open(ClintEnum::moudleActiveShop);
    EXPECT_FALSE(shows(Text::soldOut));
}

TEST_F(OffersTest, thePointShopShowsWhatIsLeftInCounterAndHeader) {
    onPlayer([](server::Player& player) { player.items[ClintEnum::scoreCoin] = 797; });
    signInAgain();
    open(ClintEnum::moudleActivePointShop);
    press(Text::exchange);
    closePopUps();
    EXPECT_EQ(sent("activeScoreShop"), R"({"activeId":100801,"shopId":7001})");
    // The exchange takes 20 of the 797 coins. Exactly two nodes must read 777, so a counter or
    // header left at the old amount fails.
    EXPECT_EQ(std::ranges::count(findAll<Node>(), "777", &Node::shownText), 2);
    expectSameAfterFreshLogin();
}

TEST_F(OffersTest, theOpeningRewardsGiveWayToTheUsualOnesAsARoleGrows) {
    EXPECT_TRUE(findName("activity1003") && !findName("activity1015"));
    signIn("beginner");
    EXPECT_TRUE(findName("activity1015") && !findName("activity1003"));
}
