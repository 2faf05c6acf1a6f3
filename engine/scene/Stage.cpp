/*
 * Holds the running scene and the one that waits for it, and carries out the steps of a frame. A
 * replacement waits in next_ until changeScene, and a scene that has ended waits in removed_ until
 * freeRemoved, so that code still running inside it does not lose its object.
 */
#include "engine/scene/Stage.h"

#include <algorithm>
#include <utility>

#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"

Stage mainStage;

Scene* runningScene() {
    return mainStage.scene();
}

void replaceScene(std::unique_ptr<Scene> next) {
    mainStage.replaceScene(std::move(next));
}

Stage::Stage() = default;

Stage::~Stage() = default;

void Stage::replaceScene(std::unique_ptr<Scene> next) {
    if (!next) return;
    touches.losePresses();
    // This one never entered, so it needs no exit, only the same late end.
    if (next_) removed_.push_back(std::move(next_));
    next_ = std::move(next);
}

void Stage::leaveScene() {
    if (!scene_) return;
    scene_->exit();
    scene_->endLife();
    removed_.push_back(std::move(scene_));
}

void Stage::changeScene() {
    if (!next_) return;
    leaveScene();
    scene_ = std::move(next_);
    touches.tappingOn.layerChanged(true);
    scene_->enter();
}

void Stage::dispatchTouches(double seconds) {
    touches.dispatch(scene_.get(), seconds);
}

void Stage::stepNodes(double seconds) {
    // Nodes that join meanwhile take their first step in the next frame.
    std::size_t count = stepping_.size();
    // By index, since a step may add nodes and so move the vector's storage.
    for (std::size_t i = 0; i < count; ++i) {
        if (stepping_[i]) stepping_[i]->stepAll(seconds);
    }
    if (std::find(stepping_.begin(), stepping_.end(), nullptr) == stepping_.end()) return;
    std::size_t kept = 0;
    for (Node* node : stepping_) {
        if (!node) continue;
        stepping_[kept++] = node;
        // Counts from 1: the node in slot 0 gets 1.
        node->stepPlace_ = kept;
    }
    stepping_.resize(kept);
}

void Stage::draw(Renderer& renderer) {
    if (scene_ && scene_->visible()) scene_->drawTree(renderer);
}

// The exchange empties the member first, so that what destructors add lands in a fresh vector and
// not in the one being cleared.
void Stage::freeRemoved() {
    // Destructors may remove further nodes.
    while (!removed_.empty()) std::exchange(removed_, {}).clear();
}

void Stage::clear() {
    leaveScene();
    next_.reset();
    freeRemoved();
}

std::unique_ptr<Node> Stage::detach(Node& node) {
    if (node.parent_) node.exit();
    // An exit hook may have removed the node.
    return node.parent_ ? std::exchange(node.parent_, nullptr)->takeOut(&node) : nullptr;
}
