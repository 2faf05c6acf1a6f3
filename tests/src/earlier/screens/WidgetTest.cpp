/*
 * Tests the widget kit by touching it as a player would and reading back offsets, texts, colours
 * and calls. The fixture adds a stroke made of single moves, a table of eight items and a plain
 * scroll list, whose sizes the expected numbers rest on. Most tests add a widget to the town, send
 * touches, wait for the movement to end and compare. Where touches must pass through or be taken
 * away, the town behind the widget serves as the witness. The last distance of a stroke matters,
 * since it decides whether a list or page flies on.
 */
#include "OlderScreenTest.h"
#include "engine/scene/Stage.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/widgets/BaseListView.h"
#include "src/earlier/widgets/BaseSellCell.h"
#include "src/earlier/widgets/ComHead.h"
#include "src/earlier/widgets/HeadCard.h"
#include "src/earlier/widgets/QDBasePageView.h"
#include "src/earlier/widgets/QDLabel.h"
#include "src/earlier/widgets/RichLabel.h"
#include "src/earlier/widgets/ScrollList.h"
#include "src/earlier/widgets/TeamPageView.h"
#include "src/earlier/widgets/ToggleGroup.h"
#include "src/earlier/widgets/TouchHelpers.h"
#include "src/earlier/widgets/TyperLayer.h"
#include "src/earlier/widgets/UITableView.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

using testing::ElementsAre;

struct Widgets : OlderScreenTest {
    // Comes down at a place, moves by each of the ways in a frame of its own, and lets go.
    void stroke(Vec2 finger, std::initializer_list<Vec2> ways) {
        touchDown(finger);
        // The place is carried along, so the finger lifts where the last move has left it.
        for (Vec2 way : ways) touchMove(finger = finger + way);
        touchUp(finger);
    }
    // With eight items of 100.
    UITableView* addTable(float height) {
        auto* table = town->add<UITableView>(Rect{0, 0, 640, height});
        for (int i = 0; i < 8; ++i) {
            auto item = table->newItem(100, nullptr);
            item->setItemSize({640, 100});
            table->addItem(std::move(item));
        }
        // The items get their places here, after all of them have been added and sized.
        table->reload();
        return table;
    }
    // Leaves the sizes at their defaults, on which the tests rely: cells 210 high in a window of
    // 690.
    ScrollList* addScrollList(int cells) {
        return town->add<ScrollList>(
            ScrollList::Options{.numberOfCells = [cells] { return cells; },
                                .createCell = [](int) { return std::make_unique<Node>(); }});
    }
};

// A tag counts only with its closing partner; without one it stays as text of its own. What lies
// between the two is taken as it is, so the inner tag of [x]1[y]2[/y][/x] is shown as text. Of
// "36=1" only the part up to the second equals sign is kept, and "bold" without a value is
// dropped.
TEST(RichMarkup, isCutIntoRunsThatDoNotNest) {
    const std::pair<std::string, std::vector<RichLabel::Segment>> cases[] = {
        {"a[fontColor=ff0000 fontSize=36=1 bold]red[/fontColor] b",
         {{"a"}, {"red", {{"fontColor", "ff0000"}, {"fontSize", "36"}}}, {" b"}}},
        {"[b]no end", {{"[b]"}, {"no end"}}},
        {"[x]1[y]2[/y][/x]", {{"1[y]2[/y]"}}},
        {"a[b[c]d[/c]", {{"a[b"}, {"d"}}},
        {"[a]b]c", {{"[a]b]"}, {"c"}}},
        {"[]] [", {{"[]]"}, {" ["}}},
        {"[image=x.png][/image]", {{"", {{"image", "x.png"}}}}},
        {"", {}},
    };
    for (const auto& [text, segments] : cases) EXPECT_EQ(RichLabel::parseString(text), segments) << text;
}

