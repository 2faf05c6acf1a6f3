/*
 * Joins an optional background picture with an optional bar and keeps the value the bar goes to.
 */
#include "src/display/UIProgressBar.h"

#include <algorithm>

#include "engine/scene/ProgressBar.h"
#include "src/display/Sprites.h"

UIProgressBar::UIProgressBar(float value, std::string_view background, std::string_view bar) {
    if (!background.empty()) addSprite(this, background);
    if (!bar.empty()) bar_ = add<ProgressBar>(findGamePicture(bar));
    changeProgress(value);
}

void UIProgressBar::changeProgress(float value, float seconds) {
    // This is the target at once, even while the bar still runs towards it; 1.3 becomes 1.
    nowScale_ = std::clamp(value, 0.0f, 1.0f);
    if (bar_) bar_->runTo(nowScale_, seconds);
}
