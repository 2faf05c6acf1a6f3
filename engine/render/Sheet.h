#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/render/Alpha.h"
#include "engine/render/Picture.h"

// The frames of a sheet: names with places in a texture that is still to be set.
using SheetFrames = std::vector<std::pair<std::string, Picture>>;

// Reads the property list (".plist") that a sheet packer writes beside its texture. Frames
// that make no sense are left out; a text that is no such list gives no frames.
SheetFrames parseSheet(std::string_view text);
// What such a list says about its texture's colours.
Alpha sheetAlpha(std::string_view text);
