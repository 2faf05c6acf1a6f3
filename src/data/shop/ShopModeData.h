#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/common/AwardEntry.h"
#include "src/data/Price.h"

// The item shop and the two summons: what the player has bought against each row's limit, the
// free draws, and what a draw costs.
struct ShopModeData {
    // After a purchase, while the currencies and the bag are still the old ones, and after each
    // `roleInfo`. Nothing here listens to it.
    static constexpr char getBuyGoodsEvent[] = "getBuyGoodsEvent";
    // After a summon, and when the server has told the free draws anew. Nothing here listens to it.
    static constexpr char freeTimesByClintEvent[] = "freeTimesByClintEvent";

    // The "summonType" of a request.
    enum Summon { TicketSummon = 1, DiamondSummon = 2 };

    struct FreeDraws {
        std::optional<int> free_times;
        std::int64_t huifuTime = 0;  // of the ticket summon; nothing here uses it
        std::int64_t heroCt = 0;     // of the diamond summon; nothing here uses it
    };
    struct Limit {
        int caption = 0;  // the text that names its period
        std::int64_t most = 0;
        std::int64_t left = 0;
    };
    struct DrawPrice {
        enum Kind { Free, CountedFree, Tickets, Diamonds } kind = Tickets;
        std::int64_t item = 0;    // what pays; 0 for a free draw
        std::int64_t amount = 0;  // of that item, or the free draws left where they are counted
        bool covered = false;     // by a free draw or by the tickets in the bag
    };
    enum class Draw { Send, Locked, TooFewTickets, TooFewDiamonds };

    std::map<std::int64_t, std::int64_t> buyList;  // units bought, by row of the table "shop"
    FreeDraws goldDrawCard;                        // the ticket summon, whatever its name says
    FreeDraws diamondDrawCard;
    bool canDrawCard = true;  // the draw lock; each new summon hub opens it

    // Merges the counts of a block. Without a block, nothing counts as bought any more.
    void reflishShop(const Value& counts);
    // A summon that the block does not name keeps its free draws.
    void getDrawData(const Value& block);

    // The rows of "shop" that the normal tab (0) or the VIP tab (1) lists, in their order.
    static Array<Value> goodsOfTab(int tab);
    static bool needsHigherVip(const Value& goods);
    // The units bought of a row; -1 when the server has never named it.
    std::int64_t buyNumberById(std::int64_t id) const;
    std::optional<Limit> limitOf(const Value& goods) const;
    // How many units one purchase may take; below 1 nothing may be sent.
    std::int64_t mostToBuy(const Value& goods) const;
    static Price totalPrice(const Value& goods, std::int64_t units);

    bool hasFreeDraw() const;
    DrawPrice drawPrice(Summon kind, int count) const;
    // Takes the lock and says whether the draw may be sent. A draw button calls unlockDrawSoon
    // first; the tutorial's draw does not, and leaves the lock taken.
    Draw drawCard(Summon kind, int count);
    void unlockDrawSoon();
    // The fields of "getBuySummon".
    static Record getDrawCard(Summon kind, int count);
    // What a summon has brought, from the rows of "summon" that its reply lists.
    static AwardList drawnThings(const Value& awardList);
    // The one hero of a draw that is presented, if any is rare enough.
    static std::optional<std::int64_t> firstRareHero(const AwardList& drawn);
    // The rows of "summonShop" in their order.
    static Array<Value> coinShopGoods();

    static void join();
};

extern ShopModeData shopModeData;
