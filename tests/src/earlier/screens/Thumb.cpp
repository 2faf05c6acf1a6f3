/*
 * Turns a stroke into touches at fixed report times while the app advances frame by frame, both
 * fed from the same passing time.
 */
#include "Thumb.h"

#include "engine/data/Random.h"
#include "engine/scene/Stage.h"

namespace earlier {

namespace {

constexpr double reportSeconds = 1.0 / 120;

float tremble() {
    return static_cast<float>(chance.integer(-15, 15)) / 10;
}

}  // namespace

void Thumb::wait(double seconds) {
    // What is left of a frame is carried over: at 30 frames a second about four reports make one
    // step.
    for (sinceFrame_ += seconds; sinceFrame_ >= frameSeconds_; sinceFrame_ -= frameSeconds_)
        game_.app().step(frameSeconds_);
}

void Thumb::stroke(Vec2 from, Vec2 way, double seconds, double rest) {
    wait(static_cast<double>(chance.integer(0, 7)) * reportSeconds);
    mainStage.touches.down(0, from);
    Vec2 place = from;
    for (double time = reportSeconds; time < seconds + rest; time += reportSeconds) {
        wait(reportSeconds);
        // Past `seconds` the way is complete, and only the trembling goes on.
        place = from + way * static_cast<float>(std::min(time / seconds, 1.0)) + Vec2{tremble(), tremble()};
        mainStage.touches.move(0, place);
    }
    mainStage.touches.up(0, place);
    wait(2 * frameSeconds_);
}

}  // namespace earlier
