/*
 * Feeds JSON replies through receive() and checks what the arena, tower, boss, star map, match and
 * report objects hold afterwards. setTable() supplies the configuration rows a test needs. The
 * mode objects keep their state from one receive() to the next, so the order of replies within a
 * test matters, and many expectations concern fields that a later reply leaves out. After listen()
 * has named an event, receive() returns it if the reply raised it. Numbers may arrive as text and
 * lists as quoted JSON, and both forms must be read.
 */
#include "PlayerTest.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/data/modes/ReportModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossModeData.h"

using FightModes = PlayerTest;

TEST_F(FightModes, OnlyANewBestStageMovesTheWarfareScreenOn) {
    setTable(
        "warfareStage",
        R"([{"id": 10000001, "next": 10000002, "exp": 5, "silver": 0, "normalDrop": "[[7,1],[8,2],[7,3]]"},
                                 {"id": 10000002, "next": 0}])");
    // The cases build on each other. The first makes 10000001 the best stage, so the second,
    // naming it again, is no news and keeps the chosen stage. The third reaches a stage whose next
    // is 0, and nextStageId() then stays on that last stage. The fourth names no best stage and
    // falls back to the first row.
    struct {
        const char* fields;
        int next;
        bool staysOnStage;
    } cases[] = {{R"("maxWarfareId": "10000001", "residual_times": 2)", 10000002, false},
                 {R"("maxWarfareId": 10000001, "residual_times": -1)", 10000002, true},
                 {R"("maxWarfareId": 10000002)", 10000002, false},
                 {R"("fight_times": 1)", 10000001, true}};
    for (const auto& c : cases) {
        // The stage is chosen again before each reply, so that a cleared curStageId can only come
        // from that reply.
        warfareModeData.curStageId = 10000001;
        receive(std::string(R"({"mod": "getWarfareInfos", )") + c.fields + "}");
        EXPECT_EQ(warfareModeData.nextStageId(), c.next) << c.fields;
        EXPECT_EQ(warfareModeData.curStageId.has_value(), c.staysOnStage) << c.fields;
        // Only the first reply sends a usable count. Neither -1 nor a missing field may overwrite
        // the 2.
        EXPECT_EQ(warfareModeData.residual_times, 2) << c.fields;
    }
    EXPECT_TRUE(warfareModeData.offersSweep(10000001));
    EXPECT_FALSE(warfareModeData.maxWarfareId) << "tasks must see that nothing is beaten";

    // The result is keyed by the number of the sweep, as text, here up to "10". Item 7 is listed
    // twice in normalDrop, with 1 and then 3, and the later entry replaces the earlier instead of
    // adding up to 4. Silver of 0 is left out of the result.
    Value sweeps = WarfareModeData::getSaodangList(10000001, 10);
    EXPECT_EQ(sweeps.size(), 10u);
    EXPECT_EQ(sweeps["10"].toJson(), R"({"reward":{"7":3,"8":2},"exp":5})");
    // A stage without a table row gives an empty list, whatever the number of sweeps.
    EXPECT_TRUE(WarfareModeData::getSaodangList(5, 10).empty());
}

TEST_F(FightModes, ASnapshotMayLeaveOutWhatHasNotHappenedToday) {
    receive(R"({"mod": "roleInfo", "warfare": {"fight_times": 4}, "starWar": {"pillagingList": [{}]},
                "worldBoss": {"fightCtMax": 5, "buy_times": 3, "total_damage": 900}})");
    // Page 2 is on show when the next snapshot comes, so its empty starWar block must not clear
    // the one entry stored before.
    starWarModeData.curPageId = 2;
    receive(R"({"mod": "roleInfo", "warfare": {}, "worldBoss": {"bossId": 2}, "starWar": {}})");
    EXPECT_EQ(warfareModeData.fight_times, 0);
    // The counters are added up so that one comparison with 0 covers all three.
    EXPECT_EQ(worldBossModeData.fightCt + worldBossModeData.buy_times + worldBossModeData.fightHitNumber, 0);
    EXPECT_EQ(starWarModeData.serverStarData.length(), 1) << "it tells of the first page only";
}

