#pragma once

#include "src/app/views/Bag/BagList.h"

// The bag's heroes: first those that stand nowhere, then the team and its assists.
class BagCardNode : public BagList {
public:
    BagCardNode();

private:
    Array<std::int64_t> getShowList() const override;
    void createCell(Node* cell, std::int64_t uid) override;
};
