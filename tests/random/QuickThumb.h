#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/render/Geometry.h"

class ClientHarness;

// A thumb that knows what it wanted. Whoever scrolls a list wants to see more of it, and whoever
// touches one that glides wants to stop it: neither wants anything that changes the player.
//
// Whoever goes on tapping at one place wants what the first tap does, and wants it again only while the
// thumb has met nothing else since, and while it costs no more diamonds than the first time. A stepper's
// "+", a level-up, "Skip" and the tutorial's lines are meant so, and so is a reward to be claimed, whenever
// it comes. Whatever else comes up under the thumb, or comes back there after a show, is not.
class QuickThumb {
public:
    explicit QuickThumb(ClientHarness& game) : game_(game) {}

    // Commands, by their names, that may change the player.
    using Changes = std::vector<std::string>;
    struct Deeds {
        Changes changes;
        bool scrolls = false;       // or stops what glides
        std::int64_t diamonds = 0;  // that it has cost
        bool succeeds = true;       // or what it asked for was lost or refused, and cost nothing
    };

    // The stroke is the caller's, and begins at the place.
    Deeds touch(Vec2 place, const std::function<void()>& stroke);
    // Taps so many times, and rests in between. The changes that nobody has wanted.
    Changes tapOn(Vec2 place, int taps, double rest);

private:
    ClientHarness& game_;
};
