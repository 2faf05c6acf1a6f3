/*
 * Keeps the layers that icons are built from and decides what a tap does. A derived icon calls
 * start() with its table row, which empties frame, picture and extras, and then shows the new
 * ones. Marks such as balls, stripe and caption hang on the icon itself, so start() leaves them,
 * and each is replaced only by its own next call. The row that start() keeps also gives the
 * caption its name and lets a tap open the pop-up.
 */
#include "src/app/widgets/Icon.h"

#include "engine/scene/Sprite.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/display/BoxLabel.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/ClintEnum.h"

namespace {

constexpr Size touchArea{80, 80};
// Named icons stand as close as 100 points.
constexpr Size captionBox{92, 48};
constexpr int ballOrder = 2;
constexpr int stripeOrder = 3;
constexpr int countOrder = 5;
constexpr int touchOrder = 10;
constexpr int glowOrder = 10;

}  // namespace

// All three have the same order, so they are drawn as they are added: frame, picture, extras.
Icon::Icon() : quality_(add<Sprite>()), picture_(add<Sprite>()), extras_(add<Node>()) {
    auto* area = addAt<UIBlank>(touchOrder, touchArea);
    area->setSwallowTouches(false);
    area->luaFun = makeA3Handler(this, &Icon::tap);
}

void Icon::tap() {
    // A listener replaces the pop-up altogether, and it is called even when the icon shows
    // nothing.
    if (luaFun_)
        luaFun_(funVal_);
    else if (!row_.isAbsent())
        openInfo();
}

void Icon::setEventListener(Handler<const Value&> handler, const Value& value) {
    luaFun_ = std::move(handler);
    funVal_ = value;
}

void Icon::selected(bool on) {
    // The glow is made at the first selection and afterwards only shown or hidden, so icons never
    // selected don't pay for it.
    if (on && !glow_) {
        glow_ = addChild(SpineManager::createSelectionGlow(), glowOrder);
    }
    if (glow_) glow_->setVisible(on);
}

void Icon::start(const Value& row) {
    row_ = row;
    showFrame("");
    showPicture("");
    extras_->removeAllChildren();
}

void Icon::showFrame(std::string_view name) {
    showGamePicture(quality_, name, true);
}

void Icon::showEvolution(int evolution) {
    constexpr int last = 33;
    // Evolution 40 gets the frame of 33, and a negative one that of 0.
    showFrame(LuaUtil::tupoImg(std::clamp(evolution, 0, last)));
}

void Icon::showPicture(std::string_view name) {
    showGamePicture(picture_, name);
}

void Icon::mark(NodeRef<Node>& last, std::unique_ptr<Node> next, Vec2 place, int order) {
    if (last) last->remove();
    last = addChild(std::move(next), order);
    last->setPosition(place);
}

void Icon::showBalls(int evolution) {
    std::unique_ptr<Node> row = UiUtil::getCardBallNode(evolution);
    // Nearly undoes the icon's own scale: at 0.9 the balls get 1.1, together 0.99. The scale is
    // read now, so the icon must be scaled before this call.
    row->setScale(2 - scaleX());
    // Read before the move, after which `row` is null.
    Vec2 place = row->position();
    mark(balls_, std::move(row), place, ballOrder);
}

void Icon::addStripe(std::string_view name, float scale) {
    std::string file = "res/common/uiPublicText/" + LuaUtil::language + "/" + std::string(name);
    std::unique_ptr<Sprite> stripe = LuaUtil::newSprite(file);
    stripe->setScale(scale);
    stripe->setRotation(-45);
    mark(stripe_, std::move(stripe), {-40, 40}, stripeOrder);
}

void Icon::setDiscount(std::string_view name) {
    addStripe(name, 0.8f);
}

void Icon::setIconName(int colourIndex) {
    showName(LuaUtil::getColorByBasic(colourIndex));
}

void Icon::showName(Color color) {
    std::string name = rowName(row_);
    setCaption(WBLabelTTF::newTTFLabel({.text = name, .size = 19, .color = color}));
}

void Icon::setCaption(std::unique_ptr<Label> label) {
    label->setOutline(UILabel::outline);
    label->setAlign(Align::Center);
    fitBox(label.get(), captionBox);
    label->setAnchor(0.5f, 1);
    // Two lines begin higher, to stay clear of the row of icons below.
    float top = label->lineCount() > 1 ? -50 : -60;
    mark(caption_, std::move(label), {0, top}, 0);
}

void Icon::setCount(const Value& count) {
    if (count.empty()) return;
    if (!count_) {
        count_ = addAt<UILabel>(countOrder, "", 22.0f);
        // It stands on the picture, which may be as bright as it is.
        count_->setOutline(UILabel::outline, 2);
        // Anchored at its lower right corner, so longer numbers grow to the left.
        count_->setAnchor(1, 0);
        count_->setPosition(35, -40);
    }
    count_->setText(count.text());
    // Fitted after the text is set, as the width depends on it; 76 points reach from 35 back to
    // -41.
    fitWidth(count_, 76);
}

Icon* addAwardIcon(Node* parent, const AwardEntry& award, bool withCount) {
    switch (award.type) {
        case ClintEnum::item:
            return parent->add<ItemIcon>(award.id, withCount ? Value(award.num) : Value());
        case ClintEnum::card:
            return parent->add<CardIcon>(award.id, award.addValue);
        case ClintEnum::equip:
            return parent->add<EquipIcon>(award.id);
        case ClintEnum::zhouyin:
            return parent->add<BloodIcon>(award.id);
        default:
            // An unknown kind still gives an icon, so callers can place the result without a
            // check. It has no row, and its tap does nothing.
            return parent->add<Icon>();
    }
}
