/*
 * Checks which heroes and pieces a line-up offers, which fates and tiers a team has, and what a
 * hero's next evolution or skill level costs. The tests hand out heroes with own, pieces with
 * ownPiece and places with team, and then ask functions that read the shared models. A TeamSheet
 * can be taken from the player's own models, from another player's profile, or filled by hand.
 */
#include "src/data/card/LineUp.h"

#include "HeroFixture.h"
#include "src/common/Lookup.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/RoleProfileData.h"
#include "src/data/card/TeamSheet.h"
#include "src/enum/text/FormationText.h"

using testing::ElementsAre;

namespace {

struct LineUpTest : HeroFixture {
    // The text maps a slot to the unique id of the piece worn there by the hero in position 1.
    static void wear(const char* worn) { equipModeData.reflishEquipAry(Record{{"equip1", worn}}); }
};

}  // namespace

TEST_F(LineUpTest, CandidatesGoByLevelThenAptitudeThenCard) {
    setTable("card", R"([{"id":200,"aptitude":13},{"id":300,"aptitude":13},{"id":400,"aptitude":20},
                         {"id":500,"aptitude":12}])");
    own(1, 300, 10), own(2, 200, 10), own(3, 400, 10), own(4, 500, 11), own(5, 200, 1), own(6, 300, 2);
    team(R"({"position2":5})");
    roleFateModeData.fataAssiset[3] = 6;

    // Hero 4 leads with level 11 despite the lowest aptitude, 3 follows with aptitude 20, and 2
    // precedes 1 because card 200 is below 300. Hero 5 is in the team and 6 assists, so neither is
    // offered.
    EXPECT_THAT(LineUp::candidates(0), ElementsAre(4, 3, 2, 1));
    // The hero being replaced heads the list, although its level is 1.
    EXPECT_THAT(LineUp::candidates(5), ElementsAre(5, 4, 3, 2, 1));
    // The assistant already in slot 3 stays on offer, but level 2 sorts it last.
    EXPECT_THAT(LineUp::assistCandidates(3), ElementsAre(4, 3, 2, 1, 6));
    // The team comes first, then the assistants, then the others. The tie between 1 and 2 falls
    // the other way here than among the candidates.
    EXPECT_THAT(LineUp::placedFirst(), ElementsAre(5, 6, 4, 3, 1, 2));
}

TEST_F(LineUpTest, NoCardStandsTwiceUnlessItReplacesItself) {
    own(1, 1001, 1), own(2, 1001, 1), own(4, 1002, 1);
    DOCardObject& copy = own(3, 1001, 1);
    team(R"({"position1":1,"position2":4})");
    // The second argument is the unique id of the hero who makes room, or 0 for nobody. Copy 3 has
    // the same card as hero 1, so taking out hero 4 does not help.
    EXPECT_EQ(LineUp::clash(copy, 0), text(Text::heroInTeamAlready));
    EXPECT_EQ(LineUp::clash(copy, 4), text(Text::heroInTeamAlready));
    EXPECT_EQ(LineUp::clash(copy, 1), std::nullopt);
    roleFateModeData.fataAssiset[1] = 2;
    // Hero 1 still stands in the team, so both reasons apply, and the assistant's is the one
    // given.
    EXPECT_EQ(LineUp::clash(copy, 4), text(Text::heroAssistsAlready));

    EXPECT_EQ(LineUp::teamWith(3, 1).toJson(), R"([3,"4",0,0,0,0])");
    EXPECT_EQ(LineUp::teamWith(0, 4).toJson(), R"(["1",0,0,0,0,0])");
    // The third argument counts from 0, so 3 fills the fourth place. With neither a hero to
    // replace nor a place, the team stays as it was.
    EXPECT_EQ(LineUp::teamWith(3, 0, 3).toJson(), R"(["1","4",0,3,0,0])");
    EXPECT_EQ(LineUp::teamWith(3, 0).toJson(), R"(["1","4",0,0,0,0])");
}

