/*
 * Gives the hero tests a common player and small configuration tables, with helpers that add
 * heroes, equipment and seals. The helpers build records shaped like server data and pass them
 * through the refresh methods of the mode objects, so the tests exercise the same reading code as
 * a reply does. The constructor fills the tables before any helper runs, because the values of a
 * hero are looked up there. Changing a number here changes the expected values in the tests that
 * use it.
 */
#pragma once

#include <gmock/gmock.h>

#include "PlayerTest.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/EnhanceModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"

// A player of level 50 without heroes, and tables whose numbers can be worked out by hand.
struct HeroFixture : PlayerTest {
    HeroFixture() {
        roleInfoModeData.level = 50;
        // Card 1001 carries the interesting values, the other two serve as copies and partners.
        // The entries of evoChange belong to evolutions 1 and 2. The first step asks for level 10,
        // three of item 2001 and a card 1002 of evolution 0; there is no price for a third.
        setTable("card", R"([
            {"id":1001,"name":"Ash","hp":173,"atk1":7.9,"atk2":2,"crit":20,"defend":5,
             "evoChange":"[1.25,2]","heroEvoLevel":"[10,20,20]","needEvoItem1":"[[2001,3]]",
             "needCard1":"[[1002,0]]","needEvoItem2":"","skinDefault":5001,"skin":"[5001,5002,5003]",
             "fate":"[301,302,303]"},
            {"id":1002,"name":"Birch","hp":10,"atk1":1,"atk2":1,"crit":1},
            {"id":1003,"name":"Cedar","hp":10,"atk1":1,"atk2":1,"crit":1}])");
        // Only 5002 is tied to an evolution, the second. The evoNum of 0 marks looks that no step
        // brings.
        setTable("skin", R"([
            {"id":5001,"skill1":1,"skill2":2,"skill3":0,"evoNum":0},
            {"id":5002,"skill1":1,"evoNum":2},{"id":5003,"skill1":1,"evoNum":0}])");
        // The playingMethod of a row lists what opens at that player level. The fixture's level 50
        // therefore has the skills of row 30 but only three places in the team.
        setTable("level", R"([
            {"id":1,"playingMethod":"zhengrong1,zhengrong2,zhengrong3","equipUp":10},
            {"id":10,"cardExp":200,"equipUp":500},
            {"id":30,"playingMethod":"skill,skillUnique,equipWake,equipEvole"},
            {"id":60,"playingMethod":"zhengrong4"},{"id":70,"playingMethod":"zhengrong5,zhengrong6"}])");
        setTable("system", R"([{"id":53,"value2":2},{"id":54,"value2":6}])");
        setTable("skill",
                 R"([{"id":9001,"exclusiveCard":1001,"toItem":2009},{"id":9002,"exclusiveCard":1002}])");
        // Skill levels count from 0 and rows from 1. Level 0 reads row 1, a price of one 2003,
        // level 1 is at the last row, and level 2 lies beyond the table.
        setTable("skillLevel",
                 R"([{"id":1,"need1":2003,"num1":1,"need2":0},{"id":2,"need1":2003,"num1":5}])");
        // Row 2 carries no price, which makes skill level 1 the top.
        setTable("skillUniqueLevel",
                 R"([{"id":1,"need1":2004,"num1":2,"need4":1010002,"num4":50,"needSkillBook":1}, {"id":2}])");
        // The attack is a percentage and crit a plain addition.
        setTable("transfiguration", R"([{"id":1101,"atk1":10,"crit":4}])");
        // Fate 303 names 1002 first. Its large values would show at once if it were wrongly
        // counted for 1001.
        setTable("fate", R"([
            {"id":301,"fateCard":"[1001,1002]","type1":"hp","value1":5,"type2":"crit","value2":2},
            {"id":302,"fateCard":"[1001,1003]","type1":"hp","value1":5},
            {"id":303,"fateCard":"[1002,1001]","type1":"hp","value1":90,"type2":"crit","value2":90}])");
        // The row used is the highest whose id does not exceed the level of the assisting hero, so
        // level 19 takes row 10 and its 3 percent.
        setTable("assistBattleLvAddition",
                 R"([{"id":0,"type1":"hp","value1":1},{"id":10,"type1":"hp","value1":3}])");
        // Each type has a tier that asks for level 0 and a higher one. Types and values are paired
        // by place, as in "crit,hp" with "2,7". Row 11 names dodge twice, and the first value, 3,
        // is the one that counts.
        setTable("strengthenMaster", R"([
            {"id":1,"type":"cardLv","needLv":0,"level":1,"attributeType":"","attributeValue":""},
            {"id":2,"type":"cardLv","needLv":30,"level":4,"attributeType":"crit,hp","attributeValue":"2,7"},
            {"id":11,"type":"equipLv","needLv":0,"level":10,"attributeType":"dodge,dodge","attributeValue":"3,9"},
            {"id":12,"type":"equipLv","needLv":5,"level":50,"attributeType":"dodge","attributeValue":50}])");
        // A piece like 6001 grows with its level and is multiplied by the entries for evolution
        // and awakening: 12 * 10 * 1.5 * 2 = 360. The exclusive 6004 has six entries in evoChange,
        // and the last, for evolution 5, doubles its health.
        setTable("equip", R"([
            {"id":6001,"eType":1,"wholly":1,"aptitude":15,"hp":12,"evoChange":"[1,1.5]","wakeChange":"[1,2]"},
            {"id":6002,"eType":1,"wholly":1,"aptitude":18,"hp":12,"evoChange":"[1,1.5]","wakeChange":"[1,2]",
             "specialEquip":"[1003,1002]"},
            {"id":6003,"eType":1,"wholly":1,"aptitude":15,"specialEquip":"[1003,1002,1004,1001]"},
            {"id":6004,"eType":2,"wholly":2,"exclusive":1001,"aptitude":19,"hp":100,"evoChange":"[1,1,1,1,1,2]",
             "wakeChange":"[1]","hiddenLv5Type":"hp,crit","hiddenLv5Value":"5,8",
             "hiddenLv10Type":"hp,atk1,hp","hiddenLv10Value":"5,50,2.5"}])");
        setTable("equipEvo",
                 R"([{"id":1,"goldCost":100,"need1":2005,"num1":2,"needEquip":1},{"id":2,"goldCost":100}])");
        setTable("equipExclusiveUpgrade", R"([{"id":1,"goldCost":100}])");
        setTable("equipWake", R"([{"id":1,"goldCost":50,"need1":2006,"num1":1,"needEquip":1}])");
        // The evolution values are totals for each level and not steps. A seal of level 2 adds 25
        // health to its 40, not 10 + 25.
        setTable("blood", R"([
            {"id":7001,"aptitude":15,"type1":"hp","value1":40,"type2":"crit","value2":3,
             "evolutionType1":"atk1","evolutionValue1":"[7,8,9]","evolutionType2":"hp",
             "evolutionValue2":"[10,25,60]","evolutionCost":"[10,20,35,1000]","sellingPrice":30},
            {"id":7002,"aptitude":20}])");
    }

    // The hero after the server has sent it.
    static DOCardObject& own(int uid, int card, int level, int evolution = 0) {
        cardModeData.reflishCard(Record{{std::to_string(uid), Record{{"uniqid", uid},
                                                                     {"card_Id", card},
                                                                     {"cardLv", level},
                                                                     {"cardTupo", evolution},
                                                                     {"cardExp", 0},
                                                                     {"skin", "5001"}}}});
        return *cardModeData.roleCardList.get(uid);
    }
    // The piece is only owned afterwards. It takes effect through a formation passed to
    // reflishEquipAry, whatever wornBy says.
    static DOEquipObject& ownPiece(int uid, int equip, int level = 1, int evolution = 0, int awakening = 0,
                                   int wornBy = 0) {
        equipModeData.reflishAllEquip(Record{{std::to_string(uid), Record{{"uniqid", uid},
                                                                          {"equip_Id", equip},
                                                                          {"equipLv", level},
                                                                          {"equipJinjie", evolution},
                                                                          {"wakeLv", awakening},
                                                                          {"inCard", wornBy}}}});
        return *equipModeData.equipList.get(uid);
    }
    static BloodObject& ownSeal(int uid, int seal, int level = 0) {
        bloodModeData.reflishAllBlood(
            Record{{std::to_string(uid),
                    Record{{"uniqid", std::to_string(uid)}, {"blood_Id", seal}, {"blv", level}}}});
        return *bloodModeData.blood.get(uid);
    }
    // The formation replaces the old one as a whole: positions that are not named become empty, so
    // team("{}") clears the team.
    static void team(const char* formation) { cardModeData.reflishCardAry(Value::parse(formation)); }
};
