/*
 * Checks the fights against bosses that keep count of attempts, purchases and damage: the two
 * world boss hunts, which share one parameterised test, and the Korvan stages with their hired
 * helpers. The tests set the day's counters on the server or alter the next reply, open the
 * feature and press through it. They then compare the requests, the tips of refused presses and
 * the holdings after a new login.
 */
#include "FightsFixture.h"
#include "server/Mailbox.h"
#include "server/Modes.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/enum/text/StrongestKorvanText.h"
#include "src/enum/text/WorldBossText.h"

class ShowHeroSkinNode;
class StrongestKorvanChooseHelperNode;
class StrongestKorvanView;

namespace {

const Target attack = Text::challenge;
const Target plus = "public_jiawuping";

// What sets the two hunts apart: the feature's key, the fight type sent to the server, the model,
// and the prices in diamonds of one more attempt and of the inspired attack.
struct Hunt {
    const char* key;
    int fightType;
    WorldBossModeData* model;
    int attemptPrice;
    int inspirePrice;
};

struct WorldBossTest : FightsFixture, testing::WithParamInterface<Hunt> {
    const Hunt& hunt = GetParam();
};

INSTANTIATE_TEST_SUITE_P(Both, WorldBossTest,
                         testing::Values(Hunt{ClintEnum::moudleWorldBoss, 7, &worldBossModeData, 40, 60},
                                         Hunt{ClintEnum::moudleWorldBossCross, 9, &worldBossCorssModeData, 50,
                                              80}),
                         [](const auto& test) { return test.param.key; });

TEST_P(WorldBossTest, attacksCostAttemptsAndTheChoiceOutlastsTheBattle) {
    given([this](server::Player& player) {
        server::ModeDay& day = server::modeToday(player, hunt.fightType);
        // 11 used with 9 bought leaves exactly one attempt, and one more purchase after that.
        day.used = 11;
        day.bought = 9;
        player.state<server::Mailbox>().mails.clear();  // one of them tells of an earlier hunt
        // Just enough for one purchase and one inspired attack, so the purse must end at 0.
        player.diamond = hunt.attemptPrice + hunt.inspirePrice;
        player.totalPay = 300;
    });
    const std::string target = R"("fbid":10001,"fightType":)" + std::to_string(hunt.fightType) + "}";
    openFeature(hunt.key);
    fightBy(attack);
    EXPECT_EQ(traffic.last("fight").json(), "{" + target);
    EXPECT_TRUE(shows(captionOf(Text::myDamage) + traffic.last("fight").reply["data"]["respHit"].text()));
    expectTip(attack, Text::noTriesLeftToday);
    press(plus);
    EXPECT_TRUE(shows(captionOf(Text::freeTries) + "1"));
    expectTip(plus, Text::noPurchasesLeft);

    EXPECT_FALSE(shows(textWith(text(Text::extraCoins))));
    press("inspiredAttack");
    // One diamond is hidden from the client for a moment: the inspired attack must be refused
    // before anything is sent.
    --roleInfoModeData.diamond;
    expectTip(attack, Text::tooFewDiamonds);
    ++roleInfoModeData.diamond;
    fightBy(attack);
    // The inspiration bought before the tip and the battle still counts, as buff 1 shows.
    EXPECT_EQ(traffic.last("fight").json(), R"({"buff":1,)" + target);
    EXPECT_EQ(roleInfoModeData.diamond, 0);
    EXPECT_TRUE(shows(textWith(text(Text::extraCoins))));
    EXPECT_TRUE(shows(Target("public_redPoint").beside("btn_commonAward")));
    expectSameAfterFreshLogin(featureHoldings);

    // The mailbox is emptied again, so the one mail counted after the change of day comes from
    // this hunt.
    onPlayer([](server::Player& player) { player.state<server::Mailbox>().mails.clear(); });
    passDays();
    signInAgain();
    onPlayer([](server::Player& player) {
        EXPECT_EQ(std::ranges::count(player.state<server::Mailbox>().mails, "50005", &server::Mail::title),
                  1);
    });
}

struct BossFigureTest : FightsFixture {};

TEST_F(BossFigureTest, aTapShowsTheBossAndOneWithoutARowIsLeftOut) {
    openFeature(ClintEnum::moudleWorldBossCross);
    press("boss119014");
    EXPECT_TRUE(display.isOpen<ShowHeroSkinNode>());
    // 10002 is drawn with the figure of boss119014; 777 has no row in the table, so the figure and
    // its words are left out but the screen must still open.
    for (int boss : {10002, 777}) {
        display.closeAll();
        traffic.changeNext("getWorldInfos", [boss](Record& reply) { reply.set("bossId", boss); });
        openFeature(ClintEnum::moudleWorldBoss);
        EXPECT_EQ(shows("boss119014"), boss == 10002);
        EXPECT_EQ(shows(Text::soQuiet), boss == 10002);
    }
}

struct KorvanTest : FightsFixture {
    void open() {
        display.closeAll();
        // The state is asked for anew, so the view shows what the server has kept of the last
        // battle.
        ask("getKorvanInfos");
        display.pushView<StrongestKorvanView>();
        step();
    }
    StrongestKorvanModeData& model = strongestKorvanModeData;
};

TEST_F(KorvanTest, theEnemiesKeepTheirWoundsAndHelpersArePaid) {
    given([](server::Player& player) { player.totalPay = 300; });
    open();
    EXPECT_TRUE(shows("75%"));
    fightBy(attack);
    // wy is 0 as long as no helper comes along.
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":40000008,"fightType":11,"wy":0})");
    EXPECT_TRUE(shows(Text::notOpenYet));
    open();
    EXPECT_EQ(model.curStageId, 40000008);
    // The remaining health is a share of the whole, so the 75% shown at first is 0.75 here.
    EXPECT_LT(model.getStageCurrentHp(model.curStageId), 0.75);

