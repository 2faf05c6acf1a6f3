#pragma once

#include <cstdint>
#include <functional>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"
#include "src/display/ScrollCellTable.h"

// A page of pictures to choose one from, five in a row. What `draw` adds to the node of a
// choice lies around its middle.
class HeadChoices : public ScrollCellTable {
protected:
    HeadChoices(std::vector<std::int64_t> ids, std::int64_t current,
                std::function<void(Node*, std::int64_t)> draw, std::function<void(std::int64_t)> choose);

    // Sends the choice; then the screens that show the player's head are told by the events.
    static void send(std::string_view command, Record fields, std::vector<std::string_view> events);
};
