#pragma once

#include <map>
#include <optional>

#include "src/common/Array.h"
#include "src/data/Price.h"
#include "src/data/activity/ActivityInfo.h"

// An exchange shop that runs as an activity: its goods and what the player has bought of them.
// The activity shop and the point shop differ only in the names of their commands.
class ActiveShopModeData {
public:
    struct Names {
        const char* info;      // the command that opens the shop
        const char* purchase;  // the one that buys
        const char* counts;    // the block of both replies with the purchases made
    };
    struct Goods {
        std::int64_t id = 0;
        std::optional<int> limit;  // purchases allowed
        bool isDaily = false;      // on each day, and not in the whole activity
        Prices prices;
        Value row;  // what is sold, and its "Discount"
    };

    explicit ActiveShopModeData(Names commands) : names(commands) {}

    Names names;
    ActivityInfo activeConfig;
    Array<Goods> activeShopConfig;          // by id
    std::int64_t curActiveShopId = 100501;  // the "activeId" of a purchase

    // The purchases left; nothing for goods without a limit.
    std::optional<int> leftCount(const Goods& goods) const;
    // Each item that pays for something, once, with diamonds last.
    Array<std::int64_t> getAllMethodList() const;

    static void join();
    void reset() { *this = ActiveShopModeData(names); }

private:
    void takeShop(const Value& reply);
    using Counts = std::map<std::int64_t, int>;  // by goods

    void takeGoods(const Value& rows);
    void takeCounts(const Value& activeShopData);

    // The day on which the shop was opened, also after midnight; "" when the server did not say.
    std::string dayKey_;
    std::map<std::string, Counts> dayNum_;
    Counts activeNum_;
};

extern ActiveShopModeData activeShopModeData;
extern ActiveShopModeData activePointShopModeData;
