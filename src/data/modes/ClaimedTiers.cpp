#include "src/data/modes/ClaimedTiers.h"

#include "src/common/JsonManager.h"

void ClaimedTiers::add(const Value& sent) {
    for (const Value& id : sent.decoded()) ids_.insert(id.integer());
}

void ClaimedTiers::replace(const Value& sent) {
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

TierRewards::State TierRewards::stateOf(const Value& tier) const {
    if (count < tier[threshold].number()) return State::Unreached;
    return claimed.has(tier["id"].integer()) ? State::Claimed : State::Claimable;
}

bool TierRewards::anyClaimable() const {
    for (const Value& tier : JsonManager::getJson(table)) {
        if (stateOf(tier) == State::Claimable) return true;
    }
    return false;
}
