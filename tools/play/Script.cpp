/*
 * Reads a script line by line and carries out each command through the pilot. runLine() gives back
 * a problem as text, where empty means success, and run() logs the first problem with its line
 * number and stops. Commands that name something on the screen wait for it to appear, so a script
 * needs no pauses of its own there.
 */
#include "tools/play/Script.h"

#include <sstream>
#include <vector>

#include "engine/data/Lines.h"
#include "engine/data/Log.h"

namespace {

// The numbers that a text consists of; nothing when there is anything else in it.
std::vector<float> numbers(const std::string& text) {
    std::istringstream in(text);
    std::vector<float> found;
    float number = 0;
    while (in >> number) found.push_back(number);
    // Reading stops at the end or at the first thing that is no number: "10 20" gives both, "10 x"
    // gives none.
    return in.eof() ? found : std::vector<float>{};
}

std::string unquoted(const std::string& text) {
    bool quoted = text.size() >= 2 && text.front() == '"' && text.back() == '"';
    return quoted ? text.substr(1, text.size() - 2) : text;
}

}  // namespace

bool Script::run(std::string_view text) {
    std::istringstream lines{std::string(text)};
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        line = std::string(trimmed(line));
        if (line.empty() || line.front() == '#') continue;
        // A command that stands alone has no blank behind it; the search then gives a huge value,
        // which is cut to the line's length.
        auto end = std::min(line.find_first_of(" \t"), line.size());
        std::string problem =
            runLine(line.substr(0, end), std::string(trimmed(std::string_view(line).substr(end))));
        if (problem.empty()) continue;
        logLine("Line " + std::to_string(number) + ", \"" + line + "\": " + problem);
        return false;
    }
    return true;
}

// Gives null when nothing fitting has turned up before the pilot's wait runs out.
Node* Script::waitFor(const std::string& what) {
    Node* found = nullptr;
    auto look = [&] {
        found = pilot_.findToTap(what);
        return found != nullptr;
    };
    constexpr double patience = 20;
    pilot_.waitUntil(look, patience);
    return found;
}

std::string Script::runLine(const std::string& command, const std::string& rest) {
    const std::vector<float> places = numbers(rest);
    const std::string text = unquoted(rest);
    // Exactly two numbers are a place. So "tap 100 200" taps there, while "tap 100" looks for the
    // text 100, and quotes make a text of two numbers as well.
    if (command == "tap" && places.size() == 2) {
        pilot_.tap(Vec2{places[0], places[1]});
    } else if (command == "tap" || command == "expect") {
        Node* found = waitFor(text);
        if (!found) return "not on the screen, which shows\n" + pilot_.shownTexts();
        if (command == "tap") pilot_.tap(found);
    } else if (command == "drag" || command == "fling") {
        if (places.size() != 4) return "this needs two places, four numbers in all";
        Vec2 from{places[0], places[1]};
        Vec2 to{places[2], places[3]};
        command == "drag" ? pilot_.drag(from, to) : pilot_.fling(from, to);
    } else if (command == "type") {
        if (!pilot_.type(text)) return "no text entry is open";
    } else if (command == "wait") {
        if (places.size() != 1) return "this needs a number of seconds";
        pilot_.wait(places[0]);
    } else if (command == "screenshot") {
        if (!pilot_.saveScreenshot(screenshotFolder_ + "/" + text + ".png")) return "no picture was written";
    } else if (command == "texts") {
        logLine(pilot_.shownTexts());
    } else {
        return "there is no such command";
    }
    return {};
}
