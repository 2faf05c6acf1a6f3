/*
 * Drives the seal screens as a player would and checks what they show, what they send and what the
 * client then holds. Changes through `onPlayer` are made on the server, so they need `signInAgain`
 * before the client sees them; other tests write straight into the client's data to reach a limit.
 * Checks on `traffic` prove that a refused press sends nothing.
 */
#include "server/Player.h"
#include "src/app/widgets/Badges.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Display.h"
#include "src/enum/text/BloodText.h"
#include "tests/client/ClientHarness.h"

// Declared here because the tests name these views only as template arguments, to open them or ask
// whether they are open.
class BloodDrawSummonView;
class BloodPkgView;
class BloodSummonView;
class BloodView;

namespace {

// The veteran has a seal in each slot but the last.
constexpr int freeSlot = 10;
const Target single = "btn_normalGreen";

struct SealScreens : VeteranTest {
    SealScreens() {
        // Level 60 is above the 55 at which the free slot opens, so a seal can be put on there.
        onPlayer([](server::Player& player) { player.hero(player.team[0]).level = 60; });
        signInAgain();
    }

    void openBoard() {
        press("btn_mainZhenrong");
        press(Text::seals);
    }

    void pressSlot(int slot) {
        Value row = tableRow("bloodPosition", slot);
        press(Vec2{static_cast<float>(row["positionX"].number()),
                   static_cast<float>(row["positionY"].number())});
    }

    static std::int64_t& coins() { return itemModeData.item[ClintEnum::bloodCoin]; }
};

}  // namespace

TEST_F(SealScreens, aSealGoesThroughItsWholeLife) {
    onPlayer([](server::Player& player) {
        // Position 0 marks a seal that nobody wears. With those gone, the first seal to sell is
        // sure to be the one drawn below.
        std::erase_if(player.seals, [](const auto& owned) { return owned.second.position == 0; });
    });
    signInAgain();
    openBoard();

    press(pictureWith("/en/btn_commonBloodAward"));
    // A draw may give coins instead.
    for (int draw = 0; draw < 20 && sealsToSell().empty(); ++draw) {
        press(single);
        closePopUps();
        // The result of a draw ignores a tap that comes too soon, so the wait is needed before it
        // can be closed.
        pass(1);
        press(Text::tapToGoOn);
    }
    EXPECT_EQ(traffic.last("summonBloodAward").json(), R"({"ct":1,"isDiamond":true})");
    const std::int64_t uid = sealsToSell().at(0);
    const std::string id = '"' + std::to_string(uid) + '"';
    // The grade is what the new seal adds to a strength of 50: an aptitude of 16 gives grade 2 and
    // a strength of 52.
    const int grade = toInt(bloodModeData.blood.get(uid)->getConfig()["aptitude"]) - 14;
    press(Text::back);

    pressSlot(freeSlot);
    EXPECT_TRUE(shows("Owned: 55")) << "worn seals count too";
    press(Text::putOn);
    EXPECT_EQ(traffic.last("bloodBattleAry").json(), R"({"battlePos":10,"pos":1,"uniqid":)" + id + "}");
    EXPECT_TRUE(shows("Seal strength: " + std::to_string(50 + grade)));

    pressSlot(freeSlot);
    press("btn_slightGreen");
    press(Text::confirm);
    EXPECT_EQ(traffic.last("bloodLvUp").json(), R"({"bloodUId":)" + id + "}");
    EXPECT_EQ(bloodModeData.blood.get(uid)->blv, 1);

    pressSlot(freeSlot);
    press(Text::changeHero);
    press(Text::remove);
    EXPECT_EQ(traffic.last("bloodBattleAryXie").json(), R"({"uniqid":)" + id + "}");
    EXPECT_TRUE(shows("blood_add"));

    press("btn_commonBloodBag");
    press(Text::sell);
    EXPECT_EQ(traffic.count("sellBloodByAry"), 0u) << "nothing is ticked";
    // Worked out before the sale, because the seal is gone from the client's data afterwards.
    const std::int64_t afterSale = coins() + bloodModeData.getBloodSellSum(uid);
    press("public_selectBag2");
    press(Text::sell);
    EXPECT_EQ(traffic.last("sellBloodByAry").json(), R"({"sellList":[)" + id + "]}");
    EXPECT_EQ(coins(), afterSale);
    closePopUps();
    EXPECT_TRUE(shows("Owned: 0"));
    expectSameAfterFreshLogin();
}

TEST_F(SealScreens, aSlotOpensAtItsHerosLevel) {
    for (auto [level, locked] : {std::pair(54, true), {55, false}}) {
        cardModeData.chosenHero()->lv = level;
        display.pushView<BloodView>(1);
        EXPECT_EQ(shows("lv.55"), locked);
        EXPECT_EQ(shows("blood_add"), !locked);
        // Without this, the locked view of the first round would still be open when the second one
        // looks for its texts.
        display.closeAll();
    }
}

