/*
 * Celebrates a new level in two steps: onEnter plays the sound and the opening animation, and once
 * that has ended, update() starts the second animation, adds the texts and lets a tap close the
 * view. Until then no tap area exists. The labels are laid out before the pane gets its size,
 * which depends on their height.
 */
#include "src/app/views/MainTown/LevelUpView.h"

#include "src/common/ClientHooks.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/MainTownText.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
// What the ribbon leaves between its ends.
constexpr float wrapWidth = 400;
constexpr float top = 564;
constexpr float ribbonFoot = 446;

}  // namespace

// The level is kept as it is now, so the texts match it even if the player's level changes during
// the animation.
LevelUpView::LevelUpView() : lv_(roleInfoModeData.level) {
    add<TouchShade>(180);
    effect_ = addChild(SpineManager::create("publicEffect_userLv"));
    effect_->setPosition(middle);
}

void LevelUpView::onEnter() {
    AudioManager::playEffect("res/sound/ui_userLv.mp3");
    after(this, effect_->play("play", false), [this] { update(); });
}

void LevelUpView::update() {
    effect_->play("play2");
    auto* anywhere = add<UIBlank>(Size{2000, 2000});
    anywhere->setPosition(middle);
    anywhere->luaFun = [this] {
        remove();
        hooks.gotoGuide(roleInfoModeData.level);
    };

    Value row = tableRow("level", lv_);
    struct Line {
        std::string text;
        float size;
        float gap;  // to the next one
    };
    // The first two stand on the ribbon.
    const Line lines[] = {
        {text(Text::levelUp) + "!!!", 30, 2}, {"Lv." + std::to_string(lv_), 26, 42},
        {text(Text::thisLevelBrings), 30, 8}, {row[LuaUtil::languageColumn("method_")].text(), 26, 22},
        {text(Text::nextHeading), 30, 8},     {row[LuaUtil::languageColumn("next_")].text(), 26, 0},
    };
    // Added before the texts so as to lie beneath them; its size and place are filled in at the
    // end.
    Node* pane = addSprite9(this, "uiMainActive/active_pane.png", {}, {});
    auto* showTxt = add<Node>();
    float y = 0;
    for (const Line& line : lines) {
        auto* label = showTxt->add<UILabel>(line.text, line.size);
        label->setAnchor(0, 1);
        label->setPosition(0, y);
        // Wrapping has to come before the height is read below, since a wrapped label is higher.
        if (label->size().width > wrapWidth) label->setBox(wrapWidth);
        // The font size is the least height, so even an empty text keeps its line. A label 32 high
        // with a gap of 2 moves y from 0 to -34.
        y -= std::max(label->size().height, line.size) + line.gap;
    }
    showTxt->setPosition(middle.x - wrapWidth / 2 + 10, top);
    // The lines under the ribbon would get lost in the town that shows through.
    float foot = top + y - 20;
    // The pane reaches from the ribbon's foot to 20 below the last line. With y at -300, foot is
    // 244, the height 202 and the middle 345.
    pane->setSize(wrapWidth + 60, ribbonFoot - foot);
    pane->setPosition(middle.x, (ribbonFoot + foot) / 2);
}
