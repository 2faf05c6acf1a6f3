#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tools/artwork/Catalogue.h"
#include "tools/artwork/Skeleton.h"
#include "tools/artwork/Sound.h"
#include "tools/artwork/Workshop.h"

// The jobs that make each kind of file, for the live game's artwork and the older game's alike.
// Each depends on its own description and on `basis`, the fingerprint of whatever else shapes it.

// Where the faces lie that pictures are lettered in.
inline const std::string fontFolder = "/usr/share/fonts/opentype/noto/";

// Gives the painters their fonts and drawings.
void preparePainters(const std::vector<std::string>& drawings);

void addSounds(Workshop& workshop, const std::string& basis, const std::vector<Sound>& sounds);
// Its fonts, sheets and single pictures.
void addCatalogue(Workshop& workshop, const std::string& basis, const Catalogue& catalogue);
// `file` is that of the bones and animations; atlas and texture lie beside it.
void addSkeleton(Workshop& workshop, const std::string& description, const std::string& file,
                 std::function<void(Skeleton&)> build);
