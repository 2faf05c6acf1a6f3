#pragma once

#include <memory>
#include <utility>

#include "engine/scene/Node.h"

// Shows only a part of its children: what lies in its box, or, with a mask, what lies where
// the mask is not transparent. A box keeps touches out as well; a mask does not.
//
//     auto* window = view->add<ClipNode>(Size{335, 40});
//     window->add<Label>(news);
//
//     auto* bar = view->add<ClipNode>();
//     bar->setMask<Sprite>("public_expYello.png", true)->setPosition(15, 3);
//     bar->add<Sprite>("battle_bannerUnder2.png", true);
class ClipNode : public Node {
public:
    ClipNode() = default;
    explicit ClipNode(Size box) { setSize(box); }

    // Makes the mask, a node of the class T that is never seen itself, such as a Sprite or
    // a Shape, and returns it. It stands in this node's own space; no actions run on it.
    template <class T, class... Arguments>
    T* setMask(Arguments&&... arguments) {
        auto mask = std::make_unique<T>(std::forward<Arguments>(arguments)...);
        T* raw = mask.get();
        mask_ = std::move(mask);
        return raw;
    }
    // Shows them where the mask does not.
    void setInverted(bool inverted) { inverted_ = inverted; }

protected:
    void drawTree(Renderer& renderer) override;
    bool letsTouchThrough(Vec2 own) const override;

private:
    std::unique_ptr<Node> mask_;
    bool inverted_ = false;
};
