#pragma once

#include "engine/scene/Node.h"

class ActiveShopModeData;
class RewardRow;

// The page of both exchange shops: the header, what the player holds of the shop's currencies, and
// the goods.
class ActiveShopNode : public Node {
public:
    static constexpr float listHeight = 490;

    ActiveShopNode(const ActiveShopModeData& shop, float goodsScale, float descriptionY);

private:
    void addHoldings();
    void refresh();

    const ActiveShopModeData& shop_;
    RewardRow* holdings_ = nullptr;
};
