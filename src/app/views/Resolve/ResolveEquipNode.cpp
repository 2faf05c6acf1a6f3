/*
 * Fills the shared panel for two kinds of equipment, which differ in their commands, their
 * materials and fees, and the function that forgets a piece. The base class calls owns and
 * offerFor to keep the page current, and decompose when the button is pressed. Both classes look a
 * piece up in the same equipList.
 */
#include "src/app/views/Resolve/ResolveEquipNode.h"

#include "src/app/widgets/EquipIcon.h"
#include "src/data/card/ResolveModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/Text.h"

namespace {

std::unique_ptr<Icon> iconOf(std::int64_t uid) {
    auto icon = std::make_unique<EquipIcon>();
    icon->setEquipRoleId(uid);
    return icon;
}

}  // namespace

ResolveEquipNode::ResolveEquipNode()
    : ResolvePanel(ResolveKinds::equipment, Text::gear, Text::gear, ResolveModeData::resolveEquipEvent) {}

bool ResolveEquipNode::owns(std::int64_t uid) const {
    return equipModeData.equipList.contains(uid);
}

ResolvePanel::Offer ResolveEquipNode::offerFor(std::int64_t uid) const {
    // Without a piece the offer has no icon, no materials and a fee of 0, which makes
    // updateData(0) draw the empty slot.
    if (uid == 0) return {};
    return {iconOf(uid), resolveModeData.getEquipResolveMaterial(),
            ResolveModeData::getEquipResolveCost(uid)};
}

void ResolveEquipNode::decompose() {
    send(ResolveModeData::forgetEquipment);
}

ResolveExclusiveNode::ResolveExclusiveNode()
    : ResolvePanel(ResolveKinds::exclusive, Text::exclusiveGear, Text::gear,
                   ResolveModeData::resolveEquipExclusiveEvent) {}

bool ResolveExclusiveNode::owns(std::int64_t uid) const {
    return equipModeData.equipList.contains(uid);
}

ResolvePanel::Offer ResolveExclusiveNode::offerFor(std::int64_t uid) const {
    if (uid == 0) return {};
    return {iconOf(uid), resolveModeData.getEquipExclusiveResolveMaterial(),
            ResolveModeData::getEquipExclusiveResolveCost(uid)};
}

void ResolveExclusiveNode::decompose() {
    send(ResolveModeData::forgetExclusive);
}
