/*
 * Joins the position strip, the hero on stage, the equipment and the attributes into one screen
 * around `cardModeData.choose`. A tap or a swipe goes through touchCard(), which stores the new
 * position, and a change of the models goes through onUpdataAll(); both end in showChosen(), which
 * fills every part from the chosen hero. The buttons open other windows or send requests, and
 * their results come back by way of the models.
 */
#include "src/app/views/Formation/FormationView.h"

#include "src/app/views/Formation/AttributePanel.h"
#include "src/app/views/Formation/EnhanceMainNode.h"
#include "src/app/views/Formation/FormationCardNode.h"
#include "src/app/views/Formation/FormationEquipNode.h"
#include "src/app/views/Formation/FormationTeamNode.h"
#include "src/app/views/Formation/HeroStage.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/ScrollingBackground.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/app/widgets/SkillRow.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/card/LineUp.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/AudioManager.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

class BloodView;
class CardExchangeNode;
class CardExchangeSkin;
class CardUpNode;
class FateView;

namespace {

constexpr int skillsTab = 1;
constexpr int uniqueSkillTab = 2;

// An action for the chosen hero, which gets its unique id. An empty team has none.
template <class Action>
Handler<> forChosen(Action action) {
    // The hero is looked up at the press, not when the handler is made. Handlers made once in the
    // constructor therefore serve whichever hero is chosen later.
    return [action] {
        if (auto hero = cardModeData.chosenHero()) action(hero->roleCardId);
    };
}

void chooseHero() {
    auto hero = cardModeData.chosenHero();
    // With a hero the window gets his unique id; for an empty position it gets false and the index
    // from 0, so position 3 is passed as 2.
    display.pushView<CardExchangeNode>(hero ? Value::list({hero->roleCardId})
                                            : Value::list({false, cardModeData.choose - 1}));
}

}  // namespace

FormationView::FormationView() {
    isShowTitle = false;
    add<ScrollingBackground>();
    addStage();
    positions_ = add<FormationCardNode>([this](int position) { touchCard(position); });
    equipment_ = add<FormationEquipNode>();
    addButtons();
    attributes_ = add<AttributePanel>();

    onChange(this, [this] { onUpdataAll(); });
    // This has to come last: it uses the stage, the strip, the equipment, the attributes and
    // `heroButtons_`, which the lines above create.
    onUpdataAll();
}

// Otherwise a hero's voice begun by playCardSound() could go on after the screen is left.
void FormationView::onExit() {
    AudioManager::stopEffect();
}

void FormationView::addStage() {
    stage_ = add<HeroStage>();
    stage_->onSwipe = [this](int way) { touchCard(TeamSheet::own().neighbour(cardModeData.choose, way)); };
    stage_->onTap = [this] { openGrowth(); };
    stage_->onFates = forChosen([](std::int64_t uid) { display.pushView<FateView>({{"roleCardID", uid}}); });
    stage_->onMastery = forChosen([](std::int64_t uid) {
        display.pushView<EnhanceMainNode>({{"roleCardId", uid}});
    });
}

void FormationView::addButtons() {
    addButton(this, "res/common/uiBotton/zr_buzheng.png", text(Text::lineUp), {582, 1073},
              [] { display.pushView<FormationTeamNode>(); });

    addSideButton(this, text(Text::changeHero), Side::Left, 0, chooseHero);
    UIButton* skins =
        addSideButton(this, text(Text::skins), Side::Left, 1, forChosen([](std::int64_t uid) {
                          display.pushView<CardExchangeSkin>({{"hasRoleId", true}, {"roleCardId", uid}});
                      }));
    UIButton* xiuxingButton =
        addSideButton(this, text(Text::trainHero), Side::Right, 0, [this] { openGrowth(); });
    UIButton* seals =
        addSideButton(this, text(Text::seals), Side::Right, 1,
                      forChosen([](std::int64_t) { display.pushView<BloodView>(cardModeData.choose); }));
    // These three need a hero, and showChosen() closes them without one. The button for changing
    // the hero is left out, because chooseHero() can also fill an empty position.
    heroButtons_ = {skins, xiuxingButton, seals};

    addButton(this, "btn_normalBlue.png", text(Text::levelAllGear), {232, 340}, [this] { lvup(); })->price =
        samePrice;
    addButton(this, "btn_normalYello.png", text(Text::equipAll), {408, 340}, [this] { oneKeyCloth(); });
    GuideRegister::registerBtn(xiuxingButton, "xiulian");
}

void FormationView::touchCard(int position) {
    // The position is stored first, since setChoose(), showChosen() and playCardSound() all read
    // it from the model. The strip keeps its icons here and just moves its mark.
    cardModeData.choose = position;
    positions_->setChoose();
    showChosen();
    playCardSound();
}

void FormationView::onUpdataAll() {
    // The choice is set up before the strip is drawn, because reflishNode() marks the position
    // found in `choose`. A refresh plays no voice, unlike a tap.
    cardModeData.initCardChoose();
    positions_->reflishNode();
    showChosen();
}

void FormationView::showChosen() {
    auto hero = cardModeData.chosenHero();
    equipment_->reflishNode();
    attributes_->updateAttr(hero.get());
    for (UIButton* button : heroButtons_) button->setClosed(!hero);
    // The stage wants the stored level of the unique skill, which is derived here from the hero's
    // `cris`; an empty position passes 0.
    stage_->show(TeamSheet::own(), cardModeData.choose, hero ? HeroGrowth::uniqueSkillLevel(hero->cris) : 0);

    // The stage hears of the same tap afterwards, and finds the window open.
    for (int slot = 1; slot <= SkillRow::uniqueSlot; ++slot) {
        // The last slot holds the unique skill and leads to tab 2, the ones before it to tab 1. A
        // tap on the hero himself leads to tab 0, the default of openGrowth().
        int tab = slot == SkillRow::uniqueSlot ? uniqueSkillTab : skillsTab;
        if (SkillIcon* icon = stage_->skills()->icon(slot))
            icon->setEventListener([this, tab] { openGrowth(tab); });
    }
}

// The running voice is stopped even when the new position is empty or its hero has no voice, so
// that the previous hero does not talk on.
void FormationView::playCardSound() const {
    AudioManager::stopEffect();
    auto hero = cardModeData.chosenHero();
    std::string voice = hero ? voiceOf(hero->skin) : "";
    if (!voice.empty()) AudioManager::playEffect(voice);
}

void FormationView::openGrowth(int tab) const {
    if (auto hero = cardModeData.chosenHero())
        display.pushView<CardUpNode>({{"cardId", hero->roleCardId}, {"tab", tab}});
}

void FormationView::lvup() {
    // With nothing to level, the player gets a tip and no request is sent.
    std::vector<Value> pieces = LineUp::piecesToLevel(cardModeData.choose);
    if (pieces.empty()) return display.showTip(text(Text::noHigherLevel));
    request(this, "equipAllLvUp", {{"equips", Value::list(pieces)}});
}

void FormationView::oneKeyCloth() {
    // Unlike lvup(), this sends the request even with an empty list, and the tip waits for the
    // callback. The callback keeps a copied flag, because `pieces` is a local that ends with this
    // function.
    const Value pieces = LineUp::bestPieces(cardModeData.choose);
    request(this, "oneKeyEquip", {{"equips", pieces}, {"heroPos", cardModeData.choose}},
            [isNone = pieces.empty()] {
                if (isNone) display.showTip(text(Text::noGearToPutOn));
            });
}
