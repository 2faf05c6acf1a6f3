/*
 * Tries widgets that send commands or follow the models, on an empty page in the whole client.
 * Replies are replaced by a fixed success, and views are replaced by blank ones that record the
 * data they are opened with, so a test sees both ends of a widget's work: the command sent and the
 * view opened.
 */
#include "src/app/widgets/Badges.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TriesLine.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/display/Kit.h"
#include "src/enum/Unlock.h"
#include "tests/client/ClientHarness.h"

class ArenaRankNode;
class HeroInfoView;

// The widgets that send commands or follow the models, in the whole client.
namespace {

struct Page : View {};
// Outside the fixture because the factory below captures nothing. It keeps its value between
// tests, so read it after a view has been opened.
ViewData opened;

struct OnlineWidgetTest : VeteranTest {
    OnlineWidgetTest() {
        registerView<Page>();
        display.pushView<Page>();
        page = display.topView();
    }
    // Keeps what the view is opened with, whatever its real screen would make of it.
    template <class V>
    void watch() {
        viewFactory<V>.make = [](const ViewData& data) {
            opened = data;
            return std::make_unique<View>();
        };
    }
    void succeedNext(const std::string& command) {
        // Replaces the whole reply, whatever the server made of the command. Call it before the
        // press that sends the command.
        traffic.changeNext(command, [](Record& reply) {
            reply = {{"code", "success"}, {"data", Record{{"name", "Lin"}}}};
        });
    }

    View* page;
};

TEST_F(OnlineWidgetTest, aHeadFetchesAndOpensItsPlayersProfile) {
    watch<HeroInfoView>();
    // The id is split at the "&": "lin" is sent as the role and "3" as the channel.
    addPlayerHead(page, Value(Record{{"role_id", "lin&3"}}), {320, 600});
    succeedNext("getRoleDataById");
    press(Vec2{320, 600});
    EXPECT_EQ(traffic.last("getRoleDataById").json(), R"({"isUUID":true,"roleChannel":"3","roleId":"lin"})");
    EXPECT_EQ(opened["name"].text(), "Lin");
    // The reply holds just a name, so the id must have been added by the head.
    EXPECT_EQ(opened["role_id"].text(), "lin&3");
}

TEST_F(OnlineWidgetTest, aRankingIsOpenedWithItsMode) {
    watch<ArenaRankNode>();
    addModeBar(page, ClintEnum::moudleWorldBoss)->addRanking("getWorldRankings");
    succeedNext("getWorldRankings");
    press("btn_commonRank");
    EXPECT_EQ(opened["moudle"].text(), ClintEnum::moudleWorldBoss);
}

TEST_F(OnlineWidgetTest, triesAreBoughtWithTheLastDiamond) {
    int drawn = 0;
    // The price equals all the diamonds held, the boundary at which buying is still allowed.
    addPlaced(page, std::make_unique<TriesLine>("Tries", "buyFightTimes", [&] { ++drawn; }), {40, 600})
        ->show("0", roleInfoModeData.diamond);
    succeedNext("buyFightTimes");
    press("public_jiawuping");
    EXPECT_EQ(traffic.count("buyFightTimes"), 1u);
    EXPECT_GT(drawn, 0);
}

TEST_F(OnlineWidgetTest, aModesBadgeWaitsForTheLevelThatOpensIt) {
    arenaModeData = {};
    auto* badge = page->add<ArenaRed>();
    EXPECT_FALSE(badge->visible());
    // Changing the model is not enough; the badge looks again when the event is announced.
    arenaModeData.fightMaxCt = 1000;
    announce(GameModeData::changedEvent);
    EXPECT_TRUE(badge->visible());
    // One level below the unlock, with the fights still there, so the level alone hides the badge.
    roleInfoModeData.level = JsonManager::moudel(Unlock::arena) - 1;
    announce(GameModeData::changedEvent);
    EXPECT_FALSE(badge->visible());
}

}  // namespace
