/*
 * Sends the fights and sweeps of a stage and prepares what the pop-ups need for them. Both
 * commands go through send, which splits the reply in two: one part for the models, and one for
 * the sender that runs only while it is still there.
 */
#include "src/app/views/FB/StageActions.h"

#include "src/common/RewardSlot.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"

class SearchItemNode;

namespace {

void send(Node* sender, std::string_view command, Record fields, ReplyHandler take, ReplyHandler done) {
    auto ended = [sender = NodeRef<Node>(sender), done](Outcome outcome, const Value& reply) {
        if (!sender) return;
        if (outcome == Outcome::Success) done(reply);
        if (outcome == Outcome::Refused && reply["code"].view() == "kFight_dayNumMax")
            display.showTip(text(Text::noTriesLeftToday));
    };
    // The request has no owner, so it does not end with the sender. The NodeRef tells afterwards
    // whether the sender is left.
    request(nullptr, command, std::move(fields), std::move(take), ended);
}

}  // namespace

AwardList dropsOf(const Value& stage) {
    AwardList drops = RewardSlot::fromList(stage["normalDrop"]);
    for (const AwardEntry& drop : RewardSlot::fromList(stage["holidayDrop"])) drops.push(drop);
    return drops;
}

bool hasEnergyFor(const Value& stage) {
    // Energy that just equals the cost is enough.
    if (roleInfoModeData.energy >= stage["cost"].integer()) return true;
    display.pushView<SearchItemNode>({{"id", ClintEnum::energy}}, LeadsOn);
    return false;
}

void fightStage(Node* sender, std::string_view command, const Value& stage, ReplyHandler take) {
    // playBattle is the sender's part, so no battle starts once the pop-up has been closed.
    send(sender, command, {{"fbid", stage["id"].integer()}, {"fightType", stage["type"].integer()}},
         std::move(take), playBattle);
}

void sweepStage(Node* sender, const Value& stage, int times, ReplyHandler done) {
    send(
        sender, "saoDang", {{"fbid", stage["id"].integer()}, {"saodangCt", times}},
        [](const Value& reply) { fbModeData.takeSweep(reply); }, std::move(done));
}
