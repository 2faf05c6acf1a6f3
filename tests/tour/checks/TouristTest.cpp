/*
 * Checks the Tourist itself by planting faults and looking for them in what it returns. Steps that
 * ask for missing pictures, sounds, texts or commands go through inspect, and steps that lock the
 * screen around a request go through harass. Each kind of check also has a stop without a fault,
 * which must give an empty list.
 */
#include <gtest/gtest-spi.h>

#include "engine/scene/Scene.h"
#include "src/display/AudioManager.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"
#include "src/managers/SvrManager.h"
#include "tests/tour/Tourist.h"

namespace {

// Matches a list in which at least one flaw contains the words; other flaws beside it are allowed.
auto tellsOf(const std::string& words) {
    return testing::Contains(testing::Field(&Flaw::what, testing::HasSubstr(words)));
}

// The handler for a reply and the one for the end of the request are separate, and the lock test
// below depends on that difference.
void send(std::string_view command, ReplyHandler handler = {}, EndedHandler ended = {}) {
    SvrManager::getInstance().s_httpRequest(command, std::move(handler), {}, std::move(ended));
}

}  // namespace

TEST(Tourist, FindsWhatIsMissing) {
    const std::pair<const char*, Step> planted[] = {
        {"no_picture", [](ClientHarness&) { addSprite(runningScene(), "no_picture.png", {}); }},
        {"no_figure", [](ClientHarness&) { SpineManager::create("no_figure"); }},
        {"no_motion",
         [](ClientHarness&) { SpineManager::createAndPlay("publicEffect_userLv", "no_motion"); }},
        {"no_sound", [](ClientHarness&) { AudioManager::playEffect("res/sound/no_sound.mp3"); }},
        {"No text 7", [](ClientHarness&) { text(7); }},
        {"noCommand", [](ClientHarness&) { send("noCommand"); }},
        {"not understand cardLvUp", [](ClientHarness&) { send("cardLvUp"); }},
        {"no_button", "no_button"},
    };
    Tourist tourist({});
    tourist.patience = 0;
    // The words are looked for in the flaw, so they must be part of the name or message that the
    // step provokes.
    for (const auto& [words, step] : planted)
        EXPECT_THAT(tourist.inspect({"planted", {step}}), tellsOf(words));
    // The same tourist has just met all the planted faults, so this also shows that they don't
    // carry over to the next stop.
    EXPECT_THAT(tourist.inspect({"sound", {}}), testing::IsEmpty());
}

TEST(Tourist, FindsALockThatOnlySuccessTakesAway) {
    // Unlocks in the reply handler only, so a request that ends without a good reply leaves the
    // shade in place.
    const auto careless = [](ClientHarness&) {
        display.unClickShade(true);
        send("getChangeTimes", [] { display.unClickShade(false); });
    };
    // Unlocks in the ended handler, which also runs when the request fails.
    const auto careful = [](ClientHarness&) {
        display.unClickShade(true);
        send("getChangeTimes", {}, [] { display.unClickShade(false); });
    };
    Tourist tourist({});
    EXPECT_THAT(tourist.harass({"careless", {careless}}), tellsOf("locked"));
    EXPECT_THAT(tourist.harass({"careful", {careful}}), testing::IsEmpty());
}

TEST(Tourist, FailsOnAnException) {
    Tourist tourist({});
    const auto throwing = [](ClientHarness&) {
        send("getChangeTimes", [] { throw std::logic_error("planted"); });
    };
    EXPECT_NONFATAL_FAILURE(tourist.inspect({"throwing", {throwing}}), "planted");
}
