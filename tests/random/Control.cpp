/*
 * Finds what a finger could reach on the current screen and gives each such control a name that
 * lasts from visit to visit. controlsOnScreen() walks the seen nodes from front to back, picks one
 * place on each touchable node and keeps the node if nothing in front takes a touch there. The
 * dice settle the place only on large areas.
 */
#include "Control.h"

#include <algorithm>

#include "engine/data/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/TextEntry.h"
#include "engine/scene/TouchPanel.h"
#include "src/display/View.h"
#include "tests/game/Sight.h"
#include "tests/tour/Sights.h"

namespace {

// Depth first, with the node's own text before that of its children. A hidden node yields nothing,
// and neither does what lies below it.
std::string firstText(const Node& node) {
    std::string text = node.visible() ? node.shownText() : "";
    for (const auto& child : node.children()) {
        if (text.empty() && node.visible()) text = firstText(*child);
    }
    return text;
}

std::string nameOf(const Node& node) {
    const View* view = around<View>(&node);
    std::string name = view ? classOf(*view) : runningScene()->name();
    // A bare area is known by what it lies on.
    const bool isBare = node.shownPicture().empty() && node.name().empty() && node.parent() != view;
    const Node& face = isBare ? *node.parent() : node;
    const std::string picture = face.shownPicture();
    // Only the file name of the picture counts; without a slash rfind() gives npos, and adding 1
    // makes that 0, the whole string.
    name += "/" + classOf(face) + "/" + face.name() + picture.substr(picture.rfind('/') + 1);
    // What it has typed itself is nothing new.
    if (!isBare && !dynamic_cast<const TextEntry*>(&node)) name += "/" + firstText(node).substr(0, 30);
    // So "Lv.60" and "Lv.61" both end as "Lv." and share one name.
    std::erase_if(name, [](char letter) { return letter >= '0' && letter <= '9'; });
    return name;
}

// A box of 100 by 50 at x = 10 is touched in its middle, at x = 60. One wider than 400 and higher
// than 200 gets a random place, and only then are the dice used.
Vec2 placeIn(Rect box, Random& dice) {
    const bool isWide = box.width > 400 && box.height > 200;
    const auto share = [&] { return isWide ? static_cast<float>(dice.real()) : 0.5f; };
    return {box.x + box.width * share(), box.y + box.height * share()};
}

// A panel with an accepts function may refuse the place, and then it does not cover what lies
// behind.
bool takes(const Seen& seen, Vec2 place) {
    const auto* panel = dynamic_cast<const TouchPanel*>(seen.node);
    return seen.window.contains(place) && seen.box.contains(place) &&
           (!panel || !panel->accepts || panel->accepts(Touch{0, place, place, place}));
}

}  // namespace

std::vector<Control> controlsOnScreen(Random& dice) {
    std::vector<Control> controls;
    std::vector<Seen> inFront;
    const std::vector<Seen> all = seenNodes();
    for (auto seen = all.rbegin(); seen != all.rend(); ++seen) {
        const auto* node = dynamic_cast<const TouchNode*>(seen->node);
        if (!node || !node->touchable()) continue;
        const Rect box = common(common(seen->box, seen->window), wholeScreen);
        if (!(box.width > 0 && box.height > 0)) continue;

        const Vec2 place = placeIn(box, dice);
        const bool isList = dynamic_cast<const ScrollView*>(node) != nullptr;
        // A list also scrolls from a touch on one of its rows.
        const auto hides = [&](const Seen& other) {
            return takes(other, place) && !(isList && around<ScrollView>(other.node) == node);
        };
        if (std::ranges::none_of(inFront, hides)) controls.push_back({nameOf(*node), place, isList, node});
        // Added after its own check, so that a node does not hide itself. A covered node is added
        // too, as it may reach over others elsewhere.
        if (node->swallowsTouches()) inFront.push_back(*seen);
    }
    return controls;
}
