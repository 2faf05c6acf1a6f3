/*
 * Gives managers server data as JSON and compares what they derive from it and from the game's
 * tables, such as open dungeons, prices, ranks and pet lists. Much of the input is not passed in
 * but read from shared objects like the player, the pets, the held items and the server clock. A
 * test therefore changes one of these and simply asks the same manager again.
 */
#include "OlderGameTest.h"
#include "src/earlier/managers/DailyCopyManager.h"
#include "src/earlier/managers/MallManager.h"
#include "src/earlier/managers/MineBaseManager.h"
#include "src/earlier/managers/TempleManager.h"

using namespace earlier;

namespace {

struct Managers : OlderGameTest {
    // Keeps the order of the list, so the comparisons also check how the managers sort.
    static Ids serverIds(const std::vector<PetPtr>& list) {
        Ids ids;
        for (const PetPtr& pet : list) ids.push_back(pet->getID().integer());
        return ids;
    }
};

}  // namespace

TEST_F(Managers, DailyDungeonsFollowWeekdayLevelAndRecord) {
    DailyCopyManager daily;
    self.role->level = 29;
    EXPECT_FALSE(daily.getFirstOpenMap());
    daily.setSvrDailyMapData(json(R"({"dc_time": "3", "dc_record": []})"));
    EXPECT_EQ(daily.sortDailyMapId(), (std::vector{3, 1, 2}));
    // Places count from 1: in the order 3, 1, 2 dungeon 1 is second, and an unknown one gets the
    // first page.
    EXPECT_EQ(daily.getPosInPageView(1), 2);
    EXPECT_EQ(daily.getPosInPageView(9), 1);
    EXPECT_EQ(daily.getTypeMinLevel(3), 30);
    EXPECT_FALSE(daily.isRedPoint());
    EXPECT_FALSE(daily.isCopyOpen(9));

    // With 1 in the record, 2 is the next open dungeon. Once both are recorded the answer falls
    // back to 1 and the dot goes out.
    daily.setSvrDailyMapData(json(R"({"dc_time": 7, "dc_record": [1]})"));
    EXPECT_EQ(daily.getFirstOpenMap(), 2);
    EXPECT_TRUE(daily.isRedPoint());
    daily.setSvrDailyMapData(json(R"({"dc_time": 7, "dc_record": [1, 2]})"));
    EXPECT_EQ(daily.getFirstOpenMap(), 1);
    EXPECT_FALSE(daily.isRedPoint());

    daily.setSvrDailyMapData(json(R"({"dc_time": 1})"));
    self.role->level = 19;  // enough for the dungeon, not for the dot
    EXPECT_EQ(daily.getFirstOpenMap(), 1);
    EXPECT_FALSE(daily.isRedPoint());
}

TEST_F(Managers, ExpeditionCountsItsWay) {
    using Place = ExpeditionManager::Place;
    EXPECT_EQ(expedition.getCurrentBarrierID(), 101);
    battle.kind = BattleExpedition;
    battle.outcome = BattleOutcome::Won;
    EXPECT_FALSE(expedition.getLastPassedGroupNum());
    EXPECT_EQ(console.count("Invalid last passed groupNum 1"), 1u);

    expedition.setData(json(R"({"barrier": {"101": 3, "102": 2, "103": 1}, "starUse": 2})"));
    // A later message adds to what is known: starUse 2 from the first one still counts, which
    // leaves 6 - 2 = 4 stars.
    expedition.setData(json(R"({"starCurr": 6})"));
    EXPECT_EQ(expedition.getAvaliableStarNum(), 4);
    EXPECT_EQ(expedition.getCurrentBarrierNum(), 4);
    EXPECT_EQ(expedition.getLastGroupNumAndSceneNum(), (Place{1, 3}));
    EXPECT_EQ(expedition.getBarrierGroupStar(1), 6);
    EXPECT_EQ(expedition.getLastPassedGroupNum(), 1);
    // Empty while the last cleared barrier is 103, the end of its group. With 202 cleared it gives
    // 202, and after a lost battle it is empty again.
    EXPECT_FALSE(expedition.getLastPassedBarrierID());
    EXPECT_EQ(expedition.getLastBarrierWinDescription(), "击败了所有敌人");
    EXPECT_EQ(expedition.getCurrentBarrierLoseDescription(), "未能在6回合内获胜");
    EXPECT_EQ(expedition.getCurrentBarrierPassConditionTypeAndValue(),
              (ExpeditionManager::TypeAndValue{2, 6}));

    expedition.setData(json(R"({"barrier": {"101": 3, "102": 2, "103": 1, "201": 2, "202": 3}})"));
    EXPECT_EQ(expedition.getCurrentBarrierList(),
              (std::array<ExpeditionManager::Barrier, 3>{{{201, 2}, {202, 3}, {203, 0}}}));
    EXPECT_EQ(expedition.getLastPassedBarrierID(), 202);
    battle.outcome = BattleOutcome::Lost;
    EXPECT_FALSE(expedition.getLastPassedBarrierID());
}

