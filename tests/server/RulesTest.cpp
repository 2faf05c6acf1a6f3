/*
 * Calls the rules behind the commands directly, in a World peopled with residents: undoing, days,
 * limits, prices, ladders, mail and contests. The fixture adds one role, ann, whose level and
 * diamonds are set so that costs can be counted. send() runs a single command for her, and
 * refusalOf() runs a change through world.attempt and hands back the code of its refusal. Days and
 * weeks go by through world.pass, so a test decides when midnight, a payday or the end of a
 * contest is reached.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "SourceRoot.h"
#include "engine/data/Clock.h"
#include "server/Activity.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "server/Residents.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/ServerEnum.h"
#include "src/enum/SystemRow.h"

using namespace server;

// The rules that features share, without a socket in between.
class RulesTest : public testing::Test {
protected:
    RulesTest() {
        settleWorld(world);
        // Seeded after settling, so the tests draw the same numbers however many were used to
        // people the world.
        world.random.seed(1);
        key = world.addRole(world.addAccount("ann", false), homeServer, "Ann").key();
        ann().level = 30;
        ann().diamond = 10000;
    }

    Player& ann() { return world.player(key); }
    // Leads to one o'clock in the morning of the next day, whatever the time is now: from 22:00 it
    // passes three hours. Tests that go on to a certain hour count from there.
    void nextDay() { world.pass(dayStart(world.now(), 1) + hour - world.now()); }

    // The act must be one that is served, as the result of the lookup is used at once. A refusal
    // leaves as an exception, so calls that may be refused belong inside refusalOf().
    Value send(std::string_view act, const Record& fields) {
        Call call{world, nullptr, homeServer, ann(), fields, {}};
        findCommand(act)->run(call);
        return call.reply;
    }

    // The title of each mail that has come, what fills its text, and one of the things in it.
    std::vector<std::string> mails(const char* thing) {
        std::vector<std::string> lines;
        const Value rows = send("getMailData", {})["sysRoleMail"];
        for (const Value& mail : rows) {
            const Value words = mail["text"].decoded();
            // Entry 0 of the content is the text itself, so entry 1 is its first argument. A mail
            // titled 50003 for rank 2 with 420 of the thing gives "50003 2 420"; "-" stands for a
            // mail without it.
            lines.push_back(words["title"].text() + " " + words["content"].at(1).text() + " " +
                            mail["objs"][thing]["num"].text("-"));
        }
        return lines;
    }

    // The code that a change is refused with; "" when it goes through.
    std::string refusalOf(const std::function<void()>& change) {
        // Only refusals are turned into a code. Any other exception goes through and fails the
        // test.
        try {
            world.attempt(change);
        } catch (const Refusal& refusal) {
            return refusal.code;
        }
        return {};
    }

    ClockInHand clock;
    World world{SIXFOLD_ROOT "/res"};
    std::string key;
};

TEST_F(RulesTest, EachActAndFightIsServedByOneFeature) {
    std::set<std::string_view> known, acts;
    std::set<int> fights;
    for (const auto& row : ServerEnum::requests()) known.insert(row.act);
    for (const Feature* feature : allFeatures()) {
        for (const Command& command : feature->commands) {
            EXPECT_TRUE(known.contains(command.act)) << command.act;
            EXPECT_TRUE(acts.insert(command.act).second) << command.act;
        }
        for (const FightType& fight : feature->fights)
            EXPECT_TRUE(fights.insert(fight.type).second) << fight.type;
    }
    for (std::string_view act : known) EXPECT_TRUE(acts.contains(act)) << act;
    // Counts through the types, which works because their numbers follow one another from
    // fightNormal to familyStage.
    for (int type = ClintEnum::fightNormal; type <= ClintEnum::familyStage; ++type)
        EXPECT_TRUE(fights.contains(type)) << type;
}

TEST_F(RulesTest, ResidentsAreTheSameAtEveryStart) {
    World other(SIXFOLD_ROOT "/res");
    // Neither world was given a seed before settling, so the likeness must come from the settling
    // itself.
    settleWorld(other);
    ASSERT_EQ(world.residents().size(), 30u);
    EXPECT_EQ(world.residents(homeServer).size(), 24u);
    for (const Player* resident : world.residents())
        EXPECT_EQ(Value(profileOf(*resident)), Value(profileOf(other.player(resident->key()))));
}

TEST_F(RulesTest, AYoungServerIsPeopledOnceAndChangesNoOther) {
    constexpr std::int64_t young = 20;
    world.random.seed(3);
    // What a generator with seed 3 gives first, worked out apart from the world. Had settling
    // drawn even once from world.random, the comparison below would meet a later number.
    const std::int64_t next = Random(3).integer(0, 1000000);
    settleServer(world, young);
    // Settling again, here and on the home server, must add nobody: the counts stay at 18 and 24.
    settleServer(world, young);
    settleServer(world, homeServer);
    EXPECT_EQ(world.random.integer(0, 1000000), next) << "its dice are its own";
    EXPECT_EQ(world.residents(homeServer).size(), 24u);

    const std::vector<Player*> neighbours = world.residents(young);
    ASSERT_EQ(neighbours.size(), 18u);
    EXPECT_LT(neighbours.front()->level, 30);
    const Guild* guild = guildOf(*neighbours.front());
    ASSERT_TRUE(guild);
    EXPECT_EQ(guild->server, young);
}

TEST_F(RulesTest, ARefusalUndoesEverything) {
    // State is kept by type and made with its defaults when first asked for, so a test can bring a
    // type of its own.
    struct Pond {
        int fish = 3;
    };
    // Four changes of different kinds succeed before the last line fails for want of gold.
    // Everything must be taken back together: server state, another player, the new guild, the
    // diamonds and the count of what was spent.
    EXPECT_EQ(refusalOf([&] {
                  world.state<Pond>(homeServer).fish = 0;
                  world.veteran().name = "Nobody";
                  foundGuild(ann(), "Anglers");
                  ann().spend(ClintEnum::diamond, 1);
                  ann().spend(ClintEnum::gold, 1);
              }),
              "mall_buy_discount_gold");
    EXPECT_EQ(world.state<Pond>(homeServer).fish, 3);
    EXPECT_EQ(world.veteran().name, "Veteran");
    EXPECT_EQ(guildOf(ann()), nullptr);
    EXPECT_EQ(ann().diamond, 10000);
    EXPECT_EQ(deedsToday(ann(), Deed::spending), 0);
}

TEST_F(RulesTest, FieldsOfTheWrongKindAreRefused) {
    const Call call{world, nullptr, 1, ann(), Value::parse(R"({"n":3,"t":"3","f":0.5,"w":"x"})"), {}};
    // number() takes a JSON number, digits() a text made of digits and id() either of them, so
    // four times 3 makes 12. The loops below show that none of them converts a field of the wrong
    // kind.
    EXPECT_EQ(call.number("n") + call.digits("t") + call.id("n") + call.id("t"), 12);
    for (const char* field : {"t", "f", "missing"}) EXPECT_THROW(call.number(field), Refusal) << field;
    for (const char* field : {"n", "w", "missing"}) EXPECT_THROW(call.digits(field), Refusal) << field;
    EXPECT_THROW(call.id("missing"), Refusal);
    EXPECT_THROW(call.text("n"), Refusal);
    EXPECT_THROW(call.flag("n"), Refusal);
}

TEST_F(RulesTest, MidnightEndsTheDayAndNothingElse) {
    struct Count {
        int value = 0;
    };
    nextDay();
    // Gives the counters of a player, a guild and a server, either those of the day or the lasting
    // ones. They are fetched anew after midnight, since today() then has to give a fresh one,
    // while state() under the same type keeps its value.
    const auto states = [&](bool daily) {
        Guild& guild = *guildOf(world.veteran());
        return daily ? std::vector{&ann().today<Count>(), &guild.today<Count>(), &world.today<Count>(1)}
                     : std::vector{&ann().state<Count>(), &guild.state<Count>(), &world.state<Count>(1)};
    };
    for (const bool daily : {false, true}) {
        for (Count* count : states(daily)) count->value = 1;
    }
    // Ten before midnight and one after it: 1 for today, 11 in all.
    countDeed(ann(), Deed::summon, 10);
    nextDay();
    countDeed(ann(), Deed::summon);
    for (const Count* count : states(true)) EXPECT_EQ(count->value, 0);
    for (const Count* count : states(false)) EXPECT_EQ(count->value, 1);
    EXPECT_EQ(deedsToday(ann(), Deed::summon), 1);
    EXPECT_EQ(deedsSince(ann(), Deed::summon), 11);

    // These are scores of the current day, so after midnight they can only come from fights that
    // the residents have fought since.
    const auto damage = [](Player& player) { return modeToday(player, ClintEnum::worldBoss).score; };
    const std::vector<Ranked> hunters = ranked(world.players(homeServer), damage);
    ASSERT_GT(hunters.size(), 10u) << "the residents have been out again";
    EXPECT_GT(hunters.front().score, hunters.back().score);
}

TEST_F(RulesTest, ATierIsClaimedOnce) {
    const Table& rows = world.tables["arenaScore"];
    // The flag says whether the tier has been reached. The same tier is refused when not reached,
    // paid once and then refused as already claimed, so the coins below are those of a single
    // payment.
    const auto claim = [&](bool reached) {
        return refusalOf(
            [&] { modeToday(ann(), ClintEnum::jingjichang).claimed.claim(ann(), rows.find(1), reached); });
    };
    EXPECT_NE(claim(false), "");
    EXPECT_EQ(claim(true), "");
    EXPECT_NE(claim(true), "");
    EXPECT_EQ(ann().owned(ClintEnum::arenaCoin), rows.find(1)["num1"].integer());

    Tiers& claimed = modeToday(ann(), ClintEnum::jingjichang).claimed;
    // Goes up to the score of row 3. Row 1 was claimed above and is passed over without a refusal,
    // so 2 and 3 are added.
    claimed.claimAll(ann(), rows, "score", rows.find(3)["score"].integer());
    EXPECT_EQ(claimed.text().text(), "[1,2,3]");
}

TEST_F(RulesTest, TriesAreBoughtAtRisingPricesUpToALimit) {
    constexpr int mode = ClintEnum::familyStage;
    while (triesLeft(ann(), mode) > 0) useTry(ann(), mode);
    // The free tries are used up by now, so the 5 left at the end are just the bought ones.
    EXPECT_NE(refusalOf([&] { useTry(ann(), mode); }), "");
    for (int n = 0; n < 5; ++n) buyTry(ann(), mode);
    EXPECT_EQ(refusalOf([&] { buyTry(ann(), mode); }), "kWorld_buyOverstep");
    EXPECT_EQ(triesLeft(ann(), mode), 5);
    // Comes to 800 diamonds. The sixth purchase was refused and adds nothing.
    EXPECT_EQ(deedsToday(ann(), Deed::spending), 50 + 100 + 150 + 200 + 300);
}

TEST_F(RulesTest, GoodsKeepTheirLimits) {
    nextDay();
    // One purchase gives 5 of item 7 for 10 diamonds, at most 2 a day and 3 ever. A weekly limit
    // of 0 means none.
    const Value row = Value::parse(
        R"({"id":1,"toId":7,"onceNum":5,"method":1010001,"cost":10,"dayMaxVip0":2,"foreverMax":3,"weekMax":0})");
    const auto buy = [&](std::int64_t count) {
        return refusalOf([&] { buyGoods(ann(), "stall", row, count); });
    };
    // The last count would overflow 64 bits once multiplied by the price, so it is refused as a
    // bad request, just like 0 and -1.
    for (const std::int64_t count : {0L, -1L, 1L << 62}) EXPECT_EQ(buy(count), badRequest);
    EXPECT_EQ(buy(2), "");
    EXPECT_EQ(buy(1), "mall_buy_object_max");
    nextDay();
    // Midnight frees the daily limit but not the lasting one, of which 2 are used. Asking for 2
    // more is refused as a whole instead of being cut to the 1 that remains, and 3 purchases in
    // all make 15 items for 30 diamonds.
    EXPECT_EQ(boughtOfLimit(ann(), "stall", row), 2);
    EXPECT_EQ(buy(2), "mall_buy_object_max");
    EXPECT_EQ(buy(1), "");
    EXPECT_EQ(ann().owned(7), 15);
    EXPECT_EQ(ann().diamond, 10000 - 30);
}

TEST_F(RulesTest, ADefeatIsNoFirstClear) {
    ann().gain(ClintEnum::card, 116013, 1);
    ann().team[0] = ann().heroes.begin()->first;
    ann().energy = 100;
    const std::pair<int, Value> stages[] = {
        {ClintEnum::challengTown, world.tables["towerFloor"].at(0)["towerStage3"]},
        {ClintEnum::zhanyi, world.tables["warfareStage"].at(0)["id"]}};
    for (const auto& [type, stage] : stages) {
        Call call{world, nullptr, homeServer, ann(), Record{{"fbid", stage}}, {}};
        const Value report = findFightType(type)->fight(call);
        // The fallback is true, so a field left out of the report would fail here as well: both
        // must be present and false.
        EXPECT_FALSE(report["isWin"].boolean(true)) << "one fresh hero stands no chance";
        EXPECT_FALSE(report["isFirst"].boolean(true)) << type;
    }
}

TEST_F(RulesTest, SealsSellForLessThanTheyCost) {
    constexpr int draws = 500;
    const std::int64_t price = world.tables.systemList(SystemRow::sealSummonByItem).entry(2).integer();
    // Exactly enough for all the draws, so whatever coins ann has afterwards came back from
    // drawing and count towards the worth.
    ann().gain(ClintEnum::item, ClintEnum::bloodCoin, draws * price);
    for (int draw = 0; draw < draws; ++draw) send("summonBloodAward", {{"ct", 1}, {"isDiamond", false}});
    std::int64_t worth = ann().owned(ClintEnum::bloodCoin);
    for (const auto& [uid, seal] : ann().seals)
        worth += world.tables["blood"].find(seal.id)["sellingPrice"].integer();
    // If drawing and selling paid more than it cost, coins could be made without end.
    EXPECT_LT(worth, draws * price);
}

TEST_F(RulesTest, TheCarnivalPaysUntilItsRewardsEnd) {
    constexpr std::int64_t firstDay = 100001, thirdDay = 100009;
    const auto claim = [&](std::int64_t list, std::int64_t task) {
        return refusalOf([&] { send("sevenDaysTaskAward", {{"listId", list}, {"taskId", task}}); });
    };
    EXPECT_EQ(claim(firstDay, 101), "");
    // Nine midnights lead from the first day to the tenth, on which a reward can still be claimed.
    // One more closes the claims and the shop alike.
    for (int day = 2; day <= 10; ++day) nextDay();
    EXPECT_EQ(claim(thirdDay, 301), "");
    nextDay();
    // Another list and task than before, so the refusal cannot be about claiming twice.
    EXPECT_EQ(claim(thirdDay + 4, 401), "common_func_disable");
    EXPECT_EQ(refusalOf([&] { send("buyDiscountGoods", {{"shopId", 1}}); }), "common_func_disable");
}

TEST_F(RulesTest, AWinnerClimbsTheLadder) {
    Ladder& ladder = Ladder::of(ann(), ClintEnum::jingjichang);
    // Rank 0 means not on the ladder yet; join() then puts her at the bottom.
    EXPECT_EQ(ladder.rankOf(ann()), 0);
    const std::int64_t bottom = ladder.join(ann());
    const std::int64_t high = ladder.rankOf(world.veteran());
    // Beating someone further down must not cost the veteran his rank, so this call changes
    // nothing.
    ladder.climb(world.veteran(), bottom);
    EXPECT_EQ(ladder.rankOf(world.veteran()), high);
    // Winner and loser change places: ann gets the high rank and the veteran the one she had.
    ladder.climb(ann(), high);
    EXPECT_EQ(ladder.rankOf(ann()), high);
    EXPECT_EQ(ladder.rankOf(world.veteran()), bottom);
}

TEST_F(RulesTest, AMailCarriesItsArgumentsAndRewards) {
    sendMail(
        ann(),
        {.title = "Arena", .text = "Rank %s", .arguments = {4}, .rewards = itemRewards("[[7,2],[7,3]]")});
    const Value mail = ann().state<Mailbox>().mails.back().record();
    // The placeholder stays in the text and its argument follows as a separate entry, keeping its
    // type. The two rewards of item 7 are merged into one of 2 + 3 = 5.
    EXPECT_EQ(mail["text"].decoded()["content"].toJson(), R"(["Rank %s",4])");
    EXPECT_EQ(mail["objs"].toJson(), R"({"7":{"type":0,"num":5}})");
}

TEST_F(RulesTest, TheArenaPaysEachDaysRankOnTheNextOneAtNine) {
    using Lines = std::vector<std::string>;
    constexpr char diamonds[] = "1010001";
    nextDay();
    Ladder::of(ann(), ClintEnum::jingjichang).climb(ann(), 2);
    nextDay();
    // From one o'clock this leads to a second before nine, when nothing has been paid yet.
    world.pass(8 * hour - 1);
    EXPECT_EQ(mails(diamonds), Lines());
    EXPECT_EQ(refusalOf([&] { send("readSysRoleMailNew", {{"mailID", 1}}); }), badRequest);
    // Unlike reading a single mail that is not there, reading all of none is no error, and it pays
    // nothing.
    send("readAllSysRoleMailNew", {});
    EXPECT_EQ(ann().diamond, 10000);
    world.pass(1);
    EXPECT_EQ(mails(diamonds), Lines{"50003 2 420"});
    // Passing three days in one go must still bring one mail for each of them, which makes four
    // with the first.
    world.pass(3 * 24 * hour);
    EXPECT_EQ(mails(diamonds), Lines(4, "50003 2 420"));
}

TEST_F(RulesTest, AContestPaysWhoTookPartOnceWhenItHasEnded) {
    nextDay();
    // Bob takes no part, so his mailbox must still be empty after the contests have paid.
    world.addRole(world.addAccount("bob", false), homeServer, "Bob");
    ann().gain(ClintEnum::item, ItemId::iceCream, 1000);
    // The contests count what has been spent, so merely holding the items or the diamonds would
    // not give her a place.
    ann().spend(ItemId::iceCream, 1000);
    ann().spend(ClintEnum::diamond, 3000);
    world.pass(3 * 24 * hour);
    EXPECT_EQ(mails("9030001").size(), 0u) << "it still runs";
    world.pass(20 * 24 * hour);
    const std::vector<std::string> paid = mails("9030001");
    ASSERT_EQ(paid.size(), 2u);
    // Its tier is for the ranks from 4 to 10, and for whoever has spent 3000.
    EXPECT_EQ(paid[0], "50015 15 2");
    EXPECT_EQ(paid[1], "40556 1 -");
    world.pass(20 * 24 * hour);
    // More time brings no second payment for the same contest.
    EXPECT_EQ(mails("9030001"), paid);
    EXPECT_TRUE(world.findByName(homeServer, "Bob")->state<Mailbox>().mails.empty());

    Ladder::of(ann(), ClintEnum::jingjichang).climb(ann(), 2);
    world.pass(7 * 24 * hour);
    // The daily mails have the same title and rank but hold none of this item, so they end in "-".
    // Counting the exact line picks out the weekly ones.
    EXPECT_EQ(std::ranges::count(mails("5117005"), "50003 2 24"), 1);
    world.pass(3 * 7 * 24 * hour);
    EXPECT_EQ(std::ranges::count(mails("5117005"), "50003 2 24"), 4) << "also when nobody has come since";
}

TEST_F(RulesTest, ActivitiesComeRoundAgain) {
    const Activity first(world, "activeLogin");
    // Long enough to leave the first round and arrive in the second.
    for (int day = 0; day < 8; ++day) nextDay();
    const Activity second(world, "activeLogin");
    EXPECT_EQ(second.round, 2);
    // Rounds follow without a gap: an end is the last second of a day and the next start is the
    // second after it. Days within a round count from 1.
    EXPECT_EQ(second.start, first.end + 1);
    EXPECT_EQ(second.day, daysBetween(second.start, world.now()) + 1);
    // Skips the date and the space after it, which take 11 characters.
    EXPECT_EQ(second.row["endTime"].text().substr(11), "23:59:59");
}

TEST_F(RulesTest, TheServersOwnTablesGiveThingsThatExist) {
    // The kind of a reward, its entry 0, is the index here, so it has to be from 0 to 3.
    const char* tableOfKind[] = {"item", "card", "equip", "blood"};
    for (const auto& file : std::filesystem::directory_iterator(SIXFOLD_ROOT "/res/server")) {
        const Table& rows = world.tables[file.path().stem()];
        // An empty table would slip through the loops below without a single check, so it fails
        // here.
        EXPECT_FALSE(rows.empty()) << file;
        for (const Value& row : rows) {
            for (const Value& reward : rewardsOf(row)) {
                EXPECT_FALSE(world.tables[tableOfKind[reward.at(0).integer()]].find(reward.at(1)).isAbsent())
                    << file << reward.toJson();
            }
        }
    }
}
