/*
 * Takes a name of limited length from a text entry, sends it to the server as a friend request,
 * and shows a tip when the reply has come.
 */
#include "src/app/views/Friend/FriendAddNode.h"

#include "engine/scene/TextEntry.h"
#include "src/display/Kit.h"
#include "src/enum/text/FriendText.h"

FriendAddNode::FriendAddNode() {
    Rect board = addBoard(this, {560, 310});
    addText(this, text(Text::enterPlayerName), 26, {Display::cx, board.y + 245}, 0.5f, COLOR_GRAYBROWN);
    TextEntry* name = addTextEntry(this, {}, {Display::cx, board.y + 168});
    name->setMaxLength(20);
    addButton(this, "btn_normalBlue.png", text(Text::addFriendButton), {Display::cx, board.y + 70},
              [this, name] {
                  // The entry is captured, not its text, so the name is read at the tap.
                  request(this, "askForFriend", {{"targetID", name->text()}},
                          [] { display.showTip(text(Text::friendRequestSent)); });
              });
}
