#pragma once

#include <functional>
#include <string>
#include <string_view>

// One line on the console. Never pass secrets: account ids, tokens and passwords are
// masked by whoever knows that they are secrets.
void logLine(std::string_view line);

// Where log lines go instead of the console; tests use it to expect or silence them.
// An empty function restores the console.
void setLogSink(std::function<void(std::string_view)> sink);
