#pragma once

#include <vector>

#include "engine/render/Geometry.h"
#include "src/earlier/database/Rows.h"
#include "src/earlier/outside/ShopItem.h"

namespace earlier {

// The older game's shop: its goods in their order, each priced by how often it was bought, and
// what the shop's red dots ask about summons and VIP gifts.
class MallManager {
public:
    enum class Summon { Either, Junior, Medium };

    // Takes `goods`, `prices` and the purchase record `mallDB` from a reply.
    void setShopItemData(const Value& reply);
    void setMallDB(Value purchases);
    // Builds the list anew.
    void updateData();
    const std::vector<ShopItemPtr>& getShopItemList() const { return shopItemList_; }
    ShopItemPtr getShopItemByJDIndex(std::int64_t index) const;
    static ShopItemPtr createShopItem() { return ShopItem::make(); }
    static bool sortItemForShop(const ShopItemPtr& first, const ShopItemPtr& second);

    static int getBuyTimesByIndex(const Value& purchases, std::int64_t index);
    // The price rows of the goods, by `timeMin`.
    Rows getJDConstDataByJDIndex(std::int64_t index) const;
    // Of rows that overlap the one that begins latest holds; without a row the price is 0.
    std::int64_t getShopItemCurrentPrice(std::int64_t index, int purchase) const;

    // Where the list was scrolled to, and whether it is to return there.
    void setShopItemListViewSave(bool save) { isSave_ = save; }
    bool isShopItemListViewSave() const { return isSave_; }
    void setShopItemListViewPos(Vec2 place);
    const Vec2& getShopItemListViewPos() const { return listPlace_; }

    // With a summon item, or for free.
    static bool canCallPet(Summon kind = Summon::Either);
    static bool hasVipGift();
    bool hasShopDBUpdatedToday() const;
    // When the summon data came; it is asked for again on every new date.
    void setCurTime(std::int64_t time);
    bool IsNeedSendGetDrawData() const;

    // Goods for the game masters, from a reply's bare lists `items` and `pets`.
    void setGmItemList(const Value& reply) { gmItemList_ = gmGoods(reply["items"]); }
    const std::vector<ShopItemPtr>& getGmItemList() const { return gmItemList_; }
    bool hasGMItemList() const { return !gmItemList_.empty(); }
    void setGmPetList(const Value& reply) { gmPetList_ = gmGoods(reply["pets"]); }
    const std::vector<ShopItemPtr>& getGmPetList() const { return gmPetList_; }
    bool hasGmPetList() const { return !gmPetList_.empty(); }

private:
    static std::vector<ShopItemPtr> gmGoods(const Value& ids);

    Value goods_;
    Value prices_;
    Value mallDB_;
    std::vector<ShopItemPtr> shopItemList_;
    std::int64_t listedAt_ = 0;
    std::int64_t curTime_ = 0;
    Vec2 listPlace_;
    bool isSave_ = false;
    std::vector<ShopItemPtr> gmItemList_;
    std::vector<ShopItemPtr> gmPetList_;
};

}  // namespace earlier
