/*
 * Tells the player whether a feature is open, by a tip on request or by a padlock that follows the
 * answer.
 */
#include "src/display/FeatureGate.h"

#include "engine/scene/Sprite.h"
#include "src/common/Lookup.h"
#include "src/data/OpenFeatures.h"
#include "src/display/Display.h"
#include "src/display/Follow.h"
#include "src/display/Sprites.h"

bool isOpenOrTell(std::string_view feature) {
    if (isFeatureOpen(feature)) return true;
    display.showTip(text(Text::opensAtLevel, JsonManager::moudel(feature)));
    return false;
}

Node* addFeatureLock(Node* parent, const char* feature, Vec2 place, float scale) {
    Sprite* lock = addSprite(parent, "public_lock.png", place);
    lock->setScale(scale);
    // The lambda keeps the pointer, not the text, so `feature` must outlive the lock, as a literal
    // does. Null is tested first and never reaches isFeatureOpen.
    follow(
        lock, [feature] { return !feature || !isFeatureOpen(feature); },
        [lock](bool locked) { lock->setVisible(locked); });
    return lock;
}
