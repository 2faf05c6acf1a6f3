#pragma once

#include "src/app/views/Role/HeadChoices.h"

// The avatars: every skin that the player owns.
class ChangeHeadNode : public HeadChoices {
public:
    ChangeHeadNode();
};
