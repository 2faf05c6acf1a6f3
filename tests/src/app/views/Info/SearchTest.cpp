/*
 * Follows the pop-up that tells where an item comes from: the sweep of its elite stages, the
 * counts and tips around it, and the roads to other screens. The fixture picks an item and sets
 * the VIP level that the sweep needs. Where a test changes a reply through traffic.changeNext, it
 * does so before the press that sends the command. The road tests call SearchCtrl::runFormById
 * directly and then look at the views that remain, since a road may begin on a screen of its own
 * kind or above its goal.
 */
#include <set>

#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/display/Display.h"
#include "src/display/SearchCtrl.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/LabelColor.h"
#include "src/enum/text/SearchText.h"
#include "tests/client/ClientHarness.h"

class ActivePointShopView;
class ArenaCrossView;
class ArenaView;
class ChallengeTowerView;
class FBChooseNode;
class FBSandangNode;
class FBView;
class FormationView;
class MysteryShopView;
class RechargeView;
class SearchItemNode;
class ShopDrawNode;
class ShopView;
class SingInView;
class StarWarView;
class TaskView;
class WarFareView;
class WorldBossCorssView;
class WorldBossView;

namespace {

struct Search : VeteranTest {
    // What the first elite stage drops.
    Search() {
        for (const Value& row : JsonManager::getJson("item")) {
            // The loop runs on after a match, so the last fitting item stays. With none, item
            // remains 0.
            if (row["barrierSource"].view().starts_with("[20000101")) item = row["id"].integer();
        }
        // Exactly the level needed, so that one less takes the sweep away.
        vipModeData.vipLv = systemNumber(SystemRow::eliteSweepAllVip);
    }
    void open(std::int64_t id) {
        display.closeAll();
        display.pushView<SearchItemNode>({{"id", id}, {"needNum", 30}});
        step();
    }
    // Makes the server's next answer name this number of sweeps, whatever the role could really
    // do.
    void offer(int sweeps) {
        traffic.changeNext("getOneKeyNum", [sweeps](Record& reply) { reply.set("onekeyNum", sweeps); });
        press(Text::sweepAll);
    }

    std::int64_t item = 0;
};

// Gives one plain function for each view class, so a table can hold pointers to them.
template <class V>
bool arrivesAt() {
    return display.isOpen<V>();
}

}  // namespace

TEST_F(Search, theSweepNeedsAnEliteStageAndTheVipLevel) {
    open(item);
    EXPECT_TRUE(shows(Text::sweepAll));
    open(ClintEnum::energy);
    EXPECT_FALSE(shows(Text::sweepAll));
    --vipModeData.vipLv;
    open(item);
    EXPECT_FALSE(shows(Text::sweepAll));
}

TEST_F(Search, sweepingAllUsesUpTheDaysFights) {
    open(item);
    EXPECT_EQ(Target("Elite stage 1-1").find()->color(), COLOR_GREEN);
    press(Text::sweepAll);
    // The count comes from the server's own reply. At 12 energy a sweep, 3 of them would cost 36.
    const std::int64_t sweeps = traffic.last("getOneKeyNum").reply["onekeyNum"].integer();
    const std::int64_t energy = roleInfoModeData.energy;
    EXPECT_TRUE(shows(text(Text::askSweepAll, 12 * sweeps, sweeps)));
    press(Text::confirm);
    EXPECT_EQ(traffic.last("onekeyElite").json(), R"({"itemId":)" + std::to_string(item) + "}");
    EXPECT_EQ(roleInfoModeData.energy, energy - 12 * sweeps);
    EXPECT_TRUE(display.isOpen<FBSandangNode>());

    display.closeView();
    EXPECT_TRUE(shows("Owned: " + std::to_string(itemModeData.getItemNumberById(item))));
    EXPECT_EQ(Target("Elite stage 1-1").find()->color(), COLOR_RED);
    // The day's fights are used up, yet the client is told that one sweep is left, so the refusal
    // comes only after the confirmation.
    offer(1);
    press(Text::confirm);
    EXPECT_TRUE(shows(Text::noTriesLeftToday));
    press(Text::go);
    EXPECT_TRUE(display.isOpen<FBChooseNode>());
}

TEST_F(Search, theCountFollowsASweepThatTellsNothingOfTheDaysFights) {
    open(item);
    const std::int64_t before = itemModeData.getItemNumberById(item);
    traffic.changeNext("onekeyElite", [&](Record& reply) {
        // The reply brings no record of the day's fights, and still the item's count must move on
        // by 7.
        reply.set("fightEliteDB", false);
        reply.set("roleItem", Record{{"5", Record{{std::to_string(item), before + 7}}}});
    });
    press(Text::sweepAll);
    press(Text::confirm);
    display.closeView();
    EXPECT_TRUE(shows("Owned: " + std::to_string(before + 7)));
}

