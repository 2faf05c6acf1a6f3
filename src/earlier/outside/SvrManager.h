#pragma once

#include <cstdint>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Handler.h"

namespace earlier {

// The game server's clock, and the road of commands that do not go through the older HTTP client.
class SvrManager {
public:
    virtual ~SvrManager() = default;

    // Seconds since 1970.
    virtual std::int64_t getNowServerTime() const = 0;
    virtual void s_httpRequest(std::string_view command, Handler<const Value&> onReply,
                               const Record& fields) = 0;
};

inline SvrManager* g_svrManager = nullptr;

}  // namespace earlier
