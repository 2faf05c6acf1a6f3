#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"
#include "src/data/Price.h"
#include "src/enum/LabelColor.h"

// Something that a step of growth uses up, and how many of it the player has.
struct Need {
    // Items, counted in the bag.
    Need(const Price& price);
    // Spare heroes or equipment; `num` is how many are needed, a hero's `addValue` its frame.
    Need(const AwardEntry& needed, std::int64_t heldNow) : thing(needed), held(heldNow) {}

    bool isMet() const { return held >= thing.num; }

    AwardEntry thing;
    std::int64_t held;
};

struct NeedStyle {
    float pitch = 110;
    float scale = 0.75f;
    // The row's place is its middle, or else that of its first icon.
    bool centred = true;
    Color met = COLOR_GREEN;
    Color lacking = COLOR_RED_DEEP;
};

// The icons of what a step needs, each with "held/needed" under it.
//
//     needs_ = add<NeedRow>();
//     needs_->setPosition(320, 330);
//     needs_->show(pricesInSlots(level, 3, "need", "num"));
class NeedRow : public Node {
public:
    explicit NeedRow(const NeedStyle& style = {}) : style_(style) {}

    // In the place of what it showed before.
    void show(const std::vector<Need>& needs);
    void show(const Prices& items) { show(std::vector<Need>(items.begin(), items.end())); }
    void clear() { removeAllChildren(); }

private:
    NeedStyle style_;
};