    press(Text::helper);
    press(Text::hire);
    press(Text::helper);
    // Cancelling in the list dismisses a helper who was already chosen.
    press(Text::cancel);
    EXPECT_FALSE(model.curHelperData);
    press(Text::helper);
    press(Text::hire);
    ASSERT_TRUE(model.curHelperData);
    std::string key = model.curHelperData->role_id;
    EXPECT_TRUE(shows(textWith(model.curHelperData->role_name)));

    std::int64_t diamonds = std::exchange(roleInfoModeData.diamond, 29);
    expectTip(attack, Text::notEnoughOf);
    roleInfoModeData.diamond = diamonds;
    // Fights with a helper have a count of their own, so this one goes ahead although the player's
    // own are used up.
    model.leftFightCount = 0;
    fightBy(attack);
    Value sent = traffic.last("fight").fields;
    // The helper's id holds the player and the server joined by "&"; the request sends them as two
    // fields.
    EXPECT_EQ(sent["wyID"].text() + "&" + sent["wyServer"].text(), key);
    open();
    EXPECT_TRUE(shows(text(Text::helperFights) + ": 2"));
}

TEST_F(KorvanTest, usedUpFightsAreRefusedAndTheBarNeverLooksEmpty) {
    traffic.changeNext("getKorvanInfos", [](Record& reply) {
        // Both counts are used up: no fights of the player's own, and three already with helpers.
        // The enemy has 4 of 1000 left, which is 0.4% and must show as 1%, not as 0%.
        reply.set("residual_times", 0)
            .set("waiyuan_times", 3)
            .set("current_lineup", R"({"1":4,"max1":1000})");
    });
    open();
    EXPECT_TRUE(shows("1%"));
    expectTip(attack, Text::noTriesLeftToday);
    press(Text::helper);
    expectTip(Text::hire, Text::noTriesLeft);
    EXPECT_TRUE(display.isOpen<StrongestKorvanChooseHelperNode>());
}

}  // namespace
