#pragma once

#include <memory>
#include <string>

#include "engine/text/Face.h"

// A font of the device: the family asked for, or what comes closest to it. Null when there is none.
std::unique_ptr<Face> openSystemFont(const std::string& family);
// The most usual font of the device that has a glyph for the character. Null when there is none.
std::unique_ptr<Face> openSystemFontWith(char32_t character);
