#pragma once

// Where a reward stands that is first earned and then claimed: a task, a tier, a chest.
enum class RewardState { Locked, Claimable, Claimed };

// A claim counts only for what has been reached.
constexpr RewardState rewardState(bool reached, bool claimed) {
    return !reached ? RewardState::Locked : claimed ? RewardState::Claimed : RewardState::Claimable;
}
