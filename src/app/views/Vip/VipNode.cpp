/*
 * Pages through the rows of the table "vip", starting at the player's own level. The constructor
 * builds the empty labels, the perk text and the gift row once; updateReview() then fills them
 * from the row of curVipId_, and touchArrow() changes that number and calls it again. The two
 * other buttons close this screen before they open the next.
 */
#include "src/app/views/Vip/VipNode.h"

#include <algorithm>

#include "src/app/views/Vip/VipHeader.h"
#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/RewardSlot.h"
#include "src/common/TableText.h"
#include "src/data/VipModeData.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/display/ViewsManager.h"
#include "src/enum/text/VipText.h"

class ShopItemNode;

namespace {

constexpr Rect perksPlace{95, 424, 450, 300};

}  // namespace

VipNode::VipNode() : curVipId_(vipModeData.vipLv) {
    addBoard(this, {590, 840}, text(Text::vipPerks));
    add<VipHeader>()->setPosition(Display::cx, 885);
    addButton(this, "btn_slightYello.png", text(Text::recharge), {VipHeader::buttonsX, 885}, [this] {
        display.closeView(this);
        ViewsManager::startModule(ClintEnum::moudleRecharge);
    });

    level_ = addBoxText(this, {}, 28, {170, 760, 300, 44}, Align::Center, COLOR_JINSE);
    arrows_ = addPageArrows(this, {Display::cx, 782}, 190, [this](int way) { touchArrow(way); });
    addSprite9(this, "public_bag", {550, 340}, {Display::cx, 578});
    perks_ = add<ScrollText>(perksPlace, 10);

    giftName_ = addBoxText(this, {}, 24, {70, 368, 500, 38}, Align::Center, COLOR_GRAYBROWN);
    gift_ = addRewards(this, {}, {Display::cx, 318}, {.pitch = 100, .centred = true, .width = 500});
    addButton(this, "btn_normalBlue.png", text(Text::toTheShop), {Display::cx, 225}, [this] {
        display.closeView(this);
        display.pushView<ShopItemNode>();
    });
    updateReview();
}

void VipNode::touchArrow(int way) {
    // Stepping back stops at page 1: from 1, max(0, 1) gives 1 again. Stepping forward needs a row
    // in the table, so a tap past the last level leaves the page as it is.
    int page = std::max(curVipId_ + way, 1);
    if (way < 0 || tableRow("vip", page).present()) curVipId_ = page;
    updateReview();
}

void VipNode::updateReview() {
    Value row = tableRow("vip", curVipId_);
    arrows_->show(curVipId_ != 1, tableRow("vip", curVipId_ + 1).present());
    level_->show("VIP " + std::to_string(curVipId_) + " " + text(Text::perks));

    perks_->clear();
    // All perks of a level stand in one text, parted by stars. Empty pieces, such as one before a
    // leading star, get no line.
    for (const std::string& perk : CsvStrSplit(rowInfo(row), "*")) {
        if (!perk.empty()) addPerk(perk);
    }
    perks_->setBounce(true);

    // The "gift" column names an item; its name and the list in its "mAward" are what the page
    // shows.
    Value gift = tableRow("item", row["gift"]);
    giftName_->show(rowName(gift));
    gift_->show(RewardSlot::fromList(gift["mAward"]));
}

void VipNode::addPerk(const std::string& perk) {
    constexpr float fontSize = 19;
    constexpr float indent = 22;
    auto words = std::make_unique<UILabel>(perk, fontSize);
    words->setBox(perksPlace.width - indent);
    words->setAnchor(0, 0.5f);
    // Read after setBox(), because the wrapping at 450 - 22 = 428 points decides the height, and
    // before the label is moved away below.
    float height = words->size().height;
    Node* line = perks_->addRoom(height);
    addPlaced(line, std::move(words), {indent, 0});
    // The words are centred on the line's origin, so half the height up is their top edge.
    // Anchored by its own top there, the star stands beside the first row of a wrapped perk.
    addText(line, "*", fontSize, {2, height / 2}, 0, COLOR_JINSE)->setAnchor(0, 1);
}
