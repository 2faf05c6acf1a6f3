#pragma once

#include <cstdint>
#include <optional>

#include "engine/data/Value.h"
#include "src/data/modes/ClaimedTiers.h"

// The warfare series: a ladder of stages (the table "warfareStage") that are beaten in order and may
// be swept afterwards. Fights and sweeps count alike towards its rewards.
struct WarfareModeData {
    static constexpr char eventAward[] = "WarfareAward";
    // Nothing here listens to it.
    static constexpr char eventOneKeyAward[] = "WarfareOneKeyAward";
    static constexpr std::int64_t firstStageId = 10000001;

    // What the next fights or sweeps are paid with.
    struct Cost {
        std::int64_t item = 0;  // tickets or diamonds; 0 for free tries
        std::int64_t held = 0;
        std::int64_t needed = 0;

        bool lacks() const { return held < needed; }
    };

    // The best stage beaten, as the server says. Tasks compare with it, so no screen writes it.
    std::optional<std::int64_t> maxWarfareId;
    // Once the screen has shown a player without one, it takes the first stage for his best.
    bool assumesFirstStage = false;
    // The stage that the screen shows. A new best stage clears it, and the screen moves on.
    std::optional<std::int64_t> curStageId;
    int residual_times = 0;  // free tries left
    int fight_times = 0;
    Value passRanking;  // as sent; nothing here uses it
    ClaimedTiers times_award;

    static void join();
    void initData(const Value& info);
    // Takes the counts of a reply to "WarfareSaodang".
    void takeSweep(const Value& reply);

    // The furthest stage that may be fought.
    std::int64_t nextStageId() const;
    // The same, for the screen that is about to be drawn; without a stage to show, it gets this one.
    std::int64_t prepareStage();
    // Free tries while they last for all of them, then tickets, then diamonds.
    Cost costOf(int times) const;
    // The first stage offers its sweep from the start.
    bool offersSweep(std::int64_t stage) const { return stage <= maxWarfareId.value_or(firstStageId); }
    // The `saodangList` of a sweep record: what the table promises for the stage, once for each
    // sweep. The real gains come in the reply's blocks.
    static Value getSaodangList(std::int64_t stage, int sweeps);

    // The record that the sweep's pop-up lists.
    static Value sweepRecord(std::int64_t stage, int sweeps);

    TierRewards rewards() const { return {"warfareScore", fight_times, times_award}; }
    // Nothing here uses it.
    bool isLingquRew(std::int64_t tier) const { return !times_award.has(tier); }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The mode's own badge, which waits for its unlock level.
    bool showsBadge() const;
};

extern WarfareModeData warfareModeData;
