/*
 * Sets the awards out on a square ring and runs a light around it to the drawn one. The caller
 * gives the speed, awards and laps with setPlaySpeed and then starts the run with playToId, which
 * shuts out touches. From there onUpdate moves the light one cell and schedules itself again,
 * until the laps are done and the target is reached. Then endSpin lets touches through and shows
 * the awards.
 */
#include "src/app/views/Activity/ActiveWheel/WheelRoundNode.h"

#include "src/app/widgets/RewardRow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

namespace {

// On the border of four by four places, clockwise from the upper right corner.
Vec2 placeOf(std::size_t cell) {
    constexpr float pitch = 130, corner = 1.5f * pitch;
    Vec2 place{corner, corner - pitch * static_cast<float>(cell % 3)};
    // A quarter turn clockwise for each full side: cell 4 starts as cell 1 at (195, 65), and one
    // turn takes it to (65, -195).
    for (std::size_t side = 0; side < cell / 3; ++side) place = {place.y, -place.x};
    return place;
}

}  // namespace

WheelRoundNode::WheelRoundNode(const Array<WheelModeData::Cell>& awards) {
    for (const WheelModeData::Cell& award : awards) {
        Node* cell = addRewards(this, {award.award}, placeOf(cellList_.size()),
                                {.scale = 1, .count = RewardCount::OnItemsAndEquipment});
        cellList_.push_back({award.id, cell});
    }
    highlight_ = addPlaced(this, SpineManager::createSelectionGlow(), placeOf(0));
}

void WheelRoundNode::setPlaySpeed(double speed, AwardList awards, int laps) {
    currentSpeed_ = speed;
    allAwardsArr_ = std::move(awards);
    needRoundNum_ = laps;
}

void WheelRoundNode::playToId(std::int64_t id) {
    if (cellList_.empty()) return;
    auto target = std::ranges::find(cellList_, id, &Cell::treasureId);
    // An id that is not on the ring leaves the earlier target in place, so the light still has a
    // cell to stop on.
    if (target != cellList_.end()) targetIndex_ = static_cast<std::size_t>(target - cellList_.begin());
    currentRoundNum_ = 0;
    isStartPlay_ = true;
    display.unClickShade(true);
    onUpdate();
}

void WheelRoundNode::onUpdate() {
    if (!isStartPlay_) return;
    // The light goes on from where the last spin left it, so the first lap may be a partial one.
    currentIndex_ = (currentIndex_ + 1) % cellList_.size();
    if (currentIndex_ == 0) ++currentRoundNum_;
    highlight_->setPosition(placeOf(currentIndex_));
    if (currentRoundNum_ == needRoundNum_ && currentIndex_ == targetIndex_) return endSpin();
    after(this, 0.2 / currentSpeed_, [this] { onUpdate(); });
}

void WheelRoundNode::endSpin() {
    isStartPlay_ = false;
    cellList_[targetIndex_].node->run(sequence(scaleTo(0.1f, 1.3f, Easing::SineIn), scaleTo(0.05f, 1)));
    display.unClickShade(false);
    display.showAward(allAwardsArr_);
}

void WheelRoundNode::onExit() {
    // Leaving in mid-spin skips endSpin, and touches would otherwise stay blocked for the screens
    // that follow.
    if (isStartPlay_) display.unClickShade(false);
}