TEST_F(FightModes, TheTowersBoxes) {
    const ChallengeTownData& tower = challengeTownData;
    listen(ChallengeTownData::eventAward);
    receive(
        R"({"mod": "getTowerInfos", "towerDaily": {"layer": "4", "buff": "[3,1]"}, "towerDailyBox": {"openbox": 1}, "boxLayers": [30, 10]})");
    EXPECT_EQ(tower.buff, (Array<std::int64_t>{3, 1}));
    // The reply sends 30 before 10, and the first entry is taken without sorting.
    EXPECT_EQ(tower.curSaodangBoxFloorId(), 30) << "as sent";
    EXPECT_FALSE(tower.isSaodangBoxOpened());

    // With awardSys true the box count stays at 1. The same reply with false raises it to 2.
    receive(R"({"mod": "getTowerBox", "nextLayer": 5, "awardSys": true})");
    EXPECT_EQ(tower.openbox, 1);
    receive(R"({"mod": "getTowerBox", "nextLayer": 5, "awardSys": false})");
    EXPECT_EQ(tower.openbox, 2);
    EXPECT_EQ(tower.layer, 5);

    // This list mixes numbers and text and is not in order. It is stored as 9, 10, 30, unlike the
    // list of getTowerInfos above.
    std::string open = R"({"mod": "openOnekeyBox", "boxLayers": [30, "10", 9], "openboxArr": {"9": 0}})";
    EXPECT_EQ(receive(open), "ChallengeAward");
    EXPECT_EQ(ChallengeTownData::boxType(Value::parse(open)), 1);
    // A getTowerInfos without boxLayers must leave the stored floors and the opened state as they
    // are.
    receive(R"({"mod": "getTowerInfos"})");
    EXPECT_EQ(tower.saodangBoxData, (Array<int>{9, 10, 30}));
    EXPECT_TRUE(tower.isSaodangBoxOpened());
    // An empty list leaves no current floor, which reads as 0, and raises no event. The close
    // reply that carries getbox_num does raise one.
    EXPECT_EQ(receive(R"({"mod": "closeOnekeyBox", "boxLayers": []})"), "");
    EXPECT_EQ(tower.curSaodangBoxFloorId(), 0);
    EXPECT_EQ(receive(R"({"mod": "closeOnekeyBox", "getbox_num": 3})"), "ChallengeAward");
}

// Slots 1, 3 and 5 of stage 1 hold an enemy and slot 2 holds 0, so the divisor is 3. The first
// lineup gives (0 + 0.5 + 1) / 3 = 0.5.
TEST_F(FightModes, TheStagedBossHasTheMeanOfItsEnemiesHealth) {
    setTable(
        "strongestKorvanStage",
        R"([{"id": 1, "armys_1": "[5]", "armys_2": "[0]", "armys_3": "[5]", "armys_5": "[5]"}, {"id": 2}])");
    // Before any lineup has been received the boss counts as unhurt. An empty lineup that was
    // received gives 0 instead.
    EXPECT_EQ(strongestKorvanModeData.getStageCurrentHp(1), 1);
    const std::pair<const char*, double> cases[] = {
        {R"({"1": 0, "max1": 1000, "3": 500, "max3": 1000, "5": 1000, "max5": 1000})", 0.5},
        {R"({"1": 7, "2": 5, "max2": 5})", 1.0 / 3},
        {"[]", 0}};
    for (const auto& [lineup, left] : cases) {
        // The lineup travels as a quoted string inside the reply. Building a Record lets toJson()
        // do the escaping.
        receive(Value(Record{{"mod", "getKorvanInfos"}, {"current_lineup", lineup}}).toJson());
        EXPECT_DOUBLE_EQ(strongestKorvanModeData.getStageCurrentHp(1), left) << lineup;
    }
    EXPECT_EQ(strongestKorvanModeData.getStageCurrentHp(2), 1) << "a stage without enemies";
}

