/*
 * Builds RoleProfileData from two sources, a player's reply cut out by playerRecord and a robot's
 * table row converted by robotRecord. Both give the same kind of record, so one constructor and
 * one set of lookups serve them.
 */
#include "PlayerTest.h"
#include "src/data/card/RoleProfileData.h"

using RoleProfile = PlayerTest;

// Several blocks are JSON inside a string, and ids come as text or numbers. Zeros in equip2 and
// fate_assist_list mean an empty place.
TEST_F(RoleProfile, ReadsAPlayer) {
    Value reply =
        Value::parse(R"({"data": {"name": "Bo", "channel": "1", "roleCard": {"8": {"card_Id": 5, "clv": 2}},
        "roleEquip": "{\"3\": {\"equip_Id\": 6}}", "bianshen": [{"card_uid": "8", "bs_id": 4}],
        "battleAry": {"aUUID": "bo&1", "position2": "8", "position3": 9, "equip2": "{\"7\": \"3\", \"8\": 0}"},
        "bloodBattle": {"blood2": {"1": 0, "10": 11}}, "roleBlood": {"11": {"blood_Id": 100203}},
        "roleFate": {"fate_list": "[2]", "fate_assist_list": "{\"1\": 0, \"12\": 8}"}}})");
    RoleProfileData bo(RoleProfileData::playerRecord(reply, "bo&1"));
    // teamData counts from 0, so position2 is index 1.
    const RoleProfileData::Position& second = bo.teamData[1];
    EXPECT_EQ(bo.shownName(), "s1-Bo");
    EXPECT_EQ(bo.card(second.cardId)->clv, 2);
    EXPECT_EQ(bo.equip(second.equips.pos[7])->equip_Id, 6);
    // Slot 10 of blood2 holds the id 11, and roleBlood maps 11 to 100203.
    EXPECT_EQ(bo.roleBlood.at(second.seals.at(10)), 100203);
    EXPECT_EQ(bo.bianshenData.at(8), 4);
    EXPECT_EQ(bo.fate_assist_list, (std::map<int, std::int64_t>{{12, 8}}));
    EXPECT_FALSE(bo.card(bo.teamData[2].cardId)) << "a hero that the record lacks";
}

TEST_F(RoleProfile, FriendsAreMadeOnOnesOwnServer) {
    // The part after & is the server. The player's own key is refused too.
    const std::pair<std::string, bool> cases[] = {
        {"bo&1", true}, {"bo&2", false}, {gameModeData.playerKey(), false}};
    for (const auto& [key, possible] : cases) {
        Record reply{{"data", Record{{"battleAry", Record{{"aUUID", key}}}}}};
        EXPECT_EQ(RoleProfileData(RoleProfileData::playerRecord(reply, key)).canBeFriend(), possible) << key;
    }
}

TEST_F(RoleProfile, ARobotIsMadeFromItsRow) {
    RoleProfileData robot(RoleProfileData::robotRecord(Value::parse(
        R"({"name": "x", "name_cn": "Flint", "name_tw": "Flint", "name_en": "Flint", "armys_3": "[5,60,10]", "armys_4": "[0,0,0]"})")));
    EXPECT_EQ(robot.shownName(), "Flint");
    // The third number of armys_3 is evoLv, here 10.
    EXPECT_EQ(robot.card(robot.teamData[2].cardId)->evoLv, 10);
    EXPECT_EQ(robot.teamData[3].cardId, 0);
    EXPECT_TRUE(robot.isRobot);
}
