/*
 * Builds the bag's frame, its four lists and the tabs that switch between them. The lists start
 * hidden, and chooseTab shows the one at the tab's index and hides the rest.
 */
#include "src/app/views/Bag/BagView.h"

#include "engine/scene/TouchPanel.h"
#include "src/app/views/Bag/BagCardNode.h"
#include "src/app/views/Bag/BagEquipNode.h"
#include "src/app/views/Bag/BagItemNode.h"
#include "src/app/views/Bag/BagSuipianNode.h"
#include "src/app/widgets/Badges.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/BagText.h"

BagView::BagView() {
    addSprite(this, "public_oneFrameWide", {Display::cx, 580});
    addSprite9(this, "public_bagUnder", {572, 700}, {Display::cx, 530});
    addTitle(this, text(Text::bag), {Display::cx, 1000});
    // The order must match the tab titles below, since the tab's number is the index into this
    // array.
    lists_ = {add<BagCardNode>(), add<BagSuipianNode>(), add<BagEquipNode>(), add<BagItemNode>()};

    TabCtrl* tabs = addTabs(this, {110, 908},
                            {text(Text::heroes), text(Text::fragments), text(Text::gear), text(Text::items)},
                            [this](int tab) {
                                chooseTab(tab);
                                return true;
                            });
    addCloseButton(this, {600, 992});

    // Tab 1 is the fragments, so the badge must move if the tabs are reordered.
    auto* dot = tabs->tabAry()[1].panel->addAt<MainPkgRed>(2);
    dot->setScale(0.8f);
    dot->setPosition(100, 30);
}

void BagView::chooseTab(int tab) {
    for (BagList* list : lists_) list->isShow(list == lists_[tab]);
}
