#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/data/Value.h"
#include "src/earlier/tables/TypeIds.h"

namespace earlier {

// What the battle manager hands to the result screens, which only read it. Anything may be
// absent, and absent is not 0: a gain of 0 has a row on the screen, an absent one has none.
struct BattleResultData {
    using Number = std::optional<std::int64_t>;

    struct Award {
        TypeId objectID = 0;  // on a card, 0 stands for experience
        std::int64_t objectCount = 0;
    };
    using Awards = std::vector<Award>;

    // The lucky hits of a boss battle.
    struct BossEvents {
        Awards luck;
        Awards kill;
    };

    // What the battle changed. The "Crit" fields hold a kind of critical hit, 1 to 4.
    struct Changes {
        Number exp;
        Number gold, goldCrit;
        Number titan, titanCrit;
        Number prestige, prestigeCrit;
        Number honor, grace, medal, Score;
        Number hurt;   // damage dealt to a boss
        Number level;  // levels gained
        std::optional<BossEvents> bossEvents;
    };

    struct Attributes {
        Number level;
    };

    Number star;  // 0 to 3
    Changes changeAttr;
    Attributes curAttr;  // after the battle
    Attributes preAttr;  // before it
    Awards dropData;
    std::vector<Awards> cardDrop;   // three cards; each shows the first of its awards
    std::vector<Value> levelEvent;  // not empty when the player rose a level
    Number robRegularEnergy, robRegularExtraEnergy, robExtraEnergy;
    Number alliance_honor, alliance_exp;
    Number fragmentID;  // the fragment of a holy item that was won; 0 is none too
};

}  // namespace earlier
