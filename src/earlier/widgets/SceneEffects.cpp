/*
 * Loads effects of one folder and hangs them into a parent with the place, speed and scale of an
 * EffectPlace; put() tells whether there was one to hang.
 */
#include "src/earlier/widgets/SceneEffects.h"

#include "engine/scene/Action.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

constexpr std::string_view folder = "scene";

bool put(Node* parent, std::unique_ptr<Armature> effect, const EffectPlace& where) {
    if (!effect) return false;
    effect->setSpeedScale(where.speed);
    effect->setScale(where.scale);
    place(parent, std::move(effect), where.position, where.order);
    return true;
}

}  // namespace

void addSceneEffect(Node* parent, std::string_view name, const EffectPlace& where, bool loop) {
    put(parent, loadCCSArmature(folder, name, 0, loop), where);
}

void playSceneEffect(Node* parent, std::string_view name, const EffectPlace& where, Handler<> onEnd) {
    // Here the end comes as an action of the parent, so onEnd runs after this function has
    // returned.
    if (!put(parent, getAnim(folder, name, {}, true, onEnd), where)) parent->run(call(onEnd));
}

}  // namespace earlier
