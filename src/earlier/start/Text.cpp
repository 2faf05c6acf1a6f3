/*
 * Measures, cuts and converts text held as UTF-8 bytes. Only utf8charbytes checks that a character
 * is well formed and throws when it is not; the other functions trust the first byte's told
 * length, or skip continuation bytes, and carry on with broken input. File names, hex digits and
 * web colours are handled as plain bytes.
 */
#include "src/earlier/start/Text.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace {

unsigned byteAt(std::string_view text, std::size_t index) {
    return static_cast<unsigned char>(text[index]);
}

// The length of a character as its first byte tells it. Nothing is checked; a byte that begins
// no character counts as one.
std::size_t toldLength(unsigned first) {
    return first < 0xc0 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : first < 0xf8 ? 4 : first < 0xfc ? 5 : 6;
}

}  // namespace

std::size_t earlier::utfstrlen(std::string_view text) {
    // Continuation bytes have the form 10xxxxxx, so counting all others counts the characters.
    return static_cast<std::size_t>(
        std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xc0) != 0x80; }));
}

std::size_t earlier::utf8charbytes(std::string_view text, std::size_t position) {
    const std::runtime_error cutShort("UTF-8 string terminated early");
    const std::runtime_error invalid("Invalid UTF-8 character");
    // Positions start at 1, so 0 is refused before it is subtracted from.
    if (position < 1 || position > text.size()) throw cutShort;
    text.remove_prefix(position - 1);
    unsigned first = byteAt(text, 0);
    // The bytes 0x80 to 0xbf only continue a character, and 0xc0 and 0xc1 could only begin a
    // needlessly long form.
    if (first == 0 || (first >= 0x80 && first < 0xc2) || first > 0xf4) throw invalid;
    std::size_t length = toldLength(first);
    if (length > text.size()) throw cutShort;

    // The second byte rules out what could be written shorter, surrogates, and what lies beyond
    // the last character.
    unsigned low = first == 0xe0 ? 0xa0 : first == 0xf0 ? 0x90 : 0x80;
    unsigned high = first == 0xed ? 0x9f : first == 0xf4 ? 0x8f : 0xbf;
    for (std::size_t i = 1; i < length; ++i) {
        if (byteAt(text, i) < low || byteAt(text, i) > high) throw invalid;
        // The narrow limits hold for the second byte alone; later ones may be anything from 0x80
        // to 0xbf.
        low = 0x80;
        high = 0xbf;
    }
    return length;
}

// Both places count characters from 1 and are included. In "aéb", 2 to 2 begins at byte 1 and ends
// at byte 3, which gives "é". If either place is never met, as with a last of -1, the whole text
// comes back.
std::string earlier::utf8sub(std::string_view text, int first, int last) {
    constexpr std::size_t unknown = std::string_view::npos;
    std::size_t begin = unknown;
    std::size_t end = unknown;
    std::size_t at = 0;
    for (int character = 1; at < text.size(); ++character) {
        if (character == first) begin = at;
        // The limit keeps a character that is cut off at the end from reaching past the text.
        at = std::min(at + toldLength(byteAt(text, at)), text.size());
        if (character == last) end = at;
        if (begin != unknown && end != unknown)
            return std::string(text.substr(begin, std::max(begin, end) - begin));
    }
    return std::string(text);
}

std::pair<std::vector<std::string>, std::size_t> earlier::fixStrLen(std::string_view text) {
    std::vector<std::string> characters;
    // Each step moves by the size of the piece just stored, which is at least one byte, so the
    // loop ends and the pieces together are the whole text. The number returned beside them counts
    // bytes.
    for (std::size_t at = 0; at < text.size(); at += characters.back().size()) {
        unsigned first = byteAt(text, at);
        characters.emplace_back(text.substr(at, first < 0xf8 ? toldLength(first) : 1));
    }
    return {std::move(characters), text.size()};
}

// The separator also follows the last byte: 0A and FF with a blank give "0A FF ".
std::string earlier::string::tohex(std::string_view bytes, std::string_view separator) {
    std::string digits;
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        digits += "0123456789ABCDEF"[byteAt(bytes, i) >> 4];
        digits += "0123456789ABCDEF"[byteAt(bytes, i) & 15];
        digits += separator;
    }
    return digits;
}

bool earlier::string::startwith(std::string_view text, std::string_view start) {
    return text.starts_with(start);
}

bool earlier::string::endwith(std::string_view text, std::string_view end) {
    // An empty ending fits only an empty text, unlike the standard ends_with.
    return end.empty() ? text.empty() : text.ends_with(end);
}

std::string earlier::fileExt(std::string_view name) {
    // The first dot counts, so "a.tar.gz" has the ending "tar.gz" and fileBaseName gives "a".
    std::size_t dot = name.find('.');
    return std::string(dot == name.npos ? "" : name.substr(dot + 1));
}

std::string earlier::fileBaseName(std::string_view name) {
    return std::string(name.substr(0, name.find('.')));
}

Color earlier::colorFromWeb(std::string_view text) {
    constexpr std::size_t digits = 6;
    // Goes from the last "#" back to the first until six hex digits follow one, so "#ff8000#zz"
    // still gives 255, 128, 0. Without such a code the colour is black.
    for (std::size_t sign = text.rfind('#'); sign != text.npos; sign = text.substr(0, sign).rfind('#')) {
        std::string_view code = text.substr(sign + 1, digits);
        unsigned rgb = 0;
        auto [end, error] = std::from_chars(code.data(), code.data() + code.size(), rgb, 16);
        // Parsing stops at the first character that is no hex digit, so reaching the sixth place
        // proves that all six were read.
        if (error == std::errc() && end == code.data() + digits)
            return {static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8),
                    static_cast<std::uint8_t>(rgb)};
    }
    return {0, 0, 0};
}

std::vector<std::string> earlier::cutText(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    std::size_t width = 1;
    // Moving by whole characters keeps the separator from being found inside a longer one.
    for (std::size_t at = 0; at < text.size(); at += width) {
        // A byte that begins no character is taken to be as wide as the character before it.
        auto first = static_cast<unsigned char>(text[at]);
        if (first >= 0x01 && first <= 0x7F) width = 1;
        if (first >= 0xC0 && first <= 0xF7) width = first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
        if (text[at] != separator) continue;
        pieces.emplace_back(text.substr(start, at - start));
        start = at + 1;
    }
    // "a,,b," gives "a", an empty piece and "b": gaps are kept, but nothing is added after a final
    // separator.
    if (start < text.size()) pieces.emplace_back(text.substr(start));
    return pieces;
}
