/*
 * Lays copies of one picture side by side and moves the whole node left in each step, jumping back
 * by a period so that the landscape never ends.
 */
#include "src/app/widgets/ScrollingBackground.h"

#include <cmath>

#include "engine/scene/Sprite.h"
#include "src/display/Display.h"
#include "src/display/ScreenCover.h"
#include "src/display/Sprites.h"

namespace {

constexpr float pointsPerSecond = 60;
// The copies overlap, so that no seam opens between them.
constexpr float overlap = 3;

}  // namespace

ScrollingBackground::ScrollingBackground(std::string_view picture) {
    Picture landscape = findGamePicture(picture);
    period_ = landscape.size.width - overlap;
    // A picture no wider than the overlap would make the loop below endless, so nothing is drawn
    // and stepping stays off.
    if (period_ <= 0) return;
    coverScreen(this, landscape);
    for (float x = 0; x < Display::width + period_; x += period_)
        addSprite(this, picture, {x, 0})->setAnchor(0, 0);
    setStepping(true);
}

void ScrollingBackground::step(double seconds) {
    // fmod takes off whole periods and keeps the remainder, so even a long step leaves no jump:
    // with a period of 600, -610 becomes -10.
    setPosition(std::fmod(position().x - pointsPerSecond * static_cast<float>(seconds), period_),
                position().y);
}
