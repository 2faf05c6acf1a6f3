#pragma once

#include <string>

#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// What points at the target of a tutorial step: a dimmed screen with a hole, a light, a finger and a
// hint. Touches pass through the hole alone. All of it follows the target, and is gone for as long as
// a touch would not get there: while the target is hidden, off the screen, disabled or under something
// else. So the player is never held to what cannot be pressed.
class GuideFinger : public Node {
public:
    enum Shape { Hole, Band, OtherBand };

    GuideFinger(Node* target, Shape shape, const std::string& hint);
    ~GuideFinger() override;

private:
    // A part of the target by which it is found among the nodes that a touch reaches.
    struct Mark : TouchNode {
        bool takesTouch(const Touch&) override { return false; }
    };

    void onEnter() override { follow(); }
    void step(double) override { follow(); }
    void follow();
    bool canBeTouched(Vec2 place);
    void addMask();
    void addHighlight();

    NodeRef<Node> target_;
    NodeRef<Mark> mark_;
    Shape shape_;
    Rect open_;
    Node* hole_ = nullptr;
    TouchArea* shield_ = nullptr;
    Node* highlight_ = nullptr;
    Node* finger_;
    Node* hint_ = nullptr;
};

}  // namespace earlier
