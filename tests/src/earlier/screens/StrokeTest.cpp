// The widgets that scroll and are pressed, under a thumb.
#include "OlderScreenTest.h"
#include "Thumb.h"
#include "engine/data/Random.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/town/BtmView.h"
#include "src/earlier/widgets/ScrollList.h"
#include "src/earlier/widgets/TeamPageView.h"
#include "src/earlier/widgets/UITableView.h"

namespace earlier {

namespace {

constexpr int rounds = 12;

// A whole number with both ends included. The callers divide it for fractions: any(3, 40) / 50 is
// 0.06 to 0.8 seconds.
float any(int from, int to) {
    return static_cast<float>(chance.integer(from, to));
}

// Whatever is played is played at both frame rates.
struct Strokes : OlderScreenTest, testing::WithParamInterface<int> {
    std::unique_ptr<PushButton> card(Handler<> clicked) {
        auto button = std::make_unique<PushButton>();
        button->setSize(640, 200);
        button->onButtonClicked(std::move(clicked));
        return button;
    }
    std::unique_ptr<PushButton> countingCard() {
        return card([this] { ++clicks; });
    }
    ScrollList* addScrollList(int cells) {
        const auto createCell = [this](int) {
            auto cell = std::make_unique<Node>();
            // The card's middle lies 100 below the cell's origin, so a cell of 200 hangs down from
            // its origin.
            place(cell.get(), countingCard(), {320, -100});
            return cell;
        };
        return town->add<ScrollList>(ScrollList::Options{
            .cellSize = {640, 200}, .numberOfCells = [cells] { return cells; }, .createCell = createCell});
    }
    ListView* addList(Node* parent) {
        auto* list = parent->add<ListView>(Rect{0, 0, 640, 690});
        // Twenty items of 200 make 4000 points in a window of 690, which leaves 3310 to scroll.
        for (int i = 0; i < 20; ++i) list->addItem(list->newItem(countingCard()))->setItemSize({640, 200});
        list->reload();
        return list;
    }
    // Up or down, with a drift to the side; some come to rest.
    Vec2 strokeUpright() {
        const float height = any(30, 350);
        // The drift is at most 0.9 of the height, so the stroke stays more upright than sideways.
        const Vec2 way{any(-90, 90) / 100 * height, any(0, 1) > 0 ? height : -height};
        thumb.stroke({320, 345}, way, any(3, 40) / 50, any(0, 1) / 4);
        return way;
    }
    // Somewhere on a card that is in sight.
    void tapCard() {
        std::vector<PushButton*> cards = findAll<PushButton>();
        // Keeps cards whose middle lies between 100 and 590. At 200 high they are wholly inside
        // the window of 690. Cards 200 apart leave at least two in that span of 490, so there is
        // one to choose.
        std::erase_if(cards, [](const PushButton* each) { return std::fabs(middle(*each).y - 345) > 245; });
        const PushButton* card = cards.at(chance.integer(0, std::ssize(cards) - 1));
        // Up to 10 points from the upper and lower edge and 20 from the sides, so the tap stays on
        // the chosen card.
        thumb.tap(middle(*card) + Vec2{any(-300, 300), any(-90, 90)});
    }

