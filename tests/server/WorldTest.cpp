#include <gtest/gtest.h>

#include "tests/protocol/TestClient.h"

// The server with the sample game, its residents and the veteran.
class WorldTest : public testing::Test {
protected:
    WorldTest() { veteran.enter("veteran"); }

    server::GameServer server{{.data = SIXFOLD_ROOT "/res"}};
    TestClient veteran{server};
};

TEST_F(WorldTest, TheVeteranIsThereAndKeepsItsFirstPassword) {
    const Value role = veteran.ask("roleInfo");
    EXPECT_EQ(role["rD"]["roleName"].text(), "Veteran");
    EXPECT_EQ(role["rD"]["level"].integer(), 60);
    EXPECT_GT(role["rD"]["fbid"].integer(), 10000500);
    EXPECT_FALSE(role["bD"]["equip6"].decoded()["1"].isZero());
    EXPECT_EQ(veteran.codeOf("Login", {{"aname", "veteran"}, {"passwd", 1}}), "player_login_Name");
    EXPECT_EQ(veteran.codeOf("register", {{"aname", "veteran"}, {"passwd", "1"}}),
              "player_register_name_dup");
    EXPECT_EQ(veteran.codeOf("Login", {{"aname", "resident Moth"}, {"passwd", "none"}}), "player_login_Name");
}

TEST_F(WorldTest, TheClockMovesForward) {
    server.tell("clock 12:00");
    const Value noon = veteran.ask("getChangeTimes");
    EXPECT_EQ(noon["serverData"].text().substr(11, 4), "12:0");
    server.tell("pass 2 days");
    server.tell("pass 60 minutes");
    const Value later = veteran.ask("getChangeTimes");
    EXPECT_EQ(later["serverData"].text().substr(11, 4), "13:0");
    EXPECT_NEAR(later["serverTime"].number() - noon["serverTime"].number(), 49 * 3600, 3700);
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
    EXPECT_EQ(notices("bend 7 8"), bent);
    EXPECT_EQ(notices("bend off"), straight);
}
