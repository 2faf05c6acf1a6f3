#pragma once

#include <memory>
#include <string>
#include <vector>

#include "tools/artwork/Brush.h"

// One picture on its way into a shared texture: drawn on a brush of its own, cut down to
// what is not empty, and given a place.
struct Piece {
    std::string name;
    std::unique_ptr<Brush> brush;
    int left = 0, top = 0, width = 1, height = 1;  // what is left after cutting
    int x = 0, y = 0;                              // where that lies in the texture

    Piece(std::string title, int w, int h) : name(std::move(title)), brush(std::make_unique<Brush>(w, h)) {}
};

// Cuts, places and copies all pieces. Gives the texture. Throws when it grows beyond
// what phones can show.
std::unique_ptr<Brush> packPieces(std::vector<Piece>& pieces);
