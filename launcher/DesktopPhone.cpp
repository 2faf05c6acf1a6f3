/*
 * Answers the game's native calls from the settings, as a phone and its channel would. answer
 * picks the reaction by the method's name, and the result returns through nativeBridge.callBack
 * under the name of the event. Methods that it does not know get no answer.
 */
#include "launcher/DesktopPhone.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "src/common/TableText.h"

namespace {

// A phone answers later, never inside the call.
void callBack(std::string name, std::string text = {}) {
    // Both texts are captured as copies, since the caller's are gone by the time the App runs
    // this.
    App::current()->post([name, text] { nativeBridge.callBack(name, text); });
}

bool isOneOf(const std::string& method, std::initializer_list<std::string_view> methods) {
    return std::find(methods.begin(), methods.end(), method) != methods.end();
}

}  // namespace

void DesktopPhone::answer(const NativeCall& call) {
    // The keys, versonName among them, must match those that the launcher scene reads from the
    // answer.
    if (call.method == "getAppVersionName")
        callBack("javaVersonNameBack", Value(Record{{"packageName", settings["packageName"]},
                                                    {"versonName", settings["packageVersion"]},
                                                    {"versonCode", settings["packageBuild"]},
                                                    {"systemLang", settings["phone.language"]},
                                                    {"androidCpu", "64"}})
                                           .toJson());
    else if (isOneOf(call.method,
                     {"login", "loginWZ", "loginKY", "loginMg", "switchAccount", "switchSDKAccount"}))
        signIn();
    else if (isOneOf(call.method, {"pay", "payWZ", "payKY", "paySDK"}))
        pay(call);
    else if (isOneOf(call.method, {"openCenter", "openRoleCenter"}))
        callBack("loginOut");
    else if (call.method == "closeGame")
        App::current()->quit();
}

void DesktopPhone::signIn() {
    std::string accounts = settings["phone.accounts"].text();
    if (accounts.empty()) return;
    std::vector<std::string> names = CsvStrSplit(accounts, ",");
    // With the accounts ann,ben the third sign-in finds signIns_ at 2, and 2 % 2 leads back to
    // ann.
    const std::string& name = names[signIns_++ % names.size()];
    callBack("loginBack", Value(Record{{"uid", name}, {"token", "token of " + name}}).toJson());
}

void DesktopPhone::pay(const NativeCall& call) {
    std::string address = settings["phone.payments"].text();
    if (address.empty()) return;
    // Where the text stands that the channel passes on to the game server.
    bool ios = call.arguments.isMap();
    // iOS passes its arguments by name, the others by position: 5 for pay, 2 for payWZ, payKY and
    // paySDK.
    Value extraData = ios ? call.arguments["extraData"] : call.arguments.at(call.method == "pay" ? 5 : 2);
    http_.post(address, extraData.text(), [ios](const HttpReply& reply) {
        if (!reply.ok()) logLine("The payment could not be reported: " + reply.outcome());
        // Sent whether or not the report succeeded, and for arguments given as a map alone.
        if (ios) nativeBridge.callBack("callBackPay");
    });
}
