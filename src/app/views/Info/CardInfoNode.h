#pragma once

#include "src/display/View.h"

// Tells about a hero: its look, aptitude, roles, story and skills, with ways to its fates and its
// skins. Its {id} is the unique id of one of the player's heroes or, failing that, a row of "card".
class CardInfoNode : public View {
public:
    explicit CardInfoNode(const ViewData& data);
};
