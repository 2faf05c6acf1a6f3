#pragma once

#include <string>
#include <string_view>

// The settings that the client knows. Each may stand in the settings file, as "name = value", and on
// the command line, as "--name=value".

bool isSetting(std::string_view name);
// What is wrong with an argument of the command line; nothing for a good one.
std::string complaintAbout(std::string_view argument);
// All of them with their meaning, for "--help".
std::string settingsHelp();
