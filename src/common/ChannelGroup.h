#pragma once

#include <string>

// The channels share servers in groups: "qn", "wz", "ky" and "development". This is the one of
// this build; the settings "gateway.GROUP" and "chat.GROUP" name its servers.
std::string channelGroup();
