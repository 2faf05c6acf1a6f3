/*
 * Finds by trial the longest beginning of a text that fits with its ellipsis.
 */
#include "engine/scene/OneLine.h"

#include <algorithm>

#include "engine/data/Utf8.h"

void setOneLine(Label& label, std::string_view typed, float width) {
    constexpr float narrowestLetter = 0.2f;
    std::u32string letters = decodeUtf8(typed);
    std::ranges::replace_if(
        letters, [](char32_t letter) { return letter < U' '; }, U' ');
    auto cut = [&](std::size_t kept) {
        label.setText(encodeUtf8(letters.substr(0, kept)) + (kept < letters.size() ? "…" : ""));
        return label.size().width <= width;
    };

    // No more than could possibly fit is ever measured.
    std::size_t most =
        std::min(letters.size(), static_cast<std::size_t>(width / label.fontSize() / narrowestLetter));
    if (cut(most)) return;
    // `most` is known to be too long. With 8 there and 5 letters fitting, it tries 4, 6 and 5.
    std::size_t fitting = 0;
    while (fitting + 1 < most) {
        std::size_t half = (fitting + most) / 2;
        (cut(half) ? fitting : most) = half;
    }
    // The last trial may have been too long, so the best one is set again.
    cut(fitting);
}
