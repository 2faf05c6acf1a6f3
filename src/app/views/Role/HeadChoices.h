#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "src/display/ScrollCellTable.h"

// A page of pictures to choose one from, five in a row. What `draw` adds to the node of a
// choice lies around its middle.
class HeadChoices : public ScrollCellTable {
protected:
    HeadChoices(std::vector<std::int64_t> ids, std::int64_t current,
                std::function<void(Node*, std::int64_t)> draw, std::function<void(std::int64_t)> choose);
};
