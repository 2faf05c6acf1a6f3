/*
 * Keeps a label's text in step with a time. tick() and countDown() share timer_, and each stops
 * the old timer before it starts its own, so only the last call drives the label.
 */
#include "src/app/widgets/ClockLabel.h"

#include <algorithm>

#include "src/common/Formats.h"
#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/display/NodeCalls.h"

namespace {

// Often enough that no second is passed over.
constexpr double tickSeconds = 0.2;

}  // namespace

std::string durationText(std::int64_t seconds) {
    // 3725 seconds become "01:02:05".
    auto [hours, minutes, rest] = LuaUtil::formatTimeToDate(std::max<std::int64_t>(seconds, 0));
    return hours + ":" + minutes + ":" + rest;
}

void ClockLabel::tick(std::function<std::string()> time) {
    auto show = [this, time] { setText(caption_ + time()); };
    // Shown at once, as the timer's first call comes later.
    show();
    timer_.kill();
    timer_ = every(this, tickSeconds, show);
}

void ClockLabel::countDown(std::int64_t seconds, Handler<> over) {
    // The end is fixed as a server time and the rest worked out anew at each tick, so late ticks
    // add up to no error. 90 seconds asked for at 1000 end at 1090; at 1030 the label shows
    // "00:01:00".
    const std::int64_t end = gameModeData.getServerData() + std::max<std::int64_t>(seconds, 0);
    auto isOver = [this, end] {
        const std::int64_t left = gameModeData.secondsUntil(end);
        setText(caption_ + durationText(left));
        return left <= 0;
    };
    timer_.kill();
    // This first call also writes the text, so a time already over shows zeros and starts no
    // timer.
    if (isOver()) return;
    timer_ = every(this, tickSeconds, [this, isOver, over] {
        if (!isOver()) return;
        // Stopped before the call, so that over() can start a new countdown on this label without
        // having its timer killed here.
        timer_.kill();
        over();
    });
}

ClockLabel* addClock(Node* parent, std::string caption, float size, Vec2 place, float anchorX) {
    auto* clock = parent->add<ClockLabel>(std::move(caption), size);
    clock->setAnchor(anchorX, 0.5f);
    clock->setPosition(place);
    return clock;
}

ClockLabel* addServerClock(Node* parent, Vec2 place, float anchorX) {
    ClockLabel* clock = addClock(parent, captionOf(Text::serverTime), 20, place, anchorX);
    clock->tick([] { return LuaUtil::time2string(gameModeData.getServerTimeStamp(), 2); });
    return clock;
}
