/*
 * Draws one digit through a clipping window and rolls it by moving a strip of three pictures. Both
 * public calls set what is wanted and start roll() if no step is running; otherwise the callback
 * at the end of the running step picks it up. The flag isInStep_ thus keeps a single chain of
 * steps going.
 */
#include "src/app/views/Activity/LuckyCat/ActiveLuckyCatNumNode.h"

#include <utility>

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"
#include "src/display/Sprites.h"

namespace {

constexpr Size window{65, 130};
constexpr Vec2 middle{window.width / 2, window.height / 2};
constexpr float cellPitch = 120;
constexpr float spinStepSeconds = 0.1f;
constexpr int stepsToStop = 6;
constexpr float stopSeconds = 0.5f;

}  // namespace

ActiveLuckyCatNumNode::ActiveLuckyCatNumNode(int digit)
    : ClipNode(window), strip_(add<Node>()), digit_(digit) {
    setAnchor(0.5f, 0.5f);
    strip_->setPosition(middle);
    float y = cellPitch;
    for (Sprite*& cell : cells_) {
        cell = strip_->add<Sprite>();
        cell->setPosition(0, std::exchange(y, y - cellPitch));
    }
    showDigits();
}

void ActiveLuckyCatNumNode::showDigits() {
    int digit = digit_ + 9;
    for (Sprite* cell : cells_)
        showGamePicture(cell, "uiLuckyCat/LuckyCat_" + std::to_string(digit++ % 10) + ".png");
}

void ActiveLuckyCatNumNode::fastUpdate() {
    isSpinning_ = true;
    target_.reset();
    if (!isInStep_) roll();
}

void ActiveLuckyCatNumNode::update2Num(int digit, Handler<> stopped) {
    isSpinning_ = false;
    target_ = digit;
    stopped_ = std::move(stopped);
    if (!isInStep_) roll();
}

void ActiveLuckyCatNumNode::roll() {
    if (target_) {
        // Goes back six digits from the target, as six steps follow: for 3, (3 + 10 - 6) % 10 = 7,
        // then 8, 9, 0, 1, 2, 3.
        digit_ = (*std::exchange(target_, std::nullopt) + 10 - stepsToStop) % 10;
        stepsLeft_ = stepsToStop;
    }
    isInStep_ = isSpinning_ || stepsLeft_-- > 0;
    if (!isInStep_) return std::exchange(stopped_, {})();

    digit_ = (digit_ + 1) % 10;
    showDigits();
    // The digits have just advanced by one, so on an ordinary step dropping the strip by one pitch
    // leaves the picture where it was, ready to glide up.
    strip_->setPosition(middle - Vec2{0, cellPitch});
    strip_->run(sequence(moveTo(isSpinning_ ? spinStepSeconds : stopSeconds / stepsToStop, middle),
                         call([this] { roll(); })));
}
