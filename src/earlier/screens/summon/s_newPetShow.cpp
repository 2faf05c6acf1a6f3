/*
 * Plays the summoning effect for one drop, then shows the pet with the price of another try.
 * setData keeps the drop and starts the effect; onEffectEnd fills in portrait, chance and cost
 * while the panels are still hidden. showBase then brings the panels up, either directly or, for a
 * rare pet, after s_drawSpecial has had its turn. The helpers at the top work out price and chance
 * from the show type, the player's holdings and the control table. Touches stay locked from init
 * until the effect ends.
 */
#include "src/earlier/screens/summon/s_newPetShow.h"

#include "src/common/TableText.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/BagManagers.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/guide/GuideManager.h"
#include "src/earlier/screens/summon/s_drawSpecial.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/start/Text.h"
#include "src/earlier/widgets/RichLabel.h"
#include "src/earlier/widgets/SceneEffects.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr char guideKey[] = "scene.s_newPetShow.btnClose";
constexpr char mediumPriceRow[] = "draw_medium_diamond_expend";

// The senior summons go round in a cycle, in which each has its own price and chance. Gives the
// next one's entry of such a list, or 0.
double nextOfCycle(const std::vector<std::string>& entries) {
    // A seniorCount of 32 gives 32 % 15 = 2, so the third entry is taken; a list of just two
    // entries would yield 0 there.
    constexpr std::size_t cycle = 15;
    const auto position = static_cast<std::size_t>(g_selfModel->getDrawDB()["seniorCount"].integer()) % cycle;
    return position < entries.size() ? Value(entries[position]).number() : 0;
}

struct Cost {
    Value price = 0;
    std::int64_t owned = 0;
    std::string_view icon;
    float iconScale = 1;
};

// The price is one ticket, and a ticket type that the bag doesn't hold counts as 0 owned.
Cost inTickets(TypeId ticket, std::string_view icon) {
    const ItemPtr held = g_itemManager->getMyItemByTypeID(ticket);
    return {1, held ? held->getCount() : 0, icon, 0.5f};
}

Cost inDiamonds(Value price) {
    return {std::move(price), g_selfModel->getDiamond(), "ui/public/public_005.png"};
}

Cost costOf(int showType) {
    switch (showType) {
        case SummonShow::Basic:
            return inTickets(ITEM_JUNIOR_CALL, "#item_zhaohuan_4_b.png");
        case SummonShow::Medium: {
            // Tickets go first: with even one in the bag the price shown is a ticket, and with
            // none it is the diamond price from the control table.
            const Cost ticket = inTickets(ITEM_MEDIUM_CALL, "#item_zhaohuan_3_b.png");
            return ticket.owned > 0 ? ticket : inDiamonds(g_clientDB->control(mediumPriceRow));
        }
        case SummonShow::Senior:
            return inDiamonds(
                nextOfCycle(cutText(g_clientDB->control("draw_senior_diamond_expend").text(), ';')));
        // The icon stays empty here, which tells showCost to leave the layout's picture as it is.
        default:
            return {};
    }
}

// A rate of 0 selects the sentence that promises the orange pet for the next summon; other rates
// are shown as a multiplier behind an "x".
std::string chanceText(double rate) {
    if (rate == 0) {
        return "[fontColor=FBEACE]下次[/fontColor][fontColor=FFBA00]必然[/fontColor]"
               "[fontColor=FBEACE]抽到[/fontColor][fontColor=FFBA00 fontSize=36]橙色精灵[/fontColor]";
    }
    return "[fontColor=FBEACE]下次抽到[/fontColor][fontColor=FFBA00 fontSize=36]橙色精灵[/fontColor]"
           "[fontColor=FBEACE]的概率[/fontColor][fontColor=FFBA00]x" +
           Value(rate).text() + "[/fontColor]";
}

}  // namespace

std::vector<std::string> s_newPetShow::stringToTable(std::optional<std::string_view> text,
                                                     std::string_view separator) {
    // No text at all gives an empty list, so callers can loop over the result or index it by size
    // without a check of their own.
    return text ? CsvStrSplit(*text, separator) : std::vector<std::string>();
}

void s_newPetShow::init() {
    // Held until onEffectEnd, or until onExit if the screen goes before the effect is over. In the
    // usual course both release it, one after the other.
    summoning_.lock();
    petPanel_ = getUI("Panel_1");
    costPanel_ = getUI("Panel_normal");
    callCountPanel_ = getUI("Panel_name");

    getUI<PushButton>("Button_left")->onButtonClicked([this] { onButtonAgain(); });
    close_ = getUI<PushButton>("Button_right");
    close_->onButtonClicked([this] { onButtonClose(); });
    PushButton* info = getUI<PushButton>("Button_info");
    info->onButtonClicked([this] { onDetailInfoClicked(); });
    lazy::scaleBtn(info);

    getUI<Label>("diamondLabel")->setText(g_clientDB->control(mediumPriceRow).text());
    costPanel_->setVisible(false);
    getUI("Panel_useMax")->setVisible(false);
    lazy::outlinedLabel(node, "Text_useMax", 1);
    prompt_ = getUI("ProjectNode_1");
    lazy::fadeEver(layoutPart(prompt_, "bg"));
    shift(prompt_, {0, -ADPAT_SUB_HEIGHT / 2});
    // closable_ stays false until showBase, so a tap during the effect or the spotlight does not
    // close the screen.
    onTapAnywhere([this] {
        // Not only hidden: the shop keeps quiet for as long as this lies on the tips layer.
        if (closable_) remove();
    });
}

