#include "engine/data/Log.h"

#include <algorithm>
#include <cstdio>
#include <string>
#include <utility>

namespace {
std::function<void(std::string_view)> sink;

constexpr std::size_t longestLine = 1000;

// At most so many bytes, without half a character at the end.
std::string_view shortened(std::string_view text) {
    if (text.size() <= longestLine) return text;
    std::size_t end = longestLine;
    while (end > 0 && (text[end] & 0xC0) == 0x80) --end;
    return text.substr(0, end);
}

}  // namespace

void logLine(std::string_view text) {
    std::string line(shortened(text));
    std::ranges::replace_if(
        line, [](unsigned char c) { return (c < ' ' && c != '\t') || c == 0x7F; }, ' ');
    // U+0080 to U+009F, which steer some consoles as well.
    for (std::size_t at = 0; (at = line.find('\xC2', at)) != line.npos; ++at) {
        if (at + 1 < line.size() && static_cast<unsigned char>(line[at + 1]) < 0xA0)
            line.replace(at, 2, "  ");
    }
    if (line.size() < text.size()) line += "...";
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
