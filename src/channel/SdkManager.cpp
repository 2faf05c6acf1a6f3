/*
 * Joins the channel's SDK to the client's own sign-in and moves the player between the login
 * scene, the first battle and the town. connect() comes first, since it registers the names under
 * which the phone's side answers. login() then starts the SDK, whose answer arrives in loginBack
 * and goes to the game server through signIn. Once an account is signed in, login() enters the
 * game instead, and errorEvent takes over when the server knows no role.
 */
#include "src/channel/SdkManager.h"

#include "engine/data/Settings.h"
#include "engine/scene/Scene.h"
#include "src/channel/Channel.h"
#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/RoleReport.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/PlayBattle.h"
#include "src/display/SceneManager.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "src/managers/NativeBridge.h"
#include "src/managers/SvrManager.h"

class LoginView;
class RoleCreateView;

namespace {

constexpr int popUpOrder = 3000;
constexpr int firstStage = 10000101;

bool inLoginScene() {
    const Scene* scene = runningScene();
    return scene && scene->name() == "LoginScene";
}

void switchOut() {
    gameModeData.leave();
    g_sceneManager.changeScene("LoginScene");
}

void loginOut() {
    gameModeData.loginOutAll();
    switchOut();
}

void refreshLoginTexts() {
    announce(SdkManager::loginTextsEvent);
}

// Signs in at the game server with what the channel's SDK says about the player; `done` learns
// whether the player is another one than before.
void signIn(const std::string& sdkAnswer, std::function<void(bool)> done) {
    Value answer = Value::parse(sdkAnswer);
    const Channel& channel = Channel::current();
    // An answer that is no map, or a channel without a bridge, ends here, and `done` is never
    // called.
    if (!answer.isMap() || channel.bridge == Channel::Bridge::None) return;

    Record fields{{"uid", answer["uid"]}};
    if (channel.sendsToken) fields.set("token", answer["token"]);
    if (channel.sendsTrueUrl)
        fields.set("trueUrl", settings["tokenCheck"].text() + "/gameusersdk/user/login_token/check");
    // Copied before the request, so that the reply can be compared with the player from before it.
    std::string before = gameModeData.playerKey();
    request(nullptr, "Login", fields, [done, before] { done(gameModeData.playerKey() != before); });
}

// In the login scene only the texts change. Elsewhere "wzKYSDK" logs out whoever has signed in,
// while on other channels the same player signing in again leaves the running game alone.
void loginBack(const std::string& sdkAnswer) {
    signIn(sdkAnswer, [](bool isAnother) {
        if (inLoginScene())
            refreshLoginTexts();
        else if (SDK == "wzKYSDK")
            loginOut();
        else if (isAnother)
            switchOut();  // the game on the screen belongs to the one before
    });
}

// Unlike loginBack, this returns to the login scene even when the account is still the same one.
void loginSwitchOut(const std::string& sdkAnswer) {
    if (SDK != "wzKYSDK") return;
    signIn(sdkAnswer, [](bool) { inLoginScene() ? refreshLoginTexts() : switchOut(); });
}

void androidBackKey() {
    if (SDK == "qnsdk" || SDK == "wzKYSDK")
        display.confirmView(JsonManager::getText(Text::askLeaveGame), [] { callAndroid("closeGame"); });
}

// The scene changes only in the reply, so a refusal leaves the player where they are.
void enterGame() {
    request(nullptr, "roleInfo", {}, [] {
        loginModeData.enter(gameModeData.chooseChannel, gameModeData.getServerData());
        g_sceneManager.changeScene("MainTownScene");
        RoleReport::entered();
    });
}

// The account has no role on the chosen server: it earns one in its first battle.
void errorEvent(const EventA3& refusal) {
    // Other refusals pass through untouched. With IS_CHECK the role is created in a view, without
    // the battle.
    if (refusal.data["code"].text() != "KGameDBRole") return;
    if (LuaUtil::IS_CHECK) return display.showOver<RoleCreateView>(popUpOrder);
    request(nullptr, "fight", {{"fbid", firstStage}, {"fightType", ClintEnum::newBee}},
            [](const Value& reply) {
                RoleReport::track("FirstBattle");
                playBattle(reply);
            });
}

}  // namespace

void SdkManager::connect() {
    hooks.runJavaFunction = [](std::string_view method, const Value& arguments) {
        runJavaFunction(method, arguments);
    };
    nativeBridge.listen("loginBack", loginBack);
    nativeBridge.listen("loginOut", [](const std::string&) { loginOut(); });
    nativeBridge.listen("loginSwitchOut", loginSwitchOut);
    nativeBridge.listen("switchOut", [](const std::string&) { switchOut(); });
    nativeBridge.listen("androidBackKey", [](const std::string&) { androidBackKey(); });
    nativeBridge.listen("callBackPay", [](const std::string&) { callBackPay(); });

    // Static, so that a repeated connect() names the same handler and takes it off before adding
    // it again.
    static const EventHandler noRole = [](const EventA3& event) { errorEvent(event); };
    dataEvent.removeEventListener(SvrManager::serverError, noRole);
    dataEvent.addEventListener(SvrManager::serverError, noRole);
}

void SdkManager::login(bool switchAccount) {
    // Only a signed-in account that is not to be switched skips the SDK, on developers' builds
    // too.
    if (!switchAccount && !loginModeData.uuid.empty()) {
        enterGame();
        return;
    }
    if (Channel::isForDevelopers()) {
        display.showOver<LoginView>(0);
        return;
    }
    const Channel& channel = Channel::current();
    std::string_view method = switchAccount ? channel.switchAccount : channel.login;
    // The channel has no such method: "wzSdkIOS" has no switchAccount, so a request to switch does
    // nothing there.
    if (method.empty()) return;
    if (channel.bridge == Channel::Bridge::Android) {
        callAndroid(method);
        return;
    }
    // The values are names that connect() listens for. Renaming one there without changing it here
    // would lose the SDK's answer.
    Record functions{{"callBack", "loginBack"}};
    if (SDK == "kyIOS" && !switchAccount) functions.set("luaOutLoginFun", "loginOut");
    callIos(method, functions);
}

bool SdkManager::hasUserCenter() {
    return SDK == "qnsdk" || SDK == "qnsdkIOS";
}

void SdkManager::openUserCenter() {
    if (SDK == "qnsdk") callAndroid("openCenter");
    if (SDK == "qnsdkIOS") callIos("openRoleCenter");
}

// On "qnsdkIOS" and "kyIOS" a method other than "eventAFListen" is dropped. "kyIOS" receives the
// arguments as they are, "qnsdkIOS" just the first of them, as eventName.
void SdkManager::runJavaFunction(std::string_view method, const Value& arguments) {
    if (SDK != "qnsdkIOS" && SDK != "kyIOS")
        callAndroid(method, arguments);
    else if (method == "eventAFListen")
        callIos("sdkEventListen", SDK == "kyIOS" ? arguments : Value(Record{{"eventName", arguments.at(0)}}));
}
