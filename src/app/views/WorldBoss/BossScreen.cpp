/*
 * Builds the common part of a boss screen from a Mode: the bar, today's damage and attempts, the
 * two attack panels and the fight button. The choice of attack is kept in the model's chooseFight;
 * a tap on a panel writes it, showChoice() draws both panels from it, and fight() reads it to
 * decide on the extra cost and the "buff" field. A derived class adds its bosses and bar buttons
 * after this constructor has run.
 */
#include "src/app/views/WorldBoss/BossScreen.h"

#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/TriesLine.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/WorldBossModeData.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/WorldBossText.h"

class ShowHeroSkinNode;

namespace {

// The model's `chooseFight`.
constexpr int normalAttack = 0;
constexpr int inspiredAttack = 1;
// Below the feet of every boss.
constexpr float attackY = 264;

}  // namespace

// The Mode is copied, but its model is a reference, so what is chosen or counted there outlives
// the screen.
BossScreen::BossScreen(const Mode& mode) : mode_(mode) {
    addBackground(this, mode.background);
    // Made before the controls, so that bosses which a derived class adds later still stand behind
    // them.
    bosses_ = add<Node>();
    bar_ = addModeBar(this, mode.key, mode.helpRow);
    bar_->addShop();
    bar_->addRanking(mode.rankings);

    addSprite9(this, "public_boardSkill.png", {310, 90}, {165, 915});
    damage_ = addText(this, {}, 22, {28, 934}, 0, COLOR_GRAYBROWN);
    // The callback writes the damage and the attempts again from the model.
    attempts_ = add<TriesLine>(text(Text::freeTries), std::string(mode.model.names.buyAct),
                               [this] { showAttempts(); });
    attempts_->setPosition(28, 897);
    attacks_ = add<Node>();
    addButton(this, "btn_normalRed.png", text(Text::challenge), {mode.controlsWidth / 2, attackY - 123},
              [this] { fight(); })
        ->price = samePrice;

    showAttempts();
    showChoice();
}

void BossScreen::addBoss(const Value& cardId, Vec2 place, float scale, Size touchArea, bool keepsLook) {
    Value card = tableRow("card", cardId);
    // An id without a row in "card" adds neither a figure nor a tap area.
    if (card.isAbsent()) return;
    if (keepsLook)
        SpineManager::addHero(bosses_, card["skinDefault"], place, scale);
    else
        addPlaced(bosses_, SpineManager::createSpineBySkin(card["skinDefault"]), place, scale);
    // The place is at the boss's foot, so the tap area is moved 150 points up to cover the body.
    Node* area = addTapArea(bosses_, touchArea, place + Vec2{0, 150}, [cardId] {
        display.pushView<ShowHeroSkinNode>({{"cardId", cardId}});
    });
    area->setName("boss" + cardId.text());
}

void BossScreen::showAttempts() {
    const WorldBossModeData& model = mode_.model;
    damage_->setText(captionOf(Text::myDamage) + std::to_string(model.fightHitNumber));
    fitWidth(damage_, 275);
    // The last argument tells whether another attempt may be bought: with a limit of 5, it is true
    // up to 4 purchases.
    attempts_->show(std::to_string(model.residualCt), systemNumber(mode_.attemptPrice),
                    model.buy_times < systemNumber(SystemRow::bossPurchaseLimit));
}

void BossScreen::showChoice() {
    // Both panels are made anew, since the change of choice alters the picture, the colours and
    // the text heights of each.
    attacks_->removeAllChildren();
    addAttack(normalAttack, Text::challenge, 100);
    Node* panel = addAttack(inspiredAttack, Text::inspired, systemNumber(mode_.inspiredDamage));
    // The bonuses and the price in diamonds are shown only while the inspired attack is chosen.
    if (mode_.model.chooseFight != inspiredAttack) return;

    std::string bonus = " +" + std::to_string(systemNumber(SystemRow::bossInspiredBonus)) + "%";
    addText(panel, text(Text::damageDone) + bonus, 16, {0, -14}, 0.5f, COLOR_QUALITY_B);
    addText(panel, text(Text::extraCoins) + bonus, 16, {0, -38}, 0.5f, COLOR_QUALITY_B);
    addPrice(panel, {ClintEnum::diamond, systemNumber(mode_.inspirePrice)}, {0, -74},
             {.scale = 0.4f, .anchorX = 0.5f, .plate = true});
}

Node* BossScreen::addAttack(int choice, int heading, int percent) {
    bool lit = mode_.model.chooseFight == choice;
    // Each panel takes half the controls' width less 6 points, but at most 250. For a width of 390
    // that is 189.
    Size size{std::min(mode_.controlsWidth / 2 - 6, 250.0f), 160};
    auto* panel = attacks_->add<Node>();
    // The panels stand left and right of the middle with 6 points between them. For a width of 390
    // their middles are at 195 - 97.5 = 97.5 and 195 + 97.5 = 292.5.
    panel->setPosition(mode_.controlsWidth / 2 + (size.width / 2 + 3) * (choice == normalAttack ? -1 : 1),
                       attackY);
    addSprite9(panel, lit ? "res/common/uiBoss/boss_attackLight" : "res/common/uiBoss/boss_attackDark", size,
               {});
    // The lit inspired attack makes room for its bonuses.
    float y = lit && choice == inspiredAttack ? 48 : 16;
    addText(panel, text(heading), 24, {0, y}, 0.5f, lit ? COLOR_JINSE : COLOR_GRAY);
    addText(panel, std::to_string(percent) + "% " + text(Text::damage), 20, {0, y - 30}, 0.5f);

    auto* area = panel->add<UIBlank>(size);
    area->setName(choice == normalAttack ? "normalAttack" : "inspiredAttack");
    area->luaFun = [this, choice] {
        mode_.model.chooseFight = choice;
        showChoice();
    };
    return panel;
}

void BossScreen::fight() {
    const WorldBossModeData& model = mode_.model;
    // Both checks end in a tip and send nothing: first the attempts, then, for an inspired attack
    // only, the diamonds.
    if (model.residualCt <= 0) return display.showTip(text(Text::noTriesLeftToday));
    Record fields{{"fbid", model.bossId}, {"fightType", mode_.fightType}};
    if (model.chooseFight == inspiredAttack) {
        if (roleInfoModeData.diamond < systemNumber(mode_.inspirePrice))
            return display.showTip(text(Text::tooFewDiamonds));
        // Marks the inspired attack for the server; a normal one goes without the field.
        fields.set("buff", 1);
    }
    request(this, "fight", fields, playBattle);
}