TEST_F(Managers, ExpeditionBuffsSkipsResetsAndRank) {
    expedition.setData(json(R"({"buff": [1, 3, "2", 1, 99], "starFull": {"101": 2}, "treasureID": 1,
        "rank": [{"memberID": 5}, {"memberID": 77}]})"));
    // Five entries come out as two rows, one for each type, and a buff number may arrive as text.
    EXPECT_EQ(expedition.getBuff(), (std::vector<ExpeditionManager::TypeAndValue>{{51, 1200}, {52, 500}}));
    EXPECT_TRUE(expedition.getBuyItem().present());
    EXPECT_FALSE(expedition.isCurrentBarrierCanSkip());
    // The record for barrier 101 is 2 stars, so skipping is offered at 2, even given as text, but
    // not at 3, nor before a star has been chosen.
    expedition.setCurrentBarrierStar("2");
    EXPECT_TRUE(expedition.isCurrentBarrierCanSkip());
    expedition.setCurrentBarrierStar(3);
    EXPECT_FALSE(expedition.isCurrentBarrierCanSkip());
    EXPECT_FALSE(expedition.isExpeditionCanReset());
    systems.open = {1300};
    EXPECT_TRUE(expedition.isExpeditionCanReset());
    expedition.setValue("freeResetNum", 1);
    EXPECT_FALSE(expedition.isExpeditionCanReset());
    EXPECT_EQ(expedition.getRank(), 2);
    self.role.reset();
    EXPECT_FALSE(expedition.getRank());
}

TEST_F(Managers, MallPricesByPurchases) {
    MallManager mall;
    EXPECT_FALSE(mall.hasShopDBUpdatedToday());
    mall.setShopItemData(json(R"({"goods": [{"index": "1", "sort": 9}, {"index": 2, "sort": 3}],
        "prices": [{"jdIndex": 1, "timeMin": 6, "timeMax": 10, "diamond": 20},
                   {"jdIndex": 1, "timeMin": 2, "timeMax": 5, "diamond": 10},
                   {"jdIndex": 2, "timeMin": 3, "timeMax": 5, "diamond": 30},
                   {"jdIndex": 2, "timeMin": 1, "timeMax": 0, "diamond": 10},
                   {"jdIndex": 8, "timeMin": 1, "timeMax": 0, "diamond": 1}],
        "mallDB": {"data": {"1": 5}}})"));
    ASSERT_EQ(mall.getShopItemList().size(), 2u);
    // Goods are listed by sort, so the last is the one with index 1. Five were bought, so its
    // price is that of the sixth, 20 from the range 6 to 10, while its priceRow is the one from 2
    // to 5.
    const auto& last = static_cast<FakeShopItem&>(*mall.getShopItemList().back());
    EXPECT_EQ(last.purchases, 5);
    EXPECT_EQ(last.price, 20);
    EXPECT_EQ(last.priceRow["timeMin"].integer(), 2);
    // Purchase 11 lies past the last range and costs 0. Purchase 4 fits both rows of good 2 and
    // takes the bounded one, 3 to 5. Purchase 6 is left to the row whose timeMax of 0 sets no
    // upper end.
    EXPECT_EQ(mall.getShopItemCurrentPrice(1, 11), 0);
    EXPECT_EQ(mall.getShopItemCurrentPrice(2, 4), 30);
    EXPECT_EQ(mall.getShopItemCurrentPrice(2, 6), 10);

    EXPECT_TRUE(mall.hasShopDBUpdatedToday());
    EXPECT_TRUE(mall.IsNeedSendGetDrawData());
    mall.setCurTime(server.now - 3600);
    EXPECT_FALSE(mall.IsNeedSendGetDrawData());
    server.now = localTime("2026-04-05 13:00:00");  // the same day of the next month
    EXPECT_FALSE(mall.hasShopDBUpdatedToday());
}

TEST_F(Managers, MallSummonsGiftsAndGmLists) {
    using enum MallManager::Summon;
    MallManager mall;
    EXPECT_FALSE(mall.canCallPet());
    items.held[ITEM_MEDIUM_CALL] = 1;
    EXPECT_TRUE(mall.canCallPet());
    EXPECT_FALSE(mall.canCallPet(Junior));
    items.held.clear();
    // Of the 60 seconds for the junior call 59 have passed, so one more frees it. The medium call
    // needs 90 and is free 30 seconds later. With a count of 3 the junior call stays shut although
    // its time is over.
    self.draws = Record{{"juniorFreeCount", 2},
                        {"juniorFreeTime", 60},
                        {"mediumFreeTime", 90},
                        {"serverTime", server.now - 59}};
    EXPECT_FALSE(mall.canCallPet());
    server.now += 1;
    EXPECT_TRUE(mall.canCallPet(Junior));
    EXPECT_FALSE(mall.canCallPet(Medium));
    self.draws = Record(self.draws).set("juniorFreeCount", 3);
    server.now += 30;
    EXPECT_FALSE(mall.canCallPet(Junior));
    EXPECT_TRUE(mall.canCallPet());

    self.gifts = {Record{{"needVip", 2}}};
    EXPECT_FALSE(mall.hasVipGift());
    self.vip = 2;
    EXPECT_TRUE(mall.hasVipGift());

    // Sent twice, the list must be replaced and not extended.
    for (int push = 0; push < 2; ++push) mall.setGmPetList(json(R"({"pets": [10001, 10002]})"));
    EXPECT_EQ(mall.getGmPetList().size(), 2u);
    mall.setGmItemList(json(R"({"items": [43001, 45001]})"));
    EXPECT_EQ(mall.getGmItemList().at(0)->getJDData()["itemNum"].integer(), 10000);
    EXPECT_EQ(mall.getGmItemList().at(1)->getJDData()["itemNum"].integer(), 1);
}

