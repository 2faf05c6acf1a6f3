#include "engine/scene/TappingOn.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Scene.h"
#include "engine/scene/TouchDispatcher.h"
#include "engine/scene/TouchPanel.h"

namespace {

// How far apart the taps of a thumb fall that stays in its place.
constexpr float thumb = 40;
// How long it takes to see what has come, and what has come behind a result or costs more.
constexpr double glance = 0.3;
constexpr double longGlance = 0.5;
// A long frame shows late what has come in it.
constexpr double longestFrame = 0.1;

bool areClose(Vec2 one, Vec2 other) {
    return std::hypot(one.x - other.x, one.y - other.y) <= thumb;
}

TouchPanel* panelAt(Node* scene, Vec2 place) {
    for (TouchNode* node : TouchDispatcher::reachedFrom(scene, place)) {
        auto* panel = dynamic_cast<TouchPanel*>(node);
        if (!panel || !panel->covers(place)) continue;
        if (!panel->accepts || panel->accepts({0, place, place, place, 0})) return panel;
    }
    return nullptr;
}

bool isLayer(const TouchPanel& panel) {
    return panel.covers({0, 0}) && panel.covers({designSize.width, designSize.height});
}

void describe(const Node& node, std::string& face) {
    if (!node.visible()) return;
    face += node.shownPicture() + '|' + node.shownText() + '|';
    for (const auto& child : node.children()) describe(*child, face);
}

// What the player knows it by: its place and size, and what stands on it or, for a bare area, under it.
std::string faceOf(const TouchPanel& panel) {
    std::string face;
    for (const Vec2 corner :
         {panel.worldPoint({0, 0}), panel.worldPoint({panel.size().width, panel.size().height})})
        face += std::to_string(std::lround(corner.x)) + ',' + std::to_string(std::lround(corner.y)) + ' ';
    const Node* shown = &panel;
    if (panel.shownPicture().empty() && panel.children().empty() && panel.parent()) shown = panel.parent();
    describe(*shown, face);
    return face;
}

}  // namespace

void TappingOn::pass(double seconds) {
    now_ += std::min(seconds, longestFrame);
}

void TappingOn::layerChanged(bool isSeen) {
    layerAt_ = now_;
    if (isSeen) seenLayerAt_ = now_;
}

bool TappingOn::isTooSoon(Node* scene, Vec2 place) const {
    if (!isTapping_ || !areClose(place, place_)) return false;
    const TouchPanel* panel = panelAt(scene, place);
    if (!panel || !panel->onTouch) return false;
    const bool isBehindLayer = seenLayerAt_ >= downAt_;
    if (panel->leadsOn || isLayer(*panel)) return isBehindLayer && now_ - seenLayerAt_ < glance;

    const TouchPanel* same = knowsControl_ ? sameControl(scene) : nullptr;
    const bool hasChanged = isBehindLayer || (knowsControl_ && !same);
    const bool costsMore = same && same->price && same->price() > price_;
    if (!hasChanged && !costsMore) return false;
    // Steady taps are answered after a result, but buy nothing more.
    const double rest = panel->price ? longGlance : glance;
    return now_ - upAt_ < rest || now_ - layerAt_ < (onLayer_ ? longGlance : rest);
}

// A screen may have been drawn anew. In a list, another row may then look alike.
TouchPanel* TappingOn::sameControl(Node* scene) const {
    TouchPanel* now = panelAt(scene, controlPlace_);
    const bool isDrawnAnew = !control_ && now && !TouchDispatcher::isInList(now) && faceOf(*now) == face_;
    return now == control_ || isDrawnAnew ? now : nullptr;
}

void TappingOn::touched(Node* scene, Vec2 place) {
    TouchPanel* panel = panelAt(scene, place);
    // A layer that only waits does not count.
    if (!panel || !panel->onTouch) return;
    onLayer_ = isLayer(*panel);
    if (!onLayer_) {
        control_ = panel;
        controlPlace_ = place;
        face_ = faceOf(*panel);
        price_ = panel->price ? panel->price() : 0;
    }
    knowsControl_ = !onLayer_ || (knowsControl_ && areClose(place, controlPlace_));
    isTapping_ = true;
    place_ = place;
    downAt_ = upAt_ = now_;
}

void TappingOn::stoppedList(Vec2 place) {
    isTapping_ = knowsControl_ = true;
    onLayer_ = false;
    control_ = {};
    face_.clear();
    place_ = controlPlace_ = place;
    downAt_ = upAt_ = now_;
}

void TappingOn::ended(const Touch& touch) {
    if (areClose(touch.start, place_)) upAt_ = now_;
}
