#pragma once

#include <cstdint>
#include <set>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/RewardState.h"

// The ids of what the player has claimed already: reward tiers, worshipped ranks, cleared stages.
// The server sends them as a list, as the JSON text of a list, as "" or not at all, and what the
// last two mean differs from mode to mode and from reply to reply. So each model says for each
// reply which of the four ways holds.
class ClaimedTiers {
public:
    // Missing or "". An empty list is not blank.
    static bool isBlank(const Value& sent) { return !sent.present() || (sent.isText() && sent.empty()); }

    // Nothing is taken away.
    void add(const Value& sent);
    // Blank means that nothing is claimed.
    void replace(const Value& sent);
    // "" means that nothing is claimed; a missing field changes nothing.
    void replaceIfSent(const Value& sent);
    // Blank changes nothing.
    void replaceUnlessBlank(const Value& sent);

    bool has(std::int64_t id) const { return ids_.contains(id); }
    bool operator==(const ClaimedTiers&) const = default;

private:
    std::set<std::int64_t> ids_;
};

// A mode's rewards for reaching a count, as they stand at this moment. The badges and the reward
// pop-up ask every mode for one of these, so they cannot disagree.
struct TierRewards {
    const char* table;
    int count;
    const ClaimedTiers& claimed;
    const char* threshold = "score";  // the column that the count must reach

    // The rows of the table, lowest threshold first.
    Array<Value> tiers() const;
    RewardState stateOf(const Value& tier) const;
    bool anyClaimable() const;
};