TEST_F(Widgets, aNameAddsNoMarkupAndNoPictureComesFromOutside) {
    // A name that tries to close the colour around it and to open a picture.
    const std::string name = "[/fontColor][image=pic/mask.png][/image]";
    auto* label = town->add<RichLabel>(RichLabel::Options{
        .text = "[fontColor=00ff00]" + RichLabel::escape(name) + "[/fontColor]", .fontColor = {9, 9, 9}});
    EXPECT_EQ(label->shownText(), name);
    // The last character is still green, so the closing tag in the name has not ended the colour.
    EXPECT_EQ(label->sprites().back()->color(), (Color{0, 255, 0}));
    // The digits are read from the right: bc is the blue, the single a the green, and the red, for
    // which none is left, stays at the 9 of the label's own colour.
    EXPECT_EQ(label->convertColor("abc"), (Color{9, 0x0A, 0xBC}));

    // Neither an absolute path nor one with two dots in it may load the picture, so the label
    // stays without size.
    for (const std::string& path : {files.find("pic/mask.png"), std::string("pic/../pic/mask.png")}) {
        label->setLabelString("[image=" + path + "][/image]");
        EXPECT_EQ(label->getLabelSize(), Size()) << path;
    }
}

TEST_F(Widgets, aRichLabelWrapsAndLeavesAnOverWideFirstPictureOutOfItsWidth) {
    const std::string small = "[image=pic/mask.png scale=1.5][/image]";  // 30 by 30
    const std::string wide = "[image=pic/mask.png scale=7.5][/image]";   // 150 by 150
    auto* label = town->add<RichLabel>(RichLabel::Options{.dimensions = {100, 0}});
    // The width is 100. Four small pictures make a row of three and a row of one, 90 by 60. The
    // wide one at the front adds its height but not its width, which gives 30 by 180. Behind a
    // small one it does count: 150 wide and 30 + 150 + 30 high.
    const std::pair<std::string, Size> cases[] = {{small + small + small + small, {90, 60}},
                                                  {wide + small, {30, 180}},
                                                  {small + wide + small, {150, 210}}};
    for (const auto& [text, size] : cases) {
        label->setLabelString(text);
        EXPECT_EQ(label->getLabelSize(), size) << text;
    }
    // The centre of the last small picture, below rows of 30 and 150: 30 + 150 + 15 = 195.
    EXPECT_EQ(label->sprites().back()->position(), (Vec2{15, -195}));
    // Without a width everything stands in one row, 30 + 150 + 30 wide and as high as the tallest.
    label->setDimensions({});
    EXPECT_EQ(label->getLabelSize(), (Size{210, 150}));
    label->setLabelString("a b");
    EXPECT_GT(label->sprites()[1]->size().width, 0) << "a blank takes room";
}

TEST_F(Widgets, aRichLabelFadesInCharacterByCharacter) {
    auto* label = town->add<RichLabel>(RichLabel::Options{.text = std::string(30, 'x')});
    label->playFadeInAnim();
    // Thirty characters take about two seconds: the last is still hidden at 1.9 and the animation
    // is over at 2.05.
    wait(1.9);
    EXPECT_TRUE(label->isRunningAmim());
    EXPECT_EQ(label->sprites().front()->opacity(), 255);
    EXPECT_EQ(label->sprites().back()->opacity(), 0);
    wait(0.15);
    EXPECT_FALSE(label->isRunningAmim());
    label->playFadeInAnim();
    // Ends the animation early, with every character shown at once.
    label->playEnded();
    EXPECT_EQ(label->sprites().back()->opacity(), 255);
}

TEST_F(Widgets, dollarsMarkTheColouredPieces) {
    using Pieces = std::vector<QDLabel::Piece>;
    // The blanks around a piece are cut off. The third dollar has no partner, so "d" is not
    // marked.
    EXPECT_EQ(QDLabel::tab_cutText("a $ b$c$d"), (Pieces{{"a"}, {"b", true}, {"c"}, {"d"}}));
    // An empty piece before the marked one is kept, but none is added behind it.
    EXPECT_EQ(QDLabel::tab_cutText("$$"), (Pieces{{""}, {"", true}}));
    town->add<QDLabel>("a$b$c$d$e", std::vector<Color>{{255, 0, 0}});
    // The second marked piece falls back on the only colour given.
    EXPECT_EQ(findText("d")->color(), (Color{255, 0, 0}));
    EXPECT_EQ(findText("b")->position().x, findText("a")->size().width);
}

