/*
 * Holds the one shared town state; a reset returns each field to its default unless it is carried
 * over by hand.
 */
#include "src/data/TownModeData.h"

#include "src/data/ModelRegistry.h"

TownModeData townModeData;

void TownModeData::join() {
    models.add("TownModeData", townModeData);
}

void TownModeData::reset() {
    TownModeData fresh;
    fresh.isFirstShow = isFirstShow;
    fresh.isRedEvent = isRedEvent;
    *this = fresh;
}
