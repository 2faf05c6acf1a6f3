/*
 * Walks from an unknown name to a playing role by sending requests to a server object and reading
 * its replies. Every test gets a new clock, server and client. A login yields the aUUID that the
 * tests put into client.uuid, and the role requests after it go by that and by client.channel.
 * Steps meant to succeed go through ask, and codeOf is used where the answer code itself is the
 * point.
 */
#include <gmock/gmock.h>

#include "SourceRoot.h"
#include "engine/data/Clock.h"
#include "tests/protocol/TestClient.h"

// Plays by the game's own tables: what they hold must carry a newcomer through.
class SignInTest : public testing::Test {
protected:
    // The order of these three members counts: the clock exists before the server is built, and
    // the client is built on the server. Destruction runs the other way round, so the server
    // outlives the client.
    ClockInHand clock;
    server::GameServer server{{.data = SIXFOLD_ROOT "/res"}};
    TestClient client{server};
};

TEST_F(SignInTest, AccountsAreRegisteredOnceAndAskForTheirPassword) {
    EXPECT_EQ(client.codeOf("Login", {{"aname", "anna"}, {"passwd", 1}}), "player_login_not_found");
    client.ask("register", {{"aname", "anna"}, {"passwd", "123456789"}});
    EXPECT_EQ(client.codeOf("register", {{"aname", "anna"}, {"passwd", "5"}}), "player_register_name_dup");
    EXPECT_EQ(client.codeOf("Login", {{"aname", "anna"}, {"passwd", 5}}), "player_login_Name");

    // Registered as the text 123456789 and given here as a number: both must count as the same
    // password.
    const Value reply = client.ask("Login", {{"aname", "anna"}, {"passwd", 123456789}});
    EXPECT_EQ(reply["mod"].text(), "login");
    const Value account = reply["data"]["accountDB"];
    EXPECT_FALSE(account["aUUID"].text().empty());
    EXPECT_TRUE(account["role_list"].isList());
    EXPECT_EQ(account["role_list"].size(), 0u);

    // A channel's player of the same name is somebody else.
    const Value other = client.ask("Login", {{"uid", "anna"}, {"token", "t"}})["data"]["accountDB"];
    EXPECT_NE(other["aUUID"].text(), account["aUUID"].text());
}

TEST_F(SignInTest, ANewcomerFightsThenNamesARoleThenPlays) {
    // The aUUID has to be set before the requests below. Channel 2 comes back at the end of the
    // test as the key in role_list.
    client.uuid = client.ask("Login", {{"uid", "7"}, {"token", "t"}})["data"]["accountDB"]["aUUID"].text();
    client.channel = 2;
    EXPECT_EQ(client.codeOf("roleInfo"), "KGameDBRole");
    // The fight is asked for while roleInfo still answers KGameDBRole, so it must work for an
    // account without a role.
    const Value report = client.ask("fight", {{"fbid", 10000101}, {"fightType", 101}})["data"];
    EXPECT_EQ(report["fightType"].integer(), 101);
    EXPECT_GT(report["runList"].size(), 5u);

    // An empty name, one of 21 characters and one with spaces: none may leave a role behind, or
    // the valid roleCreate below would find one already there.
    for (const char* bad : {"", "123456789012345678901", "the GM himself"}) {
        EXPECT_NE(client.codeOf("roleCreate", {{"face", "face"}, {"name", bad}}), "success") << bad;
    }
    client.ask("roleCreate", {{"face", "face"}, {"name", "星星"}});
    EXPECT_EQ(client.codeOf("roleCreate", {{"face", "face"}, {"name", "again"}}), "role_create_dup");

    const Value whole = client.ask("roleInfo");
    EXPECT_EQ(whole["rD"]["roleName"].text(), "星星");
    EXPECT_EQ(whole["bD"]["position1"].integer(), 1);
    EXPECT_EQ(whole["bD"]["equip6"].decoded().size(), 8u);
    EXPECT_EQ(whole["rC"]["1"]["skin"].integer(), 11600101);
    EXPECT_EQ(whole["rE"].decoded().size(), 1u);
    EXPECT_GE(whole["rD"]["diamond"].integer(), 280);
    for (const char* block :
         {"rB",          "fE",         "sD",          "freeTimesByClint", "sK",       "vip",
          "worldBoss",   "worldCross", "arena",       "arenaCross",       "starWar",  "roleTower",
          "warfare",     "singIn",     "bloodBattle", "roleBlood",        "roleFate", "task",
          "cardPoint",   "photoFrame", "mail",        "shopEndList",      "friend",   "firstPayState",
          "create_time", "serverTime", "serverData",  "roleItem"}) {
        EXPECT_TRUE(whole.has(block)) << block;
    }

    // Five levels on top of level 1 give 6. The 1 sent as card_Id is the same 1 that position1
    // holds and rC uses as its key.
    EXPECT_EQ(client.ask("cardLvUp", {{"card_Id", 1}, {"lvNumber", 5}})["cardLv"].integer(), 6);
    client.ask("equipByBattleAry", {{"pos", 1}, {"uniqid", 1}});

    const Value again = client.ask("Login", {{"uid", "7"}, {"token", "t"}})["data"]["accountDB"];
    EXPECT_GT(again["role_list"]["2"]["lastLgTime"].integer(), 0);
}