TEST_F(Widgets, aScrollListResistsAtItsEndsAndSettlesWithinThem) {
    ScrollList* list = addScrollList(10);
    wait(1.1);  // the cells slide in
    touchDown({300, 500});
    touchMove({300, 400});
    // Beyond its end the list follows the finger by a fifth only: 100 down gives -20. When let go
    // it returns to 0.
    EXPECT_FLOAT_EQ(list->getContentOffset().y, -20);
    touchUp({300, 400});
    wait(0.2);
    EXPECT_EQ(list->getContentOffset().y, 0);

    stroke({300, 300}, {{0, 9}, {0, 9}});
    wait(0.5);
    EXPECT_FLOAT_EQ(list->getContentOffset().y, 18) << "slow moves do not fling";
    stroke({300, 100}, {{0, 400}, {0, 20}});
    wait(0.5);
    // The second stroke adds its 420, and the last move of 20 flings the list on by another 80.
    EXPECT_FLOAT_EQ(list->getContentOffset().y, 18 + 420 + 80);
    EXPECT_FALSE(list->isMoving());
    // At the offset 518 the window reaches to 1208. This covers cells 3 to 6, the last of which
    // ends at 1260, and one more is kept visible below.
    for (int cell = 1; cell <= 10; ++cell)
        EXPECT_EQ(list->createCell(cell)->visible(), cell >= 3 && cell <= 7) << cell;

    // An index beyond the last cell leads to the last one, 9 * 210 down. This lies past the end,
    // and the next tap makes the list settle at 10 * 210 - 690 = 1410, where its last cell touches
    // the lower edge.
    list->setCellIndex(99);
    EXPECT_EQ(list->getContentOffset().y, 9 * 210);
    tap(Vec2{300, 300});
    wait(0.2);
    EXPECT_EQ(list->getContentOffset().y, 10 * 210 - 690);
    EXPECT_TRUE(reachesTown({300, 700}));
}

TEST_F(Widgets, everyTapOnAScrollListCountsAlsoWhenACellRebuildsIt) {
    int clicks = 0;
    bool rebuilds = true;
    ScrollList* list = nullptr;
    const auto createCell = [&](int) {
        auto cell = std::make_unique<Node>();
        auto* button = place(cell.get(), std::make_unique<PushButton>(), {320, -100});
        button->setSize(640, 200);
        button->onButtonClicked([&] {
            ++clicks;
            // The list is built anew from within the click of one of its own cells.
            if (rebuilds) list->init();
        });
        return cell;
    };
    list = town->add<ScrollList>(
        ScrollList::Options{.numberOfCells = [] { return 30; }, .createCell = createCell});
    for (int tapped = 1; tapped <= 6; ++tapped) {
        // The flag still holds the value of the round before, so the first four taps come after a
        // wait and the last two follow at once.
        if (rebuilds) wait(0.5);
        rebuilds = tapped <= 3;
        // A finger that slips by 8 still taps.
        stroke({300, 600}, {{0, -8}});
        EXPECT_EQ(clicks, tapped) << "also while the list settles after a tap";
    }
}

TEST_F(Widgets, aScrollListShowsAtOnceWhereItIsSentAndStaysThere) {
    ScrollList* list = addScrollList(30);
    const auto shownAt = [&](int cell) {
        const Node* top = list->createCell(cell);
        // The cell that the list was sent to has its top at the upper edge of the window, at 690.
        return top->visible() && top->worldPosition() == Vec2{0, 690};
    };
    list->setCellIndex(20);
    EXPECT_TRUE(shownAt(20)) << "while the cells still slide in";
    stroke({300, 600}, {{0, -200}, {0, -50}});
    // Comes while the list still flies from the stroke, and has to stop that movement as well.
    list->reset();
    wait(1);
    EXPECT_TRUE(shownAt(1)) << "a fling does not take it back";
}

TEST_F(Widgets, whatAListHidesKeepsNoTouchesFromTheScreenBelow) {
    Node* panel = place(town, std::make_unique<Node>(), {0, 400});
    swallowTouches(panel);
    const ScrollList::Options options{.size = {640, 300},
                                      .numberOfCells = [] { return 9; },
                                      .createCell =
                                          [](int) {
                                              return newScale9Sprite("ui/public/public_033.png", {620, 200});
                                          }};
    panel->add<ScrollList>(options);
    wait(1);
    EXPECT_FALSE(reachesTown({300, 500}));
    // The window spans 400 to 700. The cells go on below it, unseen, and must not take the touch
    // at 300.
    EXPECT_TRUE(reachesTown({300, 300}));
}

