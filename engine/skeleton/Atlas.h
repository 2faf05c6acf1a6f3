#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/render/Alpha.h"
#include "engine/render/Geometry.h"
#include "engine/render/Picture.h"

// A picture of a skeletal figure and where a texture holds it. Places in the picture count
// from 0 to 1 in both directions, from its lower left corner.
struct FigurePicture {
    std::shared_ptr<Texture> texture;
    Size size;            // in pixels, with the margins that were cut off
    Rect visible;         // the part that the texture holds
    Transform toTexture;  // from a place in the picture to one in the texture

    static FigurePicture from(const Picture& picture);
};

// The pictures of a figure by their names, read from the text that the skeleton editor
// writes beside its textures.
using Atlas = std::map<std::string, FigurePicture, std::less<>>;

// `loadPage` gives the texture of that name. Pictures that make no sense are left out.
Atlas readAtlas(
    std::string_view text,
    const std::function<std::shared_ptr<Texture>(const std::string& name, Alpha alpha)>& loadPage);
