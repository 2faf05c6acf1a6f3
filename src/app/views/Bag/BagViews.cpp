/*
 * Registers the bag screen and its two item windows together.
 */
#include "src/app/views/Bag/BagView.h"
#include "src/app/views/Bag/ItemChooseNumNode.h"
#include "src/app/views/Bag/ItemCopmoseNode.h"

void registerBagViews() {
    registerViews<BagView, ItemChooseNumNode, ItemCopmoseNode>();
}
