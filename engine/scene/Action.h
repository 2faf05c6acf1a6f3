#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/render/Geometry.h"

class Node;

// Something that happens to a node over time. Screens write actions with the functions
// below and hand them to Node::run():
//
//     node->run(sequence(wait(0.5f), moveBy(0.3f, {0, 80}), removeSelf()));
//     ActionId blinking = star->run(repeatForever(sequence(fadeOut(1), fadeIn(1))));
//     star->stop(blinking);
class Action {
public:
    virtual ~Action() = default;

    // Called before the first step, and again whenever the action is repeated.
    virtual void start(Node&) {}
    // Moves on by some seconds. Returns what is left of them when the action has come to its
    // end, and a negative number while it goes on.
    virtual double step(Node& node, double seconds) = 0;

protected:
    // False once what was called in this step has stopped the action or removed the node.
    static bool goesOn(const Node& node);
};

using ActionPtr = std::unique_ptr<Action>;

// How an action spreads over its time.
enum class Easing {
    Linear,
    SineIn,   // starts slowly
    EaseOut,  // slows down towards the end
    BackIn,   // draws back first
    BackOut,  // goes too far and comes back
};
float ease(Easing easing, float progress);

ActionPtr moveTo(float seconds, Vec2 place, Easing easing = Easing::Linear);
ActionPtr moveBy(float seconds, Vec2 way, Easing easing = Easing::Linear);
ActionPtr scaleTo(float seconds, float scale, Easing easing = Easing::Linear);
ActionPtr scaleTo(float seconds, float x, float y, Easing easing = Easing::Linear);
// Degrees, clockwise.
ActionPtr rotateTo(float seconds, float degrees, Easing easing = Easing::Linear);
ActionPtr rotateBy(float seconds, float degrees, Easing easing = Easing::Linear);
// 0 to 255.
ActionPtr fadeTo(float seconds, int opacity);
ActionPtr fadeIn(float seconds);
ActionPtr fadeOut(float seconds);

ActionPtr wait(float seconds);
ActionPtr show();
ActionPtr hide();
ActionPtr call(std::function<void()> what);
ActionPtr removeSelf();

// Anything that changes gradually: the call gets the progress, from 0 to 1, in every frame.
ActionPtr over(float seconds, std::function<void(float)> change, Easing easing = Easing::Linear);

// One after the other; all at the same time; again and again.
ActionPtr sequence(std::vector<ActionPtr> actions);
ActionPtr spawn(std::vector<ActionPtr> actions);
ActionPtr repeat(int times, ActionPtr action);
ActionPtr repeatForever(ActionPtr action);

template <std::same_as<ActionPtr>... Actions>
std::vector<ActionPtr> listActions(Actions&&... actions) {
    std::vector<ActionPtr> list;
    (list.push_back(std::move(actions)), ...);
    return list;
}
template <std::same_as<ActionPtr>... Actions>
ActionPtr sequence(Actions... actions) {
    return sequence(listActions(std::move(actions)...));
}
template <std::same_as<ActionPtr>... Actions>
ActionPtr spawn(Actions... actions) {
    return spawn(listActions(std::move(actions)...));
}
