#pragma once

#include <string_view>

// Logs the exception that is being handled; for use in a catch block.
void logException(std::string_view where);

// Runs a call-back so that an exception ends that call-back alone, with a log line, and
// whoever calls many of them stays in order. `where` names the caller in the log.
template <class Call>
void guarded(std::string_view where, Call&& call) {
    try {
        call();
    } catch (...) {
        logException(where);
    }
}
