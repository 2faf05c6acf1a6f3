#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// How activities that span servers write a player: "s3-Ann".
std::string nameOnServer(std::string_view channel, std::string_view name);

// The names in a list of winners, whose entries are { channel, name } or ready texts.
Array<std::string> readWinners(const Value& list);
