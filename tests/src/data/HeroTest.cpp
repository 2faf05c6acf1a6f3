/*
 * Checks what a single hero computes: its values, the bonuses of its place in the team, and
 * whether it can evolve, raise a skill or change its look. A hero reads the configuration tables
 * and the shared state of formation, equipment, seals, fates and bag when it is asked, so the
 * tests change that state and ask the same hero again. Masteries are the exception: they are
 * worked out by updateAllEnhance(), which has to follow a change of the team.
 */
#include "HeroFixture.h"

using testing::ElementsAre;

struct HeroTest : HeroFixture {};

TEST_F(HeroTest, ValuesGrowWithLevelEvolutionAndTransformation) {
    struct Case {
        int level, evolution, shift;
        double hp, atk1, crit;
    };
    // atk1 and crit are those of a transformed hero: +10% and +4.
    for (const Case& c : {Case{3, 0, 0, 519, 23.7 + 2, 24}, Case{3, 1, 0, 648.75, 29.625 + 2, 24},
                          Case{3, 1, -1, 519, 23.7 + 2, 24}, Case{3, 2, 0, 1038, 47.4 + 4, 24},
                          Case{3, 3, 0, 519, 23.7 + 2, 24}, Case{100, 1, 0, 21625, 987.5 + 98, 24}}) {
        SCOPED_TRACE(testing::Message() << "level " << c.level << ", evolution " << c.evolution << c.shift);
        DOCardObject& hero = own(77, 1001, c.level, c.evolution);
        cardModeData.refilshBianshen(Value::parse(R"([{"card_uid":"77","bs_id":1101}])"));
        EXPECT_DOUBLE_EQ(hero.getHp(c.shift), c.hp);
        EXPECT_DOUBLE_EQ(hero.getAtk1(c.shift), c.atk1);
        EXPECT_DOUBLE_EQ(hero.getCrit(), c.crit);
        // Power leaves out crit and defence, and follows the same shift as its parts.
        EXPECT_DOUBLE_EQ(hero.getPowerPoint(c.shift),
                         hero.getHp(c.shift) + hero.getAtk1(c.shift) + hero.getAtk2(c.shift));
    }
}

