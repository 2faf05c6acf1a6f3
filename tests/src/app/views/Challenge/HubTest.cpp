/*
 * Checks the challenge list, the tier rewards and the shops of the game modes. The player's state
 * is set either on the server, followed by a new login, or directly in the client's data when no
 * login is wanted. ModeOffers turns a mode's key into its reward tiers and shop goods, so tables
 * of modes can run through the same presses and differ only in the commands they expect. Request
 * counts add up within a test, which makes the order of the steps matter.
 */
#include "engine/audio/Audio.h"
#include "server/Modes.h"
#include "server/Player.h"
#include "src/app/views/Challenge/ChallengeListNode.h"
#include "src/app/widgets/Badges.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ModeOffers.h"
#include "src/display/Display.h"
#include "src/display/GuideRegister.h"
#include "src/enum/Unlock.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"

class ChallengeReward;
class ChallengeShopNode;

namespace {

using namespace ClintEnum;

struct Hub : VeteranTest {
    template <class V>
    void open(const ViewData& data = {}) {
        // Closes what is open first, so that texts and buttons counted afterwards belong to the
        // new view alone.
        display.closeAll();
        display.pushView<V>(data);
        step();
    }
};

}  // namespace

TEST_F(Hub, anEntryIsLockedBelowItsLevelAndStillTellsWhy) {
    const int level = JsonManager::moudel(Unlock::arena);
    // One level below what the arena needs, changed in the client only; no login follows that
    // would overwrite it.
    roleInfoModeData.level = level - 1;
    press("btn_mainChallenge");
    EXPECT_THAT(playingMusic(), testing::HasSubstr("game_start2"));
    EXPECT_TRUE(find<ChallengeListNode>()->needLock());
    EXPECT_TRUE(GuideRegister::btn("towerBtn"));
    // The locked entry still takes the tap: it answers with the level needed and does not ask for
    // the fight list.
    tap(GuideRegister::btn("arenaBtn"));
    EXPECT_TRUE(shows(text(Text::opensAtLevel, level)));
    EXPECT_EQ(traffic.count("getFightList"), 0u);

    display.closeAll();
    // The ending is part of the pattern because "game_start" alone would also match the hub's
    // "game_start2".
    EXPECT_THAT(playingMusic(), testing::HasSubstr("game_start.mp3"));
    roleInfoModeData.level = level;
    press("btn_mainChallenge");
    EXPECT_FALSE(find<ChallengeListNode>()->needLock());
    // Touches the name plate 22 units off its middle, which must count as a tap on the entry.
    press(middle(*Target("challenge_nameUnder").find()) - Vec2{0, 22});
    EXPECT_EQ(traffic.count("getFightList"), 1u) << "people tap what they read";
    display.closeAll();
    press("btn_mainChallenge");

    scrollTo("challenge_korvan");
    press("challenge_korvan");
    EXPECT_TRUE(shows(Text::notOpenYet));
}

TEST_F(Hub, sixMovesAreADrag) {
    press("btn_mainChallenge");
    // Six moves come first because the count is never reset: it must still be 0 after the drag and
    // become 1 after the tap.
    for (int moves : {6, 5}) {
        Vec2 place{300, 920};
        touchDown(place);
        // The first move goes 6 units and the others 2, so six moves cover 16 units and five cover
        // 14. The place moves along, so the finger is lifted where it last was.
        for (int i = 0; i < moves; ++i) touchMove({place.x += i == 0 ? 6 : 2, place.y});
        touchUp(place);
        awaitReplies();
        EXPECT_EQ(traffic.count("getFightList"), moves == 5 ? 1u : 0u);
    }
}

TEST_F(Hub, rowsAfterAGapAreNotListed) {
    // 10002 is missing, so the list ends after 10001 and the row 10003 is not reached.
    TableInPlace table(
        "challenge",
        R"([{"id":10001,"className":"challenge_arena"},{"id":10003,"className":"challenge_tower"}])");
    press("btn_mainChallenge");
    EXPECT_EQ(ofClass<ChallengeListNode>().all().size(), 1u);
}

