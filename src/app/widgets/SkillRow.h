#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class Label;
class SkillIcon;

// Writes a hero's title on a label, in the colour of its evolution.
void showHeroTitle(Label* label, const Value& card, int evolution, int level = 0);

// A hero's skills, one's own or another player's. The levels are the stored ones, from 0.
struct HeroSkills {
    std::int64_t skin = 0;
    std::array<int, 3> levels = {};
    // With an evolution, the slots that it has not opened yet count as empty.
    std::optional<int> evolution = {};
    std::int64_t unique = 0;
    int uniqueLevel = 0;
};

struct SkillRowStyle {
    float pitch = 110;
    float scale = 0.9f;
    // The row's place is its middle, not that of its first icon.
    bool centred = false;
    // An empty one of the three slots keeps its place.
    bool gaps = false;
    // Above and under the icons, in the colour of the skill's level.
    bool names = false;
    bool levels = false;
};

// The icons of the three skills that a hero has in a skin, and of its unique skill, from left to
// right. Of skills that are used at random the first is shown, and its pop-up tells of all.
//
//     skills_ = add<SkillRow>(SkillRowStyle{.pitch = 60, .scale = 0.5f, .centred = true, .levels = true});
//     skills_->show({hero->skin, {hero->skillLv1, hero->skillLv2, hero->skillLv3}, hero->evoLv});
//     if (SkillIcon* icon = skills_->icon(2)) icon->selected(true);
class SkillRow : public Node {
public:
    static constexpr int uniqueSlot = 4;

    explicit SkillRow(const SkillRowStyle& style = {}) : style_(style) {}

    // In the place of what it showed before.
    void show(const HeroSkills& hero);
    // Of a slot from 1 to 4; null for an empty one.
    SkillIcon* icon(int slot) const { return icons_.at(static_cast<std::size_t>(slot - 1)); }

private:
    SkillIcon* addSkill(Node* strip, const std::vector<std::int64_t>& skills, int level, Color color,
                        float x) const;

    SkillRowStyle style_;
    std::array<SkillIcon*, uniqueSlot> icons_{};
};
