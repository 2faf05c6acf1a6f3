/*
 * Enters the main town with the models set by hand and checks what it opens, shows, registers for
 * the tutorial and draws. A test sets the models and the global switches first and then calls
 * enter, because most of these choices are made when the scene is built. The tutorial is replaced
 * by a hook that writes down the level it was started with. SDK, IS_CHECK and the notice count are
 * global, so the fixture puts them back at the end and the tests can change them freely.
 */
#include <gmock/gmock.h>

#include "engine/data/Log.h"
#include "engine/scene/ScrollView.h"
#include "src/app/InitViews.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/app/views/MainTown/MainTownNode.h"
#include "src/app/views/MainTown/MainTownScrollList.h"
#include "src/app/widgets/ScrollingBackground.h"
#include "src/common/ClientHooks.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/Display.h"
#include "src/display/GuideRegister.h"
#include "src/display/SceneManager.h"
#include "src/display/ScreenParts.h"
#include "src/enum/ClintEnum.h"
#include "tests/game/GameHarness.h"

// A declaration is enough, since the type is used only as the template argument of pushView.
class RoleInfoView;

using testing::ElementsAre;

namespace {

struct TownTest : testing::Test, GameHarness {
    TownTest() : sdk_(SDK) {
        initViews();
        // The hook holds this fixture's address, so the destructor must clear it before the next
        // scene could call it.
        hooks.gotoGuide = [this](int level) { guided.push_back(level); };
        roleInfoModeData.level = 30;
        roleInfoModeData.spirit = 11600101;
        roleInfoModeData.medal = 10001;
    }
    ~TownTest() override {
        hooks.gotoGuide = {};
        SDK = sdk_;
        LuaUtil::IS_CHECK = false;
        UiUtil::popNoticeCount = 0;
    }

    // Builds the town anew at each call, also when it is already running, and gives it a moment to
    // open what it opens by itself.
    void enter() {
        g_sceneManager.changeScene("MainTownScene");
        wait(0.1);
    }

    // The buttons at the right edge with their places, in order; hidden ones in brackets.
    std::vector<std::string> rightColumn() {
        std::vector<std::string> shown;
        visitNames(runningScene(), shown);
        return shown;
    }

    std::vector<int> guided;  // the levels that the tutorial was started with

private:
    // Goes depth first, so the names come in the order of the scene tree. The prefix of seven
    // letters is cut off: "active_mail" at 585, 660 becomes "mail@585,660".
    void visitNames(const Node* node, std::vector<std::string>& shown) {
        for (const auto& child : node->children()) {
            if (child->name().starts_with("active_")) {
                std::string name = child->name().substr(7);
                if (!child->visible()) name = "(" + name + ")";
                shown.push_back(name + "@" + std::to_string(static_cast<int>(child->position().x)) + "," +
                                std::to_string(static_cast<int>(child->position().y)));
            }
            visitNames(child.get(), shown);
        }
    }
    std::string sdk_;
};

// Tells whether a frame has reached it. The flag is never cleared here, so whoever asks must clear
// it before the frame.
struct DrawnNode : Node {
    void draw(Canvas&) override { drawn = true; }
    bool drawn = false;
};

std::vector<int> stripIds() {
    std::vector<int> ids;
    for (const Value& row : MainTownScrollList::running()) ids.push_back(toInt(row["id"]));
    return ids;
}

}  // namespace

// The battle's feature opens only at guide step 1000 and not with serverDayGuide set. The note of
// the battle is used up in either case, so a later entry does not open it.
TEST_F(TownTest, goesOnWhereTheBattleBegan) {
    // A closed feature answers with a tip, which tells that it was asked for.
    const Value battle = Record{{"moudle", ClintEnum::korvan}};
    const std::string closed = JsonManager::getText(10000);
    struct Case {
        int guideStep;
        bool secondDay;
        bool opens;
    };
    for (const Case& entry :
         {Case{0, false, false}, Case{999, false, false}, Case{1000, true, false}, Case{1000, false, true}}) {
        townModeData.mainMoudle = battle;
        townModeData.nowId = entry.guideStep;
        townModeData.serverDayGuide = entry.secondDay;
        enter();
        EXPECT_EQ(findText(closed) != nullptr, entry.opens) << entry.guideStep << entry.secondDay;
        EXPECT_TRUE(townModeData.mainMoudle.isAbsent());
    }
    enter();
    EXPECT_FALSE(findText(closed)) << "once for each battle";
    // Four cases and one more entry make five starts, so the tutorial is asked for even when the
    // feature has opened.
    EXPECT_THAT(guided, ElementsAre(0, 0, 0, 0, 0));
}

