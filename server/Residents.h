#pragma once

#include <cstdint>

namespace server {

class World;

// Peoples a new world, in the same way at every start:
//
// - 30 residents from level 80 down to 5, with teams, equipment and seals. 24 play on the home
//   server, the others on the servers 2 and 3.
// - Two guilds on the home server and one on server 2. Some residents are in none.
// - The developer account "veteran", whose role has level 60, a dressed team, a full bag, and
//   leads the first guild. Its password is the one that it is first signed in with.
//
// Then every feature gives them their progress (Feature::settle), and the first day begins.
// Throws std::runtime_error, saying why, when the tables are missing or do not fit.
void settleWorld(World& world);

// Lets every feature say what the residents have done on the day that begins.
void beginDay(World& world);

// Gives a game server on which nobody lives yet 18 residents of its own, from level 26 down to 2,
// and a guild. They come with the first player, so that no newcomer is alone, and a world in which
// nobody plays there stays as it is. Does nothing in a world without residents.
void settleServer(World& world, std::int64_t server);

}  // namespace server
