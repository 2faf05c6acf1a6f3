/*
 * Offers three ways to draw seals and shows what was drawn. The constructor reads each price from
 * the system table and hands an Offer to addOffer, which sets up the button and its price line; a
 * tap passes the same Offer to summon. Whether the single diamond draw is free is asked anew
 * through isFree each time, so the offers can be copied into callbacks without going stale.
 */
#include "src/app/views/Blood/BloodSummonView.h"

#include "src/app/widgets/Badges.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

// A declaration is enough to name the type for pushView; the view itself is registered in
// BloodViews.cpp.
class BloodDrawSummonView;

namespace {

// The system row holds a pair, the item first and the amount second.
Price priceIn(int systemRow) {
    Value pair = systemList(systemRow);
    return {pair.entry(1).integer(), pair.entry(2).integer()};
}

}  // namespace

bool BloodSummonView::Offer::isFree() const {
    return isDiamond && draws == 1 && bloodModeData.freeSummon;
}

BloodSummonView::BloodSummonView() {
    isShowTitle = false;
    addBackground(this, "res/common/uiBlood/blood_bg.png");
    addPlaced(this,
              SpineManager::createAndPlay("res/commonNo/effect/publicEffect/publicEffect_baoQiGreen", "play"),
              {Display::cx, 680}, 1.2f);
    addPlaced(this, SpineManager::createAndPlay("cardActive/bloodBllCard", "stand"), {Display::cx, 430});
    addHeadline(this, text(Text::seals), HelpRow::seals);

    addOffer({1, false, priceIn(SystemRow::sealSummonByItem)}, "btn_normalBlue.png", 125);
    addOffer({1, true, priceIn(SystemRow::sealSummonOnce)}, "btn_normalGreen.png", 320);
    addOffer({10, true, priceIn(SystemRow::sealSummonTenTimes)}, "btn_normalGreen.png", 515);
}

void BloodSummonView::addOffer(const Offer& offer, const char* picture, float x) {
    UIButton* button = addButton(this, picture, text(Text::drawTimes, offer.draws), {x, 275},
                                 [this, offer] { summon(offer); });
    // A function instead of a number, because the free draw can come or go while the view is open.
    button->price = [offer] { return offer.isFree() ? 0 : offer.price.amount; };
    if (offer.isDiamond && offer.draws == 1) button->add<WorldBossBloodRed>()->putOnCorner();
    addPrices(this, {}, {x, 212}, {.scale = 0.55f, .anchorX = 0.5f, .plate = true})->showLive([offer] {
        if (offer.isFree()) return std::vector{PriceLine::Amount{0, text(Text::free)}};
        return std::vector{PriceLine::Amount{offer.price.item, std::to_string(offer.price.amount)}};
    });
}

void BloodSummonView::summon(const Offer& offer) {
    // The item of a diamond offer only lends its picture and its name.
    std::int64_t held = offer.isDiamond ? roleInfoModeData.diamond : offer.price.held();
    // A free draw skips the check of what is held; otherwise too small a stock ends in a tip and
    // no request is sent.
    if (!offer.isFree() && held < offer.price.amount) return display.showTip(offer.price.lackText());

    // Only the number of draws and the currency are sent, not the price. The awardList of the
    // reply has to be decoded into the list of ids that BloodDrawSummonView goes through.
    request(this, "summonBloodAward", {{"ct", offer.draws}, {"isDiamond", offer.isDiamond}},
            [](const Value& reply) { display.pushView<BloodDrawSummonView>(reply["awardList"].decoded()); });
}
