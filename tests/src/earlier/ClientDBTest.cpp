/*
 * Checks the table database of the earlier game, partly on the shipped tables and partly on small
 * or broken files written by the tests. The fixture holds a loaded `db`, the values of player,
 * guild and server that it reads, and a log of the calls it makes to other systems. takeCalls()
 * returns that log and empties it, so a test often calls it first to drop what came before. A
 * changed file is seen only by a ClientDB made afterwards.
 */
#include "OlderGameTest.h"
#include "src/earlier/database/ConfigFiles.h"
#include "src/earlier/start/BattleField.h"

using namespace earlier;

using Database = OlderGameTest;

TEST_F(Database, LoadsEveryShippedTable) {
    EXPECT_EQ(takeCalls(), (Texts{"onLogPost 300 加载配置文件", "onLogPost 350 加载配置文件结束"}));
    EXPECT_EQ(console.lines(), Texts());
    for (const ConfigFile& each : configFiles) EXPECT_FALSE(db.table(each.field).empty()) << each.file;
    EXPECT_EQ(db.getVipList().size(), 8u);
    EXPECT_EQ(db.getVipList().front().base["lv"].integer(), 1);
    { ClientDB another; }
    // The lookup behind this function is global. A second database that has come and gone must not
    // take it away from the first.
    EXPECT_TRUE(findPassiveSkillById(0, 1).present()) << "it took nothing with it";
}

TEST_F(Database, ABrokenTableIsAnEmptyOne) {
    folder.write("config/Vip.json", "[{");
    folder.write("config/Control.json", "");
    // An object in place of a list is still valid JSON, so only the other two files are reported,
    // and its content can be read as it stands.
    folder.write("config/robot.json", R"({"a": 1})");
    ClientDB broken;
    EXPECT_EQ(console.count("is missing or broken"), 2u);
    EXPECT_TRUE(broken.getVipList().empty());
    EXPECT_EQ(broken.getMaxMp(), 0);
    EXPECT_EQ(broken.getPetExpItem().id, 0);
    EXPECT_FALSE(broken.getHolyExpItem().id);
    EXPECT_EQ(broken.config("robot").decoded["a"].integer(), 1);
    // One broken file leaves the other tables whole.
    EXPECT_FALSE(broken.getItemList().empty());
}

TEST_F(Database, FindsRowsByLowerCaseName) {
    // The id may come as text or as a number.
    EXPECT_EQ(db.getBaseVoById("item", "42005")["id"].integer(), 42005);
    EXPECT_TRUE(db.getBaseVoById("expeditionBuff", 1).present());
    EXPECT_EQ(console.lines(), Texts());
    // A miss gives an absent row and is logged with the table's name as the caller wrote it,
    // together with the source file of the caller.
    EXPECT_TRUE(db.getBaseVoById("holyLevel", 1).isAbsent());
    EXPECT_EQ(console.count("\t  Error: have no this id\tholyLevel\t1"), 1u);
    EXPECT_EQ(console.count("ClientDBTest.cpp"), 1u);
    // Even a name of this length must end as an ordinary miss.
    EXPECT_TRUE(db.getBaseVoById(std::string(500, 'x'), 1).isAbsent());
}

TEST_F(Database, EachClassHasItsRowAndItsManager) {
    // Holds the id, the id of the row it reads and the call that fetches it. The class is the id
    // divided by 10000, so 120002 is of class 12. Classes 2, 5 and 12 read the row of another
    // class: 50002 reads 30002.
    const std::tuple<TypeId, TypeId, std::string> cases[] = {
        {10002, 10002, "createPetByTypeID"},      {20002, 10002, "getPetSpirite"},
        {30001, 30001, "createEquipByID"},        {42005, 42005, "getItem"},
        {50002, 30002, "getEquipFragmentByID"},   {60001, 60001, "createHolyByID"},
        {74111, 74111, "getHolyFragmentByID"},    {80001, 80001, "awake.getItem"},
        {100001, 100001, "getMachaByID"},         {110001, 110001, "createBattlePet"},
        {120002, 110002, "getBattlePetFragment"},
    };
    takeCalls();
    for (const auto& [id, rowId, call] : cases) {
        const auto [row, type] = db.getBaseDataByID(id);
        // Some tables write the key as "id" and others as "ID"; the second is read as the
        // fallback.
        EXPECT_EQ(row["id"].integer(row["ID"].integer()), rowId);
        EXPECT_EQ(type, id / 10000);
        EXPECT_TRUE(db.getDataByID(id));
        EXPECT_EQ(takeCalls(), Texts{call + " " + std::to_string(id)});
    }
    // Class 9 has neither table nor manager. The type is still worked out, but row and object are
    // missing.
    EXPECT_TRUE(db.getBaseDataByID(90001).row.isAbsent());
    EXPECT_EQ(db.getBaseDataByID(90001).type, 9);
    EXPECT_FALSE(db.getDataByID(90001));
}

