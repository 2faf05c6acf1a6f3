/*
 * Checks which requests are sent and which screen comes up when a feature is opened by its key or
 * by the id of a source. A small server in the fixture notes each request and answers it with the
 * name of the action. Plain screens keep the data they were opened with. After each opening the
 * fixture joins the notes, the top screen's name and any reply it got into one string, which the
 * tests compare. Level, guild and table rows are set beforehand to steer the outcome.
 */
#include <gtest/gtest.h>

#include <atomic>
#include <boost/asio/write.hpp>
#include <mutex>

#include "engine/data/Settings.h"
#include "src/common/ClientHooks.h"
#include "src/common/Lookup.h"
#include "src/data/LoginModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ReportModeData.h"
#include "src/display/Display.h"
#include "src/display/SearchCtrl.h"
#include "src/display/ViewsManager.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Unlock.h"
#include "tests/game/GameHarness.h"
#include "tests/support/TestServer.h"

class FBChooseNode;
class FBView;

// Stands for the first screen of a feature.
struct Screen : View {
    // Keeps a copy, so the tests can read what the view was opened with for as long as it is open.
    explicit Screen(const ViewData& opened) : data(opened) {}
    ViewData data;
};
// The one list of screens, used twice: DEFINE makes a class of each name and REGISTER registers
// it. A new screen needs only an entry here.
#define SCREENS(each)                                                                                        \
    each(FBView) each(ChallengeTowerView) each(ArenaView) each(ArenaCrossView) each(WorldBossView)           \
        each(WorldBossCorssView) each(WarFareView) each(MysteryShopView) each(ReportView) each(FamilyView)   \
            each(FamilyListView) each(ResolveView) each(StarWarView) each(OpenArenaView)                     \
                each(ActiveEnergyView) each(SevenDayLoginView) each(DailyLoginView) each(ActiveLuckyCatView) \
                    each(ActivePointShopView) each(ActiveShopView) each(ActiveCostRankView)                  \
                        each(ActivePayView) each(ActiveCostView) each(ActiveFundMainNode) each(RechargeView) \
                            each(ActivePayOpenServerView) each(ActiveWheelView) each(ActiveBingoView)        \
                                each(FamilyFightNode) each(ShopView) each(TaskView) each(ShopDrawNode)       \
                                    each(SingInView) each(FormationView) each(FBChooseNode)
// The classes have to stay outside any namespace, because after() reads their names from typeid
// and strips only a leading length.
#define DEFINE(name)             \
    class name : public Screen { \
        using Screen::Screen;    \
    };
SCREENS(DEFINE)
DEFINE(Caller)

namespace {

struct RouterTest : testing::Test, GameHarness {
    RouterTest() {
#define REGISTER(name) registerView<name>();
        SCREENS(REGISTER)
        REGISTER(Caller)
        settings.set("gateway.development", "http://" + server.place());
        // The server cuts the parameters out of a request at "&uuid=". The models are global, so
        // the destructor clears this again.
        loginModeData.uuid = "player";
    }
    ~RouterTest() override {
        loginModeData.uuid.clear();
    }

