#pragma once

#include <string>

#include "engine/data/Value.h"

// What is known about the device, the build and the world before the game starts. The
// launcher fills it in.
struct Launcher {
    std::string platform = "unknown";  // "windows", "mac", "android", "ios" or "unknown"
    std::string packageName;
    std::string versonCode;
    std::string versonName;
    std::string systemLang = "cn";
    std::string androidCpu;  // nothing here uses it
    int openSer = 0;         // the highest open server
    Value isCheck;           // as the world-info service sent it

    // Anything but the number 0 is review mode.
    bool isReview() const { return !(isCheck.isNumber() && isCheck.number() == 0); }
};

extern Launcher launcher;
