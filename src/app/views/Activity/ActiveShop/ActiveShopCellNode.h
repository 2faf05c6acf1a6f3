#pragma once

#include <optional>

#include "src/app/widgets/GoodsRow.h"
#include "src/data/activity/ActiveShopModeData.h"

// A row of an exchange shop. It counts its own purchases down, and refuses those that are plainly
// impossible before the server has to.
class ActiveShopCellNode : public GoodsRow {
public:
    ActiveShopCellNode(const ActiveShopModeData& shop, const ActiveShopModeData::Goods& goods,
                       float iconScale);

private:
    void buy();
    void showLeft();
    bool isSoldOut() const { return leftCount_ && *leftCount_ <= 0; }

    const ActiveShopModeData& shop_;
    ActiveShopModeData::Goods goods_;
    std::optional<int> leftCount_;
};
