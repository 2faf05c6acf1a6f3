/*
 * Fades the logos in and out one after the other and then goes to the login scene. create decides
 * which logos there are, and runLogos starts with the channel's if it exists, so create has to
 * come first.
 */
#include "src/earlier/screens/logo/LogoView.h"

#include "engine/scene/Action.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

LogoView::LogoView(const Value& sceneData) {
    create(!sceneData["skip"].boolean(true));
    runLogos();
}

void LogoView::create(bool withSdkLogo) {
    auto addLogo = [this](std::string_view picture) {
        Node* logo = addImage(this, picture, screenCentre);
        logo->setOpacity(0);
        return logo;
    };
    addColorLayer(this, {255, 255, 255});
    companyLogo_ = addLogo("ui/logo/logo_cp.png");
    if (withSdkLogo) sdkLogo_ = addLogo("ui/logo/logo_sdk.png");
}

void LogoView::runLogos() {
    if (sdkLogo_)
        runAction_sdk();
    else
        runAction_cp();
}

void LogoView::runAction_sdk() {
    fadeThrough(sdkLogo_, [this] { runAction_cp(); });
}

void LogoView::runAction_cp() {
    fadeThrough(companyLogo_, [] { loadFinish(); });
}

void LogoView::fadeThrough(Node* logo, Handler<> then) {
    // Both logos pass through here, so loadStart may run twice; the flag it sets just stays true.
    logo->run(sequence(fadeIn(1.5f), call([this] { loadStart(); }), wait(1), fadeOut(1.5f), call(then)));
}

void LogoView::loadFinish() {
    g_sceneManager->changeScene(SceneSwitcher::loginScene);
}

}  // namespace earlier
