/*
 * Compares a seal's bonuses at its present level with those of the next and asks for the raise on
 * confirmation. The constructor fixes level and cost when the view opens, and addBonuses draws the
 * comparison. After a raise the seal's blv changes, which closes the view, so the numbers shown
 * never have to be updated.
 */
#include "src/app/views/Blood/BloodUpView.h"

#include "src/app/widgets/PriceLine.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/BloodText.h"

BloodUpView::BloodUpView(const ViewData& uid) {
    Rect board = addBoard(this, {529, 380});
    auto seal = bloodModeData.blood.get(uid.integer());
    if (!seal) return;
    // BloodInfoView opens this view only when there is a next cost; the 0 merely stands in when
    // the optional is empty.
    Price cost{ClintEnum::bloodCoin, nextSealLevelCost(*seal).value_or(0)};

    float titleY = board.y + 335;
    addText(this, text(Text::raiseToLevel, seal->blv + 1), 24, {board.x + 30, titleY});
    // The text is needed amount over held amount: a cost of 200 with 350 held reads "200/350".
    addPrices(this, {}, {board.x + 470, titleY},
              {.scale = 0.65f,
               .color = cost.isHeld() ? COLOR_QUALITY_B : COLOR_QUALITY_F,
               .anchorX = 1,
               .width = 230})
        ->showText(cost.item, std::to_string(cost.amount) + "/" + std::to_string(cost.held()));
    addSprite(this, "public_twoFrameLine", {Display::cx, board.y + 298})->setScale(0.9f, 1);
    addBonuses(seal->getConfig(), seal->blv, board.y + 262);
    fitWidth(addText(this, text(Text::sealNeverLosesLevel), 20, {Display::cx, board.y + 112}, 0.5f,
                     COLOR_QUALITY_B),
             480);

    // The cost is copied, but isHeld is asked at the tap, so coins gained or spent since opening
    // count.
    addButton(this, "btn_normalGreen.png", text(Text::confirm), {Display::cx, board.y + 52},
              [this, cost, id = uid.text()] {
                  if (!cost.isHeld()) return display.showTip(text(Text::tooFewMaterials));
                  request(this, "bloodLvUp", {{"bloodUId", id}});
              });
    closeOnceChanged(this, [seal] { return seal->blv; });
}

// Both lists are read with the same index, so sealBonuses must give the same attributes in the
// same order for both levels. Lines go down by 50 from top.
void BloodUpView::addBonuses(const Value& row, int level, float top) {
    Attributes now = sealBonuses(row, level);
    Attributes then = sealBonuses(row, level + 1);
    for (std::size_t line = 0; line < now.size(); ++line) {
        float y = top - 50 * static_cast<float>(line);
        addText(this, now[line].text(":", Percent::Never), 22, {160, y}, 0, COLOR_QUALITY_B);
        addSprite(this, "public_arrow1", {370, y})->setScale(0.5f);
        addText(this, then[line].valueText(Percent::Never), 22, {410, y}, 0, COLOR_QUALITY_B);
    }
}
