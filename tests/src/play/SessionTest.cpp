/*
 * Plays longer sessions against the development server and reads the client's models after each
 * reply. A command has to succeed before its effect is checked, and one step prepares the next:
 * the hero is evolved before he is levelled, and the sword is put on before it is improved. The
 * second test changes the account and compares with a newcomer's exact belongings.
 */
#include "Play.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"

namespace {

// Each reply must leave the client with what the server holds.
struct Session : Play {
    void succeed(std::string_view command, Record fields) {
        EXPECT_TRUE(ask(command, std::move(fields)).isMap()) << command;
    }
    // The hero must be in roleCardList, as the result of get() is used unchecked.
    static DOCardObject& hero(std::int64_t uid) { return *cardModeData.roleCardList.get(uid); }
};

}  // namespace

TEST_F(Session, AHeroIsRaisedAndDressed) {
    enter("anna");
    ASSERT_GT(cardModeData.roleCardList.size(), 60u);
    EXPECT_EQ(cardModeData.battleAryNum(), 6);
    EXPECT_EQ(roleInfoModeData.roleName, "anna");

    const std::int64_t first = cardModeData.cardBattleAry[0];
    const double before = hero(first).getHp();
    ASSERT_TRUE(hero(first).isLvTupo());
    succeed("cardTupo", {{"card_Id", first}});
    EXPECT_EQ(hero(first).evoLv, 1);
    const double evolved = hero(first).getHp();
    EXPECT_GT(evolved, before);
    const int level = hero(first).lv;
    succeed("cardLvUp", {{"card_Id", first}, {"lvNumber", 5}});
    EXPECT_EQ(hero(first).lv, level + 5);
    const double grown = hero(first).getHp();
    EXPECT_GT(grown, evolved);

    // The first piece of each kind that the client itself would put on.
    std::vector<Value> pieces;
    for (int type = 1; type <= 6; ++type) {
        // The command gets the ids as text, which integer() turns back into a number below. Each
        // of the six kinds needs at least one piece, since the first is taken without looking.
        pieces.push_back(std::to_string(equipModeData.getEquipListByType(type, -2, &hero(first))[0]));
    }
    const double bare = hero(first).getPowerPoint();
    succeed("oneKeyEquip", {{"heroPos", 1}, {"equips", Value::list(pieces)}});
    EXPECT_GT(hero(first).getPowerPoint(), bare);
    // Held over the next commands: their replies have to change this same object for the checks to
    // see it.
    const auto sword = equipModeData.equipList.get(pieces[0].integer());
    EXPECT_EQ(sword->isOnEquip(), 1);
    const std::int64_t gold = roleInfoModeData.gold;
    succeed("equipLvUp", {{"equipid", sword->roleEquipId}, {"ct", 5}});
    EXPECT_EQ(sword->equipLv, 6);
    EXPECT_LT(roleInfoModeData.gold, gold);
    succeed("equipEvo", {{"equipid", sword->roleEquipId}});
    EXPECT_EQ(sword->equipJinjie, 1);
}

TEST_F(Session, TheNextPlayerSeesNothingOfTheFirst) {
    enter("anna");
    succeed("summonBloodAward", {{"ct", 10}, {"isDiamond", true}});
    EXPECT_GT(bloodModeData.blood.size(), 10u);
    gameModeData.loginOutAll();

    // Told before the role is made, so that Berta gets the newcomer's belongings instead of the
    // veteran's.
    server.tell("start newcomer");
    enter("berta");
    EXPECT_EQ(roleInfoModeData.roleName, "berta");
    // Exact counts, so even a single card, piece or drop of blood left from Anna would show.
    EXPECT_EQ(cardModeData.roleCardList.size(), 1u);
    EXPECT_EQ(equipModeData.equipList.size(), 1u);
    EXPECT_EQ(bloodModeData.blood.size(), 0u);
    EXPECT_EQ(itemModeData.getItemNumberById(9010001), 100);
    EXPECT_EQ(cardModeData.battleAryNum(), 1);
}