TEST_F(Hub, everyModePaysItsTiersSinglyAndAllAtOnce) {
    // The key finds the mode's offers in the client and the number its record on the server. A
    // null claimAll marks a mode whose button for claiming everything must send nothing.
    const struct {
        Value key;
        int mode;
        const char *claim, *claimAll;
    } modes[] = {
        {moudleArena, jingjichang, "getTimesAward", "onekeyTimesAward"},
        {moudleArenaCross, arenaCross, "getTimesAwardCross", "oneKeyTimesAwardCross"},
        {moudleWarFare, zhanyi, "getWarfareTimesAward", "onekeyWarfareTimesAward"},
        {moudlecChallengeTown, challengTown, "getTowerBoxTimesAward", "onekeyTowerBoxTimesAward"},
        {moudleStarWar, starWar, "getPillageTimesAward", "oneKeyPillageTimesAward"},
        {moudleWorldBoss, worldBoss, "getWorldTimesAward", "onekeyWorldTimesAward"},
        {moudleWorldBossCross, worldBossCross, "getWorldCrossTimesAward", "oneKeyWorldCrossTimesAward"},
        {korvan, korvan, "getKorvanTimesAward", nullptr},
        {familyStage, familyStage, "getDuplicateTimesAward", "onekeyDuplicateTimesAward"},
    };
    // Exactly what the third tier asks for.
    auto countOf = [](const Value& key) {
        // The tiers name the column that holds their threshold, so modes with different columns
        // can be read alike. Index 2 is the third tier; reaching it exactly leaves three tiers to
        // claim.
        TierRewards rewards = ModeOffers::of(key).rewards.tiers();
        return toInt(rewards.tiers()[2][rewards.threshold]);
    };
    std::map<int, int> counts;
    for (const auto& mode : modes) counts[mode.mode] = countOf(mode.key);
    onPlayer([&](server::Player& player) {
        for (auto [mode, count] : counts) server::modeToday(player, mode) = {.count = count};
    });
    signInAgain();
    familyStageModeData.fightCount = counts[familyStage];  // no part of the login

    for (const auto& [key, mode, claim, claimAll] : modes) {
        SCOPED_TRACE(claim);
        // Keeps the function and not its result, so that each call of rewards() reads the states
        // anew after a claim.
        auto rewards = ModeOffers::of(key).rewards.tiers;
        open<ChallengeReward>(key);
        ASSERT_EQ(Target(Text::claim).all().size(), 3u);
        // The second button belongs to index 1 of the tiers. Taking the middle one shows that the
        // id sent is that of the row pressed.
        press(Target(Text::claim).nth(2));
        EXPECT_EQ(traffic.last(claim).json(), R"({"scoreID":)" + rewards().tiers()[1]["id"].text() + "}");
        closePopUps();
        EXPECT_EQ(Target(Text::claimed).all().size(), 1u);
        EXPECT_EQ(rewards().stateOf(rewards().tiers()[1]), RewardState::Claimed);

        const std::size_t sent = traffic.all().size();
        press(Text::claimAll);
        closePopUps();
        if (claimAll) {
            EXPECT_EQ(traffic.last(claimAll).json(), "{}");
        } else {
            EXPECT_EQ(traffic.all().size(), sent);
        }
        // With the command the two remaining tiers join the one claimed singly, which makes three;
        // without it the count stays at one.
        EXPECT_EQ(Target(Text::claimed).all().size(), claimAll ? 3u : 1u);
    }
    expectSameAfterFreshLogin();
}

TEST_F(Hub, aClaimClearsTheDotAndARefusedOneChangesNothing) {
    onPlayer([](server::Player& player) { server::modeToday(player, jingjichang) = {.count = 1}; });
    signInAgain();
    press("btn_mainChallenge");
    // The pointer is used to the end of the test, so the hub must stay open. That is why the
    // reward window is pushed on top and not opened through open, which closes everything first.
    const auto* dot = find<ArenaRed>();
    ASSERT_TRUE(dot);

    display.pushView<ChallengeReward>(moudleArena);
    // The refusal holds for one request: the first claim leaves the dot, the second goes through
    // and clears it.
    server.tell("refuse getTimesAward kCopyScene_BoxDup");
    press(Text::claim);
    EXPECT_TRUE(dot->visible());
    press(Text::claim);
    EXPECT_FALSE(dot->visible());
}

