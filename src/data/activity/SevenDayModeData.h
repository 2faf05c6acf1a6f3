#pragma once

#include <map>
#include <string>

#include "src/common/Array.h"
#include "src/common/AwardEntry.h"
#include "src/data/ReplyFields.h"
#include "src/data/RewardState.h"

// The seven-day carnival. Each day has four lists, the rows of "activeCarnivalList": gifts for
// logging in and recharging, two of tasks, and a discount shop. What is claimed adds liveness,
// which opens a chain of chests.
class SevenDayModeData {
public:
    // After every reply of the carnival. Nothing here listens to it.
    static constexpr char eventReflishSeven[] = "eventReflishSeven";

    static constexpr int dayCount = 7;
    static constexpr int chestCount = 11;
    // The lists of a day, in the order of their tabs.
    enum List { Gifts, FirstTasks, SecondTasks, Shop };

    struct Chest {
        std::int64_t target = 0;  // the liveness that it needs
        AwardList rewards;
        RewardState state = RewardState::Locked;
    };

    int nowDay = 1;  // the day that the player has reached
    double totalPay = 0;
    std::string taskEndTime;  // both are shown as they came
    std::string awardEndTime;
    int liveness = 0;

    static std::int64_t listId(int day, List list);
    // The ids in a list, in the order shown: tasks that can be claimed first, claimed ones last.
    Array<std::int64_t> rowsOf(int day, List list) const;
    // What the button of a row shows: one of "activeCarnivalLogin", one of "activeCarnivalTask".
    RewardState giftState(std::int64_t list, const Value& gift) const;
    RewardState taskState(std::int64_t list, const Value& task) const;

    // Whether a task counts up to its target; the others are simply done or not.
    static bool isCounted(const Value& task);

    // The three readings of a task's entry, 0 without one. Its state is 1 when it can be claimed
    // and 2 when it is claimed; tasks about a rank tell the same by their flag.
    int getTypeById(std::int64_t list, std::int64_t task) const;
    std::int64_t getTupoNum(std::int64_t list, std::int64_t task) const;
    std::int64_t getAreank(std::int64_t list, std::int64_t task) const;  // nothing here uses it
    bool isBuyById(std::int64_t goods) const { return discount_.contains(goods); }
    bool isLingquByPay(std::int64_t gift) const { return tlpayAward_.contains(gift); }

    // Whether something can be claimed: on a day, on its tab 1, 2 or 3, on any day reached.
    bool getRedByDay(int day) const;
    bool getRedByDayTab(int day, int tab) const;
    bool getSevenRed() const;

    // The number of the next chest, from 1; -1 when all are claimed.
    int getLivenessId() const;
    // The next chest, or the last one when all are claimed.
    Chest shownChest() const;

    bool operator==(const SevenDayModeData&) const = default;

    static void join();

private:
    struct Entry {
        int state = 0;
        std::int64_t progress = 0;
        std::int64_t rankFlag = 0;

        bool operator==(const Entry&) const = default;
    };

    void takeCarnival(const Value& block);
    void takeClaim(const Value& block);
    Entry entryOf(std::int64_t list, std::int64_t task) const;
    bool hasClaimable(int day, std::optional<int> tab) const;

    std::map<std::int64_t, std::map<std::int64_t, Entry>> taskList_;  // by list and task
    IdSet discount_;                                                  // the goods bought
    IdSet tlpayAward_;                                                // the recharge gifts claimed
    int liveness_award_ = 0;                                          // how many chests are claimed
};

extern SevenDayModeData sevenDayModeData;
