#pragma once

#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// A pop-up about where the ticket of the basic summon comes from.
class s_ObtainWay : public LayoutClass {
public:
    static constexpr std::string_view className = "s_ObtainWay";

    void onBtn_CloseClick() { remove(); }

private:
    void init() override;
};

}  // namespace earlier
