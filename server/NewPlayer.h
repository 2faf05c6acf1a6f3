#pragma once

#include <cstdint>

namespace server {

class Player;
struct Hero;

// What a role begins with. A newcomer gets what the first steps of the game need: one hero,
// a piece of equipment to put on, means to level both, and diamonds for one summon.
void equipNewcomer(Player& player);

// A role that can try everything at once: a high level, every hero twice, every piece of
// equipment and every seal, and a full bag.
void equipVeteran(Player& player);

// Sets a hero's evolution, with the looks that it has brought.
void evolveTo(Player& player, Hero& hero, std::int64_t evolution);

}  // namespace server
