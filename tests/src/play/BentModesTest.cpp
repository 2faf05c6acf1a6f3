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

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr int rounds = 400;
#else
constexpr int rounds = 24;
#endif

// A model, the fields that its replies have between them, and something that a screen reads of it.
struct Sample {
    const char* model;
    std::string fields;
    std::function<Value()> read;
};

const std::string player =
    R"({"role_id": "bo&1", "role_name": "Bo", "channel": 1, "level": 9, "spirit": 1, "honor": 5, "title": 99,
    "star_id": 600002, "start_time": 5, "end_time": 9, "safe_time": 7, "wish_item": 5116008, "total_num": 1, "point": 3, "id": 1})";
const std::string counts =
    R"("residual_times": 3, "buy_times": 1, "fight_times": 6, "fightCtMax": 6, "times_award": "[1]",
    "total_damage": 900, "bossId": 1, "ranking": 30, "mobai_award": "[2]", "defenseReport": [{"id": 1, "attack_name": "Bo"}])";

std::vector<Sample> samples() {
    return {
        {"ResolveModeData",
         R"("resolubleList": {"1": 1}, "equipResolubleList": {"1": 1}, "resolveList": {"99": 1}, "whiteCardNum": 2,
            "materialsArr": {"cardArr": [[116008, 1]], "itemArr": {"5": 2}}, "equipMaterialsArr": {"equipArr": [60012]})",
         [] {
             return resolveModeData.getCardResolveMaterial().length() +
                    resolveModeData.getEquipResolveList().length();
         }},
        {"FBModeData",
         R"("wareCt": 2, "fightActivity": {"600001": 1}, "faSE": [{"600001": ["2024-01-01 10:00:00", "2024-01-02 10:00:00"]}],
            "roleBoxDB": {"normal": "{\"100001\": {\"star\": 3, \"copperBox\": 1, \"stage\": {\"10000101\": 3}}}"})",
         [] {
             return fbModeData.getActiveChapterList().length() * 10 + fbModeData.normalData[10000101].star;
         }},
        {"WarfareModeData", counts + R"(, "maxWarfareId": 10000002)",
         [] { return warfareModeData.nextStageId(); }},
        {"ChallengeTownData",
         R"("towerInfo": {"star_max": 3}, "towerDaily": {"layer": 2, "buff": "[1]", "times_award": [1]},
            "towerDailyBox": {"openbox": 1}, "boxLayers": [8, 4], "openboxArr": {"4": 1}, "nextLayer": 3, "awardSys": false,
            "nowBuff": "[1,2]", "nowStar": 1, "time_rewAry": [1], "getbox_num": 4, "death": 0, "revive_num": 1)",
         [] { return challengeTownData.saodangBoxPaidOpens() + challengeTownData.openbox; }},
        {"WorldBossModeData", counts, [] { return worldBossModeData.isRedForAward(); }},
        {"WorldBossCorssModeData", counts, [] { return worldBossCorssModeData.isRedForAward(); }},
        {"StrongestKorvanModeData",
         counts +
             R"(, "waiyuan_times": 1, "stage_id": 40000001, "current_lineup": "{\"1\": 5, \"max1\": 9}")",
         [] {
             return strongestKorvanModeData.getStageCurrentHp(strongestKorvanModeData.curStageId) +
                    strongestKorvanModeData.rewards().count;
         }},
        {"ArenaModeData", counts, [] { return arenaModeData.myRanking + arenaModeData.isMobai(2); }},
        {"ArenaCrossModeData", counts,
         [] { return arenaCrossModeData.fightCt + arenaCrossModeData.reportList.length(); }},
        {"StarWarModeData", counts + R"(, "pillagingList": [)" + player + R"(], "myPillaging": )" + player,
         [] {
             std::int64_t times = 0;
             for (const PlanetOccupation& held : starWarModeData.serverStarData)
                 times ^= StarWarModeData::getLeftTime(held.end_time) ^
                          StarWarModeData::startToNow(held.start_time);
             return times;
         }},
        {"MatchBattleModeData",
         counts +
             R"(, "dateState": 2, "camp": 10001, "end_time": 99999, "wins_award": "[1]", "refresh_times": 1,
            "matchInfos": {"buy_times": 1, "wins_max": 3, "match_list": [)" +
             player + R"(]}, "match_list": [)" + player + "]",
         [] {
             return MatchBattleModeData::getLeftTimeStr(matchBattleModeData.end_time).h +
                    std::to_string(
                        MatchBattleModeData::buyTimeCost(matchBattleModeData.matchInfos.buy_times));
         }},
        {"ReportModeData",
         R"("kingReport": [{"id": 2}], "wonderfulReport": [{"id": 1, "source": 2, "report": {"attack_id": "a",
            "attack": {"vip": 1, "rD": {"level": 3}, "bD": {"position1": 4}, "rC": {"4": {"card_Id": 116008, "cardLv": 3}}}}}])",
         [] { return reportModeData.reportList.length(); }},
        {"MailModeData",
         R"("sysRoleMail": [{"mailID": 1, "isRead": 0, "postTime": 1700000000, "objs": {"5": {"type": 0, "num": 1}},
            "text": "{\"title\": 40056, \"content\": [40146, 3]}"}, {"isRead": 1, "post_time": "2024-01-01 10:00:00"}])",
         [] {
             std::string shown;
             for (const MailRecord& mail : mailModeData.mailList) shown += mail.date() + mail.content;
             return shown;
         }},
        {"FriendModeData",
         R"("data": {"hots": {"bo&1": {"roleName": "Bo", "timeDiff": "1:2:3"}}, "chaxun": [1], "friendID": "bo&1",
            "mpRecv": [], "mpDB": {"mpSend": [], "mpRecv": ["bo&1"]}})",
         [] { return friendModeData.mpSend.length() + friendModeData.getFriendIsSendMp(); }},
        {"FamilyModeData",
         R"("familyInfo": {"f_name": "Lamp", "f_level": 1, "isSigned": 0, "signinList": [{"signin_type": 1}]},
            "familyShop": {"1": 1}, "familyGoods": {"2": 1}, "memberList": [)" +
             player + "]",
         [] { return familyModeData.fmilyBossName + std::to_string(familyModeData.buyData.size()); }},
        {"FamilyStageModeData",
         R"("bossHp": 40, "pass": 1, "times_award": "[1]", "finish_award": "[10000001]", "BuyFamilyFightTimes": {"buyTime": 2},
            "FamilyCopyInfo": {"challengeNum": 1, "fightNum": 4, "roleFamilyGuanQia": 10000003, "finish_award": ""})",
         [] {
             return familyStageModeData.getMaxStageId() + familyStageModeData.isRedForStageAward() +
                    FamilyStageModeData::getAddCostByCount(familyStageModeData.buyCount);
         }},
        {"FamilyGiftModeData", R"("myWish": {"residue_num": 1}, "wishList": [)" + player + "]",
         [] { return std::ranges::count_if(familyGiftModeData.getList(), FamilyGiftModeData::canDonate); }},
    };
}

