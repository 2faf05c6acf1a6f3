#pragma once

#include <cstdint>
#include <functional>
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
    bool operator==(const Need&) const = default;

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

// The icons of what a step needs, each with "held/needed" under it, which follows the models.
//
//     needs_ = add<NeedRow>();
//     needs_->setPosition(320, 330);
//     needs_->show(pricesInSlots(level, 3, "need", "num"));
class NeedRow : public Node {
public:
    explicit NeedRow(const NeedStyle& style = {});

    // Each in the place of what it showed before. Needs of other things than items are told by a
    // call, which is asked again later.
    void show(const Prices& items);
    void showLive(std::function<std::vector<Need>()> read);
    void clear() { show({}); }

private:
    void draw(const std::vector<Need>& needs);

    NeedStyle style_;
    std::function<std::vector<Need>()> read_;
    std::vector<Need> shown_;
};
