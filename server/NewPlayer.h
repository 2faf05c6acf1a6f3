#pragma once

namespace server {

class Player;
class World;

// What a role begins with. A newcomer gets what the first steps of the game need: one hero,
// a piece of equipment to put on, means to level both, and diamonds for one summon.
void equipNewcomer(Player& player);

// A role that can try everything at once: a high level, every hero twice, every piece of
// equipment and every seal, and a full bag.
void equipVeteran(Player& player);

}  // namespace server
