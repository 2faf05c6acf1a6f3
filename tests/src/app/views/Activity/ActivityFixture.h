#pragma once

#include "server/Deeds.h"
#include "server/Player.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

class SevenDaysView;

// The veteran in the town, with what the tests of all activities do again and again.
struct ActivityFixture : VeteranTest {
    void open(const Value& feature) {
        display.closeAll();
        openFeature(feature);
    }

    void openCarnival() {
        display.closeAll();
        ask("getTaskInfoSeven");
        display.pushView<SevenDaysView>();
        step();
    }

    // Presses claim buttons until none is in view. Gives their number.
    int claimAll() {
        constexpr int endless = 200;
        int claims = 0;
        for (step(); shows(Text::claim) && claims < endless; ++claims) {
            press(Text::claim);
            closePopUps();
        }
        return claims;
    }

    void doDeed(std::string_view deed, std::int64_t amount) {
        onPlayer([=](server::Player& player) { server::countDeed(player, deed, amount); });
    }

    // Those of the top view alone; the town's bars have their own.
    std::size_t redDots() const {
        return static_cast<std::size_t>(
            std::ranges::count_if(Target("public_redPoint").all(), [](const Node* dot) {
                while (dot && dot != display.topView()) dot = dot->parent();
                return dot != nullptr;
            }));
    }
    std::string sent(std::string_view command) const { return traffic.last(command).json(); }
    bool tips(const std::string& words) const { return findText(words) != nullptr; }
};
