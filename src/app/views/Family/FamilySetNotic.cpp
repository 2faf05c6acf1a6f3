/*
 * Takes a text and sends it as the guild's notice; the view closes when the request succeeds, so a
 * refused text stays there to be changed.
 */
#include "src/app/views/Family/FamilySetNotic.h"

#include "engine/scene/TextEntry.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

FamilySetNotic::FamilySetNotic() {
    Rect board = addBoard(this, {560, 290}, text(Text::notices));
    notice_ = addTextEntry(this, text(Text::writeNotice), {Display::cx, board.y + 175});
    addButton(this, "btn_normalBlue.png", text(Text::guildNotice), {Display::cx, board.y + 72},
              [this] { post(); });
}

void FamilySetNotic::post() {
    // An empty notice is stopped here, before any request.
    if (notice_->text().empty()) return display.showTip(text(Text::writeNotice));
    request(this, "updFamilyNotice", {{"notice", notice_->text()}}, [this] { display.closeView(this); });
}
