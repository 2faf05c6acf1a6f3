/*
 * Switches between two pages, frames at index 0 and avatars at 1. A page is made when its tab is
 * first shown and afterwards only hidden. When the player's spirit or medal changes, the visible
 * page is built anew, since a page keeps the mark it was made with.
 */
#include "src/app/views/Role/RoleHeadNode.h"

#include "src/app/views/Role/ChangeHeadNode.h"
#include "src/app/views/Role/XiangKuangNode.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/RoleText.h"

RoleHeadNode::RoleHeadNode(const ViewData& data) {
    addSprite9(this, "public_twoFrame.png", {600, 700}, {Display::cx, 540});
    addCloseButton(this, {598, 868});
    tabs_ = addTabs(this, {100, 822}, {text(Text::frames), text(Text::portraits)}, [this](int tab) {
        showPage(tab);
        return true;
    });
    if (data["tab"].integer() == 1) tabs_->changeId(1);
    follow(
        this, [] { return std::pair(roleInfoModeData.spirit, roleInfoModeData.medal); },
        [this] { renewPages(); });
}

HeadChoices* RoleHeadNode::makePage(int tab) {
    if (tab == 0) return add<XiangKuangNode>();
    return add<ChangeHeadNode>();
}

void RoleHeadNode::showPage(int tab) {
    for (int i = 0; i < 2; ++i) {
        HeadChoices*& page = pages_[static_cast<std::size_t>(i)];
        if (i == tab && !page) page = makePage(i);
        if (page) page->setVisible(i == tab);
    }
}

void RoleHeadNode::renewPages() {
    auto current = static_cast<std::size_t>(tabs_->choose());
    // Emptying pages_ makes showPage build a new page. The old visible one goes to replace, and
    // its entry becomes null so that the loop does not remove it as well.
    std::array<HeadChoices*, 2> old = std::exchange(pages_, {});
    showPage(tabs_->choose());
    pages_[current]->replace(std::exchange(old[current], nullptr));
    for (HeadChoices* page : old) {
        if (page) page->remove();
    }
}
