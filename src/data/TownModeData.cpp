#include "src/data/TownModeData.h"

#include "src/data/ModelRegistry.h"

TownModeData townModeData;

void TownModeData::join() {
    models.add("TownModeData", townModeData);
}
