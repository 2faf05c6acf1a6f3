#include "src/data/modes/StarWarModeData.h"

#include "src/data/ModelRegistry.h"

StarWarModeData starWarModeData;

void StarWarModeData::join() {
    models.add("StarWarModeData", starWarModeData);
}
