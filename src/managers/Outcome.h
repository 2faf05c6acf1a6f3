#pragma once

#include "engine/data/Value.h"
#include "src/common/Handler.h"

// What became of a command.
enum class Outcome {
    Success,
    Refused,       // the server answered with an error code, or signed nobody in
    BadStatus,     // no answer, or none with the status 200
    NoJson,        // an answer that cannot be read
    Unregistered,  // there is no such command, and nothing was sent
    Dropped,       // the answer came after another player had signed in
};

using ReplyHandler = Handler<const Value&>;
using EndedHandler = Handler<Outcome, const Value&>;
