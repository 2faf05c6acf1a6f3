/*
 * Registers the two cloning windows and the hero chooser as views.
 */
#include "src/app/views/Clone/CloneCardView.h"
#include "src/app/views/Clone/CloneChooseCardNode.h"
#include "src/app/views/Clone/CloneEquipView.h"

void registerCloneViews() {
    registerViews<CloneCardView, CloneChooseCardNode, CloneEquipView>();
}
