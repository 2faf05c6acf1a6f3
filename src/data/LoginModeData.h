#pragma once

#include <string>

#include "engine/data/Value.h"

// The account that is signed in, from the reply to "Login".
struct LoginModeData {
    std::string uuid;  // empty while nobody is signed in; proves to the server who sends
    int channel = 1;
    std::string accountName;
    // The account's roles by server number; `lastLgTime` is when each was last played.
    Value role_list;

    static bool namesAccount(const Value& reply);
    void parstServer(const Value& reply);

    static void join();
    // The account itself stays when the player changes.
    void reset() {}
};

extern LoginModeData loginModeData;