TEST_F(SealScreens, aLevelNeedsStrengthThenRoomThenCoins) {
    BloodObject& seal = *bloodModeData.blood.get(sealInSlot(1, 1));
    openBoard();
    pressSlot(1);

    seal.blv = 20;
    // Taking out the seals of position 6 lowers the total strength. The refusal for strength comes
    // first, even though the seal at 20 has no higher level; with the seals back, the missing
    // level is the reason given.
    const auto lastPosition = std::exchange(bloodModeData.bloodBattle[6], {});
    press("btn_slightGreen");
    EXPECT_TRUE(shows(Text::opensAtSealStrength));
    bloodModeData.bloodBattle[6] = lastPosition;
    press("btn_slightGreen");
    EXPECT_TRUE(shows(Text::noHigherLevel));

    seal.blv = 0;
    // One coin short, the level's panel still opens but its confirm sends nothing. The exact cost
    // is enough, and the open panel takes the added coin into account.
    coins() = *nextSealLevelCost(seal) - 1;
    press("btn_slightGreen");
    EXPECT_TRUE(shows("Attack: 0"));
    press(Text::confirm);
    EXPECT_EQ(traffic.count("bloodLvUp"), 0u);
    ++coins();
    press(Text::confirm);
    EXPECT_EQ(traffic.count("bloodLvUp"), 1u);
}

TEST_F(SealScreens, onlyTheFreeSummonNeedsNoMeans) {
    roleInfoModeData.diamond = 0;
    // One short of the 300 that the blue button needs, as the end of this test shows.
    coins() = 299;
    display.pushView<BloodSummonView>();
    EXPECT_TRUE(shows(Text::free));
    EXPECT_TRUE(find<WorldBossBloodRed>());
    press("btn_normalBlue");
    EXPECT_TRUE(shows(text(Text::notEnoughOf, "Seal Dust")));
    press(single.nth(2));
    EXPECT_EQ(traffic.count("summonBloodAward"), 0u);

    // Drawn coins would put the pop-up with the gains over the result.
    traffic.changeNext("summonBloodAward", [](Record& reply) { reply.set("roleItem", {}); });
    press(single);
    tap(Vec2{320, 100});
    EXPECT_TRUE(display.isOpen<BloodDrawSummonView>()) << "too early to close";
    pass(0.6);
    tap(Vec2{320, 100});
    EXPECT_FALSE(shows(Text::free));
    EXPECT_FALSE(find<WorldBossBloodRed>());
    // The free summon is used up and there are no diamonds, so the count must stay at one.
    press(single);
    EXPECT_EQ(traffic.count("summonBloodAward"), 1u);

    coins() = 300;
    press("btn_normalBlue");
    EXPECT_EQ(traffic.last("summonBloodAward").json(), R"({"ct":1,"isDiamond":false})");
}

TEST_F(SealScreens, aGradesButtonFlipsEachOfItsSealsAndARefusalKeepsTheTicks) {
    display.pushView<BloodPkgView>();
    const std::int64_t kept = sealsToSell().front();
    press("public_selectBag2");
    // The button flips ticks and does not just set them: the seal ticked before loses its tick and
    // the other eleven gain one, 11 * 30 = 330. Ticking all twelve would show 360.
    press("Choose Lv.1");
    EXPECT_TRUE(shows("330")) << "eleven of the twelve, at 30 each";

    server.tell("refuse sellBloodByAry common_game_db");
    const std::size_t owned = bloodModeData.blood.size();
    press(Text::sell);
    EXPECT_EQ(bloodModeData.blood.size(), owned);
    // The refusal held for one request. Nothing is ticked anew, so this sale works only if the
    // ticks were kept.
    press(Text::sell);
    EXPECT_EQ(bloodModeData.blood.size(), owned - 11);
    EXPECT_TRUE(bloodModeData.blood.contains(kept));
}

TEST_F(SealScreens, aReplyWithoutThePlacesTakesNoSealOff) {
    openBoard();
    pressSlot(freeSlot);
    // The server's answer arrives with its places emptied, and the client must not take that as
    // every seal being off.
    traffic.changeNext("bloodBattleAry", [](Record& reply) { reply.set("bloodBattle", {}); });
    press(Text::putOn);
    EXPECT_TRUE(bloodModeData.isNeedBloodLv());
}

TEST_F(SealScreens, aSealStaysInViewUnderAHeroWhoIsTooLow) {
    // This replaces the fixture's level 60. The hero is now too low for the free slot, yet the
    // slots with seals must show them instead of locks.
    onPlayer([](server::Player& player) { player.hero(player.team[0]).level = 1; });
    signInAgain();
    openBoard();
    EXPECT_EQ(Target("public_lock").all().size(), 1u) << "on the one free slot";
}
