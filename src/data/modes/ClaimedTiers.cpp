/*
 * Keeps sets of claimed ids and compares them with a count and a reward table to find what can be
 * claimed.
 */
#include "src/data/modes/ClaimedTiers.h"

#include "src/common/JsonManager.h"

void ClaimedTiers::add(const Value& sent) {
    // Duplicates do no harm, since the set holds an id once.
    for (const Value& id : sent.decoded()) ids_.insert(id.integer());
}

void ClaimedTiers::replace(const Value& sent) {
    // Clears before looking at what was sent, so a blank field leaves the set empty.
    ids_.clear();
    add(sent);
}

void ClaimedTiers::replaceIfSent(const Value& sent) {
    if (sent.present()) replace(sent);
}

void ClaimedTiers::replaceUnlessBlank(const Value& sent) {
    if (!isBlank(sent)) replace(sent);
}

Array<Value> TierRewards::tiers() const {
    const Table& rows = JsonManager::getJson(table);
    Array<Value> sorted(rows.begin(), rows.end());
    sorted.sortByKey([this](const Value& tier) { return tier[threshold].number(); });
    return sorted;
}

RewardState TierRewards::stateOf(const Value& tier) const {
    return rewardState(count >= tier[threshold].number(), claimed.has(tier["id"].integer()));
}

bool TierRewards::anyClaimable() const {
    // Walks the table unsorted, since the first claimable tier settles the answer.
    for (const Value& tier : JsonManager::getJson(table)) {
        if (stateOf(tier) == RewardState::Claimable) return true;
    }
    return false;
}
