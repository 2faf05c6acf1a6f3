#pragma once

#include <string_view>

#include "engine/scene/Sprite.h"

namespace earlier {

// A picture as the older game names it: "#x.png" is a frame of a loaded sheet, all else a file.
//
//     const PictureName icon("#pet10002_b.png");
//     add<Sprite>(icon.name, icon.inSheet);
struct PictureName {
    explicit PictureName(std::string_view reference)
        : inSheet(reference.starts_with('#')), name(reference.substr(inSheet ? 1 : 0)) {}

    bool inSheet;
    std::string name;
};

// False, and the sprite stays as it is, when there is no such picture.
inline bool setPicture(Sprite& sprite, std::string_view reference) {
    const PictureName picture(reference);
    return sprite.setPicture(picture.name, picture.inSheet);
}

}  // namespace earlier
