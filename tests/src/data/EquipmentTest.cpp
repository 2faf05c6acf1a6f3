/*
 * Tests the equipment pieces that the player owns: how their values are worked out, how replies
 * change, add and remove them, how lists are ordered and when a piece can grow. Pieces are set up
 * with ownPiece or through a reply, and the answers come from the piece itself or from
 * equipModeData. Events named with listen are compared as one string in the order in which they
 * were raised, so a change in that order fails a test.
 */
#include "HeroFixture.h"

using testing::ElementsAre;

struct EquipmentTest : HeroFixture {};

TEST_F(EquipmentTest, Values) {
    DOEquipObject& piece = ownPiece(1, 6001, 10, 1, 1);
    EXPECT_DOUBLE_EQ(piece.getHp(), 12 * 1.5 * 10 * 2);
    // The arguments shift level, evolution and awakening for a preview. One level more gives 12 *
    // 1.5 * 11 * 2 = 396, one evolution less drops the factor 1.5 (240), and one awakening less
    // drops the factor 2 (180).
    EXPECT_DOUBLE_EQ(piece.getHp(1), 396);
    EXPECT_DOUBLE_EQ(piece.getHp(0, -1), 240);
    EXPECT_DOUBLE_EQ(piece.getHp(0, 0, -1), 180);
    DOEquipObject& exclusive = ownPiece(2, 6004, 10, 5);
    EXPECT_DOUBLE_EQ(exclusive.getHp(), 200);
    EXPECT_DOUBLE_EQ(exclusive.getHp(5), 200) << "its level does not count";
}

TEST_F(EquipmentTest, AnUnknownPieceCostsOnlyItself) {
    listen("reflishAllEquipEvent");
    listen("reflishEquipRedEvent");
    // The ids come both as numbers and as text. Piece 4444 is not in the table: it gives a tip and
    // no gain, the pieces on both sides of it are still taken, and the two events follow once for
    // the whole block.
    AwardList gains = equipModeData.reflishAllEquip(
        R"({"1":{"uniqid":1,"equip_Id":6001},"2":{"uniqid":2,"equip_Id":4444},"3":{"uniqid":"3","equip_Id":"6002"}})");
    EXPECT_THAT(gains, ElementsAre(AwardEntry{2, 6001, 1, {}}, AwardEntry{2, 6002, 1, {}}));
    EXPECT_EQ(happened, "tip:4444无此装备 reflishAllEquipEvent reflishEquipRedEvent");
}

TEST_F(EquipmentTest, PlacesThatABlockDoesNotNameKeepTheirPiece) {
    // A list fills places 1 to 8 in order; index 0 of pos is not a place and stays 0.
    equipModeData.reflishEquipAry(Value::parse(R"({"equip3":[11,12,13,14,15,16,17,18]})"));
    // The same block can also be an object written as text. The "0" empties place 1, 22 goes into
    // place 2, and places 3 to 8 keep 13 to 18.
    equipModeData.reflishEquipAry(Value::parse(R"({"equip3":"{\"1\":\"0\",\"2\":22}"})"));
    EXPECT_THAT(equipModeData.equipBattleAry[3].pos, ElementsAre(0, 0, 22, 13, 14, 15, 16, 17, 18));
}

TEST_F(EquipmentTest, Replies) {
    struct Case {
        const char* reply;
        const char* events;
    };
    // This reference is read again after all the replies, so it relies on updates changing the
    // piece in place rather than putting a new object in the list.
    DOEquipObject& piece = ownPiece(1, 6001);
    // Spare copies: evolving uses up 2, awakening uses up 3, and 4 is levelled by the equipAllLvUp
    // reply.
    for (int uid : {2, 3, 4}) ownPiece(uid, 6001);
    for (const char* event :
         {"equipZhuangbeiEvent", "equipLvup", "equipEvoUp", "equipWakeUp", "reflishEquipRedEvent"})
        listen(event);
    // The replies run in order on the same pieces. The field delEquip is accepted as a single text
    // id and as a list.
    for (const Case& c :
         {Case{R"({"mod":"equipLvUp","updataEquip":{"id":"1","lv":"9"}})", "equipLvup"},
          Case{R"({"mod":"equipEvo","updataEquip":{"id":1,"equipJinjie":2},"delEquip":"2"})",
               "equipEvoUp reflishEquipRedEvent"},
          Case{R"({"mod":"equipWake","updataEquip":{"id":1,"equipweak":3},"delEquip":["3"]})",
               "equipWakeUp reflishEquipRedEvent"},
          // The pipeline merges the block once more.
          Case{R"({"mod":"equipAllLvUp","roleEquip":{"4":{"uniqid":4,"equip_Id":6001,"equipLv":8}}})",
               "reflishEquipRedEvent equipZhuangbeiEvent equipLvup reflishEquipRedEvent"},
          Case{R"({"mod":"equipByBattleAry","battleAryDB":{"equip1":"{\"1\":1}"},"roleEquipDB":{}})",
               "reflishEquipRedEvent equipZhuangbeiEvent"}}) {
        EXPECT_EQ(receive(c.reply), c.events) << c.reply;
    }
    EXPECT_EQ(piece.equipLv, 9);
    EXPECT_EQ(piece.equipJinjie, 2);
    EXPECT_EQ(piece.wakeLv, 3);
    EXPECT_EQ(piece.isOnEquip(), 1);
    // Four pieces less the two used up.
    EXPECT_EQ(equipModeData.equipList.size(), 2);
    EXPECT_EQ(equipModeData.equipList.get(4)->equipLv, 8);
}

