#pragma once

#include <string>

// The channels share servers in groups: "qn", "wz", "ky" and "development". This is the one of
// this build; the settings "gateway.GROUP" and "chat.GROUP" name its servers.
std::string channelGroup();
// The builds of "ky" lead to no chat.
bool hasChat();

// Some rules differ by group, and so do the rows of "help" that explain them.
int helpRowOfBuild(int usual, int wz, int ky);