TEST_F(Managers, MineBase) {
    MineBaseManager mines;
    EXPECT_EQ(mines.getMineOpenNeedExp(2), 500);
    EXPECT_FALSE(mines.getMineOpenNeedExp(9));
    EXPECT_EQ(mines.getMineBaseTechVo(2, 4)["id"].integer(), 2005);
    EXPECT_EQ(mines.getMoreRewardRate(2, 0), 7);
    EXPECT_EQ(mines.getMoreRewardRate(2, 5), 0);
    EXPECT_EQ(mines.getMineBaseMaxLevel(), 5);
    EXPECT_EQ(mines.getRankReward(10)["id"].integer(), 2);
    EXPECT_TRUE(mines.getRankReward(101).isAbsent());
    EXPECT_EQ(mines.getRewardCD(6), 90);

    pets.own(1, 10001).grade = 5;
    pets.own(2, 10003);
    pets.own(3, 10002);
    pets.own(4, 10007);  // of quality 4, the others of 2
    pets.own(5, 10009).grade = 1;
    mines.setData(json(R"({"mineBaseData": {"allScore": 500, "MineDB": [{"state": 0}, {"state": 2}],
        "petArray": {"1": {"state": 1}, "2": {"state": 0}, "3": {"state": 0}, "4": {"state": 0},
                     "5": {"state": 2}, "6": {"state": 1}}}})"));
    // All five owned pets are listed, whatever their state, and 6 is left out because the player
    // does not own it. Pet 1, in state 1, stands last in spite of its grade 5, while pet 4 comes
    // before 3 and 2 with its higher quality.
    EXPECT_EQ(serverIds(mines.getAvaliablePets()), (Ids{5, 4, 3, 2, 1}));
    EXPECT_EQ(mines.getAvaliabelPetNum(), 3);
    EXPECT_EQ(mines.getMiningPetNum(), 2);
    EXPECT_EQ(mines.getMaxAvaliabelPetNum(), 5);
    EXPECT_EQ(mines.getOpenMineNum(), 1);
}

TEST_F(Managers, TempleLevelFollowsTheBelievers) {
    // A level begins exactly at its threshold: 99 believers still give level 1 and 100 give level
    // 2. A negative count gives the first level, and counts far above 600 stay at the last, 4.
    for (auto [believers, level] :
         {std::pair(-1, 1), {99, 1}, {100, 2}, {299, 2}, {300, 3}, {600, 4}, {9999, 4}}) {
        TempleManager temple;
        temple.setTempleDB(Record{{"believer", believers}});
        EXPECT_EQ(temple.getTempleLevel(), level) << believers;
    }
    EXPECT_EQ(TempleManager::getConfigDataByTempleLv(3)["exp"].integer(), 300);
    EXPECT_TRUE(TempleManager::getMissionDataByTypeID("1").present());
    EXPECT_TRUE(TempleManager::getMissionDataByTypeID(2).isAbsent());
}

TEST_F(Managers, Transformation) {
    pets.own(1, 10003);
    pets.own(2, 10002);
    // Pets 3 to 6 have one value raised each: awake, potential, grade and level. The expected
    // order puts the raised level first and the raised awake last among them. Pet 7, of quality 1,
    // is still missing at player level 30 and listed at 50.
    pets.own(3, 10003).awake = 1;
    pets.own(4, 10003).potential = 1;
    pets.own(5, 10003).grade = 1;
    pets.own(6, 10003).level = 2;
    pets.own(7, 10006);  // quality 1
    for (TypeId never : {10011, 10012, 10004}) pets.own(never, never);
    for (const auto& [level, ids] :
         {std::pair(29, Ids()), {30, {6, 5, 4, 3, 2, 1}}, {50, {7, 6, 5, 4, 3, 2, 1}}}) {
        self.role->level = level;
        EXPECT_EQ(serverIds(transform.getSourcePetList()), ids);
    }

    FakeObject& pet = pets.own(9, 10002);
    const std::array<Rows, 3> targets = transform.getTargetPetList(pet);
    // The pet's own type, 10002, is in none of the three lists.
    EXPECT_EQ(column(targets[0], "ID"), (Ids{10001, 10009}));
    EXPECT_TRUE(targets[1].empty());
    EXPECT_EQ(column(targets[2], "ID"), Ids{10003});
    pet.fed = {1, 2};
    pet.awake = 1;
    EXPECT_EQ(transform.getTransformCost(pet), (Ids{60, 1200}));
    pet.awake = 3;  // the third level has no row
    EXPECT_EQ(transform.getTransformCost(pet), (Ids{100, 2000}));
}
