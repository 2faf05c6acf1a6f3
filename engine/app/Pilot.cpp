/*
 * Plays the program through its App: each operation changes the touches or the open text entry and
 * then steps frames of a fixed 1/60 s, whatever the real clock says. The searches walk the visible
 * nodes of the running scene and stop as soon as the answer is settled. The pointers they return
 * belong to the scene, so they should be used before further frames can remove the node.
 */
#include "engine/app/Pilot.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

#include "engine/app/App.h"
#include "engine/render/SavePng.h"
#include "engine/scene/Keyboard.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"

namespace {

constexpr double frameTime = 1.0 / 60;

// False when the call wants no more.
bool visitTree(Node& node, const std::function<bool(Node&)>& call) {
    // A hidden node hides its whole subtree from the search, but true lets the walk go on with its
    // siblings. A false from the call ends the walk at every level above.
    if (!node.visible()) return true;
    if (!call(node)) return false;
    return std::all_of(node.children().begin(), node.children().end(),
                       [&](const auto& child) { return visitTree(*child, call); });
}

bool showsPicture(const Node& node, std::string_view name) {
    auto base = [](std::string_view path) {
        // Without a slash rfind gives npos, and adding 1 wraps to 0, so the whole name stays.
        // "ui/btn.png" becomes "btn".
        path = path.substr(path.rfind('/') + 1);
        return path.ends_with(".png") ? path.substr(0, path.size() - 4) : path;
    };
    const std::string shown = node.shownPicture();
    return !shown.empty() && base(shown) == base(name);
}

// What a touch at the node's middle would end up with.
enum class Hit {
    Foreign,  // something that covers the node and has nothing to do with it
    Near,     // nothing, or what stands beside the node
    Own,      // what the node is or stands in, such as its button
};

// The first taker in the dispatcher's order that swallows touches and covers the place decides.
// The loop climbs from the node: meeting the taker itself means Own, meeting the taker's parent
// first means Near. A label inside a button gives Own; a label beside a button in the same panel
// gives Near.
Hit hitOf(const Node& node) {
    const Vec2 place = Pilot::middle(node);
    for (TouchNode* taker : TouchDispatcher::reachedFrom(runningScene(), place)) {
        if (!taker->swallowsTouches() || !taker->covers(place)) continue;
        for (const Node* around = &node; around; around = around->parent()) {
            if (around == taker) return Hit::Own;
            if (around == taker->parent()) return Hit::Near;
        }
        return Hit::Foreign;
    }
    return Hit::Near;
}

}  // namespace

void Pilot::frame() {
    app_.step(frameTime);
}

void Pilot::step(int frames) {
    for (int i = 0; i < frames; ++i) frame();
}

void Pilot::wait(double seconds) {
    // Rounds up to whole frames, at least one: 0.02 s is 1.2 frames and takes 2. The small
    // subtraction keeps a rounding error in the division from adding a frame to an exact multiple.
    step(std::max(1, static_cast<int>(std::ceil(seconds / frameTime - 1e-6))));
}

bool Pilot::waitUntil(const std::function<bool()>& condition, double seconds) {
    using Clock = std::chrono::steady_clock;
    auto end = Clock::now() + std::chrono::duration<double>(seconds);
    // The condition is tested before the time, so one that already holds costs no frame. Each
    // round steps 1/60 s of program time but sleeps only 1 ms, so program time can run ahead of
    // real time.
    while (!condition()) {
        if (Clock::now() > end) return false;
        frame();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

void Pilot::touchDown(Vec2 place, int finger) {
    mainStage.touches.down(finger, place);
    frame();
}

void Pilot::touchMove(Vec2 place, int finger) {
    mainStage.touches.move(finger, place);
    frame();
}

void Pilot::touchUp(Vec2 place, int finger) {
    mainStage.touches.up(finger, place);
    frame();
}

void Pilot::tap(Vec2 place) {
    // Whoever has seen what he taps is not too quick for it.
    while (!mainStage.touches.tappingOn.unseenAt(runningScene(), place).empty()) frame();
    touchDown(place);
    touchUp(place);
    // What a tap asks for, such as another scene, may come at the start of the next frame.
    frame();
}

void Pilot::tap(const Node* node) {
    if (node) tap(middle(*node));
}

// Leaves the finger down, so the caller has to end the touch. The moves are evenly spaced and the
// last one reaches the end: four steps from 0 to 100 go to 25, 50, 75 and 100.
void Pilot::slide(Vec2 from, Vec2 to, double seconds) {
    touchDown(from);
    int steps = std::max(1, static_cast<int>(seconds / frameTime));
    for (int i = 1; i <= steps; ++i) {
        touchMove(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
    }
}

void Pilot::drag(Vec2 from, Vec2 to, double seconds) {
    slide(from, to, seconds);
    wait(0.2);
    touchUp(to);
}

void Pilot::fling(Vec2 from, Vec2 to, double seconds) {
    slide(from, to, seconds);
    touchUp(to);
}

bool Pilot::type(std::string_view text) {
    TextTarget* target = keyboard.target();
    // The target may close itself while it takes the text, so the result rests on the pointer read
    // before.
    if (target) target->onTyped(text);
    frame();
    return target != nullptr;
}

void Pilot::visit(const std::function<bool(Node&)>& call) const {
    if (Scene* scene = runningScene()) visitTree(*scene, call);
}

Node* Pilot::findIf(const std::function<bool(const Node&)>& test) const {
    Node* found = nullptr;
    visit([&](Node& node) {
        if (test(node)) found = &node;
        return !found;
    });
    return found;
}

Node* Pilot::findText(std::string_view text) const {
    // An empty text would otherwise match the first node that shows none.
    return findIf([text](const Node& node) { return !text.empty() && node.shownText() == text; });
}

Node* Pilot::findTextWith(std::string_view part) const {
    return findIf([part](const Node& node) { return node.shownText().find(part) != std::string::npos; });
}

Node* Pilot::findName(std::string_view name) const {
    return findIf([name](const Node& node) { return !name.empty() && node.name() == name; });
}

Node* Pilot::findPicture(std::string_view name) const {
    return findIf([name](const Node& node) { return showsPicture(node, name); });
}

// Tries text, then name, then picture, and a later test counts only if the earlier ones match
// nothing: even a covered text wins over a free name. Among the matches of one test the best Hit
// wins.
Node* Pilot::findToTap(std::string_view what) const {
    const std::function<bool(const Node&)> tests[] = {
        [what](const Node& node) { return !what.empty() && node.shownText() == what; },
        [what](const Node& node) { return !what.empty() && node.name() == what; },
        [what](const Node& node) { return showsPicture(node, what); }};
    for (const auto& test : tests) {
        Node* best = nullptr;
        Hit bestHit = Hit::Foreign;
        visit([&](Node& node) {
            if (!test(node)) return true;
            const Hit hit = hitOf(node);
            // Equal hits keep the earlier node. If a heading gives Near and a later button label
            // of the same text gives Own, the label replaces it and ends the search.
            if (best && hit <= bestHit) return true;
            best = &node;
            bestHit = hit;
            return hit != Hit::Own;
        });
        if (best) return best;
    }
    return nullptr;
}

std::string Pilot::shownTexts() const {
    std::string all;
    visit([&](Node& node) {
        std::string text = node.shownText();
        if (!text.empty()) all.append(text).append("\n");
        return true;
    });
    return all;
}

Vec2 Pilot::middle(const Node& node) {
    return node.worldPoint({node.size().width / 2, node.size().height / 2});
}

bool Pilot::saveScreenshot(const std::string& path) {
    return savePng(app_.screenshot(), path);
}
