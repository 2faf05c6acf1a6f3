/*
 * Plays hero draws in the shop by pressing the client's buttons, then checks the requests sent,
 * the diamonds left and how the result opens and closes. Most steps go through the fixture's
 * openCard and closeResult, while showResult opens the result view directly with chosen rows, so
 * that no test has to wait for a particular hero to be drawn.
 */
#include "server/Player.h"
#include "src/app/widgets/Icon.h"
#include "src/common/ClientHooks.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/Display.h"
#include "src/display/GuideRegister.h"
#include "src/enum/text/ShopText.h"
#include "tests/client/ClientHarness.h"

class ShopDrawAnimationNode;
class ShopDrawNode;
class ShowHeroSkinNode;

namespace {

constexpr Vec2 blank{320, 300};

struct SummonTest : NewcomerTest {
    void openCard(const char* card) {
        press("btn_mainShop");
        press(pictureWith("shop_drawPicture"));
        press(card);
        pass(0.2);
    }
    // A result ignores taps at first, hence the 2.5 seconds. If a rare hero is being presented,
    // the first press ends that and the second closes the result itself.
    void closeResult() {
        pass(2.5);
        if (display.isOpen<ShowHeroSkinNode>()) press(blank);
        press(blank);
        ASSERT_FALSE(display.isOpen<ShopDrawAnimationNode>());
    }
    void showResult(const char* rows) {
        display.closeAll();
        display.pushView<ShopDrawAnimationNode>({{"type", 1}, {"data", Value(rows).decoded()}});
    }
};

}  // namespace

TEST_F(SummonTest, drawsFreeThenForATicketThenForDiamonds) {
    // The free draw and the ticket draw leave the 3080 alone. One draw then costs 280, and ten
    // take 2600 of the 2800 left, which gives the 200 checked below.
    onPlayer([](server::Player& player) {
        player.diamond = 3080;
        player.gain(ClintEnum::item, ClintEnum::diamondDrawTicket, 1);
    });
    signInAgain();
    openCard("shop_drawDiamond");
    press(Text::once);
    EXPECT_EQ(traffic.last("getBuySummon").json(), R"({"summonNum":1,"summonType":2})");
    filmStrip("summon-one", 3);
    closeResult();
    press(Text::once);
    closeResult();
    EXPECT_EQ(roleInfoModeData.diamond, 3080);
    EXPECT_TRUE(shows("280"));
    press(Text::once);
    closeResult();
    press(Text::tenTimes);
    EXPECT_EQ(traffic.last("getBuySummon").json(), R"({"summonNum":10,"summonType":2})");
    filmStrip("summon-ten", 3);
    closeResult();
    // One coin for each hero drawn: 1 + 1 + 1 + 10.
    EXPECT_EQ(itemModeData.getItemNumberById(ClintEnum::SummonCoin), 13);

    EXPECT_EQ(roleInfoModeData.diamond, 200);
    press(Text::once);
    EXPECT_TRUE(shows(Text::tooFewDiamondsForGoods));
    EXPECT_EQ(traffic.count("getBuySummon"), 4u);
    expectSameAfterFreshLogin([] { return Record{{"free", *shopModeData.diamondDrawCard.free_times}}; });
}

TEST_F(SummonTest, theLockHoldsForTwoSecondsAfterAnyPress) {
    openCard("shop_drawGold");
    press(Text::tenTimes);
    EXPECT_TRUE(shows(Price{ClintEnum::commonDrawTicket, 10}.lackText()));
    pass(1.5);
    press(Text::once);
    EXPECT_EQ(traffic.count("getBuySummon"), 0u);
    // The press at 1.5 seconds was refused and must not have renewed the lock, or 2.1 seconds
    // after the first press would still be too early.
    pass(0.6);
    press(Text::once);
    EXPECT_EQ(traffic.last("getBuySummon").json(), R"({"summonNum":1,"summonType":1})");
    EXPECT_EQ(roleInfoModeData.gold, 20000);
}

TEST_F(SummonTest, theTutorialDrawsTheSecondHeroAndGoesOnBeforeTheResultCloses) {
    press("btn_mainShop");
    ASSERT_TRUE(GuideRegister::btn("drawPicture"));
    display.pushView<ShopDrawNode>();
    ASSERT_TRUE(GuideRegister::runAction("onClickOut"));
    pass(0.3);
    EXPECT_TRUE(GuideRegister::btn("drawOne"));
    ASSERT_TRUE(GuideRegister::runAction("drawCard", 2, 1));
    awaitReplies();
    EXPECT_TRUE(traffic.last("getBuySummon").reply["roleCard"]["2"].present());

    std::vector<bool> openAtEachRun;
    // Swapped in after the reply, so that the runs recorded are those during closeResult. The
    // lambda refers to a local vector, so the real hook has to be back before the test ends.
    auto tutorial = std::exchange(hooks.runGuide,
                                  [&] { openAtEachRun.push_back(display.isOpen<ShopDrawAnimationNode>()); });
    closeResult();
    hooks.runGuide = tutorial;
    EXPECT_EQ(openAtEachRun, std::vector<bool>{true});

    // That draw has left the lock taken.
    press(Text::once);
    EXPECT_EQ(traffic.count("getBuySummon"), 1u);
    // closeResult already let 2.5 seconds go by and the press was still refused, so the wait that
    // counts here is the one after that press.
    pass(2.1);
    press(Text::once);
    EXPECT_EQ(traffic.count("getBuySummon"), 2u);
    display.closeAll();
    EXPECT_FALSE(GuideRegister::runAction("drawCard", 2, 1));
}

TEST_F(SummonTest, theResultPresentsOneRareHeroAndCannotBeTappedAwayEarly) {
    showResult("[1, 2, 41, 71, 78, 3, 4, 5, 6, 72]");
    wait(2.1);
    press(blank);
    EXPECT_TRUE(display.isOpen<ShopDrawAnimationNode>());
    EXPECT_FALSE(display.isOpen<ShowHeroSkinNode>()) << "aptitude 15 is not rare";
    EXPECT_EQ(ofClass<Icon>().all().size(), 10u);

    showResult("[1, 11, 11, 40, 78, 3, 4, 5, 6, 999]");
    pass(2.5);
    EXPECT_TRUE(shows(tableRow("card", 116014)["name_en"].text()));
    EXPECT_FALSE(shows("btn_mainShop")) << "the foot bar would close the result without the tutorial";
    press(blank);
    pass(1);
    EXPECT_FALSE(display.isOpen<ShowHeroSkinNode>());
    EXPECT_TRUE(shows(Text::tapToGoOn));
}

TEST_F(SummonTest, aResultThatIsClosedEarlyPresentsNobody) {
    showResult("[40]");
    pass(1);
    // The result goes before its hero is presented, and the three seconds after it would show a
    // presentation that was still pending.
    display.closeAll();
    pass(3);
    EXPECT_EQ(display.viewCount(), 0u);
}
