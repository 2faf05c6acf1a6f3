#pragma once

#include <cstdint>
#include <string_view>

namespace server {

class Player;
class World;

// A publishing channel reports a payment with the extra data that the client gave it: the
// SDK id, the bundle, the role id, the payment number and the recharge id, joined by "!".
// Credits the pack to the role; false when the report names no open payment.
bool creditPayment(World& world, std::string_view extraData);

// When the month card (1) or the super one (2) runs out; 0 for one that was never bought.
std::int64_t monthCardEnd(Player& player, int card);

}  // namespace server
