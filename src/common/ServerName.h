#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"

// How a player or a guild is written where servers meet: "s3-Lin". Without a server, or with the
// server 0, it is the name alone.
inline std::string withServer(const Value& server, std::string_view name) {
    return (server.isZero() ? "" : "s" + server.text() + "-") + std::string(name);
}
