#include "src/app/widgets/TypedText.h"

#include <algorithm>

#include "engine/data/Utf8.h"
#include "src/display/UILabel.h"

std::string oneLine(std::string_view typed, float fontSize, float width) {
    constexpr float narrowestLetter = 0.2f;
    std::u32string letters = decodeUtf8(typed);
    std::ranges::replace_if(
        letters, [](char32_t letter) { return letter < U' '; }, U' ');
    UILabel probe({}, fontSize);
    auto cut = [&](std::size_t kept) {
        return encodeUtf8(letters.substr(0, kept)) + (kept < letters.size() ? "…" : "");
    };
    auto fits = [&](std::size_t kept) {
        probe.setText(cut(kept));
        return probe.size().width <= width;
    };

    // No more than could possibly fit is ever measured.
    std::size_t most = std::min(letters.size(), static_cast<std::size_t>(width / fontSize / narrowestLetter));
    if (fits(most)) return cut(most);
    std::size_t fitting = 0;
    while (fitting + 1 < most) {
        std::size_t half = (fitting + most) / 2;
        (fits(half) ? fitting : most) = half;
    }
    return cut(fitting);
}
