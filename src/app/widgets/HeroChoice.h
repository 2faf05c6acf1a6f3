#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "src/common/Handler.h"

class DOCardObject;
class Node;
class UIButton;
class View;

// A pop-up from which one of the player's heroes is chosen: a list of rows with icon, name and
// level, to each of which the screen adds its one button.
//
//     addHeroChoice(this, title, LineUp::placedFirst(), [this](Node* cell, const DOCardObject& hero) {
//         addChoiceButton(cell, text(Text::choose), [this, uid = hero.roleCardId] { choose(uid); });
//     });
void addHeroChoice(View* view, std::string_view title, const std::vector<std::int64_t>& heroes,
                   std::function<void(Node* cell, const DOCardObject& hero)> addButton,
                   float listHeight = 585);

// At the right end of such a row. That of the row which is in use, and undoes the choice, is red.
UIButton* addChoiceButton(Node* cell, std::string_view title, Handler<> action, bool undoes = false);
