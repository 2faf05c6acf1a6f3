/*
 * Gives layout trees a class, in one of two ways. `load` reads the class's own file and hangs it
 * below the instance, while `wrap` slips an instance between a node that exists and its parent.
 * Either way `node` is set before `init` runs, so that `init` can look up parts.
 */
#include "src/earlier/platform/LayoutClass.h"

#include "engine/data/Log.h"
#include "engine/scene/Action.h"
#include "engine/scene/Stage.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

void reportMissingComponent(std::string_view className) {
    logLine("Nobody provides the class " + std::string(className) + ".");
}

void LayoutClass::load(std::string_view className) {
    std::string path(className);
    std::ranges::replace(path, '.', '/');
    setName(std::string(className));
    node = addChild(loadLayout("ccs/" + path + ".json"));
    setSize(node->size());
}

void LayoutClass::wrap(std::unique_ptr<LayoutClass> instance, Node& part, LayoutClass* asker) {
    Node* host = part.parent();
    const int order = part.order();
    instance->setName(part.name());
    instance->setSize(part.size());
    instance->setAnchor(part.anchor().x, part.anchor().y);
    instance->setPosition(part.position());
    instance->setScale(part.scaleX(), part.scaleY());
    instance->setVisible(part.visible());
    instance->pNode = asker;

    // Those after it among its equals go to the end again, so that the instance keeps its turn.
    std::vector<Node*> later;
    // With A, part and C of equal order, `later` holds C. The instance is added behind C, and
    // sending C to the end gives A, instance, C.
    bool passed = false;
    for (const auto& child : host->children()) {
        if (passed && child->order() == order) later.push_back(child.get());
        passed = passed || child.get() == &part;
    }
    instance->node = instance->addChild(Stage::detach(part));
    // The instance has taken these values over; left on the part, they would count twice.
    part.setAnchor(0, 0);
    part.setPosition(0, 0);
    part.setScale(1);
    part.setVisible(true);
    part.setName({});
    // Runs before the instance has a parent, so `init` can't reach the host through it.
    instance->init();
    host->addChild(std::move(instance), order);
    for (Node* sibling : later) {
        sibling->setOrder(order + 1);
        sibling->setOrder(order);
    }
}

void LayoutClass::show(bool gently) {
    constexpr int darkness = 180;
    setVisible(true);
    if (mask_) return;
    // Order -1 puts the mask behind the layout.
    mask_ = addColorLayer(this, {0, 0, 0, darkness}, -1);
    swallowTouches(mask_);
    mainStage.touches.losePresses();
    if (!gently) return;
    mask_->setOpacity(0);
    mask_->run(fadeTo(0.2f, darkness));
}

void LayoutClass::hide() {
    removeMask();
    setVisible(false);
}

void LayoutClass::removeMask() {
    discard(mask_);
}

}  // namespace earlier
