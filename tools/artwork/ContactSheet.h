#pragma once

#include <string>
#include <utility>
#include <vector>

#include "tools/artwork/Catalogue.h"
#include "tools/artwork/Skeleton.h"

// All pictures of one kind side by side, each with its name, on a ground that shows
// what is see-through. For looking at them: the game does not use it.
void writeContactSheet(const std::string& file, const std::vector<Picture>& pictures);

// Each animation of the named skeletons at six moments of its life.
void writeFilmStrips(const std::string& file,
                     const std::vector<std::pair<std::string, const Skeleton*>>& skeletons);
