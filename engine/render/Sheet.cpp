/*
 * Turns a property list into named Pictures, and reads from it how the texture's colours are
 * stored. A key and its value are siblings in such XML, so lookups go through valueOf(). A missing
 * key yields an empty node, which further lookups accept and which reads as zeros or false. No
 * errors are reported: a frame without a usable rectangle ends up with no width or height and is
 * dropped by sensible().
 */
#include "engine/render/Sheet.h"

#include <array>
#include <charconv>
#include <cmath>
#include <cstring>
#include <pugixml.hpp>

namespace {

// The value behind a key of a dictionary; an empty node when it has no such key.
pugi::xml_node valueOf(pugi::xml_node dictionary, const char* key) {
    for (pugi::xml_node entry : dictionary.children("key"))
        if (std::strcmp(entry.child_value(), key) == 0) return entry.next_sibling();
    return {};
}

// The numbers of a text like "{{2,2},{90,88}}", in their order; 0 for those it lacks.
std::array<float, 4> numbers(pugi::xml_node node) {
    std::array<float, 4> found{};
    std::string_view text = node.child_value();
    // Skips braces and commas up to the next number, reads it and cuts it off: "{3,-4}" gives 3,
    // -4, 0, 0.
    for (float& number : found) {
        std::size_t start = text.find_first_of("-.0123456789");
        if (start == text.npos) break;
        text.remove_prefix(start);
        auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (problem != std::errc{}) break;
        text.remove_prefix(end - text.data());
    }
    return found;
}

// A boolean is the element's name, not its text. A missing key has an empty name and so counts as
// false.
bool isTrue(pugi::xml_node node) {
    return std::strcmp(node.name(), "true") == 0;
}

// Layout 3 has other names than layout 2 for the same things.
Picture readFrame(pugi::xml_node frame) {
    // The presence of textureRect decides which set of names is used for the whole frame.
    bool third = bool(valueOf(frame, "textureRect"));
    auto place = numbers(valueOf(frame, third ? "textureRect" : "frame"));
    auto offset = numbers(valueOf(frame, third ? "spriteOffset" : "offset"));
    auto whole = numbers(valueOf(frame, third ? "spriteSourceSize" : "sourceSize"));
    Picture picture;
    picture.corner = {place[0], place[1]};
    picture.rotated = isTrue(valueOf(frame, third ? "textureRotated" : "rotated"));
    // Without a usable whole size the frame counts as untrimmed. A 90 x 88 part of a 100 x 100
    // whole with offset {1,-2} gets visible.x = 10 / 2 + 1 = 6 and visible.y = 12 / 2 - 2 = 4.
    picture.size = whole[0] > 0 && whole[1] > 0 ? Size{whole[0], whole[1]} : Size{place[2], place[3]};
    // The offset is that of the middle of the kept part from the middle of the whole.
    picture.visible = {(picture.size.width - place[2]) / 2 + offset[0],
                       (picture.size.height - place[3]) / 2 + offset[1], place[2], place[3]};
    return picture;
}

// The returned node points into the document, which the caller must keep alive while using it.
pugi::xml_node load(pugi::xml_document& document, std::string_view text) {
    document.load_buffer(text.data(), text.size());
    return document.child("plist").child("dict");
}

bool sensible(const Picture& picture) {
    const float limit = 16384;
    return picture.corner.x >= 0 && picture.corner.y >= 0 && picture.visible.width > 0 &&
           picture.visible.height > 0 && picture.size.width <= limit && picture.size.height <= limit &&
           std::abs(picture.visible.x) <= limit && std::abs(picture.visible.y) <= limit;
}

}  // namespace

SheetFrames parseSheet(std::string_view text) {
    pugi::xml_document document;
    SheetFrames frames;
    for (pugi::xml_node key : valueOf(load(document, text), "frames").children("key")) {
        pugi::xml_node entry = key.next_sibling();
        Picture picture = readFrame(entry);
        // This skips the frame's aliases too, as they would share its picture.
        if (!sensible(picture)) continue;
        frames.emplace_back(key.child_value(), picture);
        for (pugi::xml_node alias : valueOf(entry, "aliases").children("string"))
            frames.emplace_back(alias.child_value(), picture);
    }
    return frames;
}

Alpha sheetAlpha(std::string_view text) {
    pugi::xml_document document;
    pugi::xml_node multiplied = valueOf(valueOf(load(document, text), "metadata"), "premultiplyAlpha");
    // A list without the key is told apart from one that says false.
    if (!multiplied) return Alpha::Unknown;
    return isTrue(multiplied) ? Alpha::Multiplied : Alpha::Straight;
}
