/*
 * Checks the player's set of heroes: how it is sorted, how replies add, grow and remove heroes,
 * and when the badge and free places show. Heroes enter through own() or a raw reply, and team()
 * then places them. The formation, the assist slots, the bag and the player's level are separate
 * state that the card code reads together, so a test changes one of them at a time and asks again.
 */
#include "HeroFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct HeroCollectionTest : HeroFixture {};

TEST_F(HeroCollectionTest, PlacedHeroesComeLastAndHighLevelsFirst) {
    own(1, 1003, 90);
    own(2, 1001, 10);
    own(3, 1002, 5);
    own(4, 1002, 80);
    team(R"({"position1":1})");
    // The assist slots arrive as JSON inside a string. Hero 4 then counts as placed, and the list
    // must be sorted again: free heroes 2 and 3 by level, then the placed 1 and 4 by level.
    roleFateModeData.refreshFata(Value::parse(R"({"fate_assist_list":"{\"3\":4}"})"));
    EXPECT_THAT(cardModeData.cardSortAry, ElementsAre(2, 3, 1, 4));
}

TEST_F(HeroCollectionTest, ABlockAddsRefreshesAndReportsWhatIsNew) {
    own(1, 1001, 5);
    // Hero 1 is owned already, so its record only refreshes it and is no gain. Hero 2 is new and
    // is reported. The null entry is skipped.
    AwardList gains = cardModeData.reflishCard(
        Value::parse(R"({"1":{"uniqid":"1","card_Id":1001,"cardLv":"6","skin":"5001"},
                         "2":{"uniqid":2,"card_Id":"1002","cardLv":1,"skin":5002},"3":null})"));
    EXPECT_THAT(gains, ElementsAre(AwardEntry{1, 1002, 1, {}}));
    EXPECT_EQ(cardModeData.roleCardList.get(1)->lv, 6);
    EXPECT_THAT(cardModeData.cardSortAry, ElementsAre(1, 2));
    EXPECT_TRUE(heroFrameModeData.getIsSkin(5002));

    // The known looks are cleared first, so that skinNum() shows what the next record adds. The
    // hero falls back to the look 5001 of its card, but that look is not recorded as owned.
    heroFrameModeData = {};
    cardModeData.reflishCard(Value::parse(R"({"4":{"uniqid":4,"card_Id":1001}})"));
    EXPECT_EQ(cardModeData.roleCardList.get(4)->skin, 5001);
    EXPECT_EQ(heroFrameModeData.skinNum(), 0) << "the record names no look";
}

TEST_F(HeroCollectionTest, RepliesOfGrowth) {
    DOCardObject& hero = own(1, 1001, 5);
    own(2, 1002, 5);
    own(3, 1002, 5);
    // Taken before the evolution below uses up hero 2, to prove that a holder outlives its removal
    // from the list.
    auto consumed = cardModeData.roleCardList.get(2);
    for (const char* event : {"eventCardLvUp", "eventCardTupo", "eventCardSkillUp", "newBsEvent", "bsEvent"})
        listen(event);

    constexpr char levelled[] = R"({"mod":"cardLvUp","cardId":"1","cardLv":"7","cardExp":"40"})";
    EXPECT_EQ(receive(levelled), "eventCardLvUp");
    EXPECT_EQ(receive(levelled), "") << "nothing has changed";
    EXPECT_EQ(hero.lv, 7);
    EXPECT_EQ(hero.exp, 40);

    // Once for the step, once for the reply.
    constexpr char evolved[] =
        R"({"mod":"cardTupo","cardId":1,"cardTupo":1,"expendCard":["2",99],"newSkin":5003})";
    EXPECT_EQ(receive(evolved), "eventCardTupo eventCardTupo");
    // The second time the step is already reached, so only the event of the reply remains.
    EXPECT_EQ(receive(evolved), "eventCardTupo");
    EXPECT_EQ(hero.evoLv, 1);
    EXPECT_EQ(hero.skin, 5003);
    // Hero 2 was used up and leaves both the list and the sort order. The 99 in expendCard is not
    // owned and is ignored.
    EXPECT_THAT(cardModeData.cardSortAry, ElementsAre(1, 3));
    EXPECT_FALSE(cardModeData.roleCardList.get(2));
    EXPECT_EQ(consumed->cardId, 1002) << "whoever shows the hero still has it";

    EXPECT_EQ(receive(R"({"mod":"cardSkillUp","card_id":1,"skillNumber":2,"skillLv":4})"),
              "eventCardSkillUp");
    // A hero who is not owned raises no event, and skillNumber 2 writes to skillLv2 of hero 1
    // alone.
    EXPECT_EQ(receive(R"({"mod":"cardSkillUp","card_id":99,"skillNumber":2,"skillLv":4})"), "");
    EXPECT_EQ(hero.skillLv2, 4);

    // The presence of newSkin adds the second event, not its value. A 0 leaves the look as it was.
    EXPECT_EQ(receive(R"({"mod":"useBsItem","cardUid":"1","bsId":"1101","newSkin":0})"),
              "bsEvent newBsEvent");
    EXPECT_EQ(receive(R"({"mod":"useBsItem","cardUid":"1","bsId":1101})"), "bsEvent");
    EXPECT_EQ(hero.skin, 5003);
}

TEST_F(HeroCollectionTest, AnotherTeamBringsItsEquipmentSealsAndFates) {
    own(1, 1001, 5);
    own(2, 1002, 5);
    listen("eventCardExchangeAll");
    EXPECT_EQ(receive(R"({"mod":"exchangeCard",
                  "equipAry":"{\"51\":{\"uniqid\":51,\"equip_Id\":6001,\"equipLv\":1,\"inCard\":2}}",
                  "battleAryDB":{"position1":"2","position4":1,"equip4":"{\"1\":\"51\"}"},
                  "roleBlood":{"61":{"uniqid":"61","blood_Id":7002}},
                  "bloodBattle":{"blood4":"{\"2\":\"61\"}"},"roleFate":{"fate_list":"[301]"}})"),
              "eventCardExchangeAll");
    // Six places are kept, and empty ones hold 0. Index 3 is position4.
    EXPECT_THAT(cardModeData.cardBattleAry, ElementsAre(2, 0, 0, 1, 0, 0));
    EXPECT_EQ(cardModeData.battleAryNum(), 2);
    // The piece is found at position 4 through equip4, although its own record says inCard 2.
    EXPECT_EQ(equipModeData.equipList.get(51)->isOnEquip(), 4);
    EXPECT_EQ(bloodModeData.getBloodLv(4), 6);
    EXPECT_TRUE(roleFateModeData.isFateById(301));
}

