#pragma once

#include <optional>
#include <string>

#include "engine/data/Value.h"

// The player's guild. Both are absent until the server has told about guilds; the name is
// then empty for a player without one.
struct FamilyObject {
    std::optional<std::string> familyName;
    std::optional<std::string> familyId;

    // Takes a "familyInfo" block over.
    void setFamily(const Value& info);

    static void join();
};

extern FamilyObject familyObject;
