/*
 * Adds the glow and the board at the screen's middle and reads from a table where each slot lies
 * on it.
 */
#include "src/app/widgets/SealBoard.h"

#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

void addSealBoard(Node* parent) {
    // The glow is added before the board, which is to cover it, and stands 100 lower.
    addPlaced(parent,
              SpineManager::createAndPlay("res/commonNo/effect/publicEffect/publicEffect_baoQi", "play"),
              {Display::cx, Display::cy - 100});
    addSprite(parent, "res/common/uiBlood/blood_under", {Display::cx, Display::cy});
}

Vec2 sealSlotPlace(int slot) {
    Value row = tableRow("bloodPosition", slot);
    return {static_cast<float>(row["positionX"].number()), static_cast<float>(row["positionY"].number())};
}
