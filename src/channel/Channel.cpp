/*
 * Describes each publishing channel in a fixed table and carries calls over to the phone's side.
 * The global SDK picks the row, and the row's bridge and method names steer the sign-in in
 * SdkManager. Both call functions end in nativeBridge.
 */
#include "src/channel/Channel.h"

#include <algorithm>
#include <iterator>

#include "engine/data/Settings.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"
#include "src/managers/NativeBridge.h"

namespace {

using Bridge = Channel::Bridge;

// An empty method name means that SdkManager::login makes no call. The first row must keep
// Bridge::None, as current() falls back to it.
constexpr Channel channels[] = {
    {"my", Bridge::None, "", "", false, false},
    {"mysdk", Bridge::None, "", "", false, false},
    {"qnsdk", Bridge::Android, "login", "switchAccount", true, true},
    {"qnsdkIOS", Bridge::Ios, "loginMg", "switchSDKAccount", true, true},
    {"wzSDK", Bridge::Android, "loginWZ", "loginWZ", false, false},
    {"wzroSDK", Bridge::Android, "loginWZ", "loginWZ", false, false},
    {"wzSdkIOS", Bridge::Ios, "loginWZ", "", true, false},
    {"wzKYSDK", Bridge::Android, "loginKY", "loginKY", true, false},
    {"kyIOS", Bridge::Ios, "switchSDKAccount", "switchSDKAccount", true, false},
};

}  // namespace

std::vector<std::string_view> Channel::ids() {
    std::vector<std::string_view> all;
    for (const Channel& channel : channels) all.push_back(channel.id);
    return all;
}

const Channel& Channel::current() {
    auto channel =
        std::find_if(std::begin(channels), std::end(channels), [](const Channel& c) { return c.id == SDK; });
    // An SDK that is not listed gets the first row, so isForDevelopers() is true for it.
    return channel == std::end(channels) ? channels[0] : *channel;
}

bool Channel::isForDevelopers() {
    return launcher.platform == "windows" || current().bridge == Bridge::None;
}

void callAndroid(std::string_view method, const Value& texts) {
    // A JNI signature with one String per text and no result: two texts give
    // "(Ljava/lang/String;Ljava/lang/String;)V".
    std::string signature = "(";
    for (std::size_t i = 0; i < texts.size(); ++i) signature += "Ljava/lang/String;";
    nativeBridge.callAndroid(settings["native.activity"].text("com/sixfold/MainActivity"), method, texts,
                             signature + ")V");
}

void callIos(std::string_view method, const Value& record) {
    nativeBridge.callIos("AppController", method, record);
}
