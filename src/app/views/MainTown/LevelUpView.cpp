#include "src/app/views/MainTown/LevelUpView.h"

#include "src/common/ClientHooks.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Display.h"
#include "src/display/SpineManager.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr float wrapWidth = 440;

}  // namespace

LevelUpView::LevelUpView() : lv(roleInfoModeData.level) {
    add<TouchShade>(180);
    effect = addChild(SpineManager::create("publicEffect_userLv"));
    effect->setPosition(middle);
}

void LevelUpView::onEnter() {
    AudioManager::playEffect("res/sound/ui_userLv.mp3");
    TimeLiteA3::delayCall(effect->play("play", false), makeA3Handler(this, &LevelUpView::update));
}

void LevelUpView::update() {
    effect->play("play2");
    auto* anywhere = add<UIBlank>(Size{2000, 2000});
    anywhere->setPosition(middle);
    anywhere->onTap = [this] { remove(); };

    Value row = JsonManager::getJsonById("level", lv);
    const std::pair<std::string, float> lines[] = {
        {JsonManager::getText(40235) + "!!!", 30}, {"Lv." + std::to_string(lv), 26},
        {JsonManager::getText(40236), 30},         {row[LuaUtil::languageColumn("method_")].text(), 26},
        {JsonManager::getText(40237), 30},         {row[LuaUtil::languageColumn("next_")].text(), 26},
    };
    float y = middle.y + 60;
    for (const auto& [text, size] : lines) {
        auto* label = add<UILabel>(text, size);
        label->setAnchor(0, 1);
        label->setPosition(middle.x - wrapWidth / 2, y);
        if (label->size().width > wrapWidth) label->setBox(wrapWidth);
        y -= std::max(label->size().height, size) + 10;
    }
}

void LevelUpView::onExit() {
    hooks.gotoGuide(roleInfoModeData.level);
}
