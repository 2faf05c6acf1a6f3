#include "engine/data/Log.h"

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
}

void setLogSink(std::function<void(std::string_view)> newSink) {
    sink = std::move(newSink);
}
