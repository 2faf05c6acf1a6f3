#pragma once

#include "engine/scene/TouchNode.h"

// A window onto content that is larger than itself, moved by dragging. Whatever is added to
// it goes into the content and is neither seen nor touched outside the window. Its position
// is that of its lower left corner.
//
// A drag may begin on a button inside, and a touch that stops the moving content presses nothing:
// see TouchNode.
//
//     auto* list = view->add<ScrollView>(Size{550, 735});
//     list->setContentHeight(148.0f * rows);
//     list->add<Sprite>("row.png")->setPosition(275, list->contentSize().height - 74);
class ScrollView : public TouchNode {
public:
    enum class Direction { Vertical, Horizontal };

    explicit ScrollView(Size size, Direction direction = Direction::Vertical);

    // The content is never smaller than the window. When its size changes, what lies at the
    // top left corner stays there.
    void setContentSize(Size size);
    void setContentHeight(float height) { setContentSize({size().width, height}); }
    void setContentWidth(float width) { setContentSize({width, size().height}); }
    Size contentSize() const { return content_->size(); }
    Node* content() const { return content_; }

    // Where the content's lower left corner stands in the window. A vertical list at its top
    // has y = window height - content height, at its end 0.
    Vec2 offset() const { return content_->position(); }
    // Goes there at once and ends any movement; what lies beyond the ends counts as the end.
    void setOffset(Vec2 offset);

    // To the top or the bottom, at once or over some seconds, slowing down.
    void scrollToTop(float seconds = 0) { scrollTo({offset().x, lowest().y}, seconds); }
    void scrollToBottom(float seconds = 0) { scrollTo({offset().x, 0}, seconds); }

    // Whether the content glides on after a fling, and whether it can be pulled beyond its
    // ends, to spring back.
    void setInertia(bool on) { inertia_ = on; }
    void setBounce(bool on) { bounce_ = on; }
    // The thin bar that shows the place in the content while it moves.
    void setScrollBar(bool on) { scrollBar_ = on; }

    using Node::setSize;
    void setSize(Size size) override;

    bool swallowsTouches() const override { return TouchNode::swallowsTouches() || isMoving(); }

protected:
    void drawTree(Renderer& renderer) override;
    bool letsTouchThrough(Vec2 own) const override;
    Node& childHost() override;
    bool sharesWithInside() const override { return true; }
    void onTouchDown(const Touch& touch) override;
    void onTouchMove(const Touch& touch) override;
    void onTouchUp(const Touch& touch) override;
    void onTouchLost(const Touch& touch) override;
    void step(double seconds) override;

private:
    void scrollTo(Vec2 offset, float seconds);
    // The smallest offset on both axes; the largest is 0.
    Vec2 lowest() const;
    Vec2 within(Vec2 offset) const;
    Vec2 pulled(Vec2 offset, float share) const;
    // Where a point of the scene is on the axis that scrolls, in this node's space.
    Vec2 finger(Vec2 world) const;
    // Has the content follow a finger from this place on.
    void hold(Vec2 place);
    void glide(double seconds);
    // Whether an eye sees the content move by itself.
    bool isMoving() const;
    void drawBar(Renderer& renderer) const;

    Direction direction_;
    Node* content_ = nullptr;
    bool inertia_ = true;
    bool bounce_ = false;
    bool scrollBar_ = true;
    bool held_ = false;
    bool flings_ = false;  // if the finger leaves now

    Vec2 speed_;    // points a second
    Vec2 dragged_;  // since the last step
    Vec2 grip_;     // from the finger to the offset
    Vec2 lastOffset_;
    float pace_ = 0;  // points a second in the last step, other than with a finger
    ActionId timed_ = 0;
    double barTime_ = 0;  // seconds until the scroll bar is gone
};
