/*
 * Offers three languages as buttons; each leads to choose(), which switches the language, stores
 * it and closes the view. Where the view is shown decides whether it brings its own shade and
 * whether it announces the change.
 */
#include "src/app/views/Login/languageView.h"

#include "engine/data/Store.h"
#include "src/channel/SdkManager.h"
#include "src/display/Kit.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/LoginText.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};

}  // namespace

languageView::languageView(const ViewData& isDisplay) : isDisplay_(isDisplay.boolean()) {
    // On the view stack it gets one from there.
    if (!isDisplay_) add<TouchShade>(180);
    addSprite9(this, "public_twoFrame.png", {450, 450}, middle);
    add<UILabel>(text(Text::languageTitle), 30.0f, COLOR_BLUE)->setPosition(middle + Vec2{0, 165});

    const std::pair<const char*, const char*> languages[] = {
        {"cn", "简体中文"}, {"tw", "繁体中文"}, {"en", "English"}};
    float y = 60;
    for (const auto& [code, name] : languages) {
        // Before C++20 a lambda could not portably capture a structured binding by its plain name,
        // hence the copy.
        addButton(this, "commonNo/login/login_text_bg.png", name, middle + Vec2{0, y}, [this, code = code] {
            choose(code);
        })->setSize(310, 38);
        y -= 90;
    }
    addCloseButton(this, middle + Vec2{208, 208});
}

void languageView::choose(const std::string& language) {
    // Set first, so that texts looked up from here on, the tip included, can follow the new
    // language.
    LuaUtil::language = language;
    store.set("lang", language);
    display.showTip(text(Text::languageChanged));
    if (!isDisplay_) announce(SdkManager::loginTextsEvent);
    display.closeView(this);
}