TEST_F(HeroCollectionTest, PositionsOpenInOrder) {
    struct Case {
        int level, open, next;
    };
    // The level table of the fixture opens three places at level 1, the fourth at 60 and the last
    // two at 70. With nothing left to open the next level is 0.
    for (const Case& c : {Case{50, 3, 60}, Case{60, 4, 70}, Case{70, 6, 0}}) {
        roleInfoModeData.level = c.level;
        EXPECT_EQ(cardModeData.battleAryMax(), c.open) << c.level;
        EXPECT_EQ(cardModeData.getUnlockLv(), c.next) << c.level;
    }
}

// Level 50 opens three places. A free place is not enough: there must also be an unplaced hero
// whose card is not yet in the team.
TEST_F(HeroCollectionTest, TheTeamHasRoomForAHeroOfANewKind) {
    own(1, 1001, 5);
    own(2, 1002, 5);
    own(3, 1002, 5);
    team(R"({"position1":1,"position2":2})");
    EXPECT_FALSE(cardModeData.isArrInHero()) << "the third is a second copy";
    own(4, 1003, 5);
    roleFateModeData.fataAssiset[1] = 4;
    EXPECT_FALSE(cardModeData.isArrInHero()) << "the only other hero assists";
    roleFateModeData.fataAssiset.clear();
    EXPECT_TRUE(cardModeData.isArrInHero());
    EXPECT_TRUE(cardModeData.cardRed());
    team(R"({"position1":1,"position2":2,"position3":3})");
    EXPECT_FALSE(cardModeData.isArrInHero()) << "all open positions are taken";
}

TEST_F(HeroCollectionTest, TheBadgeFollowsTheBag) {
    for (int uid : {1, 2, 3, 4}) own(uid, uid == 1 ? 1001 : 1002, 10);
    // All three open places are filled, so a free place cannot light the badge. Hero 4 stays
    // outside as the copy that the first evolution uses up, which leaves the three items of 2001
    // as the missing condition.
    team(R"({"position1":1,"position2":2,"position3":3})");
    receive(R"({"mod":"x","roleItem":{"items":{"2001":2}}})");
    EXPECT_FALSE(cardModeData.cardRed());
    receive(R"({"mod":"x","roleItem":{"items":{"2001":3}}})");
    EXPECT_TRUE(cardModeData.cardRed()) << "the first hero can evolve";
}

TEST_F(HeroCollectionTest, FreeHeroes) {
    // Heroes 3 and 4 share card 1003, as the card number is capped at 1003.
    for (int uid : {1, 2, 3, 4}) own(uid, 1000 + std::min(uid, 3), 5);
    team(R"({"position1":1})");
    roleFateModeData.fataAssiset = {{2, 2}};
    // Hero 2 sits in assist slot 2, so it is offered for that slot but not for slot 1.
    EXPECT_THAT(cardModeData.getCardNotBattleInAssist(2), ElementsAre(2, 3, 4));
    EXPECT_THAT(cardModeData.getCardNotBattleInAssist(1), ElementsAre(3, 4));
    EXPECT_EQ(cardModeData.getCardNumByConfigData(1002, 0), 1);
    // The third argument leaves out heroes in assist slots, which takes away the only copy of
    // 1002. The second argument is the evolution asked for.
    EXPECT_EQ(cardModeData.getCardNumByConfigData(1002, 0, true), 0);
    EXPECT_EQ(cardModeData.getCardNumByConfigData(1003, 1), 0);
}

TEST_F(HeroCollectionTest, AnAssistReplyWithoutTextKeepsTheSlots) {
    own(1, 1001, 5);
    receive(R"({"mod":"assistList","roleFate":{"fate_list":"[301]","fate_assist_list":"{\"1\":\"1\"}"}})");
    // Here the assist slots come as an object instead of a string and are ignored, so slot 1 keeps
    // hero 1. The fate list of the same reply is still applied and becomes empty.
    receive(R"({"mod":"assistList","roleFate":{"fate_list":"[]","fate_assist_list":{"1":"0"}}})");
    EXPECT_EQ(roleFateModeData.fataAssiset.at(1), 1);
    EXPECT_THAT(roleFateModeData.fataList, IsEmpty());
}
