/*
 * Shows a LogoView once cmdEnter has run, and ends the listeners added through addEvt when the
 * scene is left.
 */
#include "src/earlier/screens/logo/LogoScene.h"

#include "src/earlier/screens/logo/LogoView.h"

namespace earlier {

void LogoScene::addEvt(std::string_view name, Context::Listener listener) {
    subscriptions_.push_back(g_gameContext->addEvt(name, std::move(listener), this));
}

void LogoScene::onEnter() {
    cmdEnter();
    add<LogoView>(data_);
}

void LogoScene::onExit() {
    // The list is emptied first, so a handle is not removed twice.
    for (const std::string& handle : std::exchange(subscriptions_, {})) g_gameContext->removeEvt(handle);
}

}  // namespace earlier
