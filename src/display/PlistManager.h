#pragma once

#include <string_view>

// The sheets of pictures that scenes load ahead.
namespace PlistManager {
// Loads the pictures of a sheet, by its path without ending; again is without effect.
void addPlist(std::string_view path);
// Those that every screen shares.
void initPlist();
}  // namespace PlistManager
