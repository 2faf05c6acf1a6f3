#include "src/app/InitViews.h"

#include "src/app/scenes/LoginScene.h"
#include "src/app/scenes/MainTownScene.h"
#include "src/app/views/Help/HelpView.h"
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/app/views/MainTown/MainFootNode.h"
#include "src/app/views/MainTown/MainTitleNode.h"
#include "src/app/views/MainTown/MainTownNode.h"
#include "src/app/views/Role/GiftView.h"
#include "src/app/views/Role/RoleChangeNameNode.h"
#include "src/app/views/Role/RoleHeadNode.h"
#include "src/app/views/Role/RoleInfoView.h"
#include "src/app/views/login/ChannelView.h"
#include "src/app/views/login/LoginView.h"
#include "src/app/views/login/RoleCreateView.h"
#include "src/app/views/login/languageView.h"
#include "src/display/SceneManager.h"
#include "src/display/View.h"

namespace {

template <class... Views>
void registerViews() {
    (registerView<Views>(), ...);
}

template <class S>
void registerScene(std::string_view name) {
    SceneManager::registerScene(name,
                                [](const Value&) -> std::unique_ptr<Scene> { return std::make_unique<S>(); });
}

}  // namespace

void initViews() {
    registerScene<LoginScene>("LoginScene");
    registerScene<MainTownScene>("MainTownScene");

    registerViews<MainTownNode, MainFootNode, MainTitleNode, AwardListNode, LevelUpView>();
    registerViews<RoleInfoView, RoleHeadNode, RoleChangeNameNode, GiftView>();
    registerViews<HelpView>();
    registerViews<languageView, LoginView, ChannelView, RoleCreateView>();
}
