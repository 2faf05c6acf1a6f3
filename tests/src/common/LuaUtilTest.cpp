/*
 * Checks how LuaUtil::init sets up language, sound, picture quality and IS_CHECK from the store
 * and the launcher. Both tests write to program-wide objects before calling init, so the order of
 * these assignments matters, and so does the state they leave behind.
 */
#include "src/common/LuaUtil.h"

#include <gtest/gtest.h>

#include "engine/data/Store.h"
#include "src/common/ClientHooks.h"
#include "src/common/Launcher.h"

TEST(LuaUtil, FirstStartStoresWhatThePlayerHasNotChosen) {
    struct {
        const char *sdk, *stored, *device, *language;
        // A stored language wins over the device's, and an unknown one from either source ends in
        // cn. Firstopen is reported for qnsdk alone, and just when no language was stored.
        int reports;
    } cases[] = {{"my", "", "en", "en", 0},
                 {"my", "", "../../etc", "cn", 0},
                 {"qnsdk", "", "tw", "tw", 1},
                 {"qnsdk", "en", "tw", "en", 0},
                 {"my", "fr", "tw", "cn", 0}};
    for (const auto& c : cases) {
        int reports = 0;
        hooks.runJavaFunction = [&](std::string_view, const Value& event) {
            reports += event.at(0).text() == "Firstopen";
        };
        store = {};
        if (*c.stored) store.set("lang", c.stored);
        SDK = c.sdk;
        launcher.systemLang = c.device;
        LuaUtil::init();
        EXPECT_EQ(LuaUtil::language, c.language) << c.device;
        EXPECT_EQ(reports, c.reports) << c.device;
        EXPECT_TRUE(LuaUtil::getMusicOnOff() && LuaUtil::getEffectOnOff() && LuaUtil::getPictureQuality());
    }
    LuaUtil::setEffectOff();
    LuaUtil::setPictureQuality();
    // A stored value that is not understood counts as off, while a missing one counts as on.
    store.set("audio_music", "loud");
    EXPECT_FALSE(LuaUtil::getMusicOnOff() || LuaUtil::getEffectOnOff() || LuaUtil::getPictureQuality());
    // The hook refers to a counter inside the loop above, so it must not outlive this test.
    hooks = {};
    SDK = "my";
    LuaUtil::language = "cn";
}

TEST(LuaUtil, OnlyTheNumberZeroEndsReviewMode) {
    // The number 0 comes last on purpose of order: it leaves IS_CHECK false for tests that run
    // afterwards.
    for (const Value& check : {Value(), Value("0"), Value(1), Value(2), Value(0)}) {
        launcher.isCheck = check;
        LuaUtil::init();
        EXPECT_EQ(LuaUtil::IS_CHECK, !(check == Value(0))) << check.toJson();
    }
}
