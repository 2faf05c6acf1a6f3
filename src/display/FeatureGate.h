#pragma once

#include <string_view>

#include "engine/render/Geometry.h"

class Node;

// Whether the player's level opens the feature, one of `Unlock`. When it does not, a tip
// says which level will.
bool isOpenOrTell(std::string_view feature);

// A padlock, visible until the player's level opens the feature. Null stands for what never opens.
Node* addFeatureLock(Node* parent, const char* feature, Vec2 place, float scale = 1);
