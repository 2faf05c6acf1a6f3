#pragma once

#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// The layouts of the seven-day activity. They were given no behaviour; the slip in their names is
// that of the files.

struct SevenDayCell : LayoutClass {
    static constexpr std::string_view className = "s_SenvenDayActivity.cell";
};

struct SevenDayDays : LayoutClass {
    static constexpr std::string_view className = "s_SenvenDayActivity.days";
};

struct SevenDayHelper : LayoutClass {
    static constexpr std::string_view className = "s_SenvenDayActivity.helper";
};

struct SevenDayPage : LayoutClass {
    static constexpr std::string_view className = "s_SenvenDayActivity.mainpage";
};

}  // namespace earlier