void s_newPetShow::onEnter() {
    g_guideManager->registerTarget(guideKey, close_);
}

void s_newPetShow::onExit() {
    summoning_.release();
    g_guideManager->unregister(guideKey, close_);
}

// Drop and show type are kept as members because onEffectEnd, showCost and the button handlers
// need them long after this call has returned.
void s_newPetShow::setData(const Drop& drop, int showType) {
    drop_ = drop;
    showType_ = showType;
    callCountPanel_->setVisible(false);
    petPanel_->setVisible(false);
    setY(petPanel_, screenCentre.y);
    setBackground("bgSprite", showType);
    playSceneEffect(this, "eft_ui_29",
                    {.position = petPlace() + Vec2{-ADPAT_OFFSET_X, -50}, .order = 9, .scale = 1.25f},
                    [this] { onEffectEnd(); });
    // The voice starts together with the effect, not with the portrait. A row without "dubbing"
    // stays silent.
    const Value voice = g_clientDB->getBaseDataByID(drop.objectID).row["dubbing"];
    if (voice.present()) g_audioManager->playEffect("audio/pet/" + voice.text() + ".mp3");
}

void s_newPetShow::onEffectEnd() {
    summoning_.release();
    const Value base = g_clientDB->getBaseDataByID(drop_.objectID).row;
    showPortrait(base);
    if (auto* type = getUI<c_petTypes>("petTypeNode")) type->setType(toInt(base["deviation"]));
    if (showType_ == Senior) showChance();
    showCost();

    // A plain show skips the spotlight even for a rare pet, and gets the ordinary sound with it.
    const bool special = isRare(base) && showType_ != Plain;
    g_audioManager->playEffectByConfig(special ? "CALL_SUC_HIGH_SOUND" : "CALL_SUC_SOUND");
    // When the spotlight opens, showBase is not called here: the panels that setData hid stay
    // hidden until it is called from outside. If the spotlight can't be created, the screen
    // settles at once instead of waiting for it.
    if (!special || !openSpecialShow()) showBase();
}

bool s_newPetShow::openSpecialShow() {
    auto* special = g_sceneManager->showCCSView<s_drawSpecial>(g_sceneManager->getTipsLayer());
    if (!special) return false;
    special->setSize(screenSize);
    special->setAnchor(0.5f, 0.5f);
    shift(special, screenCentre);
    special->setDropData(drop_, showType_);
    special->setNormalScene(this);
    special->fadeInWithin(0.5f);
    return true;
}

void s_newPetShow::showChance() {
    const double rate = nextOfCycle(stringToTable(g_clientDB->control("draw_senior_drop_rate").text(), ";"));
    auto* line = costPanel_->add<RichLabel>(
        RichLabel::Options{.text = chanceText(rate), .fontSize = 24, .outline = true});
    // The line is centred by hand from its measured width: one 200 wide starts 100 left of the
    // screen's centre.
    line->setPosition(screenCentre.x - line->getLabelSize().width / 2, 264);
}

void s_newPetShow::showCost() {
    const Cost cost = costOf(showType_);
    Sprite* icon = getUI<Sprite>("costIcon");
    if (!cost.icon.empty()) setPicture(*icon, cost.icon);
    icon->setScale(cost.iconScale);
    getUI<Label>("diamondLabel")->setText("x" + cost.price.text());
    getUI<Label>("diamondExplain")->setText("（拥有：" + std::to_string(cost.owned) + "）");
    // The same condition decides in showBase whether the panel with the count is seen, so the two
    // should change together.
    if (showType_ == Medium)
        getUI<Label>("lblCallNum")->setText(std::to_string(g_selfModel->getDrawBestSpritesNeedTimes()));
}

void s_newPetShow::showBase() {
    const bool plain = showType_ == Plain;
    petPanel_->setVisible(true);
    callCountPanel_->setVisible(showType_ == Medium);
    costPanel_->setVisible(!plain);
    prompt_->setVisible(plain);
    // A layout that lacks the button must not hold the player either.
    closable_ = plain || !descendantNamed(costPanel_, "Button_right");
    // The senior panel starts 263 lower and slides up to its place in 0.2 seconds; for the other
    // types the move below starts from wherever the panel stands.
    if (showType_ == Senior) costPanel_->setPosition(0, -263);
    costPanel_->run(moveTo(0.2f, {0, 0}));
}

// The opener is told first, while this screen and its delegate_ still exist; remove() comes last
// for that reason.
void s_newPetShow::onButtonAgain() {
    delegate_.onceAgain();
    removeMask();
    remove();
}

void s_newPetShow::onButtonClose() {
    // Without the layer that swallows touches the click is dropped: the opener hears nothing and
    // the screen stays open.
    if (!g_sceneManager->showTouchSwallowLayer()) return;
    // What the next step shows is not to be cleared with a view that was changed.
    g_guideManager->nextStepAfter([this] {
        delegate_.onButtonClose();
        remove();
    });
}

void s_newPetShow::onDetailInfoClicked() {
    constexpr int summonedMode = 2;
    // A second click does nothing while the details are still on the stage and visible. If they
    // were merely hidden or have left it, a new view is made.
    if (details_ && details_->node->running() && details_->visible() && details_->node->visible()) return;
    details_ = g_sceneManager->showCCSView<l_DetailedInfo>(this);
    if (details_) details_->initWithData(g_petManager->getPetByID(drop_.petID), summonedMode);
}

}  // namespace earlier
