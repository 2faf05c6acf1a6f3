#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

// A hash that is another one in every run. Whoever sends us names or ids cannot choose them so that
// they all fall into one slot, where each would be compared with all the others.
std::size_t secretHash(std::uint64_t number);
std::size_t secretHash(std::string_view text);
