/*
 * Turns colour words into channel values and shifts colours in tone or hue. A word is split into a
 * base and its trailing signs. A palette name is swapped for its hexadecimal text, so both ways of
 * writing go through the same parser, and the signs are applied to its result. Words that cannot
 * be read end in a std::runtime_error, not in a substitute colour.
 */
#include "tools/artwork/Colour.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>
#include <string>

namespace {

// The house palette. Everything that is drawn takes its colours from here, or from
// an id's own colours, which are mixed with these.
const std::map<std::string_view, std::string_view> PALETTE{
    {"night", "#1d2350"},
    {"dusk", "#39407e"},
    {"deep", "#10142f"},
    // What texts stand on. Any lighter, and the red of the best heroes' names sinks into it.
    {"board", "#0c113c"},
    {"ink", "#1b1233"},
    {"gold", "#f3b843"},
    {"brass", "#b97a2b"},
    {"silver", "#c3cfe0"},
    {"iron", "#7d8aa5"},
    {"steel", "#9fb4d0"},
    {"bronze", "#c98249"},
    {"wood", "#9a6238"},
    {"bark", "#6d4229"},
    {"leather", "#a8683c"},
    {"paper", "#f7e7c3"},
    {"cream", "#fff4dc"},
    {"white", "#ffffff"},
    {"black", "#0b0913"},
    {"red", "#e2453c"},
    {"coral", "#ff7a5c"},
    {"orange", "#f88a1d"},
    {"yellow", "#ffd83f"},
    {"lime", "#a5e04a"},
    {"green", "#4cba5a"},
    {"leaf", "#3d9a5f"},
    {"teal", "#27b7a6"},
    {"sky", "#58c6f2"},
    {"blue", "#3c7fe0"},
    {"indigo", "#4b50c8"},
    {"purple", "#9a4fe0"},
    {"pink", "#ff8fc4"},
    {"rose", "#e0517f"},
    {"stone", "#8f93a8"},
    {"sand", "#e3c288"},
    {"skin", "#ffd9b8"},
    {"ice", "#c7f0ff"},
    {"fire", "#ff6a1f"},
    {"shadow", "#4a3a78"},
    {"wine", "#8f2747"},
    {"moss", "#6f8f47"},
    // The ten grades of heroes, items and equipment.
    {"grade1", "#a3acbd"},
    {"grade2", "#4bc25a"},
    {"grade3", "#2f9fe8"},
    {"grade4", "#b54be0"},
    {"grade5", "#f78d1e"},
    {"grade6", "#e5332f"},
    {"grade7", "#ffd534"},
    {"grade8", "#2fe3dd"},
    {"grade9", "#ff8cc6"},
    {"grade10", "#f4f4ff"},
};

int hexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    throw std::runtime_error("not a hexadecimal digit");
}

// With three digits each one counts twice, so "8" is read as 88 and gives 136 / 255, about 0.53.
// Alpha stays 1 unless there are eight digits.
Colour fromHex(std::string_view digits) {
    double channel[4] = {0, 0, 0, 1};
    std::size_t width = digits.size() == 3 ? 1 : 2;
    if (digits.size() != 3 && digits.size() != 6 && digits.size() != 8)
        throw std::runtime_error("not a colour: #" + std::string(digits));
    for (std::size_t i = 0; i * width < digits.size(); ++i) {
        int high = hexDigit(digits[i * width]);
        int low = width == 1 ? high : hexDigit(digits[i * width + 1]);
        channel[i] = (high * 16 + low) / 255.0;
    }
    return {channel[0], channel[1], channel[2], channel[3]};
}

}  // namespace

Colour Colour::named(std::string_view name) {
    // For "gold+-" this is "+-". In a word made of signs alone nothing else is found, and npos + 1
    // is 0, so the whole word counts as signs and the empty name is refused below.
    const std::string_view signs = name.substr(name.find_last_not_of("+-") + 1);
    name.remove_suffix(signs.size());
    if (!name.empty() && name.front() != '#') {
        auto found = PALETTE.find(name);
        if (found == PALETTE.end()) throw std::runtime_error("unknown colour: " + std::string(name));
        name = found->second;
    }
    if (name.empty()) throw std::runtime_error("a colour is missing");
    return fromHex(name.substr(1)).toned(signs);
}

// The signs work one after the other and do not cancel out: a red of 0.5 becomes 0.65 with "+",
// and then about 0.48 with "-". Any character other than "+" darkens.
Colour Colour::toned(std::string_view signs) const {
    Colour colour = *this;
    for (char sign : signs) colour = sign == '+' ? colour.light(0.3) : colour.dark(0.4);
    return colour;
}

Colour Colour::turned(double degrees) const {
    // A rotation around the grey axis: cheap, and keeps the brightness roughly.
    double angle = degrees * M_PI / 180, c = std::cos(angle), s = std::sin(angle) / std::sqrt(3.0);
    // The three weights add up to 1, so greys stay as they are. At 120 degrees they are 0, 0 and
    // 1, which turns pure red into pure green. At other angles a weight can be negative, hence the
    // clamp.
    double same = c + (1 - c) / 3, before = (1 - c) / 3 - s, after = (1 - c) / 3 + s;
    auto channel = [](double value) { return std::clamp(value, 0.0, 1.0); };
    return {channel(r * same + g * before + b * after), channel(r * after + g * same + b * before),
            channel(r * before + g * after + b * same), a};
}
