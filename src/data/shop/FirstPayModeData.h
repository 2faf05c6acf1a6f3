#pragma once

#include <cstdint>
#include <optional>
#include <set>

#include "engine/data/Value.h"
#include "src/data/RewardState.h"

// The offers for a first payment: the bonus on the first purchase of each pack, and the offer of
// the ky channels that runs over five payments. The gift's own state lies with VipModeData.
struct FirstPayModeData {
    // The packs whose first purchase brings more have changed.
    static constexpr char updateFirstPayDoubleEvent[] = "updateFirstPayDoubleEvent";

    // The rows of the table "activeContinuityFirstPay".
    static constexpr std::int64_t firstTier = 10001;
    static constexpr int tierCount = 5;

    struct ContinuousPay {
        std::int64_t first_id = 0;  // the tier that the player is on
        RewardState state = RewardState::Locked;
        bool isFromLogin = false;
    };

    std::set<std::int64_t> firstPayDouble;  // the packs that have given their bonus
    std::optional<ContinuousPay> wzKYFirstPayInfo;
    bool isFailWin = false;  // the last battle was lost

    // What this build offers the player for a first payment: the gift, the ky channels' five tiers, or
    // nothing, since all of it was claimed.
    enum class Offer { None, Gift, Tiers };
    Offer offer() const;

    RewardState tierState(std::int64_t tier) const;
    // Only what the login has told counts, and the offer goes with the fourth tier, not with the fifth.
    bool isContinuousPayOver() const;

    static void join();

private:
    void takeDoubles(const Value& reply);
};

extern FirstPayModeData firstPayModeData;
