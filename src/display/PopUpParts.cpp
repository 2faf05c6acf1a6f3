/*
 * Builds the parts that pop-ups and screens share. Each function adds its pictures and controls to
 * the given parent, which owns them, and returns a pointer for further adjustment. Both ways out
 * of a view run through addWayOut, so they close it alike.
 */
#include "src/display/PopUpParts.h"

#include "engine/scene/TextEntry.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/Text.h"

class HelpView;

namespace {

// What the ribbon leaves for a title between its ends.
constexpr float titleWidth = 240;

UIButton* addWayOut(View* view, std::string_view picture, std::string_view title, Vec2 place) {
    UIButton* button = addButton(view, picture, title, place, [view] { display.closeView(view); });
    button->leadsOn = true;
    return button;
}

}  // namespace

Label* addTitle(Node* parent, std::string_view text, Vec2 place, float fontSize) {
    // The ribbon comes from the folder of the language, for "en" from "en/public_title".
    addSprite(parent, LuaUtil::language + "/public_title", place);
    auto* title = parent->add<UILabel>(text, fontSize);
    title->setPosition(place + Vec2{0, 4});
    fitWidth(title, titleWidth);
    return title;
}

UIButton* addCloseButton(View* view, Vec2 place) {
    return addWayOut(view, "uiPublic/public_close.png", {}, place);
}

UIButton* addBackButton(View* view, Vec2 place) {
    return addWayOut(view, "zr_buzheng.png", JsonManager::getText(Text::back), place);
}

// The row is captured by value, so the button needs nothing from its maker later.
UIButton* addHelpButton(Node* parent, int helpRow, Vec2 place) {
    return addButton(parent, "btn_info.png", {}, place, [helpRow] { display.pushView<HelpView>(helpRow); });
}

TextEntry* addTextEntry(Node* parent, std::string_view placeholder, Vec2 place) {
    addSprite(parent, "commonNo/login/login_text_bg.png", place);
    auto* entry = parent->add<TextEntry>(Size{320, 44}, 20.0f, UILabel::gameFont);
    // With this anchor the place is the middle of the field, 160 points from either end.
    entry->setAnchor(0.5f, 0.5f);
    entry->setPosition(place);
    entry->setPlaceholder(placeholder);
    return entry;
}
