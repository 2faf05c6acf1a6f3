/*
 * Lists the sign-in rows of one kind and sends the sign from their claim buttons. show() takes the
 * day rows or the VIP rows from the model and lets addDay or addVipLevel fill the cells; both use
 * addSign for the button, with the state that the model gives.
 */
#include "src/app/views/Activity/SignIn/SignInScrollNode.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/common/RewardSlot.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"

namespace {

constexpr float rowHeight = 148;
constexpr float columnX = 480;
constexpr RewardRowStyle icons{.pitch = 105, .scale = 1};

}  // namespace

void SignInScrollNode::show(Kind kind) {
    // show() is called again for the same node, so the former list must go first or the two would
    // overlap.
    removeAllChildren();
    const Array<Value> rows = kind == Vip ? SignInModeData::vipRows() : signInModeData.dayRows();
    addList(this, place_, rowHeight, rows,
            [this, kind](Node* cell, const Value& row) {
                addRowPlate(cell, {place_.width, rowHeight});
                kind == Vip ? addVipLevel(cell, row) : addDay(cell, row);
            })
        ->scrollView()
        ->setBounce(true);
}

void SignInScrollNode::addDay(Node* cell, const Value& day) {
    // A day's row names a single item by its own fields, so the entry is put together here rather
    // than read through RewardSlot.
    const AwardEntry gift{ClintEnum::item, day["toId"].integer(), day["num"].integer(), {}};
    addRewards(cell, {gift}, {75, 0}, icons);
    addText(cell, text(Text::dayNumber, day["id"]), 26, {145, 22}, 0, COLOR_GRAYBROWN);
    addBoxText(cell, rewardName(gift), 20, {145, -38, 260, 32});
    addSign(cell, Normal, signInModeData.dayState(toInt(day["id"])), 0);
}

void SignInScrollNode::addVipLevel(Node* cell, const Value& level) {
    addRewards(cell, RewardSlot::closedUp(level, 3, RewardSlot::awardId), {75, 0}, icons);
    // Only the player's own level can be signed for. At VIP 3 the caption of row 3 moves up to 36
    // to make room for the button at -18; other captions stay at 0.
    const bool own = level["id"].integer() == vipModeData.vipLv;
    addText(cell, "v" + level["id"].text() + " " + text(Text::rewards), 22, {columnX, own ? 36.0f : 0.0f},
            0.5f, COLOR_GRAYBROWN);
    if (own) addSign(cell, Vip, signInModeData.vipState(), -18);
}

void SignInScrollNode::addSign(Node* cell, Kind kind, RewardState state, float y) {
    // The enum's number is sent as it is, 0 for Normal and 1 for Vip, so reordering Kind would
    // change the request.
    auto sign = [this, type = int{kind}] { request(this, "receiveSign", {{"receivetype", type}}); };
    addClaim(cell, {columnX, y}, sign)->showState(state);
}
