#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"

// How configuration rows write down bonuses and costs. The tables of heroes, equipment,
// seals, fates and masteries share these few forms.

// The name of a numbered column: "need" and 2 give "need2".
std::string column(std::string_view name, std::int64_t number, std::string_view ending = {});

// The sum of every valueN whose typeN is the attribute, for rows that name their bonuses
// in the columns type1, value1, type2, value2 and so on.
double typedBonus(const Value& row, std::string_view attribute);

// Two cells that list attribute names and their values in the same order, as "hp,crit"
// and "5,20" do. Each call of next gives the attribute's next value, and nothing after
// the last. listedAttributes (Attribute.h) reads the same and takes six times as long; what heroes are
// worth is worked out with this one.
class ListedBonus {
public:
    ListedBonus(Value types, Value values);
    ListedBonus(const ListedBonus&) = delete;

    std::optional<double> next(std::string_view attribute);

private:
    Value typeCell_;  // keep the texts alive
    Value valueCell_;
    std::string number_;  // the text of a value cell that holds a single number
    std::string_view types_;
    std::string_view values_;
};
