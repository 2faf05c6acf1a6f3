#pragma once

#include "src/display/ScrollCellTable.h"

// The pop-ups that the modes share look alike: a board with a line of controls or counts, a list
// under that, and room for a note at the foot.
namespace ModeBoard {

constexpr Size size{590, 800};
constexpr float topLine = 900;
constexpr Rect list{45, 255, 550, 605};
constexpr float rowHeight = 148;
constexpr Rect note{55, 198, 530, 54};

// Shows the entries from their top, in the place of the list that was there.
template <class List, class Fill>
ScrollCellTable* showList(Node* view, ScrollCellTable* old, const List& entries, Fill fill) {
    if (old) old->remove();
    return addList(view, list, rowHeight, entries, std::move(fill));
}

}  // namespace ModeBoard