TEST_F(Database, GainsAndLossesReachTheirManager) {
    systems.states["genius"] = json(R"([{}, {}, {}, {}, {"level": 30}])");
    // The delta may be a number, a text or nothing at all. Pets and equipment are handled one by
    // one: 0 or nothing adds one, -1 deletes the one with the id 9 passed below. Fragments and
    // items are counted, and their delta is handed on.
    const std::tuple<TypeId, Value, Texts> cases[] = {
        {10002, 0, {"newPet 10002", "addPet 9", "updateTeamPets"}},
        {10002, -1, {"deletePet 9"}},
        {20002, "-3", {"updateSpirite 20002 -3"}},
        {30001, {}, {"newEquip 30001", "addEquip 9"}},
        {30001, -1, {"delEquip 9"}},
        {ITEM_EXP, 5, {}},
        {ITEM_ORDER_VALUE, 5, {"addItemByID 43551 5"}},
        {43558, 5, {"addItemByID 43558 5"}},
        {50001, 2, {"equip.updateFragment 50001 2"}},
        {60001, 1, {"addHolyBySvrID 9 60001"}},
        {60001, -1, {"delHoly 9"}},
        {74111, 2, {"updHolyFragment 74111 2"}},
        {80001, 2, {"awake.updateItem 80001 2"}},
        {90001, 1, {}},
        {100001, -1, {"updateMacha 100001"}},
        {110001, 1, {"createBattlePet 110001", "addBattlePet 9"}},
        {120001, 4, {"battlePet.updateFragment 120001 4"}},
    };
    takeCalls();
    for (const auto& [id, delta, calls] : cases) {
        db.updateItem(std::to_string(id), delta, 9);
        EXPECT_EQ(takeCalls(), calls) << id;
    }
    // With this level and 5200 open, the same two classes also send a red point, which they did
    // not do above.
    self.role->level = 30;
    systems.open = {5200};
    db.updateItem(80001, 1);
    db.updateItem(110001, -1, 9);
    EXPECT_EQ(takeCalls(), (Texts{"awake.updateItem 80001 1", "dispathRedPoint 500", "deleteBattlePet 9",
                                  "dispathRedPoint 500"}));
}

TEST_F(Database, CurrenciesAreThePlayersValues) {
    const TypeId ids[] = {ITEM_GOLD,     ITEM_DIAMOND, ITEM_STAR,  ITEM_HONOR,         ITEM_TITAN,
                          ITEM_WARFEATS, ITEM_SPIRIT,  ITEM_MEDAL, ITEM_BTTALEPETCOIN, ITEM_DONATE};
    // All are written before any is read, and each gets a value of its own, so two currencies
    // sharing one field would be noticed.
    for (TypeId id : ids) db.updateItem(id, id * 2);
    for (TypeId id : ids) EXPECT_EQ(db.getDataByID(id)->getCount(), id * 2);
    // These two are kept under names other than their own.
    EXPECT_EQ(self.role->prestige, ITEM_WARFEATS * 2);
    EXPECT_EQ(guild.self->honor, ITEM_DONATE * 2);
    sacred.score = 12;
    EXPECT_EQ(db.getDataByID(43558)->getCount(), 12);
    // Without a role or a guild member the update is dropped and the counts read as zero.
    self.role.reset();
    guild.self.reset();
    db.updateItem(ITEM_DONATE, 1);
    EXPECT_EQ(db.getDataByID(ITEM_GOLD)->getCount() + db.getDataByID(ITEM_DONATE)->getCount(), 0);
}

TEST_F(Database, FormulasReadTheRightRow) {
    // A level past the end of the table reads the last row.
    for (int level : {59, 60, 75}) EXPECT_EQ(db.getNeedExp(level, 1), 88500);
    EXPECT_EQ(db.getNeedExp(1, 2), 40);
    // The sum runs over the rows 1 to 3, of which the first costs nothing.
    EXPECT_EQ(db.getPetAllExp(3, 1), 0 + 50 + 150);
    EXPECT_EQ(db.getTrainCoefficient(10), 1.5);
    EXPECT_EQ(db.getAllExpByLv(3), 0 + 60 + 140);
    // The step from level 2 is priced in row 3, the last term of the sum above.
    EXPECT_EQ(db.getExpForLvup(2), 140);
    // Three of five runs come to 101 * 3 / 5 = 60.6, which is cut to 60.
    EXPECT_EQ(db.getEliteExpMoneyForLv(20, 3), (ClientDB::ExpAndGold{60, 600}));  // 101 for five
    EXPECT_EQ(db.getBioExpMoneyForLv(1, 2), (ClientDB::ExpAndGold{8, 72}));
    self.maxLevel = 3;
    // Level 3 is now the highest, so there is no row 4 to read and the price stays that of row 3.
    EXPECT_EQ(db.getExpForLvup(3), 140);
    EXPECT_EQ(db.getExpMoneyForLv(9), (ClientDB::ExpAndGold{16, 160}));
    EXPECT_EQ(db.getGoldForLvEquip(1, 5), 100);
    EXPECT_EQ(db.getGoldForLvEquip(20, 1), 0);
    EXPECT_EQ(db.getExpForRefine(0, 1), 50);
    EXPECT_EQ(db.getHolyLvUpNdExp(2, 4), 200);
    EXPECT_EQ(db.getPurifyStoneExp(ITEM_PURIFY3), 25);
    // What is no purifying stone has no value at all, which differs from a value of zero.
    EXPECT_FALSE(db.getPurifyStoneExp(ITEM_GOLD));
}

