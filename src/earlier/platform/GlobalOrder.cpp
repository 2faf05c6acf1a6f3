/*
 * Draws nodes with a global order before or after the rest of the scene. A node announces itself
 * when its order is set or it enters, and the running scene's front or back layer, made on first
 * need, lists it. When drawn, that layer drops entries that no longer belong, then sorts and draws
 * the others.
 */
#include "src/earlier/platform/GlobalOrder.h"

#include <limits>

#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"

namespace earlier {

// The first or the last child of a scene: it draws the nodes whose global order has its sign.
class GlobalOrderLayer : public Node {
public:
    static GlobalOrderLayer& of(Scene& scene, bool front) {
        const int order = front ? std::numeric_limits<int>::max() : std::numeric_limits<int>::min();
        for (const auto& child : scene.children()) {
            auto* layer = dynamic_cast<GlobalOrderLayer*>(child.get());
            if (layer && layer->order() == order) return *layer;
        }
        return *scene.addAt<GlobalOrderLayer>(order);
    }

    void list(GlobalOrder& ordered) {
        // A node that announces itself twice is still listed once.
        std::erase_if(listed_, [&](const Entry& entry) { return !entry.node || entry.ordered == &ordered; });
        listed_.push_back({&ordered.orderedNode(), &ordered});
    }

    void drawTree(Renderer& renderer) override {
        // Must come before the sort, which reads through each entry's raw pointer. In the front
        // layer, a node that went from 5 to -5 is dropped here.
        std::erase_if(listed_, [this](const Entry& entry) { return !belongsHere(entry); });
        std::ranges::stable_sort(listed_, {},
                                 [](const Entry& entry) { return entry.ordered->globalZOrder(); });
        const Renderer::State& outer = renderer.state();
        for (const Entry& entry : listed_) {
            if (!isShown(entry.node)) continue;
            const Renderer::State inParent{entry.node->parent()->toWorld(), outer.tint};
            renderer.setState(inParent);
            entry.ordered->drawOutOfTurn(renderer);
            renderer.setState(outer);
        }
    }

private:
    struct Entry {
        NodeRef<Node> node;
        GlobalOrder* ordered;
    };

    bool belongsHere(const Entry& entry) const {
        if (!entry.node || !entry.node->running()) return false;
        return order() > 0 ? entry.ordered->globalZOrder() > 0 : entry.ordered->globalZOrder() < 0;
    }
    // Climbs to the root, since drawing out of turn bypasses a hidden parent.
    static bool isShown(const Node* node) {
        while (node && node->visible()) node = node->parent();
        return node == nullptr;
    }

    std::vector<Entry> listed_;
};

void GlobalOrder::setGlobalZOrder(int order) {
    globalOrder_ = order;
    announce();
}

void GlobalOrder::announce() {
    // Order 0 lists nothing; an older entry then fits neither layer and goes at its next draw.
    if (globalOrder_ != 0 && orderedNode().running() && runningScene())
        GlobalOrderLayer::of(*runningScene(), globalOrder_ > 0).list(*this);
}

}  // namespace earlier
