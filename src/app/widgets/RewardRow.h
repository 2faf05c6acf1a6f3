#pragma once

#include <string>
#include <vector>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"

class Icon;

// What a reward gives: its row in the table of its kind, its name, and the colour of its rarity.
Value rowOfReward(const AwardEntry& reward);
std::string rewardName(const AwardEntry& reward);
Color rewardColor(const AwardEntry& reward);

// Where a row of rewards writes how many there are. Heroes and seals come singly.
enum class RewardCount {
    OnItems,
    OnItemsAndEquipment,
    Beside,  // "x3" to the right of every icon, for icons that are too small to hold it
};

struct RewardRowStyle {
    float pitch = 90;
    float scale = 0.8f;
    // The row's place is its middle, not that of its first icon.
    bool centred = false;
    // Under the icons.
    bool names = false;
    RewardCount count = RewardCount::OnItems;
    // With a width, a row that is longer scrolls sideways in a window of that width.
    float width = 0;
};

// Rewards of any kind side by side, each with its icon's own tap. An entry with the id 0 leaves its
// place empty, so the reader of RewardSlot decides whether the row has gaps.
//
//     addRewards(cell, RewardSlot::inPlace(row, 4), {60, -15}, {.pitch = 75, .scale = 0.6f});
//     addRewards(this, RewardSlot::fromList(stage["passProp"]), {320, 400}, {.centred = true});
class RewardRow : public Node {
public:
    explicit RewardRow(const RewardRowStyle& style = {}) : style_(style) {}

    // In the place of what it showed before.
    void show(const AwardList& rewards);
    // One for each reward, null for an empty place: for marks and other taps.
    const std::vector<Icon*>& icons() const { return icons_; }

private:
    // The node that the icons go to, whose origin is the middle of the first.
    Node* addStrip(int places);
    Icon* addIcon(Node* strip, const AwardEntry& reward, float x) const;

    RewardRowStyle style_;
    std::vector<Icon*> icons_;
};

RewardRow* addRewards(Node* parent, const AwardList& rewards, Vec2 place, const RewardRowStyle& style = {});
