#include "src/app/widgets/ClockLabel.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/display/NodeCalls.h"

std::string durationText(std::int64_t seconds) {
    auto [hours, minutes, rest] = LuaUtil::formatTimeToDate(std::max<std::int64_t>(seconds, 0));
    return hours + ":" + minutes + ":" + rest;
}

void ClockLabel::tick(std::function<std::string()> time) {
    auto show = [this, time] { setText(caption_ + time()); };
    show();
    timer_.kill();
    timer_ = every(this, 1, show);
}

void ClockLabel::countDown(std::int64_t seconds, Handler<> over) {
    left_ = std::max<std::int64_t>(seconds, 0);
    setText(caption_ + durationText(left_));
    timer_.kill();
    if (left_ == 0) return;
    timer_ = every(this, 1, [this, over] {
        setText(caption_ + durationText(--left_));
        if (left_ > 0) return;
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
