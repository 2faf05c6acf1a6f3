#include "src/display/FeatureGate.h"

#include "src/common/Lookup.h"
#include "src/data/OpenFeatures.h"
#include "src/display/Display.h"

bool isOpenOrTell(std::string_view feature) {
    if (isFeatureOpen(feature)) return true;
    display.showTip(text(Text::opensAtLevel, JsonManager::moudel(feature)));
    return false;
}
