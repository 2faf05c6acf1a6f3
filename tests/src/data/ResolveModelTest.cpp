/*
 * Checks the breaking up of heroes and equipment: who may be chosen, what it yields and costs, and
 * how spent heroes leave the player. Each test starts with heroes 1 and 2, of whom 1 stands in
 * position 2, and with piece 4. Removing a hero has to shorten both the hero list and the sorted
 * ids in cardModeData.
 */
#include "PlayerTest.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/ResolveModeData.h"
#include "src/enum/ClintEnum.h"

namespace {

struct ResolveModel : PlayerTest {
    ResolveModel() {
        setTable("card", R"([{"id": 5}])");
        setTable("equip", R"([{"id": 6}])");
        receive(
            R"({"mod": "roleInfo", "bD": {"position2": 1}, "rE": {"4": {"uniqid": 4, "equip_Id": 6, "equipJinjie": 1}},
                    "rC": {"1": {"uniqid": 1, "card_Id": 5}, "2": {"uniqid": 2, "card_Id": 5, "cardTupo": 1}}})");
    }
};

}  // namespace

TEST_F(ResolveModel, EachKindKeepsItsOwnCandidatesAndYield) {
    receive(R"({"mod": "getResolubleList", "resolubleList": {"2": 1, "9": 1}})");
    receive(R"({"mod": "getEquipExclusiveResolubleList", "equipResolubleList": {"4": 1}})");
    // The keys are unique ids, and 9 is passed over because the player has no such hero.
    EXPECT_EQ(resolveModeData.getCardResolveList().length(), 1);
    EXPECT_EQ(resolveModeData.getEquipExclusiveResolveList().length(), 1);
    EXPECT_TRUE(resolveModeData.getEquipResolveList().empty());

    receive(R"({"mod": "getResolveMaterials", "materialsArr": {"itemArr": {"7": 20}, "cardArr": [[5, 2]]}})");
    receive(R"({"mod": "getEquipResolveMaterials", "equipMaterialsArr": {"equipArr": ["6"]}})");
    // Heroes come before items, whatever their order in the reply. The pair [5, 2] is one hero of
    // card 5 with 2 as the entry's fourth value, while items map an id to a count.
    EXPECT_EQ(resolveModeData.getCardResolveMaterial(),
              (AwardList{{ClintEnum::card, 5, 1, 2}, {ClintEnum::item, 7, 20, 0}}));
    EXPECT_EQ(resolveModeData.getEquipResolveMaterial(), (AwardList{{ClintEnum::equip, 6, 1, 0}}));
    EXPECT_TRUE(resolveModeData.getEquipExclusiveResolveMaterial().empty());

    setTable("decomposeCost", R"([{"id": 0, "cost": 10}, {"id": 1, "cost": 30}])");
    // The row is picked by how far the thing was advanced: hero 1 has no cardTupo and pays row 0,
    // while piece 4 has equipJinjie 1 and pays row 1.
    EXPECT_EQ(ResolveModeData::getCardResolveCost(1), 10);
    EXPECT_EQ(ResolveModeData::getEquipResolveCost(4), 30);
}

TEST_F(ResolveModel, OnePressTakesExactlyTheNamedHeroes) {
    setTable("system", R"([{"id": 55, "value1": "[[14,1],[15,4]]"}])");
    EXPECT_EQ(ResolveModeData::getWhiteCardResolveEach(15), 4);
    EXPECT_EQ(ResolveModeData::getWhiteCardResolveEach(16), std::nullopt);
    for (std::string act : {"getOneKeyNum", "getOneKeyNum2"}) {
        // Cleared each time, so the second act cannot pass on the first one's count.
        resolveModeData.canResolveWhite15 = 0;
        receive(R"({"whiteCardNum": 3, "mod": ")" + act + "\"}");
        EXPECT_EQ(resolveModeData.canResolveWhite15, 3) << act;
    }
    listen(ResolveModeData::resolveCardEvent);
    // Without a resolveList nobody is removed and no event is raised.
    EXPECT_EQ(receive(R"({"mod": "onekeyResolveWhiteCard"})"), "");
    receive(R"({"mod": "onekeyResolveWhiteCard", "resolveList": [7]})");
    EXPECT_EQ(receive(R"({"mod": "onekeyResolveWhiteCard", "resolveList": {"2": 1, "9": 1}})"),
              "resolveCardEvent");
    EXPECT_EQ(cardModeData.cardSortAry, Array<std::int64_t>{1});
    EXPECT_EQ(cardModeData.roleCardList.size(), 1u);
}

TEST_F(ResolveModel, ASalvagedHeroGoesAlone) {
    ResolveModeData::forgetHero(2);
    EXPECT_EQ(cardModeData.cardSortAry, Array<std::int64_t>{1});
    EXPECT_TRUE(cardModeData.roleCardList.get(1));
    EXPECT_FALSE(cardModeData.roleCardList.get(2));
}

TEST_F(ResolveModel, TheChosenPositionMovesOnToAHero) {
    cardModeData.choose = 4;
    cardModeData.initCardChoose();
    // Position 4 is empty, so the choice moves to position 2, where the only placed hero stands.
    EXPECT_EQ(cardModeData.choose, 2);
    cardModeData.removeCards({1});
    cardModeData.initCardChoose();
    EXPECT_EQ(cardModeData.choose, 2) << "there is none to move to";
}
