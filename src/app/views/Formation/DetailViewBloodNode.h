#pragma once

#include "src/display/View.h"

// The seals that the other player whose team is on show wears at a position, 1 to 6, which it is
// opened with.
class DetailViewBloodNode : public View {
public:
    explicit DetailViewBloodNode(const ViewData& position);

private:
    // A row of "bloodPosition" with its seal, 0 for none.
    void addSlot(const Value& row, std::int64_t seal, int heroLevel);
};
