/*
 * Builds a hero with a burst of light and plays both when the view is entered. Figure and labels
 * hang on one node, so that scaling it makes them grow together. The growth lasts as long as the
 * burst, after which revealed() is called. The two derived classes differ in figure, layout and
 * the moment from which a tap closes them.
 */
#include "src/app/views/Info/Showcase.h"

#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/InfoText.h"

namespace {

constexpr Size everywhere{2000, 2000};

// Without the place and size that the skin's row gives it elsewhere, and the same in review mode.
SpineManager::Figure plainFigure(const Value& data) {
    // A given skinId wins; otherwise the card's row names the default skin.
    Value skin = data["skinId"].present() ? data["skinId"] : tableRow("card", data["cardId"])["skinDefault"];
    return SpineManager::createAndPlay(
        "res/commonNo/effect/card/" + tableRow("skin", skin)["className"].text(), "stand");
}

// A skin that is not known has no figure for the hero's texts to stand around.
Value cardOfKnownSkin(const Value& data) {
    return tableRow("skin", data["skinId"]).empty() ? Value() : data["cardId"];
}

}  // namespace

Showcase::Showcase(const Value& card, std::unique_ptr<SkeletonNode> figure, const Look& look) {
    if (look.withTitle) addTitle(this, text(Text::newSkin), {320, 1000});
    showAction_ = addPlaced(this, SpineManager::create("res/commonNo/effect/battle/show"), look.burstPlace);
    hero_ = addPlaced(this, std::make_unique<Node>(), {320, 490}, 0);
    hero_->addChild(std::move(figure));
    // Without a card row there are no labels. An empty card is passed on purpose when the skin is
    // unknown.
    if (const Value row = tableRow("card", card); !row.empty()) addLabels(row, look.gapAboveRoles);
}

void Showcase::addLabels(const Value& cardConfig, float gapAboveRoles) {
    constexpr float size = 30;
    // Colours are counted from aptitude 11, so that aptitude 13 asks for colour 2.
    Color quality = LuaUtil::getColorByBasic(cardConfig["aptitude"].number() - 11);
    addText(hero_, rowName(cardConfig), size, {10, 545}, 0.5f, quality);

    addText(hero_, text(Text::aptitude), size, {-250, 420}, 1, COLOR_JINSE);
    addText(hero_, cardConfig["aptitude"].text(), size, {-250, 380}, 1, quality);

    // The gap moves only the heading. With 40 it stands at 140, y goes back to 100, and the roles
    // follow at 60, 20 and so on, as they do without a gap.
    float y = 100 + gapAboveRoles;
    addText(hero_, text(Text::heroRoles), size, {350, y}, 1, COLOR_JINSE);
    y -= gapAboveRoles;
    for (const std::string& role : heroRoles(cardConfig)) addText(hero_, role, size, {350, y -= 40}, 1);
}

void Showcase::onEnter() {
    double seconds = showAction_->play("tanchu", false);
    hero_->run(scaleTo(static_cast<float>(seconds), 0.8f));
    after(this, seconds, [this] {
        showAction_->play("xunhuan");
        revealed();
    });
}

ShowHeroSkinNode::ShowHeroSkinNode(const ViewData& data)
    : Showcase(data["cardId"], plainFigure(data),
               {{Display::cx, Display::cy}, data["skinId"].present(), 40}) {
    // The presence of withoutBars decides, not its value.
    isShowTitle = isShowFoot = !data["withoutBars"].present();
    addTapArea(this, everywhere, {Display::cx, Display::cy}, [this] {
        display.closeView(this);
    })->setSwallowTouches(true);
}

ShowHeroSkinNodeDrew::ShowHeroSkinNodeDrew(const ViewData& data)
    : Showcase(cardOfKnownSkin(data), SpineManager::createSpineBySkin(data["skinId"]),
               {{320, 640}, true, 0}) {}

// The tap area is made here and not in the constructor, so nothing can close the view while the
// hero grows.
void ShowHeroSkinNodeDrew::revealed() {
    addTapArea(this, everywhere, {Display::cx, 65}, [this] { display.closeView(this); });
}
