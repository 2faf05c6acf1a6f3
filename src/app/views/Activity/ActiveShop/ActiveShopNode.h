#pragma once

#include <cstdint>

#include "engine/scene/Node.h"
#include "src/common/Array.h"

class ActiveShopModeData;

// The page of both exchange shops: the header, what the player holds of the shop's currencies, and
// the goods.
class ActiveShopNode : public Node {
public:
    static constexpr float listHeight = 490;

    ActiveShopNode(const ActiveShopModeData& shop, float goodsScale, float descriptionY);

private:
    void addHoldings(const Array<std::int64_t>& currencies);
};
