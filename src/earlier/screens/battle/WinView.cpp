/*
 * Plays the screen of a won battle as a chain of timed steps: flag, panel of the battle kind,
 * prizes, prompt. setData() starts the chain and needs init() to have run, as the flag is fetched
 * there. The kind of battle and the stored result decide what is shown, and goOn() reads both
 * again to choose where the player goes next.
 */
#include "src/earlier/screens/battle/WinView.h"

#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/screens/battle/ArenaPanel.h"
#include "src/earlier/screens/battle/BattleKinds.h"
#include "src/earlier/screens/battle/CardView.h"
#include "src/earlier/screens/battle/EnergyPanel.h"
#include "src/earlier/screens/battle/ExpeditionPanel.h"
#include "src/earlier/screens/battle/HolyPanel.h"
#include "src/earlier/screens/battle/MiJingPanel.h"
#include "src/earlier/screens/battle/PrizePanel.h"
#include "src/earlier/screens/battle/ScorePanel.h"
#include "src/earlier/screens/battle/StarPanel.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/widgets/SceneEffects.h"

namespace earlier {

namespace {

// These are fought for the damage dealt, and have no winner.
bool isRaid() {
    return battleIs({BattleCorsair, BattleGuild, BattleCorsairBoss});
}

std::unique_ptr<ResultPanel> descriptionPanel() {
    switch (battleKind()) {
        case BattleLevel:
        case BattleElite:
            return LayoutClass::createNode_ccs<StarPanel>();
        case BattleArena:
            return LayoutClass::createNode_ccs<ArenaPanel>();
        case BattleScore:
            return LayoutClass::createNode_ccs<ScorePanel>();
        case BattleEngergy:
            return LayoutClass::createNode_ccs<EnergyPanel>();
        case BattleExpedition:
            return LayoutClass::createNode_ccs<ExpeditionPanel>();
        case BattleMiJing:
            return LayoutClass::createNode_ccs<MiJingPanel>();
        // Raids, holy robberies and fights between players end up here, so the caller has to
        // expect null.
        default:
            return nullptr;
    }
}

}  // namespace

void WinView::init() {
    ResultScreen::init();
    flag_ = getUI("imgFlagBg");
    // Starts at nothing so that unfurlFlag() has something to grow from.
    flag_->setScale(0);
}

void WinView::setData(const BattleResultData& result) {
    result_ = result;
    for (const char* name : {"nodeStar", "nodePrize", "imgGo"}) getUI(name)->setVisible(false);
    lowerTitle();
    unfurlFlag();
    run(sequence(wait(0.1f), call([] {
                     g_audioManager->stopMusic();
                     g_audioManager->playEffectByConfig("WAR_WIN_SOUND");
                 }),
                 wait(0.4f), call([this] { showDescription(); })));
}

void WinView::unfurlFlag() {
    flag_->setOrder(0);
    flag_->run(scaleTo(1, 1));
    const Vec2 middle = centreOf(*title_);
    addSceneEffect(title_, "eft_ui_43", {middle, 1});
    if (const std::string_view banner = bannerEffect(); !banner.empty())
        addSceneEffect(title_, banner, {.position = middle, .order = 10, .speed = 1.5f}, false);
}

// Stars 1, 2 and 3 pick entries 0, 1 and 2. A result without a star count passes for three, a raid
// has a banner of its own, and any count outside 1 to 3 gives an empty name, for which
// unfurlFlag() adds nothing.
std::string_view WinView::bannerEffect() const {
    constexpr std::string_view byStars[] = {"eft_ui_11", "eft_ui_09", "eft_ui_10"};
    if (isRaid()) return "eft_ui_67";
    std::int64_t stars = result_.star.value_or(3);
    if (battleKind() == BattleExpedition) stars = 2;
    if (battleKind() == BattleScore) stars = g_levelManager->getStar();
    return stars >= 1 && stars <= 3 ? byStars[stars - 1] : std::string_view();
}

void WinView::showDescription() {
    std::unique_ptr<ResultPanel> made = descriptionPanel();
    // The stars reach up into the flag.
    if (dynamic_cast<StarPanel*>(made.get())) stackY_ += 120;
    // The panel is moved away here, so its type has to be tested before this line.
    Node* panel = made ? stackTitled(std::move(made)) : nullptr;
    // Without a panel the title rises at once. A level battle reaches its prizes 1.75 seconds
    // after setData(): 0.1 + 0.4 + 1 + 0.25.
    run(sequence(wait(panel ? 1 : 0), call([this, panel] { raiseTitle(panel); }), wait(0.25f),
                 call([this] { showPrizes(); })));
}

void WinView::showPrizes() {
    if (battleKind() == BattlePlayer) return showPrompt();
    stackTitled(createNode_ccs<PrizePanel>());
    const bool robbery = battleKind() == BattleRobHoly;
    if (robbery) stackTitled(createNode_ccs<HolyPanel>());
    run(sequence(wait(robbery ? 2.2f : 1.2f), call([this] { showPrompt(); })));
}

ResultPanel* WinView::stackTitled(std::unique_ptr<ResultPanel> panel) {
    if (isRaid()) setPicture(*panel->getUI<Sprite>("imgTitle"), "ui/public/public_667.png");
    return stack(std::move(panel));
}

void WinView::goOn() {
    // These kinds leave at once, even when the result holds cards or drops. For the others cards
    // go before drops, so a result with both opens the cards.
    if (battleIs({BattleExpedition, BattleCorsair, BattleCorsairBoss, BattleEngergy, BattleScore,
                  BattleMiJing, BattlePlayer, BattleDailyCopy}))
        g_battleManager->exitBattleScene();
    else if (!result_.cardDrop.empty())
        showCards();
    else if (!result_.dropData.empty())
        showLayer<DropLayer>();
    else
        ResultScreen::goOn();
}

void WinView::showCards() {
    CardView* cards = g_sceneManager->showCCSView<CardView>(runningScene());
    // Without a card view there is nothing left to tap through, so the battle is left directly.
    if (!cards) return g_battleManager->exitBattleScene();
    cards->setData(result_);
    cards->setOrder(100);
}

}  // namespace earlier
