/*
 * Lays out reward icons side by side and looks up the table row, name and rarity colour behind a
 * reward. show clears the row, lets addStrip choose between a plain node and a scrolling window,
 * and fills the strip through addIcon. Either way the strip's origin is the middle of the first
 * icon, so the icons are placed alike in both. The style is fixed when the row is made, while
 * icons_ is rebuilt by each show.
 */
#include "src/app/widgets/RewardRow.h"

#include <algorithm>

#include "engine/scene/ScrollView.h"
#include "src/app/widgets/Icon.h"
#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/display/UILabel.h"
#include "src/enum/ClintEnum.h"

namespace {

// How far an icon with its marks, and its name, reach from its middle.
constexpr float iconReach = 60;
constexpr float nameReach = 110;
// No reward has so many parts; only a broken reply names thousands.
constexpr int mostPlaces = 200;

int rarity(const AwardEntry& reward) {
    return toInt(rowOfReward(reward)["rare"], 1);
}

}  // namespace

Value rowOfReward(const AwardEntry& reward) {
    // The reward's type is the index here, so the order must match the numbers in ClintEnum from
    // item to zhouyin. A type outside that range gives an empty Value before the array is touched.
    constexpr const char* tables[] = {"item", "card", "equip", "blood"};
    if (reward.type < ClintEnum::item || reward.type > ClintEnum::zhouyin) return {};
    return tableRow(tables[reward.type], reward.id);
}

std::string rewardName(const AwardEntry& reward) {
    return rowName(rowOfReward(reward));
}

Color rewardColor(const AwardEntry& reward) {
    return LuaUtil::getColorByBasic(rarity(reward));
}

void RewardRow::show(const AwardList& rewards) {
    removeAllChildren();
    icons_.clear();
    // The length counts every entry, empty places too, so gaps take up room in centring and
    // scrolling.
    Node* strip = addStrip(std::min(rewards.length(), mostPlaces));
    for (const AwardEntry& reward : rewards) {
        if (icons_.size() == mostPlaces) break;
        // The number of entries so far is the place of the next one, which is why an empty place
        // must still push a null.
        float x = style_.pitch * static_cast<float>(icons_.size());
        icons_.push_back(reward.id > 0 ? addIcon(strip, reward, x) : nullptr);
    }
}

Node* RewardRow::addStrip(int places) {
    float length = style_.pitch * static_cast<float>(places);
    if (style_.width == 0 || length <= style_.width) {
        auto* strip = add<Node>();
        // Four places at a pitch of 90 are 360 long, so the strip moves to (90 - 360) / 2 = -135
        // and the icons stand at -135, -45, 45 and 135.
        if (style_.centred) strip->setPosition((style_.pitch - length) / 2, 0);
        return strip;
    }
    // The window must leave room for the names below the icons: at a scale of 0.8 it reaches 110 *
    // 0.8 = 88 down and 60 * 0.8 = 48 up, 136 in all.
    float below = (style_.names ? nameReach : iconReach) * style_.scale;
    auto* window = add<ScrollView>(Size{style_.width, below + iconReach * style_.scale},
                                   ScrollView::Direction::Horizontal);
    // The window's offset and the strip's cancel out for a row that isn't centred: -45 + 45 across
    // and -88 + 88 in height, so the first icon stands where it would without scrolling. A centred
    // window has its middle at the row's place instead.
    window->setPosition(-(style_.centred ? style_.width : style_.pitch) / 2, -below);
    window->setContentWidth(length);
    window->setBounce(true);
    auto* strip = window->add<Node>();
    strip->setPosition(style_.pitch / 2, below);
    return strip;
}

Icon* RewardRow::addIcon(Node* strip, const AwardEntry& reward, float x) const {
    Icon* icon = addAwardIcon(strip, reward, style_.count != RewardCount::Beside);
    icon->setPosition(x, 0);
    icon->setScale(style_.scale);
    if (style_.names) icon->setIconName(rarity(reward));
    if (style_.count == RewardCount::OnItemsAndEquipment && reward.type == ClintEnum::equip && reward.num > 0)
        icon->setCount(reward.num);
    if (style_.count == RewardCount::Beside) {
        // The count begins at the icon's edge and gets what is left of the pitch: with a pitch of
        // 75 and a scale of 0.6 that is 75 - 2 * 30 = 15 points.
        float half = 50 * style_.scale;
        Label* count = addText(strip, "x" + std::to_string(reward.num), 18, {x + half, 0});
        fitWidth(count, style_.pitch - 2 * half);
    }
    return icon;
}

RewardRow* addRewards(Node* parent, const AwardList& rewards, Vec2 place, const RewardRowStyle& style) {
    auto* row = parent->add<RewardRow>(style);
    row->setPosition(place);
    row->show(rewards);
    return row;
}
