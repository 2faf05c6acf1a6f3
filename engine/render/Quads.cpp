/*
 * Builds one index table on first use and lends out its beginning, two triangles for each
 * rectangle; a count above maxQuads gets the whole table, 98298 indices.
 */
#include "engine/render/Quads.h"

#include <algorithm>
#include <vector>

std::span<const std::uint16_t> quadIndices(std::size_t quads) {
    static const std::vector<std::uint16_t> all = [] {
        std::vector<std::uint16_t> indices;
        indices.reserve(maxQuads * 6);
        for (std::size_t first = 0; first < maxQuads * 4; first += 4)
            for (std::size_t corner : {0, 1, 2, 0, 2, 3})
                indices.push_back(static_cast<std::uint16_t>(first + corner));
        return indices;
    }();
    return {all.data(), std::min(quads, maxQuads) * 6};
}
