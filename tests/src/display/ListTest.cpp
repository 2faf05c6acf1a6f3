/*
 * Checks that a list builds its rows only when they are needed and that a row of tabs asks before
 * it changes. The fixture counts how often each row is built, and since building happens as frames
 * pass, the tests step the game before they look. Other tests cover replacing a list in place and
 * removing it early.
 */
#include <gtest/gtest.h>

#include <map>

#include "engine/scene/ScrollView.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TouchPanel.h"
#include "src/display/ScrollCellTable.h"
#include "src/display/TabCtrl.h"
#include "tests/game/GameHarness.h"

namespace {

struct ListTest : testing::Test, GameHarness {
    ScrollCellTable* makeList(int rows) {
        // The values are all 0; rows are told apart by their index, which is the key in filled.
        return runningScene()->add<ScrollCellTable>(Rect{0, 100, 640, 570}, 130, std::vector<int>(rows),
                                                    [this](Node*, int, int row) { ++filled[row]; });
    }
    // The rows that were built, as "first-last"; each once.
    std::string built() {
        for (auto [row, times] : filled) EXPECT_EQ(times, 1) << "row " << row;
        if (filled.empty()) return "";
        return std::to_string(filled.begin()->first) + "-" + std::to_string(filled.rbegin()->first);
    }

    std::map<int, int> filled;
};

}  // namespace

TEST_F(ListTest, rowsAreBuiltWhenTheyComeNear) {
    auto* list = makeList(100);
    EXPECT_EQ(built(), "");
    step();
    // A window of 570 shows rows 0 to 4 at 130 each, and four more are built ahead.
    EXPECT_EQ(built(), "0-8");
    step(10);
    EXPECT_EQ(built(), "0-8");
    Vec2 first = list->cell(0)->worldPoint({});
    EXPECT_EQ(first, (Vec2{0, 100 + 570 - 65}));

    // Flung to its end within one frame, it shows its last rows.
    list->scrollView()->scrollToBottom();
    step();
    // built() names only the two ends, so rows between them are looked up here. count() adds no
    // entry, as [] would.
    EXPECT_EQ(filled.count(95), 1u);
    EXPECT_EQ(filled.count(99), 1u);
    EXPECT_EQ(filled.count(50), 0u);
    // The way back takes a second and passes the rows that were skipped, so they are built now,
    // and built() checks that none was built twice.
    list->scrollView()->scrollToTop(1);
    wait(2);
    EXPECT_EQ(built(), "0-99");
}

TEST_F(ListTest, shortAndEmptyLists) {
    makeList(0);
    step();
    EXPECT_EQ(built(), "");
    auto* list = makeList(2);
    step();
    EXPECT_EQ(built(), "0-1");
    // Two rows fill 260 of 570, and the first still hangs from the top.
    EXPECT_EQ(list->cell(0)->worldPoint({}).y, 100 + 570 - 65);
}

TEST_F(ListTest, aListThatLeavesBuildsNoMore) {
    auto* list = makeList(100);
    list->remove();
    step();
    EXPECT_EQ(built(), "");
}

TEST_F(ListTest, rowsComeFromTheListAsItWasGiven) {
    std::vector<std::string> mails(50, "mail");
    mails.back() = "last";
    std::string latest;
    auto show = [&] {
        return addList(runningScene(), {0, 100, 640, 570}, 130, mails,
                       [&](Node*, const std::string& mail) { latest = mail; });
    };
    NodeRef<ScrollCellTable> list = show();
    step();
    mails.assign(40, "newer");
    // -50 * 130 + 570 = -5930 shows the top, and 1000 more brings rows 7 to 12 into view. Row 49
    // is far from them, so cell(49) has to build it on request, and from entries the list kept
    // itself, since mails now holds 40 others.
    list->scrollView()->setOffset({0, -50 * 130 + 570 + 1000});
    EXPECT_NE(list->cell(49), nullptr);
    EXPECT_EQ(latest, "last");

    float shown = list->cell(9)->worldPoint({}).y;
    // Row 9 stands at 605 - 9 * 130 + 1000 = 435. The new list is ten rows shorter, so the same
    // offset would show another place; what replace() keeps is the distance from the top. It also
    // takes the old list away, which empties the NodeRef.
    EXPECT_EQ(show()->replace(list)->cell(9)->worldPoint({}).y, shown);
    EXPECT_FALSE(list);
}

TEST_F(ListTest, aScreenMayRefuseATab) {
    auto* tabs = runningScene()->add<TabCtrl>(Vec2{120, 0});
    tabs->setPosition(100, 500);
    std::vector<int> asked;
    bool agrees = false;
    tabs->setList("btn_tabLight.png", "btn_tabDark.png", {"one", "two", "a very long caption for a tab"},
                  [&](int id) {
                      asked.push_back(id);
                      return agrees;
                  });
    auto shown = [&] {
        std::string lit;
        // One digit for each tab, 1 where its normalNode is visible.
        for (const TabCtrl::Tab& tab : tabs->tabAry()) lit += tab.normalNode->visible() ? '1' : '0';
        return lit;
    };
    EXPECT_EQ(asked, std::vector<int>{0});
    EXPECT_EQ(shown(), "100") << "the first tab is shown whatever the answer";
    tap("two");
    EXPECT_EQ(asked.back(), 1);
    EXPECT_EQ(shown(), "100");
    // setId() changes the tab without asking, so asked stays at two entries.
    tabs->setId(1);
    EXPECT_EQ(shown(), "010");
    EXPECT_EQ(asked.size(), 2u);
    agrees = true;
    tap("one");
    tap("one");
    // A tap on the tab that is already chosen asks again, hence 2 + 2.
    EXPECT_EQ(asked.size(), 4u);
    EXPECT_EQ(tabs->choose(), 0);
    Node* caption = findTextWith("long caption");
    EXPECT_LT(caption->size().width * caption->scaleX(), tabs->tabAry()[0].panel->size().width);
}
