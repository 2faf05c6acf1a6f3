#include "engine/scene/TappingOn.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

#include "engine/scene/Scene.h"
#include "engine/scene/TouchDispatcher.h"
#include "engine/scene/TouchPanel.h"

namespace {

// How far apart the taps of a thumb fall that stays in its place, and of one that wanders: it pays for
// nothing, but may press all else, such as what lies beside a pop-up that has closed.
constexpr float thumb = 40;
constexpr float wanderingThumb = 70;
// How long it takes to see what has come, and what it costs.
constexpr double glance = 0.3;
constexpr double longGlance = 0.5;
// Whoever taps on through a wait of more than this has not meant to pay again at its end.
constexpr double longWait = 1;
// A long frame shows late what has come in it.
constexpr double longestFrame = 0.1;

bool areClose(Vec2 one, Vec2 other, float reach) {
    return std::hypot(one.x - other.x, one.y - other.y) <= reach;
}

// What a tap there would press, from front to back: nothing where a layer only waits.
std::vector<TouchPanel*> pressedAt(Node* scene, Vec2 place) {
    std::vector<TouchPanel*> pressed;
    for (TouchNode* node : TouchDispatcher::reachedFrom(scene, place)) {
        auto* panel = dynamic_cast<TouchPanel*>(node);
        const bool refuses = panel && panel->accepts && !panel->accepts({0, place, place, place, 0});
        if (refuses || !node->covers(place)) continue;
        if (panel && panel->onTouch) pressed.push_back(panel);
        if (node->swallowsTouches()) break;
    }
    return pressed;
}

bool leadsOn(const TouchPanel* panel) {
    return panel->leadsOn ||
           (panel->size().width >= designSize.width && panel->size().height >= designSize.height);
}

void describe(const Node& node, std::string& face) {
    if (!node.visible()) return;
    face += node.shownPicture() + '|' + node.shownText() + '|';
    for (const auto& child : node.children()) describe(*child, face);
}

// What the player knows it by: what stands on it or, for a bare area, under it.
std::string faceOf(const TouchPanel& panel) {
    std::string face;
    const Node* shown = &panel;
    if (panel.shownPicture().empty() && panel.children().empty() && panel.parent()) shown = panel.parent();
    describe(*shown, face);
    return face;
}

}  // namespace

void TappingOn::pass(double seconds) {
    now_ += std::min(seconds, longestFrame);
}

void TappingOn::layerChanged(bool isSeen, bool goes) {
    if (goes && now_ - changedAt_ > longWait && now_ - upAt_ < longWait) restsUntil_ = now_ + longGlance;
    changedAt_ = now_;
    if (isSeen) forgetControl();
}

void TappingOn::forgetControl() {
    control_ = {};
    face_.clear();
}

// A screen may have been drawn anew. In a list, another row may then look alike.
bool TappingOn::isUnchanged(Node* scene) const {
    const auto pressed = pressedAt(scene, *place_);
    if (pressed.empty()) return false;
    const TouchPanel* now = pressed.front();
    const bool isDrawnAnew =
        !control_ && !face_.empty() && !TouchDispatcher::isInList(now) && faceOf(*now) == face_;
    return (now == control_ || isDrawnAnew) &&
           (!now->price || (now->price() <= price_ && now_ >= restsUntil_));
}

std::vector<TouchPanel*> TappingOn::unseenAt(Node* scene, Vec2 place) const {
    if (!place_ || !areClose(place, *place_, wanderingThumb) || isUnchanged(scene)) return {};
    const auto isEasy = [this](const TouchPanel* panel) { return !panel->price || stoppedList_; };
    auto unseen = pressedAt(scene, place);
    if (!areClose(place, *place_, thumb)) std::erase_if(unseen, isEasy);
    if (unseen.empty() || now_ - changedAt_ < glance) return unseen;
    const double pause = std::ranges::all_of(unseen, isEasy) ? glance : longGlance;
    if (now_ - std::max(upAt_, changedAt_) >= pause) return {};
    std::erase_if(unseen, leadsOn);
    return unseen;
}

void TappingOn::touched(Node* scene, Vec2 place, const std::vector<TouchPanel*>& unseen) {
    const auto all = pressedAt(scene, place);
    const auto pressed = std::ranges::find_if(
        all, [&](TouchPanel* panel) { return std::ranges::find(unseen, panel) == unseen.end(); });
    if (pressed == all.end()) return;
    place_ = place;
    stoppedList_ = false;
    control_ = *pressed;
    face_ = faceOf(*control_);
    price_ = control_->price ? control_->price() : 0;
}

// The finger hides it until it is lifted.
void TappingOn::stoppedList(Vec2 place) {
    place_ = place;
    stoppedList_ = true;
    changedAt_ = std::numeric_limits<double>::infinity();
    forgetControl();
}

void TappingOn::ended(const Touch& touch) {
    changedAt_ = std::min(changedAt_, now_);
    if (place_ && areClose(touch.start, *place_, wanderingThumb)) upAt_ = now_;
}
