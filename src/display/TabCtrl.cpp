/*
 * Builds the tabs and switches between them. A released touch goes to changeId(), which asks the
 * handler, and setId() then records the tab and swaps the pictures. isInit_ lets the first choice
 * through whatever the handler answers, and setId() ends that state.
 */
#include "src/display/TabCtrl.h"

#include "engine/scene/Sprite.h"
#include "engine/scene/TouchPanel.h"
#include "src/display/Sprites.h"
#include "src/display/UILabel.h"

namespace {

// Two words that would become too small side by side stand one over the other.
void fitCaption(Label* label, float width) {
    constexpr float smallest = 16;
    bool canWrap = label->text().find(' ') != std::string::npos;
    // The size that would fit is fontSize * width / label width: 20 * 100 / 140 is about 14.3,
    // below 15.5, so the caption wraps at 16; a label 125 wide would need 16 and stays on one
    // line.
    if (canWrap && label->fontSize() * width < (smallest - 0.5f) * label->size().width) {
        label->setFontSize(smallest);
        label->setBox(width);
        label->setAlign(Align::Center);
    }
    fitWidth(label, width);
}

}  // namespace

void TabCtrl::setList(std::string_view selected, std::string_view unselected,
                      const std::vector<std::string>& captions, std::function<bool(int)> handler,
                      float letterSpacing) {
    luaFunction_ = std::move(handler);
    for (const std::string& caption : captions) {
        int id = static_cast<int>(tabAry_.size());
        auto* panel = add<TouchPanel>(findGamePicture(selected).size);
        panel->setPosition(step_ * static_cast<float>(id));
        Vec2 middle{panel->size().width / 2, panel->size().height / 2};
        tabAry_.push_back({panel, addSprite(panel, selected, middle), addSprite(panel, unselected, middle)});
        panel->onTouch = [this, id](TouchPhase phase, const Touch&) {
            if (phase == TouchPhase::Release) changeId(id);
        };
        auto* label = panel->addAt<UILabel>(1, caption, 20.0f);
        label->setLetterSpacing(letterSpacing);
        fitCaption(label, panel->size().width - 20);
        label->setPosition(middle - Vec2{0, label->lineCount() > 1 ? 3.0f : 0});
    }
    // Comes last, because setId() swaps the pictures only of tabs that exist.
    changeId(choose_);
}

void TabCtrl::changeId(int id) {
    // Asked before isInit_ is read: a handler that calls setId() itself and answers false keeps
    // its own choice.
    bool agreed = luaFunction_ && luaFunction_(id);
    if (agreed || isInit_) setId(id);
}

void TabCtrl::setId(int id) {
    choose_ = id;
    isInit_ = false;
    for (std::size_t i = 0; i < tabAry_.size(); ++i) {
        bool current = static_cast<int>(i) == id;
        tabAry_[i].normalNode->setVisible(current);
        tabAry_[i].disabledNode->setVisible(!current);
    }
}

// Reaches only the tabs made so far, so it belongs after setList().
void TabCtrl::setSwallowTouches(bool on) {
    for (const Tab& tab : tabAry_) tab.panel->setSwallowTouches(on);
}
