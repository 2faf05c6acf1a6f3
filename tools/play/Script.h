#pragma once

#include <string>
#include <string_view>

#include "engine/app/Pilot.h"

// A text file of what a player does, one thing a line:
//
//     # Sign in and look at the shop.
//     tap Enter the game
//     expect Shop
//     tap 320 60
//     drag 320 800 320 300
//     type Lin
//     wait 1.5
//     screenshot shop
//
// "tap" and "expect" wait until the text, or a node or picture of that name, is on the
// screen. "fling" is a "drag" that lets go in full movement. "texts" logs all that can be
// read. A text may stand in quotes, which it needs if it looks like two numbers.
class Script {
public:
    Script(Pilot& pilot, std::string screenshotFolder)
        : pilot_(pilot), screenshotFolder_(std::move(screenshotFolder)) {}

    // Stops at the first line that cannot be done: false, and the log says which and why.
    bool run(std::string_view text);

private:
    // What went wrong; empty when nothing did.
    std::string runLine(const std::string& command, const std::string& rest);
    Node* waitFor(const std::string& what);

    Pilot& pilot_;
    std::string screenshotFolder_;
};
