#pragma once

#include "src/display/View.h"

// Asks a player, by name, to become a friend. It stays open for the next one.
class FriendAddNode : public View {
public:
    FriendAddNode();
};
