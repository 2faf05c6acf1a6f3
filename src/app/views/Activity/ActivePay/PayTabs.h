#pragma once

#include <string>
#include <vector>

#include "src/common/Lookup.h"

// The tabs of both activities that reward recharges, in the order of PayLadders::Tab.
inline std::vector<std::string> payTabCaptions() {
    return {text(Text::totalTab), text(Text::singleTab), text(Text::byDayTab)};
}
constexpr float payTabPitch = 101;