    // Plays its strokes at the frame rate the test is run with.
    Thumb thumb{*this, GetParam()};
    int clicks = 0;
};

TEST_P(Strokes, aListFollowsThemAndRestsWithinItsEnds) {
    ScrollList* scroll = addScrollList(20);
    thumb.wait(2.5);
    constexpr float highest = 20 * 200 - 690;
    // Takes the offset as a function, so both widgets go through the same rounds on a scale from 0
    // to 3310.
    const auto play = [&](const std::function<float()>& offset) {
        for (int round = 0; round < rounds; ++round) {
            SCOPED_TRACE(round);
            clicks = 0;
            const float before = offset();
            const Vec2 way = strokeUpright();
            thumb.wait(1);
            EXPECT_TRUE(offset() >= 0 && offset() <= highest) << offset();
            // Only a stroke that fits between the ends has to be followed in full. The list may
            // lag up to 30 points: after a way of 100 it must have moved more than 70. Gliding
            // further is allowed.
            const bool hadRoom = before + way.y > 0 && before + way.y < highest;
            EXPECT_TRUE(!hadRoom || (offset() - before) / way.y > 1 - 30 / std::fabs(way.y));
            // The stroke itself may not press a card, but the tap after it must.
            EXPECT_EQ(clicks, 0);
            tapCard();
            EXPECT_EQ(clicks, 1);
        }
    };
    scroll->setCellIndex(8);
    play([=] { return scroll->getContentOffset().y; });
    // Taken away first, because tapCard chooses among all the buttons it finds.
    scroll->remove();
    ListView* list = addList(town);
    list->scrollTo({0, -1500});
    // This list counts from -3310 to 0, so 3310 is added: -1500 becomes 1810.
    play([=] { return list->getContentOffset().y + 20 * 200 - 690; });
}

// The thumb trembles, so the list still creeps when it has left.
TEST_P(Strokes, aTapSoonAfterADragPresses) {
    ListView* list = addList(town);
    for (int round = 1; round <= rounds; ++round) {
        list->scrollTo({0, -1500});
        thumb.stroke({320, 345}, {0, any(-200, 200)}, 0.3, 0.2);
        // Between 0.04 and 0.2 seconds, too short for a careful player to wait for the list to
        // rest.
        thumb.wait(any(2, 10) / 50);
        tapCard();
        // The clicks add up over the rounds here, so a lost press or a double one shows at once.
        // The second loop starts from 0 each time.
        EXPECT_EQ(clicks, round);
    }
    list->remove();
    ScrollList* scroll = addScrollList(20);
    thumb.wait(2.5);
    for (int round = 1; round <= rounds; ++round) {
        scroll->setCellIndex(8);
        clicks = 0;
        thumb.stroke({320, 345}, {0, any(-200, 200)}, 0.15, 0.1);
        thumb.wait(any(2, 10) / 50);
        tapCard();
        EXPECT_EQ(clicks, 1) << round;
    }
}

TEST_P(Strokes, aSlowDragDoesNotFling) {
    ScrollList* list = addScrollList(20);
    thumb.wait(2.5);
    for (int round = 0; round < rounds; ++round) {
        list->setCellIndex(8);
        thumb.stroke({320, 200}, {0, 200}, 0.5);
        thumb.wait(1);
        // Cell 8 begins at 7 * 200 = 1400 and the thumb adds its 200. At 400 points a second
        // nothing more may come after the release, give or take 12.
        EXPECT_NEAR(list->getContentOffset().y, 7 * 200 + 200, 12);
    }
}

TEST_P(Strokes, aFlickCountsForWhatItIsAtAnyFrameRate) {
    ScrollList* list = addScrollList(20);
    thumb.wait(2.5);
    thumb.stroke({320, 300}, {0, 200}, 0.2);
    thumb.wait(1);
    // At 60 frames a second, 0.2 seconds are 12 frames of about 16.7 points. The glide is worth
    // four of them, about 67, so the list ends near 267, and at 30 frames too.
    EXPECT_NEAR(list->getContentOffset().y, 200 + 4 * 200 / 12, 25);

    auto* pages = town->add<TeamPageView>(Rect{0, 0, 640, 690});
    for (int page = 0; page < 2; ++page) pages->addPage(std::make_unique<Node>());
    // Both strokes go 110 points, far less than half the page. At 440 points a second the page
    // springs back; at about 917 it turns. Pages count from 1.
    for (auto [seconds, page] : {std::pair(0.25, 1), {0.12, 2}}) {
        thumb.stroke({320, 300}, {-110, 0}, seconds);
        thumb.wait(1);
        EXPECT_EQ(pages->getCurPageIdx(), page);
    }
}

TEST_P(Strokes, aPageTurnsSidewaysAndLeavesTheRestToItsList) {
    auto* pages = town->add<TeamPageView>(Rect{0, 0, 640, 690});
    std::vector<ListView*> lists;
    for (int page = 0; page < 5; ++page) lists.push_back(addList(pages->addPage(std::make_unique<Node>())));
    pages->gotoPage(3);
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        const int page = pages->getCurPageIdx();
        // Pages count from 1, the vector from 0.
        const ListView* list = lists[page - 1];
        const Vec2 before = list->getContentOffset();
        const float height = any(40, 350);
        // The drift stays below the height, so the list must move and the page must not. The
        // rounds alternate between pages 3 and 5, so changing direction every two rounds sends
        // each list one way and then back.
        thumb.stroke({320, 345}, {any(-70, 70) / 100 * height, round % 4 < 2 ? height : -height},
                     any(5, 50) / 50);
        thumb.wait(1);
        EXPECT_EQ(pages->getCurPageIdx(), page);
        const Vec2 after = list->getContentOffset();
        EXPECT_NE(after, before);

        // Two flicks, the second while the page still turns.
        const float way = page == 3 ? -any(80, 300) : any(80, 300);
        for (int flick = 0; flick < 2; ++flick)
            thumb.stroke({320, 345}, {way, any(-60, 60) / 100 * way}, 0.08);
        thumb.wait(1);
        // Both flicks count: two pages on from 3, or two back from 5. The lists stay where they
        // were and no card is pressed.
        EXPECT_EQ(pages->getCurPageIdx(), page == 3 ? 5 : 3);
        EXPECT_EQ(list->getContentOffset(), after);
        EXPECT_EQ(clicks, 0);
    }
}

// Each tap expands an item or collapses it, wherever the list was left.
TEST_P(Strokes, anAccordionHasNoGaps) {
    auto* table = town->add<UITableView>(Rect{0, 0, 640, 690});
    for (int i = 0; i < 8; ++i) {
        auto item = table->newItem(120, nullptr);
        // The item moves into the table below, so its button keeps a plain pointer, good as long
        // as the table holds the item.
        UITableViewItem* raw = item.get();
        item->setItemSize({640, 120});
        place(item.get(), card([=, this] {
                  ++clicks;
                  // The item already selected goes back to 120; another one grows to 300.
                  raw->setItemSize({640, table->selectItem() == raw ? 120.f : 300.f});
              }),
              {320, 60})
            ->setSize(640, 100);
        table->addItem(std::move(item));
    }
    table->reload();
    // The height on screen of a point in an item: 0 gives its lower edge, its own height the upper
    // one.
    const auto edge = [table](int item, float height) {
        return table->getItem(item)->worldPoint({0, height}).y;
    };
    for (int round = 0; round < 4 * rounds; ++round) {
        SCOPED_TRACE(round);
        if (round % 3 == 0) strokeUpright();
        thumb.wait(0.5);
        clicks = 0;
        const int item = static_cast<int>(chance.integer(1, 8));
        const Vec2 button = middle(*table->getItem(item)->children().back());
        // A button outside the window cannot be tapped, so the round ends here; later strokes
        // bring other items into sight.
        if (button.y < 10 || button.y > 680) continue;
        thumb.tap(button);
        EXPECT_EQ(clicks, 1);
        // Each item's upper edge must meet the lower edge of the one before it. No wait follows
        // the tap, so this may not depend on a later layout.
        for (int below = 2; below <= 8; ++below)
            EXPECT_FLOAT_EQ(edge(below, table->getItem(below)->size().height), edge(below - 1, 0)) << below;
        // Even with all items collapsed, 8 * 120 = 960 points exceed the window of 690, so the
        // table has to cover it from top to bottom.
        EXPECT_GE(edge(1, table->getItem(1)->size().height), 690);
        EXPECT_LE(edge(8, 0), 0);
    }
}

TEST_P(Strokes, everyTapOnTheBarCounts) {
    // All six systems are open, so each button has something to do when tapped.
    systems.BtmBtnInfo = {100, 500, 600, 1000, 700, 400};
    systems.open = {100, 500, 600, 1000, 700, 400};
    town->add<BtmView>();
    // A panel whose list runs on below its edge, unseen.
    addScrollList(20)->setPosition(0, 300);
    // Forgets the calls made while setting up, so that the first tap is counted by itself.
    takeCalls();
    for (int round = 0; round < 4 * rounds; ++round) {
        const Node* button = findName(numbered("btn_", round % 6 + 1));
        const Rect box = cascadeBoundingBox(*button);
        // A random point at least 2 inside the button's box, also close to its edges. The hidden
        // cards of the list must not take the tap there.
        const Vec2 place{box.x + 2 + any(0, static_cast<int>(box.width) - 4),
                         box.y + 2 + any(0, static_cast<int>(box.height) - 4)};
        thumb.tap(place);
        EXPECT_EQ(takeCalls().size(), 1u) << place.x << " " << place.y;
    }
}

}  // namespace

// Runs each test at 60 and at 30 frames a second, with the rate in its name.
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, Strokes, testing::Values(60, 30),
                         testing::PrintToStringParamName());

}  // namespace earlier
