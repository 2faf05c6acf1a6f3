#pragma once

#include <map>

#include "src/common/AwardEntry.h"
#include "src/data/ReplyFields.h"
#include "src/data/activity/ActivityChest.h"
#include "src/data/activity/ActivityInfo.h"

// The lucky wheel: a ring of awards, drawn with the day's free draws and with tickets. Draws
// open chests, and one of the awards exists only so often.
struct WheelModeData {
    // A chest has been claimed.
    static constexpr char boxEvent[] = "wheelBoxEvent";

    // The "summonType" of a draw.
    enum Payment { FreeDraws = 0, Tickets = 1, FreeDrawsAndTickets = 3 };

    struct Cell {
        std::int64_t id = 0;
        AwardEntry award;
        bool isLimited = false;
        int LimitNum = 0;  // how often the limited award existed at first
    };
    struct Result {
        std::int64_t id = 0;     // the cell won
        std::optional<int> num;  // of the limited award: how many are left
    };

    ActivityInfo activeConfig;
    Array<Cell> activeWheelConfig;  // in the order of the ring
    Array<Value> activeWheelShopConfig;
    int today_num = 0;  // free draws left
    int sum_num = 0;    // draws made
    IdSet boxData;      // the chests claimed
    Array<std::string> limitAwardRoleList;
    int limitAwardNum = 0;  // how many of the limited award are left
    // Exchanges made, by row of the shop. Nothing here uses it.
    std::map<std::int64_t, int> roleWheelShopData;
    int luckDrawNum = 1;  // the player's luck

    // Null for an id that the ring lacks.
    const Cell* getAwardConfigById(std::int64_t id) const;
    Array<Cell> getLimitAwardList() const;
    // The rows of "activeWheelBox", by the draws that they need.
    Array<ActivityChest> getBoxList() const;
    RewardState boxInfoById(std::int64_t id) const;

    // How that many draws are paid; nothing when free draws and tickets together are too few.
    std::optional<Payment> paymentFor(int draws) const;
    // Of a draw's "luckDrawData": everything won, in its order; and each cell won once, the highest
    // id first, which is the one that the ring spins to.
    AwardList getServerAwardList(const Value& results) const;
    static Array<Result> getDrawList(const Value& results);

    static void join();

private:
    void takeDraw(const Value& reply);
    void takeWheel(const Value& reply);
    void takeCounters(const Value& reply);
    void takeExchanges(const Value& reply);
};

extern WheelModeData wheelModeData;
