#pragma once

#include <string_view>

// What the player is told when the older game's server refuses a request.
namespace earlier::ErrorCode {

// The message for the `code` of a reply; empty for a code that has none. Case counts.
std::string_view message(std::string_view code);

}  // namespace earlier::ErrorCode
