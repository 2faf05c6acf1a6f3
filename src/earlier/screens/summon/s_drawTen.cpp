/*
 * Reveals the drops of one summon in their slots, one at a time. setData stores the list and
 * starts a chain: nextStep plays an effect over the current slot, revealSlot fills that slot, and
 * continueNext makes it visible and moves current_ on after a pause. For a rare pet the chain
 * rests once s_drawSpecial has opened, and goes on when continueNext is called. When the list or
 * the slots run out, over_ is set, the prompt appears and a tap removes the screen.
 */
#include "src/earlier/screens/summon/s_drawTen.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/screens/summon/s_drawSpecial.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/PetComponents.h"
#include "src/earlier/widgets/SceneEffects.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void s_drawTen::init() {
    constexpr float slotScale = 0.7f;
    if (auto* prompt = getUI<c_ClickContinue>("clickContinueNode")) prompt->fadeEver();
    prompt_ = getUI("clickContinueNode");
    for (int i = 0; i < std::ssize(slots_); ++i) {
        const std::string name = numbered("pet_", i + 1);
        // The slot as a whole is shrunk to 0.7, so its name is enlarged by 1 / 0.7 and keeps its
        // full size.
        if (auto* pet = getUI<c_callTipPet>(name)) pet->getUI("petName")->setScale(1 / slotScale);
        slots_[i] = getUI(name);
        slots_[i]->setVisible(false);
        slots_[i]->setScale(slotScale);
    }
    onTapAnywhere([this] {
        if (over_) remove();
    });
}

void s_drawTen::setData(std::vector<Drop> drops, int showType) {
    setBackground("bgSprite_5", showType);
    drops_ = std::move(drops);
    current_ = 0;
    prompt_->setVisible(false);
    nextStep();
}

void s_drawTen::nextStep() {
    // With ten drops this turns true when current_ reaches 10; an empty list is over at once and
    // shows just the prompt.
    over_ = current_ >= std::min(slots_.size(), drops_.size());
    if (over_) return prompt_->setVisible(true);
    playSceneEffect(
        getUI("Panel_drawTen"), "eft_ui_29",
        {.position = slots_[current_]->position() + Vec2{0, -10}, .order = 9, .speed = 3, .scale = 0.8f},
        [this] { revealSlot(); });
}

void s_drawTen::revealSlot() {
    const Value base = g_clientDB->getBaseDataByID(drops_.at(current_).objectID).row;
    if (auto* pet = dynamic_cast<c_callTipPet*>(slots_[current_])) pet->setData(base, false);
    g_audioManager->playEffectByConfig(isRare(base) ? "CALL_SUC_HIGH_SOUND" : "CALL_SUC_SOUND");
    if (!isRare(base) || !openSpecialShow()) continueNext();
}

// It grows out of the slot.
bool s_drawTen::openSpecialShow() {
    auto* special =
        g_sceneManager->showCCSView<s_drawSpecial>(g_sceneManager->getTipsLayer(), {.show = false});
    if (!special) return false;
    const Vec2 slot = slots_[current_]->position();
    special->setRunToPos(slot);
    special->setDropData(drops_[current_], Medium);
    special->setTenScene(this);

    const Vec2 margin{ADPAT_OFFSET_X, 0};
    special->setSize(screenSize);
    special->setAnchor(0.5f, 0.5f);
    special->setPosition(slot + margin);
    special->setScale(0.1f);
    special->run(spawn(moveTo(0.3f, screenCentre + margin), scaleTo(0.3f, 1)));
    special->fadeInWithin(0.3f);
    return true;
}

void s_drawTen::continueNext() {
    // After twelve slots current_ is 12, past the end of slots_, so a late call has to stop here.
    if (over_) return;
    slots_[current_]->setVisible(true);
    auto goOn = [this] {
        ++current_;
        nextStep();
    };
    lazy::delayCall(0.5, goOn, this);
}

}  // namespace earlier
