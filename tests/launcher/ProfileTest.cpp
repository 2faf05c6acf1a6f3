/*
 * Plays the profile dialogs of the town in Chinese and in English: a new name, a new frame and
 * head, and a gift code. The fixture's constructor brings each test to the town, and the tests
 * then compare what the screen shows with what roleInfoModeData holds. Changes that are checked in
 * the model are mostly awaited, since the server has to answer first.
 */
#include <gtest/gtest.h>

#include "ClientHarness.h"
#include "engine/scene/TextEntry.h"
#include "engine/skeleton/SkeletonNode.h"
#include "src/common/JsonManager.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"

namespace {

// What a player does in the town's profile, played against the server.
struct Profile : testing::TestWithParam<const char*>, ClientHarness {
    // The server is told of the veteran before the client enters, so that the login already finds
    // that player.
    Profile() {
        server.tell("start veteran");
        enterTown(GetParam());
    }

    std::string text(int id) { return JsonManager::getText(id); }
    void shot(const std::string& name) {
        wait(0.3);
        screenshot(name + "-" + GetParam());
    }
    // Matches any part of the picture's path, so a name without folder or ending is enough.
    Node* picture(const std::string& part) {
        return findIf([&](const Node& node) { return node.shownPicture().find(part) != std::string::npos; });
    }
    void openProfile() { tap(Vec2{62, 1040}); }
};

}  // namespace

TEST_P(Profile, aNewNameIsPaidForAndShownEverywhere) {
    shot("town");
    openProfile();
    shot("profile");
    press("rename");
    EXPECT_TRUE(findText("100")) << "the price of the first change";
    press(text(10040));
    EXPECT_TRUE(findText(text(19485))) << "a name is needed";
    wait(2);
    tap("random");
    EXPECT_FALSE(find<TextEntry>()->text().empty());
    // Takes the random name out again, so that the typed one stands alone.
    find<TextEntry>()->setText("");
    typeInto("Bertram the Great");
    shot("profile-rename");
    std::string name = find<TextEntry>()->text();
    // The entry cuts what is typed: 12 letters in English leave "Bertram the " with its last
    // blank, 6 in Chinese leave "Bertra". The parameter is a char pointer, and the std::string
    // makes this a comparison of contents.
    EXPECT_EQ(name, std::string("Bertram the Great").substr(0, GetParam() == std::string("en") ? 12 : 6));

    std::int64_t diamonds = roleInfoModeData.diamond;
    press(text(10040));
    EXPECT_TRUE(findText(name + "  Lv.60"));
    EXPECT_FALSE(find<TextEntry>()) << "the dialog is closed";
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - 100);
    press("rename");
    EXPECT_TRUE(findText("200"));
    tap("btn_mainHome");
    EXPECT_TRUE(findText(name)) << "the town's head block";
}

TEST_P(Profile, aNewHeadIsMarkedAndShownEverywhere) {
    openProfile();
    tap(text(40163));
    shot("profile-frames");
    // Kept from before the tap, to check below that the mark, text 40167, has moved to the same
    // column.
    Vec2 chosen = middle(*picture("headFrame_10004"));
    tap(chosen);
    EXPECT_TRUE(waitUntil([] { return roleInfoModeData.medal == 10004; }));
    step(2);
    EXPECT_EQ(middle(*findText(text(40167))).x, chosen.x);
    tap("btn_mainHome");
    EXPECT_TRUE(picture("headFrame_10004")) << "the town's head block";

    tap(Vec2{150, 600});  // the player's hero
    shot("profile-heads");
    tap(picture("heroIcon_11600801"));
    EXPECT_TRUE(waitUntil([] { return roleInfoModeData.spirit == 11600801; }));
    tap("btn_mainHome");
    step();
    EXPECT_TRUE(picture("card/card_11600801"));
}

TEST_P(Profile, aGiftCodeServesOnce) {
    openProfile();
    tap(text(40432));
    typeInto("WELCOME");
    shot("profile-gift");
    press(text(10040));
    shot("profile-gifts");
    wait(0.6);
    tap(Vec2{10, 10});
    press(text(10040));
    EXPECT_TRUE(findText(text(40436))) << "it was used";
    // The refused code stays in the entry, so the dialog is still open.
    EXPECT_EQ(find<TextEntry>()->text(), "WELCOME");
}

INSTANTIATE_TEST_SUITE_P(Languages, Profile, testing::Values("cn", "en"));
