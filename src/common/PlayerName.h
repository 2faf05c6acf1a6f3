#pragma once

#include <string>
#include <string_view>

// The names that players give themselves, by the table "randName".
namespace PlayerName {

// A surname and a given name in the player's language, drawn by chance from those that together
// have at most so many characters; empty when the table has no such pair.
std::string draw(std::size_t longest);
// Whether the name holds a word that nobody may be called.
bool isMasked(std::string_view name);

}  // namespace PlayerName

namespace UiUtil {
// Whether a name that a player typed may be used: it holds neither "/" nor "\".
bool stringHandle(std::string_view name);
}  // namespace UiUtil
