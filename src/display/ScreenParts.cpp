/*
 * Lays out the large parts of screens and pop-ups from smaller ones. Places are worked out from
 * the town's bars and the given sizes, and tab pages are built on the tabs of addTabs.
 */
#include "src/display/ScreenParts.h"

#include "engine/scene/NineSlice.h"
#include "src/display/Display.h"
#include "src/display/FlyImg.h"
#include "src/display/PopUpParts.h"
#include "src/display/ScreenCover.h"
#include "src/display/Sprites.h"
#include "src/display/TabCtrl.h"
#include "src/display/TabPages.h"
#include "src/display/UIButton.h"

Node* addBackground(Node* parent, std::string_view picture) {
    Node* background = parent->addAt<FlyImg>(-1, picture);
    coverScreen(background, findGamePicture(picture));
    return background;
}

void addHeadline(View* view, std::string_view title, int helpRow) {
    // With the town's title bar shown the line stands at 1065 - 45 = 1020.
    float y = (view->isShowTitle ? titleBarBottom : Display::height) - 45;
    if (helpRow != 0) addHelpButton(view, helpRow, {50, y});
    if (!title.empty()) addTitle(view, title, {Display::cx, y});
    addBackButton(view, {572, y});
}

Rect addBoard(View* view, Size size, std::string_view title, int helpRow) {
    // The height of the middle is (130 + 1065) / 2 - 10 = 587.5, so a board 820 high begins at
    // 177.5.
    constexpr Vec2 middle{Display::cx, (footBarTop + titleBarBottom) / 2 - 10};
    Rect board{middle.x - size.width / 2, middle.y - size.height / 2, size.width, size.height};
    float top = board.y + board.height - 10;
    addSprite9(view, "public_twoFrame.png", size, middle);
    if (!title.empty()) addTitle(view, title, {middle.x, top});
    // Both stay within reach of whatever the pop-up adds later, and on the screen.
    float inset = std::max(board.x + 18, 32.0f);
    // Where the board begins at 5, the inset is 32 instead of 23.
    if (helpRow != 0) addHelpButton(view, helpRow, {inset, top - 8})->setOrder(1);
    addCloseButton(view, {Display::width - inset, top - 8})->setOrder(1);
    return board;
}

NineSlice* addRowPlate(Node* cell, Size row) {
    return addSprite9(cell, "public_boardSkill.png", {row.width - 6, row.height - 8}, {row.width / 2, 0}, -1);
}

TabCtrl* addTabs(Node* parent, Vec2 place, const std::vector<std::string>& captions,
                 std::function<bool(int)> choose, float pitch) {
    auto* tabs = parent->add<TabCtrl>(Vec2{pitch, 0});
    tabs->setPosition(place);
    tabs->setList("btn_tabLight.png", "btn_tabDark.png", captions, std::move(choose));
    return tabs;
}

TabCtrl* addTabPages(Node* parent, Vec2 place, const std::vector<std::string>& captions,
                     std::function<std::unique_ptr<Node>(int)> makePage, float pitch) {
    // The pages live in the lambda, which is mutable for that. A page is made once; a tab refused
    // for want of one asks makePage again when next chosen.
    auto choose = [makePage, pages = TabPages(parent)](int tab) mutable {
        if (!pages.has(tab)) pages.put(tab, makePage(tab));
        if (!pages.has(tab)) return false;
        pages.choose(tab);
        return true;
    };
    return addTabs(parent, place, captions, std::move(choose), pitch);
}

float lineUp(const std::vector<Node*>& nodes, Vec2 place, float anchorX, float gap) {
    auto widthOf = [](const Node* node) { return node->size().width * node->scaleX(); };
    // One gap fewer than nodes: widths 100 and 50 with gap 6 give -6 + 106 + 56 = 156. With anchor
    // 0.5 at 320 the line begins at 242.
    float width = nodes.empty() ? 0 : -gap;
    for (const Node* node : nodes) width += widthOf(node) + gap;
    float x = place.x - width * anchorX;
    for (Node* node : nodes) {
        // A node is placed by its own anchor, so its left edge comes to x whatever that anchor is.
        node->setPosition(x + widthOf(node) * node->anchor().x, place.y);
        x += widthOf(node) + gap;
    }
    return width;
}
