#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// A picture in memory: rows from the top, four bytes a pixel, colours multiplied by
// their alpha.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    bool empty() const { return width == 0 || height == 0; }
};

// A picture on the graphics side. Nodes share textures through shared pointers; the
// texture goes with the last of them.
class Texture {
public:
    // Never null. Without a graphics context the texture has a size but no pixels.
    static std::shared_ptr<Texture> create(Image image);

    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // Replaces a rectangle, its corner counted from the top left, by four-byte pixels.
    void update(int x, int y, int width, int height, std::vector<std::uint8_t> pixels);

    int width() const { return width_; }
    int height() const { return height_; }
    unsigned handle() const { return handle_; }
    // Whether nothing shines through any of its pixels.
    bool opaque() const { return opaque_; }

private:
    Texture(int width, int height) : width_(width), height_(height) {}

    int width_;
    int height_;
    unsigned handle_ = 0;
    bool opaque_ = false;
};
