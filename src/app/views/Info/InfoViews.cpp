/*
 * Registers the seven view classes of the information pop-ups and hero showcases in one call,
 * which callers then open by class.
 */
#include "src/app/views/Info/BloodInfoNode.h"
#include "src/app/views/Info/CardInfoNode.h"
#include "src/app/views/Info/EquipInfoNode.h"
#include "src/app/views/Info/ItemInfoView.h"
#include "src/app/views/Info/Showcase.h"
#include "src/app/views/Info/SkillInfoNode.h"

void registerInfoViews() {
    registerViews<ItemInfoView, CardInfoNode, EquipInfoNode, SkillInfoNode, BloodInfoNode, ShowHeroSkinNode,
                  ShowHeroSkinNodeDrew>();
}
