/*
 * Builds the pop-up of a chest from what the two derived classes look up by the row's id. They
 * choose the texts, the claim command, the state and the contents, while the base constructor lays
 * these out and handles the claim.
 */
#include "src/app/views/Activity/ChestInfo.h"

#include "src/app/widgets/ClaimControl.h"
#include "src/common/RewardSlot.h"
#include "src/data/activity/BingoModeData.h"
#include "src/data/activity/WheelModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"

ChestInfo::ChestInfo(const Kind& kind, const Value& id, const AwardList& rewards, RewardState state) {
    isShowTitle = false;  // as on the screen underneath
    auto claim = [this, id, command = kind.claimCommand] {
        // Only the screen underneath learns what a lost reply has done.
        request(this, command, {{"skipID", id}}, {}, [this](Outcome outcome) {
            // A refusal leaves the pop-up open with its chest unclaimed. Any other outcome closes
            // it, even one that leaves the result unknown.
            if (outcome != Outcome::Refused) display.closeView(this);
        });
    };
    addChestPopUp(this, text(kind.title), rewards, text(kind.notYetText), claim)->showState(state);
}

WheelBoxInfo::WheelBoxInfo(const ViewData& row)
    : ChestInfo({Text::wheelChest, Text::moreSpinsNeeded, "getActiveTurnTableBox"}, row["id"],
                RewardSlot::whileInUse(row, RewardSlot::wheelBox),
                wheelModeData.boxInfoById(row["id"].integer())) {}

BingoBoxInfo::BingoBoxInfo(const ViewData& row)
    : ChestInfo({Text::lineChest, Text::moreLinesNeeded, "getActiveBingoBox"}, row["id"],
                RewardSlot::whileInUse(row), bingoModeData.boxInfoById(row["id"].integer())) {}