TEST_F(Database, LimitsAndControlValues) {
    EXPECT_EQ(db.getCostCountByTypeAndTime(2, 3), 60);
    // Type 1 can be bought ten times, as the next check shows; an eleventh time has no price and
    // gives 0.
    EXPECT_EQ(db.getCostCountByTypeAndTime(1, 11), 0);
    EXPECT_EQ(db.getCostCountByType(1), 10);
    EXPECT_EQ(db.getMaxVipLevel(), 8);
    EXPECT_EQ(db.getMaxPotential(), 5);
    EXPECT_EQ(db.getAdvanceNeed(10002, 2)["id"].integer(), 5);
    EXPECT_EQ(db.getMaxAdvance(10002), 3);
    EXPECT_THAT(db.getPetAwakeAttr(10001, 2), testing::ElementsAre(40, 400, 20));
    // There is no third step, and nothing but zeros may come back for it.
    EXPECT_THAT(db.getPetAwakeAttr(10001, 3), testing::Each(0));
    EXPECT_EQ(db.getGrowBase(2), 100);
    EXPECT_EQ((Ids{db.getPortantial(), db.getLimitTimeShopOpenLevel(), db.getMaxMp(), db.getMaxHp()}),
              (Ids{25, 18, 30, 120}));
    EXPECT_EQ(db.getExpPets().at(0).ID, 10013);
    EXPECT_EQ(db.getExpHolys().at(0).expSupport, 1000);
    EXPECT_TRUE(db.isExpPet(10012));
    EXPECT_FALSE(db.isExpPet(10002));
    EXPECT_EQ(db.getPetExpItem().value, 50);
    EXPECT_EQ(db.getHolyExpItem().id, 45071);
}

TEST_F(Database, ChoosesRows) {
    EXPECT_EQ(db.getHolyLevel(4)["id"].integer(), 4);
    EXPECT_EQ(db.getHolyPurifyCfg(1, 60002)["id"].integer(), 5);
    EXPECT_EQ(column(db.getInitRobHolyList(), "id"), (Ids{60001, 60002}));
    EXPECT_EQ(db.getEffectTypeStr(1), "攻击");
    EXPECT_FALSE(db.getEffectTypeStr(999));
    // Attribute 51 is a percentage kept in hundredths, so 250 reads as 2.5%, while attribute 1 is
    // written as it is.
    EXPECT_EQ(db.getAttrChangeStr(51, 250), "2.5%");
    EXPECT_EQ(db.getAttrChangeStr(1, 250), "250");
    EXPECT_EQ(column(db.getPreViewPetByTypes(2), "ID"), (Ids{10004, 10005}));
    EXPECT_TRUE(db.getPreViewPetByTypes(4).empty());
    EXPECT_EQ(db.getPassChapterDialog(101)["id"].integer(), 2);
    EXPECT_EQ(column(db.getAwakeItem().at(5), "ID"), (Ids{80001, 80003}));
    EXPECT_TRUE(db.getNotibity(2).present());
    // Icons and counts are two lists in the row, paired by position.
    EXPECT_EQ(db.getGiftRewardByTypeId(48002),
              (std::vector<ClientDB::GiftReward>{{43001, 20000}, {45002, 2}}));
    // One icon without a count cannot be paired, which is an error and not a gift of zero.
    folder.write("config/item.json", R"([{"id": 48002, "previewShowIcon": [1], "previewShowCount": []}])");
    EXPECT_THROW(ClientDB().getGiftRewardByTypeId(48002), std::runtime_error);
}

