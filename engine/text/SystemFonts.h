#pragma once

#include <memory>
#include <string_view>

#include "engine/text/Face.h"

// A font of the device: the family asked for, or what comes closest to it, and if a
// character is given, one that has a glyph for it. Null when there is none.
std::unique_ptr<Face> openSystemFont(std::string_view family, char32_t character = 0);
