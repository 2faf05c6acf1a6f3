/*
 * Lists the seals that can be sold, lets the player tick them and sends the ticked ones off for
 * sale. The uids in selected_ are the truth about the selection, while ticks_ only maps built rows
 * to their tick sprites. Whatever changes selected_ must be followed by showSelection, which
 * brings ticks, total and sell button into line. When the list of sealsToSell changes, showList
 * starts afresh.
 */
#include "src/app/views/Blood/BloodPkgView.h"

#include "src/app/views/Blood/SealParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/BloodText.h"

namespace {

constexpr int gradesSoldInBulk = 3;

}  // namespace

BloodPkgView::BloodPkgView() {
    addBoard(this, {580, 850}, text(Text::seals));
    count_ = addText(this, {}, 21, {60, 938}, 0, COLOR_QUALITY_B);
    add<PropTitleCtrl>(ClintEnum::bloodCoin)->setPosition(480, 938);

    for (int grade = 0; grade < gradesSoldInBulk; ++grade) {
        std::string caption =
            text(Text::choose) + (LuaUtil::language == "en" ? " Lv." : "Lv.") + std::to_string(grade + 1);
        addButton(this, "btn_smallBlue.png", caption, {140.0f + 180 * grade, 282}, [this, grade] {
            // Grades follow each other from commonestSeal: the button "Lv.3" has grade 2 and flips
            // the aptitude commonestSeal + 2.
            flipAll(commonestSeal + grade);
        })->setSize(160, 46);
    }
    total_ =
        addPrices(this, {}, {62, 212}, {.caption = text(Text::saleTotal), .scale = 0.55f, .fontSize = 22});
    sell_ = addButton(this, "btn_smallRed.png", text(Text::sell), {525, 212}, [this] { sell(); });
    // Comes last because showList uses count_, total_ and sell_, which must be set by then.
    follow(this, sealsToSell, [this] { showList(); });
}

void BloodPkgView::showList() {
    listed_ = sealsToSell();
    // Both are emptied before the new list is built, since createCell reads selected_ and fills
    // ticks_, and the old entries point to sprites of the list being replaced.
    selected_.clear();
    ticks_.clear();
    list_ = addList(this, {50, 322, sealRowSize.width, 585}, sealRowSize.height, listed_,
                    [this](Node* cell, std::int64_t uid) { createCell(cell, uid); })
                ->replace(list_);
    count_->setText(ownedText(listed_.size()));
    showSelection();
}

void BloodPkgView::createCell(Node* cell, std::int64_t uid) {
    auto seal = bloodModeData.blood.get(uid);
    if (!seal) return;
    fillSealRow(cell, seal->getConfig(), seal->blv);
    addPrice(cell, {ClintEnum::bloodCoin, bloodModeData.getBloodSellSum(uid)}, {470, 34},
             {.scale = 0.55f, .anchorX = 0.5f, .width = 120});

    constexpr Vec2 box{470, -24};
    addButton(cell, "public_selectBag2.png", {}, box, [this, uid] {
        flip(uid);
        showSelection();
    });
    ticks_[uid] = addSprite(cell, "public_selectBag1.png", box);
    // A row may be built after its seal was ticked by flipAll, so it takes its state from
    // selected_.
    ticks_[uid]->setVisible(selected_.contains(uid));
}

void BloodPkgView::flip(std::int64_t uid) {
    // erase gives 0 when the uid was not in the set, and only then is it inserted.
    if (!selected_.erase(uid)) selected_.insert(uid);
}

// Goes through listed_ and not ticks_, so that seals whose rows are not built yet are included.
// Each seal is flipped on its own: with one of two ticked, the tap leaves just the other one
// ticked.
void BloodPkgView::flipAll(int aptitude) {
    for (std::int64_t uid : listed_) {
        auto seal = bloodModeData.blood.get(uid);
        if (seal && seal->getConfig()["aptitude"].integer() == aptitude) flip(uid);
    }
    showSelection();
}

void BloodPkgView::showSelection() {
    for (const auto& [uid, tick] : ticks_) tick->setVisible(selected_.contains(uid));
    std::int64_t coins = 0;
    for (std::int64_t uid : selected_) coins += bloodModeData.getBloodSellSum(uid);
    total_->show({ClintEnum::bloodCoin, coins});
    sell_->setClosed(selected_.empty());
}

// The selection is left as it is here; it is cleared by showList once the sold seals drop out of
// sealsToSell.
void BloodPkgView::sell() {
    if (selected_.empty()) return;
    std::vector<Value> uids;
    for (std::int64_t uid : selected_) uids.emplace_back(std::to_string(uid));
    request(this, "sellBloodByAry", {{"sellList", Value::list(uids)}});
}
