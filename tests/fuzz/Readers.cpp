/*
 * Feeds arbitrary bytes to the engine's readers, one function for each format, and hands them out
 * by name through readers(). Results are mostly thrown away: a reader passes if it neither crashes
 * nor aborts, whatever it makes of the input. Some go further and use what was read, because
 * damage may show only when a glyph is drawn or a figure is posed.
 */
#include "Readers.h"

#include <sys/mman.h>
#include <unistd.h>
#include <zlib.h>

#include <cstdlib>
#include <string>

#include "engine/data/Settings.h"
#include "engine/data/Table.h"
#include "engine/render/ImageFile.h"
#include "engine/render/Sheet.h"
#include "engine/skeleton/SkeletonPose.h"
#include "engine/skeleton/SkeletonReader.h"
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
    // The length is given because the header holds zero bytes, at which the string would otherwise
    // end.
    std::string file("CCZ!\0\0\0\1\0\0\0\0", 12);
    // The unpacked size, highest byte first: 258 bytes become 0, 0, 1, 2.
    for (int shift : {24, 16, 8, 0}) file += static_cast<char>(bytes.size() >> shift);
    // Room for the worst case behind the 16 bytes of header. compress2 then sets length to what it
    // really used, and the rest is cut off below.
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
    // Face::open takes a path, so the bytes go into a file in memory that can be reached under
    // /proc/self/fd.
    int file = memfd_create("font", MFD_CLOEXEC);
    bool written = write(file, bytes.data(), bytes.size()) == static_cast<ssize_t>(bytes.size());
    auto face = written ? Face::open("/proc/self/fd/" + std::to_string(file)) : nullptr;
    for (char32_t character : U"A你é") {
        if (!face) break;
        unsigned glyph = face->glyph(character);
        face->advance(glyph);
        face->render(glyph, 20 * 64, 64);
    }
    // The face goes before the file that it was opened from is closed.
    face.reset();
    close(file);
}

void layOutText(std::string_view bytes) {
    TextStyle style;
    style.font = &Font::named("DejaVu Sans");
    style.box.width = 100;
    TextLayout().set(bytes, style);
}

// What was read can be written and read again.
void readValue(std::string_view bytes) {
    Value value = Value::parse(bytes);
    // Aborting turns a wrong result into a crash, which a fuzzer notices.
    if (!value.isAbsent() && Value::parse(value.toJson()).kind() != value.kind()) std::abort();
    Table table(value);
    for (const Value& row : table) {
        // Each row has to be found again by its own id.
        if (table.find(row["id"]).isAbsent()) std::abort();
    }
    for (const auto& [key, entry] : value.members()) {
        entry.decoded();
        entry.integer();
        entry.text();
    }
}

void readSettings(std::string_view bytes) {
    Settings().readText(bytes);
}

Atlas readFigurePictures(std::string_view bytes) {
    // No pictures are loaded; the atlas is read with null in their place.
    return readAtlas(bytes, [](const std::string&, Alpha) { return nullptr; });
}

void readFigureAtlas(std::string_view bytes) {
    readFigurePictures(bytes);
}

// Plays all animations and looks at every mesh, too.
void readFigure(std::string_view bytes) {
    std::set<std::string> problems;
    auto data = readSkeleton(Value::parse(bytes), readFigurePictures("\na.png\nsize:9,9\na\nbounds:1,1,4,4"),
                             problems);
    if (!data) return;
    SkeletonPose pose;
    pose.take(*data, nullptr, 0);
    for (const auto& animation : data->animations) {
        // Start, middle and end: an animation of 2 seconds is posed at 0, 0.6 and 2.
        for (float part : {0.0f, 0.3f, 1.0f}) {
            pose.take(*data, &animation, animation.seconds * part);
            for (const auto& [key, attachment] : data->skins.front().attachments) {
                // The upper 32 bits of the key are the slot, so 0x300000001 belongs to slot 3.
                int slot = static_cast<int>(key >> 32);
                if (attachment.mesh)
                    pose.corners(attachment, slot, data->slots[static_cast<std::size_t>(slot)].bone);
            }
        }
    }
}

// The names are also those of the folders in tests/fuzz/finds, by which FindsTest picks the
// reader.
constexpr Reader all[] = {
    {"value", readValue},     {"settings", readSettings},     {"atlas", readFigureAtlas},
    {"skeleton", readFigure}, {"picture", readPicture},       {"texture", readPackedTexture},
    {"sheet", readSheet},     {"bitmapfont", readBitmapFont}, {"font", readFont},
    {"text", layOutText},
};

}  // namespace

std::span<const Reader> readers() {
    return all;
}
