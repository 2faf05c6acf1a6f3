/*
 * Registers the four views of the login scene by class in one call.
 */
#include "src/app/views/Login/ChannelView.h"
#include "src/app/views/Login/LoginView.h"
#include "src/app/views/Login/RoleCreateView.h"
#include "src/app/views/Login/languageView.h"

void registerLoginViews() {
    registerViews<languageView, LoginView, ChannelView, RoleCreateView>();
}
