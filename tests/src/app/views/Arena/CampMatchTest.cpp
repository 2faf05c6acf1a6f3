/*
 * Takes the camp match through its calendar, from no season to choosing a camp, joining and the
 * ranking, then through fights, refreshes and purchases with their limits. The last test needs no
 * screen and checks how past seasons are sorted and powers shortened. Apart from it, tests go in
 * through enter, which closes every view first, so that the views counted afterwards are those of
 * the match itself.
 */
#include "src/app/views/MatchBattle/CampMatch.h"
#include "src/common/RoleKey.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/MatchBattleText.h"
#include "tests/client/ClientHarness.h"

namespace {

struct Camps : VeteranTest {
    void enter() {
        display.closeAll();
        pass(2);
        // Called directly, because opening the feature by its key may stop at a closed entry, as
        // the first test shows.
        CampMatch::open();
        awaitReplies();
    }
};

}  // namespace

TEST_F(Camps, theSeasonDecidesWhatOpens) {
    openFeature(ClintEnum::matchBattle);
    EXPECT_EQ(traffic.count("getMatchInfos"), 0u) << "the entry is closed";

    passDays(17);
    enter();
    EXPECT_EQ(display.viewCount(), 0u) << "between two seasons";

    // Day 19 in total, when a camp can be chosen. The second button sends camp 10002, and two days
    // later the choice has given way to the rank.
    passDays(2);
    enter();
    press(Target(Text::choose).nth(2));
    EXPECT_EQ(traffic.last("chooseCamp").json(), R"({"campId":10002})");
    enter();
    EXPECT_TRUE(shows(Text::campJoined));
    EXPECT_FALSE(shows(Text::choose));

    passDays(2);
    enter();
    EXPECT_TRUE(shows("Camp rank: --  (Tide and Gale)"));

    roleInfoModeData.level = 1;
    enter();
    EXPECT_TRUE(shows(Text::opensAtLevel));
}

TEST_F(Camps, aBeatenOpponentIsStampedAndFoughtNoMore) {
    enter();
    press(Text::choose);
    EXPECT_EQ(display.viewCount(), 1u);
    const auto& offered = matchBattleModeData.curMatchList;
    // An iterator into the model's own list, so its distance from begin gives the place on screen,
    // plus one because nth counts from 1. The key is copied before the fight can change the list.
    const auto weakest = std::ranges::min_element(offered, {}, &MatchOpponent::honor);
    const std::string key = weakest->role_id;
    press(Target("opponent").nth(static_cast<std::size_t>(weakest - offered.begin()) + 1));
    EXPECT_EQ(traffic.last("FightStart").json(), R"({"battleServer":")" + LuaUtil::getUUIDChannel(key) +
                                                     R"(","battleUID":")" + LuaUtil::getUUID(key) +
                                                     R"(","fbid":0,"fightType":12})");
    skipBattle();
    enter();
    EXPECT_TRUE(shows(pictureWith("match_defeated")));
    // The beaten opponent is stamped and is no target any more, which leaves two.
    EXPECT_EQ(Target("opponent").all().size(), 2u);
    EXPECT_GT(matchBattleModeData.matchInfos.points, 0);

    matchBattleModeData.matchInfos.residual_times = 0;
    press("opponent");
    EXPECT_TRUE(shows(Text::noTriesLeftToday));
}

TEST_F(Camps, refreshesAndFightsGrowDearerUpToTheirLimits) {
    enter();
    press(Text::choose);
    const auto diamonds = roleInfoModeData.diamond;
    for (int free = 5; free > 0; --free) {
        EXPECT_FALSE(shows("10")) << "a price, with " << free << " free";
        press(Text::refresh);
    }
    EXPECT_TRUE(shows("10"));
    // Ten of these eleven presses are sold and the last is turned down in the client; with the 5
    // free ones that makes 15 requests.
    for (int paid = 0; paid < 11; ++paid) press(Text::refresh);
    EXPECT_TRUE(shows(Text::noTriesLeft));
    EXPECT_EQ(traffic.count("refreshMatchList"), 15u);
    // Prices rise by 10 up to 50 and stay there, 400 in all for ten refreshes.
    EXPECT_EQ(diamonds - roleInfoModeData.diamond, 10 + 20 + 30 + 40 + 6 * 50);

    for (int bought = 0; bought < 11; ++bought) press("public_jiawuping");
    EXPECT_TRUE(shows(Text::noPurchasesLeft));
    EXPECT_TRUE(shows("Tries left: 20"));
    EXPECT_EQ(traffic.count("buyFightTimesMatch"), 10u);
}

TEST_F(Camps, championsComeBySeasonWithShortPowers) {
    const auto seasons = MatchBattleModeData::pastSeasons(
        Value::parse(R"({"matchChampionsArr":{"10":{"10003":{}},"3":[],"2":{"10001":{}}}})"));
    // Season 3 has no champions and is dropped. The others are ordered as numbers, 2 before 10,
    // which sorting the keys as text would reverse; camp 10003 lands at index 2.
    ASSERT_EQ(seasons.size(), 2u);
    EXPECT_EQ(seasons[0].number, 2);
    EXPECT_TRUE(seasons[1].champions[2].isMap());

    // Twelve digits are shown whole. The thirteenth shortens the number to billions, cut and not
    // rounded, or in Chinese to units of a hundred million: 12345.
    EXPECT_EQ(MatchBattleModeData::shortPower(123456789012), "123456789012");
    EXPECT_EQ(MatchBattleModeData::shortPower(1234567890123), "1234B");
    LuaUtil::language = "cn";
    EXPECT_EQ(MatchBattleModeData::shortPower("1234567890123"), "12345" + text(Text::hundredMillionUnit));
}
