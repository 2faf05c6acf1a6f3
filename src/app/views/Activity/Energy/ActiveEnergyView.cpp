/*
 * Shows the day's energy meals as cards, two to a line, each with its hours, its energy and a
 * claim area. The area is drawn by showState, which also notes the drawn state in shown_. A timer
 * on each area and the claim itself compare that note with the model through isOutdated, and draw
 * again when a meal has opened or passed in the meantime.
 */
#include "src/app/views/Activity/Energy/ActiveEnergyView.h"

#include "src/app/views/Activity/MakeUp.h"
#include "src/app/views/Activity/RewardCell.h"
#include "src/app/widgets/ClockLabel.h"
#include "src/app/widgets/PriceLine.h"
#include "src/common/SortedRows.h"
#include "src/display/Kit.h"
#include "src/enum/text/EnergyText.h"

namespace {

constexpr int perLine = 2;
constexpr Size cardPitch{300, 370};

// "12:00" of "12:00:00".
std::string withoutSeconds(const Value& time) {
    // Cuts at the last colon. A text without one stays whole, since substr then runs to the end.
    const std::string whole = time.text();
    return whole.substr(0, whole.rfind(':'));
}

}  // namespace

ActiveEnergyView::ActiveEnergyView() {
    addBackground(this, "main_bgActiveGetEnergy.png");
    addSprite(this, "uiMainActive/" + LuaUtil::language + "/active_energyTitle.png", {Display::cx, 1000});
    addPane(this, {120, 897, 400, 46});
    addServerClock(this, {Display::cx, 920}, 0.5f);
    addList(this, {20, 145, perLine * cardPitch.width, 2 * cardPitch.height}, cardPitch.height,
            inRows(rowsById("activeGetEnergy"), perLine),
            [this](Node* cell, const std::vector<Value>& slots, int line) {
                int column = 0;
                for (const Value& slot : slots) {
                    auto* card = cell->add<Node>();
                    // The middle of the column: 150 for the first card and 450 for the second.
                    card->setPosition(cardPitch.width * (static_cast<float>(column) + 0.5f), 0);
                    // Pictures are numbered from 1 across the lines, so the second card of the
                    // second line is 1 * 2 + 2 = 4. The column is raised only here, after the
                    // position has used it.
                    addSlot(card, slot, line * perLine + ++column);
                }
            });
}

void ActiveEnergyView::addSlot(Node* card, const Value& slot, int number) {
    addSprite(card, "activeGetEnergy_" + std::to_string(number) + ".png");
    const std::string hours = withoutSeconds(slot["startTime"]) + "-" + withoutSeconds(slot["EndTime"]);
    addBoxText(card, rowInfo(slot) + " " + hours, 22, {-130, 125, 260, 34}, Align::Center);
    addPrice(card, {ClintEnum::energy, slot["energy"].integer()}, {0, -35},
             {.fontSize = 26, .anchorX = 0.5f});
    auto* area = card->add<Node>();
    area->setPosition(0, -130);
    // Has to come before the timer, because isOutdated looks the slot up with at(), which throws
    // for one that was never shown.
    showState(area, slot);
    every(area, 1, [this, area, slot] {
        // Draws only on a change, so the button is not replaced every second under the player's
        // finger.
        if (isOutdated(slot["id"].integer())) showState(area, slot);
    });
}

bool ActiveEnergyView::isOutdated(std::int64_t slotId) const {
    return activeEnergyModeData.getData(slotId) != shown_.at(slotId);
}

void ActiveEnergyView::showState(Node* area, const Value& slot) {
    using State = ActiveEnergyModeData::State;
    const std::int64_t id = slot["id"].integer();
    // Noted in the same step as it is read, so that shown_ matches what is drawn below.
    const State state = shown_[id] = activeEnergyModeData.getData(id);
    auto claim = [this, area, slot, id] {
        // A free claim may have turned into a paid one within the last second; the player sees the
        // new state first and has to press again.
        if (isOutdated(id)) return showState(area, slot);
        request(area, "activeGetEnergyAward", {{"activeGetEnergyId", id}},
                [this, area, slot] { showState(area, slot); });
    };
    // Only the children go. The area itself stays, as the timer and the claim both hold on to it.
    area->removeAllChildren();
    if (state == State::Missed) return addMakeUp(area, {}, slot["reSignCost"].integer(), claim);
    ClaimControl* control = addClaim(area, {0, 15}, claim);
    control->notYetText(text(Text::stillClosed), 240);
    // Before the hours the first flag is false, which brings up the text set above; an open meal
    // gives true and false, a claimed one true and true.
    control->show(state != State::NotYet, state == State::Claimed);
}
