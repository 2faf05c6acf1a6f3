#pragma once

#include "src/app/views/Info/Showcase.h"

namespace earlier {

// The older bag's pop-up that reveals a hero in a skin: {cardId, skinId}. It is the live client's
// showcase of a skin, under the name that the live client gives to its other showcase.
class ShowHeroSkinNode : public ::ShowHeroSkinNodeDrew {
public:
    using ShowHeroSkinNodeDrew::ShowHeroSkinNodeDrew;
};

}  // namespace earlier
