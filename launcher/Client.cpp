#include "launcher/Client.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/net/Url.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "launcher/DesktopPhone.h"
#include "launcher/LauncherScene.h"
#include "launcher/Options.h"
#include "src/app/MyApp.h"
#include "src/channel/Channel.h"
#include "src/common/ChannelGroup.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"

using namespace std::string_literals;

namespace {

// Where programs keep a user's data on this system.
std::string homeFolder() {
    // An empty variable counts as unset. With HOME=/home/me and no XDG_DATA_HOME the folder is
    // /home/me/.local/share/sixfold; without HOME it lies below the working folder.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/sixfold";
    const char* home = std::getenv("HOME");
    return std::string(home && *home ? home : ".") + "/.local/share/sixfold";
}

// Works on the text of the path, so the file need not exist and symbolic links are not followed.
std::string absolute(const std::string& path) {
    return std::filesystem::absolute(path).lexically_normal().string();
}

// The build's channel SDK follows from the system that it runs on, unless a setting says
// otherwise.
std::string sdkOf(const std::string& platform) {
    return platform == "android" ? "wzKYSDK" : platform == "ios" ? "kyIOS" : "my";
}

// Gives what is wrong with the file as a whole, which then has no line worth a word of its own.
std::string readSettings(const std::string& file) {
    if (!settings.readFile(file)) return "cannot read the settings file " + file;
    const auto& read = settings.inFile().fields();
    // One known name is enough to pass. A file without a single setting fails here too, since
    // none_of holds for an empty range.
    if (std::ranges::none_of(read, [](const auto& setting) { return isSetting(setting.first); }))
        return file + " is no settings file; settings/local.txt shows one";
    for (int line : settings.strayLines())
        logLine(file + ", line " + std::to_string(line) + ": not \"name = value\"");
    for (const auto& [name, value] : read) {
        if (!isSetting(name)) logLine(file + ": there is no setting \"" + name + "\"");
    }
    return {};
}

// A mistyped name would else pass for a developers' build.
void demandOneOf(const std::vector<std::string_view>& names, const std::string& name, const char* kind) {
    if (std::ranges::count(names, name) > 0) return;
    std::string all;
    for (std::string_view each : names) all.append(all.empty() ? "" : ", ").append(each);
    throw std::runtime_error("there is no " + std::string(kind) + " \"" + name + "\", only " + all);
}

// Without these the launcher or the login would stand still, with nothing to say why. Values may be
// secret, so the complaint names the setting alone.
void checkSettings(const std::string& file, const std::string& fileFault) {
    std::string faults;
    auto demand = [&](const std::string& name, bool isGood, const char* wanted) {
        if (isGood) return;
        // A value that is there but differs from the file's must have come from elsewhere, so the
        // complaint names the option, as in --worldinfo, and not the file.
        const bool isOption = !settings[name].text().empty() && settings[name] != settings.inFile()[name];
        // When the file as a whole is at fault, that explains the lack better than a list of
        // settings.
        if (!isOption && !fileFault.empty()) throw std::runtime_error(fileFault);
        faults += (faults.empty() ? "" : "\n") + (isOption ? "--" + name : file + ": \"" + name + "\"") +
                  (settings[name].text().empty() ? " is missing" : " is wrong") + ": it takes " + wanted;
    };
    const std::string gateway = "gateway." + channelGroup(), chat = "chat." + channelGroup();
    for (const std::string& name : {"worldinfo"s, gateway, "updates"s, "tokenCheck"s}) {
        std::string address = settings[name].text();
        while (address.ends_with('/')) address.pop_back();
        const bool isNeeded = name == "worldinfo" || name == gateway;
        // An empty address is a fault for worldinfo and the gateway alone, but one that is given
        // has to parse in all four cases.
        demand(name, address.empty() ? !isNeeded : address.starts_with("http") && parseUrl(address),
               "a server, such as http://127.0.0.1:8010");
        // Stored after the check, so that demand still compares the value as it was given.
        settings.set(name, address);
    }
    const std::string host = settings[chat].text();
    demand(chat,
           host.empty() ? !hasChat() : host.find('/') == host.npos && parseUrl("http://" + host + ":8020"),
           "a host alone, such as 127.0.0.1; the port is always 8020");
    // It goes out as a text and as a number, and both must be the same.
    const Value password = settings["developerPassword"];
    // std::to_string writes no leading zeros, so 0123 is refused, and so is an empty text, which
    // is not "0".
    demand("developerPassword",
           !Channel::isForDevelopers() || password.text() == std::to_string(password.integer()),
           "a plain number, such as 123456789");
    if (!faults.empty()) throw std::runtime_error(faults);
    // Reached when the options made up for the file, so its fault costs no more than a line in the
    // log.
    if (!fileFault.empty()) logLine(fileFault);
}

}  // namespace

void prepareClient(int count, const char* const* arguments) {
    // The options come before the file, because one of them may name it.
    settings.readOptions(count, arguments);
    const std::string file = settings["settings"].text("settings/local.txt");
    const std::string fileFault = readSettings(file);
    launcher = {};
    launcher.platform = settings["platform"].text("unknown");
    demandOneOf({"windows", "mac", "android", "ios", "unknown"}, launcher.platform, "platform");
    // The platform has to be known by now, since the default follows from it: android gives
    // wzKYSDK, windows gives my.
    SDK = settings["sdk"].text(sdkOf(launcher.platform));
    demandOneOf(Channel::ids(), SDK, "channel SDK");
    checkSettings(file, fileFault);
    std::string package = absolute(settings["package"].text("build/artwork"));
    if (!folderExists(package + "/res/DBConfig"))
        throw std::runtime_error(package + " is no package of the game: it lacks res/DBConfig");

    std::string home = absolute(settings["home"].text(homeFolder()));
    files.setWritableFolder(home + "/files");
    // At the end of the search order, so that an update put in front later hides the package's
    // files.
    files.addLast(package);
    store.open(home + "/store.json");
    expectPictures({"yz", "commonNo/login/login_bg_img", "ui/login/login_bg", "commonNo/uiPublic/publicFrame",
                    "common/uiPve/UIPve"});
}

void startClient() {
    // The launcher scene asks the phone for these on Android alone; on iOS they must be set before
    // it sends them with the world info request.
    if (launcher.platform == "ios") {
        launcher.packageName = settings["packageName"].text("com.pemr.ob");
        launcher.versonName = settings["packageVersion"].text("1.0.0");
        launcher.versonCode = settings["packageBuild"].text("1");
    }
    // Static, because the bridge keeps the function below after this one has returned.
    static DesktopPhone phone;
    nativeBridge.phone = [](const NativeCall& call) { phone.answer(call); };
    App::current()->onBackKey = [] { nativeBridge.callBack("androidBackKey"); };

    replaceScene(std::make_unique<LauncherScene>([] {
        // Built when the launcher lets the game start, not earlier, and kept until the program
        // ends.
        static MyApp game;
        game.run();
    }));
}