// Three cells make 630, less than the window of 690, so there is nothing to scroll.
TEST_F(Widgets, aShortScrollListRestsAtItsTop) {
    ScrollList* list = addScrollList(3);
    stroke({300, 300}, {{0, 100}});
    wait(0.5);
    EXPECT_EQ(list->getContentOffset().y, 0);
}

TEST_F(Widgets, oneItemOfATableIsExpandedAtATime) {
    UITableView* table = addTable(500);
    const auto top = [table](int item) {
        return table->getItem(item)->worldPoint({0, table->getItem(item)->size().height}).y;
    };
    table->getItem(2)->setItemSize({640, 200});
    // Item 2 now takes 200, so item 3 begins at 200 and not at 300.
    EXPECT_THAT((std::array{top(1), top(2), top(3)}), ElementsAre(500, 400, 200));
    // Expanding item 4 shrinks item 2 again, so item 3 is back at 300.
    table->getItem(4)->setItemSize({640, 200});
    EXPECT_EQ(table->selectItem(), table->getItem(4));
    EXPECT_THAT((std::array{top(1), top(2), top(3), top(4), top(5)}), ElementsAre(500, 400, 300, 200, 0));
    table->getItem(4)->setItemSize({640, 100});
    EXPECT_FALSE(table->selectItem());
    EXPECT_THAT((std::array{top(1), top(5)}), ElementsAre(500, 100));

    // Item 8 shrinks while the table stands at its bottom. The content has to move down with it,
    // so that the item still ends at 0.
    table->getItem(8)->setItemSize({640, 200});
    table->scrollTo({});
    table->getItem(8)->setItemSize({640, 100});
    EXPECT_EQ(top(8), 100) << "no gap below the last";
    table->scrollTo({0, -1000});

    // Pushes the content 50 below its upper end, from where the move has to bring it back. Items 2
    // and 3 are raised by 10, and item 4 stays where it was.
    table->setContentOffset(table->getContentOffset() - Vec2{0, 50});
    table->moveItems(2, 3, {0, 10}, true);
    wait(0.3);
    EXPECT_THAT((std::array{top(1), top(2), top(4)}), ElementsAre(500, 410, 200)) << "back within the view";
}

TEST_F(Widgets, anAccordionKeepsCountWhenItsExpandedItemIsRemoved) {
    UITableView* table = addTable(300);
    table->getItem(2)->setItemSize({640, 200});
    // Removes the very item that the table holds as expanded; the next one to expand must not try
    // to shrink it.
    table->removeItem(table->getItem(2));
    table->reload();
    for (int item : {3, 5}) table->getItem(item)->setItemSize({640, 200});
    EXPECT_EQ(table->selectItem(), table->getItem(5));
    table->getItem(5)->setItemSize({640, 100});
    table->scrollTo({0, -10000});
    // Scrolled far past the upper end, the first item must stand exactly at the top of the window.
    // A wrong total height would show here as a shift.
    EXPECT_EQ(table->getItem(1)->worldPoint({0, 100}).y, 300);
}

TEST_F(Widgets, whatScrollsTakesADragFromTheButtonsInIt) {
    int clicks = 0;
    // Each card is a button that covers the width, so any touch on the three scrolling widgets
    // begins on one.
    const auto card = [&clicks] {
        auto button = std::make_unique<PushButton>("", "");
        button->setSize(640, 200);
        button->onButtonClicked([&clicks] { ++clicks; });
        return button;
    };
    auto* list = town->add<ListView>(Rect{0, 0, 640, 300});
    for (int i = 0; i < 8; ++i) list->addItem(list->newItem(card()))->setItemSize({640, 200});
    list->reload();
    auto* pages = town->add<PageView>(Rect{0, 300, 640, 300});
    for (int i = 0; i < 3; ++i) place(pages->addPage(std::make_unique<Node>()), card(), {320, 150});
    const auto createCell = [&card](int) {
        auto cell = std::make_unique<Node>();
        place(cell.get(), card(), {320, -105});
        return cell;
    };
    const ScrollList::Options options{
        .size = {640, 300}, .numberOfCells = [] { return 8; }, .createCell = createCell};
    // The three stand one above the other, each 300 high: the list from 0, the pages from 300 and
    // the scroll list from 600.
    auto* scroll = place(town, std::make_unique<ScrollList>(options), {0, 600});
    wait(1);

    const struct {
        Vec2 finger;
        Vec2 way;
        std::function<Vec2()> offset;
    } cases[] = {
        {{300, 200}, {0, 30}, [=] { return list->getContentOffset(); }},
        {{300, 450}, {30, 0}, [] { return Vec2(); }},
        {{300, 800}, {0, 30}, [=] { return scroll->getContentOffset(); }},
    };
    for (const auto& [finger, way, offset] : cases) {
        SCOPED_TRACE(finger.y);
        clicks = 0;
        // Held still before it lifts, so nothing flies on and the offset stays.
        drag(finger, finger + way);
        const Vec2 rest = offset();
        wait(0.5);
        EXPECT_EQ(offset(), rest) << "the finger had come to rest";
        EXPECT_EQ(clicks, 0);
        tap(finger);
        EXPECT_EQ(clicks, 1);
        // Let go in motion. The tap that follows stops the movement and is used up by that, so the
        // click is not counted.
        fling(finger, finger + way * 2);
        tap(finger);
        EXPECT_EQ(clicks, 1) << "it was caught while it moved";
        wait(0.5);
    }
}

