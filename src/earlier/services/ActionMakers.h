#pragma once

#include <array>
#include <functional>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/data/Value.h"
#include "engine/scene/Action.h"
#include "engine/scene/Node.h"

namespace earlier {

// Makes an action anew whenever it is called: an action itself can be used only once.
using ActionSource = std::function<ActionPtr()>;

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;
};

// The two control points and the end of a curve.
using Bezier = std::array<Vec2, 3>;

// What an action template hands to the maker of an action. Numbers, flags and texts are Values,
// and so is an argument that is missing.
struct ActionArgument {
    using List = std::vector<ActionArgument>;

    std::variant<Value, Vec2, Vec3, Size, Rect, Color, Bezier, NodeRef<Node>, std::function<void()>,
                 ActionSource, List>
        held;
};

// Makes an action from its arguments; one that is missing or of the wrong kind is an exception.
using ActionMaker = ActionPtr (*)(const ActionArgument::List& arguments);

// The maker of that name, which is that of the engine's function: "moveTo", "sequence". Null for
// any other name: a file can make nothing but these.
ActionMaker findActionMaker(std::string_view name);

}  // namespace earlier
