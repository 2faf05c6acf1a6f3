/*
 * Cuts and trims text by moving views over it, so the text must outlive the results.
 */
#include "engine/data/Lines.h"

std::string_view takeUntil(std::string_view& text, char end) {
    std::size_t length = text.find(end);
    std::string_view taken = text.substr(0, length);
    // Without `end`, npos + 1 would wrap to 0 and a caller's loop would not finish.
    text.remove_prefix(length == text.npos ? text.size() : length + 1);
    return taken;
}

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r";
    std::size_t first = text.find_first_not_of(blanks);
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}
