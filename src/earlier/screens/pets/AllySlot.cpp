/*
 * Shows one ally's slot and turns touches on it into requests. setIconInfo finds the parts of the
 * layout and ends with onUpdateEvt, which reads the opening level and the pet anew and picks the
 * locked, taken or empty look. Later touches act on the pet found there, and lead to its tip or to
 * the team view.
 */
#include "src/earlier/screens/pets/AllySlot.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/screens/pets/ReinforcePage.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void AllySlot::setIconInfo(int slot, int playerLevel) {
    slot_ = slot;
    playerLevel_ = playerLevel;
    picture_ = getUI<Sprite>("img");
    lock_ = getUI("imgLock");
    frame_ = getUI<Sprite>("iconBox");
    // Kept from the first call, before showPet puts a quality frame there; a later call would take
    // that one for the empty frame.
    if (emptyFrame_.empty()) emptyFrame_ = frame_->shownPicture();
    petName_ = lazy::outlinedLabel(node, "tName");
    opening_ = getUI<Label>("lv");
    listenToTouches(
        picture_, [this](const TouchEvent& touch) { onTouch(touch); }, TouchArea::PassOn);
    // The picture of a locked slot is hidden and takes no touches, so the lock answers for it.
    auto onLockTouch = [this](const TouchEvent& touch) {
        if (touch.phase == TouchEvent::Ended) onLevelMsg();
    };
    listenToTouches(lock_, onLockTouch, TouchArea::PassOn);
    onUpdateEvt();
}

void AllySlot::onUpdateEvt() {
    openingLevel_ = toInt(g_petManager->ally_enable.entry(slot_));
    const std::vector<PetPtr> allies = g_petManager->getAllyPetList();
    const auto found = std::ranges::find(allies, slot_, &Pet::getAllyPos);
    pet_ = found == allies.end() ? nullptr : *found;

    // Reaching the level is enough: a slot for level 30 opens at 30.
    const bool open = openingLevel_ <= playerLevel_;
    opening_->setText(std::to_string(openingLevel_) + "级开放");
    opening_->setVisible(!open);
    lock_->setVisible(!open);
    picture_->setVisible(open);
    petName_->setVisible(open && pet_);
    // The picture of an empty slot fades without end, so a pet that moves in would go on blinking
    // if this were left out.
    picture_->stopAllActions();
    picture_->setOpacity(255);
    if (!open) return;
    if (pet_)
        showPet();
    else
        showSelectPet();
}

void AllySlot::showPet() {
    const Value base = pet_->getBase();
    UIHelper::iconSetTextrueByCode(*picture_, base["code1"].text());
    picture_->setScale(1);
    setPicture(*frame_, UIHelper::getIconBgResByQuality(base["quality"]));
    UIHelper::showName(*petName_, base);
}

void AllySlot::showSelectPet() {
    setPicture(*picture_, "ui/public/public_540.png");
    if (!emptyFrame_.empty()) setPicture(*frame_, emptyFrame_);
    picture_->setScale(0.5f);
    lazy::fadeEver(picture_, 1.5f);
}

void AllySlot::onTouch(const TouchEvent& touch) {
    if (!touch.endedOn(*picture_)) return;
    if (!pet_) {
        onReplace();
    } else {
        const PetTipOwner owner{makeA3Handler(this, &AllySlot::onReplace),
                                makeA3Handler(this, &AllySlot::onRemove)};
        // There is no click sound when the tip does not come up.
        if (!g_tipManager->showPetInfoTip(pet_, PetTipMode::OfAlly, owner)) return;
    }
    g_audioManager->dispatchClickSoundEvent(picture_);
}

void AllySlot::onLevelMsg() const {
    g_audioManager->dispatchClickSoundEvent();
    UIHelper::tellOpeningLevel(std::to_string(openingLevel_));
}

TeamViewLayer* AllySlot::teamView() const {
    // Null on a page of another kind, and then onReplace and onRemove do nothing.
    const auto* page = dynamic_cast<ReinforcePage*>(pNode.get());
    return page ? page->teamViewLayer.get() : nullptr;
}

void AllySlot::onReplace() {
    // pet_ is null when an empty slot is being filled, so the team view has to accept that too.
    if (TeamViewLayer* team = teamView()) team->onBtReplaceAlly(pet_, slot_);
}

void AllySlot::onRemove() {
    if (TeamViewLayer* team = teamView(); team && pet_) team->sendAllyPetLevel(pet_);
}

}  // namespace earlier