    // Opens a feature and tells what was asked of the server, the view that came up and, after a
    // colon, the reply that it was given.
    std::string open(const Value& request) {
        return after([&] { ViewsManager::startModule(request); });
    }
    // The same for a source, from a pop-up that is told by the name "Caller".
    std::string goTo(std::int64_t source) {
        return after([&] {
            // Caller is a Screen as well, so if it stays on top its name shows up in the result.
            display.pushView<Caller>();
            SearchCtrl::runFormById(source, 77, 5);
        });
    }
    std::string after(const Handler<>& action) {
        display.closeAll();
        // Closing the views and emptying the notes makes each result tell of this action alone,
        // even when one test opens many features.
        asked.clear();
        roleInfoModeData.level = level;  // the first reply for a player resets the models
        action();
        // One opening may send several requests in a row; the result is read only when no loading
        // is left.
        waitUntil([] { return !display.isLoading(); });
        std::lock_guard lock(mutex);
        std::string happened = asked;
        // A top view that is no Screen, or none at all, adds nothing, so a refused feature gives
        // an empty string.
        if (auto* screen = dynamic_cast<Screen*>(display.topView())) {
            // With GCC and Clang the name of a global class comes with its length in front, as in
            // 6FBView; cutting the digits leaves FBView.
            std::string name = typeid(*screen).name();
            happened += name.substr(name.find_first_not_of("0123456789"));
            // The server puts the action into "mod", so a colon and a name mean that the view was
            // handed that reply. Without them it was opened with other data or none.
            if (screen->data.has("mod")) happened += ":" + screen->data["mod"].text();
        }
        return happened;
    }

    int level = 999;
    std::mutex mutex;
    std::string asked;
    // Set by the test and read while the server answers, hence atomic.
    std::atomic<bool> inGuild = false;
    // Has to stay the last member: it is then built after the mutex, the notes and the flag its
    // callback uses, and destroyed before them.
    TestServer server{[this](Socket& socket) {
        std::string request = readRequest(socket);
        // 7 is the length of "params=", so start is the first character of the value.
        std::size_t start = request.find("params=") + 7;
        Value sent = Value::parse(request.substr(start, request.find("&uuid=") - start));
        {
            // The lock covers only the note and is free again before the reply is written. The
            // note comes first, so whoever has the reply can also find the request in asked.
            std::lock_guard lock(mutex);
            // A request becomes its action, then those of the three fields it carries in brackets,
            // then a space: getStarWarInfos with one field of 1 reads "getStarWarInfos(1) ".
            asked += sent["act"].text();
            for (const char* field : {"universe", "activeId", "activeName"}) {
                if (sent.has(field)) asked += "(" + sent[field].text() + ")";
            }
            asked += " ";
        }
        Record answer{{"code", "success"}, {"mod", sent["act"]}};
        // This field alone makes the difference between a player with a guild and one without.
        if (inGuild) answer.set("familyInfo", Record{{"f_name", "Lamplighters"}});
        std::string reply = Value(answer).toJson();
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\nContent-Length: " +
                                         std::to_string(reply.size()) + "\r\n\r\n" + reply));
    }};
};

}  // namespace

TEST_F(RouterTest, everyFeatureFetchesAndOpens) {
    using namespace ClintEnum;
    // The fixture's level of 999 keeps level limits out of the way here. The last four keys lead
    // nowhere: no request and no screen.
    const std::pair<Value, const char*> cases[] = {
        {moudleFight, "FBView"},
        {moudlecChallengeTown, "getTowerInfos ChallengeTowerView"},
        {moudleArena, "getFightList ArenaView:getFightList"},
        {moudleArenaCross, "getFightListCross ArenaCrossView:getFightListCross"},
        {moudleWorldBoss, "getWorldInfos WorldBossView"},
        {moudleWorldBossCross, "getWorldCrossInfos WorldBossCorssView"},
        {moudleWarFare, "getWarfareInfos WarFareView"},
        {moudleMysteryShop, "getMysteryInfos MysteryShopView"},
        {moudleResolveView, "ResolveView"},
        {moudleStarWar, "getStarWarInfos(1) StarWarView"},
        {moudleActiveArena, "getActiveArenaRanking OpenArenaView"},
        {moudleActiveEnergy, "ActiveEnergyView"},
        {moudleSevenDayLogin, "getSevenDayLoginInfos SevenDayLoginView:getSevenDayLoginInfos"},
        {moudleActiveLogin, "getActiveLoginInfos DailyLoginView"},
        {moudleActiveLuckyCat,
         "getCsvActive(activeCat) getActiveLuckyCatInfos(100701) ActiveLuckyCatView:getActiveLuckyCatInfos"},
        {moudleActivePointShop, "getActiveScoreShopInfos ActivePointShopView"},
        {moudleActiveShop, "getActiveShopInfos ActiveShopView"},
        {moudleActiveCostAcross, "getActiveCostRankInfos ActiveCostRankView"},
        {moudleActivePay, "getActivePayInfos(0) ActivePayView"},
        {moudleActiveCost, "getActiveCostInfos(0) ActiveCostView"},
        {moudleActiveFund, "getActiveFundInfos ActiveFundMainNode"},
        {moudleRecharge, "getRoleDiamond RechargeView"},
        {moudleActivePayOpenServer, "getactivePayOpenServerInfos(0) ActivePayOpenServerView"},
        {moudleActiveWheel, "getTurnTableInfo ActiveWheelView"},
        {moudleActiveBingo, "activeBingoInfo ActiveBingoView"},
        {familyStage, "getFamilyCopyInfo FamilyFightNode"},
        {korvan, ""},
        {powerMatch, ""},
        {moudleVip, ""},
        {Value(), ""},
    };
    for (const auto& [key, expected] : cases) EXPECT_EQ(open(key), expected) << key.text();
}

