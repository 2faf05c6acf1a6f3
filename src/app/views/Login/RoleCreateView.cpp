#include "src/app/views/Login/RoleCreateView.h"

#include <algorithm>

#include "engine/data/Clock.h"
#include "engine/data/Random.h"
#include "engine/data/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TextEntry.h"
#include "src/channel/SdkManager.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/common/PlayerName.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/RoleReport.h"
#include "src/display/Display.h"
#include "src/display/PopUpParts.h"
#include "src/display/Sprites.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/managers/SvrManager.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr std::size_t longestName = 20;

void reportNewRole(const std::string& name) {
    RoleReport::track("FirstCreateRole");
    if (SDK == "kyIOS") {
        SdkManager::runJavaFunction("eventAFListen",
                                    Record{{"isCreate", "create"},
                                           {"roleLevel", "1"},
                                           {"roleName", name},
                                           {"rolevip", "0"},
                                           {"role_id", std::to_string(roleInfoModeData.roleID)},
                                           {"server_id", std::to_string(gameModeData.chooseChannel)}});
    } else if (SDK == "wzKYSDK") {
        SdkManager::runJavaFunction("setUserInfo", RoleReport::userInfo("create", roleInfoModeData.level));
    }
}

}  // namespace

RoleCreateView::RoleCreateView() {
    setTimeScale(1);  // the battle before may have run faster
    add<TouchShade>(180);
    if (!LuaUtil::IS_CHECK) addSprite(this, "commonNo/login/qiming_bg", middle);

    name_ = addTextEntry(this, JsonManager::getText(19327) + "   ...........", {middle.x, 330});
    name_->setMaxLength(longestName);

    auto* random = addAt<UIButton>(1, "commonNo/login/login_randomName.png");
    random->setName("random");
    random->setScale(0.9f);
    random->setPosition(middle.x + 216, 330);
    random->setButtonEndEvent(makeA3Handler(this, &RoleCreateView::drawName));
    addAt<UILabel>(2, JsonManager::getText(40384), 22.0f)->setPosition(middle.x + 216, 284);

    auto* begin = add<UIButton>("btn_normalBlue.png", JsonManager::getText(19657));
    begin->setName("create");
    begin->setPosition(middle.x, 230);
    begin->setButtonEndEvent(makeA3Handler(this, &RoleCreateView::create));
}

void RoleCreateView::drawName() {
    std::string digits = std::to_string(static_cast<std::int64_t>(wallSeconds()));
    std::reverse(digits.begin(), digits.end());
    chance.seed(static_cast<std::uint64_t>(Value(digits.substr(0, 7)).integer()));
    std::string name = PlayerName::draw();
    if (name.empty()) return;

    // The overlay lets one name be drawn in a second.
    display.showMiniLoading(true);
    TimeLiteA3::delayCall(1, [] { display.showMiniLoading(false); });
    name_->setText(name);
}

void RoleCreateView::create() {
    if (created_) {
        // The role is there; only entering the game has failed.
        SdkManager::login();
        return;
    }
    std::string name = name_->text();
    if (name.empty()) {
        display.showTip(JsonManager::getText(19485));
        return;
    }
    SvrManager::getInstance().s_httpRequest("roleCreate",
                                            makeA3Handler(this,
                                                          [this, name] {
                                                              created_ = true;
                                                              reportNewRole(name);
                                                              SdkManager::login();
                                                          }),
                                            {{"face", "face"}, {"name", name}},
                                            makeA3Handler(this, [this](Outcome, const Value& reply) {
                                                if (reply["code"].text() != "role_create_dup") return;
                                                created_ = true;
                                                SdkManager::login();
                                            }));
}
