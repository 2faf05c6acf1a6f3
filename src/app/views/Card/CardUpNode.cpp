/*
 * Holds the board on which a hero is trained: a strip of tabs, and the panels behind them.
 * chooseTab refuses a tab, shows it at once or, for the transfiguration, asks the server first and
 * switches when the reply is there. Panels are made when first needed, kept in panels_ under their
 * tab, and shown or hidden together by upShow. Without a hero for the given id, only the empty
 * board is drawn.
 */
#include "src/app/views/Card/CardUpNode.h"

#include "src/app/views/Card/CardBianshengNode.h"
#include "src/app/views/Card/CardCriSkillNode.h"
#include "src/app/views/Card/CardEvoNode.h"
#include "src/app/views/Card/CardLvUpNode.h"
#include "src/app/views/Card/CardSkillUpNode.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/card/CardModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/FeatureGate.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/display/TabCtrl.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/CardText.h"

namespace {

enum Tab { LevelTab, SkillsTab, UniqueSkillTab, TransfigurationTab, TalentTab };

// Indexed by the values of Tab, so the rows must keep the order of the enum.
constexpr struct {
    int caption;
    const char* feature;  // whose level opens the tab
} tabs[] = {{Text::heroLevel, ""},
            {Text::skillsTab, Unlock::skills},
            {Text::uniqueSkillTab, Unlock::uniqueSkill},
            {Text::transfigurationTab, Unlock::transfiguration},
            {Text::talentTab, nullptr}};

// The dot on a tab, while the hero can take a step there.
template <bool (DOCardObject::*canGrow)() const>
struct TabRed : RedDotNode {
    // The check is fixed by the template argument, and the function holds its own share of the
    // hero.
    explicit TabRed(std::shared_ptr<DOCardObject> hero) : RedDotNode([hero] { return (*hero.*canGrow)(); }) {}
};

}  // namespace

class CardTupoTabRed : public TabRed<&DOCardObject::isLvTupo> {
    using TabRed::TabRed;
};
class CardSkillTabRed : public TabRed<&DOCardObject::isSkillLv> {
    using TabRed::TabRed;
};
class CardCriSkillTabRed : public TabRed<&DOCardObject::isCris> {
    using TabRed::TabRed;
};

CardUpNode::CardUpNode(const ViewData& data)
    : hero_(cardModeData.roleCardList.get(data["cardId"].integer())) {
    addBoard(this, {610, 900}, text(Text::trainHero), HelpRow::heroGrowth);
    if (!hero_) return;

    std::vector<std::string> captions;
    for (const auto& tab : tabs) captions.push_back(text(tab.caption));
    tabCtrl_ = addTabs(this, {100, 957}, captions, [this](int tab) { return chooseTab(tab); });
    for (int tab = LevelTab; tab <= TalentTab; ++tab)
        addFeatureLock(tabCtrl_->tabAry()[tab].panel, tabs[tab].feature, {93, 44}, 0.55f);
    addBadges();

    GuideRegister::registerBtn(tabCtrl_->tabAry()[SkillsTab].panel, "cardSkillUp");
    GuideRegister::registerAction(this, "changeSkill", [this] { tabCtrl_->changeId(SkillsTab); });
    listen(this, CardLvUpNode::levelledEvent, [this] { celebrateLevel(); });

    // Only 1 to 4 changes the tab here. The call comes last, when locks, badges and listeners are
    // in place.
    int first = toInt(data["tab"]);
    if (first > LevelTab && first <= TalentTab) tabCtrl_->changeId(first);
}

void CardUpNode::addBadges() {
    const auto& strip = tabCtrl_->tabAry();
    strip[LevelTab].panel->addAt<CardTupoTabRed>(2, hero_)->putOnCorner();
    strip[SkillsTab].panel->addAt<CardSkillTabRed>(2, hero_)->putOnCorner();
    strip[UniqueSkillTab].panel->addAt<CardCriSkillTabRed>(2, hero_)->putOnCorner();
}

// The result tells the strip whether to move to the tab that was tapped.
bool CardUpNode::chooseTab(int tab) {
    // Stands before the feature check, since the row of this tab has no feature to look up.
    if (tab == TalentTab) {
        display.showTip(text(Text::notOpenYet));
        return false;
    }
    if (!isOpenOrTell(tabs[tab].feature)) return false;
    if (tab == TransfigurationTab) {
        openTransfiguration();
        // The strip stays where it is for now; openTransfiguration moves it when the reply comes.
        return false;
    }
    if (!panels_.contains(tab)) addPanels(tab);
    upShow(tab);
    return true;
}

void CardUpNode::addPanels(int tab) {
    // Two panels share this tab. Their isDue tests are opposites, so at any level just one of them
    // is due: with an evolution level of 20, the first up to 19 and the other from 20 on.
    if (tab == LevelTab) {
        panels_.emplace(tab, add<CardLvUpNode>(hero_));
        panels_.emplace(tab, add<CardEvoNode>(hero_));
    }
    if (tab == SkillsTab) panels_.emplace(tab, add<CardSkillUpNode>(hero_));
    if (tab == UniqueSkillTab) panels_.emplace(tab, add<CardCriSkillNode>(hero_));
}

// Only the server knows the hero's potential, so this tab opens with its reply.
void CardUpNode::openTransfiguration() {
    request(this, "getBsByCardUid", {{"cardUid", hero_->roleCardId}}, [this](const Value& reply) {
        // Made at the first reply only; later openings reuse the panel and just refresh its
        // potential.
        if (!transfiguration_)
            panels_.emplace(TransfigurationTab, transfiguration_ = add<CardBianshengNode>(hero_));
        // Handed over before upShow, so the panel does not appear with an outdated amount.
        transfiguration_->takePotential(reply);
        tabCtrl_->setId(TransfigurationTab);
        upShow(TransfigurationTab);
    });
}

void CardUpNode::upShow(int tab) {
    // Visits all the panels, because one tab can own more than one and those of the other tabs
    // must be hidden.
    for (auto [own, panel] : panels_) panel->isShow(own == tab);
}

void CardUpNode::celebrateLevel() {
    AudioManager::playEffect("res/sound/ui_cardLv.mp3");
    // Placed from the same constant as the figure in CardLvUpNode, 110 above its feet, so the
    // effect follows if that place is changed.
    addChild(SpineManager::createPlayOnece("res/commonNo/effect/publicEffect/shengji", "play"), 1)
        ->setPosition(CardLvUpNode::feet + Vec2{0, 110});
}
