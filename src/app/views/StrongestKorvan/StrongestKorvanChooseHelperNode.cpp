/*
 * Lists the players for hire and writes the choice into the model. Each row shows a player's price
 * and, except on the player's own row, a button to hire or to cancel. Either button closes the
 * view after the model has changed, and the screen of the boss listens for the model's event to
 * redraw its helper.
 */
#include "src/app/views/StrongestKorvan/StrongestKorvanChooseHelperNode.h"

#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/StrongestKorvanText.h"

StrongestKorvanChooseHelperNode::StrongestKorvanChooseHelperNode(const ViewData& waiyuanList) {
    Rect board = addBoard(this, {590, 840}, text(Text::chooseHelper));
    addList(this, {45, board.y + 25, 550, board.height - 75}, 148, KorvanHelper::listOf(waiyuanList),
            [this](Node* cell, const KorvanHelper& helper) { fillRow(cell, helper); });
}

// Fills one row: the head at the left, name, power and times hired beside it, and the price over
// the button at the right.
void StrongestKorvanChooseHelperNode::fillRow(Node* cell, const KorvanHelper& helper) {
    constexpr float rightX = 470;
    addRowPlate(cell);
    addPlaced(cell, std::make_unique<HeroIcon>(helper.spirit, helper.medal), {70, 0});
    fitWidth(
        addText(cell, withLevel(oneLine(withServer(helper.channel, helper.role_name), 16, 220), helper.level),
                22, {135, 36}),
        270);
    addText(cell, captionOf(Text::power) + std::to_string(helper.honor), 20, {135, 0}, 0,
            LuaUtil::getColorByFightPoint(helper.honor));
    addText(cell, captionOf(Text::timesHired) + std::to_string(helper.invited_num), 20, {135, -34}, 0,
            COLOR_FRACT);
    // The price depends on how often this player has been hired already, the number shown beside
    // it.
    addPrice(cell, {ClintEnum::diamond, StrongestKorvanModeData::getHelperCost(helper.invited_num)},
             {rightX, 32}, {.anchorX = 0.5f});

    // Players see themselves in the list but cannot hire themselves.
    if (helper.isMe()) return;
    const auto& chosen = strongestKorvanModeData.curHelperData;
    // The choice may stem from an earlier opening with another list, so the two are compared by
    // role id. Only the chosen player's row offers to cancel.
    if (chosen && chosen->role_id == helper.role_id)
        addButton(cell, "btn_slightBlue.png", text(Text::cancel), {rightX, -24}, [this] { cancel(); });
    else
        addButton(cell, "btn_slightYello.png", text(Text::hire), {rightX, -24},
                  [this, helper] { choose(helper); });
}

void StrongestKorvanChooseHelperNode::choose(const KorvanHelper& helper) {
    // Without a helper fight left the choice is refused and the list stays open. Cancelling needs
    // no such check, as it uses up nothing.
    if (strongestKorvanModeData.leftHelperCount() <= 0) return display.showTip(text(Text::noTriesLeft));
    strongestKorvanModeData.chooseHelper(helper);
    display.closeView(this);
}

void StrongestKorvanChooseHelperNode::cancel() {
    // An empty choice means that the next fight is fought without a helper.
    strongestKorvanModeData.chooseHelper(std::nullopt);
    display.closeView(this);
}
