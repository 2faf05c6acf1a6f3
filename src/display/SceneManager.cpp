#include "src/display/SceneManager.h"

#include <map>

#include "engine/data/Log.h"
#include "engine/data/Scheduler.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "src/common/LuaUtil.h"
#include "src/common/TimeLiteA3.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"

SceneManager sceneManager;

namespace {

std::map<std::string, SceneManager::Maker, std::less<>>& makers() {
    static std::map<std::string, SceneManager::Maker, std::less<>> all;
    return all;
}

void runScene(std::string_view name, const Value& record) {
    auto maker = makers().find(name);
    if (maker == makers().end())
        logLine("There is no scene " + std::string(name) + " yet.");
    else
        display.replaceScene(maker->second(record));
}

// Shown between the login and the town, so that the long building of the next scene happens
// behind a picture.
class TempScene : public Scene {
public:
    TempScene(std::string name, Value record) : Scene("TempScene") {
        const char* picture =
            LuaUtil::IS_CHECK ? "res/appcheck/login_bg_img_appcheck.png" : "ui/login/login_bg.png";
        addSprite(this, picture, {Display::cx, Display::cy}, 1000);
        // Ends with this scene, so that another switch meanwhile is not undone.
        TimeLiteA3::delayCall(
            0.01, [name, record] { runScene(name, record); }, this);
    }
};

}  // namespace

void SceneManager::registerScene(std::string_view name, Maker maker) {
    makers().insert_or_assign(std::string(name), maker);
}

bool SceneManager::hasScene(std::string_view name) {
    return makers().contains(name);
}

void SceneManager::setLoader(Loader loader) {
    loader_ = loader;
    load();
}

void SceneManager::load() const {
    if (loader_) loader_("scene", "scene_res");
}

void SceneManager::changeScene(std::string_view name, const Value& data) {
    from_ = std::exchange(to_, std::string(name));
    logLine("Scene " + (from_.empty() ? std::string("NULL") : from_) + " -> " + to_);
    Record record(data);
    record.set("from", from_.empty() ? Value() : Value(from_)).set("to", to_);
    display.forgetViews();
    load();

    bool throughLogin = from_ == "LoginScene" || to_ == "LoginScene";
    if (throughLogin && to_ != "BattleScene") {
        display.replaceScene(std::make_unique<TempScene>(to_, record));
    } else {
        dropUnusedPictures();
        PlistManager::initPlist();
        runScene(to_, record);
    }
    if (from_ == "BattleScene") setTimeScale(1);
}

void PlistManager::addPlist(std::string_view path) {
    loadSheet(path);
}

void PlistManager::initPlist() {
    addPlist("res/commonNo/uiPublic/publicFrame");
    addPlist("res/common/uiPve/UIPve");
}
