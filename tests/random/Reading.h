#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

class Pilot;

// What a player reads off the screen: its texts with their colours, its pictures and figures, and
// what each red dot hangs on. The order does not count, and running clocks are read as seconds.
class Reading {
public:
    // Of the top view and what lies above it. Steps a frame, since what moves by itself, such as a
    // line of news, is left out.
    static Reading ofScreen(Pilot& pilot);

    // A line for each thing that only one of the two has. `later` has been read so many seconds
    // after this one, and clocks may have moved on by that.
    std::vector<std::string> differences(const Reading& later, double seconds) const;
    // But for the clocks.
    bool operator==(const Reading& other) const { return differences(other, 1e9).empty(); }

private:
    struct Item {
        std::string what;
        std::int64_t clock = 0;

        auto operator<=>(const Item&) const = default;
    };

    std::vector<Item> items_;  // sorted
};

// All whole numbers in the texts on the screen.
std::set<std::int64_t> numbersOnScreen();
