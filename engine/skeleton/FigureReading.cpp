/*
 * Gives the readers of a figure their shared lookups and spellings. Names are turned into numbers,
 * with -1 for unknown ones, while the functions in `spelling` turn values of the file into bounded
 * floats, colours, mixes and rules.
 */
#include "engine/skeleton/FigureReading.h"

#include <algorithm>
#include <charconv>
#include <utility>

int FigureReading::Names::add(std::string name, std::size_t place) {
    // An existing name keeps its number: after adding "leg" as 3, adding it as 5 returns 3 again.
    return places_.try_emplace(std::move(name), static_cast<int>(place)).first->second;
}

int FigureReading::Names::find(std::string_view name) const {
    auto found = places_.find(name);
    return found == places_.end() ? -1 : found->second;
}

void FigureReading::complain(std::string_view what, std::string_view name) {
    problems.insert(std::string(what) + " " + std::string(name));
}

int FigureReading::attachmentName(std::string name) {
    // The count serves as the next number; a known name leaves it unchanged, so numbers run from 0
    // without gaps.
    return attachmentNames.add(std::move(name), attachmentNames.size());
}

const Attachment* FigureReading::findAttachment(std::string_view skin, int slot, int name) const {
    int place = skins.find(skin);
    return place < 0 ? nullptr : data.skins[static_cast<std::size_t>(place)].find(slot, name);
}

namespace spelling {

float number(const Value& value, float otherwise) {
    constexpr double limit = 1e6;
    return static_cast<float>(std::clamp(value.number(otherwise), -limit, limit));
}

void readColor(std::string_view text, std::span<float> color) {
    for (float& part : color) {
        // Stays 255 when the text has run out or the pair is no hexadecimal number: "ff80" gives
        // 1, about 0.5, then 1 for the rest.
        std::uint8_t value = 255;
        if (text.size() >= 2) {
            std::from_chars(text.data(), text.data() + 2, value, 16);
            text.remove_prefix(2);
        }
        part = static_cast<float>(value) / 255;
    }
}

Color4 colorOf(const Value& text) {
    Color4 color = {1, 1, 1, 1};
    readColor(text.view(), color);
    return color;
}

std::array<float, 6> mixesOf(const Value& entry) {
    // Y falls back on X: with just "mixX" at 0.5 both places get 0.5, and the scales work alike.
    float x = number(entry["mixX"], number(entry["translateMix"], 1));
    float scaleX = number(entry["mixScaleX"], number(entry["scaleMix"], 1));
    return {number(entry["mixRotate"], number(entry["rotateMix"], 1)),
            x,
            number(entry["mixY"], x),
            scaleX,
            number(entry["mixScaleY"], scaleX),
            number(entry["mixShearY"], number(entry["shearMix"], 1))};
}

SkeletonData::Reach readReach(const Value& entry) {
    return {number(entry["mix"], 1),    number(entry["softness"]),   entry["bendPositive"].boolean(true),
            entry["stretch"].boolean(), entry["compress"].boolean(), entry["uniform"].boolean()};
}

}  // namespace spelling
