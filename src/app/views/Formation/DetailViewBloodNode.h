#pragma once

#include "src/display/View.h"

// The seals that the other player whose team is on show wears at a position, 1 to 6, which it is
// opened with.
class DetailViewBloodNode : public View {
public:
    explicit DetailViewBloodNode(const ViewData& position);

private:
    // What a slot shows. The seal is its row of "blood", 0 for none.
    static std::unique_ptr<Node> getIcon(int slot, std::int64_t seal, int heroLevel);
};
