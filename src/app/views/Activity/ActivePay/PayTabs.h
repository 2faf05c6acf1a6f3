#pragma once

#include <string>
#include <vector>

#include "src/common/Lookup.h"
#include "src/enum/text/ActivePayText.h"

// The tabs of both activities that reward recharges, in the order of PayLadders::Tab.
inline std::vector<std::string> payTabCaptions() {
    return {text(Text::totalTab), text(Text::singleTab), text(Text::byDayTab)};
}
constexpr float payTabPitch = 101;
