/*
 * Opens awards, help texts, reward rows and tips, and checks where their parts stand, how many
 * nodes they make and which taps close them. The award tests go through showAwards(), which runs
 * one frame so that places() and isOpen() find the nodes in the scene. The pop-up ignores taps at
 * first, so a test has to wait before it can close it.
 */
#include <gtest/gtest.h>

#include "Gallery.h"
#include "engine/render/Pictures.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/Sprite.h"
#include "src/app/views/Help/HelpView.h"
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/enum/ClintEnum.h"

namespace {

struct PopUpTest : testing::Test, GalleryHarness {
    void showAwards(int count) {
        AwardList gained;
        for (int i = 0; i < count; ++i) gained.push({ClintEnum::item, 1010001 + i, i + 1});
        display.showAward(gained);
        step();
    }
    // Where the icons stand in the list, from its upper left corner.
    std::vector<Vec2> places() {
        std::vector<Vec2> all;
        const auto* list = find<ScrollView>();
        for (Icon* icon : findAll<Icon>()) {
            const Vec2 place = list->content()->ownPoint(icon->worldPosition());
            // Turns y round so that it grows downwards: the second row at 195.75 lies one row of
            // 145 below the first at 50.75.
            all.push_back({place.x, list->contentSize().height - place.y});
        }
        return all;
    }
    bool isOpen() { return find<AwardListNode>() != nullptr; }
};

constexpr Vec2 corner{10, 10};
constexpr Vec2 list{320, 600};

}  // namespace

TEST_F(PopUpTest, awardsStandInRowsOfFive) {
    showAwards(1);
    EXPECT_EQ(places(), (std::vector<Vec2>{{245, 50.75f}}));
    EXPECT_EQ(find<ScrollView>()->size(), (Size{500, 145}));
    show<Scene>("next");
    showAwards(7);
    std::vector<Vec2> seven = places();
    ASSERT_EQ(seven.size(), 7u);
    // Icons stand 100 apart, from 45 to 445 in a full row; the seventh is the second of its row
    // and so stands at 145.
    EXPECT_EQ(seven[4], (Vec2{445, 50.75f}));
    EXPECT_EQ(seven[6], (Vec2{145, 195.75f}));
    EXPECT_EQ(find<ScrollView>()->size(), (Size{500, 290}));
}

TEST_F(PopUpTest, aReplyWithThousandsOfThingsDoesNotFillTheScreen) {
    showAwards(10000);
    EXPECT_LE(places().size(), 25u) << "only those that come near";
    Node* scene = show<Scene>("next");
    const std::vector<AwardEntry> gained(10000, {ClintEnum::item, 1010001, 1});
    addRewards(scene, {gained.begin(), gained.end()}, {});
    EXPECT_LE(findAll<Icon>().size(), 200u);
    for (int i = 0; i < 10000; ++i) display.showTip("unknown");
    EXPECT_LE(scene->children().size(), 25u);
}

TEST_F(PopUpTest, reviewModeMaySwapTheAwardsBackground) {
    addRow("resourceCheck", {{"id", "public_gongXiHuoDeUnder"}, {"idnew", "main_bg_appcheck"}});
    LuaUtil::IS_CHECK = true;
    showAwards(1);
    // The flag is static and would reach into later tests, so it is cleared as soon as the pop-up
    // is built.
    LuaUtil::IS_CHECK = false;
    EXPECT_EQ(find<Sprite>()->size(), ::findPicture("res/appcheck/main_bg_appcheck.png").size);
}

TEST_F(PopUpTest, awardsStayForHalfASecond) {
    showAwards(2);
    tap(corner);
    tap(list);
    tap(find<Icon>());
    EXPECT_TRUE(isOpen());
    EXPECT_FALSE(display.topView());
    wait(0.5);
    // Now the same tap closes the pop-up and opens a view in its place.
    tap(find<Icon>());
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(display.topView()) << "it tells more about the item";
    display.closeAll();

    // A short list lets the tap through, a long one keeps it for its icons.
    showAwards(2);
    wait(0.6);
    tap(list);
    EXPECT_FALSE(isOpen());
    showAwards(7);
    wait(0.6);
    tap(list);
    EXPECT_TRUE(isOpen());
    tap(corner);
    EXPECT_FALSE(isOpen());
}

TEST_F(PopUpTest, longRulesScroll) {
    auto open = [this](int lines) {
        std::string text;
        for (int i = 1; i < lines; ++i) text += "*more";
        addRow("help", {{"id", 1}, {"info_cn", "first" + text}});
        display.pushView<HelpView>(1);
        step();
        auto* area = find<ScrollView>();
        // Stays 0 when there is no scroll view: one line and three, "first*more*more", fit without
        // one, sixty do not.
        float height = area ? area->contentSize().height : 0;
        display.closeAll();
        step();
        return height;
    };
    EXPECT_EQ(open(1), 0);
    EXPECT_EQ(open(3), 0);
    EXPECT_GT(open(60), 740);
}
