#pragma once

#include <string_view>

#include "engine/render/Geometry.h"

class Label;
class Node;
class TextEntry;
class UIButton;
class View;

// The parts that most pop-ups and screens have in common:
//
//     addSprite9(this, "public_twoFrame.png", {530, 620}, {320, 568});
//     addTitle(this, text(Text::salvageTitle), {320, 880});
//     addCloseButton(this, {570, 860});
//     addHelpButton(this, HelpRow::salvage, {70, 860});

// The title's ribbon with its text.
Label* addTitle(Node* parent, std::string_view text, Vec2 place, float fontSize = 30);
// Both close the view that they were made for: the cross of a pop-up, and the wide button with
// the word for "back" of a whole screen.
UIButton* addCloseButton(View* view, Vec2 place);
UIButton* addBackButton(View* view, Vec2 place);
// Opens the rules in that row of the table "help".
UIButton* addHelpButton(Node* parent, int helpRow, Vec2 place);
// A line to type in, on its plate.
TextEntry* addTextEntry(Node* parent, std::string_view placeholder, Vec2 place);
