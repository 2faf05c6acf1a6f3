/*
 * Creates the claim button, the word "claimed" and a container for "not yet" once, at the same
 * place, and then only switches which of them is visible. The content of the container can be
 * replaced at any time without touching the state. addChestPopUp() builds a whole pop-up around
 * such a control.
 */
#include "src/app/widgets/ClaimControl.h"

#include "src/app/widgets/RewardRow.h"
#include "src/common/Lookup.h"
#include "src/display/BoxLabel.h"
#include "src/display/Display.h"
#include "src/display/ScreenParts.h"
#include "src/display/UIButton.h"

ClaimControl::ClaimControl(Handler<> claim, std::string_view picture)
    : button_(addButton(this, picture, text(Text::claim), {}, std::move(claim))),
      claimed_(addText(this, text(Text::claimed), 21, {}, 0.5f)),
      notYet_(add<Node>()) {
    button_->leadsOn = true;
    // Until the screen gives a state, the empty "not yet" stands here.
    show(false, false);
}

void ClaimControl::notYetText(std::string_view hint, float width) {
    // Text and button share the container, so the later call replaces what the earlier one put
    // there.
    notYet_->removeAllChildren();
    // The box is centred on the control: a width of 130 runs from -65 to 65.
    addBoxText(notYet_, hint, 21, {-width / 2, -30, width, 60}, Align::Center);
}

void ClaimControl::notYetGo(const Handler<>& go) {
    notYet_->removeAllChildren();
    addButton(notYet_, "btn_slightBlue.png", text(Text::go), {}, go)->setClosed(!go);
}

void ClaimControl::show(bool earned, bool claimed) {
    // The three conditions exclude each other and cover all cases, so exactly one part is visible.
    notYet_->setVisible(!earned);
    button_->setVisible(earned && !claimed);
    claimed_->setVisible(earned && claimed);
}

ClaimControl* addClaim(Node* parent, Vec2 place, Handler<> claim, std::string_view picture) {
    auto* control = parent->add<ClaimControl>(std::move(claim), picture);
    control->setPosition(place);
    return control;
}

ClaimControl* addChestPopUp(View* view, std::string_view title, const AwardList& rewards,
                            std::string_view notYetText, Handler<> claim) {
    // The rewards get 550 of the board's 590, which leaves 40 for the margins.
    constexpr float room = 550;
    Rect board = addBoard(view, {590, 360}, title);
    addRewards(view, rewards, {Display::cx, board.y + 235},
               {.pitch = 110,
                .scale = 1,
                .centred = true,
                .names = true,
                .count = RewardCount::OnItemsAndEquipment,
                .width = room});
    ClaimControl* control =
        addClaim(view, {Display::cx, board.y + 65}, std::move(claim), "btn_normalYello.png");
    control->notYetText(notYetText, 480);
    // Still shows "not yet"; the caller has to give the state.
    return control;
}