// The client plays a report back without any check of its own.
TEST_F(SignInTest, TheNewcomersReportHoldsTogether) {
    client.uuid = client.ask("Login", {{"uid", "7"}})["data"]["accountDB"]["aUUID"].text();
    const Value report = client.ask("fight", {{"fbid", 10000101}, {"fightType", 101}})["data"];
    // Hit points left, keyed by side and place: "0-3" is place 3 of mH, "1-3" place 3 of eH.
    // Looking up a place that is not there creates it with 0, so it counts as dead.
    std::map<std::string, double> hp;
    for (const char* side : {"mH", "eH"}) {
        ASSERT_EQ(report[side].size(), 6u);
        for (const auto& [place, row] : report[side].members()) {
            ASSERT_EQ(row.size(), 14u);
            hp[(side == std::string("mH") ? "0-" : "1-") + place] = row.at(1).number();
        }
    }
    for (const Value& action : report["runList"]) {
        ASSERT_EQ(action.size(), 15u);
        const bool mine = action.at(14).integer() == 0;
        EXPECT_GT(hp[(mine ? "0-" : "1-") + action.at(0).text()], 0) << "the dead do not act";
        // Hits land on the side opposite the actor, and at(1) is what the target has left, not the
        // damage. If place 2 of eH is left with 0, any later hit on "1-2" or action by it fails,
        // even within the same action.
        for (const Value& hit : action.at(2)) {
            double& target = hp[(mine ? "1-" : "0-") + hit.at(0).text()];
            EXPECT_GT(target, 0) << "nor are they hit";
            target = hit.at(1).number();
        }
    }
}

TEST_F(SignInTest, TheWorldInfoServiceKnowsVersionAndServers) {
    const std::string form = "packageName=&versonCode=&versonName=&versonType=mac";
    const Value normal = post(server, "/server/tesk/worldInfo.php", form).json();
    EXPECT_EQ(normal["updataVer"].text(), "10065");
    EXPECT_EQ(normal["openServer"].integer(), 20);
    // Checked apart from the value, so that the field has to be there as a number and not merely
    // read as zero.
    EXPECT_TRUE(normal["isCheck"].isNumber());
    EXPECT_EQ(normal["isCheck"].integer(), 0);

    // With openServer down from 20 to 1, channel 2 lies beyond the open servers: the login still
    // goes through, but roleInfo is refused.
    server.tell("isCheck 1");
    server.tell("openServer 1");
    const Value review = post(server, "/server/tesk/worldInfo.php", form).json();
    EXPECT_EQ(review["isCheck"].integer(), 1);
    client.uuid = client.ask("Login", {{"uid", "7"}})["data"]["accountDB"]["aUUID"].text();
    client.channel = 2;
    EXPECT_EQ(client.codeOf("roleInfo"), "serverNotOpen");
}
