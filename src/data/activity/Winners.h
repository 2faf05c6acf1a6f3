#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// The names in a list of winners, whose entries are { channel, name } or ready texts.
Array<std::string> readWinners(const Value& list);
