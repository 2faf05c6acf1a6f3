/*
 * Celebrates a hero's step by setting two columns of values side by side, old on the left and new
 * on the right. Each column is drawn from a Standing, which is a title, a colour and the attribute
 * points. For an evolution both are worked out from the hero as it is now; for a transfiguration
 * the left one comes with the opening data. The hero must already have taken the step when the
 * window opens.
 */
#include "src/app/views/Card/TupoEffectNode.h"

#include "src/app/widgets/ScrollingBackground.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/CardText.h"

// The shift goes into title, colour and points alike: for a hero at `evoLv` 5, a shift of -1 gives
// "+4" with the colour and points that belong to it.
TupoEffectNode::Standing TupoEffectNode::Standing::atEvolution(const DOCardObject& hero, int evolutionShift) {
    int evolution = hero.evoLv + evolutionShift;
    return {rowName(hero.getCSV()) + "+" + std::to_string(evolution), LuaUtil::getTupoColor(evolution),
            HeroGrowth::points(hero, evolutionShift)};
}

TupoEffectNode::Standing TupoEffectNode::Standing::transfigured(const DOCardObject& hero) {
    Standing standing = atEvolution(hero, 0);
    // Only the title is replaced. A hero that has reached no step keeps the name with its
    // evolution.
    if (Value step = HeroGrowth::reachedStep(hero); step.present()) standing.title = stepTitle(step);
    return standing;
}

TupoEffectNode::TupoEffectNode(const ViewData& data) {
    isShowTitle = false;
    add<ScrollingBackground>();
    // The tap area is made before the hero is looked up, so the window can be closed even when the
    // id finds no hero.
    addAt<UIBlank>(1, Size{Display::width, Display::height}, Vec2{})->luaFun = [this] {
        display.closeView(this);
    };
    auto hero = cardModeData.roleCardList.get(data["cardId"].integer());
    if (!hero) return;

    addHero(*hero);
    addText(this, text(Text::evolved), 48, {Display::cx, 1020}, 0.5f, COLOR_JINSE);

    // Any `type` other than "bianshen" is shown as an evolution, and `before` is not read then.
    bool transfigured = data["type"].view() == "bianshen";
    addSprite9(this, "public_twoFrame.png", {600, 260}, {Display::cx, 340});
    addColumn(transfigured ? data.get<Standing>("before") : Standing::atEvolution(*hero, -1), 165,
              COLOR_CHUN_WHITE);
    addSprite(this, "public_arrow2.png", {Display::cx, 325});
    addColumn(transfigured ? Standing::transfigured(*hero) : Standing::atEvolution(*hero, 0), 475,
              COLOR_QUALITY_B);
    addText(this, text(Text::tapToGoOn), 22, {Display::cx, 175}, 0.5f);
}

void TupoEffectNode::addHero(const DOCardObject& hero) {
    addPlaced(this,
              SpineManager::createAndPlay("res/commonNo/effect/publicEffect/publicEffect_baoQi", "play"),
              {Display::cx, 700});
    addPlaced(this, SpineManager::createSpineBySkin(hero.skin), {Display::cx, 550}, 0)
        ->run(scaleTo(0.3f, 0.8f));

    AudioManager::playEffect("res/sound/ui_evole.mp3");
    std::string voice = voiceOf(hero.skin);
    // The voice follows the fanfare after a delay of 1 and is left out when the skin has none.
    if (!voice.empty()) after(this, 1, [voice] { AudioManager::playEffect(voice); });
}

// `x` is the middle of the column: names begin 110 to its left and values end 110 to its right, so
// the column at 165 runs from 55 to 275.
void TupoEffectNode::addColumn(const Standing& standing, float x, Color valueColor) {
    constexpr float half = 110;
    fitWidth(addText(this, standing.title, 24, {x, 432}, 0.5f, standing.color), 2 * half + 20);

    float y = 382;
    auto addRow = [&](const std::string& name, double value, Color color) {
        addText(this, captionOf(name), 20, {x - half, y}, 0, COLOR_GRAYBROWN);
        fitWidth(addText(this, Value(value).text(), 22, {x + half, y}, 1, color), 130);
        y -= 42;
    };
    // Power is the plain sum of the rows above it: values of 300, 200 and 50 give 550.
    double power = 0;
    for (const Attribute& attribute : standing.points) {
        addRow(attribute.name(), attribute.value, valueColor);
        power += attribute.value;
    }
    addRow(text(Text::power), power, COLOR_CHUN_WHITE);
}
