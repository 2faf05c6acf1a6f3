#pragma once

#include <cstdint>
#include <memory>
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
    // Never null. Any thread may make one: the pixels go to the graphics side when the texture is
    // first drawn.
    static std::shared_ptr<Texture> create(Image image);

    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // Replaces a rectangle, its corner counted from the top left, by four-byte pixels.
    void update(int x, int y, int width, int height, std::vector<std::uint8_t> pixels);

    int width() const { return width_; }
    int height() const { return height_; }
    // For those who draw. 0 without a graphics context.
    unsigned handle() const { return handle_ ? handle_ : upload(); }
    // Whether nothing shines through any of its pixels.
    bool opaque() const { return opaque_; }

private:
    explicit Texture(Image image);
    unsigned upload() const;

    int width_;
    int height_;
    bool opaque_;
    mutable std::vector<std::uint8_t> waiting_;  // pixels that are not uploaded yet, blue first
    mutable unsigned handle_ = 0;
};
