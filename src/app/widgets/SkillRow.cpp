/*
 * Shows a hero's skills as a row of icons with optional names and levels. show goes through the
 * ordinary slots, then the unique skill, and keeps one running x that addSkill places each icon
 * by. icons_ has a fixed entry for each slot, null where nothing is shown, whatever the place in
 * the row.
 */
#include "src/app/widgets/SkillRow.h"

#include "src/app/widgets/SkillIcon.h"
#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/BoxLabel.h"
#include "src/display/ScreenParts.h"

void showHeroTitle(Label* label, const Value& card, int evolution, int level) {
    label->setText(heroTitle(card, evolution, level));
    label->setColor(LuaUtil::getTupoColor(evolution));
}

void SkillRow::show(const HeroSkills& hero) {
    removeAllChildren();
    icons_ = {};
    auto* strip = add<Node>();
    Value skin = tableRow("skin", hero.skin);
    float x = 0;
    for (int slot = 1; slot < uniqueSlot; ++slot) {
        std::vector<std::int64_t> skills = skillsInSlot(skin, slot);
        // Without a known evolution every slot counts as open.
        bool open = !hero.evolution || *hero.evolution >= HeroGrowth::skillOpensAt(slot);
        // The slot must also name a skill that has a table row. The emptiness check comes first,
        // since front() on an empty list is undefined.
        bool filled = open && !skills.empty() && skillRow(skills.front()).present();
        auto place = static_cast<std::size_t>(slot - 1);
        if (filled)
            icons_[place] = addSkill(strip, skills, hero.levels[place], skillColor(hero.levels[place]), x);
        // With gaps a slot that isn't filled still takes up a pitch; without them the next icon
        // moves up into its place.
        if (filled || style_.gaps) x += style_.pitch;
    }
    if (hero.unique > 0) {
        icons_.back() =
            addSkill(strip, {hero.unique}, hero.uniqueLevel, uniqueSkillColor(hero.uniqueLevel), x);
        x += style_.pitch;
    }
    // By now x is the pitch times the places used. Three places at a pitch of 100 give (100 - 300)
    // / 2 = -100, so the icons stand at -100, 0 and 100.
    if (style_.centred) strip->setPosition((style_.pitch - x) / 2, 0);
}

SkillIcon* SkillRow::addSkill(Node* strip, const std::vector<std::int64_t>& skills, int level, Color color,
                              float x) const {
    // Levels count from 0 in the hero's data and from 1 on the screen, so the icon and the "Lv."
    // text both add 1, while the colours were chosen by the raw level.
    SkillIcon* icon =
        addPlaced(strip, std::make_unique<SkillIcon>(skills.front(), level + 1), {x, 0}, style_.scale);
    // A slot with several skills shows the first one's icon and name and hands the whole list to
    // the pop-up.
    if (skills.size() > 1) icon->setSkillType("skill1Random", Value::list({skills.begin(), skills.end()}));
    float width = style_.pitch - 6;
    float reach = 52 * style_.scale;
    if (style_.names)
        addBoxText(strip, skillName(skills.front()), 20, {x - width / 2, reach, width, 50}, Align::Center,
                   color);
    if (style_.levels)
        fitWidth(addText(strip, "Lv." + std::to_string(level + 1), 17, {x, -reach - 14}, 0.5f, color), width);
    return icon;
}