TEST_F(FightModes, AHelperIsHiredUntilTheNextInfo) {
    setTable("system", R"([{"id": 141, "value2": 20}])");
    auto helpers = KorvanHelper::listOf(
        Value::parse(R"([{"invited_num": "10"}, {"role_id": "bo&3", "invited_num": "2"}])"));
    // The first helper is the one invited twice, although its record was sent second; the record
    // without a role_id does not come first. The cost is 60, three times the 20 of the system row.
    EXPECT_EQ(StrongestKorvanModeData::getHelperCost(helpers[0].invited_num), 60);
    strongestKorvanModeData.chooseHelper(helpers[0]);
    EXPECT_EQ(Value(strongestKorvanModeData.getFightParam()).toJson(),
              R"({"fightType":11,"fbid":0,"wy":1,"wyID":"bo","wyServer":"3"})");
    // The new info drops the hired helper, so wy returns to 0 and both wyID and wyServer
    // disappear, while fbid takes the stage_id.
    receive(R"({"mod": "getKorvanInfos", "stage_id": 4})");
    EXPECT_EQ(Value(strongestKorvanModeData.getFightParam()).toJson(), R"({"fightType":11,"fbid":4,"wy":0})");
}

TEST_F(FightModes, TheBestTenAreWorshippedFromBelowTheBest25) {
    struct {
        int own, rank;
        bool worship, fight;
    } cases[] = {{25, 1, false, true},  {26, 10, true, false},  {26, 3, false, false},
                 {30, 11, false, true}, {30, 500, false, true}, {5, 5, false, true}};
    // Rank 3 has already been worshipped, which rules out worship in the third case. It still
    // cannot be fought from rank 26.
    receive(R"({"mod": "getMoBaiAward", "mobai_award": "[3]"})");
    for (const auto& c : cases) {
        arenaModeData.myRanking = c.own;
        EXPECT_EQ(arenaModeData.isMobai(c.rank), c.worship) << c.own << " and " << c.rank;
        EXPECT_EQ(arenaModeData.isFightByRank(c.rank), c.fight) << c.own << " and " << c.rank;
    }
}

TEST_F(FightModes, ANewDayOfWhichNothingIsToldHasAllItsFights) {
    setTable("system", R"([{"id": 11, "value2": 10}, {"id": 122, "value2": 8}])");
    // Both arenas are first brought to 0 fights, so that the full counts below can only come from
    // the snapshot.
    for (std::string act : {"getFightList", "getFightListCross"})
        receive(R"({"residual_times": 0, "fightCtMax": 10, "mod": ")" + act + "\"}");
    // The snapshot gives a rank but no counts. The fights left then come from value2 of the system
    // rows, 10 for one arena and 8 for the other, while fightMaxCt falls to 0.
    receive(R"({"mod": "roleInfo", "arena": {"ranking": 4}, "arenaCross": {"ranking": 4}})");
    EXPECT_EQ(arenaModeData.fightCt, 10);
    EXPECT_EQ(arenaCrossModeData.fightCt, 8);
    EXPECT_EQ(arenaModeData.fightMaxCt + arenaCrossModeData.fightMaxCt, 0);
}

TEST_F(FightModes, OnlyTheCrossServerArenaKeepsARankThatIsNotTold) {
    for (std::string act : {"getFightList", "getFightListCross"}) {
        receive(R"({"ranking": "40", "residual_times": 3, "mod": ")" + act + "\"}");
        // The second reply omits the rank and sends an empty text as the count. The count of 3
        // must survive, while the rank depends on the arena: one goes to 2000000, the other keeps
        // 40.
        receive(R"({"residual_times": "", "mod": ")" + act + "\"}");
    }
    EXPECT_EQ(arenaModeData.myRanking, 2000000);
    EXPECT_EQ(arenaCrossModeData.myRanking, 40);
    EXPECT_EQ(arenaModeData.fightCt, 3);
}

