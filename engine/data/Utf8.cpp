/*
 * Converts between UTF-8 bytes and code points. Decoding takes one character at a time off the
 * front of the view until it is empty, so each step has to remove at least one byte.
 */
#include "engine/data/Utf8.h"

namespace {

// Reads the character at the front and takes its bytes off.
char32_t takeCharacter(std::string_view& text) {
    auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    unsigned first = byte(0);
    std::size_t length = first < 0x80       ? 1
                         : first >> 5 == 6  ? 2
                         : first >> 4 == 14 ? 3
                         : first >> 3 == 30 ? 4
                                            : 0;
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    char32_t character = length < 2 ? first : first & (0x7f >> length);
    bool valid = length > 0 && length <= text.size();
    for (std::size_t i = 1; valid && i < length; ++i) {
        valid = byte(i) >> 6 == 2;
        character = character << 6 | (byte(i) & 0x3f);
    }
    // The table refuses forms longer than needed: C0 80 gives 0, below the 0x80 where two bytes
    // begin. Shifting by 11 gives 0x1b for D800 to DFFF, the surrogates. A failure costs one byte,
    // so reading resumes at the next.
    if (!valid || character < smallest[length] || character > 0x10ffff || character >> 11 == 0x1b) {
        length = 1;
        character = 0xfffd;
    }
    text.remove_prefix(length);
    return character;
}

}  // namespace

void decodeUtf8(std::string_view text, std::u32string& characters) {
    characters.clear();
    while (!text.empty()) characters += takeCharacter(text);
}

std::u32string decodeUtf8(std::string_view text) {
    std::u32string characters;
    decodeUtf8(text, characters);
    return characters;
}

std::string encodeUtf8(std::u32string_view characters) {
    std::string text;
    auto add = [&](unsigned byte) { text += static_cast<char>(byte); };
    for (char32_t c : characters) {
        int more = c < 0x80 ? 0 : c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
        constexpr unsigned lead[] = {0, 0xc0, 0xe0, 0xf0};
        // U+20AC has more = 2: first E0 | 2 = E2, then 82 and AC.
        add(lead[more] | (c >> (6 * more)));
        while (more-- > 0) add(0x80 | ((c >> (6 * more)) & 0x3f));
    }
    return text;
}