TEST_F(Widgets, anUprightStrokeThatDriftsBelongsToTheListOnThePage) {
    auto* pages = town->add<PageView>(Rect{0, 0, 640, 300});
    auto* list = pages->addPage(std::make_unique<Node>())->add<ListView>(Rect{0, 0, 640, 300});
    pages->addPage(std::make_unique<Node>());
    for (int i = 0; i < 8; ++i) list->addItem(list->newItem(nullptr))->setItemSize({640, 200});
    list->reload();
    const float top = list->getContentOffset().y;
    // The first move goes more upwards than sideways and settles who gets the stroke. The later
    // drift of 50 to the side must not turn the page, while the list gets the full 15 + 100.
    stroke({300, 100}, {{-11, 15}, {-50, 100}});
    EXPECT_GE(list->getContentOffset().y, top + 115);
    wait(0.5);
    EXPECT_EQ(pages->getCurPageIdx(), 1);
}

TEST_F(Widgets, aPageKeepsTheActionsOfItsOwner) {
    auto* pages = town->add<PageView>(Rect{0, 0, 640, 300});
    Node* page = pages->addPage(std::make_unique<Node>());
    // The fade belongs to the owner of the page. The page view moves the page while it runs and
    // must not stop it.
    page->run(fadeTo(0.5f, 100));
    stroke({300, 100}, {{50, 0}});
    wait(0.6);
    EXPECT_EQ(page->opacity(), 100);
}

TEST_F(Widgets, aPageDoesNotTurnAgainstTheFlick) {
    auto* pages = town->add<PageView>(Rect{0, 0, 640, 600});
    for (int i = 0; i < 3; ++i) pages->addPage(std::make_unique<Node>());
    pages->gotoPage(2);
    // In each stroke the last move goes against the first. The page stays even in the third, which
    // ends 370 away, more than half of the width.
    for (auto [first, last] : {std::pair(100.f, -30.f), {-100, 30}, {400, -30}}) {
        stroke({100, 300}, {{first, 0}, {last, 0}});
        wait(0.4);
        EXPECT_EQ(pages->getCurPageIdx(), 2);
    }
}

TEST_F(Widgets, aTeamPageTurnsAfterALongDragOrAFlick) {
    auto* pages = town->add<TeamPageView>(Rect{0, 0, 640, 600});
    for (int i = 0; i < 3; ++i) pages->addPage(std::make_unique<Node>());
    std::vector<int> notices;
    pages->onTouch = [&](const PageView::Event& event) {
        if (event.name == PageView::Event::PageChange) notices.push_back(event.pageIdx);
    };
    // At 200 to the right there is no page before the first, a drag of 120 is too short and one of
    // 135 turns. The short stroke after it ends with a move of 11, which is a flick. The next
    // meets the last page, and the final one flicks back. A notice comes each time, also when the
    // page stays the same.
    for (auto [first, last] :
         {std::pair(200.f, 5.f), {-115, -5}, {-130, -5}, {-10, -11}, {-200, -50}, {20, 20}}) {
        stroke({320, 300}, {{first, 0}, {last, 0}});
        wait(0.4);
    }
    EXPECT_THAT(notices, ElementsAre(1, 1, 2, 3, 3, 2));
}

