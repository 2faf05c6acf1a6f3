#pragma once

#include <array>
#include <cstdint>

#include "engine/render/Geometry.h"

class View;

// The middles of the two machines: the original stands in the left one, its copy in the right.
constexpr std::array<Vec2, 2> machines{{{165, 715}, {475, 715}}};

// What both kinds of cloning show: the headline, the counter of a currency, and the machines.
void addCopyMachines(View* view, int title, std::int64_t currency, int helpRow = 0);