TEST_F(TownTest, anOwedLevelComesBeforeTheTutorial) {
    townModeData.isShowLvUp = true;
    enter();
    ASSERT_TRUE(find<LevelUpView>());
    EXPECT_FALSE(townModeData.isShowLvUp);
    // The tutorial has to wait until the player has closed the level-up view.
    EXPECT_TRUE(guided.empty());

    tap(Vec2{320, 900});
    EXPECT_TRUE(find<LevelUpView>()) << "the first animation still plays";
    EXPECT_TRUE(waitUntil([this] { return findText("Lv.30") != nullptr; }));
    screenshot("town-level-up");
    // Raised while the view is open: the tutorial must get 31, the level at the time of closing,
    // and not the 30 that the view shows.
    roleInfoModeData.level = 31;
    tap(Vec2{320, 900});
    EXPECT_FALSE(find<LevelUpView>());
    EXPECT_THAT(guided, ElementsAre(31));

    // Here the view is taken away by code and not by a tap, and that must not start the tutorial.
    display.showLvUp();
    step();
    find<LevelUpView>()->remove();
    EXPECT_EQ(guided.size(), 1u) << "it went without the player's tap";

    LuaUtil::IS_CHECK = true;
    townModeData.isShowLvUp = true;
    enter();
    EXPECT_FALSE(find<LevelUpView>());
    EXPECT_EQ(guided.size(), 1u) << "no tutorial in review mode";
    screenshot("town-review");
}

TEST_F(TownTest, theRightColumnShowsWhatIsOnOffer) {
    enter();
    // The places run down from y 960 in steps of 100. Five fit at x 585, and the sixth begins a
    // new column at x 490.
    EXPECT_THAT(rightColumn(),
                ElementsAre("notice@585,960", "pay@585,860", "sign@585,760", "mail@585,660",
                            "ranking@585,560", "fund@490,960", "firstPay@490,860", "eaticecream@490,760"));
    // The first payment and the ended shop together take two of the eight buttons away.
    vipModeData.firstPayData = 2;
    roleInfoModeData.endShopAry = {1014};
    enter();
    EXPECT_EQ(rightColumn().size(), 6u);

    LuaUtil::IS_CHECK = true;
    vipModeData.firstPayData = 0;
    enter();
    // The notice button is hidden but still holds its place, so the others do not move up.
    EXPECT_THAT(rightColumn(), ElementsAre("(notice)@585,960", "pay@585,860", "sign@585,760", "mail@585,660",
                                           "ranking@585,560"));
    SDK = "kyIOS";
    enter();
    // The shop 1014 is still ended, so firstPay is now the sixth button and takes the first place
    // of the second column.
    EXPECT_EQ(rightColumn().back(), "firstPay@490,960") << "also in review mode";
    firstPayModeData.wzKYFirstPayInfo = {10004, RewardState::Claimed, true};
    enter();
    EXPECT_EQ(rightColumn().size(), 5u);
}

TEST_F(TownTest, theStripShowsTheActivitiesThatRun) {
    // Kept so that the real table can be put back before the swipe, which needs a strip long
    // enough to scroll.
    const Table sample = JsonManager::getJson("activeSequence");
    JsonManager::setTable("activeSequence", Table::parse(R"([
        {"id": 1001, "isShow": 1, "sequence": 30}, {"id": 1002, "isShow": 0, "sequence": 1},
        {"id": 1003, "isShow": 0, "sequence": 20}, {"id": 1004, "isShow": 1, "sequence": "5"},
        {"id": 1015, "isShow": 1, "sequence": 10}])"));
    // Sorted by sequence 5, 10, 30, where "5" counts as a number although it is text. The rows
    // 1002 and 1003 have isShow 0 and are left out.
    EXPECT_THAT(stripIds(), ElementsAre(1004, 1015, 1001));
    roleInfoModeData.endShopAry = {1003, 1004, 1015};
    // With 1004 and 1015 ended, 1003 comes in although it is itself ended and has isShow 0. Its
    // sequence 20 puts it before 1001 with 30.
    EXPECT_THAT(stripIds(), ElementsAre(1003, 1001)) << "one way to reward recharging always stays";
    JsonManager::setTable("activeSequence", Table::parse(R"([{"id": 1001, "isShow": 1}])"));
    // The same shops are ended, but the table has no row 1003 to fall back on, and a missing
    // sequence does no harm.
    EXPECT_THAT(stripIds(), ElementsAre(1001));

    enter();
    EXPECT_EQ(GuideRegister::btn("7day"), find<MainTownScrollList>());
    EXPECT_TRUE(GuideRegister::btn("formation"));
    JsonManager::setTable("activeSequence", sample);
    enter();
    // Created after the town is entered, so that only what the swipe sends is counted.
    CapturedLog log;
    drag({500, 360}, {200, 360});
    // The finger moves 300 to the left; the limit of 250 leaves room for the part that is needed
    // to recognise a drag.
    EXPECT_LT(find<ScrollView>()->offset().x, -250);
    EXPECT_EQ(log.count("sent"), 0u) << "a swipe opens nothing";
    LuaUtil::IS_CHECK = true;
    enter();
    EXPECT_FALSE(GuideRegister::btn("7day"));
}

