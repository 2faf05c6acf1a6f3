/*
 * Registers the equipment window and its exchange view with the display.
 */
#include "src/app/views/Equip/EquipExchangeNode.h"
#include "src/app/views/Equip/EquipView.h"

void registerEquipViews() {
    registerViews<EquipView, EquipExchangeNode>();
}
