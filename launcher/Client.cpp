#include "launcher/Client.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

#include "engine/app/App.h"
#include "engine/data/Files.h"
#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "launcher/DesktopPhone.h"
#include "launcher/LauncherScene.h"
#include "src/app/MyApp.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"

namespace {

// Where programs keep a user's data on this system.
std::string homeFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/sixfold";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/sixfold";
}

std::string absolute(const std::string& path) {
    return std::filesystem::absolute(path).lexically_normal().string();
}

// The build's channel SDK follows from the system that it runs on, unless a setting says
// otherwise.
std::string sdkOf(const std::string& platform) {
    return platform == "android" ? "wzKYSDK" : platform == "ios" ? "kyIOS" : "my";
}

}  // namespace

void prepareClient(int count, const char* const* arguments) {
    settings.readOptions(count, arguments);
    // Without a server or without data the launcher would stand still, with nothing to say why.
    std::string file = settings["settings"].text("settings/local.txt");
    bool isRead = settings.readFile(file);
    if (settings["worldinfo"].text().empty())
        throw std::runtime_error(isRead ? file + " names no server: it lacks \"worldinfo\""
                                        : "cannot read the settings file " + file);
    std::string package = absolute(settings["package"].text("build/artwork"));
    if (!folderExists(package + "/res/DBConfig"))
        throw std::runtime_error(package + " is no package of the game: it lacks res/DBConfig");

    std::string home = absolute(settings["home"].text(homeFolder()));
    files.setWritableFolder(home + "/files");
    files.addLast(package);
    store.open(home + "/store.json");
    expectPictures({"yz", "commonNo/login/login_bg_img", "ui/login/login_bg", "commonNo/uiPublic/publicFrame",
                    "common/uiPve/UIPve"});
}

void startClient() {
    launcher = {};
    launcher.platform = settings["platform"].text("unknown");
    SDK = settings["sdk"].text(sdkOf(launcher.platform));
    if (launcher.platform == "ios") {
        launcher.packageName = settings["packageName"].text("com.pemr.ob");
        launcher.versonName = settings["packageVersion"].text("1.0.0");
        launcher.versonCode = settings["packageBuild"].text("1");
    }
    static DesktopPhone phone;
    nativeBridge.phone = [](const NativeCall& call) { phone.answer(call); };
    App::current()->onBackKey = [] { nativeBridge.callBack("androidBackKey"); };

    replaceScene(std::make_unique<LauncherScene>([] {
        static MyApp game;
        game.run();
    }));
}
