#pragma once

#include <string_view>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"

// Reads the rewards that a row of a table or of an activity names. Most rows do so in numbered
// slots, counted from 1, of three columns each; a slot is in use when its id is above 0. The
// tables differ in what the columns are called and in where the slots end.
//
//     AwardList tier = RewardSlot::inPlace(row, 4);
//     AwardList task = RewardSlot::closedUp(row, 3, RewardSlot::awardId);
//     AwardList drops = RewardSlot::fromList(stage["normalDrop"]);
namespace RewardSlot {

// The names of a slot's columns without its number. Rows without a column for the type give items.
struct Columns {
    std::string_view type;
    std::string_view id;
    std::string_view num;
};

constexpr Columns toId{"toIdType_", "toId_", "num_"};           // activities, planets
constexpr Columns awardId{"awardType", "awardId", "awardNum"};  // tasks, the carnival, sign-in
constexpr Columns award{"", "award", "num"};                    // the fight modes' tiers and ranks
constexpr Columns wheelBox{"AwardType_", "Award_", "num_"};
// Rows with a single reward, whose columns have no number.
constexpr Columns goods{"toIdType", "toId", "onceNum"};
constexpr Columns drawn{"toIdType", "awardId", "num"};  // the summons of heroes and seals
constexpr Columns wheelCell{"AwardType", "AwardId", "num"};

AwardEntry single(const Value& row, const Columns& columns = goods);
AwardEntry slot(const Value& row, int number, const Columns& columns = toId);

// The slots 1 to `last`. One that is not in use keeps its place, with the id 0 ...
AwardList inPlace(const Value& row, int last, const Columns& columns = toId);
// ... or is left out.
AwardList closedUp(const Value& row, int last, const Columns& columns = toId);
// The slots in use before the first whose id column is absent.
AwardList whilePresent(const Value& row, const Columns& columns = toId);
// The slots before the first that is not in use.
AwardList whileInUse(const Value& row, const Columns& columns = toId);

// A list, or the JSON text of one, of pairs [item, count] or of triples [type, id, count].
AwardList fromList(const Value& list);

}  // namespace RewardSlot
