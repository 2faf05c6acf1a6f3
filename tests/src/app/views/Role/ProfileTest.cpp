/*
 * Changes the player's name, frame and hero in the town's profile and redeems a gift code, all
 * against the test server. The fixture has already opened the profile when a test begins. A change
 * is checked in the request or the model, then in the profile and the town, and at last by a fresh
 * login. The tests run once in each of two languages, because the room for a name differs.
 */
#include "engine/scene/TextEntry.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/data/RoleInfoModeData.h"
#include "src/enum/text/ErrorText.h"
#include "src/enum/text/RoleText.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"

namespace {

// What a player does in the town's profile, played against the server.
struct Profile : testing::TestWithParam<const char*>, ClientHarness {
    Profile() {
        enterAsVeteran({.language = GetParam()});
        press(ofClass<HeroIcon>());
    }
};

}  // namespace

TEST_P(Profile, aNewNameIsPaidForAndShownEverywhere) {
    press("rename");
    EXPECT_TRUE(shows("100")) << "the price of the first change";
    press(Text::confirm);
    EXPECT_TRUE(shows(Text::nameMissing));
    press("random");
    EXPECT_FALSE(find<TextEntry>()->text().empty());
    {
        // The empty table is in place only within this block; the real one returns when the object
        // goes.
        const TableInPlace noNames("randName", "[]");
        tap("random");
    }
    EXPECT_FALSE(find<TextEntry>()->text().empty()) << "a draw that gives nothing leaves the field alone";
    // Typing adds to what is in the field, so the drawn name has to go first.
    find<TextEntry>()->setText("");
    typeInto("Bertram the Great");
    const std::string name = find<TextEntry>()->text();
    // The field cuts the name to 12 letters in English, the last a space, and to 6 otherwise. The
    // parameter is a C string, so one side is made a std::string to compare the letters and not
    // the addresses.
    EXPECT_EQ(name, GetParam() == std::string("en") ? "Bertram the " : "Bertra");

    const std::int64_t diamonds = roleInfoModeData.diamond;
    press(Text::confirm);
    EXPECT_EQ(traffic.last("changeRoleName").json(), R"({"newName":")" + name + "\"}");
    EXPECT_TRUE(shows(name + "  Lv." + std::to_string(roleInfoModeData.level)));
    EXPECT_FALSE(find<TextEntry>()) << "the dialog is closed";
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - 100);
    press("rename");
    EXPECT_TRUE(shows("200"));
    press("btn_mainHome");
    EXPECT_TRUE(shows(name)) << "the town's head block";
    expectSameAfterFreshLogin();
}

TEST_P(Profile, aNewHeadIsMarkedAndShownEverywhere) {
    press(Text::frames);
    // The place is kept because the mark for the frame in use must then appear in the same column.
    const Vec2 chosen = middle(*waitFor(pictureWith("headFrame_10004")));
    press(chosen);
    EXPECT_EQ(roleInfoModeData.medal, 10004);
    EXPECT_EQ(middle(*waitFor(Text::inUse)).x, chosen.x);
    press("btn_mainHome");
    EXPECT_TRUE(shows(pictureWith("headFrame_10004"))) << "the town's head block";

    press(Vec2{150, 600});  // the player's hero
    press(pictureWith("heroIcon_11600801"));
    EXPECT_EQ(roleInfoModeData.spirit, 11600801);
    press("btn_mainHome");
    EXPECT_TRUE(shows(pictureWith("card/card_11600801")));
    expectSameAfterFreshLogin();
}

TEST_P(Profile, aGiftCodeServesOnce) {
    press(Text::giftCode);
    typeInto("WELCOME");
    press(Text::confirm);
    closePopUps();
    // The code is still in the field, so this sends it a second time.
    press(Text::confirm);
    EXPECT_TRUE(shows(Text::giftCodeUsed));
    EXPECT_EQ(find<TextEntry>()->text(), "WELCOME");
    expectSameAfterFreshLogin();
}

INSTANTIATE_TEST_SUITE_P(Languages, Profile, testing::Values("cn", "en"));
