#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/render/Geometry.h"

class Action;
class Canvas;
class Renderer;
class Stage;

// Names an action that runs on a node, so that it can be stopped.
using ActionId = unsigned;

// A place in the scene tree: everything that is seen or touched is a node or consists of
// nodes. A node has a box (its size), an anchor point in that box (0.5, 0.5 is the
// middle) that its position, scale and rotation refer to, and children, whose positions
// count from the lower left corner of its box.
//
// A parent owns its children. Removing a node works at once - its exit hooks run, its
// actions and touches end - but the object lives until the end of the frame, so a button
// may close the view that it stands in.
//
//     Sprite* lock = icon->add<Sprite>("public_lock.png");
//     lock->setPosition(40, 40);
class Node {
public:
    Node();
    virtual ~Node();
    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;

    // Makes a child of the class T from the arguments and returns it. `add` puts it at
    // drawing order 0, `addAt` at the order given first.
    template <class T, class... Arguments>
    T* add(Arguments&&... arguments) {
        return addAt<T>(0, std::forward<Arguments>(arguments)...);
    }
    template <class T, class... Arguments>
    T* addAt(int order, Arguments&&... arguments) {
        return addChild(std::make_unique<T>(std::forward<Arguments>(arguments)...), order);
    }
    // Takes over a node that was made elsewhere. A null pointer adds nothing. What is added
    // to a scroll view goes into its content.
    template <class T>
    T* addChild(std::unique_ptr<T> child, int order = 0) {
        T* raw = child.get();
        if (raw) adopt(std::move(child), order);
        return raw;
    }

    // Takes this node out of its parent; it is freed at the end of the frame.
    void remove();
    void removeAllChildren();

    Node* parent() const { return parent_; }
    // In drawing order: by number, equal numbers in order of adding.
    const std::vector<std::unique_ptr<Node>>& children() const { return children_; }
    int order() const { return order_; }
    void setOrder(int order);

    // The text that a player reads on this node itself, and the name of the picture that it
    // shows; empty for all that has none. Tests find nodes by them.
    virtual std::string shownText() const { return {}; }
    virtual std::string shownPicture() const { return {}; }