TEST_F(RouterTest, aFeatureWaitsForItsLevel) {
    // The limit is read from the game's own table, so the test holds when the number there
    // changes. needed - 1 is refused before any request is sent, and needed itself is enough.
    int needed = JsonManager::moudel(Unlock::arena);
    level = needed - 1;
    EXPECT_EQ(open(ClintEnum::moudleArena), "");
    EXPECT_TRUE(findText(JsonManager::getText(40232, {needed})));
    level = needed;
    EXPECT_EQ(open(ClintEnum::moudleArena), "getFightList ArenaView:getFightList");
    open(ClintEnum::korvan);
    EXPECT_TRUE(findText(JsonManager::getText(10000)));
}

TEST_F(RouterTest, aBattlesFeatureOpensWithItsTab) {
    // Besides a bare key, startModule() takes a record; what stands under "moudleData" reaches the
    // view as its data.
    open(Record{{"moudle", ClintEnum::moudleFight}, {"moudleData", Record{{"tab", 1}}}});
    EXPECT_EQ(display.openView<FBView>()->data["tab"].integer(), 1);
}

TEST_F(RouterTest, theTutorialGoesOnInTheArena) {
    int steps = 0;
    hooks.runGuide = [&] { ++steps; };
    open(Record{{"moudle", ClintEnum::moudleArena}, {"isGuide", true}});
    // The tutorial does not go on at once but within the 0.6 seconds that follow.
    EXPECT_EQ(steps, 0);
    wait(0.6);
    EXPECT_EQ(steps, 1);
    // The hook is global and refers to the local steps, so it must not outlive this test.
    hooks.runGuide = {};
}

TEST_F(RouterTest, storedReportsServeFiveTimes) {
    EXPECT_EQ(open("report"), "getWonderfulReport ReportView:getWonderfulReport");
    // The test server sends no reports, so one is put in by hand; with the list filled, the next
    // five openings need no request and the sixth fetches again.
    reportModeData.reportList.emplace_back();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(open("report"), "ReportView");
    EXPECT_EQ(open("report"), "getWonderfulReport ReportView:getWonderfulReport");
}

TEST_F(RouterTest, aPlayerWithoutAGuildSeesAllGuilds) {
    // The first reply names no guild, so a second request fetches the list, and it is that reply
    // the view gets.
    EXPECT_EQ(open(ClintEnum::family), "getFamilyInfo getFamilyList FamilyListView:getFamilyList");
    inGuild = true;
    EXPECT_EQ(open(ClintEnum::family), "getFamilyInfo FamilyView");
}