TEST_F(Database, KeepsTheShopsLists) {
    self.vip = 3;
    self.giftsBought = {48002};
    // The highest need comes first and reaches two levels above the player's 3. The gift already
    // bought is left out.
    EXPECT_EQ(column(db.getGiftList(true), "needVip"), (Ids{5, 4, 3, 1}));

    db.setMallNormalData(json(R"([{"itemID": 45001}, {"itemID": 40531}])"));
    EXPECT_EQ(db.getPropList(false).at(0)->getBase()["id"].integer(), 45001);
    // Sorts the kept list itself, so the next call with false finds the new order as well.
    db.getPropList(true);
    EXPECT_EQ(db.getPropList(false).at(0)->getBase()["id"].integer(), 40531);

    db.setMallData(json(R"({"serverTime": 100, "data": {"sysMall": [
        {"itemID": 45001, "sortID": 1, "offTime": 500}, {"itemID": 45002, "sortID": 2, "offTime": 70}]}})"));
    EXPECT_EQ(db.getMallList().at(0)->getBase()["id"].integer(), 45002);
    // The entry with offTime 70 decides: 70 - 100 = -30. The result may fall below zero.
    EXPECT_EQ(db.getMallTime(), -30);
    // Data without a list empties the mall instead of keeping the old entries.
    db.setMallData({});
    EXPECT_TRUE(db.getMallList().empty());
}

TEST_F(Database, ExtraRewardsAreWrittenIntoFreshTables) {
    db.setExtReward();
    EXPECT_THAT(takeCalls(), testing::Not(testing::Contains("resetMapData")));
    // Kept to show later that a row handed out earlier is not changed by new rewards.
    const Value before = db.getMapDataConfig().find(10103);
    std::vector<Value> entries;
    for (const Value& entry : json(R"([
            {"type": 1, "param": [2], "ObjId": [45001], "ObjNum": [1]},
            {"type": 1, "param": [2], "ObjId": [45002], "ObjNum": [7]},
            {"type": 4, "id": 1, "param": [10, 20, 99], "ObjId": [1, 2], "ObjNum": [3, 4]},
            {"type": 4, "id": 1, "param": [10, 20, 98], "ObjId": [1], "ObjNum": [3]},
            {"type": 5, "param": [2, 3], "ObjId": [45001], "ObjNum": [5]}])"))
        entries.push_back(Record(entry).set("startTime", 20260301000000).set("endTime", "20260401000000"));
    // These times lack the fourteen digits of the others. The entry is passed over, and map 10101
    // keeps its three icons.
    entries.push_back(json(
        R"({"type": 1, "param": [1], "ObjId": [1], "ObjNum": [1], "startTime": 1, "endTime": 99999999999})"));
    db.setExtReward(Value::list(entries));
    // Without an argument the last list is applied again, to fresh tables. Nothing is added twice:
    // the counts end in 1,7 and not in 1,7,1,7.
    db.setExtReward();

    EXPECT_EQ(db.getMapDataConfig().find(10103)["circleRewardShowCount"].toJson(), "[300,30,1,7]");
    EXPECT_EQ(db.getMapDataConfig().find(10101)["circleRewardShowIcon"].size(), 3u);
    EXPECT_EQ(before["circleRewardShowIcon"].size(), 3u);
    // Each entry of type 4 becomes a new row after the two shipped ones, with its third parameter
    // as needFeats.
    EXPECT_EQ(column(rowsWhere(db.table("piratefeatsreward")), "needFeats"), (Ids{500, 1000, 99, 98}));
    EXPECT_EQ(db.table("piratefeatsreward").find(3)["objNum"].toJson(), "[3,4]");
    // The parameters 2 and 3 choose the row and the number within the field's name.
    EXPECT_EQ(db.table("expeditiongroup").find(2)["startReward3ShowIcon"].toJson(), "[43001,45001]");
}

TEST_F(Database, OnePlannedRunStartsAndEndsAnExtraReward) {
    // Fetches the table at each call, since a change puts a fresh one in its place.
    auto icons = [this] { return db.getMapDataConfig().find(10103)["circleRewardShowIcon"].size(); };
    // Two seconds before the reward starts and five before it ends.
    server.now = localTime("2026-07-05 12:00:00");
    const Value list = json(R"([{"type": 1, "param": [2], "ObjId": [45001], "ObjNum": [1],
        "startTime": "20260705120002", "endTime": "20260705120005"}])");
    // Pushing the same list three times must leave one run planned, so one icon is added later and
    // not three.
    for (int push = 0; push < 3; ++push) db.setExtReward(list);
    EXPECT_EQ(icons(), 3u);
    takeCalls();
    // The server's clock and the frames move separately. The clock decides whether the reward
    // holds, and the frames let the planned run come due.
    server.now += 2;
    pass(2.1);
    EXPECT_EQ(icons(), 4u);
    EXPECT_EQ(takeCalls(), Texts(2, "resetMapData"));
    server.now += 3;
    pass(3.1);
    EXPECT_EQ(icons(), 3u);
}
