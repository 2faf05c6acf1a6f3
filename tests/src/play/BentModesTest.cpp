/*
 * Feeds damaged copies of sample replies to the mode models and checks that they leave no trace.
 * For each model the good replies are applied and a reading is taken; then bent replies go in
 * round after round, with a reading after each; at last the good replies are applied again and
 * must give the first reading. A second test feeds bent chat frames, role profiles and arena
 * lists, where getting through is the main check.
 */
#include "Play.h"
#include "engine/data/Random.h"
#include "server/Bender.h"
#include "src/data/ModelRegistry.h"
#include "src/data/card/ResolveModeData.h"
#include "src/data/card/RoleProfileData.h"
#include "src/data/family/FamilyGiftModeData.h"
#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/data/modes/ReportModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/social/ChatModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/data/social/MailModeData.h"
#include "tests/support/SampleReplies.h"

namespace {

#ifdef __SANITIZE_ADDRESS__
// More rounds run where AddressSanitizer watches, since it reports bad memory accesses that a
// plain run may pass over.
constexpr int rounds = 400;
#else
constexpr int rounds = 24;
#endif

// A model, and something that a screen reads of it.
struct Sample {
    // Must equal the model name of a route in models.allMode(); otherwise no replies are gathered
    // and the test stops at its assertion.
    const char* model;
    // Also runs on the state that each bent reply leaves, so it must not count on well-formed
    // data.
    std::function<Value()> read;
};

std::vector<Sample> samples() {
    return {
        {"ResolveModeData",
         [] {
             return resolveModeData.getCardResolveMaterial().length() +
                    resolveModeData.getEquipResolveList().length();
         }},
        {"FBModeData",
         [] {
             // With 3 chapters and 2 stars this gives 32, so the two parts stay apart while star
             // is below ten.
             return fbModeData.getActiveChapterList().length() * 10 + fbModeData.normalData[10000101].star;
         }},
        {"WarfareModeData", [] { return warfareModeData.nextStageId(); }},
        {"ChallengeTownData",
         [] { return challengeTownData.saodangBoxPaidOpens() + challengeTownData.openbox; }},
        {"WorldBossModeData", [] { return worldBossModeData.isRedForAward(); }},
        {"WorldBossCorssModeData", [] { return worldBossCorssModeData.isRedForAward(); }},
        {"StrongestKorvanModeData",
         [] {
             return strongestKorvanModeData.getStageCurrentHp(strongestKorvanModeData.curStageId) +
                    strongestKorvanModeData.rewards().count;
         }},
        {"ArenaModeData", [] { return arenaModeData.myRanking + arenaModeData.isMobai(2); }},
        {"ArenaCrossModeData",
         [] { return arenaCrossModeData.fightCt + arenaCrossModeData.reportList.length(); }},
        {"StarWarModeData",
         [] {
             // XOR cannot overflow, whereas a signed sum of times taken from bent replies could.
             std::int64_t times = 0;
             for (const PlanetOccupation& held : starWarModeData.serverStarData)
                 times ^= StarWarModeData::getLeftTime(held.end_time) ^
                          StarWarModeData::startToNow(held.start_time);
             return times;
         }},
        {"MatchBattleModeData",
         [] {
             return MatchBattleModeData::getLeftTimeStr(matchBattleModeData.end_time).h +
                    std::to_string(
                        MatchBattleModeData::buyTimeCost(matchBattleModeData.matchInfos.buy_times));
         }},
        {"ReportModeData", [] { return reportModeData.reportList.length(); }},
        {"MailModeData",
         [] {
             std::string shown;
             for (const MailRecord& mail : mailModeData.mailList) shown += mail.date() + mail.content;
             return shown;
         }},
        {"FriendModeData",
         [] { return friendModeData.friendData.mpSend.length() + friendModeData.getFriendIsSendMp(); }},
        {"FamilyModeData",
         [] { return familyModeData.fmilyBossName + std::to_string(familyModeData.buyData.size()); }},
        {"FamilyStageModeData",
         [] {
             return familyStageModeData.getMaxStageId() + familyStageModeData.isRedForStageAward() +
                    FamilyStageModeData::getAddCostByCount(familyStageModeData.buyCount);
         }},
        {"FamilyGiftModeData",
         [] { return std::ranges::count_if(familyGiftModeData.getList(), FamilyGiftModeData::canDonate); }},
    };
}

// Used in turn by round: round 6 takes entry 6 % 4 = 2, which is 12.
constexpr std::int64_t rarities[] = {2, 5, 12, 40};

}  // namespace

TEST_F(Play, BentRepliesLeaveNothingBehindInTheModes) {
    enter("ann");
    Random random(1);
    for (const Sample& sample : samples()) {
        std::vector<Value> replies;
        for (const auto& [act, route] : models.allMode()) {
            if (route.model == sample.model) replies.push_back(sampleReply(sample.model, act));
        }
        // Without replies the loops below would do nothing and the comparison would hold for no
        // reason.
        ASSERT_TRUE(!replies.empty() && !replies[0].empty()) << sample.model;
        auto afterGoodReplies = [&] {
            for (const Value& reply : replies) gameModeData.parstServer(reply);
            return sample.read().toJson();
        };
        // Taken after the good replies rather than straight after enter, so that both readings
        // follow the same last input.
        std::string expected = afterGoodReplies();
        for (int round = 0; round < rounds; ++round) {
            for (const Value& reply : replies) {
                gameModeData.parstServer(server::Bender(random, rarities[round % 4]).bendReply(reply));
                // The value is thrown away; the point is that reading a damaged model returns at
                // all.
                sample.read();
            }
        }
        EXPECT_EQ(afterGoodReplies(), expected) << sample.model;
    }
}

TEST_F(Play, BentFramesAndProfilesAreReadWithoutHarm) {
    enter("ann");
    Value frame = Value::parse(R"({"code": "success", "SendUserInfo": {"roleName": "Bo", "spirit": 1},
        "data": {"msgType": 1, "message": "hi", "time": 5, "senderID": "bo&1", "recvOnline": 1}})");
    // Converted once from good data, so the bending below strikes the record that RoleProfileData
    // reads, not the input of robotRecord.
    Value robot = RoleProfileData::robotRecord(Value::parse(R"({"level": 3, "armys_1": "[116008,60,10]"})"));
    // One row has a robot_id and the other a role_id, so listOf meets both kinds.
    Value ladder = Value::parse(
        R"({"1": {"robot_id": 1, "level": 3}, "2": {"role_id": "bo&1", "role_name": "Bo", "level": 9, "spirit": 1, "honor": 5}})");
    Random random(1);
    for (int round = 0; round < rounds * 10; ++round) {
        server::Bender bender(random, rarities[round % 4]);
        chatModeData.parstServer(bender.bendReply(frame));
        RoleProfileData(Value::parse(bender.bend(robot))).canBeFriend();
        ArenaOpponentRow::listOf(Value::parse(bender.bend(ladder)));
    }
    // Times can be bent too, yet the world list must stay in order of time.
    EXPECT_TRUE(std::ranges::is_sorted(chatModeData.chatWorldList, {}, &ChatEntry::time));
}
