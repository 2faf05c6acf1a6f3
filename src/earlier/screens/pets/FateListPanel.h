#pragma once

#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// The list of the team's fates, with a cell for each pet that has any.
class FateListPanel : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.spriteinfo";

    void setPetInfo();
};

}  // namespace earlier
