#include "src/app/views/Formation/DetailViewBloodNode.h"

#include "src/app/views/Formation/RoleInfoDetailView.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

namespace {

constexpr int sealSlots = 10;

}  // namespace

DetailViewBloodNode::DetailViewBloodNode(const ViewData& position) {
    isShowTitle = false;
    addBackground(this, "res/common/uiZhenrong/zr_bg.png");
    addPlaced(this,
              SpineManager::createAndPlay("res/commonNo/effect/publicEffect/publicEffect_baoQi", "play"),
              {Display::cx, Display::cy - 100});
    addSprite(this, "res/common/uiBlood/blood_under", {Display::cx, Display::cy + 20});
    addHeadline(this, text(Text::seals));

    const auto* detail = display.openView<RoleInfoDetailView>();
    const DOCardObject* hero = detail ? detail->team().hero(toInt(position)) : nullptr;
    if (!hero) return;
    for (int slot = 1; slot <= sealSlots; ++slot)
        addSlot(tableRow("bloodPosition", slot), detail->profile().seal(toInt(position), slot), hero->lv);
}

void DetailViewBloodNode::addSlot(const Value& row, std::int64_t seal, int heroLevel) {
    if (row.isAbsent()) return;
    auto* slot = add<Node>();
    slot->setPosition(static_cast<float>(row["positionX"].number()),
                      static_cast<float>(row["positionY"].number()));
    if (seal != 0)
        slot->add<BloodIcon>(seal);
    else if (heroLevel < row["openLv"].integer())
        addSlotLock(slot, "lv." + row["openLv"].text());
    else
        addSprite(slot, "res/common/uiBlood/blood_add.png");
}
