/*
 * Records the good replies of a sign-in and seven commands, then applies thousands of bent copies
 * to the player's models. Afterwards the sign-in snapshot is applied under another account and
 * must give the same summary as before, which shows that a full reply replaces whatever the damage
 * left there.
 */
#include <vector>

#include "Play.h"
#include "engine/data/Random.h"
#include "server/Bender.h"
#include "src/common/EventA3.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr int replies = 100000;
#else
constexpr int replies = 3000;
#endif

// What a screen would read of the player, in short.
std::string summary() {
    double power = 0;
    for (const auto& [uid, hero] : cardModeData.roleCardList)
        power += hero->getPowerPoint() + hero->getCrit() + hero->getExpProgress() + hero->reflisRed();
    for (const auto& [uid, piece] : equipModeData.equipList) power += piece->getHp() + piece->isOnEquip();
    return Value(power).text() + " " + std::to_string(cardModeData.cardSortAry.length()) + " " +
           std::to_string(equipModeData.getEquipListByType(1).length()) + " " +
           std::to_string(itemModeData.item.size()) + " " + std::to_string(roleInfoModeData.gold) + " " +
           Value(roleInfoModeData.getExpBar()).text();
}

}  // namespace

TEST_F(Play, BentRepliesDoNoLastingHarm) {
    std::vector<Value> good;
    EventHandler keep = [&](EventA3& event) { good.push_back(event.data); };
    dataEvent.addEventListener(SvrManager::replyEvent, keep);
    enter("ann");
    // Must be taken before the commands below add their replies, while the last entry still comes
    // from enter.
    Value snapshot = good.back();
    ask("cardTupo", {{"card_Id", 1}});
    ask("cardLvUp", {{"card_Id", 1}, {"lvNumber", 5}});
    ask("cardSkillUp", {{"card_Id", 1}, {"skillId", 1}});
    ask("equipByBattleAry", {{"pos", 1}, {"uniqid", 1}});
    ask("equipLvUp", {{"equipid", 1}, {"ct", 5}});
    ask("bloodBattleAry", {{"pos", 1}, {"battlePos", 1}, {"uniqid", 1}});
    ask("exchangeCard", {{"oldPos", 0}, {"newPos", 2}});
    // The listener writes to the local list, so it has to go before that list does.
    dataEvent.removeEventListener(SvrManager::replyEvent, keep);
    ASSERT_GT(good.size(), 9u);

    auto begin = [&](const std::string& account) {
        // The account is not part of the summary, so two accounts can give equal texts.
        loginModeData.uuid = account;
        gameModeData.parstServer(snapshot);
        return summary();
    };
    std::string expected = begin("somebody");
    Random random(1);
    for (int i = 0; i < replies; ++i) {
        constexpr std::int64_t rarities[] = {3, 30, 300, 3000};
        Value whole = good[random.integer(0, static_cast<std::int64_t>(good.size()) - 1)];
        std::string bent = server::Bender(random, rarities[i % 4]).bend(whole);
        Value reply = Value::parse(bent);
        gameModeData.parstServer(reply);
        // A summary walks all heroes and equipment, so it runs for every hundredth reply only: 30
        // times in 3000.
        if (i % 100 == 0) summary();
    }
    EXPECT_EQ(begin("somebody else"), expected);
}