TEST_F(Widgets, circularPagesGoRoundBothWays) {
    auto* pages = town->add<PageView>(Rect{0, 0, 640, 600}, true);
    for (int i = 0; i < 3; ++i) pages->addPage(std::make_unique<Node>());
    // A flick to the right leads from the first page to the last, and one to the left leads back
    // to the first.
    for (auto [way, page] : {std::pair(30.f, 3), {-30, 1}}) {
        stroke({320, 300}, {{way, 0}});
        wait(0.4);
        EXPECT_EQ(pages->getCurPageIdx(), page);
    }
}

TEST_F(Widgets, theStripFollowsThePagesAndWaitsForThem) {
    auto* view = town->add<QDBasePageView>();
    for (int i = 0; i < 10; ++i) view->addPanel(std::make_unique<QDBasePanel>());
    ListView* strip = find<ListView>();
    tap(strip->getItem(2));
    // Comes while the page is still turning, so it is ignored.
    tap(strip->getItem(3));
    EXPECT_EQ(view->getCurrentIndex(), 2);
    // Reports a page as the page view would. Of the ten entries, each 106 wide, the strip moves
    // four out on the left.
    view->touchListener({PageView::Event::PageChange, 10});
    wait(0.6);
    EXPECT_EQ(strip->getContentOffset().x, -4 * 106);
    tap(strip->getItem(7));
    EXPECT_EQ(view->getCurrentIndex(), 7);
}

TEST_F(Widgets, tabsDrawTheirContentOnceAndRecoverFromALostTouch) {
    struct Bag : BaseListView {
        using BaseListView::BaseListView;
        // Notes each request to draw a tab instead of drawing it.
        void showListByType(int tab) override { drawn.push_back(tab); }
        std::vector<int> drawn;
    };
    Bag* bag = town->add<Bag>(Texts{"A", "B", "C"});
    bag->setBtnDisable(3, true);
    // A is already chosen, C is disabled, and the second tap on B changes nothing, so only one
    // drawing comes of the four.
    for (const char* tab : {"A", "C", "B", "B"}) tap(findText(tab));
    stroke(middle(*findText("A")), {{0, 200}});
    touchDown(middle(*findText("A")));
    EXPECT_EQ(static_cast<Label*>(findText("A"))->fontSize(), 28);
    // A pressed tab has the larger letters. When the touch is lost no release follows, and the tab
    // has to find its way back by itself.
    mainStage.touches.loseAll();
    step();
    EXPECT_EQ(static_cast<Label*>(findText("A"))->fontSize(), 24);
    bag->setCurrentCheckBox(0);
    EXPECT_THAT(bag->drawn, ElementsAre(2, 1));

    const std::vector<QDSelectButton*> tabs = findAll<QDSelectButton>();
    // The group forgets the removed button and numbers the others anew, so the third becomes the
    // second.
    tabs[0]->remove();
    EXPECT_EQ(find<QDGroup>()->getBtnCount(), 2);
    EXPECT_EQ(tabs[2]->index(), 2);
}

TEST_F(Widgets, aSelectButtonWithoutAGroupLooksAsBeforeAfterItsClick) {
    const QDSelectButton::Options options{.normalImg = "ui/public/public_181.png",
                                          .moveImg = "ui/public/public_182.png"};
    int clicks = 0;
    place(town, std::make_unique<QDSelectButton>(options, [&](QDSelectButton&) { ++clicks; }), screenCentre);
    tap(screenCentre);
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(findPicture("public_181"));
}

TEST_F(Widgets, aButtonThatShrinksIsPressedAtItsEdgeToo) {
    int clicks = 0;
    auto* button = place(town, std::make_unique<PushButton>("ui/main/main_011.png"), {300, 300});
    lazy::scaleBtn(button, 0.9f);
    button->onButtonClicked([&] { ++clicks; });
    // Near the upper edge, 53 from the centre. The button shrinks under the finger, and the
    // release must count all the same; 60 from the centre is outside.
    tap(Vec2{300, 353});
    EXPECT_EQ(clicks, 1);
    stroke({300, 300}, {{0, 60}});
    EXPECT_EQ(clicks, 1);
}

