#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Node.h"
#include "src/display/View.h"

// What the tower's screen and its pop-ups show alike.

inline const std::string towerBoxFigure = "res/commonNo/effect/publicEffect/jinxiangzi";

// Each day's run begins anew on the ground, and ends the pop-ups about the floors of the last.
void closeWithTheRun(View* popUp);
// Of the current floor; above the last one, the word that all are cleared.
std::string floorName();
// A caption, a star and a number in one line around the place. The caption may be empty.
Node* addStarLine(Node* parent, std::string_view caption, std::string_view number, Vec2 place);
// One of three upright plates side by side, counted from 0. Its origin is the middle of its foot.
Node* addColumn(Node* parent, int column, float bottom, float height);
