/*
 * Prepares hidden flashes and plays them with a sound whenever the given event arrives. The
 * skeletons are made once, in the constructor, and shown again for each event; a second one, if it
 * has a place, starts when the first animation's length has passed.
 */
#include "src/app/views/Equip/EquipEffect.h"

#include "src/display/AudioManager.h"
#include "src/display/NodeCalls.h"
#include "src/display/ScreenParts.h"
#include "src/display/SpineManager.h"

namespace {

SkeletonNode* addFlash(Node* parent, Vec2 place) {
    SkeletonNode* flash =
        addPlaced(parent, SpineManager::create("res/commonNo/effect/equip/qiangHua"), place);
    flash->setVisible(false);
    return flash;
}

double play(SkeletonNode* flash, const char* animation) {
    flash->setVisible(true);
    return SpineManager::setAnimation(flash, animation, false);
}

}  // namespace

// The handler keeps these pointers and not copies of the text, so they must outlive the node, as
// string literals and static arrays do.
EquipEffect::EquipEffect(const char* event, const char* animation, const char* sound, Vec2 first,
                         std::optional<Vec2> second) {
    SkeletonNode* onPiece = addFlash(this, first);
    SkeletonNode* onNext = second ? addFlash(this, *second) : nullptr;
    listen(this, event, [this, animation, sound, onPiece, onNext] {
        AudioManager::playEffect(sound);
        double seconds = play(onPiece, animation);
        // The second flash plays "equipEvole" whatever animation the first one had.
        if (onNext) after(this, seconds, [onNext] { play(onNext, "equipEvole"); });
    });
}
