/*
 * Shows the name, picture and sources of an item or a piece of equipment, and for an item the
 * number held. The sources are drawn again on eventHardDayNum. If offersSweep allows it, a button
 * asks the server how many sweeps are possible; askToSweep then has the player confirm, and sweep
 * sends the command and opens the result.
 */
#include "src/app/views/Search/SearchItemNode.h"

#include "src/app/widgets/Icon.h"
#include "src/data/HeldCount.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/SearchText.h"

class FBSandangNode;

namespace {

constexpr int energyPerSweep = 12;
constexpr float headY = 860;

}  // namespace

SearchItemNode::SearchItemNode(const ViewData& data) : wanted_(data, ClintEnum::item) {
    addBoard(this, {580, 720});
    Value row = wanted_.row();

    // Equipment has its colour worked out from aptitude less 14, so an aptitude of 17 counts as
    // quality 3.
    double quality = wanted_.isItem() ? row["rare"].number(1) : row["aptitude"].number() - 14;
    addBoxText(this, rowName(row), 26, {177, headY + 2, 380, 50}, Align::Left,
               LuaUtil::getColorByBasic(quality));
    addAwardIcon(this, {wanted_.isItem() ? ClintEnum::item : ClintEnum::equip, wanted_.id.integer(), 0, {}},
                 false)
        ->setPosition(113, headY);
    if (wanted_.isItem()) {
        Label* owned = addText(this, {}, 22, {177, headY - 24});
        follow(
            this, [item = wanted_.id.integer()] { return heldCount(item); },
            [owned](std::int64_t held) { owned->setText(captionOf(Text::owned) + std::to_string(held)); });
    }

    if (offersSweep()) {
        addButton(this, "btn_normalBlue.png", text(Text::sweepAll), {505, headY - 24}, [this] {
            request(this, "getOneKeyNum", {{"itemId", wanted_.id}},
                    [this](const Value& reply) { askToSweep(toInt(reply["onekeyNum"])); });
        })->setScale(0.9f);
    }
    listen(this, ClintEnum::eventHardDayNum, [this] { redraw(); });
    redraw();
}

void SearchItemNode::redraw() {
    // The new list is added first and then given the one from the last call to replace; what comes
    // back is kept for the next redraw.
    sources_ = addSourceList(this, {55, 258}, wanted_)->replace(sources_);
}

// Needs both the VIP level from the system table and at least one source whose text begins with 2:
// "21" counts, "12" does not.
bool SearchItemNode::offersSweep() const {
    if (vipModeData.vipLv < systemNumber(SystemRow::eliteSweepAllVip)) return false;
    for (const Value& stage : JsonManager::cell(wanted_.row(), "barrierSource")) {
        if (stage.text().starts_with('2')) return true;
    }
    return false;
}

void SearchItemNode::askToSweep(std::int64_t sweeps) {
    // For 3 sweeps the question names 3 * 12 = 36 energy. With none possible, the tip blames
    // energy if less than 12 is left, and otherwise the tries.
    if (sweeps > 0)
        return ask(this, text(Text::askSweepAll, sweeps * energyPerSweep, sweeps), [this] { sweep(); });
    bool tired = roleInfoModeData.energy < energyPerSweep;
    display.showTip(text(Text::notEnoughOf,
                         tired ? ItemModeData::getItemNameById(ClintEnum::energy) : text(Text::tries)));
}

// Energy is spent and the result tells the gains, so it is shown even when this pop-up has gone.
void SearchItemNode::sweep() {
    // Works on a copy of wanted_, and the request below has no owner, so nothing here may use the
    // view itself.
    auto showResult = [wanted = wanted_](const Value& reply) {
        // The model takes the new counts before the result is opened, and only if the reply
        // carries them.
        if (reply["fightEliteDB"].present()) fbModeData.updateHardDayNum(reply["fightEliteDB"]);
        Record result(reply);
        // The id and the number are added only when above 0; otherwise the result view gets the
        // reply without these keys.
        if (wanted.id.integer() > 0) result.set("needItemShowId", wanted.id);
        if (wanted.needNum > 0) result.set("needItemNumber", wanted.needNum);
        display.pushView<FBSandangNode>(result);
    };
    // The gateway has no text for this refusal.
    auto tellRefusal = [](Outcome outcome, const Value& reply) {
        // Other outcomes and other codes bring no tip from here.
        if (outcome == Outcome::Refused && reply["code"].view() == "kFight_dayNumMax")
            display.showTip(text(Text::noTriesLeftToday));
    };
    request(nullptr, "onekeyElite", {{"itemId", wanted_.id}}, showResult, tellRefusal);
}
