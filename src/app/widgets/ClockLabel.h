#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "src/common/Handler.h"
#include "src/common/TimeLiteA3.h"
#include "src/display/UILabel.h"

// "01:02:05"; hours go beyond 24, and less than nothing is "00:00:00".
std::string durationText(std::int64_t seconds);

// A caption and a time that is written anew whenever it changes, for as long as the label lives. It begins
// at its place.
//
//     addClock(this, captionOf(caption), 20, {40, 900})->countDown(secondsLeft, [this] { showFree(); });
//     addServerClock(this, {40, 860});
class ClockLabel : public UILabel {
public:
    ClockLabel(std::string caption, float size) : UILabel({}, size), caption_(std::move(caption)) {}

    // Shows what the call gives, now and from then on. Both end what the label did before.
    void tick(std::function<std::string()> time);
    // Counts down by the server's clock and stays at 0. The call runs when it gets there, but not for
    // a time that is over from the start.
    void countDown(std::int64_t seconds, Handler<> over = {});

private:
    std::string caption_;
    TimeLiteA3 timer_;
};

ClockLabel* addClock(Node* parent, std::string caption, float size, Vec2 place, float anchorX = 0);
// The server's date and time behind its caption.
ClockLabel* addServerClock(Node* parent, Vec2 place, float anchorX = 0);
