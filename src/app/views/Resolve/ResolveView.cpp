/*
 * Draws the window's frame and a row of four tabs, whose pages makePanel creates by index. The
 * titles must keep the order of its tests: 0 heroes, 1 gear, 2 exclusive gear, 3 manuals.
 */
#include "src/app/views/Resolve/ResolveView.h"

#include "src/app/views/Resolve/ResolveCardNode.h"
#include "src/app/views/Resolve/ResolveEquipNode.h"
#include "src/app/views/Resolve/ResolveSkillNode.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/ResolveText.h"

namespace {

std::unique_ptr<Node> makePanel(int tab) {
    if (tab == 0) return std::make_unique<ResolveCardNode>();
    if (tab == 1) return std::make_unique<ResolveEquipNode>();
    if (tab == 2) return std::make_unique<ResolveExclusiveNode>();
    // Any index beyond 2 ends here, so a new tab needs a test of its own above.
    return std::make_unique<ResolveSkillNode>();
}

}  // namespace

ResolveView::ResolveView() {
    addBoard(this, {580, 770}, text(Text::salvageTitle), LuaUtil::IS_CHECK ? 0 : HelpRow::salvage);
    addSprite9(this, "public_twoFrame.png", {530, 620}, {Display::cx, 540});
    addSprite(this, "public_twoFrameLine.png", {Display::cx, 852})->setScale(0.96f, 1);
    addTabPages(this, {125, 878},
                {text(Text::heroes), text(Text::gear), text(Text::exclusiveGear), text(Text::manuals)},
                makePanel, 105)
        ->setOrder(10);
}
