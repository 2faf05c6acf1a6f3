#pragma once

#include "src/earlier/platform/PageView.h"
#include "src/earlier/services/GAudioManager.h"

namespace earlier {

// A page view that turns after a shorter drag.
class TeamPageView : public PageView {
public:
    using PageView::PageView;

protected:
    void scrollAuto() override {
        if (settle(130)) g_audioManager->playSlideEffect();
    }
};

}  // namespace earlier
