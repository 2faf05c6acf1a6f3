#include "src/app/widgets/TypedText.h"

#include <algorithm>

#include "engine/data/Utf8.h"
#include "src/display/UILabel.h"

std::string oneLine(std::string_view typed, float fontSize, float width) {
    constexpr float narrowestLetter = 0.2f;
    std::u32string letters = decodeUtf8(typed);
    std::ranges::replace_if(letters, [](char32_t letter) { return letter < U' '; }, U' ');
    // No more than could possibly fit is ever measured.
    std::size_t kept = std::min(letters.size(), static_cast<std::size_t>(width / fontSize / narrowestLetter));
    for (UILabel probe({}, fontSize);;) {
        probe.setText(encodeUtf8(letters.substr(0, kept)) + (kept < letters.size() ? "…" : ""));
        float share = width / std::max(probe.size().width, 1.0f);
        if (share >= 1 || kept == 0) return probe.text();
        kept = std::min(kept - 1, static_cast<std::size_t>(static_cast<float>(kept) * share));
    }
}
