/*
 * Builds the pop-up that the gift code and rename views share. The button and the entry line are
 * placed from board.y, so they move with the board.
 */
#include "src/app/views/Role/RoleDialog.h"

#include "src/display/Kit.h"

TextEntry* addRoleDialog(View* view, int titleText, int placeholderText, Handler<> confirm) {
    Rect board = addBoard(view, {560, 380}, text(titleText));
    addButton(view, "btn_normalBlue.png", text(Text::confirm), {Display::cx, board.y + 70},
              std::move(confirm));
    return addTextEntry(view, text(placeholderText), {Display::cx, board.y + 250});
}
