#pragma once

#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// The cards of the team's five pets; a position where nobody stands has none.
class PetCardPanel : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.spritepanel";

    // Gives the number of active fates of all of them.
    int setPetInfo();
};

}  // namespace earlier
