#pragma once

#include <string>

#include "engine/data/Value.h"

// A command that changes nothing (ServerEnum::Request::onlyAsks), with its own fields.
struct Question {
    std::string command;
    Record fields;
};