TEST_F(FightModes, OpponentsAndDefenceReportsAreReadInEachOfTheirForms) {
    setTable("arenaRobot", R"([{"id": 4, "name_cn": "Flint", "name_tw": "Flint", "name_en": "Flint"}])");
    std::string listed;
    // Rows come out by rank as a number; sorted as text, 100 would precede 20 and 9. The
    // myRankings entry is not a row and is skipped. The name comes from name, role_name or, for a
    // robot_id, the arenaRobot table.
    for (
        const ArenaOpponentRow& row : ArenaOpponentRow::listOf(Value::parse(
            R"({"100": {"robot_id": "4"}, "myRankings": 9, "9": {"name": "Ann"}, "20": {"role_name": "Bo"}})")))
        listed += std::to_string(row.rank) + row.name + " ";
    EXPECT_EQ(listed, "9Ann 20Bo 100Flint ");

    const std::pair<std::string, int> cases[] = {{R"({"id": 1, "attack_name": "Bo", "is_success": "1"})", 1},
                                                 {R"([{"id": 1}, {"id": 2}])", 2},
                                                 {"null", 0}};
    // A single report, a list and null are all accepted. Each reply replaces the list, so the
    // second case holds 2 reports and not 3.
    for (const auto& [sent, count] : cases) {
        receive(R"({"mod": "getCrossReport", "defenseReport": )" + sent + "}");
        EXPECT_EQ(arenaCrossModeData.reportList.length(), count) << sent;
    }
}

TEST_F(FightModes, ThePlayersOwnPlanetMayLieOnAnotherPage) {
    std::string mine =
        R"([{"star_id": "600003", "role_id": ")" + gameModeData.playerKey() + R"("}, {"star_id": 7}])";
    // Each reply meets the state left by the one before. Another player's planet does not disturb
    // the own one, while an empty myPillaging removes it. After quitPillage there is no own
    // planet, even though the list sent still names the player.
    struct {
        std::string reply;
        int own;
        bool thirdIsHeld;
    } cases[] = {
        {R"({"mod": "getStarWarInfos", "myPillaging": {"star_id": 600001, "universe": 4}})", 600001, false},
        {R"({"mod": "peacePillage", "pillagingList": {"a": {"star_id": 600003, "role_id": "bo&1"}}})", 600001,
         true},
        {R"({"mod": "getStarWarInfos", "myPillaging": []})", 0, false},
        {R"({"mod": "peacePillage", "pillagingList": )" + mine + "}", 600003, true},
        {R"({"mod": "quitPillage", "pillagingList": )" + mine + "}", 0, true},
    };
    for (const auto& c : cases) {
        receive(c.reply);
        EXPECT_EQ(starWarModeData.myStarData ? starWarModeData.myStarData->star_id : 0, c.own) << c.reply;
        // Positions count from 0 and star ids from 1, so 600003 lies at position 2.
        EXPECT_EQ(starWarModeData.getCellDataByPos(2).cellData.has_value(), c.thirdIsHeld) << c.reply;
    }
    // The request turns position 6 into star id 600007 and leaves type out for this action.
    EXPECT_EQ(Value(StarWarModeData::getRequest("quitPillage", {{"starId", 6}, {"universe", 2}, {"type", 1}}))
                  .toJson(),
              R"({"universe":2,"starId":600007})");
}

