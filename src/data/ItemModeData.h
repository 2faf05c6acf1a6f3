#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"

// The player's bag: how many of each item there are.
struct ItemModeData {
    // After every change to the bag.
    static constexpr char itemEvent[] = "itemEvent";
    // Nothing here uses it.
    static constexpr char itemAddEvent[] = "itemAddEvent";

    // The counts by item id. What has run out is not there.
    std::map<std::int64_t, std::int64_t> item;

    // Takes what using an item has unlocked.
    void parstServer(const Value& reply);
    // Takes a "roleItem" block over and returns what the player gained.
    AwardList reflishItem(const Value& block);

    // The fragments of some hero are enough to combine into the hero.
    bool toCardRed() const;
    // Gold and diamonds are the player's own, everything else comes from the bag.
    std::int64_t getItemNumberById(std::int64_t id) const;
    static std::string getItemNameById(std::int64_t id);
    // Where the item can be obtained: first the stages, then the other sources.
    static Array<Value> getItemSoure(std::int64_t id);

    static void join();
};

extern ItemModeData itemModeData;
