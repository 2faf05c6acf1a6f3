#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Value.h"

// The account that is signed in, from the reply to "Login".
struct LoginModeData {
    std::string uuid;  // empty while nobody is signed in; proves to the server who sends
    int channel = 1;   // nothing here uses it
    std::string accountName;
    // The account's roles by server number; `lastLgTime` is when each was last played.
    Value role_list;

    // The server that the account played on last, or 0.
    int lastServer() const;
    // Notes that the player has entered a server now, where the role may be new.
    void enter(int server, std::int64_t now);

    static bool namesAccount(const Value& reply);
    void parstServer(const Value& reply);

    static void join();
    // The account itself stays when the player changes.
    void reset() {}
};

extern LoginModeData loginModeData;
