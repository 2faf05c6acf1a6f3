/*
 * Draws the left part of a picture in proportion to a value from 0 to 1. Picture and target are
 * cut by the same share, so nothing is squeezed. The value is set at once or moved by an action.
 */
#include "engine/scene/ProgressBar.h"

#include <algorithm>
#include <utility>

#include "engine/render/Canvas.h"
#include "engine/render/Pictures.h"

namespace {

// Of a bar that has nothing to count, 0 / 0, there is nothing to show.
float part(float value) {
    return value > 0 ? std::min(value, 1.0f) : 0;
}

}  // namespace

ProgressBar::ProgressBar(std::string_view picture, bool preferSheet)
    : ProgressBar(findPicture(picture, preferSheet)) {
    name_ = picture;
}

ProgressBar::ProgressBar(Picture picture) : picture_(std::move(picture)) {
    setAnchor(0.5f, 0.5f);
    setSize(picture_.size);
}

void ProgressBar::setValue(float value) {
    // The action ends first, since its next step would write over the new value.
    stop(std::exchange(running_, 0));
    value_ = part(value);
}

void ProgressBar::runTo(float value, float seconds) {
    if (seconds <= 0) {
        setValue(value);
        return;
    }
    stop(running_);
    float from = value_;
    // A bar stopped at 0.6 and sent to 0.2 goes on from there by -0.4.
    float way = part(value) - from;
    running_ = run(over(seconds, [this, from, way](float progress) { value_ = from + way * progress; }));
}

void ProgressBar::draw(Canvas& canvas) {
    canvas.picture(picture_, {0, 0, picture_.size.width * value_, picture_.size.height},
                   {0, 0, size().width * value_, size().height});
}
