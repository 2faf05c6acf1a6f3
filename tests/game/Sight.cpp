#include "tests/game/Sight.h"

#include <algorithm>

#include "engine/scene/ClipNode.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/ScrollView.h"

namespace {

constexpr Rect everywhere{-1e5f, -1e5f, 2e5f, 2e5f};

bool darkensTheScreen(const Seen& seen) {
    const Rect covered = common(common(seen.box, seen.window), wholeScreen);
    return dynamic_cast<ColorLayer*>(seen.node) && seen.opacity >= 100 &&
           covered.width >= wholeScreen.width - 1 && covered.height >= wholeScreen.height - 1;
}

void look(Node& node, Rect window, int opacityAbove, std::vector<Seen>& found) {
    if (!node.visible() || node.scaleX() == 0 || node.scaleY() == 0) return;
    const Seen seen{&node, boxInScene(node, {0, 0, node.size().width, node.size().height}), window,
                    opacityAbove * node.opacity() / 255};
    const bool clips =
        dynamic_cast<ScrollView*>(&node) || (dynamic_cast<ClipNode*>(&node) && node.size().width > 0);
    const Rect inner = clips ? common(window, seen.box) : window;
    // A parent that was faded out is taken to have passed that on.
    const int passedOn = node.opacity() == 0 && !dynamic_cast<ColorLayer*>(&node) ? 0 : opacityAbove;

    auto child = node.children().begin();
    for (; child != node.children().end() && (*child)->order() < 0; ++child)
        look(**child, inner, passedOn, found);
    if (darkensTheScreen(seen)) found.clear();
    found.push_back(seen);
    for (; child != node.children().end(); ++child) look(**child, inner, passedOn, found);
}

}  // namespace

std::vector<Seen> seenNodes() {
    std::vector<Seen> found;
    if (Scene* scene = runningScene()) look(*scene, everywhere, 255, found);
    return found;
}

Rect boxInScene(const Node& node, Rect own) {
    const Transform world = node.toWorld();
    const Vec2 a = world.apply({own.x, own.y}), b = world.apply({own.x + own.width, own.y});
    const Vec2 c = world.apply({own.x, own.y + own.height}), d = b + c - a;
    const auto [left, right] = std::minmax({a.x, b.x, c.x, d.x});
    const auto [bottom, top] = std::minmax({a.y, b.y, c.y, d.y});
    return {left, bottom, right - left, top - bottom};
}

Rect common(Rect a, Rect b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.x + a.width, b.x + b.width) - x, std::min(a.y + a.height, b.y + b.height) - y};
}
