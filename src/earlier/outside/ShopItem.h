#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "engine/data/Value.h"

namespace earlier {

// One of the goods in the shop, with its price and how often it was bought.
class ShopItem {
public:
    virtual ~ShopItem() = default;

    virtual void setJDData(const Value& goods) = 0;
    virtual Value getJDData() const = 0;
    virtual void setPriceData(const Value& priceRow) = 0;
    virtual void setTimesValue(int purchases) = 0;
    virtual void setPriceValue(std::int64_t diamonds) = 0;

    // Makes an empty one. Whoever derives from this class sets it.
    static inline std::function<std::shared_ptr<ShopItem>()> make;
};

using ShopItemPtr = std::shared_ptr<ShopItem>;

}  // namespace earlier
