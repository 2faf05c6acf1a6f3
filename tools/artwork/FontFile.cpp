/*
 * Takes a face's table directory from the collection, appends each table it lists and rewrites the
 * offsets to suit the new file. The whole collection is held in memory, and nothing is written
 * until the face is complete.
 */
#include "tools/artwork/FontFile.h"

#include <cstdint>
#include <fstream>
#include <iterator>
#include <stdexcept>

namespace {

// Fonts are big-endian throughout.
std::uint32_t read32(const std::string& bytes, std::size_t at) {
    if (at + 4 > bytes.size()) throw std::runtime_error("the font collection is cut off");
    std::uint32_t value = 0;
    // Through unsigned char, as a negative char would set all the higher bits.
    for (int i = 0; i < 4; ++i) value = value << 8 | static_cast<unsigned char>(bytes[at + i]);
    return value;
}

void write32(std::string& bytes, std::size_t at, std::uint32_t value) {
    for (int i = 3; i >= 0; --i, value >>= 8) bytes[at + i] = static_cast<char>(value & 0xff);
}

}  // namespace

void extractFace(const std::string& collection, unsigned face, const std::string& file) {
    std::ifstream in(collection, std::ios::binary);
    std::string bytes{std::istreambuf_iterator<char>(in), {}};
    // A file that can't be opened reads as empty and ends here too.
    if (bytes.substr(0, 4) != "ttcf" || face >= read32(bytes, 8))
        throw std::runtime_error("no such font collection or face: " + collection);

    // A face is a table directory whose offsets count from the start of the collection.
    std::size_t directory = read32(bytes, 12 + 4 * face);
    // The count has 16 bits; the shift drops the field after it.
    std::size_t tables = read32(bytes, directory + 4) >> 16;
    std::string font = bytes.substr(directory, 12 + 16 * tables);
    for (std::size_t i = 0; i < tables; ++i) {
        std::size_t record = 12 + 16 * i;
        std::size_t from = read32(font, record + 8), length = read32(font, record + 12);
        // append would silently shorten a table that runs past the end.
        if (from + length > bytes.size()) throw std::runtime_error("the font collection is cut off");
        // Set before appending, while the size is still the table's start.
        write32(font, record + 8, static_cast<std::uint32_t>(font.size()));
        font.append(bytes, from, length);
        // Tables start at multiples of 4: 4098 bytes grow to 4100, filled with zeros.
        font.resize((font.size() + 3) / 4 * 4);
    }
    std::ofstream out(file, std::ios::binary);
    if (!out.write(font.data(), static_cast<std::streamsize>(font.size())))
        throw std::runtime_error("cannot write " + file);
}
