/*
 * Builds a pet card from stacked pictures and labels and reports taps and swipes on it. The
 * constructor creates the parts once and setCard fills them, so calling setCard again shows
 * another pet on the same parts. onTouch gathers a direction while the finger moves and hands it
 * to listener_ at the end: 1 for a swipe to the right, -1 to the left, 0 for a tap.
 */
#include "src/earlier/widgets/ComHead.h"

#include "engine/data/Log.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/widgets/AtlasLabel.h"

namespace earlier {

ComHead::ComHead(const Pet& pet, float scale, bool noTouch, bool grey)
    : bg_(add<Sprite>()),
      icon_(add<Sprite>()),
      frame_(addImage(this, "pet/comCard/Card_bg_01.png")),
      quality_(addImage(this, "ui/public/public_043.png", {-125, 227}, 2)),
      power_(addAt<AtlasLabel>(2, "", "pet/comCard/number.png", Size{24, 28})),
      attack_(addLabel("", {-100, -223})),
      hp_(addLabel("", {-35, -223})),
      defence_(addLabel("", {35, -223})),
      name_(addLabel("", {0, 227}, 25)) {
    addLabel("no mag", {100, -223});
    power_->setAnchor(0.5f, 0.5f);
    power_->setPosition(0, 160);
    setCard(pet, grey);
    setScale(scale);
    if (!noTouch) listenToTouches(frame_, [this](const TouchEvent& touch) { onTouch(touch); });
}

Label* ComHead::addLabel(std::string_view text, Vec2 position, float fontSize) {
    Label* label = place(this, std::make_unique<Label>(text, fontSize, "Arial"), position, 1);
    label->setAnchor(0.5f, 0.5f);
    return label;
}

void ComHead::setCard(const Pet& pet, bool grey) {
    const Value base = pet.getBase();
    const std::string code = base["code1"].text();
    bg_->setVisible(bg_->setPicture("pet/comCard/Card_qu_" + base["quality"].text() + ".png"));
    if (code.empty()) logLine(base["ID"].text() + "不存在code1[pet.json]");
    // Without a code no picture is tried and the icon is hidden.
    icon_->setVisible(!code.empty() && icon_->setPicture(UIHelper::cardPicture(code)));
    UIHelper::showQuality(*quality_, toInt(base["quality"]));
    power_->setString(std::to_string(pet.getPower()));
    attack_->setText(formatNum(pet.getAtk()));
    hp_->setText(formatNum(pet.getHp()));
    defence_->setText(formatNum(pet.getDef()));
    name_->setText(base["name"].text() + (pet.getGrade() != 0 ? "+" + std::to_string(pet.getGrade()) : ""));
    setShade(grey ? Shade::Grey : Shade::None);
}

// The labels have no part in this and keep their colours on a grey card.
void ComHead::setShade(Shade shade) {
    for (Sprite* picture : {frame_, icon_, bg_, quality_}) picture->setShade(shade);
    power_->setShade(shade);
}

std::string ComHead::formatNum(const Value& number) {
    const double value = number.number();
    // Cut, not rounded: 123456 gives "12w" and 45678 gives "45k". Both limits are exclusive, so
    // 100000 is still "100k" and 10000 is left whole.
    if (value > 100000) return Value(std::floor(value / 10000)).text() + "w";
    if (value > 10000) return Value(std::floor(value / 1000)).text() + "k";
    return Value(value).text();
}

void ComHead::onTouch(const TouchEvent& touch) {
    constexpr float swipe = 30;
    const float way = touch.position.x - touch.start.x;
    // Moving back does not undo a swipe: 40 to the right and then back to 10 still counts as 1.
    // Only going more than 30 to the other side changes it.
    if (touch.phase == TouchEvent::Moved && std::fabs(way) > swipe) direction_ = way > 0 ? 1 : -1;
    if (touch.phase == TouchEvent::Began || touch.phase == TouchEvent::Moved) return;
    // Takes the direction and clears it, so that the next touch starts out as a tap.
    const int direction = std::exchange(direction_, 0);
    // A touch that a list has taken over is no tap.
    if (touch.phase == TouchEvent::Cancelled && direction == 0) return;
    if (listener_) g_audioManager->dispatchClickSoundEvent();
    listener_(direction);
}

}  // namespace earlier
