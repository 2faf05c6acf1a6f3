#pragma once

#include <functional>

// The program "sixfold-play", for developers: it starts the client with its ordinary
// settings, plays the scripts named on the command line, and ends. The client's options may
// stand among them, and two of its own: --window shows the game while it is played,
// --screenshots=FOLDER says where pictures go. Gives the program's exit code, 0 when all
// went as written.
int play(int count, const char* const* arguments,
         const std::function<void(int, const char* const*)>& startClient);
