#include "src/app/views/Guide/GuideScripts.h"
#include "src/app/views/Guide/GuideView.h"
#include "tests/tour/Tour.h"

namespace {

// The tour runs with the tutorial switched off. FirstHourTest shows all its steps.
void begin(ClientHarness&) {
    GuideScripts::gotoGuide(0);
}

void tapFinger(ClientHarness& game) {
    if (GuideView::inst) game.press(GuideView::inst->holePlace());
}

const Tour stops({
    {"finger", {asNewcomer(), begin, notInReview}},
    {"story", {onward, tapFinger, after(1), notInReview}},
});

}  // namespace
