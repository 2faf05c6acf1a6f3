/*
 * Registers the item and the equipment search views in one call.
 */
#include "src/app/views/Search/SearchEquipNode.h"
#include "src/app/views/Search/SearchItemNode.h"

void registerSearchViews() {
    registerViews<SearchItemNode, SearchEquipNode>();
}
