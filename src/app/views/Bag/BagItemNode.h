#pragma once

#include "src/app/views/Bag/BagList.h"

// The bag's other items. A row's button uses the item, or else combines it, if it can do either.
class BagItemNode : public BagList {
private:
    Array<std::int64_t> getShowList() const override;
    void createCell(Node* cell, std::int64_t item) override;

    void use(const Value& row);
    void useOne(const Value& row);
};
