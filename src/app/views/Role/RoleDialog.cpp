#include "src/app/views/Role/RoleDialog.h"

#include "src/display/Kit.h"

TextEntry* addRoleDialog(View* view, int titleText, int placeholderText, Handler<> confirm) {
    constexpr Vec2 middle{Display::cx, 600};
    addSprite9(view, "public_twoFrame.png", {560, 380}, middle);
    addTitle(view, text(titleText), middle + Vec2{0, 180});
    addCloseButton(view, middle + Vec2{262, 170});
    addButton(view, "btn_normalBlue.png", text(Text::confirm), middle + Vec2{0, -120}, std::move(confirm));
    return addTextEntry(view, text(placeholderText), middle + Vec2{0, 60});
}
