#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"

namespace server {

class World;

// What a client posts to the gateway: "params=", the JSON of the request, and behind it
// the pairs uuid, curSdk, tm, token and ver in any order. Nothing is URL-encoded, so the
// JSON ends at its last brace, whatever texts it holds.
struct GatewayRequest {
    explicit GatewayRequest(std::string_view body);

    bool readable = false;
    std::string act;
    std::string uuid;
    Value fields;
};

// Finds the command of a request, runs it on the player's role, and writes the reply: its
// code, the act, the server's clock, the command's own blocks, and the shared blocks of
// whatever else changed.
class Gateway {
public:
    explicit Gateway(World& world) : world_(world) {}

    std::string answer(const GatewayRequest& request);
    // The reply of a command that was refused.
    std::string refusal(const GatewayRequest& request, std::string_view code) const;

private:
    Record run(const GatewayRequest& request);

    World& world_;
};

// JSON text in ASCII: the client takes every other byte of a reply for a letter of its own.
std::string asciiJson(const Value& value);

}  // namespace server
