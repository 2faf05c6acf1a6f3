/*
 * Draws the seal slots of one hero in another player's team, for looking only. The constructor
 * finds the hero through the open detail view and puts into each slot's place the node that
 * getIcon makes.
 */
#include "src/app/views/Formation/DetailViewBloodNode.h"

#include "src/app/views/Formation/RoleInfoDetailView.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/app/widgets/SealBoard.h"
#include "src/display/Kit.h"

DetailViewBloodNode::DetailViewBloodNode(const ViewData& position) {
    isShowTitle = false;
    addBackground(this, "res/common/uiZhenrong/zr_bg.png");
    addSealBoard(this);
    addHeadline(this, text(Text::seals));

    const auto* detail = display.openView<RoleInfoDetailView>();
    const DOCardObject* hero = detail ? detail->team().hero(toInt(position)) : nullptr;
    // No open detail view or no hero at the position leaves the board without icons. Past this
    // line detail is not null either, as hero could only come from it.
    if (!hero) return;
    for (int slot = 1; slot <= Team::sealSlots; ++slot)
        addPlaced(this, getIcon(slot, detail->profile().seal(toInt(position), slot), hero->lv),
                  sealSlotPlace(slot));
}

// A seal is shown whatever the hero's level. An empty slot with an openLv of 30 has a lock at
// level 29 and the plus picture at 30. A slot without a row gives an empty node, never null.
std::unique_ptr<Node> DetailViewBloodNode::getIcon(int slot, std::int64_t seal, int heroLevel) {
    auto icon = std::make_unique<Node>();
    Value row = tableRow("bloodPosition", slot);
    if (row.isAbsent()) return icon;
    if (seal != 0)
        icon->add<BloodIcon>(seal);
    else if (heroLevel < row["openLv"].integer())
        addSlotLock(icon.get(), "lv." + row["openLv"].text());
    else
        addSprite(icon.get(), "res/common/uiBlood/blood_add.png");
    return icon;
}
