/*
 * Draws a reward chest as one lasting button whose picture changes with the state, and a glow that
 * exists only in state 1.
 */
#include "src/app/widgets/Chest.h"

#include <algorithm>

#include "src/display/BoxLabel.h"
#include "src/display/ScreenParts.h"
#include "src/display/SpineManager.h"
#include "src/display/UIButton.h"

Chest::Chest(Handler<> open, ChestLook look)
    : look_(std::move(look)),
      button_(addButton(this, look_.pictures[0], {}, {}, std::move(open))),
      caption_(addBoxText(this, {}, 18, {-47, -66, 94, 24}, Align::Center)) {}

void Chest::showState(int state) {
    // States out of range take the nearest picture: 5 looks claimed.
    button_->setPicture(look_.pictures[std::clamp(state, 0, 2)]);
    if (state != 1) {
        if (glow_) glow_->remove();
    } else if (!glow_) {
        // Reached only without a glow, so a repeated 1 adds no second one.
        glow_ = addPlaced(this, SpineManager::createAndPlay(look_.glow, look_.glowAnimation), {},
                          look_.glowScale);
        glow_->setRotation(look_.glowRotation);
    }
}

void Chest::setCaption(std::string_view text) {
    caption_->show(text);
}
