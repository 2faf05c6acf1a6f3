/*
 * Draws the node's subtree cut to its box or, once a mask is set, to what the mask draws between
 * beginMask() and endMask(); popClip() lifts that after the children.
 */
#include "engine/scene/ClipNode.h"

#include "engine/render/Renderer.h"

void ClipNode::drawTree(Renderer& renderer) {
    if (!mask_) {
        drawTreeInBox(renderer);
        return;
    }
    const Renderer::State& outer = renderer.state();
    const Renderer::State own{outer.transform * toParent(), {}};
    renderer.setState(own);
    renderer.beginMask(inverted_);
    mask_->drawTree(renderer);
    renderer.endMask();
    renderer.setState(outer);
    Node::drawTree(renderer);
    renderer.popClip();
}

bool ClipNode::letsTouchThrough(Vec2 own) const {
    return mask_ || boxContains(own);
}
