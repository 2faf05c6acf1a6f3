/*
 * Slides five team slots out of a toggle button and back into it. A click on the button starts
 * slide(), whose timed actions move the slots, stretch the background and turn the arrow;
 * setState() reaches the same end states at once. Two flags carry the progress: one tells whether
 * the bar counts as open, the other whether slots are still on their way, and taps on slots are
 * ignored until both allow them. The slots' contents come from the pet manager, and only when
 * updateUI() is called.
 */
#include "src/earlier/screens/town/FormatView.h"

#include "engine/scene/Action.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/town/GoBattleBg.h"

namespace earlier {

namespace {

constexpr int positions = 5;
constexpr float slotStep = 108;
constexpr Vec2 togglePlace{0, 280};
constexpr float squeezed = 0.1f;

// Null for an empty position.
PetPtr petAt(int position) {
    PetPtr found;
    for (const PetPtr& pet : g_petManager->getTeamPetList()) {
        if (pet && pet->getTeamPos() == position) found = pet;
    }
    // If several pets claim the same position, the last in the list is taken.
    return found;
}

}  // namespace

FormatView::FormatView() {
    bg_ = addImage(this, "ui/main/main_gtn_txk002.png", {0, 320});
    bg_->setAnchor(0.5f, 1);
    for (int position = 1; position <= positions; ++position) {
        headsBg_[position - 1] = add<GoBattleBg>(position);
        headsBg_[position - 1]->setClickHandler([this](int tapped) { onClickHeadBg(tapped); });
    }
    place(this, std::make_unique<PushButton>("ui/main/main_011.png", "ui/main/main_012.png"), togglePlace)
        ->onButtonClicked([this] { change(); });
    arrow_ = addImage(this, "ui/main/main_013.png", {0, 232});
    arrow_->setAnchor(0.5f, 1);
    swallowTouches(this);
    // This needs the background, the arrow and all five slots, so it comes after they are made.
    setState(false);
    updateUI();
}

// An open bar has its slots 108 apart: the first is centred at y 145, the fifth at 145 - 4 * 108 =
// -287. Closed, they all lie on the button. Half the first slot's size is taken off, which fits
// the others as they are built alike.
Vec2 FormatView::placeOf(int position, bool open) const {
    const Vec2 centre = open ? Vec2{0, 145 - static_cast<float>(position - 1) * slotStep} : togglePlace;
    return centre - centreOf(*headsBg_.front());
}

void FormatView::setState(bool open) {
    open_ = open;
    // Stopping the actions below also drops the calls that would have cleared this flag.
    moving_ = false;
    for (int position = 1; position <= positions; ++position) {
        Node* slot = headsBg_[position - 1];
        slot->stopAllActions();
        slot->setVisible(open);
        slot->setPosition(placeOf(position, open));
    }
    bg_->stopAllActions();
    bg_->setScale(1, open ? 1 : squeezed);
    bg_->setVisible(open);
    arrow_->stopAllActions();
    arrow_->setRotation(open ? 0 : 180);
}

void FormatView::slide(bool open) {
    const float seconds = open ? 0.3f : 0.2f;
    moving_ = true;
    bg_->stopAllActions();
    bg_->setVisible(true);
    bg_->run(
        sequence(scaleTo(seconds, 1, open ? 1 : squeezed), call([this, open] { bg_->setVisible(open); })));
    arrow_->stopAllActions();
    arrow_->run(rotateTo(seconds, open ? 0 : 180));
    for (int position = 1; position <= positions; ++position) {
        Node* slot = headsBg_[position - 1];
        // Each slot takes a fifth of the time more than the one before: on opening, the first
        // arrives after 0.06 seconds and the last after 0.3. So the first slot settles the open
        // state and the last one ends the movement.
        const auto arrive = [=, this] {
            slot->setVisible(open);
            if (position == 1) open_ = open;
            if (position == positions) moving_ = false;
        };
        slot->stopAllActions();
        if (open) slot->setVisible(true);
        slot->run(sequence(moveTo(seconds / positions * static_cast<float>(position), placeOf(position, open),
                                  open ? Easing::BackOut : Easing::Linear),
                           call(arrive)));
    }
}

void FormatView::onClickHeadBg(int position) {
    if (moving_ || !open_) return;
    // With nobody in the position and nobody to put there, the team screen would have nothing to
    // offer, so a message is shown instead.
    if (!petAt(position) && g_petManager->getUnTeamPetList(position).empty())
        return g_tipManager->flyMsg("目前没有可用精灵，可以去商城招募精灵。");
    g_sceneManager->NewChangeView({"team", "TeamView"}, Record{{"from", "city"}, {"selViewIndex", position}});
}

void FormatView::updateUI() {
    for (int position = 1; position <= positions; ++position)
        headsBg_[position - 1]->setData(petAt(position).get());
}

}  // namespace earlier
