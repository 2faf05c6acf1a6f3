/*
 * Declares tour stops for the views that describe one item, skill, piece of gear or hero. Nearly
 * all of them open their view directly with a record of parameters, and no stop goes on from the
 * one before it.
 */
#include "src/data/card/CardModeData.h"
#include "src/data/equip/DOEquipObject.h"
#include "tests/tour/Tour.h"

class BloodInfoNode;
class CardInfoNode;
class EquipInfoNode;
class ItemInfoView;
class ShowHeroSkinNode;
class ShowHeroSkinNodeDrew;
class SkillInfoNode;

namespace {

// The id is read when the step runs, not when the table is built, so cardBattleAry needs its first
// entry only by then.
void ownHero(ClientHarness&) {
    display.pushView<CardInfoNode>({{"id", cardModeData.cardBattleAry[0]}});
}

// Unlike ownHero, this fills its record while the static table is being built, and the step keeps
// it. So piece(60067, 6) shows gear 60067 at level 55 with equipJinjie 6.
Step piece(std::int64_t id, int evolution) {
    auto record = std::make_shared<DOEquipObject>();
    record->updateEquipData(
        Record{{"equip_Id", id}, {"equipLv", 55}, {"equipJinjie", evolution}, {"wakeLv", 3}});
    return view<EquipInfoNode>({{"configId", id}, {"serverEquip", record}});
}

const Tour stops({
    {"item", {view<ItemInfoView>({{"id", ClintEnum::energy}})}},
    {"choice", {view<ItemInfoView>({{"id", 2030001}})}},
    {"crate", {view<ItemInfoView>({{"id", 2020001}})}},
    {"manual", {view<ItemInfoView>({{"id", 6118001}})}},
    {"skill", {view<SkillInfoNode>({{"id", 1800109}, {"lv", 12}})}},
    {"random-skills",
     {view<SkillInfoNode>(
         {{"id", 1700201}, {"lv", 3}, {"skillRandomList", Value::list({1700201, 1700204, 1700205})}})}},
    {"seal", {view<BloodInfoNode>({{"id", 100504}})}},
    {"special-gear", {piece(60067, 6)}},
    {"exclusive-gear", {piece(67018, 16)}},
    {"gear-on-offer", {view<EquipInfoNode>({{"configId", 67018}})}},
    {"own-hero", {ownHero}},
    {"hero", {asNewcomer(), view<CardInfoNode>({{"id", 117002}})}},
    {"enemy", {view<CardInfoNode>({{"id", 119007}})}},
    {"hero-showcase", {view<ShowHeroSkinNode>({{"cardId", 118001}}), after(2)}},
    {"boss-showcase", {view<ShowHeroSkinNode>({{"cardId", 119015}}), after(2)}},
    {"skin-showcase", {view<ShowHeroSkinNodeDrew>({{"cardId", 116001}, {"skinId", 11600103}}), after(2)}},
});

}  // namespace
