/*
 * Keeps the progress of a carnival of daily task lists and decides which gifts, tasks and chests
 * can be claimed. takeCarnival replaces everything from the full block; later replies change
 * single entries through takeClaim or refresh one record of claims. The tables say which tasks a
 * day has, while taskList_ holds what the server said of each, and the state methods bring the two
 * together through entryOf.
 */
#include "src/data/activity/SevenDayModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/RewardSlot.h"
#include "src/data/ModelRegistry.h"
#include "src/data/modes/FBModeData.h"

SevenDayModeData sevenDayModeData;

namespace {

constexpr int claimable = 1;
constexpr int claimed = 2;

Value listRow(std::int64_t list) {
    return tableRow("activeCarnivalList", list);
}

bool isWon(std::int64_t stage) {
    auto record = fbModeData.normalData.find(stage);
    return record != fbModeData.normalData.end() && record->second.star > 0;
}

// For these types rankFlag alone decides, without comparing progress with the target in the table.
bool goesByFlag(std::string_view taskType) {
    return taskType == "arenaRank" || taskType == "warfare" || taskType == "power";
}

// Only the number of claimed chests is kept, since getLivenessId and shownChest take them as
// claimed in order.
int countChests(const Value& livenessAward) {
    return static_cast<int>(livenessAward.decoded().size());
}

}  // namespace

void SevenDayModeData::join() {
    using SevenDay = SevenDayModeData;
    constexpr char infos[] = "getTaskInfoSeven";
    auto takeInfos = [](SevenDay& model, const Value& reply) {
        model.takeCarnival(reply["sevenDayTask"]);
        dataEvent.dispatchEventSync({eventReflishSeven, true});
    };
    models.add("SevenDayModeData", sevenDayModeData)
        .reply("sevenDaysTaskAward",
               [](SevenDay& model, const Value& reply) { model.takeClaim(reply["sevenDayTask"]); })
        .reply("sevenDaysLoginAward",
               [](SevenDay& model, const Value& reply) {
                   model.takeClaim(reply["sevenDayTask"]);
                   model.tlpayAward_ = readIds(reply["sevenDayTask"]["tlpayAward"]);
               })
        .reply("buyDiscountGoods",
               [](SevenDay& model, const Value& reply) { model.discount_.insert(reply["shopId"].integer()); })
        .reply("sevenDaysLiveAward",
               [](SevenDay& model, const Value& reply) {
                   model.liveness_award_ = countChests(reply["sevenDayTask"]["livenessAward"]);
               })
        .afterEach([](SevenDay&) {
            dataEvent.dispatchEventSync({eventReflishSeven, true});
        })
        .reply(infos, takeInfos)
        // The block of the login is a reply of its own.
        .snapshot("sevenDay", [=](SevenDay& model, const Value& block) {
            if (block["mod"].view() == infos) takeInfos(model, block);
        });
}

void SevenDayModeData::takeCarnival(const Value& block) {
    totalPay = block["totalPay"].number();
    nowDay = toInt(block["days"], 1);
    liveness = toInt(block["liveness"]);
    taskEndTime = block["taskEndTime"].text();
    awardEndTime = block["awardEndTime"].text();
    tlpayAward_ = readIds(block["tlpayAward"]);
    discount_ = readIds(block["discountId"]);
    liveness_award_ = countChests(block["livenessAward"]);

    taskList_.clear();
    for (const auto& [list, tasks] : block["taskList"].members()) {
        auto& entries = taskList_[Value(list).integer()];
        // An entry is [progress, state], or {"1": state} for a task that counts nothing.
        for (const auto& [task, entry] : tasks.members()) {
            std::int64_t first = entry.isList() ? entry.at(0).integer() : 0;
            int state = toInt(entry.isList() ? entry.at(1) : entry["1"]);
            // The fields are state, progress and rankFlag: [3, 1] becomes state 1, progress 3 and
            // flag 3, while {"1": 2} becomes state 2, progress 0 and flag 2.
            entries[Value(task).integer()] = {state, first, entry.isList() ? first : state};
        }
    }
}

void SevenDayModeData::takeClaim(const Value& block) {
    liveness = toInt(block["liveness"], liveness);
    auto list = taskList_.find(block["listId"].integer());
    if (list == taskList_.end()) return;
    auto task = list->second.find(block["taskId"].integer());
    // State and flag are both set, since taskState reads one or the other by type. Progress is
    // kept, or a counted task would fall below its target and show as Locked.
    if (task != list->second.end()) task->second = {claimed, task->second.progress, claimed};
}

std::int64_t SevenDayModeData::listId(int day, List list) {
    constexpr std::int64_t firstList = 100001, listsPerDay = 4;
    // Day 1 starts at 100001, day 2 at 100005 and day 3 at 100009; list is the offset within the
    // day's four.
    return firstList + listsPerDay * (day - 1) + list;
}

