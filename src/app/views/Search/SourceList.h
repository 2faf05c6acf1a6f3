#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "engine/render/Geometry.h"

class Node;
class ScrollCellTable;

// What a pop-up that tells where to get something is opened with: {id, needNum, type}.
struct Wanted {
    // The kind of thing, of ClintEnum, where the data names none.
    Wanted(const Value& data, int usualType);

    bool isItem() const;
    // Of the table "item" or "equip".
    Value row() const;

    Value id;
    std::int64_t needNum;
    int type;
};

constexpr Size sourceListSize{529, 530};

// The stages and features that yield a thing, each with the button that leads there. The place is the
// list's lower left corner.
ScrollCellTable* addSourceList(Node* parent, Vec2 place, const Wanted& wanted);
