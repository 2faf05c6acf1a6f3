/*
 * Builds reward entries from the columns of a row. cell() joins a column's name and the slot's
 * number, read() makes an entry of three such cells, and the functions for several slots first
 * settle the last number and then leave the reading to inPlace(). fromList() takes lists instead
 * and goes its own way.
 */
#include "src/common/RewardSlot.h"

#include <string>

#include "src/enum/ClintEnum.h"

namespace RewardSlot {

namespace {

Value cell(const Value& row, std::string_view name, const std::string& number) {
    return name.empty() ? Value() : row[std::string(name) + number];
}

// A column set without a type name makes cell() return an absent value, and the type falls back to
// ClintEnum::item.
AwardEntry read(const Value& row, const Columns& columns, const std::string& number) {
    return {toInt(cell(row, columns.type, number), ClintEnum::item),
            cell(row, columns.id, number).integer(),
            cell(row, columns.num, number).integer(),
            {}};
}

}  // namespace

AwardEntry single(const Value& row, const Columns& columns) {
    return read(row, columns, "");
}

AwardEntry slot(const Value& row, int number, const Columns& columns) {
    return read(row, columns, std::to_string(number));
}

AwardList inPlace(const Value& row, int last, const Columns& columns) {
    AwardList rewards;
    for (int number = 1; number <= last; ++number) {
        AwardEntry reward = slot(row, number, columns);
        // An unused slot is blanked whole, with its type and count; closedUp() finds it by
        // comparing with an empty entry.
        rewards.push(reward.id > 0 ? reward : AwardEntry{});
    }
    return rewards;
}

AwardList closedUp(const Value& row, int last, const Columns& columns) {
    AwardList rewards = inPlace(row, last, columns);
    std::erase(rewards, AwardEntry{});
    return rewards;
}

// A gap does not end the search: ids 5, 0, 7 and then no column give two rewards, where
// whileInUse() stops after the 5.
AwardList whilePresent(const Value& row, const Columns& columns) {
    int last = 0;
    while (cell(row, columns.id, std::to_string(last + 1)).present()) ++last;
    return closedUp(row, last, columns);
}

AwardList whileInUse(const Value& row, const Columns& columns) {
    int last = 0;
    while (slot(row, last + 1, columns).id > 0) ++last;
    return inPlace(row, last, columns);
}

AwardList fromList(const Value& list) {
    AwardList rewards;
    if (list.empty()) return rewards;
    for (const Value& entry : list.decoded()) {
        // [12, 3] is three of item 12. Entries with fewer than two parts are skipped, and parts
        // after the third are ignored.
        if (entry.size() == 2)
            rewards.push({ClintEnum::item, entry.at(0).integer(), entry.at(1).integer(), {}});
        else if (entry.size() > 2)
            rewards.push({toInt(entry.at(0)), entry.at(1).integer(), entry.at(2).integer(), {}});
    }
    return rewards;
}

}  // namespace RewardSlot
