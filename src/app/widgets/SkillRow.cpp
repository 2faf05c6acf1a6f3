#include "src/app/widgets/SkillRow.h"

#include <cmath>

#include "src/app/widgets/SkillIcon.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/BoxLabel.h"
#include "src/display/ScreenParts.h"

void showHeroTitle(Label* label, const Value& card, int evolution, int level) {
    label->setText(heroTitle(card, evolution, level));
    label->setColor(LuaUtil::getTupoColor(evolution));
}

void SkillRow::show(const Value& skin, std::array<int, 3> levels) {
    removeAllChildren();
    icons_ = {};
    Value skinRow = JsonManager::getJsonById("skin", skin);
    float x = 0;
    for (std::size_t place = 0; place < icons_.size(); ++place) {
        std::vector<std::int64_t> skills = skillsInSlot(skinRow, static_cast<int>(place) + 1);
        if (style_.gaps) x = style_.pitch * static_cast<float>(place);
        if (skills.empty() || skillRow(skills.front()).isAbsent()) continue;

        int shownLevel = levels[place] + 1;
        icons_[place] = addPlaced(this, std::make_unique<SkillIcon>(skills.front(), shownLevel), {x, 0}, style_.scale);
        if (skills.size() > 1)
            icons_[place]->setSkillType("skill1Random", Value::list({skills.begin(), skills.end()}));
        if (style_.names) {
            float width = style_.pitch - 10;
            addBoxText(this, skillName(skills.front()), 20, {x - width / 2, 50 * style_.scale, width, 46},
                       Align::Center, LuaUtil::getColorByBasic(std::ceil((shownLevel + 1) / 5.0)));
        }
        x += style_.pitch;
    }
}