TEST_F(Widgets, aToggleGroupReportsEveryClickWhereverItEnds) {
    auto* group = town->add<ToggleGroup>();
    std::vector<int> chosen;
    group->_handler = [&](int number) { chosen.push_back(number); };
    // The button shows the name of its state as text, so the states can be read from the screen.
    const auto look = [](std::string_view state) { return newTTFLabel({.text = std::string(state)}); };
    for (float x : {100.f, 300.f})
        group->_addButton(place(town, std::make_unique<ToggleButton>(look), {x, 300}));
    tap(Vec2{100, 300});
    tap(Vec2{100, 300});
    // Let go far from the button, and still reported and chosen.
    stroke({300, 300}, {{0, 200}});
    EXPECT_EQ(shownTexts(), "normal\ndown\n");
    touchDown({100, 300});
    EXPECT_EQ(shownTexts(), "pressed\ndown\n");
    mainStage.touches.loseAll();
    step();
    EXPECT_EQ(shownTexts(), "normal\ndown\n");
    touchDown({100, 300});
    // The release that follows must not report, and choosing the button from code takes the choice
    // from the other without a report. A disabled button shows its look named "enable".
    findAll<ToggleButton>()[0]->setMyEnabled(false);
    touchUp({100, 300});
    group->selectBtn(1);
    EXPECT_EQ(shownTexts(), "enable\nnormal\n");
    EXPECT_THAT(chosen, ElementsAre(1, 1, 2)) << "not the one that was disabled under the finger";
}

TEST_F(Widgets, aSellCellTellsATapFromADrag) {
    struct Cell : BaseSellCell {
        void btnIconClick() override { ++clicks; }
        int clicks = 0;
    };
    Cell* cell = town->add<Cell>();
    // The finger comes back to where it began, but it was 31 away in between, which makes it a
    // drag. A distance of 30 is still a tap.
    stroke({75, 70}, {{31, 0}, {-31, 0}});
    EXPECT_EQ(cell->clicks, 0);
    EXPECT_TRUE(cell->getBtnIconPressed());
    stroke({75, 70}, {{30, 0}});
    EXPECT_EQ(cell->clicks, 1);
    EXPECT_TRUE(reachesTown({75, 70}));
    EXPECT_TRUE(cell->updSelect().second);
    EXPECT_FALSE(cell->updSelect().second);
}

TEST_F(Widgets, aDraggedButtonTakesTheTouchFromThoseBehindIt) {
    std::vector<TouchEvent::Phase> behind;
    listenToTouches(town->background, [&](const TouchEvent& touch) { behind.push_back(touch.phase); });
    int clicks = 0;
    Node* button =
        place(town, createSimpleButton("ui/public/public_500.png", "", true, [&] { ++clicks; }), {300, 300});
    stroke({300, 300}, {{30, 0}, {30, 0}});
    EXPECT_EQ(button->position().x, 360);
    EXPECT_EQ(clicks, 1);
    // The background hears the touch begin and then loses it, as soon as the button is dragged.
    // The click is counted in spite of the drag.
    EXPECT_THAT(behind, ElementsAre(TouchEvent::Began, TouchEvent::Cancelled));
}

TEST_F(Widgets, aTableIsPrintedAnEntryALine) {
    // Lines that are already on the console are left out of the comparison.
    const std::size_t before = console.lines().size();
    print_lua_table(Value::parse(R"({"a": 1, "b": ["x\""]})"));
    EXPECT_THAT(std::span(console.lines()).subspan(before),
                ElementsAre(R"(["a"] = 1,)", R"(["b"] = {)", R"(    [1] = "x\"",)", "},"));
}

TEST_F(Widgets, theTypewriterGoesOnByItselfOrAtTheSecondTap) {
    int calls = 0;
    const TyperLayer::Options options{.text = std::string(40, 'x'), .click = [&] { ++calls; }};
    Node* layer = town->add<TyperLayer>(options);
    EXPECT_TRUE(findText("x"));
    // Forty characters and the pause after them take about five seconds.
    wait(4.9);
    EXPECT_EQ(calls, 0);
    wait(0.2);
    EXPECT_EQ(calls, 1);
    layer->remove();

    town->add<TyperLayer>(options);
    // The first tap only completes the text. The second goes on, and the timer must not call a
    // further time.
    tap(screenCentre);
    EXPECT_TRUE(findText(options.text));
    EXPECT_EQ(calls, 1);
    tap(screenCentre);
    wait(4);
    EXPECT_EQ(calls, 2);
}

