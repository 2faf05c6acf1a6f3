#pragma once

#include "src/display/View.h"

// Tells about a skill: {id, lv, skillRandomList}. The level is the one that the player sees, from 1,
// or 0 for none. With a list it tells instead about all the skills of which a hero uses one at random.
class SkillInfoNode : public View {
public:
    explicit SkillInfoNode(const ViewData& data);
};
