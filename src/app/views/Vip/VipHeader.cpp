/*
 * Draws the VIP plate and draws it again whenever the player's level or the next step changes.
 * While there is a next step it shows the progress and the missing diamonds; after the last one,
 * only the level and a full bar.
 */
#include "src/app/views/Vip/VipHeader.h"

#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/VipModeData.h"
#include "src/data/shop/VipStep.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

VipHeader::VipHeader() {
    follow(
        this, [] { return std::pair(vipModeData.vipLv, VipStep::next()); }, [this] { redraw(); });
}

void VipHeader::redraw() {
    constexpr float barLeft = -168;
    constexpr float barLength = 200;
    constexpr float barY = 24;
    auto addLevel = [this](int level, float x, float anchorX) {
        fitWidth(addText(this, "VIP" + std::to_string(level), 28, {x, barY}, anchorX, COLOR_JINSE), 74);
    };
    std::optional<VipStep> next = VipStep::next();

    removeAllChildren();
    addSprite9(this, "public_bag", {550, 130}, {});
    addLevel(vipModeData.vipLv, barLeft - 14, 1);
    // Only the length is scaled, from the bar's own to 200 points, so its thickness stays.
    addBar(this, {barLeft, barY}, next ? next->share : 1)->setScale(barLength / MaskedBar::length, 1);
    if (!next) return;
    addLevel(next->level, barLeft + barLength + 14, 0);
    // Centred under the bar: -168 + 100 = -68.
    addPrice(this, {ClintEnum::diamond, next->missing}, {barLeft + barLength / 2, -26},
             {.caption = text(Text::untilVip, next->level), .fontSize = 22, .anchorX = 0.5f, .width = 370});
}
