#pragma once

#include <array>
#include <string>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class Label;
class SkillIcon;

// Writes a hero's title on a label, in the colour of its evolution.
void showHeroTitle(Label* label, const Value& card, int evolution, int level = 0);

struct SkillRowStyle {
    float pitch = 110;
    float scale = 1;
    // An empty slot keeps its place.
    bool gaps = false;
    // Above the icons, in the colour of the skill's level.
    bool names = false;
};

// The icons of the three skills that a hero has in a skin, from left to right. Its place is the
// middle of the first. Of skills that are used at random the first is shown, and its pop-up tells
// of all.
//
//     skills_->show(hero->skin, {hero->skillLv1, hero->skillLv2, hero->skillLv3});
//     if (SkillIcon* icon = skills_->icon(chosen)) icon->selected(true);
class SkillRow : public Node {
public:
    explicit SkillRow(const SkillRowStyle& style = {}) : style_(style) {}

    // In the place of what it showed before. The levels are the stored ones, from 0.
    void show(const Value& skin, std::array<int, 3> levels = {});
    // Of slot 1, 2 or 3; null for an empty one.
    SkillIcon* icon(int slot) const { return icons_.at(static_cast<std::size_t>(slot - 1)); }

private:
    SkillRowStyle style_;
    std::array<SkillIcon*, 3> icons_{};
};
