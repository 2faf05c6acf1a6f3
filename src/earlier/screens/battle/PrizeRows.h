#pragma once

#include <optional>
#include <string>
#include <vector>

#include "src/earlier/outside/BattleResultData.h"

namespace earlier {

// One line of the prize panel.
struct PrizeRow {
    std::string caption;
    std::optional<std::string> picture;
    std::int64_t value = 0;
    BattleResultData::Number crit;  // the kind of critical hit
};

// What the battle that has just ended brought, in the order that its kind tells it in. A gain of 0
// has a row; one that the result does not name has none.
std::vector<PrizeRow> prizeRowsOf(const BattleResultData& result);

// The lucky hits of a boss battle with their awards, as markup for a RichLabel.
std::vector<std::string> bossLinesOf(const BattleResultData& result);

}  // namespace earlier
