#include "src/app/views/Login/LoginView.h"

#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TextEntry.h"
#include "src/channel/SdkManager.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/display/PopUpParts.h"
#include "src/display/Sprites.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/managers/SvrManager.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr char lastAccount[] = "account";
constexpr char password[] = "developerPassword";

}  // namespace

LoginView::LoginView() {
    add<TouchShade>(180);
    addSprite9(this, "public_twoFrame.png", {450, 450}, middle);
    add<UILabel>(JsonManager::getText(19564), 30.0f, COLOR_BLUE)->setPosition(middle + Vec2{0, 170});
    account_ = addTextEntry(this, JsonManager::getText(19485), middle + Vec2{0, 70});
    account_->setText(store[lastAccount].text());
    addTextEntry(this, JsonManager::getText(19653), middle + Vec2{0, -10});

    addButton(this, "btn_normalBlue.png", JsonManager::getText(19651), middle + Vec2{-100, -130},
              makeA3Handler(this, &LoginView::signUp));
    addButton(this, "btn_normalGreen.png", JsonManager::getText(19564), middle + Vec2{100, -130},
              makeA3Handler(this, &LoginView::signIn))
        ->setName("signIn");
    addCloseButton(this, middle + Vec2{208, 208});
}

void LoginView::signUp() {
    if (account_->text().empty()) return;
    SvrManager::getInstance().s_httpRequest(
        "register", {}, {{"aname", account_->text()}, {"passwd", settings[password].text()}});
}

void LoginView::signIn() {
    std::string name = account_->text();
    if (name.empty()) {
        display.showTip(JsonManager::getText(19327));
        return;
    }
    // The server takes the password as a text when it signs up and as a number here.
    SvrManager::getInstance().s_httpRequest(
        "Login",
        makeA3Handler(this,
                      [this, name] {
                          store.set(lastAccount, name);
                          remove();
                          dataEvent.dispatchEventSync({SdkManager::loginTextsEvent});
                      }),
        {{"aname", name}, {"passwd", settings[password].integer()}});
}
