/*
 * Plays short sessions through Play's ask() and checks the client's global models after the
 * replies. One test raises and equips a hero and watches his power; the other signs in a second
 * account after the first and looks for leftovers.
 */
#include "Play.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"

TEST_F(Play, AHeroGrowsAndIsDressed) {
    enter("ann");
    EXPECT_EQ(roleInfoModeData.roleName, "ann");
    auto hero = cardModeData.roleCardList.get(1);
    ASSERT_TRUE(hero);
    ASSERT_TRUE(hero->isInBattleSelf());
    double power = hero->getPowerPoint();
    std::int64_t gold = roleInfoModeData.gold;
    // Compares with the last reading and keeps the new one, so each check covers only the commands
    // since the one before. From 100 to 120 it gives true, and asked again false.
    auto grown = [&] {
        double before = std::exchange(power, hero->getPowerPoint());
        return power > before;
    };

    EXPECT_TRUE(ask("cardLvUp", {{"card_Id", 1}, {"lvNumber", 1}}).isAbsent()) << "the level is at its cap";
    EXPECT_FALSE(grown());
    // This raises the cap that refused the level before.
    ask("cardTupo", {{"card_Id", 1}});
    EXPECT_EQ(hero->evoLv, 1);
    EXPECT_TRUE(grown());
    ask("cardLvUp", {{"card_Id", 1}, {"lvNumber", 5}});
    EXPECT_GT(hero->lv, 10);
    EXPECT_TRUE(grown());
    ask("equipByBattleAry", {{"pos", 1}, {"uniqid", 1}});
    EXPECT_TRUE(grown());
    ask("equipLvUp", {{"equipid", 1}, {"ct", 5}});
    EXPECT_TRUE(grown());
    EXPECT_LT(roleInfoModeData.gold, gold);
}

TEST_F(Play, TheNextAccountFindsNothingOfTheFirst) {
    enter("ann");
    ASSERT_GT(cardModeData.roleCardList.size(), 6u);
    ASSERT_GT(itemModeData.item.size(), 0u);
    server.tell("start newcomer");
    enter("bob");
    EXPECT_EQ(roleInfoModeData.roleName, "bob");
    EXPECT_LE(cardModeData.roleCardList.size(), 6u);
    // The cards stand in two containers, which must agree after the change of account.
    EXPECT_EQ(static_cast<int>(cardModeData.roleCardList.size()), cardModeData.cardSortAry.length());
    EXPECT_LT(equipModeData.equipList.size(), 9u);
}
