/*
 * Fills an icon from a skill's table row, with a frame chosen by its level, and opens the skill's
 * pop-up on a tap.
 */
#include "src/app/widgets/SkillIcon.h"

#include <algorithm>

#include "src/data/card/HeroTexts.h"
#include "src/display/Display.h"

class SkillInfoNode;

SkillIcon::SkillIcon() {
    setScale(0.9f);
}

SkillIcon::SkillIcon(const Value& skill, int level) : SkillIcon() {
    setSkillById(skill, level);
}

// Levels below 5 get frame 1, level 12 gets 12 / 5 + 1 = 3, and from 45 on it stays at 10.
void SkillIcon::setSkillById(const Value& skill, int level) {
    skillId = skill.integer();
    skillLv = level;
    start(skillRow(skillId));
    // A frame for every five levels.
    showFrame("zr_frame" + std::to_string(std::clamp(level / 5 + 1, 1, 10)));
    if (row_["icon"].present()) showPicture("res/commonNo/icon/skill/" + row_["icon"].text());
}

void SkillIcon::openInfo() {
    // The values are read at the tap, so setSkillType may still be called after the icon is made.
    display.pushView<SkillInfoNode>({{"id", skillId}, {"lv", skillLv}, {"skillRandomList", skillRandomID}});
}
