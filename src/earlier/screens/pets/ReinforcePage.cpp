/*
 * Fills the cards and the fate list once, sets up the ally slots, and lets one button swap the two
 * panels. The cards come first, as filling them yields the number of active fates that the page
 * shows.
 */
#include "src/earlier/screens/pets/ReinforcePage.h"

#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/pets/AllySlot.h"
#include "src/earlier/screens/pets/FateListPanel.h"
#include "src/earlier/screens/pets/PetCardPanel.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void ReinforcePage::init() {
    auto* cards = getUI<PetCardPanel>("spritePanel");
    auto* fates = getUI<FateListPanel>("infoPanel");
    cards_ = cards;
    fates_ = fates;
    showFateCount(cards->setPetInfo());
    fates->setPetInfo();

    // Without a role the slots are set up for level 0.
    const RoleVo* role = g_selfModel->getRoleVo();
    for (int slot = 1; slot <= std::ssize(g_petManager->ally_enable); ++slot)
        getUI<AllySlot>(numbered("i", slot))->setIconInfo(slot, role ? role->level : 0);

    switch_ = getUI<PushButton>("btnInfo");
    switch_->onButtonClicked([this] { btClicked(); });
    lazy::lineq(switch_->getButtonLabel(), black, 2);

    // A tall screen spreads the page a little.
    constexpr float spread = 0.2f * ADPAT_SUB_HEIGHT;
    // The count moves down as far as the title and its ground move up: an ADPAT_SUB_HEIGHT of 100
    // gives -300 and 314.
    setY(getUI("node_count"), -280 - spread);
    setY(lazy::outlinedLabel(node, "f_title2", 1), 294 + spread);
    setY(getUI("txtBg"), 294 + spread);
}

void ReinforcePage::showFateCount(int count) {
    lazy::outlinedLabel(node, "tYFCount")->setText(std::to_string(count));
    lazy::outlinedLabel(node, "tYFCountLab");
    lazy::outlinedLabel(node, "tYFCountLab2");
}

void ReinforcePage::btClicked() {
    // The visibility of the cards is the only record of which side is open. The button names the
    // side that the next click leads to.
    const bool toFates = cards_->visible();
    cards_->setVisible(!toFates);
    fates_->setVisible(toFates);
    switch_->setButtonLabelString(toFates ? "返回" : "缘分效果");
}

}  // namespace earlier
