#pragma once

#include <cstddef>

#include "engine/net/HttpClient.h"
#include "src/managers/NativeBridge.h"

// Plays the phone's side on a computer, so that the build of every channel can be tried out
// there: `./run --platform=android --sdk=wzKYSDK`. The settings say what it does:
//
//     phone.accounts = ann,ben     who signs in, in turn; nobody without it
//     phone.payments = ADDRESS     where payments are reported, as the channel would
//
// The channel's user centre signs the player out.
class DesktopPhone {
public:
    void answer(const NativeCall& call);

private:
    void signIn();
    void pay(const NativeCall& call);

    std::size_t signIns_ = 0;
    HttpClient http_;
};
