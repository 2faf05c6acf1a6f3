#pragma once

#include "src/common/AwardEntry.h"
#include "src/data/RewardState.h"
#include "src/display/View.h"

// The pop-up behind a chest of the wheel or of bingo: what it holds, and the way to claim it. It
// closes with the claim, unless the server refuses it.
class ChestInfo : public View {
protected:
    struct Kind {
        int title;
        int notYetText;
        const char* claimCommand;
    };
    ChestInfo(const Kind& kind, const Value& id, const AwardList& rewards, RewardState state);
};

// Both are opened with the chest's row.
class WheelBoxInfo : public ChestInfo {
public:
    explicit WheelBoxInfo(const ViewData& row);
};

class BingoBoxInfo : public ChestInfo {
public:
    explicit BingoBoxInfo(const ViewData& row);
};
