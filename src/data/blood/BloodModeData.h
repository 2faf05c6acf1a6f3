#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>

#include "engine/data/Color.h"
#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"
#include "src/data/Owned.h"
#include "src/data/blood/BloodObject.h"
#include "src/enum/Team.h"

// The player's seals, and where they are worn: each team position has its own ten
// slots (rows of the table "bloodPosition").
struct BloodModeData {
    Owned<BloodObject> blood;
    // By team position 1 to 6 (entry 0 stays empty): the seal in each slot.
    std::array<std::map<int, std::int64_t>, Team::positions + 1> bloodBattle;
    bool freeSummon = false;  // the next single summon costs nothing

    static void join();
    // Takes over the records of a block and returns the seals that are new.
    AwardList reflishAllBlood(const Value& block);
    void reflishBloodBattle(const Value& block);

    // What a seal sells for: half of the coins spent on its levels come back.
    std::int64_t getBloodSellSum(std::int64_t uid) const;
    // The label colour of a rarity from 15 to 20; other rarities have none.
    std::optional<Color> getColorByRare(int rarity) const;
    // The seal strength of a team position, which its seals add up to.
    int getBloodLv(int position) const;
    // Seals can be levelled once every position of the team is strong enough.
    bool isNeedBloodLv() const;
    // A free summon counts once the player's level has opened the seals.
    bool showsBadge() const;

private:
    void takeWorn(const Value& reply);
    void takeLevel(const Value& reply);
    void takeSummoned(const Value& reply);
};

extern BloodModeData bloodModeData;