TEST_F(Hub, everyShopSellsInItsOwnWords) {
    onPlayer([](server::Player& player) {
        player.level = 100;
        // The coins are consecutive numbers, so one loop fills the purse for the shops below.
        for (int coin = arenaCoin; coin <= wheelCoin; ++coin) player.items[coin] = 90000;
    });
    signInAgain();
    ask("getTurnTableInfo");
    const struct {
        Value key;
        // A null jsonName means that the request carries no such field, as these commands belong
        // to one shop.
        const char *command, *jsonName;
    } shops[] = {
        {moudleArena, "arenaExchange", nullptr},
        {moudleArenaCross, "ArenaCrossExchange", nullptr},
        {moudlecChallengeTown, "towerExchange", nullptr},
        {moudleWorldBoss, "exchange", "JSONWorldShop"},
        {moudleWorldBossCross, "exchange", "JSONWorldCrossShop"},
        {moudleWarFare, "exchange", "JSONWarfareShop"},
        {moudleStarWar, "exchange", "JSONStarWarShop"},
        {matchBattle, "exchange", "JSONMatchShop"},
        {moudleActiveWheel, "ActiveWheelShopExchange", "JSONActiveWheelShop"},
    };
    for (const auto& [key, command, jsonName] : shops) {
        SCOPED_TRACE(key.text());
        const Value first = ModeOffers::of(key).shop.goods().at(0);
        // Worked out before the purchase: with 90000 coins and a price of 100, 89900 would have to
        // be shown afterwards.
        const std::int64_t left =
            itemModeData.getItemNumberById(first["method1"].integer()) - first["cost1"].integer();
        open<ChallengeShopNode>(key);
        press(Text::exchange);
        closePopUps();
        // The wheel's shop sends the id as it stands in the table, the others send it as a quoted
        // text.
        const std::string id =
            key.sameId(moudleActiveWheel) ? first["id"].toJson() : '"' + first["id"].text() + '"';
        EXPECT_EQ(traffic.last(command).json(),
                  R"({"goodsId":)" + id + R"(,"goodsNum":1)" +
                      (jsonName ? R"(,"jsonName":")" + std::string(jsonName) + "\"}" : "}"));
        EXPECT_TRUE(shows(std::to_string(left)));
    }
    ask("exchange", {{"goodsNum", 1}, {"jsonName", "JSONSummonShop"}, {"goodsId", 2}});
    expectSameAfterFreshLogin();
}

TEST_F(Hub, aShopAsksForTheLevelOfItemsOnlyAndThenForTheMoney) {
    // The rows are shown by id, not as listed. Id 1 is an item above the player's level. Id 2
    // passes the level but costs 100 coins, asked for in the second pair of price columns. Id 3 is
    // no item, so its level 61 is ignored, and its price of 99 is just met.
    TableInPlace table("arenaShop", R"([
        {"id":3,"toIdType":1,"toId":116008,"needLv":61,"method1":1010004,"cost1":99},
        {"id":1,"toIdType":0,"toId":9010001,"needLv":61,"method1":1010004,"cost1":100},
        {"id":2,"toIdType":0,"toId":9010001,"needLv":60,"method1":0,"method2":1010004,"cost2":100}])");
    itemModeData.item[arenaCoin] = 99;
    open<ChallengeShopNode>(moudleArena);
    press(Text::exchange);
    EXPECT_EQ(Target(text(Text::needsLevel, 61)).all().size(), 2u) << "on the row, and as a tip";
    press(Target(Text::exchange).nth(2));
    EXPECT_TRUE(shows(text(Text::notEnoughOf, ItemModeData::getItemNameById(arenaCoin))));
    EXPECT_EQ(traffic.count("arenaExchange"), 0u);
    press(Target(Text::exchange).nth(3));
    EXPECT_EQ(traffic.last("arenaExchange").fields["goodsId"].text(), "3");
}

TEST_F(Hub, goodsStandInTheOrderOfTheirShop) {
    // Four shops share these rows and differ in order. The arena goes by id, as a number, since 10
    // comes after 2. Warfare goes by sequence: 4, 9, 30. The tower shows one tab at a time, where
    // argument 0 means tab 1 and argument 2 means tab 3.
    const char* rows =
        R"([{"id":2,"sequence":30,"tab":1},{"id":10,"sequence":4,"tab":1},{"id":1,"sequence":9,"tab":3}])";
    TableInPlace arena("arenaShop", rows), camp("matchcampShop", rows), warfare("warfareShop", rows),
        tower("towerShop", rows);
    auto ids = [](const Value& mode, int tab = 0) {
        std::string all;
        for (const Value& row : ModeOffers::of(mode).shop.goods(tab)) all += row["id"].text() + " ";
        return all;
    };
    EXPECT_EQ(ids(moudleArena), "1 2 10 ");
    EXPECT_EQ(ids(matchBattle), "10 2 1 ");
    EXPECT_EQ(ids(moudleWarFare), "10 1 2 ");
    EXPECT_EQ(ids(moudlecChallengeTown), "10 2 ");
    EXPECT_EQ(ids(moudlecChallengeTown, 2), "1 ");
    // A mode without a shop yields an empty list.
    EXPECT_EQ(ids(korvan), "");
}
