/*
 * Moves one container of cells behind a window, upwards as the offset grows. Touches move the
 * container directly or start an action on it, and while isMoving_ is set, step() has
 * checkVisible() show and hide cells to match. onTouchBegan() stops all motion, onTouchMoved()
 * drags, and onTouchEnded() either flings or goes to moveFinish(), which brings the container back
 * within its ends if the list bounces. Whatever stops the container's actions must also clear
 * isMoving_, as stand() does, since the call that would clear it is lost.
 */
#include "src/earlier/widgets/ScrollList.h"

#include "engine/scene/Action.h"
#include "engine/scene/ClipNode.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

constexpr float resistance = 0.2f;
constexpr float flingSpeed = 10;  // the least that allows a fling
constexpr float restSpeed = 3;    // a finger that lifts more slowly has come to rest
constexpr float flingReach = 50;  // beyond the ends

float slideDelay(int cell) {
    return 0.1f * static_cast<float>(cell - 1);
}

}  // namespace

ScrollList::ScrollList(Options options)
    : options_(std::move(options)),
      container_((options_.noClip ? add<Node>() : add<ClipNode>(options_.size))->add<Node>()),
      capture_(listenToTouches(
          this, [this](const TouchEvent& touch) { onTouch(touch); }, TouchArea::Capture)),
      shield_(swallowTouches(this)) {
    // placeOf() reckons from the height, so the size is set before init() builds the cells.
    setSize(options_.size);
    setStepping(true);
    init();
}

void ScrollList::init() {
    container_->removeAllChildren();
    stand();
    container_->setPosition(0, 0);
    cells_.assign(options_.numberOfCells ? std::max(options_.numberOfCells(), 0) : 0, {});
    for (int number = 1; number <= cellCount(); ++number)
        showMc(makeCell(number, placeOf(number) + Vec2{640, 0}), slideDelay(number), placeOf(number));
    // No first cell has the number 0, so the check that follows cannot return early.
    curShowIndex_ = 0;
    checkVisible();
}

Vec2 ScrollList::placeOf(int number) const {
    // With a view 690 high and cells of 210, the origins are at 690, 480, 270 and so on.
    return {0, size().height - static_cast<float>(number - 1) * options_.cellSize.height};
}

Node* ScrollList::makeCell(int number, Vec2 position) {
    return cells_[number - 1] = place(container_, options_.createCell(number), position);
}

Node* ScrollList::createCell(int number, bool animate) {
    if (number < 1 || number > cellCount()) return nullptr;
    if (Node* there = cells_[number - 1]) return there;
    Node* cell = makeCell(number, placeOf(number) - Vec2{0, animate ? 40.f : 0.f});
    if (animate) showMc(cell, slideDelay(number), placeOf(number));
    return cell;
}

void ScrollList::showMc(Node* node, float delay, Vec2 place) {
    if (!node) return;
    node->setVisible(false);
    node->run(sequence(wait(delay), show(), moveTo(0.1f, place)));
}

void ScrollList::checkVisible(bool animate) {
    const auto cellsIn = [this](float height) {
        return static_cast<int>(std::ceil(height / options_.cellSize.height));
    };
    const int fitting = cellsIn(size().height);
    // With a view of 690 and cells of 210, 4 cells fit; of 10 cells at offset 500 the first is
    // ceil(500 / 210) = 3, and 3 to 7 are shown. It goes no higher than 6, so that 6 to 10 stay
    // shown at the end, and no lower than 1.
    const int first = std::max(std::min(cellsIn(getContentOffset().y), cellCount() - fitting), 1);
    if (std::exchange(curShowIndex_, first) == first) return;
    for (int number = 1; number <= cellCount(); ++number) {
        const bool shown = number >= first && number <= first + fitting;
        if (Node* cell = shown ? createCell(number, animate) : cells_[number - 1].get())
            cell->setVisible(shown);
    }
}

void ScrollList::step(double) {
    if (isMoving_) checkVisible();
}

ScrollList& ScrollList::setTouch(bool on) {
    capture_->setTouchable(on);
    shield_->setTouchable(on);
    return *this;
}

Vec2 ScrollList::maxContainerOffset() const {
    return {options_.cellSize.width - size().width,
            options_.cellSize.height * static_cast<float>(cellCount()) - size().height};
}

void ScrollList::setCellIndex(int number) {
    const int above = std::max(std::min(number, cellCount()) - 1, 0);
    const Vec2 offset{0, static_cast<float>(above) * options_.cellSize.height};
    stand();
    // Leaves the slide-in alone when the list is already there, as with reset() right after
    // init().
    if (offset == getContentOffset()) return;
    container_->setPosition(offset);
    checkVisible();
    // Cells that have not slid in yet would keep the player waiting.
    for (int cell = 1; cell <= cellCount(); ++cell) {
        if (Node* there = cells_[cell - 1]) there->setPosition(placeOf(cell));
    }
}

void ScrollList::stand() {
    container_->stopAllActions();
    isMoving_ = false;
}

void ScrollList::onTouch(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) return onTouchBegan();
    dragged_ = dragged_ || touch.dragsUpright();
    if (dragged_) capture_->releaseOthers();
    movedFast_ = movedFast_ || std::fabs(touch.speed.y) >= flingSpeed;
    if (touch.phase == TouchEvent::Moved)
        onTouchMoved(touch.position.y - touch.previous.y);
    else
        onTouchEnded(touch.speed.y);
}

// A finger that catches a list after a drag stops it, and presses nothing. A tap may also have moved it a
// little beyond its end; that does not cost the next tap.
void ScrollList::onTouchBegan() {
    // Has to read isMoving_ before stand() clears it.
    dragged_ = dragged_ && isMoving_;
    movedFast_ = false;
    stand();
    checkVisible();
}

void ScrollList::onTouchMoved(float way) {
    isMoving_ = true;
    // At offset 0 a pull of -10 moves the list by -2. When the cells do not fill the view, every
    // move is resisted.
    const float wanted = getContentOffset().y + way;
    shift(container_, {0, wanted < 0 || wanted > maxContainerOffset().y ? way * resistance : way});
}

void ScrollList::onTouchEnded(float speed) {
    // At offset 300 a speed of 30 aims at 420. With the end at 1410, a target of 1460 or more
    // gives up the fling and settles at once.
    const float target = getContentOffset().y + 4 * speed;
    if (!movedFast_ || std::fabs(speed) < restSpeed || target <= -flingReach ||
        target >= maxContainerOffset().y + flingReach)
        return moveFinish();
    container_->run(sequence(moveTo(0.3f, {0, target}, Easing::EaseOut), call([this] { moveFinish(); })));
}

void ScrollList::moveFinish() {
    const auto rest = [this] {
        isMoving_ = false;
        checkVisible();
    };
    // The lower limit is applied last because the upper one is negative for a short list, which
    // then rests at 0.
    const Vec2 within{0, std::max(std::min(getContentOffset().y, maxContainerOffset().y), 0.f)};
    if (!bounces_ || within == getContentOffset()) return rest();
    isMoving_ = true;
    container_->run(sequence(moveTo(0.15f, within), call(rest)));
}

}  // namespace earlier
