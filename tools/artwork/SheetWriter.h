#pragma once

#include <string>

#include "tools/artwork/Catalogue.h"

// Draws all frames of the sheet, cuts away their empty edges, packs them into one
// texture and writes it with its frame list: `file`.png and `file`.plist.
void writeSheet(const Sheet& sheet, const std::string& file);