TEST_F(EquipmentTest, ListsShowTheBestFirst) {
    DOCardObject& hero = own(77, 1002, 5);
    ownPiece(1, 6001, 5);
    ownPiece(2, 6001, 9, 0, 0, 77);
    ownPiece(3, 6001, 5, 1);
    ownPiece(4, 6002, 5);
    ownPiece(5, 6004);
    ownPiece(6, 6003, 5, 3);
    // Worn piece 2 leads, then come 6 with three evolutions, 3 with one, and the unevolved 4 and
    // 1. Piece 5 is exclusive and is left out.
    EXPECT_THAT(equipModeData.getEquipListByType(1), ElementsAre(2, 6, 3, 4, 1));
    EXPECT_THAT(equipModeData.getEquipListByType(1, EquipModeData::unwornPieces), ElementsAre(6, 3, 4, 1));
    EXPECT_THAT(equipModeData.getEquipListByType(1, 2), ElementsAre(2, 6, 3, 4, 1));
    // Card 1001 stands fourth in the list of the evolved piece, which is too late.
    equipModeData.equipList.erase(3);
    // The new table has no row for 6001, so piece 1 drops out of the lists below. Both remaining
    // kinds have the same aptitude, which leaves the hero's card and the evolution to decide.
    setTable("equip", R"([{"id":6002,"eType":1,"wholly":1,"aptitude":15,"specialEquip":"[5,6,1001]"},
                       {"id":6003,"eType":1,"wholly":1,"aptitude":15,"specialEquip":"[5,6,7,1001]"}])");
    hero.cardId = 1001;
    // Card 1001 is third in the list of 6002, so for this hero piece 4 passes the more evolved
    // piece 6. Without a hero, evolution puts 6 first again.
    EXPECT_THAT(equipModeData.getEquipListByType(1, -1, &hero), ElementsAre(4, 6));
    EXPECT_THAT(equipModeData.getEquipListByType(1, -1), ElementsAre(6, 4));
}

TEST_F(EquipmentTest, WhatCanGrow) {
    DOEquipObject& piece = ownPiece(1, 6001, 10, 0, 0, 77);
    equipModeData.reflishEquipAry(Value::parse(R"({"equip6":{"1":1}})"));
    roleInfoModeData.gold = 499;
    EXPECT_FALSE(piece.isQianghua());
    roleInfoModeData.gold = 500;
    EXPECT_TRUE(piece.isQianghua());
    roleInfoModeData.level = 10;
    EXPECT_FALSE(piece.isQianghua()) << "no higher than the player";
    // Raised again so that the next refusal comes from the piece being exclusive and not from the
    // player's level.
    roleInfoModeData.level = 50;
    EXPECT_FALSE(ownPiece(9, 6004, 9).isQianghua()) << "exclusive";

    // Enough items for both an evolution and an awakening, so only the missing copy holds them
    // back.
    itemModeData.item = {{2005, 2}, {2006, 1}};
    EXPECT_FALSE(piece.isJinjie() || piece.isJuexing()) << "no copy to spare";
    EXPECT_FALSE(equipModeData.getEquipRed());
    // A copy at level 3 is enough for the piece's own checks, yet getNoListByID leaves it out; at
    // level 1 it is listed.
    ownPiece(2, 6001, 3);
    EXPECT_TRUE(piece.isJinjie() && piece.isJuexing()) << "a copy may have been levelled";
    EXPECT_TRUE(equipModeData.getNoListByID(6001).empty());
    // Giving the same uniqid again replaces the copy instead of adding another.
    ownPiece(2, 6001, 1);
    EXPECT_THAT(equipModeData.getNoListByID(6001), ElementsAre(2));
    EXPECT_TRUE(equipModeData.getEquipRed());
    itemModeData.item.clear();
    EXPECT_FALSE(piece.isJinjie() || piece.isJuexing());
    piece.equipJinjie = 2;
    EXPECT_FALSE(piece.isJinjie()) << "no step left";

    ownPiece(2, 6001, 1, 0, 1);
    // The copy is awakened once, so it is counted only when the third argument is true.
    EXPECT_EQ(equipModeData.getCardNumByConfigData(6001, 0), 0);
    EXPECT_EQ(equipModeData.getCardNumByConfigData(6001, 0, true), 1);
}
