#pragma once

#include "src/app/views/Bag/BagList.h"

// The bag's equipment, what is worn first. A row leads to the piece's window.
class BagEquipNode : public BagList {
public:
    BagEquipNode();

private:
    Array<std::int64_t> getShowList() const override;
    void createCell(Node* cell, std::int64_t uid) override;
};
