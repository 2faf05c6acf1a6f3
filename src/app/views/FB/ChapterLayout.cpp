/*
 * Turns the name of a chapter's road picture into the positions of its stages on the map. The
 * table holds the raw places by road; `of` copies them, applies the elite detours and moves
 * everything down by an amount that depends on the number of stages.
 */
#include "src/app/views/FB/ChapterLayout.h"

#include <algorithm>
#include <map>

namespace {

// clang-format off
const std::map<std::string_view, std::vector<Vec2>> roads{
    {"3_1", {{110, 445}, {445, 635}, {185, 800}}},
    {"3_2", {{410, 455}, {390, 780}, {145, 610}}},
    {"5_1", {{290, 375}, {115, 535}, {480, 660}, {80, 770}, {325, 865}}},
    {"5_2", {{435, 380}, {110, 480}, {175, 780}, {460, 865}, {350, 610}}},
    {"5_3", {{385, 495}, {125, 355}, {175, 625}, {445, 745}, {200, 890}}},
    {"10_1", {{205, 460}, {60, 295}, {330, 235}, {470, 405}, {425, 590},
              {80, 548}, {200, 700}, {60, 870}, {240, 870}, {450, 990}}},
    {"10_2", {{290, 230}, {450, 295}, {490, 640}, {330, 540}, {165, 370},
              {70, 560}, {122, 726}, {410, 850}, {85, 900}, {280, 985}}},
    {"10_3", {{495, 280}, {95, 345}, {315, 415}, {510, 515}, {310, 625},
              {75, 625}, {195, 820}, {460, 815}, {290, 950}, {85, 965}}},
};
// clang-format on

// Where the elite roads run a little apart from the normal ones.
constexpr struct {
    std::string_view line;
    // Counted from 1, so stage 5 is places[4].
    std::size_t stage;
    Vec2 place;
} detours[] = {{"pve_lineHard_10_1", 5, {425, 595}},
               {"pve_lineHard_10_1", 6, {80, 545}},
               {"pve_lineHard_10_2", 6, {70, 525}}};

}  // namespace

ChapterLayout ChapterLayout::of(std::string_view line) {
    // "pve_lineNormal_5_2" and "pve_lineHard_5_2" take the road "5_2".
    auto road = roads.find(line.substr(line.find('_', line.find('_') + 1) + 1));
    if (road == roads.end()) return {};
    std::size_t stages = road->second.size();
    ChapterLayout layout{road->second, stages == 10 ? 1170.0f : 940.0f};
    // The detours are written in the table's coordinates and so must be applied before the shift.
    // Stage 5 of "pve_lineHard_10_1" goes from y 590 to 595, and then down to 495.
    for (const auto& detour : detours) {
        if (detour.line == line) layout.places[detour.stage - 1] = detour.place;
    }
    // The shift is 260 for 3 stages, 240 for 5 and 100 for 10. The first stage of "3_1" thus moves
    // from y 445 to 185.
    float shift = stages == 3 ? 260 : stages == 5 ? 240 : 100;
    for (Vec2& place : layout.places) place.y -= shift;
    return layout;
}

Vec2 ChapterLayout::middle() const {
    // The minimum and maximum of an empty range are undefined, so an unknown road must leave here.
    if (places.empty()) return {};
    auto [left, right] = std::ranges::minmax(places, {}, &Vec2::x);
    auto [bottom, top] = std::ranges::minmax(places, {}, &Vec2::y);
    return {(left.x + right.x) / 2, (bottom.y + top.y) / 2};
}
