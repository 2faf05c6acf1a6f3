#pragma once

namespace server {

class Player;

// Whether all seven gifts for logging in had been taken when the day began, and none for recharging waited.
bool sevenDaysAreOver(Player& player);

}  // namespace server
