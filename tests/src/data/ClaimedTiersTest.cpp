/*
 * Checks the record of claimed reward tiers that several game modes keep: what each reply does to
 * it, which event follows, and when a mode's badge lights. The first test feeds a table of modes
 * and replies through outcome, which starts with tier 1 claimed, sends one reply and packs the
 * result into a short string. The second sends one roleInfo snapshot to eight modes at once and
 * reads their badges as a row of marks. The mode objects are global and keep their state between
 * calls, so claims are set again before each reply.
 */
#include "PlayerTest.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"

namespace {

using Claims = PlayerTest;

// What a reply leaves claimed when tier 1 was claimed before it; "!" for each time that it raises the
// event. Its field is "[2]", then "", then missing.
struct Case {
    const char* act;
    const char* event;
    // Digits are the tiers claimed afterwards and "-" means none. "2! -! 1!" says that "[2]"
    // replaced tier 1, "" cleared it and a missing field kept it, with one event each time; a
    // first part of "12!" says that the new tier was added to the old one.
    const char* outcomes;
};

struct Mode {
    // A reference to the mode's own record, so that setting it up and reading it act on what the
    // reply changes.
    ClaimedTiers& tiers;
    // The info reply must come first, because outcome builds that one differently.
    std::vector<Case> cases;
    const char* infoBlock = nullptr;  // where the first case's field lies
    // Used from the second case on; the info reply does not look at it.
    const char* claimField = "times_award";
};

std::string outcome(PlayerTest& test, const Mode& mode, const Case& c, const Value& sent) {
    // Compares addresses, not contents, so c has to be a reference into mode.cases; a copy would
    // never count as the info case.
    bool isInfo = &c == &mode.cases.front();
    // The info reply carries times_award whatever claimField says. That is why getMatchInfos
    // leaves wins_award at "1 1 1": the block holds only the other record's field.
    Record reply{{isInfo ? "times_award" : mode.claimField, sent}};
    // Wrapping comes before "mod" is set, so "mod" stays at the top level, as in {"matchInfos":
    // {"times_award": "[2]"}, "mod": "getMatchInfos"}.
    if (isInfo && mode.infoBlock) reply = Record{{mode.infoBlock, reply}};
    mode.tiers.replace("[1]");
    std::string raised;
    // The handler holds raised by reference, so it has to be removed before this function returns.
    // Keeping it in a variable lets the same handler be passed to both calls.
    EventHandler count = [&] { raised += "!"; };
    dataEvent.addEventListener(c.event, count);
    test.receive(Value(reply.set("mod", c.act)).toJson());
    dataEvent.removeEventListener(c.event, count);
    // Only tiers 1 and 2 are looked at, which is enough because no reply sends another.
    std::string claimed = std::string(mode.tiers.has(1) ? "1" : "") + (mode.tiers.has(2) ? "2" : "");
    return (claimed.empty() ? "-" : claimed) + raised;
}

}  // namespace

TEST_F(Claims, EachModeReadsThemInItsOwnWay) {
    // The same act can stand twice for a mode when it raises two events, as onekeyTimesAward does,
    // since a case listens to one event only. In the worldBossModeData rows,
    // getWorldCrossTimesAward gives "1! 1! 1!": it raises the event that both boss modes share but
    // leaves this mode's claims alone.
    const Mode modes[] = {
        {warfareModeData.times_award,
         {{"getWarfareInfos", "WarfareAward", "2! -! -!"},
          {"getWarfareTimesAward", "WarfareAward", "12! 1! 1!"},
          {"onekeyWarfareTimesAward", "WarfareOneKeyAward", "12! 1 1"}}},
        {challengeTownData.bowAward,
         {{"getTowerInfos", "ChallengeAward", "2! -! 1!"},
          {"getTowerBoxTimesAward", "ChallengeAward", "2! -! 1!"},
          {"onekeyTowerBoxTimesAward", "ChallengeOneKeyAward", "12! 1! 1!"}},
         "towerDaily",
         "time_rewAry"},
        {worldBossModeData.times_award,
         {{"getWorldInfos", "WorldBossAward", "2! -! -!"},
          {"getWorldTimesAward", "WorldBossAward", "2! -! -!"},
          {"onekeyWorldTimesAward", "WorldBossOneKeyAward", "2! - -!"},
          {"getWorldCrossTimesAward", "WorldBossAward", "1! 1! 1!"}}},
        {worldBossCorssModeData.times_award,
         {{"getWorldCrossInfos", "WorldBossAward", "2! -! -!"},
          {"getWorldCrossTimesAward", "WorldBossAward", "2! -! -!"},
          {"oneKeyWorldCrossTimesAward", "WorldBossOneKeyAward", "2! - -!"}}},
        {arenaModeData.times_award,
         {{"getArenaInfos", "ArenaAward", "2!! -!! -!!"},
          {"getTimesAward", "ArenaAward", "2! 1! 1!"},
          {"onekeyTimesAward", "ArenaOneKeyAward", "12! 1 1"},
          {"onekeyTimesAward", "ArenaAward", "12! 1! 1!"}}},
        {arenaCrossModeData.times_award,
         {{"getFightListCross", "ArenaCrossAward", "1! 1! 1!"},
          {"getTimesAwardCross", "ArenaCrossAward", "12! 1! 1"},
          {"oneKeyTimesAwardCross", "ArenaCrossOneKeyAward", "12! 1! 1!"}}},
        {strongestKorvanModeData.times_award,
         {{"getKorvanInfos", "korvaAward", "12! 1! 1!"}, {"getKorvanTimesAward", "korvaAward", "12! 1! 1!"}}},
        {starWarModeData.awardList,
         {{"getStarWarInfos", "updateStarEvent", "2! -! 1!"},
          {"peacePillage", "updateStarEvent", "2! -! 1!"},
          {"quitPillage", "updateStarEvent", "2! -! 1!"},
          {"getPillageTimesAward", "oneKeyStarReward", "2 1 1"},
          {"oneKeyPillageTimesAward", "oneKeyStarReward", "2! 1 1"}}},
        {matchBattleModeData.times_award,
         {{"getMatchInfos", "matchTimesAward", "12 1 1"},
          {"getTimesAwardMatch", "matchTimesAward", "12! 1! 1"},
          {"onekeyTimesAwardMatch", "matchTimesOneKeyAward", "12! 1! 1"}},
         "matchInfos"},
        {matchBattleModeData.wins_award,
         {{"getMatchInfos", "matchWinsAward", "1 1 1"},
          {"getWinsAwardMatch", "matchWinsAward", "12! 1! 1"},
          {"onekeyWinsAwardMatch", "matchWinsOneKeyAward", "12! 1! 1"}},
         "matchInfos",
         "wins_award"},
        {familyStageModeData.times_award,
         {{"getFamilyCopyInfo", "familyStageAward", "2 - -"},
          {"getDuplicateTimesAward", "familyStageAward", "12! 1! 1"},
          {"onekeyDuplicateTimesAward", "familyStageAward", "12! 1! 1"}},
         "FamilyCopyInfo"},
    };
    for (const Mode& mode : modes) {
        for (const Case& c : mode.cases) {
            std::string asText = outcome(*this, mode, c, "[2]");
            // The empty Value stands for the missing field.
            EXPECT_EQ(asText + " " + outcome(*this, mode, c, "") + " " + outcome(*this, mode, c, {}),
                      c.outcomes)
                << c.act;
            // A list holding the text "2" must be read just like the string "[2]".
            EXPECT_EQ(outcome(*this, mode, c, Value::list({"2"})), asText) << c.act << " with a real list";
        }
    }
}

