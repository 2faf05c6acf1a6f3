#pragma once

#include <string>

// Moves a file that cannot be read out of the way, under the first free name of the form
// "PATH.unreadable", so that nothing overwrites it. False if that fails.
bool keepAside(const std::string& path);