TEST_F(RouterTest, everySourceTakesThePlaceOfItsCaller) {
    struct Case {
        const char* inlet;
        const char* happened;
        const char* tab = "";
    };
    // The first entry names the type, which lets the others be plain braces. The tab is given only
    // where FBView opens: 0 normal, 1 elite, 2 activity.
    for (const Case& c : {
             Case{"shop", "ShopView"},
             {"arena", "getFightList ArenaView:getFightList"},
             {"climbTower", "getTowerInfos ChallengeTowerView"},
             {"worldBoss", "getWorldInfos WorldBossView"},
             {"task", "TaskView"},
             {"summon", "ShopDrawNode"},
             {"signIn", "SingInView"},
             {"recharge", "getRoleDiamond RechargeView"},
             {"mysteryShop", "getMysteryInfos MysteryShopView"},
             {"warfare", "getWarfareInfos WarFareView"},
             {"activityPve", "FBView", "2"},
             {"lineUp", "FormationView"},
             {"pointsShop", "getActiveScoreShopInfos ActivePointShopView"},
             {"planet", "getStarWarInfos(1) StarWarView"},
             {"universe", "getFightListCross ArenaCrossView:getFightListCross"},
             {"timeSpace", "getWorldCrossInfos WorldBossCorssView"},
             {"elitePve", "FBView", "1"},
             {"normalPve", "FBView", "0"},
             {"unknown", ""},
         }) {
        // Static, so the number goes on through the loop and each case gets a row of its own, from
        // 999901 up.
        static int id = 999900;
        addRow("source", {{"id", ++id}, {"inlet", c.inlet}});
        EXPECT_EQ(goTo(id), c.happened) << c.inlet;
        // The caller closes even for an inlet that opens nothing.
        EXPECT_FALSE(display.isOpen<Caller>()) << c.inlet;
        auto* campaign = display.openView<FBView>();
        // Without an open FBView the text is empty, which equals the default tab of the other
        // cases.
        EXPECT_EQ(campaign ? campaign->data["tab"].text() : "", c.tab) << c.inlet;
    }
}

TEST_F(RouterTest, aClosedSourceLeavesItsCallerOpen) {
    addRow("source", {{"id", 900}, {"inlet", "shop"}, {"needLv", 30}});
    addRow("source", {{"id", 901}, {"inlet", ""}});
    // isOpen() is called directly, without after() to copy the level into the model, so both are
    // set here.
    roleInfoModeData.level = level = 29;
    EXPECT_FALSE(SearchCtrl::isOpen(900));
    EXPECT_TRUE(findText(text(Text::opensAtLevel, 30))) << "even when no tip was asked for";
    // 900 asks for one level more than the player has, and no row is added here for 902. In all
    // three cases the caller stays on top and nothing is sent.
    for (int source : {900, 901, 902}) EXPECT_EQ(goTo(source), "Caller") << source;
    level = 30;
    EXPECT_EQ(goTo(900), "ShopView");
}

TEST_F(RouterTest, stagesAreOpenUpToTheNextOne) {
    for (std::int64_t next : {10000101, 20000101}) {
        EXPECT_EQ(goTo(next), "FBChooseNode");
        // The stage id arrives as "fbid", and the 77 and 5 that goTo() passes on arrive as the
        // item and the number needed.
        EXPECT_EQ(display.openView<FBChooseNode>()->data,
                  Value(Record{{"fbid", next}, {"itemId", 77}, {"needNum", 5}}));

        // Outlasts a tip, so that one from the round before cannot be taken for a new one.
        wait(2);
        std::string tip = text(Text::notReachedYet) + tableRow("pveStage", next + 1)["name"].text();
        // For a stage, isOpen() answers without a tip, unlike for the source with a level above;
        // the tip comes only when goTo() tries to open it.
        EXPECT_FALSE(SearchCtrl::isOpen(next + 1));
        EXPECT_FALSE(findText(tip));
        EXPECT_EQ(goTo(next + 1), "Caller");
        EXPECT_TRUE(findText(tip));
    }
}
