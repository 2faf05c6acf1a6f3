#pragma once

#include <string_view>

// Lets the network's call-backs run that are due, in the order in which things arrived.
// The frame calls it first; nothing of HttpClient or WebSocket runs at any other time.
// What would hold the frame up for longer waits for the next one.
void netPoll();

// Trusts certificates in PEM text beside those of the device. For tests with a server of their own.
void netTrust(std::string_view certificates);
