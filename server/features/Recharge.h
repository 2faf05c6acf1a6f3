#pragma once

#include <string_view>

namespace server {

class World;

// A publishing channel reports a payment with the extra data that the client gave it: the
// SDK id, the bundle, the role id, the payment number and the recharge id, joined by "!".
// Credits the pack to the role; false when the report names no open payment.
bool creditPayment(World& world, std::string_view extraData);

}  // namespace server
