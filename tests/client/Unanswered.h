#pragma once

#include "server/Refusal.h"
#include "tests/client/Traffic.h"

// The server has no such command, or cannot read its fields.
inline bool isUnanswered(const Traffic::Exchange& exchange) {
    const std::string code = exchange.reply["code"].text();
    return code == "common_func_disable" || code == "common_game_proto" || code == server::badRequest;
}
