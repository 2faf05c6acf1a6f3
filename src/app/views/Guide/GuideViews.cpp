#include "src/app/views/Guide/GuideScripts.h"
#include "src/app/views/Guide/GuideView.h"
#include "src/common/ClientHooks.h"

void registerGuideViews() {
    registerViews<GuideView>();
}

// Apart from the view, so that screens can be shown without a tutorial taking them over.
void connectGuide() {
    hooks.gotoGuide = [](int level) { GuideScripts::gotoGuide(level); };
    hooks.runGuide = [] {
        if (GuideView::inst) GuideView::inst->resume();
    };
}
