#pragma once

#include "engine/scene/Node.h"

namespace earlier {

// Lets a node be drawn outside its turn: with a global order above 0 after the whole scene, with
// one below 0 before it, the lowest first. It keeps its place in the tree, for position and touch.
// The nodes of Nodes.h and of layouts can do this; any other class can as Ordered<Class>.
class GlobalOrder {
public:
    virtual ~GlobalOrder() = default;

    int globalZOrder() const { return globalOrder_; }
    void setGlobalZOrder(int order);

protected:
    // Tells the running scene of the node, if that is needed.
    void announce();

private:
    friend class GlobalOrderLayer;
    virtual Node& orderedNode() = 0;
    virtual void drawOutOfTurn(Renderer& renderer) = 0;

    int globalOrder_ = 0;
};

template <class Base>
class Ordered : public Base, public GlobalOrder {
public:
    using Base::Base;

    void drawTree(Renderer& renderer) override {
        if (globalZOrder() == 0) Base::drawTree(renderer);
    }

protected:
    void onEnter() override {
        Base::onEnter();
        announce();
    }

private:
    Node& orderedNode() override { return *this; }
    void drawOutOfTurn(Renderer& renderer) override { Base::drawTree(renderer); }
};

// Passes over a null pointer, and a node that has no global order.
inline void setGlobalZOrder(Node* node, int order) {
    if (auto* ordered = dynamic_cast<GlobalOrder*>(node)) ordered->setGlobalZOrder(order);
}

}  // namespace earlier
