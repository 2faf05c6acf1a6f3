#pragma once

#include "src/display/View.h"

// The unique skills that the hero with this unique id could wear, to put one on or take it off.
class ChooseCriSkillNode : public View {
public:
    explicit ChooseCriSkillNode(const ViewData& heroUid);

private:
    void fillSkill(Node* cell, std::int64_t skill, bool worn);

    std::int64_t heroUid_;
};
