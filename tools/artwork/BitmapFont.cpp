/*
 * Draws each character on a square piece of its own, packs the pieces into one texture and then
 * writes the table that tells where each one lies. The packing has to come first, because the
 * table reads the places and sizes from the pieces.
 */
#include "tools/artwork/BitmapFont.h"

#include <cmath>
#include <fstream>
#include <stdexcept>

#include "tools/artwork/Piece.h"
#include "tools/artwork/Recipe.h"

void writeBitmapFont(const std::string& words, const std::string& file) {
    Step step(words);
    double size = step.number("size", 46);
    Brush::Lettering style;
    style.size = size;
    style.top = step.colour("top", "yellow+"), style.bottom = step.colour("bottom", "orange");
    style.line = step.colour("line", "ink");
    style.outline = size * 0.08;

    // At size 46 the square is 69 wide, which leaves room for an outline of 3.68 on each side.
    int room = static_cast<int>(size * 1.5);
    std::vector<Piece> pieces;
    // Goes byte by byte, so the characters must be single-byte ones such as digits.
    for (char character : step.text(0)) {
        pieces.emplace_back(std::string(1, character), room, room);
        pieces.back().brush->letters(pieces.back().name, room / 2.0, room / 2.0, style);
    }
    auto texture = packPieces(pieces);
    texture->save(file + ".png");

    // Without a slash, npos + 1 wraps to 0 and the whole string is the name.
    std::string name = file.substr(file.rfind('/') + 1);
    // At size 46 the height is 50 and above is (69 - 50) / 2 = 9, the rows over the line that
    // yoffset takes off again.
    int height = static_cast<int>(size * 1.1), above = (room - height) / 2;
    std::ofstream out(file + ".fnt");
    out << "info face=\"" << name << "\" size=" << size
        << " bold=0 italic=0 charset=\"\" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=2,2\n"
        << "common lineHeight=" << height << " base=" << std::lround(size * 0.9)
        << " scaleW=" << texture->width() << " scaleH=" << texture->height()
        << " pages=1 packed=0\npage id=0 file=\"" << name << ".png\"\nchars count=" << pieces.size() << '\n';
    for (const Piece& piece : pieces)
        // Outlines of neighbours overlap a little, as in lettering done by hand.
        out << "char id=" << static_cast<int>(piece.name[0]) << " x=" << piece.x << " y=" << piece.y
            << " width=" << piece.width << " height=" << piece.height
            << " xoffset=0 yoffset=" << piece.top - above
            << " xadvance=" << piece.width - std::lround(style.outline) << " page=0 chnl=15\n";
    // A failed opening or write stays in the stream's state, so one test at the end is enough.
    if (!out.flush()) throw std::runtime_error("cannot write " + file + ".fnt");
}
