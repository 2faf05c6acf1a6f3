#pragma once

#include <optional>

#include "engine/data/Value.h"

namespace earlier {

// The kinds of battle. The server knows the expedition by its number.
enum BattleKind {
    BattleLevel = 1,
    BattleElite,
    BattleArena,
    BattleExpedition = 4,
    BattleScore,
    BattleEngergy,
    BattleMiJing,
    BattlePlayer,
    BattleCorsair,
    BattleGuild,
    BattleCorsairBoss,
    BattleRobHoly,
    BattleDailyCopy,
    BattleDungeon,
    BattleEpic,
};

enum class BattleOutcome { Won = 1, Lost = 2 };

// Runs the battles, and remembers the last one.
class BattleManager {
public:
    virtual ~BattleManager() = default;

    // Whether the battle wants the tutorial's marks on a card that is ready.
    bool needGuideShow = false;

    virtual std::optional<BattleKind> getBattleType() const = 0;
    // None until a battle has ended.
    virtual std::optional<BattleOutcome> getBattleResult() const = 0;
    // The other player: a record with the picture `face`, `name` and `power`.
    virtual Value getEnemy() const = 0;
    virtual void exitBattleScene() = 0;
};

inline BattleManager* g_battleManager = nullptr;

}  // namespace earlier