TEST_F(Claims, TheSnapshotLightsEachModesBadgeAtItsThreshold) {
    // The higher tier stands first in each table, so nothing may rest on the order of the rows.
    for (const char* table : {"warfareScore", "towerScore", "arenaScore", "arenaScoreCross",
                              "strongestKorvanScore", "familyScore"})
        setTable(table, R"([{"id": 2, "score": 5}, {"id": 1, "score": 3}])");
    for (const char* table : {"worldScore", "worldScoreCross"})
        setTable(table, R"([{"id": 2, "times": 5}, {"id": 1, "times": 3}])");
    auto badgesAt = [&](int count, const char* claimed) {
        // The same count is given under four names, so one block serves modes that read different
        // fields.
        Record info{{"fightCtMax", count},
                    {"fight_times", count},
                    {"getbox_num", count},
                    {"fightNum", count},
                    {"times_award", claimed}};
        Record snapshot{{"mod", "roleInfo"},
                        {"roleTower", Record{{"towerDaily", info}}},
                        {"familyStage", Record{{"FamilyCopyInfo", info}}}};
        for (const char* block : {"warfare", "worldBoss", "worldCross", "arena", "arenaCross"})
            snapshot.set(block, info);
        // This mode adds two counters: at a count of 5 it gets 4 and 1, which together reach tier
        // 2. The line changes info itself, so it comes after the blocks that need the plain count.
        snapshot.set("korva", info.set("fightCtMax", count - 1).set("waiyuan_times", 1));
        receive(Value(snapshot).toJson());
        std::string lit;
        // The order here fixes which mark belongs to which mode in the strings below.
        for (bool red : {warfareModeData.isRedForAward(), challengeTownData.isRedForAward(),
                         worldBossModeData.isRedForAward(), worldBossCorssModeData.isRedForAward(),
                         arenaModeData.isRedForAward(), arenaCrossModeData.isRedForAward(),
                         strongestKorvanModeData.isRedForAward(), familyStageModeData.isRedForAward()})
            lit += red ? 'x' : '-';
        return lit;
    };
    // Tier 1 is claimed and tier 2 needs 5, so a count of 4 lights nothing and 5 lights every
    // badge. With both tiers claimed, one as a number and one as text, they go out again.
    EXPECT_EQ(badgesAt(4, "[1]"), "--------");
    EXPECT_EQ(badgesAt(5, "[1]"), "xxxxxxxx");
    EXPECT_EQ(badgesAt(5, R"([1, "2"])"), "--------");
    // The empty string clears the claims and a count of 3 makes tier 1 due again. The seventh
    // mark, strongestKorvanModeData, stays dark because that mode keeps its earlier claims.
    EXPECT_EQ(badgesAt(3, ""), "xxxxxx-x") << "the staged boss forgets no claim";

    // Rests on the state left by the last badgesAt: count 3 and no claims. Tier 1 comes first
    // although the table lists tier 2 before it, and it can be claimed at 3, while tier 2 still
    // needs 5.
    TierRewards rewards = worldBossModeData.rewards();
    EXPECT_EQ(rewards.stateOf(rewards.tiers()[0]), RewardState::Claimable);
    EXPECT_EQ(rewards.stateOf(rewards.tiers()[1]), RewardState::Locked);
}
