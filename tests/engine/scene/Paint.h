#pragma once

#include "engine/render/Picture.h"

// A picture from a function that gives the colour of each pixel, counted from the lower left.
template <class Paint>
Picture paint(int width, int height, Paint&& color) {
    Image image{width, height, {}};
    for (int y = height - 1; y >= 0; --y) {
        for (int x = 0; x < width; ++x) {
            Color c = color(x, y);
            for (int part : {c.r, c.g, c.b})
                image.pixels.push_back(static_cast<std::uint8_t>(part * c.a / 255));
            image.pixels.push_back(c.a);
        }
    }
    auto w = static_cast<float>(width);
    auto h = static_cast<float>(height);
    return {Texture::create(image), {w, h}, {0, 0, w, h}, {}};
}

// The colour on the screen at a place of the scene, with the window as large as the scene.
inline Color pixelAt(const Image& screen, int x, int y) {
    const std::uint8_t* at =
        &screen.pixels[static_cast<std::size_t>((screen.height - 1 - y) * screen.width + x) * 4];
    return {at[0], at[1], at[2], at[3]};
}
