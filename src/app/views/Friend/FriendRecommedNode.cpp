/*
 * Lists suggested players, each with a button that asks for friendship, under a button that
 * fetches another list. The constructor draws the frame and hands the first reply to show(), which
 * refresh() uses again for later ones. Each showing starts the wait anew, so the seconds run from
 * the arrival of a list and not from the tap.
 */
#include "src/app/views/Friend/FriendRecommedNode.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"
#include "src/enum/text/FriendText.h"

namespace {

constexpr int refreshSeconds = 5;
constexpr Size row{570, 122};

void fillRow(Node* cell, const Value& player) {
    addRowPlate(cell, row);
    addPlayerHead(cell, {player["spirit"], player["medal"], ""}, {68, 0}, 0.9f);
    std::string name = "vip." + player["vip"].text() + " " + oneLine(player["role_name"].text(), 22, 170);
    addBoxText(cell, name + " Lv." + player["level"].text(), 22, {128, -16, 300, 32}, Align::Left,
               COLOR_GRAYBROWN);
    UIButton* button = addButton(cell, "btn_smallYello.png", text(Text::addFriendButton), {492, 0}, {});
    // Set after the button is made, because the handler needs the button itself in order to hide
    // it.
    button->setButtonEndEvent([button, player] {
        request(button, "askForFriend", {{"targetID", player["role_name"]}},
                [button] { button->setVisible(false); });
    });
}

}  // namespace

FriendRecommedNode::FriendRecommedNode(const ViewData& reply) {
    addBoard(this, {610, 680}, text(Text::suggestedFriends));
    addText(this, text(Text::onceEverySeconds, refreshSeconds), 20, {415, 300}, 1, COLOR_QUALITY_A);
    addButton(this, "btn_normalBlue.png", text(Text::refresh), {515, 300}, [this] { refresh(); });
    show(reply);
}

void FriendRecommedNode::show(const Value& reply) {
    isTouchRec_ = false;
    after(this, refreshSeconds, [this] { isTouchRec_ = true; });
    // The constructor's call finds no list yet; a later one has to take the old rows away first.
    if (list_) list_->remove();
    list_ = addList(this, {35, 342, row.width, 535}, row.height, reply["recommendList"], fillRow);
}

void FriendRecommedNode::refresh() {
    if (!isTouchRec_) return display.showTip(text(Text::onceEverySeconds, refreshSeconds));
    request(this, "getRecommend", {}, [this](const Value& reply) { show(reply); });
}
