#pragma once

#include <string>
#include <vector>

#include "engine/render/Texture.h"
#include "tests/game/Flaws.h"

// Screenshots side by side in one picture, each under its caption and with a red frame around
// each of its flaws. Six of them can still be read on a desk's screen.
class PictureSheet {
public:
    static constexpr std::size_t room = 6;

    void add(std::string caption, Image screenshot, std::vector<Flaw> flaws = {});
    std::size_t size() const { return tiles_.size(); }
    // Writes a PNG file, and makes missing folders. False when that fails.
    bool save(const std::string& path) const;

private:
    struct Tile {
        std::string caption;
        Image screenshot;
        std::vector<Flaw> flaws;
    };
    std::vector<Tile> tiles_;
};
