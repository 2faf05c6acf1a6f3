#include "src/app/views/Role/RoleDialog.h"

#include "engine/scene/NineSlice.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/display/PopUpParts.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"

TextEntry* addRoleDialog(View* view, int titleText, int placeholderText, Handler<> confirm) {
    constexpr Vec2 middle{Display::cx, 600};
    addSprite9(view, "public_twoFrame.png", {560, 380}, middle);
    addTitle(view, JsonManager::getText(titleText), middle + Vec2{0, 180});
    addCloseButton(view, middle + Vec2{262, 170});
    addButton(view, "btn_normalBlue.png", JsonManager::getText(10040), middle + Vec2{0, -120},
              std::move(confirm));
    return addTextEntry(view, JsonManager::getText(placeholderText), middle + Vec2{0, 60});
}
