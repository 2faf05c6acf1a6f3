/*
 * Keeps the bingo board as the server last told it and derives from it which lines and chests can
 * be claimed. The opening reply runs takeActivity for the tables and claims, then takeBoard for
 * the cells and counters; a draw's reply runs takeBoard alone. Replies replace the sets whole, and
 * the states are worked out anew on each call.
 */
#include "src/data/activity/BingoModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/RewardSlot.h"
#include "src/data/ItemModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/activity/Winners.h"

BingoModeData bingoModeData;

namespace {

// One past the last line, so 15 marks the row of the full board.
constexpr int finalAwardNumber = BingoModeData::lineCount + 1;

// The cells of each line: the first, and the step from one to the next.
struct Walk {
    int first, step;
};
constexpr Walk lineConfig[BingoModeData::lineCount] = {
    {1, 1}, {7, 1}, {13, 1}, {19, 1}, {25, 1}, {31, 1},  // rows
    {1, 6}, {2, 6}, {3, 6},  {4, 6},  {5, 6},  {6, 6},   // columns
    {6, 5}, {1, 7}};

// The fourth and fifth digit of a row's id.
int lineNumberOf(const Value& id) {
    std::string digits = id.text();
    // An id of three digits or fewer gives 0, which takeActivity drops like other numbers outside
    // 1 to 15.
    return digits.size() > 3 ? toInt(digits.substr(3, 2)) : 0;
}

}  // namespace

void BingoModeData::join() {
    models.add("BingoModeData", bingoModeData)
        .reply("activeBingoInfo",
               [](BingoModeData& bingo, const Value& reply) {
                   bingo.takeActivity(reply);
                   bingo.takeBoard(reply);
               })
        .reply("beginActiveBingo", &BingoModeData::takeBoard)
        .reply(
            "getActiveBingoLineAward",
            [](BingoModeData& bingo, const Value& reply) { bingo.lineData = readIds(reply["line_award"]); })
        .reply("getActiveBingoBox",
               [](BingoModeData& bingo, const Value& reply) {
                   bingo.boxData = readIds(reply["sumline_award"]);
                   dataEvent.dispatchEventSync({boxEvent});
               })
        .reply("getActiveBingoAwardCSV");
}

void BingoModeData::takeActivity(const Value& reply) {
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    activeBingoConfig.clear();
    finalAward_.reset();
    for (const Value& row : reply["clintShowList"]) {
        const int number = lineNumberOf(row["id"]);
        const AwardEntry award = RewardSlot::slot(row, 1);
        if (number == finalAwardNumber)
            finalAward_ = FinalAward{award, row["underSkinId"].text(), row["icon"].text()};
        else if (number >= 1 && number <= lineCount)
            activeBingoConfig.push({row["id"].integer(), number, award});
    }
    activeBingoBoxConfig.clear();
    for (const Value& row : reply["clintShowList2"]) {
        if (row["num"].present()) activeBingoBoxConfig.push(row);
    }
    lineData = readIds(reply["line_award"]);
    boxData = readIds(reply["sumline_award"]);
}

void BingoModeData::takeBoard(const Value& reply) {
    suiji_num = toInt(reply["suiji_num"]);
    jifen = toInt(reply["jifen"]);
    sumline_num = toInt(reply["sumline_num"]);
    maskData.clear();
    // The open cells are the keys of the block; the marks are not looked at.
    for (const auto& [cell, mark] : reply["fanKai"].members()) maskData.insert(Value(cell).integer());
    // Without a winners block the old log stays and no logEvent goes out.
    if (!reply["zhongjiaward_list"].present()) return;
    logList = readWinners(reply["zhongjiaward_list"]);
    dataEvent.dispatchEventSync({logEvent});
}

bool BingoModeData::isFull(int line) const {
    // Lines count from 1 and the table from 0; a number outside 1 to 14 would read past it.
    const Walk walk = lineConfig[line - 1];
    for (int i = 0; i < side; ++i) {
        if (!getMaskData(walk.first + i * walk.step)) return false;
    }
    return true;
}

// A claim outranks the board; an id that is not in the config counts as not full and is Locked.
RewardState BingoModeData::lineInfoById(std::int64_t id) const {
    if (lineData.contains(id)) return RewardState::Claimed;
    auto line = std::ranges::find(activeBingoConfig, id, &Line::id);
    return rewardState(line != activeBingoConfig.end() && isFull(line->number), false);
}

Array<ActivityChest> BingoModeData::getBoxList() const {
    Array<ActivityChest> chests;
    for (const Value& row : activeBingoBoxConfig) {
        const std::int64_t id = row["id"].integer();
        const int need = toInt(row["num"]);
        chests.push({id, need, rewardState(need <= sumline_num, boxData.contains(id)), row});
    }
    return chests;
}

RewardState BingoModeData::boxInfoById(std::int64_t id) const {
    for (const ActivityChest& chest : getBoxList()) {
        if (chest.id == id) return chest.state;
    }
    return RewardState::Locked;
}

std::int64_t BingoModeData::drawTicket() {
    return systemNumber(SystemRow::bingoTicket);
}

std::int64_t BingoModeData::appointBingoCost() {
    return systemNumber(SystemRow::bingoPickCost);
}

bool BingoModeData::canDraw() const {
    return suiji_num > 0 || itemModeData.getItemNumberById(drawTicket()) > 0;
}
