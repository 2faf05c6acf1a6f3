#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

class NineSlice;
class TabCtrl;
class View;

// The large parts that screens and pop-ups are laid out from, each in one call:
//
//     Rect board = addBoard(this, {600, 820}, title, helpRow);
//     addTabPages(this, {board.x + 85, board.y + 740}, {daily, main},
//                 [this](int tab) { return makePage(tab); });

// What the town's two bars leave free of the screen's height.
constexpr float footBarTop = 130;
constexpr float titleBarBottom = 1065;

// The drifting picture behind a whole screen.
Node* addBackground(Node* parent, std::string_view picture);
// The first line of a whole screen: the help button at the left, the title, and the back button at
// the right. It moves up when the view has hidden the town's title bar before this call. Title and
// help row may be left out.
void addHeadline(View* view, std::string_view title = {}, int helpRow = 0);
// The board of a pop-up with its title, its close button and, given a row, its help button. It
// stands in the middle between the town's bars. Gives the place of the board, of whose height the
// title takes the upper 45 points.
Rect addBoard(View* view, Size size, std::string_view title = {}, int helpRow = 0);
// The plate under a row of a ScrollCellTable, by the list's width and the height of its rows.
NineSlice* addRowPlate(Node* cell, Size row = {550, 148});

// The usual tabs, side by side from the middle of the first. As TabCtrl says, the call
// runs at once for tab 0 and may refuse a tab.
TabCtrl* addTabs(Node* parent, Vec2 place, const std::vector<std::string>& captions,
                 std::function<bool(int)> choose, float pitch = 110);
// Tabs with a page each, which is made and added to the parent when its tab is first chosen and is
// hidden while another one is. A call that gives no page refuses the tab.
TabCtrl* addTabPages(Node* parent, Vec2 place, const std::vector<std::string>& captions,
                     std::function<std::unique_ptr<Node>(int)> makePage, float pitch = 110);

// Places a node that was made elsewhere, such as a figure.
//
//     addPlaced(this, SpineManager::createSpineBySkin(hero->skin), {320, 600}, 0.7f);
template <class T>
T* addPlaced(Node* parent, std::unique_ptr<T> node, Vec2 place, float scale = 1) {
    node->setPosition(place);
    node->setScale(scale);
    return parent->addChild(std::move(node));
}
// Puts texts and pictures side by side at their present widths, so that the line begins at the
// place, or with the anchor 0.5 has its middle and with 1 its end there. Gives its width.
float lineUp(const std::vector<Node*>& nodes, Vec2 place, float anchorX = 0, float gap = 6);
