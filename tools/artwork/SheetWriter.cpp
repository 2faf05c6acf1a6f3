/*
 * Each frame of the sheet is painted into a piece of its own, the pieces are packed into one
 * texture, and a property list then records where each one landed. Packing comes first because the
 * list is filled from the positions and sizes the pieces hold after it.
 */
#include "tools/artwork/SheetWriter.h"

#include <fstream>
#include <stdexcept>

#include "tools/artwork/Piece.h"

void writeSheet(const Sheet& sheet, const std::string& file) {
    std::vector<Piece> pieces;
    for (const Picture& picture : sheet.frames) {
        pieces.emplace_back(picture.path, picture.width, picture.height);
        paint(*pieces.back().brush, picture.recipe);
    }
    auto texture = packPieces(pieces);
    texture->save(file + ".png");

    std::ofstream list(file + ".plist");
    auto entry = [&list](const char* key, auto... parts) {
        list << "<key>" << key << "</key><string>";
        (list << ... << parts) << "</string>";
    };
    list << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist "
            "version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
    for (const Piece& piece : pieces) {
        double w = piece.brush->width(), h = piece.brush->height();
        list << "<key>" << piece.name << "</key><dict>";
        // Worked example: a 100 by 80 picture left with 40 by 30 at left 10, top 20 gets the
        // offset {-20,5}, from 10 + 20 - 50 and 40 - 20 - 15.
        entry("frame", "{{", piece.x, ',', piece.y, "},{", piece.width, ',', piece.height, "}}");
        // From the middle of the whole picture to the middle of what was left, y upwards.
        entry("offset", '{', piece.left + piece.width / 2.0 - w / 2, ',',
              h / 2 - piece.top - piece.height / 2.0, '}');
        list << "<key>rotated</key><false/>";
        entry("sourceColorRect", "{{", piece.left, ',', piece.top, "},{", piece.width, ',', piece.height,
              "}}");
        entry("sourceSize", '{', w, ',', h, '}');
        list << "</dict>\n";
    }
    list << "</dict>\n<key>metadata</key>\n<dict><key>format</key><integer>2</integer>";
    entry("size", '{', texture->width(), ',', texture->height(), '}');
    // Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole name is kept.
    entry("textureFileName", file.substr(file.rfind('/') + 1), ".png");
    list << "</dict>\n</dict>\n</plist>\n";
    // Flushing brings out errors still hidden in the buffer; a failed open is caught here too,
    // after the texture was saved.
    if (!list.flush()) throw std::runtime_error("cannot write " + file + ".plist");
}
