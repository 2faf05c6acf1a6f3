/*
 * Shows a form whose name field feeds two requests, one to register and one to sign in.
 * Registering ends with a tip and leaves the form open, so that signing in can follow. Signing in
 * stores the name for the next time, takes the view away and announces an event.
 */
#include "src/app/views/Login/LoginView.h"

#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/scene/TextEntry.h"
#include "src/channel/SdkManager.h"
#include "src/display/Kit.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/LoginText.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr char lastAccount[] = "account";
constexpr char password[] = "developerPassword";

}  // namespace

LoginView::LoginView() {
    add<TouchShade>(180);
    addSprite9(this, "public_twoFrame.png", {450, 450}, middle);
    add<UILabel>(text(Text::logIn), 30.0f, COLOR_BLUE)->setPosition(middle + Vec2{0, 170});
    account_ = addTextEntry(this, text(Text::nameMissing), middle + Vec2{0, 70});
    account_->setText(store[lastAccount].text());
    addTextEntry(this, text(Text::enterPassword), middle + Vec2{0, -10});

    addButton(this, "btn_normalBlue.png", text(Text::registerAccount), middle + Vec2{-100, -130},
              [this] { signUp(); });
    addButton(this, "btn_normalGreen.png", text(Text::logIn), middle + Vec2{100, -130}, [this] {
        signIn();
    })->setName("signIn");
    addCloseButton(this, middle + Vec2{208, 208});
}

void LoginView::signUp() {
    // An empty name ends here with a tip, and no request is sent.
    if (account_->text().empty()) return display.showTip(text(Text::enterName));
    request(this, "register", {{"aname", account_->text()}, {"passwd", settings[password].text()}},
            [] { display.showTip(text(Text::accountMade)); });
}

void LoginView::signIn() {
    // Copied, since the field may be edited while the request is under way, and the name to be
    // stored is the one that was sent.
    std::string name = account_->text();
    if (name.empty()) return display.showTip(text(Text::enterName));
    // The server takes the password as a text when it signs up and as a number here.
    request(this, "Login", {{"aname", name}, {"passwd", settings[password].integer()}}, [this, name] {
        store.set(lastAccount, name);
        remove();
        announce(SdkManager::loginTextsEvent);
    });
}
