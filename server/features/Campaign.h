#pragma once

#include <cstdint>

namespace server {

class Player;

// The stars that the player has won on the normal stages.
std::int64_t campaignStars(Player& player);

}  // namespace server
