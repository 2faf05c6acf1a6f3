/*
 * Checks parts of the live client against prepared data: tables and texts read from files, the
 * server's clock, and a player's profile in the shape the server sends. Each test feeds one object
 * and then reads what it made of the input. The language is shared state, so the test that changes
 * it puts it back.
 */
#include "OlderGameTest.h"
#include "engine/data/Clock.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/earlier/live/ErrorEnum.h"
#include "src/earlier/live/LiveSvrManager.h"
#include "src/earlier/live/PlayerInfoModeData.h"

using namespace earlier;

using OnTheLiveClient = OlderGameTest;

TEST_F(OnTheLiveClient, ReadsItsTablesAndTexts) {
    // An unreadable table still counts among the 83 but holds no value. With true as its second
    // argument, loadJson takes the check file instead.
    folder.write("res/DBConfig/card.json", "broken");
    folder.write("res/DBConfig/card_check.json", "[1]");
    PathHelper reader;
    reader.updateConfig();
    EXPECT_EQ(reader.dbConfig.size(), 83u);
    EXPECT_EQ(reader.nowLoadJson, "");
    EXPECT_TRUE(reader.dbConfig["card"].isAbsent());
    reader.loadJson("card", true);
    EXPECT_EQ(reader.dbConfig["card"].size(), 1u);

    const std::string language = std::exchange(LuaUtil::language, "en");
    EXPECT_EQ(reader.getText("40407"), reader.getText(40407));
    EXPECT_EQ(reader.getText(-5), "Not open yet");
    Texts shown;
    hooks.showTip = [&](const std::string& text) { shown.push_back(text); };
    ErrorEnum::showError(reader, "other");
    ErrorEnum::showError(reader, "netErr");
    hooks.showTip = {};
    EXPECT_EQ(shown, Texts{"Network trouble. Try again later."});
    LuaUtil::language = "xx";
    EXPECT_FALSE(reader.getText(40407));
    LuaUtil::language = language;
}

TEST_F(OnTheLiveClient, TheClockCountsFrom1970WhereverTheServerStands) {
    ClockInHand clock;
    const LiveSvrManager live;
    // On the device it is 13:00.
    gameModeData.parstServer(Record{{"serverTime", server.now}, {"serverData", "2026-03-05 20:00:00"}});
    // The server's written time runs seven hours ahead of the device, and that difference must not
    // enter the result.
    EXPECT_EQ(live.getNowServerTime(), server.now);
    clock.advance(5);
    EXPECT_EQ(live.getNowServerTime(), server.now + 5);
}

TEST_F(OnTheLiveClient, AProfileReplacesTheLastOne) {
    PlayerInfoModeData profile;
    // Numbers come as text or as numbers, and roleEquip is JSON packed into a string, which has to
    // be parsed a second time.
    profile.parstServer(
        json(R"({"mod": "getRoleDataById", "data": {"level": "30", "name": "Ben", "familyName": "Lamps",
        "roleCard": {"7": {"uniqid": "7", "card_Id": 116008, "cardLv": 12}},
        "roleEquip": "{\"3\": {\"uniqid\": 3, \"equip_Id\": 60012, \"equipLv\": 4}}",
        "bianshen": [{"card_uid": 7, "bs_id": "2"}], "roleBlood": {"5": {"blood_Id": 100203}}}})"));
    // A message of another mod must leave the profile alone.
    profile.parstServer(json(R"({"mod": "other", "data": {}})"));
    EXPECT_EQ(profile.playerData.level, 30);
    EXPECT_EQ(profile.cardData.at("7").lv, 12);
    EXPECT_EQ(profile.equipData.at("3").equipLv, 4);
    EXPECT_EQ(profile.bianshenData.at("7"), 2);
    EXPECT_EQ(profile.bloodData.at("5").blood_Id, 100203);

    // The family name is missing here and roleEquip is cut off. Both must end up empty instead of
    // keeping the last player's values.
    profile.parstServer(json(R"({"mod": "getRoleDataById", "data": {"name": "Cy", "roleEquip": "{"}})"));
    EXPECT_EQ(profile.playerData.name + profile.playerData.familyName, "Cy");
    EXPECT_TRUE(profile.cardData.empty() && profile.equipData.empty() && profile.bianshenData.empty() &&
                profile.bloodData.empty());
}
