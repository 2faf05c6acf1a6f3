/*
 * Drives the battle scene frame by frame, with no server behind it. open hands the report to the
 * scene, and begin and finish then step on until the first action or the result. Waiting for a
 * condition goes through secondsUntil, which counts the battle's own time.
 */
#include "BattleHarness.h"

#include "engine/data/Scheduler.h"
#include "src/app/InitViews.h"
#include "src/common/LuaUtil.h"
#include "src/display/SceneManager.h"

BattleHarness::BattleHarness() : GameHarness("en") {
    initViews();
    // The counter is static and would otherwise carry over from the test before.
    towns = 0;
    SceneManager::registerScene("MainTownScene", [](const Value&) {
        ++towns;
        return std::make_unique<Scene>("MainTownScene");
    });
    SceneManager::registerScene("LoginScene",
                                [](const Value&) { return std::make_unique<Scene>("LoginScene"); });
}

BattleHarness::~BattleHarness() {
    // The flag is global, so a test that sets it must not leave it to the next one.
    LuaUtil::IS_CHECK = false;
}

void BattleHarness::open(const Value& report) {
    if (g_sceneManager.to() == "LoginScene") g_sceneManager.changeScene("MainTownScene");
    g_sceneManager.changeScene("BattleScene", Record{{"data", report}});
    app().step(0);
}

void BattleHarness::begin(const Value& report) {
    open(report);
    secondsUntil([this] { return view().currentRound() > 0 || ended(); }, 0.1);
}

void BattleHarness::finish(const Value& report) {
    open(report);
    secondsUntil([this] { return ended(); }, 2);
}

double BattleHarness::secondsUntil(const std::function<bool()>& condition, double frame) {
    double seconds = 0;
    for (int frames = 0; !condition(); ++frames, seconds += frame) {
        if (frames > 20000) throw std::runtime_error("The battle stalls. It shows:\n" + shownTexts());
        // Dividing by the time scale keeps the count in battle time: at double speed a frame of
        // 0.02 is stepped as 0.01.
        app().step(frame / timeScale());
    }
    return seconds;
}

void BattleHarness::pass(double seconds) {
    // The small remainder absorbs rounding, which could otherwise add a frame.
    for (; seconds > 0.001; seconds -= 0.02) app().step(0.02 / timeScale());
}

double BattleHarness::untilAction(std::size_t number) {
    return secondsUntil([&] { return view().currentRound() >= number || ended(); });
}

std::vector<Node*> BattleHarness::pictures(Node& node, std::string_view part) {
    std::vector<Node*> found;
    // A hidden node hides what lies below it, so its children are not searched.
    if (!node.visible()) return found;
    if (node.shownPicture().find(part) != std::string::npos) found.push_back(&node);
    for (const auto& child : node.children()) {
        for (Node* below : pictures(*child, part)) found.push_back(below);
    }
    return found;
}
