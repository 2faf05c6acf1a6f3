#pragma once

#include "src/app/views/Role/HeadChoices.h"

// The photo frames: first those that the player owns, then the others under a lock.
class XiangKuangNode : public HeadChoices {
public:
    XiangKuangNode();
};
