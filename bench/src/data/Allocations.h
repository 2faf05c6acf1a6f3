#pragma once

#include <cstddef>

// How often the program has allocated since its start.
extern std::size_t allocations;
