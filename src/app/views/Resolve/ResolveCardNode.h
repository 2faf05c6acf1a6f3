#pragma once

#include "src/app/views/Resolve/ResolvePanel.h"

// The page for heroes. From a certain VIP level on it can also decompose all white heroes at once.
class ResolveCardNode : public ResolvePanel {
public:
    ResolveCardNode();

private:
    bool owns(std::int64_t uid) const override;
    Offer offerFor(std::int64_t uid) const override;
    void decompose() override;
    // Tells what they would yield, and asks twice.
    void offerAllWhite();
};
