#include "server/ServerLog.h"

#include <cstdio>

void serverLog(std::string_view line) {
    std::fprintf(stderr, "server: %.*s\n", static_cast<int>(line.size()), line.data());
}
