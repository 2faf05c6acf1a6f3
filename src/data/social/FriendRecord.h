#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// A friend, or a player who has asked to become one.
struct FriendRecord {
    // The records of a map by role key, in its order.
    static Array<FriendRecord> listOf(const Value& hots);

    std::string friendId;  // the role key, "ACCOUNT&SERVER"
    std::string roleId;
    std::string roleName;
    int level = 0;
    std::int64_t spirit = 0;  // avatar and photo frame
    std::int64_t medal = 0;
    std::optional<std::string> timeDiff;  // since last seen, "hours:minutes:seconds"

    bool operator==(const FriendRecord&) const = default;
};