TEST_F(LineUpTest, ALevelUnlocksHeroesNotPlaces) {
    own(1, 1001, 1), own(2, 1002, 1), own(3, 1002, 1);
    team(R"({"position1":1,"position2":2})");
    // Hero 3 is a second copy of card 1002, which is already placed, so it does not count as free.
    EXPECT_EQ(LineUp::vacancy(6), LineUp::Vacancy::NobodyFree);
    own(4, 1003, 1);
    EXPECT_EQ(LineUp::vacancy(6), LineUp::Vacancy::Open);
    team(R"({"position1":1,"position2":2,"position6":4})");
    EXPECT_EQ(LineUp::vacancy(6), LineUp::Vacancy::Taken);
    // The limit is on the number of heroes: position 6 was open while two stood, and position 3 is
    // locked once three do.
    EXPECT_EQ(LineUp::vacancy(3), LineUp::Vacancy::Locked);
}

TEST_F(LineUpTest, OnlyPiecesThatFitAreOffered) {
    own(1, 1001, 1), own(2, 1002, 1);
    team(R"({"position1":1,"position2":2})");
    EXPECT_EQ(LineUp::bestPieces(1).toJson(), "{}");

    ownPiece(71, 6004);
    // The list goes by slot, so null means nothing for slot 1.
    EXPECT_EQ(LineUp::bestPieces(1).toJson(), R"([null,"71"])");
    EXPECT_TRUE(LineUp::hasPieceFor(1, 2));
    EXPECT_EQ(LineUp::bestPieces(2).toJson(), "{}") << "made for another hero";
    EXPECT_FALSE(LineUp::hasPieceFor(2, 2));

    ownPiece(72, 6001, 1), ownPiece(73, 6001, 9);
    EXPECT_EQ(LineUp::bestPieces(1).toJson(), R"(["73","71"])");
    wear(R"({"1":72})");
    // A filled slot gets no offer, even though 73 is the same equip at level 9 and the worn 72 has
    // level 1.
    EXPECT_EQ(LineUp::bestPieces(1).toJson(), R"([null,"71"])");
}

TEST_F(LineUpTest, AllPiecesAreLevelledWhileOneCanRise) {
    EXPECT_TRUE(LineUp::piecesToLevel(1).empty());
    ownPiece(71, 6001, 50), ownPiece(73, 6001, 1);
    DOEquipObject& second = ownPiece(72, 6001, 50);
    wear(R"({"1":71,"6":72,"7":73})");
    // Pieces 71 and 72 cannot rise above 50, and 73 in slot 7 does not count in spite of its level
    // 1.
    EXPECT_TRUE(LineUp::piecesToLevel(1).empty());
    second.equipLv = 49;
    // As soon as 72 can rise, 71 is listed with it, although it is at its limit.
    EXPECT_EQ(Value::list(LineUp::piecesToLevel(1)).toJson(), "[71,72]");
}

TEST_F(LineUpTest, ActiveFatesComeFirst) {
    auto order = [](std::vector<std::int64_t> active) {
        TeamSheet sheet;
        sheet.fates = std::move(active);
        std::vector<std::int64_t> ids;
        for (const Value& fate : sheet.fatesOf(1001)) ids.push_back(fate["id"].integer());
        return ids;
    };
    EXPECT_THAT(order({303}), ElementsAre(303, 302, 301));
    // An active fate trades places with the first one instead of pushing the others back: 302,
    // 303, 301 becomes 301, 303, 302.
    EXPECT_THAT(order({301}), ElementsAre(301, 303, 302));
    EXPECT_THAT(order({}), ElementsAre(302, 303, 301));
    // The missing second pair does not end the reading.
    EXPECT_EQ(bonusesOf(Value::parse(R"({"type1":"hp","value1":1,"type3":"hit","value3":3})")),
              (Attributes{{"hp", 1}, {"hit", 3}}));
}

TEST_F(LineUpTest, AnAssistCompletesTheActiveFatesThatNameItSecond) {
    own(1, 1001, 1);
    team(R"({"position4":1})");
    roleFateModeData.fataList = {301, 303};
    EXPECT_EQ(TeamSheet::own().fatesCompletedBy(1002).size(), 1u);
    EXPECT_TRUE(TeamSheet::own().fatesCompletedBy(1003).empty());
}

TEST_F(LineUpTest, ATeamBeyondTheLastTierKeepsIt) {
    for (int uid = 1; uid <= 6; ++uid) own(uid, 1001, 55);
    team(R"({"position1":1,"position2":2,"position3":3,"position4":4,"position5":5,"position6":6})");
    enhanceModeData.updateAllEnhance();
    EXPECT_EQ(TeamSheet::own().mastery.getAddAttrLevel("cardLv", 1)["needLv"].integer(), 30);
}