    // For tests and look-ups; need not be unique.
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }

    Vec2 position() const { return position_; }
    void setPosition(float x, float y) { setPosition(Vec2{x, y}); }
    void setPosition(Vec2 position) {
        position_ = position;
        moved_ = true;
    }
    Vec2 anchor() const { return anchor_; }
    void setAnchor(float x, float y);
    float scaleX() const { return scaleX_; }
    float scaleY() const { return scaleY_; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    float rotation() const { return rotation_; }
    void setRotation(float degreesClockwise);
    Size size() const { return size_; }
    virtual void setSize(Size size);
    void setSize(float width, float height) { setSize(Size{width, height}); }

    bool visible() const { return visible_; }
    void setVisible(bool visible) { visible_ = visible; }
    // Opacity (0 to 255) and colour work on this node's own picture alone, unless
    // `passOnOpacity` or `passOnColor` says that they reach all that is below it as well.
    int opacity() const { return color_.a; }
    virtual void setOpacity(int opacity);
    Color color() const { return color_; }
    virtual void setColor(Color color);
    void passOnOpacity(bool on) { passOnOpacity_ = on; }
    void passOnColor(bool on) { passOnColor_ = on; }

    // From this node's space to its parent's, and to the scene's.
    const Transform& toParent() const;
    Transform toWorld() const;
    // The scene's point of one of this node's, and the other way round. A node scaled to 0
    // has no place for a point of the scene, so neither coordinate is a number then.
    Vec2 worldPoint(Vec2 own) const { return toWorld().apply(own); }
    Vec2 ownPoint(Vec2 world) const;
    // Where the node's own position, its anchor, lies in the scene.
    Vec2 worldPosition() const { return parent_ ? parent_->worldPoint(position_) : position_; }
    // Whether a point of the node's own space lies in its box.
    bool boxContains(Vec2 own) const { return Rect{0, 0, size_.width, size_.height}.contains(own); }

    // True between onEnter and onExit: the node hangs in the running scene.
    bool running() const { return running_; }

    // Starts an action. It waits until the node is in the running scene, goes on while the
    // node is hidden, and ends with the node.
    ActionId run(std::unique_ptr<Action> action);
    void stop(ActionId action);
    void stopAllActions();

    // Expires when the node is removed, for itself and all below it: for whoever names a
    // node that it does not own. Prefer NodeRef.
    std::weak_ptr<const bool> life() const { return life_; }

    // Draws the node with all that is below it: the scene walk. Classes that put something
    // around this, such as a clip, override it.
    virtual void drawTree(Renderer& renderer);

protected:
    // The node has come into the running scene or is leaving it, children first. Nothing
    // leaves that has not entered; what must happen even to a node that was never shown
    // belongs in the destructor.
    virtual void onEnter() {}
    virtual void onExit() {}

    // Called in every frame that the node is in the running scene, after setStepping(true).
    // The seconds follow the global time scale.
    virtual void step(double) {}
    void setStepping(bool on);

    // For a picture of several colours, of which color() is only one: draw() then puts that
    // colour where it belongs, and the canvas brings only what the parents pass on.
    void colorItself() { colorsItself_ = true; }

    // Draws this node's own picture; its children are drawn by the scene walk, those of an
    // order below 0 before it, the others after it.
    virtual void draw(Canvas&) {}
    // For drawTree(): the same, but nothing outside the node's box.
    void drawTreeInBox(Renderer& renderer);
    // Whether a touch at this point of the node's own space may reach its children.
    virtual bool letsTouchThrough(Vec2) const { return true; }
    // The node that children added to this one go to.
    virtual Node& childHost() { return *this; }

private:
    friend class Action;
    friend class Stage;
    friend class TouchDispatcher;
    struct RunningAction;

    void adopt(std::unique_ptr<Node> child, int order);
    // Into and out of the list of children alone.
    void putIn(std::unique_ptr<Node> child);
    std::unique_ptr<Node> takeOut(const Node* child);
    void enter();
    void exit();
    void endLife();
    void stepAll(double seconds);
    bool steppedActionGoesOn() const;
    // Puts the node on the list of those that do something in every frame, or takes it off.
    void updateStepping();

    // What every frame reads stands together, ahead of the rest.
    std::vector<std::unique_ptr<Node>> children_;
    int order_ = 0;
    Color color_;
    bool visible_ = true;
    bool passOnOpacity_ = false;
    bool passOnColor_ = false;
    bool colorsItself_ = false;
    bool running_ = false;
    bool entered_ = false;  // onEnter was called, onExit not yet
    bool stepping_ = false;
    mutable bool moved_ = true;  // toParent_ has to be worked out again
    mutable Transform toParent_;
    Vec2 position_;
    Vec2 anchor_;
    float scaleX_ = 1;
    float scaleY_ = 1;
    float rotation_ = 0;
    Size size_;
    std::vector<RunningAction> actions_;
    std::size_t steppedAction_ = 0;
    std::size_t stepPlace_ = 0;  // counted from 1 in the stage's list, 0 when not on it
    Node* parent_ = nullptr;
    std::string name_;
    std::shared_ptr<const bool> life_;
};

// A name for a node that somebody else owns. Empty once the node's life has ended.
//
//     static NodeRef<MainTownNode> instance;
//     if (MainTownNode* town = instance) town->refresh();
template <class T>
class NodeRef {
public:
    NodeRef() = default;
    NodeRef(T* node) : node_(node) {
        if (node) life_ = node->life();
    }

    T* get() const { return life_.expired() ? nullptr : node_; }
    operator T*() const { return get(); }
    T* operator->() const { return get(); }

private:
    T* node_ = nullptr;
    std::weak_ptr<const bool> life_;
};
