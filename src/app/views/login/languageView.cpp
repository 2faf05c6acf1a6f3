/*
 * Puts up a small window with one button per language and a close button. A choice is kept in
 * LuaUtil::language and under "lang" in the store, then a tip is shown and the window closes. The
 * flag isDisplay_ tells whether the view stack holds the window; it decides the shade, the event
 * to the login texts and the way of closing.
 */
#include "src/app/views/login/languageView.h"

#include "engine/data/Store.h"
#include "src/channel/SdkManager.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};

}  // namespace

languageView::languageView(const ViewData& isDisplay) : isDisplay_(isDisplay.boolean()) {
    // On the view stack it gets one from there.
    if (!isDisplay_) add<TouchShade>(180);
    addSprite9(this, "public_twoFrame.png", {450, 450}, middle);
    add<UILabel>(JsonManager::getText(20181), 30.0f, COLOR_BLUE)->setPosition(middle + Vec2{0, 165});

    const std::pair<const char*, const char*> languages[] = {
        {"cn", "简体中文"}, {"tw", "繁体中文"}, {"en", "English"}};
    // The buttons stand at 60, -30 and -120 from the middle.
    float y = 60;
    for (const auto& [code, name] : languages) {
        auto* button = add<UIButton>("commonNo/login/login_text_bg.png", name);
        button->setSize(310, 38);
        button->setPosition(middle + Vec2{0, y});
        // The copied pointer outlives the array, as it points to a string literal.
        button->setButtonEndEvent([this, code = code] { choose(code); });
        y -= 90;
    }
    auto* close = add<UIButton>("public_close.png");
    close->setPosition(middle + Vec2{208, 208});
    close->setButtonEndEvent(makeA3Handler(this, &languageView::onClose));
}

void languageView::choose(const std::string& language) {
    LuaUtil::language = language;
    store.set("lang", language);
    display.showTip(JsonManager::getText(20182));
    // Sent after the language is set, so listeners that read it get the new one.
    if (!isDisplay_) dataEvent.dispatchEventSync({SdkManager::loginTextsEvent});
    onClose();
}

void languageView::onClose() {
    isDisplay_ ? display.closeView(this) : remove();
}
