#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// The player's guild, as the last "familyInfo" block told it. Name and id are absent until the
// server has told about guilds; the name is then empty for a player without one.
struct FamilyObject {
    struct SignIn {
        std::string role_name;
        int signin_type = 0;  // 1 plain, 2 paid
    };

    std::optional<std::string> familyName;
    std::optional<std::string> familyId;
    int familyLevel = 0;         // row of the table "familyLv"
    std::int64_t familyExp = 0;  // towards the next level
    std::string notice;
    int cnt = 0;               // members
    int upperLimit = 0;        // how many there may be; nothing here uses it
    int lv_limit = 0;          // the player level that joining takes
    bool is_autojoin = false;  // whoever asks to join is admitted at once
    bool isZuzhang = false;    // the player may manage the guild

    // 0 while the player can sign in there, 1 afterwards. Where the server has not told, no badge
    // invites to it, but the player may try.
    std::optional<int> isSigned;
    Array<SignIn> signinList;  // who has

    bool hasFamily() const { return familyName && !familyName->empty(); }
    // The fill of the guild's experience bar, in whole percent from 0 to 1; full at a level that
    // needs none.
    double expShare() const;
    // Takes a "familyInfo" block over. What it lacks is not known any more.
    void setFamily(const Value& info);

    static void join();
};

extern FamilyObject familyObject;
