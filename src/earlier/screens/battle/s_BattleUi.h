#pragma once

#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// The frame around a battle. It shows its layout and does nothing more.
class s_BattleUi : public LayoutClass {
public:
    static constexpr std::string_view className = "s_BattleUi";
};

}  // namespace earlier
