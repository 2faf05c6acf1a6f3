#pragma once

#include "src/app/views/Resolve/ResolvePanel.h"

// The page for ordinary equipment, and its twin for exclusive pieces, for which the server has
// commands of their own.
class ResolveEquipNode : public ResolvePanel {
public:
    ResolveEquipNode();

private:
    bool owns(std::int64_t uid) const override;
    Offer offerFor(std::int64_t uid) const override;
    void decompose() override;
};

class ResolveExclusiveNode : public ResolvePanel {
public:
    ResolveExclusiveNode();

private:
    bool owns(std::int64_t uid) const override;
    Offer offerFor(std::int64_t uid) const override;
    void decompose() override;
};
