/*
 * Sets up small scenes, one for each row of a table, and checks what flawsOnScreen reports about
 * them. The helpers place captions, a button and a scrolled list; the rows combine them, many in
 * pairs where one detail turns a flaw into a permitted layout. The test at the end shows a fresh
 * scene per row, steps the game once and compares. A row with a text expects exactly one flaw that
 * contains it, a row with null expects none.
 */
#include <gmock/gmock.h>

#include "engine/scene/Action.h"
#include "engine/scene/ScrollView.h"
#include "src/display/Sprites.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "tests/game/Flaws.h"
#include "tests/game/GameHarness.h"

namespace {

// The build functions are plain pointers, so the lambdas in the table can't capture anything and
// get all they need from the scene.
struct Case {
    const char* name;
    const char* flaw;  // null for a screen that is in order
    void (*build)(Node* scene);
};

Label* write(Node* parent, Vec2 place, std::string_view words = "A caption of some length") {
    return addText(parent, words, 22, place, 0.5f);
}

// Scrolled to the bottom, the list shows the lowest 200 of its 1000 units of content. A child at
// height 100 is thus in the middle of the window, and one at 200 sits on its upper edge.
ScrollView* list(Node* scene) {
    auto* view = scene->add<ScrollView>(Size{400, 200});
    view->setPosition(100, 300);
    view->setContentHeight(1000);
    view->scrollToBottom();
    return view;
}

Node* button(Node* scene) {
    return addButton(scene, "btn_normalRed.png", {}, {320, 500}, {});
}

const Case cases[] = {
    {"off the side", "off the screen",
     [](Node* s) {
         write(s, {600, 500});
     }},
    {"off the top", "off the screen",
     [](Node* s) {
         write(s, {320, 1134});
     }},
    {"a page that waits", nullptr,
     [](Node* s) {
         // Wholly beyond the side, unlike the caption at 600, which is cut by the edge.
         write(s, {960, 500});
     }},
    {"a ticker", nullptr,
     [](Node* s) {
         // The same place as in the first case, but a running move excuses it.
         write(s, {600, 500})->run(moveBy(5, {-600, 0}));
     }},
    {"too wide for its button", "its button",
     [](Node* s) {
         write(button(s), {70, 28});
     }},
    {"a caption under a button", nullptr,
     [](Node* s) {
         write(button(s), {70, -15});
     }},
    {"over the side of a list", "its list",
     [](Node* s) {
         write(list(s), {380, 100});
     }},
    {"half scrolled away", nullptr,
     [](Node* s) {
         write(list(s), {200, 200});
     }},
    {"a template", "not filled",
     [](Node* s) {
         write(s, {320, 500}, "Floor %d");
     }},
    {"on each other", "on each other",
     [](Node* s) {
         write(s, {320, 500}), write(s, {400, 508});
     }},
    {"lines that touch", nullptr,
     [](Node* s) {
         write(s, {320, 500}), write(s, {320, 480});
     }},
    {"wide boxes", nullptr,
     [](Node* s) {
         // The boxes are 300 wide with centres 60 apart, so they overlap, while the single letters
         // in them do not. Only the letters may count.
         write(s, {200, 500}, "a")->setBox(300, 80), write(s, {260, 500}, "b")->setBox(300, 80);
     }},
    {"scrolled under a heading", nullptr,
     [](Node* s) {
         // The list stands at (100, 300), so its child at (200, 240) lands on (300, 540), just
         // where the heading is. It lies above the 200 units that show, so it must not count as a
         // clash.
         write(list(s), {200, 240}), write(s, {300, 540});
     }},
    {"under a pop-up", nullptr,
     [](Node* s) {
         write(s, {600, 500}), s->add<TouchShade>(180);
     }},
    {"under an unseen lock", "off the screen",
     [](Node* s) {
         // The shade has no opacity, so the caption below can still be seen and its flaw still
         // counts, unlike under the shade of 180.
         write(s, {600, 500}), s->add<TouchShade>(0);
     }},
    {"under a panel", nullptr,
     [](Node* s) {
         // The panel is added between two captions in the same place and hides the first one.
         write(s, {320, 500}), addSprite9(s, "public_twoFrame.png", {500, 300}, {320, 500}),
             write(s, {320, 500});
     }},
    {"under a button", "on each other",
     [](Node* s) {
         write(s, {320, 500}, "Go"), write(button(s), {70, 28}, "Buy");
     }},
    {"hidden", nullptr,
     [](Node* s) {
         write(s, {320, 500}), write(s, {320, 500})->setVisible(false);
     }},
    {"faded", nullptr,
     [](Node* s) {
         write(s, {320, 500}), write(s, {320, 500})->setOpacity(0);
     }},
};

}  // namespace

TEST(Flaws, AreFoundAndNotMadeUp) {
    GameHarness game("en");
    for (const Case& c : cases) {
        // Names the row in a failure message, as all rows share one test and one harness.
        SCOPED_TRACE(c.name);
        c.build(game.show<Scene>("case"));
        game.step();
        const std::vector<Flaw> flaws = flawsOnScreen(game);
        if (c.flaw)
            EXPECT_THAT(flaws, testing::ElementsAre(testing::Field(&Flaw::what, testing::HasSubstr(c.flaw))));
        else
            EXPECT_THAT(flaws, testing::IsEmpty());
    }
}
