/*
 * Checks how rewards are read from table rows whose columns are numbered or named in different
 * ways. The helper reduces a list to its ids, so the ways of ending a list can be compared on one
 * row.
 */
#include "src/common/RewardSlot.h"

#include <gtest/gtest.h>

namespace {

std::vector<std::int64_t> ids(const AwardList& rewards) {
    std::vector<std::int64_t> result;
    for (const AwardEntry& reward : rewards) result.push_back(reward.id);
    return result;
}

TEST(RewardSlot, EachRuleEndsWhereItsTablesEnd) {
    // Slot 2 holds zero and slot 4 is missing. The four readers differ in whether such a slot is
    // kept as 0, skipped or taken as the end.
    Value row = Value::parse(R"({"toId_1": 11, "toId_2": "0", "num_2": 5, "toId_3": "33", "toId_5": 55})");
    using Ids = std::vector<std::int64_t>;
    EXPECT_EQ(ids(RewardSlot::inPlace(row, 4)), (Ids{11, 0, 33, 0}));
    EXPECT_EQ(ids(RewardSlot::closedUp(row, 5)), (Ids{11, 33, 55}));
    EXPECT_EQ(ids(RewardSlot::whilePresent(row)), (Ids{11, 33}));
    EXPECT_EQ(ids(RewardSlot::whileInUse(row)), (Ids{11}));
}

TEST(RewardSlot, ReadsTypeAndCountInEveryForm) {
    Value row = Value::parse(R"({"1": 2, "award1": 7, "num1": "3", "toIdType": "2", "toId": 60012,
                                 "onceNum": 4, "drops": "[[7, 3], [], [2, 60012, 4]]"})");
    AwardEntry item{0, 7, 3, {}};
    AwardEntry blade{2, 60012, 4, {}};
    EXPECT_EQ(RewardSlot::slot(row, 1, RewardSlot::award), item);
    EXPECT_EQ(RewardSlot::single(row), blade);
    // A pair is id and count with type 0, a triple starts with the type, and the empty entry is
    // skipped.
    EXPECT_EQ(RewardSlot::fromList(row["drops"]), (AwardList{item, blade}));
    EXPECT_TRUE(RewardSlot::fromList("").empty());
}

}  // namespace