TEST_F(FightModes, TimesAreMeasuredFromTheServersClock) {
    ClockInHand clock;
    setTable(
        "translation",
        R"([{"id": 40331, "info_cn": "d", "info_tw": "d", "info_en": "d"}, {"id": 40209, "info_cn": "h", "info_tw": "h", "info_en": "h"},
                                {"id": 40332, "info_cn": "m", "info_tw": "m", "info_en": "m"}])");
    receive(R"({"serverTime": 1000})");
    EXPECT_EQ(StarWarModeData::getLeftTime(0), 0);
    // A time in the past gives a negative rest, 910 - 1000 = -90, but a time of 0 gives 0.
    EXPECT_EQ(StarWarModeData::getLeftTime(910), -90);
    // Whole minutes are counted: 119 seconds have passed, which is 1.
    EXPECT_EQ(StarWarModeData::startToNow(881), 1);
    EXPECT_FALSE(StarWarModeData::isInSafe(1000));
    // Parts that are zero stay empty, except that a full day shows "0 m". 93784 is 86400 + 7200 +
    // 180 + 4, and the 4 seconds are dropped. Less than a minute, or a time already past, shows
    // nothing.
    const std::pair<int, const char*> cases[] = {
        {30, "||"}, {90, "||1 m"}, {86400, "1 d||0 m"}, {93784, "1 d|2 h|3 m"}, {-90, "||"}};
    for (const auto& [ahead, shown] : cases) {
        auto left = MatchBattleModeData::getLeftTimeStr(1000 + ahead);
        EXPECT_EQ(left.d + "|" + left.h + "|" + left.m, shown);
    }
}

TEST_F(FightModes, TheCampMatchsSeason) {
    // The reference follows the mode object, so each check sees the effect of the replies before
    // it.
    const MatchBattleModeData& match = matchBattleModeData;
    EXPECT_TRUE(match.curCamp);
    receive(R"({"mod": "getMatchInfos", "dateState": 1, "start_time": 5, "end_time": 6})");
    EXPECT_FALSE(match.curCamp);
    EXPECT_EQ(match.myRanking, "--");
    // In dateState 1 the end time sent as 6 is not taken over. The start time is kept, and the
    // reply for dateState 2, which sends none, leaves it at 5.
    EXPECT_EQ(match.end_time, 0);
    receive(
        R"({"mod": "getMatchInfos", "dateState": 2, "camp": 0, "matchInfos": {"buy_times": 1, "points": 9, "match_list": [{"point": 3}]}})");
    // These two replies carry one field each. They must change that field without resetting
    // buy_times or the opponents in the list.
    receive(R"({"mod": "buyFightTimesMatch", "residual_times": 4})");
    receive(R"({"mod": "refreshMatchList", "refresh_times": 2})");
    EXPECT_TRUE(match.curCamp);
    EXPECT_EQ(match.start_time, 5);
    EXPECT_EQ(match.matchInfos.residual_times, 4);
    EXPECT_EQ(match.matchInfos.buy_times, 1);
    EXPECT_EQ(match.curMatchList.at(0).point, 3);

    setTable("system", R"([{"id": 143, "value1": "[10,20,50]"}])");
    // The price is looked up by the number already bought, counted from 0. Beyond the end of the
    // list the last price, 50, goes on applying.
    for (auto [bought, price] : {std::pair{0, 10}, {2, 50}, {5, 50}})
        EXPECT_EQ(MatchBattleModeData::buyTimeCost(bought), price);
}

TEST_F(FightModes, AFeaturedReportShowsTheHeroesThatItKnows) {
    receive(
        R"({"mod": "getKingReport", "kingReport": [{}, {}], "wonderfulReport": [{"id": "7", "source": 3, "report": {"attack": {
        "rD": {"roleName": "Bo", "aUUID": "bo&2"}, "bD": {"position1": "9", "position2": 0, "position3": 8, "position6": 4},
        "rC": {"4": {"card_Id": 40}, "9": {"card_Id": 90}}}}}]})");
    // A reply without lists must leave both stored lists untouched.
    receive(R"({"mod": "getWonderfulReport"})");
    EXPECT_EQ(reportModeData.kingReportList.length(), 2);
    const FeaturedReport::Side& side = reportModeData.reportList.at(0).attackData;
    EXPECT_EQ(side.roleData.role_id, "bo&2");
    // Position 2 is empty and position 3 names hero 8, who is missing from rC, so both are
    // skipped. Heroes 9 and 4 remain in the order of their positions. The assertion stops the test
    // before the indexing below could run past the end.
    ASSERT_EQ(side.cardList.length(), 2);
    EXPECT_EQ(side.cardList[0].cardId, 90);
    EXPECT_EQ(side.cardList[1].cardId, 40);
}
