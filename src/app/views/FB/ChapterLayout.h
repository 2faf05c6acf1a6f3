#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

// Where the stages of a chapter stand on its map. Each picture of a road has its own places, and
// there are roads for 3, 5 and 10 stages.
struct ChapterLayout {
    // By the chapter's column `line`. An unknown road has no places.
    static ChapterLayout of(std::string_view line);

    // The middle of the rectangle around the places, which is that of the road's picture.
    Vec2 middle() const;

    std::vector<Vec2> places;  // in the map's content, the first stage first
    float height = 0;          // of the content
};
