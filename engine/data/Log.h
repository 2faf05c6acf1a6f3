#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// One line on the console. Never pass secrets: account ids, tokens and passwords are
// masked by whoever knows that they are secrets. What comes from outside may be in it as it is: a
// long line is cut, and control characters become blanks, so that nobody can forge another line.
void logLine(std::string_view line);

// Where log lines go instead of the console; tests use it to expect or silence them.
// An empty function restores the console.
void setLogSink(std::function<void(std::string_view)> sink);

// Takes the log into a test's own hands for as long as it lives: nothing is printed, and
// the test can tell what would have been.
class CapturedLog {
public:
    CapturedLog();
    ~CapturedLog();
    CapturedLog(const CapturedLog&) = delete;
    CapturedLog& operator=(const CapturedLog&) = delete;

    const std::vector<std::string>& lines() const { return lines_; }
    // How many lines hold the text.
    std::size_t count(std::string_view text) const;

private:
    std::vector<std::string> lines_;
};
