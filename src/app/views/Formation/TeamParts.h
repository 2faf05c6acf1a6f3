#pragma once

#include <string_view>

#include "engine/render/Geometry.h"
#include "src/common/Handler.h"

class CardIcon;
class DOCardObject;
class Node;
class ScrollView;
class UIButton;

// Small pieces that the screens of one's own team and of another player's have in common.

// A hero of either team with its marks, or for null the frame of a free place. A tap does nothing
// until the screen says otherwise.
CardIcon* addTeamIcon(Node* parent, const DOCardObject* hero, Vec2 place, float scale);

// The strip of positions along the top of the screen, and the middle of its cell from 1 to 7.
ScrollView* addPositionStrip(Node* parent, float width);
Vec2 stripPlace(int cell);
constexpr float stripIconScale = 0.95f;

// The middles of the equipment slots, in their order: the odd ones left of the hero, the even ones right.
constexpr Vec2 equipPosList[] = {{75, 912}, {565, 912}, {75, 792}, {565, 792},
                                 {75, 672}, {565, 672}, {75, 552}, {565, 552}};

// A button that sticks out from the left or the right edge, under the equipment, in row 0 or 1.
enum class Side { Left, Right };
UIButton* addSideButton(Node* parent, std::string_view title, Side side, int row, Handler<> action);

// The lock on a slot, with the level that opens it.
void addSlotLock(Node* slot, std::string_view level);
