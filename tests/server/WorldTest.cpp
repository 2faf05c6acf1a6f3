/*
 * Checks a populated server: what players see of each other, what the passing of time changes, and
 * how a start without tables fails. Instructions given through server.tell set the seed, move the
 * clock, hand out items or bend replies, and the clients then look at the result through ordinary
 * requests. The fixture's tests share the veteran as a ready player and add a newcomer where they
 * need a second one. The last two tests build their own server, because they need another time
 * zone or another data folder.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/data/Clock.h"
#include "server/Deeds.h"
#include "server/World.h"
#include "tests/protocol/TestClient.h"
#include "tests/support/ScratchFolder.h"
#include "tests/support/ZoneWithSummerTime.h"

// The server with the sample game, its residents and the veteran.
class WorldTest : public testing::Test {
protected:
    // All members are built before this body runs, so the server can already take instructions.
    // The seed is set before the veteran enters, so that what follows starts from the same point
    // in each test.
    WorldTest() {
        server.tell("seed 1");
        veteran.enter("veteran");
    }

    ClockInHand clock;
    server::GameServer server{{.data = SIXFOLD_ROOT "/res"}};
    TestClient veteran{server};
};

// Unlike an ordinary registered name, which a channel's player of the same name does not share,
// the veteran gets the same aUUID either way.
TEST_F(WorldTest, TheVeteranAlsoComesThroughAChannel) {
    const Value account = veteran.ask("Login", {{"uid", "veteran"}, {"token", "t"}})["data"]["accountDB"];
    EXPECT_EQ(account["aUUID"].text(), veteran.uuid);
}

TEST_F(WorldTest, TheVeteranIsThereAndKeepsItsFirstPassword) {
    const Value role = veteran.ask("roleInfo");
    EXPECT_EQ(role["rD"]["roleName"].text(), "Veteran");
    EXPECT_EQ(role["rD"]["level"].integer(), 60);
    EXPECT_GT(role["rD"]["fbid"].integer(), 10000500);
    EXPECT_FALSE(role["bD"]["equip6"].decoded()["1"].isZero());
    EXPECT_EQ(veteran.codeOf("Login", {{"aname", "veteran"}, {"passwd", 1}}), "player_login_Name");
    EXPECT_EQ(veteran.codeOf("register", {{"aname", "veteran"}, {"passwd", "1"}}),
              "player_register_name_dup");
    // The resident's account exists, so the answer is the one for a wrong password and not
    // player_login_not_found.
    EXPECT_EQ(veteran.codeOf("Login", {{"aname", "resident Moth"}, {"passwd", "none"}}), "player_login_Name");
}

TEST_F(WorldTest, TheClockMovesForward) {
    server.tell("clock 12:00");
    const Value noon = veteran.ask("getChangeTimes");
    // In "2026-03-29 12:00:00" the four characters from index 11 are "12:0". Leaving out the last
    // digit of the minute lets up to nine minutes go by without failing the test.
    EXPECT_EQ(noon["serverData"].text().substr(11, 4), "12:0");
    server.tell("pass 2 days");
    server.tell("pass 60 minutes");
    const Value later = veteran.ask("getChangeTimes");
    EXPECT_EQ(later["serverData"].text().substr(11, 4), "13:0");
    // Two days and 60 minutes are 49 hours, or 176400 seconds. The tolerance of 3700 leaves room
    // for a one-hour change of summer time and 100 seconds more.
    EXPECT_NEAR(later["serverTime"].number() - noon["serverTime"].number(), 49 * 3600, 3700);
    // A negative amount, a missing unit, an hour out of range and a word in place of a time must
    // all be refused with an exception, not ignored.
    for (const char* wrong : {"pass -1 days", "pass 3", "clock 25:00", "clock noon"})
        EXPECT_THROW(server.tell(wrong), std::invalid_argument) << wrong;
}

TEST_F(WorldTest, BentRepliesKeepTheirCodeAndRepeatWithTheirSeed) {
    const auto notices = [&](const char* instruction) {
        server.tell(instruction);
        return veteran.ask("getNoticeCsv")["noticeCsv"].toJson();
    };
    const std::string straight = notices("bend off");
    const std::string bent = notices("bend 7 8");
    EXPECT_NE(bent, straight);
    // The instruction is given again before the second request, which starts the bending over; the
    // same numbers must then give the same text.
    EXPECT_EQ(notices("bend 7 8"), bent);
    EXPECT_EQ(notices("bend off"), straight);
}

TEST_F(WorldTest, TwoClientsSeeAndFightEachOther) {
    TestClient ann(server);
    ann.enter("ann");
    // Uses send and reads the whole reply, because one of the lookups below is meant to be refused
    // and its code is wanted.
    const auto profile = [](TestClient& viewer, const TestClient& of, int channel = 1) {
        return viewer
            .send("getRoleDataById", {{"isUUID", true}, {"roleId", of.uuid}, {"roleChannel", channel}})
            .json();
    };
    EXPECT_EQ(profile(veteran, ann)["data"]["name"].text(), "ann");
    EXPECT_EQ(profile(veteran, ann, 2)["code"].text(), "common_game_praram");
    const Value seen = profile(ann, veteran)["data"];
    EXPECT_EQ(seen["familyName"].text(), "Lamplighters");
    EXPECT_EQ(seen["battleAry"]["aUUID"].text(), veteran.uuid + "&1");
    // The line-up holds only keys. Each must lead to an entry in the same reply, or a client could
    // not draw the card, equipment or blood it names.
    EXPECT_TRUE(seen["roleCard"].has(seen["battleAry"]["position6"].text()));
    EXPECT_TRUE(seen["roleEquip"].decoded().has(seen["battleAry"]["equip1"].decoded()["1"].text()));
    EXPECT_TRUE(seen["roleBlood"].has(seen["bloodBattle"]["blood1"]["1"].text()));

    server.tell("give ann item 1010000 100000");
    // The rank is read from the veteran's own reply, so ann meets the veteran's team and no other;
    // the first enemy card is compared below to prove it.
    const Value rank = veteran.ask("getArenaInfos")["ranking"];
    const Value lost = ann.ask("fight", {{"fightType", 5}, {"fbid", 0}, {"rank", rank}})["data"];
    // The fallback is true, so a reply without isWin fails here and does not pass for a defeat.
    EXPECT_FALSE(lost["isWin"].boolean(true));
    EXPECT_EQ(lost["eH"]["1"].at(0), seen["roleCard"][seen["battleAry"]["position1"].text()]["card_Id"]);
}

// The tutorial sends everybody against the last one on the list, with a team of about 3000.
TEST_F(WorldTest, WhoeverIsNewInTheArenaFindsSomebodyWeakBeforeHim) {
    for (const int channel : {1, 20}) {
        TestClient ann(server);
        ann.channel = channel;
        ann.enter("ann");
        server.tell("give ann item 1010000 6000");
        const Value list = ann.ask("getFightList")["FightList"];
        // The entry directly before the newcomer: with myRankings at 20 this reads key "19".
        const Value last = list[std::to_string(list["myRankings"].integer() - 1)];
        // Takes honor where the entry has it and power otherwise. The bound of 2500 stays below
        // the team of about 3000, so the fight can be won.
        EXPECT_GT(last["honor"].integer(last["power"].integer()), 0) << channel;
        EXPECT_LT(last["honor"].integer(last["power"].integer()), 2500) << channel;
    }
}

TEST_F(WorldTest, ANewcomerOnTheNewestServerFindsFriendsAndAGuild) {
    TestClient ann(server);
    ann.channel = 20;
    ann.enter("ann");
    const Value strangers = ann.ask("getRecommend")["recommendList"].decoded();
    ASSERT_EQ(strangers.size(), 6u);
    // These requests prepare the check a day later: energy can only come from somebody who has
    // become a friend.
    for (const Value& stranger : strangers) ann.ask("askForFriend", {{"targetID", stranger["role_name"]}});
    const Value ranking = ann.ask("getRoleLevelRanking")["roleLevelRanking"];
    EXPECT_EQ(ranking["19"].decoded()["role_name"].text(), "ann");

    // They have a past, too.
    server.tell("give ann item 1010000 9000");
    EXPECT_GT(ann.ask("getTowerRankings")["rankingsArr"].decoded().size(), 3u);
    EXPECT_GT(ann.ask("getWorldRankings")["rankingArr"].decoded().size(), 3u);

    server.tell("pass 1 days");
    EXPECT_FALSE(ann.ask("queryFriend")["data"]["mpDB"]["mpRecv"].empty()) << "some have sent energy";
    EXPECT_EQ(ann.ask("getFamilyList")["familyList"].decoded().size(), 1u);
}

TEST_F(WorldTest, AStageIsFoughtAndADayPasses) {
    server.tell("clock 10:00");
    const Value stage = veteran.ask("fight", {{"fightType", 1}, {"fbid", 10000101}});
    EXPECT_EQ(stage["data"]["star"].integer(), 3);
    EXPECT_TRUE(stage["roleInfo"].has("gold"));

    const Record lowRank{{"fightType", 5}, {"fbid", 0}, {"rank", 60}};
    EXPECT_TRUE(veteran.ask("fight", lowRank)["data"]["isWin"].boolean());
    const std::int64_t left = veteran.ask("getArenaInfos")["residual_times"].integer();
    // Without a rank the fight is refused, and the count read just before must stay as it was,
    // both after the refusal and at 23:58.
    EXPECT_EQ(veteran.codeOf("fight", {{"fightType", 5}, {"fbid", 0}}), "common_game_praram");
    server.tell("clock 23:58");
    EXPECT_EQ(veteran.ask("getArenaInfos")["residual_times"].integer(), left);
    // From 23:58 three minutes lead to 00:01 of the next day, which brings the count back to 10.
    // The last check shows that it had been lower, so the 10 is a real refill.
    server.tell("pass 3 minutes");
    EXPECT_EQ(veteran.ask("getArenaInfos")["residual_times"].integer(), 10);
    EXPECT_LT(left, 10);
}

TEST_F(WorldTest, SevenDaysLeavesTheTownOnceItHasNothingToGive) {
    TestClient ann(server);
    ann.enter("ann");
    // Asks for roleInfo anew at each call, since endAry changes with the days; 1012 in that list
    // means the entry has ended.
    const auto hasLeft = [&] {
        const Value ended = ann.ask("roleInfo")["shopEndList"]["endAry"];
        return std::any_of(ended.begin(), ended.end(), [](const Value& id) { return id.integer() == 1012; });
    };
    for (int day = 1; day <= 7; ++day) {
        ann.ask("getSevenDayLoginInfos");
        ann.ask("sevenDayLoginAward", {{"awardId", day}});
        // On the seventh day too the entry is still there right after its award is taken. It goes
        // only once the next day has begun.
        EXPECT_FALSE(hasLeft()) << day;
        server.tell("pass 1 days");
    }
    EXPECT_TRUE(hasLeft());

    // A gift for recharging brings it back until it is taken.
    server.visit([&](server::World& world) {
        // Counts the payment directly in the world, without a purchase by the client. The entry is
        // looked for only after a day has passed, and again a day after the award is taken.
        countDeed(world.player(ann.uuid, server::homeServer), server::Deed::payment, 60);
    });
    server.tell("pass 1 days");
    EXPECT_FALSE(hasLeft());
    ann.ask("sevenDayPayAward", {{"awardId", 1}});
    server.tell("pass 1 days");
    EXPECT_TRUE(hasLeft());
}

TEST(WorldWithSummerTime, TheClockShowsWhatItIsSetToOnTheDaysOfTheChange) {
    const ZoneWithSummerTime zone;
    // Local midnights as seconds since 1970: the first is 23:00 UTC of the day before, the second
    // 22:00 UTC. Because the offset changes during these days, noon is 11 hours after midnight on
    // the first and 13 on the second, so adding 12 hours to midnight would miss it.
    const std::pair<double, std::string> days[] = {{1774738800, "2026-03-29"}, {1792879200, "2026-10-25"}};
    for (const auto& [midnight, day] : days) {
        const ClockInHand clock(midnight);
        server::GameServer server({.data = testData, .settled = false});
        TestClient client(server);
        client.enter("ann");
        // The times rise, so the clock stays within the one day and the date in the reply can be
        // compared as well.
        for (const std::string time : {"01:00", "12:00", "23:58"}) {
            server.tell("clock " + time);
            EXPECT_EQ(client.ask("getChangeTimes")["serverData"].text(), day + " " + time + ":00");
        }
    }
}

TEST(WorldWithoutTables, TheServerSaysWhatItLacksAndWhere) {
    const ScratchFolder folder;
    // One table is present, so the message must name the folder and a table that is absent, but
    // not the one that was found.
    folder.write("DBConfig/level.json", R"([{"id": 1}])");
    try {
        const server::GameServer server({.data = folder.path()});
        FAIL() << "it started";
    } catch (const std::runtime_error& problem) {
        const std::string said = problem.what();
        EXPECT_NE(said.find(folder.path()), said.npos) << said;
        EXPECT_NE(said.find("card.json"), said.npos) << said;
        EXPECT_EQ(said.find("level.json"), said.npos) << said;
    }
}