TEST_F(LineUpTest, WhatAProfileNamesAndLacksIsLeftOut) {
    RoleProfileData profile(Value::parse(R"({
        "roleCard":{"7":{"uniqid":7,"card_Id":1001,"cardLv":40},"8":{"uniqid":8,"card_Id":1002,"cardLv":40}},
        "battleAry":{"position1":99,"position2":"7","position5":8},
        "roleFate":{"fate_assist_list":"{\"2\":98,\"4\":8}"},
        "bloodBattle":{"blood2":{"1":5,"2":6,"3":97}},"roleBlood":{"5":{"blood_Id":7001},"6":{"blood_Id":7002}}})"));
    TeamSheet sheet = TeamSheet::of(profile);
    EXPECT_EQ(sheet.hero(1), nullptr);
    // The search skips position 1, whose hero 99 is not in the profile, and wraps round from there
    // to 5.
    EXPECT_EQ(sheet.neighbour(2, -1), 5);
    EXPECT_EQ(sheet.neighbour(2, 1), 5);
    // Slot 2 names hero 98, whom the profile lacks, so slot 4 is the first that counts.
    EXPECT_EQ(sheet.firstAssist(), 4);
    EXPECT_EQ(sheet.mastery.getAllLevel(7), 1 + 10);
    EXPECT_EQ(profile.getBloodLv(2), 1 + 6);
    EXPECT_EQ(profile.seal(2, 3), 0);
}

TEST_F(LineUpTest, EachCopyMeetsOneNeedAndTheHeroIsNone) {
    setTable("card", R"([{"id":1001,"evoChange":"[2]","heroEvoLevel":"[1,2]","itemId":55,
                          "needEvoItem1":"[[2001,3]]","needCard1":"[[1001,0],[1001,0]]"}])");
    setTable("item", R"([{"id":55,"useCount":30}])");
    // This reference is used after more heroes are added, so own must not move the heroes it gave
    // out before.
    DOCardObject& hero = own(1, 1001, 1);
    own(2, 1001, 1);
    auto next = HeroGrowth::nextEvolution(hero).value();
    // Both needs ask for card 1001. Hero 2 meets the first, and the evolving hero may not be its
    // own material for the second. The missing copy is then expressed as 30 of item 55, the card's
    // itemId.
    EXPECT_TRUE(next.copies[0].held);
    EXPECT_FALSE(next.copies[1].held);
    EXPECT_EQ(next.lastLack()->item, 55);
    EXPECT_EQ(next.lastLack()->needed, 30);

    own(3, 1001, 1);
    EXPECT_EQ(HeroGrowth::nextEvolution(hero)->lastLack()->item, 2001);
    itemModeData.item[2001] = 3;
    EXPECT_TRUE(HeroGrowth::nextEvolution(hero)->isHeld());
    roleFateModeData.fataAssiset[1] = 3;
    // A hero who assists cannot be spent, so the second copy is lacking again.
    EXPECT_FALSE(HeroGrowth::nextEvolution(hero)->isHeld());
    hero.evoLv = 1;
    EXPECT_FALSE(HeroGrowth::nextEvolution(hero));
}

TEST_F(LineUpTest, TheLastRowOfALevelTableIsNotPaid) {
    DOCardObject& hero = own(1, 1001, 1);
    EXPECT_EQ(HeroGrowth::skillTraining(hero, 1).costs, (Prices{{2003, 1}}));
    EXPECT_TRUE(HeroGrowth::skillTraining(hero, 2).costs.empty()) << "not open yet";
    hero.skillLv1 = 1;
    EXPECT_TRUE(HeroGrowth::skillTraining(hero, 1).isMax);
    EXPECT_TRUE(HeroGrowth::skillTraining(hero, 1).costs.empty());

    setTable("skillUniqueLevel", R"([{"id":1,"need4":2004,"num4":2,"needSkillBook":1},{"id":2}])");
    // Row 1 is the price of reaching row 2. Its needSkillBook becomes one of item 2009 for this
    // skill.
    EXPECT_EQ(HeroGrowth::uniqueSkillTraining(9001).costs, (Prices{{2004, 2}, {2009, 1}}));
    EXPECT_EQ(HeroGrowth::uniqueSkillTraining(9002).costs, (Prices{{2004, 2}})) << "a skill without a book";
}
