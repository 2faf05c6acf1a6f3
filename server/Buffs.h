#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

namespace server {

// The rows of "buff" that lie on one fighter. One that is used up stops working at once, but
// stays in the list until a report has a place to tell the client that it is gone.
class Buffs {
public:
    struct Buff {
        std::int64_t id() const { return row["id"].integer(); }
        bool harmful() const;

        Value row;
        int turns = 0;      // of its bearer, that it still works for
        double amount = 0;  // the damage of a wound, what is left of a shield
    };

    // False when it was in the list already and has only been renewed.
    bool add(const Buff& buff);

    // A buff of this type that works, or nullptr.
    Buff* find(std::string_view type);
    Buff* firstThatHarms(bool harms);
    // The "value" of a working buff, as a share of 1; 0 without it.
    double share(std::string_view type);
    double share(std::int64_t id) const;
    // Whether a buff of this type worked; it is used up by that.
    bool useUp(std::string_view type);
    double woundDamage() const;

    void passTurn();
    // Takes out what is used up, and lists its ids.
    Value sweep();
    Value ids() const;

private:
    std::vector<Buff> list_;
};

}  // namespace server
