#pragma once

#include "src/app/views/Bag/BagList.h"

// The bag's fragments. Enough of them recruit their hero; for too few the button tells where more
// are found.
class BagSuipianNode : public BagList {
private:
    Array<std::int64_t> getShowList() const override;
    void createCell(Node* cell, std::int64_t item) override;
};