Array<std::int64_t> SevenDayModeData::rowsOf(int day, List list) const {
    const std::int64_t id = listId(day, list);
    Array<std::int64_t> rows;
    for (const Value& row : JsonManager::cell(listRow(id), "taskId")) rows.push(row.integer());
    if (list != FirstTasks && list != SecondTasks) return rows;
    // Claimable tasks move to the front and claimed ones to the back, by id within each group.
    // With 6 claimable and 5 claimed, tasks 5, 6 and 7 get the keys 10005, -9994 and 7, so the
    // order is 6, 7, 5. This holds while the ids of a list differ by less than 10000.
    rows.sortByKey([&](std::int64_t task) {
        constexpr int shift = 10000;
        int state = getTypeById(id, task);
        return task + (state == claimable ? -shift : state == claimed ? shift : 0);
    });
    return rows;
}

RewardState SevenDayModeData::giftState(std::int64_t list, const Value& gift) const {
    const std::int64_t id = gift["id"].integer();
    const double target = gift["taskValue"].number();
    // For a recharge gift isLingquByPay tells of the claim, not the state of an entry; the other
    // gifts are reached by the day.
    if (gift["taskType"].view() == "recharge") return rewardState(totalPay >= target, isLingquByPay(id));
    return rewardState(nowDay >= target, getTypeById(list, id) != claimable);
}

RewardState SevenDayModeData::taskState(std::int64_t list, const Value& task) const {
    const std::string_view type = task["taskType"].view();
    const std::int64_t target = task["taskValue"].integer();
    const Entry entry = entryOf(list, task["id"].integer());
    // A flag of 0 is Locked, 1 can be claimed and 2 is claimed.
    if (goesByFlag(type)) return rewardState(entry.rankFlag != 0, entry.rankFlag != claimable);
    // For "pve" the target is the id of a stage, which must have been won with at least one star.
    bool reached = type == "pve" ? isWon(target) : entry.progress >= target;
    return rewardState(reached, entry.state != claimable);
}

bool SevenDayModeData::isCounted(const Value& task) {
    return task["taskType"].view() != "pve" && !goesByFlag(task["taskType"].view());
}

SevenDayModeData::Entry SevenDayModeData::entryOf(std::int64_t list, std::int64_t task) const {
    auto entries = taskList_.find(list);
    if (entries == taskList_.end()) return {};
    auto entry = entries->second.find(task);
    return entry == entries->second.end() ? Entry() : entry->second;
}

int SevenDayModeData::getTypeById(std::int64_t list, std::int64_t task) const {
    return entryOf(list, task).state;
}

std::int64_t SevenDayModeData::getTupoNum(std::int64_t list, std::int64_t task) const {
    return entryOf(list, task).progress;
}

std::int64_t SevenDayModeData::getAreank(std::int64_t list, std::int64_t task) const {
    return entryOf(list, task).rankFlag;
}

bool SevenDayModeData::getRedByDay(int day) const {
    return hasClaimable(day, std::nullopt);
}

bool SevenDayModeData::getRedByDayTab(int day, int tab) const {
    return hasClaimable(day, tab);
}

// Goes by the states the server sent, not by progress or targets, and looks at three of the day's
// four lists.
bool SevenDayModeData::hasClaimable(int day, std::optional<int> tab) const {
    if (day > nowDay) return false;
    for (List list : {Gifts, FirstTasks, SecondTasks}) {
        const std::int64_t id = listId(day, list);
        if (tab && listRow(id)["tab"].integer() != *tab) continue;
        for (const Value& task : JsonManager::cell(listRow(id), "taskId")) {
            if (getTypeById(id, task.integer()) == claimable) return true;
        }
    }
    return false;
}

bool SevenDayModeData::getSevenRed() const {
    for (const auto& [list, entries] : taskList_) {
        Value row = listRow(list);
        // The loop walks the lists the server sent, so one without a table row, or of a day still
        // to come, has to be skipped here.
        if (row.isAbsent() || row["day"].integer() > nowDay) continue;
        for (const auto& [task, entry] : entries) {
            if (entry.state == claimable) return true;
        }
    }
    return false;
}

int SevenDayModeData::getLivenessId() const {
    // Chests count from 1: with 2 claimed the next is 3, and -1 means that none is left.
    return liveness_award_ < chestCount ? liveness_award_ + 1 : -1;
}

SevenDayModeData::Chest SevenDayModeData::shownChest() const {
    // Once all chests are claimed the last one stays on show.
    const int index = std::min(liveness_award_, chestCount - 1);
    Chest chest{systemNumber(SystemRow::livenessChestTargets[index]),
                RewardSlot::fromList(systemList(SystemRow::livenessChestRewards[index]))};
    const bool allClaimed = liveness_award_ >= chestCount;
    // allClaimed also counts as reached, or the last chest would show as Locked when liveness is
    // below its target.
    chest.state = rewardState(allClaimed || liveness >= chest.target, allClaimed);
    return chest;
}
