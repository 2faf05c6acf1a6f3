/*
 * Checks the seals a player owns and wears: their bonuses and sale price, the replies that add,
 * level, wear and sell them, and the totals over worn positions. Seals are found by unique id, and
 * worn slots hold such ids, so a slot may name a seal that is not owned.
 */
#include "HeroFixture.h"

using testing::ElementsAre;

struct SealTest : HeroFixture {};

TEST_F(SealTest, BonusAndPriceFollowTheLevel) {
    struct Case {
        int level;
        double hp, atk1, crit;
        int price;
    };
    // Level 4 gives the same bonuses as level 0, while its price is the highest of the four.
    for (const Case& c :
         {Case{0, 40, 0, 3, 30}, Case{1, 50, 7, 3, 35}, Case{3, 100, 9, 3, 62}, Case{4, 40, 0, 3, 562}}) {
        SCOPED_TRACE(c.level);
        BloodObject& seal = ownSeal(1, 7001, c.level);
        EXPECT_EQ(seal.getAttrByType("hp"), c.hp);
        EXPECT_EQ(seal.getAttrByType("atk1"), c.atk1);
        EXPECT_EQ(seal.getAttrByType("crit"), c.crit);
        EXPECT_EQ(bloodModeData.getBloodSellSum(1), c.price);
    }
}

TEST_F(SealTest, Replies) {
    EXPECT_EQ(receive(R"({"mod":"summonBloodAward","freeBlood":1,"roleBlood":{
                  "1":{"uniqid":"1","blood_Id":"7001"},"2":{"uniqid":"2","blood_Id":7002,"blv":5}}})"),
              "")
        << "the summon screen shows them, no pop-up";
    EXPECT_TRUE(bloodModeData.freeSummon);
    // Slot 9 wears seal 1, slot 8 is empty and slot 7 names an unknown seal, so the total for
    // position 3 is 1.
    receive(R"({"mod":"bloodBattleAry",
        "roleBloodDB":{"1":{"uniqid":"1","blood_Id":7001,"inCard":3,"inCardPos":9}},
        "bloodBattle":{"blood3":"{\"9\":\"1\",\"8\":\"0\",\"7\":\"404\"}"}})");
    EXPECT_EQ(bloodModeData.getBloodLv(3), 1);
    EXPECT_EQ(bloodModeData.blood.get(1)->inCard, 3);
    receive(R"({"mod":"bloodLvUp","bloodUId":"1","bloodLv":"2"})");
    // An unknown id is skipped, here and in the sale below.
    receive(R"({"mod":"bloodLvUp","bloodUId":"404","bloodLv":2})");
    EXPECT_EQ(bloodModeData.blood.get(1)->blv, 2);
    EXPECT_EQ(receive(R"({"mod":"sellBloodByAry","delList":["2",404]})"), "");
    EXPECT_EQ(bloodModeData.blood.size(), 1);
}

TEST_F(SealTest, TheSnapshotCanTakeTheFreeSummonAway) {
    // The flag carries over between rows: a snapshot without freeBlood keeps true, and an explicit
    // false clears it.
    for (auto [block, free] :
         {std::pair{R"(,"freeBlood":true)", true}, {"", true}, {R"(,"freeBlood":false)", false}}) {
        receive(std::string(R"({"mod":"roleInfo")") + block + "}");
        EXPECT_EQ(bloodModeData.freeSummon, free) << block;
    }
}

TEST_F(SealTest, LevellingNeedsEveryPositionToBeStrong) {
    for (int uid = 1; uid <= 10; ++uid) ownSeal(uid, 7002);
    for (auto& worn : bloodModeData.bloodBattle) {
        for (int uid = 1; uid <= 9; ++uid) worn[uid] = uid;
    }
    EXPECT_EQ(bloodModeData.getBloodLv(6), 54);
    EXPECT_TRUE(bloodModeData.isNeedBloodLv());
    // One bare slot in one position is enough to turn the answer around.
    bloodModeData.bloodBattle[6].erase(1);
    EXPECT_FALSE(bloodModeData.isNeedBloodLv());
}

// Colours exist from 15 to 20, both included.
TEST_F(SealTest, RaritiesHaveColours) {
    EXPECT_FALSE(bloodModeData.getColorByRare(14));
    EXPECT_EQ(bloodModeData.getColorByRare(15), (Color{210, 211, 211}));
    EXPECT_EQ(bloodModeData.getColorByRare(20), (Color{237, 0, 0}));
    EXPECT_FALSE(bloodModeData.getColorByRare(21));
}
