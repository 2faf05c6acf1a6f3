/*
 * Keeps a fighter's buffs in the order they came, at most one for each id. Lookups pass over a
 * buff whose turns have run down to 0 or less; useUp and passTurn bring it there, and only sweep
 * takes it out. Pointers from find and firstThatHarms hold only until the next add or sweep, which
 * may move the list.
 */
#include "server/Buffs.h"

#include <algorithm>

namespace server {

bool Buffs::Buff::harmful() const {
    constexpr std::string_view types[] = {"bleed",  "daze", "seal",     "down",
                                          "deepen", "mark", "antiHeal", "addBloodDamage"};
    return std::ranges::count(types, row["type"].view()) > 0;
}

bool Buffs::add(const Buff& buff) {
    // Renewing overwrites the old entry in its place, so a used-up buff that has not been swept
    // yet works again.
    const auto held = std::ranges::find(list_, buff.id(), &Buff::id);
    if (held != list_.end()) {
        *held = buff;
        return false;
    }
    list_.push_back(buff);
    return true;
}

Buffs::Buff* Buffs::find(std::string_view type) {
    for (Buff& buff : list_) {
        if (buff.turns > 0 && buff.row["type"].view() == type) return &buff;
    }
    return nullptr;
}

Buffs::Buff* Buffs::firstThatHarms(bool harms) {
    for (Buff& buff : list_) {
        if (buff.turns > 0 && buff.harmful() == harms) return &buff;
    }
    return nullptr;
}

double Buffs::share(std::string_view type) {
    const Buff* buff = find(type);
    // A "value" of 25 gives 0.25.
    return buff ? buff->row["value"].number() / 100 : 0;
}

double Buffs::share(std::int64_t id) const {
    const auto buff = std::ranges::find(list_, id, &Buff::id);
    return buff != list_.end() && buff->turns > 0 ? buff->row["value"].number() / 100 : 0;
}

bool Buffs::useUp(std::string_view type) {
    Buff* buff = find(type);
    if (buff) buff->turns = 0;
    return buff != nullptr;
}

double Buffs::woundDamage() const {
    double sum = 0;
    for (const Buff& buff : list_) {
        // Wounds add up, while find stops at the first buff of a type.
        if (buff.turns > 0 && buff.row["type"].view() == "bleed") sum += buff.amount;
    }
    return sum;
}

void Buffs::passTurn() {
    // Used-up buffs go below 0 here, hence the tests for <= 0 rather than == 0.
    for (Buff& buff : list_) --buff.turns;
}

Value Buffs::sweep() {
    std::vector<Value> gone;
    for (const Buff& buff : list_) {
        if (buff.turns <= 0) gone.push_back(buff.id());
    }
    std::erase_if(list_, [](const Buff& buff) { return buff.turns <= 0; });
    return Value::list(gone);
}

Value Buffs::ids() const {
    std::vector<Value> all;
    for (const Buff& buff : list_) all.push_back(buff.id());
    return Value::list(all);
}

}  // namespace server
