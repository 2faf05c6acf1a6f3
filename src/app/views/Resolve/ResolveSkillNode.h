#pragma once

#include "src/app/views/Resolve/ResolvePanel.h"

// The page for unique skills, whose yield and fee the client works out by itself.
class ResolveSkillNode : public ResolvePanel {
public:
    ResolveSkillNode();

private:
    bool owns(std::int64_t skill) const override;
    Offer offerFor(std::int64_t skill) const override;
    void decompose() override;
};
