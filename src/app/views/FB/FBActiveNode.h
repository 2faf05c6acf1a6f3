#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

// The campaign's third page: the activity chapters that are open now, in a zigzag up the map.
class FBActiveNode : public Node {
public:
    FBActiveNode();

    // Asks which of the chapter's stages may be swept, and opens their list.
    void onActiveClick(std::int64_t chapter);

private:
    void addChapter(Node* map, const Value& chapter, Vec2 place);
};
