/*
 * Ties a node's handler to the models' change event, GameModeData::changedEvent.
 */
#include "src/display/Follow.h"

#include "src/data/GameModeData.h"

void onChange(const Node* node, const EventHandler& call) {
    listen(node, GameModeData::changedEvent, call);
}
