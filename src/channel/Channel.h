#pragma once

#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// What the client must know of the publishing channel that this build is for: how its SDK is
// reached, and what it proves a player's identity with.
struct Channel {
    enum class Bridge { None, Android, Ios };

    std::string_view id;
    Bridge bridge;
    std::string_view login;          // signs in
    std::string_view switchAccount;  // lets the player choose another account
    bool sendsToken;                 // "Login" carries the SDK's token beside the uid
    bool sendsTrueUrl;               // ... and the address at which the server checks it

    // Those of all channels.
    static std::vector<std::string_view> ids();
    // The channel of this build.
    static const Channel& current();
    // Builds for developers, and all builds on Windows, sign in by name and have no SDK.
    static bool isForDevelopers();
};

// Calls a method of the phone's side: on Android one of the app's main activity, which takes
// texts; on iOS one that takes a record, in which a client's function stands by its name.
void callAndroid(std::string_view method, const Value& texts = Value::list({}));
void callIos(std::string_view method, const Value& record = {});
