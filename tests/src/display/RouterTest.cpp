#include <gtest/gtest.h>

#include <atomic>
#include <boost/asio/write.hpp>
#include <mutex>

#include "engine/data/Settings.h"
#include "src/common/ClientHooks.h"
#include "src/common/JsonManager.h"
#include "src/data/LoginModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ReportModeData.h"
#include "src/display/Display.h"
#include "src/display/ViewsManager.h"
#include "src/enum/ClintEnum.h"
#include "tests/game/GameHarness.h"
#include "tests/support/TestServer.h"

// Stands for the first screen of a feature.
struct Screen : View {
    explicit Screen(const ViewData& opened) : data(opened) {}
    ViewData data;
};
#define SCREENS(each)                                                                                        \
    each(FBView) each(ChallengeTowerView) each(ArenaView) each(ArenaCrossView) each(WorldBossView)           \
        each(WorldBossCorssView) each(WarFareView) each(MysteryShopView) each(ReportView) each(FamilyView)   \
            each(FamilyListView) each(ResolveView) each(StarWarView) each(OpenArenaView)                     \
                each(ActiveEnergyView) each(SevenDayLoginView) each(DailyLoginView) each(ActiveLuckyCatView) \
                    each(ActivePointShopView) each(ActiveShopView) each(ActiveCostRankView)                  \
                        each(ActivePayView) each(ActiveCostView) each(ActiveFundMainNode) each(RechargeView) \
                            each(ActivePayOpenServerView) each(ActiveWheelView) each(ActiveBingoView)        \
                                each(FamilyFightNode)
#define DEFINE(name)             \
    class name : public Screen { \
        using Screen::Screen;    \
    };
SCREENS(DEFINE)

namespace {

struct RouterTest : testing::Test, GameHarness {
    RouterTest() {
#define REGISTER(name) registerView<name>();
        SCREENS(REGISTER)
        settings.set("gateway.development", "http://" + server.place());
        loginModeData.uuid = "player";
    }
    ~RouterTest() override {
        loginModeData.uuid.clear();
    }

    // Opens a feature and tells what was asked of the server, the view that came up and, after a
    // colon, the reply that it was given.
    std::string open(const Value& request) {
        display.closeAll();
        asked.clear();
        roleInfoModeData.level = level;  // the first reply for a player resets the models
        ViewsManager::startModule(request);
        waitUntil([] { return !display.isLoading(); });
        std::lock_guard lock(mutex);
        std::string happened = asked;
        if (auto* screen = dynamic_cast<Screen*>(display.topView())) {
            std::string name = typeid(*screen).name();
            happened += name.substr(name.find_first_not_of("0123456789"));
            if (screen->data.has("mod")) happened += ":" + screen->data["mod"].text();
        }
        return happened;
    }

    int level = 999;
    std::mutex mutex;
    std::string asked;
    std::atomic<bool> inGuild = false;
    TestServer server{[this](Socket& socket) {
        std::string request = readRequest(socket);
        std::size_t start = request.find("params=") + 7;
        Value sent = Value::parse(request.substr(start, request.find("&uuid=") - start));
        {
            std::lock_guard lock(mutex);
            asked += sent["act"].text();
            for (const char* field : {"universe", "activeId", "activeName"}) {
                if (sent.has(field)) asked += "(" + sent[field].text() + ")";
            }
            asked += " ";
        }
        Record answer{{"code", "success"}, {"mod", sent["act"]}};
        if (inGuild) answer.set("familyInfo", Record{{"f_name", "Lamplighters"}});
        std::string reply = Value(answer).toJson();
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\nContent-Length: " +
                                         std::to_string(reply.size()) + "\r\n\r\n" + reply));
    }};
};

}  // namespace

TEST_F(RouterTest, everyFeatureFetchesAndOpens) {
    using namespace ClintEnum;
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
    int needed = JsonManager::moudel("arena");
    level = needed - 1;
    EXPECT_EQ(open(ClintEnum::moudleArena), "");
    EXPECT_TRUE(findText(JsonManager::getText(40232, {needed})));
    level = needed;
    EXPECT_EQ(open(ClintEnum::moudleArena), "getFightList ArenaView:getFightList");
    open(ClintEnum::korvan);
    EXPECT_TRUE(findText(JsonManager::getText(10000)));
}

TEST_F(RouterTest, aBattlesFeatureOpensWithItsTab) {
    open(Record{{"moudle", ClintEnum::moudleFight}, {"moudleData", Record{{"tab", 1}}}});
    EXPECT_EQ(display.openView<FBView>()->data["tab"].integer(), 1);
}

TEST_F(RouterTest, theTutorialGoesOnInTheArena) {
    int steps = 0;
    hooks.runGuide = [&] { ++steps; };
    open(Record{{"moudle", ClintEnum::moudleArena}, {"isGuide", true}});
    EXPECT_EQ(steps, 0);
    wait(0.6);
    EXPECT_EQ(steps, 1);
    hooks.runGuide = {};
}

TEST_F(RouterTest, storedReportsServeFiveTimes) {
    EXPECT_EQ(open("report"), "getWonderfulReport ReportView:getWonderfulReport");
    reportModeData.reportList.emplace_back();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(open("report"), "ReportView");
    EXPECT_EQ(open("report"), "getWonderfulReport ReportView:getWonderfulReport");
}

TEST_F(RouterTest, aPlayerWithoutAGuildSeesAllGuilds) {
    EXPECT_EQ(open(ClintEnum::family), "getFamilyInfo getFamilyList FamilyListView:getFamilyList");
    inGuild = true;
    EXPECT_EQ(open(ClintEnum::family), "getFamilyInfo FamilyView");
}
