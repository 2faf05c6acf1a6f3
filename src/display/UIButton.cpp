/*
 * Turns the phases of a touch into a click sound, a shrink and at last the action. The constructor
 * ties onTouch to press, setButtonEndEventByUI ties it to pressPlain instead, and both run the
 * same stored action on a release. While a button is shrunk, its true scale lies in scale_, so
 * whatever ends a touch has to pass through restore.
 */
#include "src/display/UIButton.h"

#include <cmath>
#include <utility>

#include "src/display/AudioManager.h"
#include "src/display/UILabel.h"

namespace {

constexpr float dragDistance = 30;
constexpr int dragMoves = 10;
// What a title leaves free of its button's width.
constexpr float titleMargin = 20;

}  // namespace

UIButton::UIButton(std::string_view normal, std::string_view title, Color titleColor, float fontSize)
    : UIButton(normal, std::string_view(), std::string_view()) {
    if (!title.empty()) setTitle(title, titleColor, fontSize);
}

UIButton::UIButton(std::string_view normal, std::string_view pressed, std::string_view disabled)
    : Button(normal, pressed, disabled, true) {
    onTouch = [this](TouchPhase phase, const Touch&) { press(phase); };
}

void UIButton::setTitle(std::string_view text) {
    // The first text goes through the longer form, which sets hasTitle_ before it calls back here;
    // if it were set later, the two would call each other without end.
    if (!hasTitle_) return setTitle(text, COLOR_CHUN_WHITE);
    title()->setText(text);
    fitTitle();
}

void UIButton::setTitle(std::string_view text, Color color, float fontSize) {
    Label* label = title();
    label->setFont(UILabel::gameFont);
    label->setFontSize(fontSize);
    label->setOutline(UILabel::outline);
    label->setColor(color);
    hasTitle_ = true;
    setTitle(text);
}

void UIButton::setClosed(bool closed) {
    setEnabled(!closed);
    setColor(closed ? COLOR_GRAYTxt : Color{});
}

void UIButton::setSize(Size size) {
    Button::setSize(size);
    fitTitle();
}

void UIButton::fitTitle() {
    if (hasTitle_) fitWidth(title(), size().width - titleMargin);
}

void UIButton::shrink(float share) {
    scale_ = {scaleX(), scaleY()};
    setScale(scaleX() * share, scaleY() * share);
}

// Empties scale_ as it reads it, so a second call, as in press after onTouchUp, changes nothing.
void UIButton::restore() {
    if (const auto scale = std::exchange(scale_, {})) setScale(scale->x, scale->y);
}

// At its full size, or a press on its edge would count as left outside.
void UIButton::onTouchUp(const Touch& touch) {
    restore();
    Button::onTouchUp(touch);
}

void UIButton::press(TouchPhase phase) {
    if (phase == TouchPhase::Down) {
        AudioManager::playEffect("res/sound/ui_click.mp3");
        start_ = worldPosition();
        if (!noScale) shrink(0.9f);
        return;
    }
    Vec2 way = worldPosition() - start_;
    // Measures the way of the button itself, as when its list scrolls: 12 across and 35 down count
    // as 35, so the full size comes back and a release there does nothing. Only the distance at
    // the release decides, so a button that is back within 30 still acts.
    float moved = std::max(std::fabs(way.x), std::fabs(way.y));
    if (phase == TouchPhase::Move) {
        if (moved > dragDistance) restore();
        return;
    }
    restore();
    if (phase == TouchPhase::Release && moved < dragDistance) callLuaFun_();
}

void UIButton::setButtonEndEventByUI(Handler<> action) {
    callLuaFun_ = std::move(action);
    onTouch = [this](TouchPhase phase, const Touch&) { pressPlain(phase); };
}

void UIButton::pressPlain(TouchPhase phase) {
    if (phase == TouchPhase::Down) {
        shrink(0.8f);
    } else if (phase != TouchPhase::Move) {
        restore();
        if (phase == TouchPhase::Release) callLuaFun_();
    }
}

UIButton* addButton(Node* parent, std::string_view picture, std::string_view title, Vec2 place,
                    Handler<> action) {
    auto* button = parent->add<UIButton>(picture, title);
    button->setPosition(place);
    button->setButtonEndEvent(std::move(action));
    return button;
}

UIBlank::UIBlank(Size size, Vec2 anchor) : TouchPanel(size) {
    setAnchor(anchor.x, anchor.y);
    onTouch = [this](TouchPhase phase, const Touch& touch) {
        // With 9 moves it is still a tap, with 10 no more. luaFun is read at the release, so it
        // may be set after construction.
        if (phase == TouchPhase::Release && touch.moves < dragMoves) luaFun();
    };
}

UIBlank* addTapArea(Node* parent, Size size, Vec2 place, Handler<> tapped) {
    auto* area = parent->add<UIBlank>(size);
    area->setPosition(place);
    area->setSwallowTouches(false);
    area->luaFun = std::move(tapped);
    return area;
}
