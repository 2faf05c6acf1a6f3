#pragma once

#include <string>
#include <vector>

#include "tools/artwork/Catalogue.h"
#include "tools/artwork/Looks.h"
#include "tools/artwork/Skeleton.h"
#include "tools/artwork/Sound.h"

// The pictures that the configuration tables name: a portrait and a moving figure for
// every hero's skin, an icon for every item, piece of equipment, seal and skill.
struct Gallery {
    std::vector<Picture> pictures;

    struct Body {
        std::string path;  // without ending
        std::string look;

        void build(Skeleton& skeleton) const;
    };
    std::vector<Body> bodies;

    std::vector<Sound> voices;

    // `tables` is the folder of the *.json tables; those that are missing are passed over.
    void read(const std::string& tables, const Looks& looks, const Rules& rules);
};
