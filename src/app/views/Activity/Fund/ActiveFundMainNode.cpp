/*
 * Shows the growth fund's terms, one button that suits the player's standing, and the levels that
 * pay back. The constructor adds the fixed parts first and then follows the level, the VIP level,
 * the purchase and the claimed awards. A change in one of these runs updateBtn, which rebuilds
 * both the button and the list. The buy and claim requests therefore carry no handler of their
 * own.
 */
#include "src/app/views/Activity/Fund/ActiveFundMainNode.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/common/SortedRows.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/ViewsManager.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/FundText.h"

namespace {
// The panel and the list both take this height, which keeps the frame around the rows.
constexpr float listHeight = 460;
constexpr float left = 50;  // of the terms
}  // namespace

ActiveFundMainNode::ActiveFundMainNode() {
    addSprite(this, "public_gongXiHuoDeUnder", {Display::cx, 930});
    addSprite(this, "uiBottonActive/active_fundbuu", {205, 930})->setScale(1.2f);
    addBoxText(this, text(Text::growthFund), 40, {400, 870, 220, 120}, Align::Center, COLOR_JINSE);
    addBackButton(this, {572, 1030});
    // Must run before follow, since updateBtn empties the action_ node that is made in there.
    addTerms();
    addListPanel(this, listHeight);
    follow(
        this,
        [] {
            // The values that the button and the steps depend on; something new that updateBtn
            // reads should be added here, or the screen will not notice its change.
            return std::tuple(roleInfoModeData.level, vipModeData.vipLv, activeFundModeData.isFunded,
                              activeFundModeData.fundAwardList);
        },
        [this] { updateBtn(); });
}

void ActiveFundMainNode::addTerms() {
    addSprite9(this, "public_twoFrame.png", {600, 205}, {Display::cx, 738});
    addPrices(this, {}, {left, 800}, {.fontSize = 24, .width = 540})
        ->showText(ClintEnum::diamond,
                   std::to_string(ActiveFundModeData::price()) + text(Text::buysGrowthFund));
    addPrice(this, {ClintEnum::diamond, ActiveFundModeData::total()}, {left, 748},
             {.caption = text(Text::paysBackInAll), .fontSize = 24, .color = COLOR_JINSE, .width = 540});
    // A node of its own for what changes, so that updateBtn can clear it without touching the
    // terms.
    action_ = add<Node>();
}

void ActiveFundMainNode::updateBtn() {
    constexpr Vec2 place{510, 685};
    showSteps();
    action_->removeAllChildren();
    addBoxText(action_, text(Text::needsVip, ActiveFundModeData::neededVip(), vipModeData.vipLv), 20,
               {left, 653, LuaUtil::language == "en" ? 250.0f : 350.0f, 60});
    // The order matters: a player who has the fund sees that first, whatever canBuy says. Only one
    // who neither has it nor can buy it is sent to recharge.
    if (activeFundModeData.isFunded) {
        addText(action_, text(Text::bought), 24, place, 0.5f, COLOR_GREEN);
    } else if (activeFundModeData.canBuy()) {
        addButton(action_, "btn_normalYello.png", text(Text::buy), place,
                  [this] { request(this, "buyFund"); });
    } else {
        addButton(action_, "btn_normalBlue.png", text(Text::recharge), place, [this] {
            // This view closes before the recharge module starts, so the player does not come back
            // to it from there.
            display.closeView(this);
            ViewsManager::startModule(ClintEnum::moudleRecharge);
        });
    }
}

void ActiveFundMainNode::showSteps() {
    // Rebuilt as a whole, because a new level or a claim can change the state of the rows. The new
    // list takes over from the old one, which is null at first.
    steps_ = addList(this, listPlace(listHeight), activityRow.height, rowsById("activeFund"),
                     [this](Node* cell, const Value& step) { addStep(cell, step); })
                 ->replace(steps_);
}

void ActiveFundMainNode::addStep(Node* cell, const Value& step) {
    // Measured within the row; this hides the file's own left, which is for the terms.
    constexpr float left = 135, width = 260;
    const std::int64_t id = step["id"].integer();
    addRowPlate(cell, activityRow);
    cell->add<ItemIcon>(ClintEnum::diamond, step["diamond"])->setPosition(72, 0);
    addText(cell, step["diamond"].text() + " " + ItemModeData::getItemNameById(ClintEnum::diamond), 22,
            {left, 25}, 0, COLOR_GRAYBROWN);
    // The line is put by its centre, 135 + 130 = 265, and so starts flush with the texts above and
    // below it.
    addSprite(cell, "public_oneFrameThinLine", {left + width / 2, 0})->setSize(width, 3);
    addText(cell, text(Text::levelNumber, step["needLv"].integer()), 22, {left, -25});
    // Captures only the id, and leaves the new state to the list that follow rebuilds.
    auto claim = [this, id] { request(this, "getFundAward", {{"fundId", id}}); };
    addClaim(cell, {485, 0}, claim)->showState(activeFundModeData.stateOf(id));
}
