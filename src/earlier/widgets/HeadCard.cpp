#include "src/earlier/widgets/HeadCard.h"

#include "engine/data/Log.h"
#include "engine/render/Pictures.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/start/Armature.h"

namespace earlier {

namespace {

constexpr char placeholder[] = "ui/public/public_500.png";
constexpr char barPicture[] = "ui/battle/battle_ptn_jdt003.png";
constexpr char usualCode[] = "pet10002";
constexpr int mostPips = 5;

}  // namespace

HeadCard::HeadCard(const Pet* pet, int index, bool withHpBar, bool popsIn) : index_(index) {
    setSize(findPicture(placeholder).size);
    const Vec2 centre = centreOf(*this);
    addImage(this, placeholder, centre);
    iconBg_ = addImage(this, placeholder, centre);
    icon_ = addImage(this, placeholder, centre);

    moreEnergy_ = place(this, std::make_unique<Node>(), {size().width - 20, size().height - 20}, 1);
    moreEnergy_->addChild(getAnim("scene", "eft_ui_53"));
    moreLabel_ = addLabel(moreEnergy_, {.text = "+0", .size = 25, .outline = 1}, {});
    moreEnergy_->setVisible(false);

    if (withHpBar) {
        addImage(this, "ui/battle/battle_gtn_txty006.png", centre - Vec2{0, 60});
        hpBar_ = initBar(100, centre - Vec2{0, 66});
    }
    if (pet) {
        const Value base = pet->getBase();
        energyBar_ = newBar(1 + pet->getInitAng(), mostPips, centre - Vec2{0, 84}, popsIn);
        setIcon(
            *UIHelper::getIconResByCode(base.present() ? base["code1"].text() : usualCode, UIHelper::icon));
        if (base.present()) setIconBg(UIHelper::getIconBgResByQuality(base["quality"]));
    } else {
        logLine("HeadCard vo is nul");
    }
    const auto tapped = [this](const TouchEvent& touch) {
        if (touch.phase == TouchEvent::Ended && touch.stayedWithin(20)) func_(index_);
    };
    touch_ = listenToTouches(iconBg_, tapped, TouchArea::Capture);
}

ProgressBar* HeadCard::initBar(float value, Vec2 position, bool plain, Handler<std::string_view> onEnd) {
    const ProgressBar::Options options{
        .beh = barPicture,
        .pre = plain ? "ui/battle/battle_ptn_jdth004.png" : "ui/battle/battle_ptn_jdtl005.png",
        .mid = plain ? "" : "ui/battle/battle_ptn_jdtl006.png",
        .value = value,
        .func = std::move(onEnd)};
    return place(this, std::make_unique<ProgressBar>(options), position);
}

Node* HeadCard::newBar(int energy, int full, Vec2 position, bool popsIn) {
    showGlow(energy >= full);
    moreEnergy_->setVisible(energy > mostPips);
    if (energy > mostPips) moreLabel_->setText("+" + std::to_string(energy - mostPips));
    Node* bar = addImage(this, barPicture, position);
    for (int pip = 1; pip <= std::min(energy, mostPips); ++pip)
        addPip(bar, pip, popsIn && pip > shownEnergy_);
    shownEnergy_ = energy;
    return bar;
}

void HeadCard::addPip(Node* bar, int number, bool popsIn) {
    const auto before = static_cast<float>(number - 1);
    Sprite* pip = addImage(bar, "ui/battle/battle_002.png");
    pip->setAnchor(0, 0);
    pip->setPosition((pip->size().width + 3) * before + 5, 3);
    if (!popsIn) return;
    pip->setScale(0.1f);
    pip->run(sequence(wait(0.05f * before), scaleTo(0.1f, 1.1f), scaleTo(0.1f, 1)));
}

void HeadCard::showGlow(bool on) {
    if (!on) return discard(std::exchange(glow_, nullptr));
    if (glow_) return;
    glow_ = place(this, getAnim("other", "head_tip02"), centreOf(*this) + Vec2{0, 15}, -1);
    showGuide();
}

void HeadCard::updEnergyBar(int energy, int full, bool popsIn) {
    const Vec2 position = energyBar_ ? energyBar_->position() : Vec2();
    if (energyBar_) enValue_ = {energy, full};
    discard(energyBar_);
    energyBar_ = newBar(energy, full, position, popsIn);
}

void HeadCard::setBar(std::int64_t current, std::int64_t maximum, bool direct) {
    current = std::max<std::int64_t>(std::min(current, maximum), 0);
    hpValue_ = {current, maximum};
    const double percent =
        current > 0 ? 100 * static_cast<double>(current) / static_cast<double>(maximum) : 0;
    if (hpBar_) hpBar_->setValue(static_cast<float>(percent), {}, direct);
    const bool down = current == 0;
    if (std::exchange(isGray_, down) != down) whiteSprite(icon_, !down);
}

void HeadCard::setBarDirect(float value, float maximum) {
    if (hpBar_) hpBar_->setPercent(std::max(std::min(value, maximum), 0.f));
}

HeadCard& HeadCard::setTouch(bool on) {
    touch_->setTouchable(on);
    return *this;
}

void HeadCard::setIcon(std::string_view picture) {
    setPicture(*icon_, picture);
    icon_->setScale(0.95f);
}

void HeadCard::setIconBg(std::string_view picture) {
    setPicture(*iconBg_, picture);
}

void HeadCard::onEnter() {
    // Not at once: whoever adds the card places it afterwards.
    if (marks_ == Marks::Wanted) run(call([this] { showGuide(); }));
}

void HeadCard::showGuide() {
    if (!g_battleManager->needGuideShow || marks_ == Marks::Made) return;
    marks_ = running() ? Marks::Made : Marks::Wanted;
    if (!running()) return;
    const Vec2 spot = position() + Vec2{55, 50};
    guideRing_ = place(parent(), getAnim("scene", "eft_ui_56", "guangquan"), spot, 1000);
    guideHand_ = place(parent(), getAnim("scene", "eft_ui_56", "shou"), spot, 1001);
}

void HeadCard::removeGuide() {
    if (marks_ == Marks::Wanted) marks_ = Marks::Made;
    discard(guideRing_);
    discard(guideHand_);
}

}  // namespace earlier
