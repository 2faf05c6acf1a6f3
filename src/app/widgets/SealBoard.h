#pragma once

#include "engine/render/Geometry.h"

class Node;

// The round board on which a team position's seals lie, one's own or another player's, with the glow
// behind it.
void addSealBoard(Node* parent);
// The middle of a slot on it, from 1, by the table "bloodPosition".
Vec2 sealSlotPlace(int slot);
