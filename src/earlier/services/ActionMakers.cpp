/*
 * Turns lists of loosely typed arguments into engine actions, looked up by name in a table. Each
 * maker reads its arguments through the checking helpers, which throw std::invalid_argument with
 * the place counted from 1. Actions inside actions arrive as sources, which the helpers call to
 * get a fresh one. Tinting, curves and resizing are built here out of over(), and they read the
 * node's state only when they start.
 */
#include "src/earlier/services/ActionMakers.h"

#include <cmath>
#include <stdexcept>
#include <utility>

namespace earlier {

namespace {

using Arguments = const ActionArgument::List&;

// T must be one of the kinds the argument can hold. A place past the end and an argument of
// another kind end in the same exception.
template <class T>
const T& argument(Arguments arguments, std::size_t place) {
    const T* held = place < arguments.size() ? std::get_if<T>(&arguments[place].held) : nullptr;
    if (!held) throw std::invalid_argument("wrong " + std::to_string(place + 1) + "th param");
    return *held;
}

float number(Arguments arguments, std::size_t place) {
    const Value& value = argument<Value>(arguments, place);
    if (!value.isNumber())
        throw std::invalid_argument("no number as " + std::to_string(place + 1) + "th param");
    return static_cast<float>(value.number());
}

int whole(Arguments arguments, std::size_t place) {
    return toInt(number(arguments, place));
}

// Calling the source runs its maker too, so a wrong argument deep inside a sequence comes out here
// as an exception.
ActionPtr action(Arguments arguments, std::size_t place) {
    ActionPtr made = argument<ActionSource>(arguments, place)();
    if (!made) throw std::invalid_argument("no action as " + std::to_string(place + 1) + "th param");
    return made;
}

// The actions are given as one array, or each as an argument of its own.
std::vector<ActionPtr> actions(Arguments arguments) {
    // A single argument may be the array itself or the only action; the kind it holds decides. In
    // an array, the places named in faults are those within the array.
    const auto* array =
        arguments.size() == 1 ? std::get_if<ActionArgument::List>(&arguments[0].held) : nullptr;
    Arguments list = array ? *array : arguments;
    std::vector<ActionPtr> made;
    for (std::size_t place = 0; place < list.size(); ++place) made.push_back(action(list, place));
    return made;
}

// An action that is made when it starts, from what the node is like then.
class FromStart : public Action {
public:
    explicit FromStart(std::function<ActionPtr(Node&)> make) : make_(std::move(make)) {}

    // Making it here and not earlier lets a curve that follows a move in a sequence begin where
    // the move ended. Each new start makes a new inner action; step() relies on start() having
    // run.
    void start(Node& node) override {
        running_ = make_(node);
        running_->start(node);
    }
    double step(Node& node, double seconds) override { return running_->step(node, seconds); }

private:
    std::function<ActionPtr(Node&)> make_;
    ActionPtr running_;
};

ActionPtr tintTo(float seconds, Color to) {
    return std::make_unique<FromStart>([=](Node& node) {
        return over(seconds, [&node, from = node.color(), to](float t) {
            // Rounded and not cut off: halfway from 0 to 255 is 127.5, which gives 128.
            auto between = [t](float a, float b) {
                return static_cast<std::uint8_t>(std::lround(std::lerp(a, b, t)));
            };
            // The alpha is read afresh at every step, so a fade that runs at the same time is not
            // undone.
            node.setColor(
                {between(from.r, to.r), between(from.g, to.g), between(from.b, to.b), node.color().a});
        });
    });
}

ActionPtr bezierTo(float seconds, const Bezier& curve) {
    return std::make_unique<FromStart>([=](Node& node) {
        return over(seconds, [&node, from = node.position(), curve](float t) {
            // A cubic curve from the node's place at the start. The weights add up to 1: at t =
            // 0.5 they are 1/8, 3/8, 3/8 and 1/8, and at t = 1 only the end point counts.
            const float u = 1 - t;
            node.setPosition(from * (u * u * u) + curve[0] * (3 * u * u * t) + curve[1] * (3 * u * t * t) +
                             curve[2] * (t * t * t));
        });
    });
}

ActionPtr resizeTo(float seconds, Size to) {
    return std::make_unique<FromStart>([=](Node& node) {
        return over(seconds, [&node, from = node.size(), to](float t) {
            node.setSize(std::lerp(from.width, to.width, t), std::lerp(from.height, to.height, t));
        });
    });
}

// Starts an action on another node, if that is still there.
ActionPtr runOn(Arguments arguments) {
    // Made once for trial, so that its faults show now and not in the middle of a frame.
    action(arguments, 1);
    // The source is kept, not the trial action, because an action can be used only once and this
    // call may run repeatedly. The reference is tested when the call runs, as the node may have
    // gone by then.
    return call(
        [other = argument<NodeRef<Node>>(arguments, 0), source = argument<ActionSource>(arguments, 1)] {
            if (other) other->run(source());
        });
}

// The order of arguments here is what the definitions of the templates must follow; "repeat" takes
// the action first and the count second. "scaleTo" with 0.5 and 2 scales both ways to 2, and a
// third number gives the height its own factor.
constexpr std::pair<std::string_view, ActionMaker> makers[] = {
    {"moveTo", [](Arguments a) { return moveTo(number(a, 0), argument<Vec2>(a, 1)); }},
    {"moveBy", [](Arguments a) { return moveBy(number(a, 0), argument<Vec2>(a, 1)); }},
    {"bezierTo", [](Arguments a) { return bezierTo(number(a, 0), argument<Bezier>(a, 1)); }},
    {"scaleTo",
     [](Arguments a) { return scaleTo(number(a, 0), number(a, 1), number(a, a.size() > 2 ? 2 : 1)); }},
    {"resizeTo", [](Arguments a) { return resizeTo(number(a, 0), argument<Size>(a, 1)); }},
    {"rotateTo", [](Arguments a) { return rotateTo(number(a, 0), number(a, 1)); }},
    {"rotateBy", [](Arguments a) { return rotateBy(number(a, 0), number(a, 1)); }},
    {"fadeTo", [](Arguments a) { return fadeTo(number(a, 0), whole(a, 1)); }},
    {"fadeIn", [](Arguments a) { return fadeIn(number(a, 0)); }},
    {"fadeOut", [](Arguments a) { return fadeOut(number(a, 0)); }},
    {"tintTo", [](Arguments a) { return tintTo(number(a, 0), argument<Color>(a, 1)); }},
    {"wait", [](Arguments a) { return wait(number(a, 0)); }},
    {"show", [](Arguments) { return show(); }},
    {"hide", [](Arguments) { return hide(); }},
    {"removeSelf", [](Arguments) { return removeSelf(); }},
    {"call", [](Arguments a) { return call(argument<std::function<void()>>(a, 0)); }},
    {"animate", [](Arguments a) { return action(a, 0); }},
    {"runOn", runOn},
    {"sequence", [](Arguments a) { return sequence(actions(a)); }},
    {"spawn", [](Arguments a) { return spawn(actions(a)); }},
    {"repeat", [](Arguments a) { return repeat(whole(a, 1), action(a, 0)); }},
    {"repeatForever", [](Arguments a) { return repeatForever(action(a, 0)); }},
};

}  // namespace

ActionMaker findActionMaker(std::string_view name) {
    for (const auto& [known, maker] : makers) {
        if (known == name) return maker;
    }
    return nullptr;
}

}  // namespace earlier
