/*
 * Opens screens, routes changes of view and keeps the bookkeeping around them. A system number is
 * checked and looked up in changeViewBySysID, which hands folder, view and data to NewChangeView;
 * that tells the town, plays the sounds and tracks the page. Screens take a separate path through
 * showScreen, which holds back repeated requests by name. Both paths share the name of the tracked
 * page.
 */
#include "src/earlier/platform/SceneManager.h"

#include "engine/data/Log.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SdkManager.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/outside/TownManagers.h"
#include "src/earlier/platform/LayoutClass.h"
#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/tables/ViewInfo.h"

namespace earlier {

namespace {

constexpr double busySeconds = 0.2;

// The level is joined with the name, "sys" being preferred to "name": level 20 and name X give
// "20级开放X功能，请提升等级再来吧!". A zero level gives the plain notice instead.
std::string notOpenTip(const Value& system) {
    if (system["teamLv"].isZero()) return "该功能没有开启";
    const Value name = system["sys"].present() ? system["sys"] : system["name"];
    return system["teamLv"].text() + "级开放" + name.text() + "功能，请提升等级再来吧!";
}

}  // namespace

SceneManager::~SceneManager() {
    for (auto& [name, timer] : busy_) timer.kill();
}

std::string_view SceneManager::runningSceneName() const {
    const Scene* scene = runningScene();
    return scene ? std::string_view(scene->name()) : std::string_view();
}

LayoutClass* SceneManager::showScreen(std::string_view name, ScreenMaker make, Node* parent,
                                      ShowOptions options) {
    TimeLiteA3& busy = busy_[std::string(name)];
    if (!busy.isEnd() && !options.force) {
        logLine("=== clicked too fast\t" + std::string(name));
        return nullptr;
    }
    std::unique_ptr<LayoutClass> made = parent ? make() : nullptr;
    // Nothing is marked busy yet, so a request without a parent, or a maker that returns null,
    // does not hold back the next one.
    if (!made) return nullptr;
    // A screen has no box of its own, so that its anchor does not move it; its layout has one.
    made->setSize(0, 0);
    made->init();
    made->setAnchor(1, 1);
    LayoutClass* screen = parent->addChild(std::move(made), 1);
    busy.kill();
    // The timer does nothing when it fires; its running alone blocks the same name for 0.2
    // seconds. A forced request skips the check but still starts the time anew.
    busy = lazy::delayCall(busySeconds, [] {});
    if (options.show) screen->show(options.argument);
    // Tested after show(), so a screen that has given itself another x keeps it.
    if (ADPAT_OFFSET_X > 0 && screen->position().x == 0) setX(screen, ADPAT_OFFSET_X);
    trackPage(name);
    return screen;
}

// False means that an earlier layer is still up, whose time is not extended. Without a running
// scene the answer is true although no layer is made.
bool SceneManager::showTouchSwallowLayer(double seconds) {
    if (swallowLayer_) return false;
    if (!runningScene()) return true;
    Node* layer = swallowLayer_ = addSwallowLayer(runningScene(), 9999);
    lazy::delayCall(
        seconds, [layer] { layer->remove(); }, layer);
    return true;
}

void SceneManager::NewChangeView(const ViewTarget& target, const Value& data) {
    if (Node* tips = getTipsLayer()) tips->removeAllChildren();
    auto* town = runningSceneName() == cityScene ? dynamic_cast<Town*>(runningScene()) : nullptr;
    if (town) town->onChangeView({CITY_MSG::NEW_CHANGE_VIEW, target, data});
    playViewSounds(target);
    trackPage(target.view);
}

void SceneManager::playViewSounds(const ViewTarget& target) const {
    const ViewEntry* entry = g_viewInfo->getViewInfo(target.folder, target.view);
    const std::optional<int> current = getCurrentViewID();
    // A view without an entry counts as 0. With no current view the comparison fails even against
    // 0, so the opening sound plays, with no closing sound before it.
    if (current == (entry ? entry->id : 0)) return;
    if (const auto left = current ? g_viewInfo->getViewInfoByID(*current) : std::nullopt)
        g_audioManager->playViewCloseEffect(left->view);
    g_audioManager->preloadViewEffect(target.view);
    g_audioManager->playViewOpenEffect(target.view);
}

void SceneManager::changeViewBySysID(int system, const Value& data) {
    if (!g_systemModelManager->isSystemOpen(system))
        return g_tipManager->flyMsg(notOpenTip(g_systemModelManager->getSystemRecord(system)));
    const auto found = g_viewInfo->getViewInfoByID(system);
    if (!found) return;
    Record handed;
    if (found->index != 0) handed.set("selViewIndex", found->index);
    // Copied after the index from the table, so a "selViewIndex" in the caller's data wins.
    for (const auto& [key, value] : data.members()) handed.set(key, value);
    NewChangeView({std::string(found->folder), std::string(found->view)}, handed);
}

void SceneManager::trackPage(std::string_view name) {
    // The exchange stores the new name and yields the old one, so the page that ends is the one
    // begun last. On the first call that name is empty.
    g_sdkManager->trackPageEnd(std::exchange(page_, std::string(name)));
    g_sdkManager->trackPageBegin(name);
}

void SceneManager::recordLastLayerInfo(const Value& record) {
    lastLayer_ = {};
    if (!record.present()) return;
    // Loose members are gathered into "data": {folder: a, view: b, data: {x: 1}, y: 2} is kept as
    // {folder: a, view: b, data: {x: 1, y: 2}}. An absent record just clears what was kept.
    Record data(record["data"]);
    for (const auto& [key, value] : record.members()) {
        if (key != "folder" && key != "view" && key != "data") data.set(key, value);
    }
    lastLayer_ = Record{{"folder", record["folder"]}, {"view", record["view"]}, {"data", data}};
}

Value SceneManager::getLastLayerInfo(bool forget) {
    return forget ? std::exchange(lastLayer_, {}) : lastLayer_;
}

}  // namespace earlier
