/*
 * Writes a line to stderr, passing its length because a string_view need not end in a null.
 */
#include "server/ServerLog.h"

#include <cstdio>

namespace server {

void serverLog(std::string_view line) {
    std::fprintf(stderr, "server: %.*s\n", static_cast<int>(line.size()), line.data());
}

}  // namespace server
