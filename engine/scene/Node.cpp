/*
 * Keeps a tree of owned children and walks it: enter() and exit() tell nodes that they join or
 * leave the running scene, toWorld() multiplies transforms up to the root, and drawTree() carries
 * the renderer's state down. Actions and step() depend on the stage's stepping list, which holds
 * plain pointers, so code that changes running_, stepping_ or the number of actions has to call
 * updateStepping() afterwards. Removal keeps an order: exit hooks, end of life, then handing the
 * object to the stage.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "engine/data/Guard.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Action.h"
#include "engine/scene/Stage.h"

struct Node::RunningAction {
    ActionId id;  // 0 once it has ended
    bool started;
    std::unique_ptr<Action> action;
};

Node::Node() : life_(std::make_shared<const bool>(true)) {}

Node::~Node() {
    // With stepping off and no actions left, updateStepping() clears the stage's pointer to this
    // node.
    stepping_ = false;
    actions_.clear();
    updateStepping();
}

void Node::adopt(std::unique_ptr<Node> child, int order) {
    Node& host = childHost();
    if (&host != this) {
        host.adopt(std::move(child), order);
        return;
    }
    Node* raw = child.get();
    raw->parent_ = this;
    raw->order_ = order;
    putIn(std::move(child));
    if (running_) raw->enter();
}

void Node::putIn(std::unique_ptr<Node> child) {
    // Goes behind its equals: order 5 put into 0, 5, 7 lands between 5 and 7.
    auto place = std::upper_bound(children_.begin(), children_.end(), child->order_,
                                  [](int wanted, const auto& other) { return wanted < other->order_; });
    children_.insert(place, std::move(child));
}

std::unique_ptr<Node> Node::takeOut(const Node* child) {
    auto place = std::find_if(children_.begin(), children_.end(),
                              [child](const auto& other) { return other.get() == child; });
    std::unique_ptr<Node> out = std::move(*place);
    children_.erase(place);
    return out;
}

void Node::remove() {
    if (!parent_) return;
    exit();
    // An exit hook may have removed the node already.
    if (!parent_) return;
    // During the exit hooks a NodeRef still finds the node; from here on it is empty.
    endLife();
    mainStage.removed_.push_back(std::exchange(parent_, nullptr)->takeOut(this));
}

void Node::removeAllChildren() {
    const auto& all = childHost().children_;
    while (!all.empty()) all.back()->remove();
}

void Node::setOrder(int order) {
    if (order == order_) return;
    // Putting the node in afresh makes it the last among those of its new order.
    std::unique_ptr<Node> self = parent_ ? parent_->takeOut(this) : nullptr;
    order_ = order;
    if (self) parent_->putIn(std::move(self));
}

void Node::setAnchor(float x, float y) {
    anchor_ = {x, y};
    moved_ = true;
}

void Node::setScale(float x, float y) {
    scaleX_ = x;
    scaleY_ = y;
    moved_ = true;
}

void Node::setRotation(float degreesClockwise) {
    rotation_ = degreesClockwise;
    moved_ = true;
}

void Node::setSize(Size size) {
    size_ = size;
    moved_ = true;
}

void Node::setOpacity(int opacity) {
    color_.a = static_cast<std::uint8_t>(std::clamp(opacity, 0, 255));
}

void Node::setColor(Color color) {
    color.a = color_.a;
    color_ = color;
}

const Transform& Node::toParent() const {
    if (!moved_) return toParent_;
    moved_ = false;
    Transform& t = toParent_;
    if (rotation_ == 0) {
        t = {scaleX_, 0, 0, scaleY_, 0, 0};
    } else {
        // Degrees count clockwise, the matrix the other way.
        float angle = -rotation_ * std::numbers::pi_v<float> / 180;
        float sine = std::sin(angle);
        float cosine = std::cos(angle);
        t = {cosine * scaleX_, sine * scaleX_, -sine * scaleY_, cosine * scaleY_, 0, 0};
    }
    // Shifts the box so that its anchor lands on position_: 100 by 40 with anchor 0.5, 0.5 at 320,
    // 568, unscaled and unturned, has its corner at 270, 548.
    Vec2 corner = position_ - t.apply({anchor_.x * size_.width, anchor_.y * size_.height});
    t.tx = corner.x;
    t.ty = corner.y;
    return t;
}

Transform Node::toWorld() const {
    Transform result = toParent();
    for (const Node* node = parent_; node; node = node->parent_) result = node->toParent() * result;
    return result;
}

Vec2 Node::ownPoint(Vec2 world) const {
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    Transform own = toWorld();
    return own.determinant() == 0 ? Vec2{none, none} : own.inverse().apply(world);
}

void Node::enter() {
    if (running_) return;
    running_ = true;
    updateStepping();
    // Hooks may add and remove nodes. Removed ones live on until the end of the frame.
    std::vector<Node*> all;
    for (const auto& child : children_) all.push_back(child.get());
    for (Node* child : all) {
        if (!running_) return;
        if (child->parent_ == this) child->enter();
    }
    // A child's hook may have taken this node out, and then its own onEnter() must not run.
    if (!running_) return;
    // Set ahead of the hook, so that a remove() from inside onEnter() still brings onExit().
    entered_ = true;
    guarded("onEnter", [this] { onEnter(); });
}

void Node::exit() {
    if (!running_) return;
    // Cleared first, so that a remove() from an exit hook does not start the walk again.
    running_ = false;
    updateStepping();
    std::vector<Node*> all;
    for (const auto& child : children_) all.push_back(child.get());
    for (Node* child : all) {
        if (child->parent_ == this) child->exit();
    }
    if (std::exchange(entered_, false)) guarded("onExit", [this] { onExit(); });
}

void Node::endLife() {
    life_.reset();
    stopAllActions();
    for (const auto& child : children_) child->endLife();
}

void Node::updateStepping() {
    bool wanted = running_ && (stepping_ || !actions_.empty());
    if (wanted == (stepPlace_ != 0)) return;
    auto& list = mainStage.stepping_;
    if (wanted) {
        list.push_back(this);
        stepPlace_ = list.size();
    } else {
        // Only emptied, since erasing would shift the places that other nodes remember. The node
        // pushed third holds place 3 and empties index 2.
        list[stepPlace_ - 1] = nullptr;
        stepPlace_ = 0;
    }
}

void Node::setStepping(bool on) {
    stepping_ = on;
    updateStepping();
}

ActionId Node::run(std::unique_ptr<Action> action) {
    static ActionId last = 0;
    if (!action) return 0;
    // When the counter wraps round it skips 0, the mark of an ended action.
    if (++last == 0) ++last;
    actions_.push_back({last, false, std::move(action)});
    updateStepping();
    return last;
}

void Node::stop(ActionId action) {
    if (action == 0) return;
    // Only marked here: the action may be the one that is running.
    for (RunningAction& each : actions_) {
        if (each.id == action) each.id = 0;
    }
}

void Node::stopAllActions() {
    for (RunningAction& each : actions_) each.id = 0;
}

void Node::stepAll(double seconds) {
    bool anyEnded = false;
    // Counted beforehand, so actions added by a running one wait for the next call.
    std::size_t count = actions_.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (actions_[i].id != 0) {
            steppedAction_ = i;
            // The list may grow and move meanwhile; the action itself stays where it is.
            Action* action = actions_[i].action.get();
            // Starts at 0 so that an action whose call breaks off within guarded() counts as
            // ended; only a result below 0 keeps it going.
            double left = 0;
            guarded("an action", [&] {
                if (!std::exchange(actions_[i].started, true)) action->start(*this);
                left = action->step(*this, seconds);
            });
            if (left >= 0) actions_[i].id = 0;
        }
        anyEnded |= actions_[i].id == 0;
    }
    if (anyEnded) {
        // Erased after the loop, when no action is inside its own call and the indexes are no
        // longer needed.
        std::erase_if(actions_, [](const RunningAction& each) { return each.id == 0; });
        updateStepping();
    }
    if (stepping_ && running_) guarded("a node's step", [&] { step(seconds); });
}

bool Node::steppedActionGoesOn() const {
    return actions_[steppedAction_].id != 0;
}

bool Action::goesOn(const Node& node) {
    return node.steppedActionGoesOn();
}

void Node::drawTree(Renderer& renderer) {
    const Renderer::State& outer = renderer.state();
    const Color tint = color_ == Color{} ? outer.tint : outer.tint * color_;
    Renderer::State own{outer.transform * toParent(), tint};
    // Such a node takes only the alpha from its own colour here; red, green and blue are what the
    // parents pass.
    if (colorsItself_) own.tint = {outer.tint.r, outer.tint.g, outer.tint.b, tint.a};
    if (children_.empty()) {
        renderer.setState(own);
        draw(renderer);
        renderer.setState(outer);
        return;
    }

    const Color& passed = passOnColor_ ? tint : outer.tint;
    // Colour and opacity pass on separately: under an opaque white tint, a red node of opacity 128
    // that passes only opacity gives its children white at 128.
    const Renderer::State below{own.transform,
                                {passed.r, passed.g, passed.b, passOnOpacity_ ? tint.a : outer.tint.a}};
    // The children are sorted by order, so one iterator serves both loops and stops between them
    // for the node's own picture.
    auto child = children_.begin();
    renderer.setState(below);
    for (; child != children_.end() && (*child)->order_ < 0; ++child) {
        if ((*child)->visible_) (*child)->drawTree(renderer);
    }
    renderer.setState(own);
    draw(renderer);
    renderer.setState(below);
    for (; child != children_.end(); ++child) {
        if ((*child)->visible_) (*child)->drawTree(renderer);
    }
    renderer.setState(outer);
}

void Node::drawTreeInBox(Renderer& renderer) {
    const Renderer::State& outer = renderer.state();
    const Renderer::State own{outer.transform * toParent(), {}};
    renderer.setState(own);
    renderer.pushClip({0, 0, size_.width, size_.height});
    // The clip needed the node's own space, but Node::drawTree() applies toParent() itself. The
    // call names the class because an override that calls this function would otherwise be entered
    // again.
    renderer.setState(outer);
    Node::drawTree(renderer);
    renderer.popClip();
}
