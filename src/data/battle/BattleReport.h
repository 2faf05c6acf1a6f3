#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"
#include "src/data/battle/BattleAction.h"

// A whole battle as the server has fought it. Reports come over the net and out of storage, so
// they are read once, here: whatever names a fighter or a skill that there is not is left out,
// and who plays a report back can trust all that is in it.
struct BattleReport {
    // Nothing for what is no report at all.
    static std::optional<BattleReport> read(const Value& data);

    // Null for an empty position.
    const BattleCardData* fighterAt(BattlePlace where) const;
    // A player watches what is new to them to its end.
    bool maySkip() const;

    int fightType = 0;
    std::int64_t fbid = 0;
    std::string mapid;            // empty where the stage is not known
    std::int64_t storyStart = 0;  // the first line of the story before the fight
    Value mainMoudle;             // the feature that the town opens again afterwards

    std::vector<BattleCardData> fighters;  // the player's side first, each side by position
    ByPlace<BattleBuffs> startBuffs;
    std::vector<BattleAction> runList;

    bool isWin = false;
    std::optional<bool> isFirst;
    int star = 0;
    std::int64_t gainExp = 0;
    std::int64_t gainGold = 0;
    std::int64_t gainDia = 0;
    std::int64_t aBadge = 0;
    std::optional<std::int64_t> oldRank;
    std::optional<std::int64_t> newRank;
    double respHit = 0;
    AwardList nAward;
    AwardList aAward;
    AwardList fAward;

    // What each position has dealt in the whole battle, by side.
    std::array<std::array<double, BattlePlace::positions>, 2> damage{};
    bool hasDamage = false;  // the server has told it for both sides
};
