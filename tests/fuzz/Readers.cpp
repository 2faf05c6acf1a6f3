#include "Readers.h"

#include <sys/mman.h>
#include <unistd.h>
#include <zlib.h>

#include <string>

#include "engine/render/ImageFile.h"
#include "engine/render/Sheet.h"
#include "engine/text/BitmapFont.h"
#include "engine/text/Face.h"
#include "engine/text/TextLayout.h"

namespace {

void readPicture(std::string_view bytes) {
    decodeImage(bytes);
}

// The same with the bytes packed, so that the fuzzer need not learn to compress.
void readPackedTexture(std::string_view bytes) {
    uLongf length = compressBound(bytes.size());
    std::string file("CCZ!\0\0\0\1\0\0\0\0", 12);
    for (int shift : {24, 16, 8, 0}) file += static_cast<char>(bytes.size() >> shift);
    file.resize(16 + length);
    compress2(reinterpret_cast<Bytef*>(&file[16]), &length, reinterpret_cast<const Bytef*>(bytes.data()),
              bytes.size(), 1);
    decodeImage(std::string_view(file).substr(0, 16 + length));
}

void readSheet(std::string_view bytes) {
    parseSheet(bytes);
}

void readBitmapFont(std::string_view bytes) {
    BitmapFont::parse(bytes, "fonts/");
}

void readFont(std::string_view bytes) {
    int file = memfd_create("font", MFD_CLOEXEC);
    bool written = write(file, bytes.data(), bytes.size()) == static_cast<ssize_t>(bytes.size());
    auto face = written ? Face::open("/proc/self/fd/" + std::to_string(file)) : nullptr;
    for (char32_t character : U"A你é") {
        if (!face) break;
        unsigned glyph = face->glyph(character);
        face->advance(glyph);
        face->render(glyph, 20 * 64, 64);
    }
    face.reset();
    close(file);
}

void layOutText(std::string_view bytes) {
    TextStyle style;
    style.font = &Font::named("DejaVu Sans");
    style.box.width = 100;
    TextLayout().set(bytes, style);
}

constexpr Reader all[] = {
    {"picture", readPicture}, {"texture", readPackedTexture},
    {"sheet", readSheet},     {"bitmapfont", readBitmapFont},
    {"font", readFont},       {"text", layOutText},
};

}  // namespace

std::span<const Reader> readers() {
    return all;
}
