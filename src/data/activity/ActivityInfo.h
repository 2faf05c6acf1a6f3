#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Value.h"

// What the server tells of a running activity: its times, its description and its backdrop.
struct ActivityInfo {
    ActivityInfo() = default;
    explicit ActivityInfo(const Value& row);

    std::int64_t id = 0;
    std::string startTime;  // both are shown as they came
    std::string endTime;
    std::string backPic;  // a drifting background; "" for none
    std::string spine;    // the file of a figure; "" for none
    std::string spineAnimation;
    double spineY = 170;
    Value crossServer;  // the servers that take part, for ChallengeServerInfoNode
    Value activeBatch;  // goes back to the server as it came

    // In the player's language. Activities with tabs have one for each tab, counted from 0.
    std::string description() const;
    std::string description(int tab) const;

private:
    Value row_;
};
