#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"

// Loads and frees the pictures of scenes and screens ahead of time. The engine reads pictures
// when they are first shown, so there is nothing to load; what is done with can be freed.
namespace earlier::LoadRes {

// The armature file of that name.
std::string getPathStr(std::string_view name);

void loadRes();
void loadResFromPath(std::string_view kind, std::string_view name);
void loadUiResFromFiles(const Value& names);

// Forgets the first frame, "NAME0.png", of each picture in a set.
void removeResFromPath(std::string_view kind, std::string_view name);
// The same for a list of names, or a single one.
void removeUiResFromFiles(const Value& names = {});

}  // namespace earlier::LoadRes
