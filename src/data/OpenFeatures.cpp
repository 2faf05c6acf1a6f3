/*
 * The level that JsonManager gives for a feature already opens it.
 */
#include "src/data/OpenFeatures.h"

#include "src/common/JsonManager.h"
#include "src/data/RoleInfoModeData.h"

bool isFeatureOpen(std::string_view feature) {
    return roleInfoModeData.level >= JsonManager::moudel(feature);
}