TEST_F(Search, withoutASweepTheTipNamesWhatIsLacking) {
    open(item);
    // 12 pays for just one sweep, so the tries are what is lacking. With 11 the energy itself
    // falls short.
    roleInfoModeData.energy = 12;
    offer(0);
    EXPECT_TRUE(shows(text(Text::notEnoughOf, text(Text::tries))));
    roleInfoModeData.energy = 11;
    offer(0);
    EXPECT_TRUE(shows(text(Text::notEnoughOf, ItemModeData::getItemNameById(ClintEnum::energy))));
    EXPECT_EQ(traffic.count("onekeyElite"), 0u);
}

TEST_F(Search, everySourceLeadsToItsScreen) {
    const std::map<std::string, bool (*)()> arrivals{
        {"summon", arrivesAt<ShopDrawNode>},
        {"shop", arrivesAt<ShopView>},
        {"mysteryShop", arrivesAt<MysteryShopView>},
        {"worldBoss", arrivesAt<WorldBossView>},
        {"arena", arrivesAt<ArenaView>},
        {"signIn", arrivesAt<SingInView>},
        {"task", arrivesAt<TaskView>},
        {"recharge", arrivesAt<RechargeView>},
        {"warfare", arrivesAt<WarFareView>},
        {"activityPve", arrivesAt<FBView>},
        {"pointsShop", arrivesAt<ActivePointShopView>},
        {"planet", arrivesAt<StarWarView>},
        {"universe", arrivesAt<ArenaCrossView>},
        {"climbTower", arrivesAt<ChallengeTowerView>},
        {"normalPve", arrivesAt<FBView>},
        {"elitePve", arrivesAt<FBView>},
        {"timeSpace", arrivesAt<WorldBossCorssView>},
        {"lineUp", arrivesAt<FormationView>},
        {"town", [] { return display.viewCount() == 0; }},
    };
    // Collects the inlets that were met, so the size check at the end finds an entry that no
    // source uses. An inlet missing from the map makes at throw.
    std::set<std::string> taken;
    for (const Value& source : JsonManager::getJson("source")) {
        open(item);
        SearchCtrl::runFormById(source["id"].integer());
        awaitReplies();
        EXPECT_FALSE(display.isOpen<SearchItemNode>());
        const std::string inlet = source["inlet"].text();
        EXPECT_TRUE(arrivals.at(inlet)()) << inlet;
        taken.insert(inlet);
    }
    EXPECT_EQ(taken.size(), arrivals.size());
}

TEST_F(Search, aRoadArrivesThoughItBeganOnAScreenOfTheSameKind) {
    // Closes nothing first, so each road begins on the screen that the one before has reached.
    auto goTo = [&](std::int64_t source) {
        display.pushView<SearchItemNode>({{"id", item}});
        SearchCtrl::runFormById(source);
        step();
    };
    goTo(20000101);
    EXPECT_TRUE(shows("1-1"));
    goTo(20000102);
    EXPECT_TRUE(shows("1-2"));

    constexpr int normalStages = 15, eliteStages = 16;
    goTo(normalStages);
    // Both maps are an FBView, so isOpen cannot tell them apart. The reference turns false once
    // the first map is gone.
    const NodeRef<View> normalMap = display.topView();
    goTo(eliteStages);
    EXPECT_FALSE(normalMap);
    EXPECT_TRUE(display.isOpen<FBView>());
}

TEST_F(Search, aRoadFromAModesPopUpArrivesAndLeavesNoButtonDead) {
    constexpr int arena = 5, tower = 14;
    for (const char* button : {"btn_commonShop", "btn_commonAward", "btn_commonRank"}) {
        for (int source : {arena, tower}) {
            SCOPED_TRACE(button + std::to_string(source));
            display.closeAll();
            openFeature(ClintEnum::moudleArena);
            press(button);
            display.pushView<SearchItemNode>({{"id", item}});
            SearchCtrl::runFormById(source);
            awaitReplies();
            // The pop-up waits for the way back from another mode.
            EXPECT_EQ(display.viewCount(), source == arena ? 1u : 3u);

            // The same button must still open something after the arrival, so the top view is
            // compared before and after the press.
            const View* mode = display.topView();
            press(button);
            EXPECT_NE(display.topView(), mode);
        }
    }
}

TEST_F(Search, aRoadArrivesAtAShopThatLiesUnderAnotherScreen) {
    constexpr int mysteryShop = 3;
    openFeature(ClintEnum::moudleMysteryShop);
    display.pushView<TaskView>();
    display.pushView<SearchItemNode>({{"id", item}});
    SearchCtrl::runFormById(mysteryShop);
    awaitReplies();
    EXPECT_TRUE(display.isOpen<MysteryShopView>());
    // The shop is the one view left: the task screen and the pop-up above it are gone, and no
    // second shop lies on top.
    EXPECT_EQ(display.viewCount(), 1u);
}