constexpr std::int64_t rarities[] = {2, 5, 12, 40};

}  // namespace

TEST_F(Play, BentRepliesLeaveNothingBehindInTheModes) {
    enter("ann");
    Random random(1);
    for (const Sample& sample : samples()) {
        std::vector<Value> replies;
        for (const std::string& act : ModelRegistry::actsOf(sample.model))
            replies.push_back(Value::parse(R"({"mod": ")" + act + "\", " + sample.fields + "}"));
        ASSERT_TRUE(!replies.empty() && replies[0].isMap()) << sample.model;
        auto afterGoodReplies = [&] {
            for (const Value& reply : replies) gameModeData.parstServer(reply);
            return sample.read().toJson();
        };
        std::string expected = afterGoodReplies();
        for (int round = 0; round < rounds; ++round) {
            for (const Value& reply : replies) {
                gameModeData.parstServer(server::Bender(random, rarities[round % 4]).bendReply(reply));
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
    Value robot = RoleProfileData::robotRecord(Value::parse(R"({"level": 3, "armys_1": "[116008,60,10]"})"));
    Value ladder = Value::parse(R"({"1": {"robot_id": 1, "level": 3}, "2": )" + player + "}");
    Random random(1);
    for (int round = 0; round < rounds * 10; ++round) {
        server::Bender bender(random, rarities[round % 4]);
        chatModeData.parstServer(bender.bendReply(frame));
        RoleProfileData(Value::parse(bender.bend(robot))).canBeFriend();
        ArenaOpponentRow::listOf(Value::parse(bender.bend(ladder)));
    }
    EXPECT_TRUE(std::ranges::is_sorted(chatModeData.chatWorldList, {}, &ChatEntry::time));
}
