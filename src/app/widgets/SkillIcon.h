#pragma once

#include <cstdint>

#include "src/app/widgets/Icon.h"

// A skill, in the frame of its level as the player sees it, from 1. Its tap tells about the skill.
//
//     add<SkillIcon>(1800101, hero->skillLv1 + 1)->setPosition(60, 0);
class SkillIcon : public Icon {
public:
    SkillIcon();
    explicit SkillIcon(const Value& skill, int level = 0);

    void setSkillById(const Value& skill, int level = 0);
    // With the kind "skill1Random": the skills of which a hero uses one at random. The pop-up
    // tells about all of them.
    void setSkillType(std::string_view kind, const Value& skills) {
        if (kind == "skill1Random") skillRandomID = skills;
    }

    std::int64_t skillId = 0;
    int skillLv = 0;
    Value skillRandomID;

protected:
    void openInfo() override;
};