// Only the second case asks for the notices: level 5 is reached, none was shown yet and the build
// is wzSDK. Each other case misses one of these.
TEST_F(TownTest, theNoticesOpenByThemselvesOnce) {
    struct Case {
        const char* sdk;
        int level;
        int shown;
        bool asks;
    };
    for (const Case& entry : {Case{"wzSDK", 4, 0, false}, Case{"wzSDK", 5, 0, true},
                              Case{"wzSDK", 5, 1, false}, Case{"kyIOS", 5, 0, false}}) {
        SDK = entry.sdk;
        roleInfoModeData.level = entry.level;
        UiUtil::popNoticeCount = entry.shown;
        CapturedLog log;
        enter();
        wait(0.1);
        EXPECT_EQ(log.count("getNoticeCsv") > 0, entry.asks) << entry.sdk << entry.level << entry.shown;
    }
}

TEST_F(TownTest, aPaymentShowsItsVipLevelAtOnce) {
    enter();
    vipModeData.takeLevel("3");
    // Neither a new entry nor a step comes between, so the picture must change within takeLevel.
    EXPECT_TRUE(findPicture("main_vip3"));
}

TEST_F(TownTest, theProfileHoldsTheLongestNameAndTheHighestVip) {
    roleInfoModeData.roleName = "星海漫游者与六盏永不熄灭的灯火守望之人";
    roleInfoModeData.gold = 123456;
    vipModeData.vipLv = 20;
    enter();
    screenshot("town-long-name");
    display.pushView<RoleInfoView>();
    step();
    screenshot("profile-long-name");
    // The long name must not push this text out to the right.
    EXPECT_LT(middle(*expect(JsonManager::getText(40433))).x, 590);
    // The gold of 123456 is shortened to 12 followed by text 40160.
    EXPECT_TRUE(findText("12" + JsonManager::getText(40160)));
    // Level 20 is the highest, so no next level may be announced.
    EXPECT_FALSE(findText("VIP 21"));

    display.closeAll();
    LuaUtil::IS_CHECK = true;
    display.pushView<RoleInfoView>();
    step();
    screenshot("profile-review");
    EXPECT_FALSE(findText(JsonManager::getText(40432)));
}

// Nodes are drawn in the order they were added, so the view lies over behind and under inFront.
TEST_F(TownTest, nothingIsDrawnBehindAViewThatCoversTheScreen) {
    enter();
    Node* town = find<MainTownNode>();
    auto* behind = town->add<DrawnNode>();
    auto* view = town->add<View>();
    auto* inFront = town->add<DrawnNode>();
    // Clears both flags and has one frame drawn by the screenshot. The node in front must be drawn
    // in any case; the answer is whether the one behind was left out.
    auto isCovered = [&] {
        behind->drawn = inFront->drawn = false;
        screenshot("covered-town");
        EXPECT_TRUE(inFront->drawn);
        return !behind->drawn;
    };

    // Having a background is not enough: neither a missing picture nor public_lock.png may hide
    // the town.
    for (const char* picture : {"no_such_picture.png", "public_lock.png"}) addBackground(view, picture);
    EXPECT_FALSE(isCovered());
    // The picture hangs one level below the view, so the cover has to be found among the
    // descendants, and it stops counting once its page is hidden.
    Node* page = view->add<Node>();
    addBackground(page, "res/common/uiArena/arena_bg.png");
    EXPECT_TRUE(isCovered());
    page->setVisible(false);
    EXPECT_FALSE(isCovered());
    // The page is still hidden, so the cover comes from this node alone and must end with its
    // removal.
    Node* landscape = view->add<ScrollingBackground>();
    EXPECT_TRUE(isCovered());
    landscape->remove();
    EXPECT_FALSE(isCovered());
}
