/*
 * Sends the typed code with useCDKEY; the handler reads the entry line when pressed, not when
 * built.
 */
#include "src/app/views/Role/GiftView.h"

#include "engine/scene/TextEntry.h"
#include "src/app/views/Role/RoleDialog.h"
#include "src/display/Kit.h"
#include "src/enum/text/RoleText.h"

GiftView::GiftView() {
    code_ = addRoleDialog(this, Text::giftCode, Text::enterGiftCode, [this] {
        request(this, "useCDKEY", {{"cdkeyId", code_->text()}});
    });
}
