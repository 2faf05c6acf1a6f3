#pragma once

#include <cstdint>

#include "src/app/widgets/Icon.h"

// The head of a player in a photo frame; by default the player's own, which follows his choice. A tap
// does nothing but what the screen asks for.
//
//     auto* head = add<HeroIcon>(record["spirit"], record["medal"]);
//     head->setEventListener(makeA3Handler(this, &FriendView::showProfile), record);
class HeroIcon : public Icon {
public:
    HeroIcon();  // the player's own, for good
    HeroIcon(const Value& skin, const Value& frame) { setById(skin, frame); }

    // By the rows of the tables "skin" and "framePlayer". Who chose none has the default.
    void setById(const Value& skin, const Value& frame);
    // One of the arena's robots.
    void setRobotIcon(const Value& robot);

    std::int64_t heroId = 0;

private:
    // Either may be missing.
    void show(const Value& headPicture, const Value& frame);
};