TEST_F(Widgets, aBarReportsItsEndsOnlyAfterAMove) {
    Texts heard;
    auto* bar = town->add<ProgressBar>(
        ProgressBar::Options{.value = 40, .func = [&](std::string_view end) { heard.emplace_back(end); }});
    // Rounded up to 100, so the end counts as reached and "full" is reported.
    bar->setValue(99.2f);
    EXPECT_EQ(bar->percent(), 100);
    wait(0.15);
    // Half of the way from 40 to 100.
    EXPECT_NEAR(bar->shownPercent(), 70, 4);
    wait(0.2);
    bar->setValue(40);
    // Sets the bar at once and drops the move to 40 that was under way.
    bar->setPercent(70);
    wait(0.5);
    EXPECT_EQ(bar->shownPercent(), 70) << "the move has ended";
    // Goes to 0 without a move, so nothing is reported. The move to 100 is cut off by the removal
    // and stays silent too.
    bar->setValue(0, {}, true);
    bar->setValue(100);
    bar->remove();
    wait(1);
    EXPECT_THAT(heard, ElementsAre("full"));
}

TEST_F(Widgets, aHeadCardBuiltWithFullEnergyShowsTheMarksOnce) {
    battle.needGuideShow = true;
    FakeObject& pet = pets.own(1, 10002);
    pet.energy = 6;
    auto* card = town->add<HeadCard>(&pet, 3, true);
    card->setPosition(200, 300);
    // The marks appear a frame after the card is built, so they take the position set in between:
    // 55 and 50 from the card's own.
    step();
    ASSERT_TRUE(findName("eft_ui_56"));
    EXPECT_EQ(findName("eft_ui_56")->position(), (Vec2{255, 350}));
    EXPECT_TRUE(findText("+2"));
    card->removeGuide();
    card->updEnergyBar(2, 5);
    EXPECT_FALSE(findName("head_tip02"));
    // The bar is full again, but the marks that were removed do not come back.
    card->updEnergyBar(5, 5, false);
    EXPECT_EQ(findAll<Sprite>().back()->scaleX(), 1);
    EXPECT_TRUE(findName("head_tip02"));
    EXPECT_FALSE(findName("eft_ui_56") || findText("+2"));

    // Life is kept between 0 and the maximum: -5 turns the card gray, and 90 of 80 counts as 80.
    card->setBar(-5, 80);
    EXPECT_TRUE(card->isGray());
    card->setBar(90, 80);
    EXPECT_EQ(card->getHpValue()->first, 80);
    std::vector<int> taps;
    card->setHandler([&](int index) { taps.push_back(index); });
    stroke({250, 350}, {{20, 0}});
    EXPECT_TRUE(reachesTown({250, 350}));
    EXPECT_THAT(taps, ElementsAre(3));
}

TEST_F(Widgets, marksThatAreRemovedBeforeTheyShowNeverDo) {
    battle.needGuideShow = true;
    FakeObject& pet = pets.own(1, 10002);
    pet.energy = 4;
    // Removed in the same frame, before the marks are due; the step would bring them if they were
    // only hidden.
    town->add<HeadCard>(&pet, 1, false)->removeGuide();
    step();
    EXPECT_FALSE(findName("eft_ui_56"));
}

TEST_F(Widgets, aPetCardReportsSwipesAndShortensNumbers) {
    std::vector<int> heard;
    place(town, std::make_unique<ComHead>(*fakeObject(10002)), screenCentre)->onTouchListener([&](int way) {
        heard.push_back(way);
    });
    // The swipe to the right is reported when the finger passes 30, and the way back adds nothing.
    // A stroke of 30 is a tap, reported as 0, and one of 31 to the left gives -1.
    stroke(screenCentre, {{31, 0}, {-31, 0}});
    stroke(screenCentre, {{-30, 0}});
    stroke(screenCentre, {{-31, 0}});
    touchDown(screenCentre);
    mainStage.touches.loseAll();
    step();
    EXPECT_THAT(heard, ElementsAre(1, 0, -1)) << "a lost touch is no tap";
    // Up to 9999 the number is written out. Thousands follow up to 100000, and above that the unit
    // is ten thousand, so 150000 gives 15w. The rest is dropped: 10001 gives 10k.
    for (auto [number, text] : {std::pair(9999, "9999"), {10001, "10k"}, {100000, "100k"}, {150000, "15w"}})
        EXPECT_EQ(ComHead::formatNum(number), text);
}

}  // namespace

}  // namespace earlier
