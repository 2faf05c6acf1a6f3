#pragma once

#include <memory>
#include <set>
#include <string>

#include "engine/data/Value.h"
#include "engine/skeleton/SkeletonData.h"

// Reads what the skeleton editor exports as JSON, in the spellings of its different years.
// What is unknown or makes no sense is left out and told in `problems`. Null when the text
// is no skeleton at all.
std::shared_ptr<SkeletonData> readSkeleton(const Value& file, Atlas atlas, std::set<std::string>& problems);
