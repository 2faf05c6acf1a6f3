/*
 * Declares tour stops for the main town as different players see it, and for the pop-ups that can
 * lie over it.
 */
#include "src/common/JsonManager.h"
#include "tests/tour/Tour.h"

namespace {

// The pop-up with the first items of the table.
Step gained(int count) {
    // The count is captured by value, because the step runs after gained has returned.
    return [count](ClientHarness&) {
        AwardList gains;
        for (const Value& item : JsonManager::getJson("item")) {
            // The loop runs on through the table but adds nothing more once count awards are in.
            if (gains.length() < count) gains.push({ClintEnum::item, item["id"].integer(), 1200});
        }
        display.showAward(gains);
    };
}

void levelUp(ClientHarness&) {
    display.showLvUp();
}

void question(ClientHarness&) {
    display.confirmView(text(Text::askLeaveGame));
}

const Tour stops({
    {"veteran", {}},
    {"newcomer", {asNewcomer()}},
    {"in-a-channel", {inChannel("wzKYSDK")}},
    {"few-gains", {gained(5)}},
    {"many-gains", {gained(23)}},
    {"level-up", {levelUp, after(3), notInReview}},
    {"question", {question}},
});

}  // namespace
