#pragma once

#include <string>
#include <vector>

#include "engine/data/Value.h"

// Reports written by hand. Both sides have fighters with 1000 HP at positions 1 to 5, and none at 6.
namespace Reports {

constexpr int slash = 1000001;
constexpr int threeHitUltimate = 1800101;
constexpr int finisher = 1800109;
constexpr int whirl = 1800509;

// A report of the arena with these actions; `fields` adds to it or replaces what it has.
Value report(const std::vector<Value>& actions, const Record& fields = {});

// An action's row in short. Targets and extras are JSON text.
struct Turn {
    int side = 0;
    int position = 1;
    int skill = slash;
    std::string targets = "[]";
    std::string extras = "[]";
    double hp = 1000;
    int mp = 0;
    int energy = 0;
    std::string buffs = "[]";
    double dotHp = 0;
    int combo = 0;
    std::string comboTargets = "[]";
    double allDamage = 0;
    int round = 1;

    operator Value() const;
    std::string json() const { return Value(operator Value()).toJson(); }
};

// A target's row as JSON text.
std::string hit(int position, double hp, double damage, const std::string& extras = "[]",
                const std::string& buffs = "[]", int kind = 0);
// Those rows as a list.
std::string hits(const std::vector<std::string>& rows);

}  // namespace Reports