TEST_F(HeroTest, TeamBonuses) {
    DOCardObject& hero = own(77, 1001, 3);
    own(78, 1002, 19);
    const double base = 519;
    // The value is computed anew on each call, so one lambda serves before and after the hero is
    // placed.
    auto gained = [&] { return hero.getHp() - base; };

    // Fate 302 counts although no card 1003 is owned, since the fate list sent decides. The 0 in
    // an assist slot means empty.
    roleFateModeData.refreshFata(
        Value::parse(R"({"fate_list":"[301,302,303]","fate_assist_list":"{\"4\":\"78\",\"5\":0}"})"));
    ownPiece(501, 6001, 10, 1, 1);
    ownPiece(502, 6004, 99, 4);
    // Equipment and seals belong to position 2, not to the hero, so they can be set before anyone
    // stands there. Piece 999 and seal 999 are not owned and add nothing.
    equipModeData.reflishEquipAry(Value::parse(R"({"equip2":"{\"1\":501,\"2\":\"502\",\"3\":999}"})"));
    ownSeal(601, 7001, 2);
    bloodModeData.reflishBloodBattle(
        Value::parse(R"({"blood2":"{\"1\":\"601\",\"2\":\"0\",\"3\":\"999\"}"})"));
    EXPECT_DOUBLE_EQ(gained(), 0) << "outside the team";

    team(R"({"position2":"77"})");
    enhanceModeData.updateAllEnhance();
    // The pieces give 360 and 100, the seal 40 + 25, the fates and the assist 5 + 5 + 3 percent
    // as one sum: 67.47. One by one they would be rounded down to 65.
    EXPECT_DOUBLE_EQ(gained(), 360 + 100 + 65 + 67);
    EXPECT_DOUBLE_EQ(hero.getCrit(), 20 + 3 + 2);

    struct Case {
        int evolution;
        double hp, crit;
    };
    // What the exclusive piece adds, with its hidden values: 5% are 25.95, 2.5% are 12.975.
    for (const Case& c : {Case{4, 100, 0}, Case{5, 200 + 25, 8}, Case{9, 100 + 25, 8},
                          Case{12, 100 + 25 + 12, 0}, Case{15, 100, 0}}) {
        SCOPED_TRACE(c.evolution);
        equipModeData.equipList.get(502)->equipJinjie = c.evolution;
        EXPECT_DOUBLE_EQ(gained(), 360 + 65 + 67 + c.hp);
        EXPECT_DOUBLE_EQ(hero.getCrit(), 20 + 3 + 2 + c.crit);
    }
}

TEST_F(HeroTest, MasteryFollowsTheLowestLevelOfAFullTeam) {
    // The levels are 37 to 42, all above the 30 of the second tier, so only the number of heroes
    // decides.
    for (int i = 1; i <= 6; ++i) own(i, 1001, 36 + i);
    DOCardObject& hero = *cardModeData.roleCardList.get(1);
    team(R"({"position1":1,"position2":2,"position3":3,"position4":4,"position5":5})");
    // Five heroes are not a full team, and the lowest level then counts as 0. The total of 11 is
    // level 1 of the hero tier plus level 10 of the equipment tier.
    enhanceModeData.updateAllEnhance();
    EXPECT_DOUBLE_EQ(hero.getEnhanceByType("hp"), 0);
    EXPECT_DOUBLE_EQ(hero.getEnhanceByType("dodge"), 3)
        << "the first value of the tier that asks for nothing";
    EXPECT_EQ(enhanceModeData.getAllLevel(1), 11);
    EXPECT_EQ(enhanceModeData.getAllLevel(99), 1) << "of the masteries of the whole team only";

    team(R"({"position1":1,"position2":2,"position3":3,"position4":4,"position5":5,"position6":6})");
    // With the sixth place filled the lowest level is 37. This reaches the second hero tier, and
    // the total becomes 4 + 10. The formation is taken as given, although level 50 opens three
    // places only.
    enhanceModeData.updateAllEnhance();
    EXPECT_DOUBLE_EQ(hero.getEnhanceByType("hp"), 7);
    EXPECT_EQ(enhanceModeData.getAllLevel(1), 14);
}

TEST_F(HeroTest, EvolutionIsOpenWithLevelItemsAndACopy) {
    DOCardObject& hero = own(77, 1001, 20);
    own(78, 1002, 1);
    itemModeData.item[2001] = 3;
    EXPECT_TRUE(hero.isLvTupo());
    EXPECT_EQ(hero.getEvoLevel(), 10);

    struct Case {
        const char* name;
        std::function<void()> spoil;
    };
    // Every case starts from a hero who can evolve, restored and asserted first, and spoils one
    // condition. A failure therefore points to the condition named in the case.
    for (const Case& c :
         {Case{"level", [&] { hero.lv = 9; }}, Case{"items", [&] { itemModeData.item[2001] = 2; }},
          Case{"the copy's evolution", [&] { cardModeData.roleCardList.get(78)->evoLv = 1; }},
          Case{"the copy is in the team", [&] { team(R"({"position1":78})"); }},
          Case{"no step left", [&] { hero.evoLv = 2; }}}) {
        hero.lv = 20;
        hero.evoLv = 0;
        itemModeData.item[2001] = 3;
        cardModeData.roleCardList.get(78)->evoLv = 0;
        team("{}");
        ASSERT_TRUE(hero.isLvTupo());
        c.spoil();
        EXPECT_FALSE(hero.isLvTupo()) << c.name;
    }
    // The list of required levels has three entries, so evolution 3 finds none and gives -1.
    hero.evoLv = 3;
    EXPECT_EQ(hero.getEvoLevel(), -1);
    team("{}");
    hero.evoLv = 0;
    // A copy in the team is protected from being used up, as a case above shows, but one in an
    // assist slot is not.
    roleFateModeData.fataAssiset[1] = 78;
    EXPECT_TRUE(hero.isLvTupo()) << "a copy in an assist slot counts";
}

TEST_F(HeroTest, SkillsCanBeLevelled) {
    DOCardObject& hero = own(77, 1001, 20);
    itemModeData.item[2003] = 1;
    EXPECT_TRUE(hero.isSkillLv());
    // The second skill opens with the second evolution.
    itemModeData.item[2003] = 99;
    hero.skillLv1 = 1;
    EXPECT_FALSE(hero.isSkillLv()) << "the highest level has no price";
    hero.evoLv = 2;
    EXPECT_TRUE(hero.isSkillLv());
    // The second skill could be paid for, but the search ends at the first skill whose level has
    // no row.
    hero.skillLv1 = 2;
    EXPECT_FALSE(hero.isSkillLv()) << "a skill beyond the table hides the next";
    hero.skillLv1 = 0;
    // The player's level matters here, not the hero's: skills open at 30.
    roleInfoModeData.level = 29;
    EXPECT_FALSE(hero.isSkillLv());
}

// The conditions are added one after another, and each check shows that the remaining one still
// blocks. A skill that is owned but not worn can be set at once; levelling needs two of item 2004,
// the book 2009 and 50 gold.
TEST_F(HeroTest, UniqueSkillCanBeSetOrLevelled) {
    DOCardObject& hero = own(77, 1001, 20);
    receive(R"({"mod":"useItem","crisSkill":"9002"})");
    EXPECT_FALSE(hero.isCris()) << "it belongs to another hero";
    receive(R"({"mod":"roleInfo","rCSkill":{"9001":0}})");
    EXPECT_TRUE(hero.isCris());

    receive(R"({"mod":"addChangeCriSkill","cuid":"77","cris":"9001"})");
    EXPECT_FALSE(own(78, 1001, 20).isCris()) << "the first of them wears it";
    itemModeData.item[2004] = 2;
    EXPECT_FALSE(hero.isCris()) << "without its book";
    itemModeData.item[2009] = 1;
    EXPECT_FALSE(hero.isCris()) << "without its gold";
    roleInfoModeData.gold = 50;
    EXPECT_TRUE(hero.isCris());
    // In this reply cuid holds the id of the skill, not of the hero.
    receive(R"({"mod":"criskillLv","cuid":"9001","clv":"1"})");
    EXPECT_FALSE(hero.isCris()) << "at its top";
    // Giving up the skill must clear it in two places, the owned skills and the hero who wears it.
    receive(R"({"mod":"resolveSkill","delSkill":"9001"})");
    EXPECT_EQ(hero.cris, 0);
    EXPECT_FALSE(cardModeData.criSkillNew.contains(9001));
    EXPECT_FALSE(hero.isCris()) << "it is gone";
}

TEST_F(HeroTest, Skins) {
    DOCardObject& hero = own(77, 1001, 20, 1);
    EXPECT_THAT(hero.getAllSkin(), ElementsAre(5001, 5002, 5003));
    // The position is the index in the card's skin list, counted from 0.
    EXPECT_EQ(hero.getUseSkinPos(), 0);
    EXPECT_EQ(hero.getSkinIdByLv(2), 5002);
    EXPECT_EQ(hero.getSkinIdByLv(0), 5001) << "a skin without a step is brought by none";
    hero.skin = 5003;
    EXPECT_EQ(hero.getUseSkinPos(), 2);
    // No look belongs to step 1, so the look being worn is returned.
    EXPECT_EQ(hero.getSkinIdByLv(1), 5003);
    hero.updateCardData(Record{{"card_Id", 1001}});
    EXPECT_EQ(hero.skin, 5001) << "the first look of the card";
}

TEST_F(HeroTest, PlacesGoByCardOrByHero) {
    own(77, 1001, 20);
    DOCardObject& twin = own(78, 1001, 20);
    own(79, 1002, 20);
    team(R"({"position3":77,"position1":"0"})");
    roleFateModeData.fataAssiset[7] = 79;
    cardModeData.reflishPoints(Value::parse(R"({"pos3":"123456"})"));

    // Position and fight points go by card, so the twin of the placed hero shares them. The
    // methods ending in Self compare the hero itself.
    EXPECT_EQ(twin.isInBattlePos(), 3);
    EXPECT_FALSE(twin.isInBattleSelf());
    EXPECT_EQ(twin.getFightPoint(), 123456);
    DOCardObject& assist = *cardModeData.roleCardList.get(79);
    EXPECT_EQ(assist.isInAssist(), 7);
    EXPECT_TRUE(assist.isInAssistSelf());
    EXPECT_FALSE(assist.getFightPoint());
    EXPECT_FALSE(DOCardObject().isInBattleSelf()) << "a hero without a record is not in the empty position";
}

TEST_F(HeroTest, AHeroWithoutATableRowReadsAsEmpty) {
    DOCardObject& hero = own(77, 4444, 20);
    // The missing row is reported once when the hero is added. Later readings give 0 instead of
    // failing, even while the hero stands in the team.
    EXPECT_EQ(happened, "tip:4444无此卡片");
    team(R"({"position1":77})");
    EXPECT_EQ(hero.getHp(), 0);
    EXPECT_EQ(hero.getExpProgress(), 0);
    EXPECT_FALSE(hero.reflisRed());
}
