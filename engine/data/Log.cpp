#include "engine/data/Log.h"

#include <algorithm>
#include <cstdio>
#include <utility>

namespace {
std::function<void(std::string_view)> sink;
}

void logLine(std::string_view line) {
    if (sink) {
        sink(line);
        return;
    }
    std::fwrite(line.data(), 1, line.size(), stdout);
    std::fputc('\n', stdout);
    // The last lines before a crash matter most, also when the log goes to a file.
    std::fflush(stdout);
}

void setLogSink(std::function<void(std::string_view)> newSink) {
    sink = std::move(newSink);
}

CapturedLog::CapturedLog() {
    setLogSink([this](std::string_view line) { lines_.emplace_back(line); });
}

CapturedLog::~CapturedLog() {
    setLogSink({});
}

std::size_t CapturedLog::count(std::string_view text) const {
    return static_cast<std::size_t>(
        std::count_if(lines_.begin(), lines_.end(),
                      [text](const std::string& line) { return line.find(text) != line.npos; }));
}
