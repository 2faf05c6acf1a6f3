/*
 * Changes scenes by name. changeScene finds the registered maker, notes the two names and adds
 * them to the data; then runScene builds and shows the scene, at once or from the second step of a
 * TempScene. An unknown name throws before anything has changed.
 */
#include "src/display/SceneManager.h"

#include <map>
#include <stdexcept>
#include <utility>

#include "engine/data/Log.h"
#include "engine/data/Scheduler.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/PlistManager.h"
#include "src/display/Sprites.h"

SceneManager g_sceneManager;

namespace {

std::map<std::string, SceneManager::Maker, std::less<>>& makers() {
    // Made at first use, so that registration works even during static initialization.
    static std::map<std::string, SceneManager::Maker, std::less<>> all;
    return all;
}

NodeRef<Node> tipsLayer;

void runScene(SceneManager::Maker maker, const Value& record) {
    constexpr int tipsOrder = 999;
    PlistManager::initPlist();
    std::unique_ptr<Scene> scene = maker(record);
    tipsLayer = scene->addAt<Node>(tipsOrder);
    display.replaceScene(std::move(scene));
}

// Shown between the login and the town. Its first frame puts a picture on the screen, behind
// which the second one takes its time to build the next scene.
class TempScene : public Scene {
public:
    // Keeps a copy of the record, since the caller's is gone by the time the next scene is built.
    TempScene(SceneManager::Maker next, const Value& record)
        : Scene("TempScene"), next_(next), record_(record) {
        const char* picture =
            LuaUtil::IS_CHECK ? "res/appcheck/login_bg_img_appcheck.png" : "ui/login/login_bg.png";
        addSprite(this, picture, {Display::cx, Display::cy}, 1000);
        setStepping(true);
    }

    // Another switch was asked for meanwhile, which counts.
    void giveWay() { setStepping(false); }

private:
    void step(double) override {
        // The first step only sets the flag; the second stops the stepping, so that the scene is
        // built once, and then builds.
        if (std::exchange(shown_, true)) {
            giveWay();
            runScene(next_, record_);
        }
    }

    SceneManager::Maker next_;
    Value record_;
    bool shown_ = false;
};

}  // namespace

void SceneManager::registerScene(std::string_view name, Maker maker) {
    makers().insert_or_assign(std::string(name), maker);
}

void SceneManager::setLoader(Loader loader) {
    loader_ = loader;
    load();
}

Node* SceneManager::getTipsLayer() const {
    return tipsLayer;
}

void SceneManager::load() const {
    if (loader_) loader_("scene", "scene_res");
}

void SceneManager::changeScene(std::string_view name, const Value& data) {
    auto maker = makers().find(name);
    if (maker == makers().end()) throw std::logic_error(std::string(name) + " is not registered");
    // The name is copied before either member changes, so it may be a view of from() or to().
    from_ = std::exchange(to_, std::string(name));
    logLine("Scene " + (from_.empty() ? std::string("NULL") : from_) + " -> " + to_);
    Record record(data);
    record.set("from", from_.empty() ? Value() : Value(from_)).set("to", to_);
    display.forgetViews();
    if (auto* passing = dynamic_cast<TempScene*>(runningScene())) passing->giveWay();
    load();

    // Login to town goes through the picture, and so does the first switch to the login; login to
    // battle is built at once.
    bool throughLogin = from_ == "LoginScene" || to_ == "LoginScene";
    if (throughLogin && to_ != "BattleScene") {
        display.replaceScene(std::make_unique<TempScene>(maker->second, record));
    } else {
        dropUnusedSheets();
        runScene(maker->second, record);
    }
    // Time runs at its normal rate again after a battle, whatever was set during it.
    if (from_ == "BattleScene") setTimeScale(1);
}
