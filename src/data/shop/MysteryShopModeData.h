#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/Price.h"

// The mystery shop: the goods that the server has picked for the player, and the refreshes used.
struct MysteryShopModeData {
    // A reply has told the refreshes used; the list of goods is still the old one.
    // Nothing here listens to it.
    static constexpr char redEvent[] = "mysShopRedEvent";

    struct Goods {
        std::string id;  // a row of the table "mysteryShop"; a purchase names it as text
        int limit = 0;   // purchases left
    };

    Array<Goods> shopList;  // in the order of their ids
    int refreshTimes = 0;

    void parstServer(const Value& reply);

    // The refreshes that the player's VIP level gives for free, and those of them not yet used.
    static int freeRefreshes();
    int freeRefreshesLeft() const;
    // In diamonds, once the free ones are used.
    static std::int64_t refreshPrice();

    // Whether this build offers to pay in diamonds when the mystery coins do not suffice.
    static bool takesDiamondsForCoins();
    // The prices of goods when it does: first all diamonds together, the goods' own among them.
    static Prices inDiamonds(const Prices& prices);

    static void join();
};

extern MysteryShopModeData mysteryShopModeData;
