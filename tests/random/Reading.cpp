/*
 * Turns what the screen shows into a sorted list of texts and pictures, with the clocks taken out
 * as seconds, and tells how two such lists differ. The screen is looked at twice, one step of the
 * pilot apart, and what moved in between is left out. The comparison then walks both lists side by
 * side, which works only because each was sorted when it was read. The search for numbers stands
 * apart: it looks once, takes moving texts too and keeps no order of appearance.
 */
#include "Reading.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <regex>

#include "engine/app/Pilot.h"
#include "src/display/View.h"
#include "tests/game/Sight.h"
#include "tests/tour/Sights.h"

namespace {

// Besides what passes until the second look.
constexpr double slowHands = 3;

std::string fileName(const std::string& path) {
    return path.substr(path.rfind('/') + 1);
}

// The picture that the node stands on.
std::string groundOf(const Node& node) {
    // The nearest ancestor that has a picture, a name or a view's class decides, in that order of
    // preference, so the same picture on two grounds can give two different items.
    for (const Node* parent = node.parent(); parent; parent = parent->parent()) {
        if (!parent->shownPicture().empty()) return fileName(parent->shownPicture());
        if (!parent->name().empty()) return parent->name();
        if (dynamic_cast<const View*>(parent)) return classOf(*parent);
    }
    return "the screen";
}

std::string colorOf(const Node& node) {
    const Color color = node.color();
    char text[10];
    std::snprintf(text, sizeof text, "#%02x%02x%02x", color.r, color.g, color.b);
    return text;
}

}  // namespace

Reading Reading::ofScreen(Pilot& pilot) {
    // The nodes are only keys here and are never followed after the step, which may remove some of
    // them.
    std::map<const Node*, Rect> before;
    for (const Seen& seen : seenNodes()) before[seen.node] = seen.box;
    pilot.step();

    static const std::regex time(R"((\d+):(\d\d)(?::(\d\d))?)");
    Reading reading;
    for (const Seen& seen : seenNodes()) {
        const Rect window = common(seen.window, wholeScreen);
        const Vec2 middle{seen.box.x + seen.box.width / 2, seen.box.y + seen.box.height / 2};
        const auto earlier = before.find(seen.node);
        const bool moves = earlier != before.end() && earlier->second != seen.box;
        // What is faded out may be blinking.
        if (moves || !window.contains(middle)) continue;
        const std::string text = seen.node->shownText();
        std::smatch clock;
        if (std::regex_search(text, clock, time)) {
            // "4:05" gives 4 * 60 + 5 = 245, and "1:02:03" gives 62 and then 62 * 60 + 3 = 3723.
            // Only the first clock of a text is read; a second one stays in the suffix.
            std::int64_t seconds = std::stol(clock[1]) * 60 + std::stol(clock[2]);
            if (clock[3].matched) seconds = seconds * 60 + std::stol(clock[3]);
            reading.items_.push_back(
                {'"' + clock.prefix().str() + "[time]" + clock.suffix().str() + '"', seconds});
        } else if (!text.empty()) {
            reading.items_.push_back({'"' + text + "\" in " + colorOf(*seen.node)});
        }
        const std::string path = seen.node->shownPicture();
        const std::string picture = fileName(path);
        // An effect that has ended is still there.
        const bool isEffect = path.ends_with(".json") && path.find("/card/") == path.npos;
        if (!picture.empty() && !isEffect)
            reading.items_.push_back({picture + " on " + groundOf(*seen.node)});
    }
    std::ranges::sort(reading.items_);
    return reading;
}

std::vector<std::string> Reading::differences(const Reading& later, double seconds) const {
    std::vector<std::string> lines;
    auto mine = items_.begin();
    auto other = later.items_.begin();
    while (mine != items_.end() || other != later.items_.end()) {
        // The smaller text has no partner in the other list. Equal texts are paired off one by
        // one, so two against one leaves one line.
        if (other == later.items_.end() || (mine != items_.end() && mine->what < other->what)) {
            lines.push_back("shown: " + mine++->what);
        } else if (mine == items_.end() || other->what < mine->what) {
            lines.push_back("afresh: " + other++->what);
        } else {
            // Items without a clock have 0 on both sides and pass. With 100 against 90 and 5
            // seconds between the readings, 10 is more than 5 + 3 and makes a line.
            const std::int64_t apart = mine->clock - other->clock;
            if (static_cast<double>(std::abs(apart)) > seconds + slowHands)
                lines.push_back("shown: " + mine->what + " " + std::to_string(apart) + " seconds ahead");
            ++mine;
            ++other;
        }
    }
    return lines;
}

std::set<std::int64_t> numbersOnScreen() {
    std::set<std::int64_t> numbers;
    for (const Seen& seen : seenNodes()) {
        const std::string text = seen.node->shownText();
        for (std::size_t i = text.find_first_of("0123456789"); i != text.npos;) {
            // A text that ends in a digit gives npos, which the minimum turns into the text's
            // size. "1,000" counts as 1 and 0, since any other character ends a number.
            const std::size_t end = std::min(text.find_first_not_of("0123456789", i), text.size());
            numbers.insert(std::strtoll(text.substr(i, end - i).c_str(), nullptr, 10));
            i = text.find_first_of("0123456789", end);
        }
    }
    return numbers;
}
