#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// Whether "%" follows a value depends on where it comes from. A hero's or a seal's own health and
// attacks are points and all else is percent; the bonuses of fates, masteries and buffs are percent
// throughout.
enum class Percent { ByKind, Always, Never };

// An attribute, by its key in the tables ("hp", "atk1", "crit" ...), with a value, as screens list
// them.
//
//     for (const Attribute& bonus : bonusesOf(fate)) addLine(bonus.text("+", Percent::Always));
struct Attribute {
    std::string key;
    double value = 0;

    // In the player's language; empty for a key that names no attribute.
    std::string name() const;
    std::string valueText(Percent percent = Percent::ByKind) const;
    // Name, joint and value: "Crit +5%". A colon at the joint's start is written as after any caption.
    std::string text(std::string_view joint = ":", Percent percent = Percent::ByKind) const;

    bool operator==(const Attribute&) const = default;
};

using Attributes = std::vector<Attribute>;

// From the columns type1 and value1, type2 and value2 ..., up to the first type that is empty.
Attributes typedAttributes(const Value& row);
// The same for rows with a fixed number of slots, any of which may be empty: those in use of 1 to `last`.
Attributes attributesInSlots(const Value& row, int last);
// From two cells that list keys and values in the same order, as "hp,crit" and "5,20" do.
Attributes listedAttributes(const Value& keys, const Value& values);
// From the columns that are named after the attributes: those above 0, or all ten.
Attributes columnAttributes(const Value& row, bool withZeros = false);
