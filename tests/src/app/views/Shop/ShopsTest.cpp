/*
 * Buys and exchanges in the item shop, the coin exchange and the mystery shop against the test
 * server. A test sets what the player owns on the server and signs in again, so that the client
 * learns it, then presses its way through the shop. It compares the requests sent with the
 * diamonds, limits and messages shown. Where the server would pick the goods at random, the reply
 * is replaced or the shop refreshed until the wanted goods are there.
 */
#include "server/Player.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

class RechargeView;
class ShopChooseNumberNode;

namespace {

using namespace ClintEnum;

struct ShopsTest : VeteranTest {
    // Gains the difference, which may be negative: with 12 owned, holding 30 adds 18 and holding 0
    // takes 12 away. The parameter hides the enum's item, so that one is written with its scope.
    void holding(std::int64_t item, std::int64_t count) {
        onPlayer(
            [=](server::Player& player) { player.gain(ClintEnum::item, item, count - player.owned(item)); });
        signInAgain();
    }
    void openShop(const char* entry) {
        press("btn_mainShop");
        press(pictureWith(entry));
    }
    // The stall that the client is shown, whatever the server has picked.
    void openMysteryShopWith(const char* goods) {
        // Must be set before the shop is opened. Only the goods are replaced; the rest of the
        // server's reply stays.
        traffic.changeNext("getMysteryInfos",
                           [goods](Record& reply) { reply.set("mystery_list", Value(goods).decoded()); });
        openFeature(moudleMysteryShop);
    }
    static std::string lacking(std::int64_t item) { return Price{item, 1}.lackText(); }
};

}  // namespace

TEST_F(ShopsTest, anItemIsSoldUpToItsLimitAndAgainTheNextDay) {
    const Target buySoup = Target(Text::buy).beside("Hot Fish Soup");
    openShop("shop_itemPicture");
    press(buySoup);
    press(Text::confirm);
    closePopUps();
    EXPECT_TRUE(shows(text(Text::dailyLimit) + ": 2/3"));

    press(buySoup);
    press("+10");
    // One of three is bought, so +10 stops at the two that are left and a further press adds
    // nothing. Two at 30 make 60.
    press("shop_bottonAdd");
    EXPECT_TRUE(shows("60"));
    press(Text::confirm);
    EXPECT_EQ(traffic.last("getBuyGoods").json(), R"({"buyNum":2,"goodsID":1})");
    closePopUps();
    EXPECT_TRUE(shows(text(Text::dailyLimit) + ": 0/3"));
    EXPECT_EQ(Target(Text::buy).all().size(), 4u);

    // Opened directly, past the shop's list, to see that the dialog itself refuses goods that are
    // used up: the count of requests stays at two.
    display.pushView<ShopChooseNumberNode>(1);
    press("shop_bottonAdd");
    press(Text::confirm);
    EXPECT_EQ(traffic.count("getBuyGoods"), 2u);
    expectSameAfterFreshLogin([] { return Record{{"bought", shopModeData.buyNumberById(1)}}; });

    // The server's day alone does not change the client; the new roleInfo brings the limit back to
    // three.
    passDays();
    ask("roleInfo");
    openShop("shop_itemPicture");
    EXPECT_TRUE(shows(text(Text::dailyLimit) + ": 3/3"));
}

TEST_F(ShopsTest, aPurchaseThatIsShortOrRefusedLeavesTheDialogOpen) {
    // One diamond short of two soups at 30 each. The client must notice this itself and send
    // nothing.
    holding(diamond, 59);
    display.pushView<ShopChooseNumberNode>(1);
    press("shop_bottonAdd");
    press(Text::confirm);
    EXPECT_TRUE(shows(Text::tooFewDiamondsForGoods));
    EXPECT_EQ(traffic.count("getBuyGoods"), 0u);

    // The number cannot fall below one, so one soup is bought and 59 less 30 leaves 29.
    press("-10");
    server.tell("refuse getBuyGoods mall_buy_object_max");
    press(Text::confirm);
    EXPECT_TRUE(display.isOpen<ShopChooseNumberNode>());
    // After the refusal the dialog is still open with its number, so a second press is enough.
    press(Text::confirm);
    EXPECT_FALSE(display.isOpen<ShopChooseNumberNode>());
    EXPECT_EQ(roleInfoModeData.diamond, 29);
}

TEST_F(ShopsTest, aVipGiftWaitsForItsLevel) {
    openShop("shop_itemPicture");
    press("vip");
    press(Target(Text::buy).beside("VIP 3 Gift"));
    EXPECT_TRUE(shows(text(Text::notEnoughOf, "vip")));
    EXPECT_FALSE(display.isOpen<ShopChooseNumberNode>());
    press(Target(Text::buy).beside("VIP 2 Gift"));
    press(Text::confirm);
    closePopUps();
    EXPECT_TRUE(shows(text(Text::lifetimeLimit) + ": 0/1"));
}

TEST_F(ShopsTest, theCoinExchangeJudgesAtEachPress) {
    holding(SummonCoin, 30);
    openShop("shop_intelligence");
    press(Text::exchange);
    EXPECT_EQ(traffic.last("exchange").json(), R"({"goodsId":1,"goodsNum":1,"jsonName":"JSONSummonShop"})");
    closePopUps();
    press(Text::exchange);
    EXPECT_TRUE(shows(lacking(SummonCoin)));
    EXPECT_EQ(traffic.count("exchange"), 1u);

    // Only the server gains the coins. The reply to the next request carries them to the client
    // while the shop stays open, so the button must look at the count when it is pressed and not
    // when the list was built.
    onPlayer([](server::Player& player) { player.gain(item, SummonCoin, 30); });
    ask("getMysteryInfos");
    closePopUps();
    press(Text::exchange);
    EXPECT_EQ(traffic.count("exchange"), 2u);
    closePopUps();
    expectSameAfterFreshLogin();
}

TEST_F(ShopsTest, theMysteryShopSellsOutAndRefreshesFreeThenForDiamonds) {
    press("but_mainMysteryShop");
    const std::string first = mysteryShopModeData.shopList[0].id;
    press(Text::exchange);
    EXPECT_EQ(traffic.last("mysteryExchange").json(), R"({"goodsId":")" + first + R"(","goodsNum":1})");
    closePopUps();
    EXPECT_EQ(Target(Text::soldOut).all().size(), 1u);
    display.closeAll();
    // The sold-out mark must come back from the shop's data and not only live in the view that was
    // closed.
    press("but_mainMysteryShop");
    EXPECT_EQ(Target(Text::soldOut).all().size(), 1u);

    const auto diamonds = roleInfoModeData.diamond;
    // The first two refreshes are free and take the counter from 2 to 1 and 0. The third costs 50
    // diamonds.
    press(Text::refresh);
    EXPECT_FALSE(shows(Text::soldOut));
    EXPECT_TRUE(shows("Free refreshes: 1/2"));
    press(Text::refresh);
    EXPECT_EQ(roleInfoModeData.diamond, diamonds);
    press(Text::refresh);
    EXPECT_TRUE(shows("Free refreshes: 0/2"));
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - 50);
    expectSameAfterFreshLogin([] { return Record{{"refreshes", mysteryShopModeData.refreshTimes}}; });
}

TEST_F(ShopsTest, aMysteryPurchaseClosesItsOwnRowAlone) {
    holding(5116011, 4);
    openMysteryShopWith(R"({"10015": {"limit": 2}, "10001": {"limit": 1}, "10014": {"limit": 1}})");
    // The server is made to refuse, so it changes nothing on its side, and the refusal is then
    // rewritten into a success with chosen item counts. The client sees 9 and 1 owned, and two of
    // the three rows can still be exchanged.
    server.tell("refuse mysteryExchange mall_buy_object_max");
    traffic.changeNext("mysteryExchange", [](Record& reply) {
        reply.set("code", "success")
            .set("roleItem", Value(R"({"item": {"5116011": 9, "5116007": 1}})").decoded());
    });
    press(Target(Text::exchange).nth(3));
    closePopUps();
    EXPECT_TRUE(shows("(9/30)"));
    EXPECT_TRUE(shows("(1/30)"));
    EXPECT_EQ(Target(Text::exchange).all().size(), 2u);
    EXPECT_FALSE(shows(Text::soldOut));
}

TEST_F(ShopsTest, diamondsStandInForMysteryCoinsOnlyWhereTheChannelAllowsIt) {
    holding(mysteryCoin, 0);
    openFeature(moudleMysteryShop);
    std::int64_t price = 0;
    // With no coins owned, the parts paid in coins are paid in diamonds one for one, so the
    // amounts are simply added.
    for (const Price& part : pricesOf(tableRow("mysteryShop", mysteryShopModeData.shopList[0].id)))
        price += part.amount;
    const auto diamonds = roleInfoModeData.diamond;
    press(Text::exchange);
    EXPECT_EQ(traffic.count("mysteryExchange"), 0u);
    press(Text::confirm);
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - price);
    closePopUps();

    // The shop stays open while the build changes, so the channel is judged at the press. The
    // count of one is the purchase from before.
    SDK = "wzSDK";
    press(Text::exchange);
    EXPECT_TRUE(shows(lacking(mysteryCoin)));
    EXPECT_FALSE(shows(Text::confirm));
    EXPECT_EQ(traffic.count("mysteryExchange"), 1u);
}

TEST_F(ShopsTest, theMysteryShopAsksForAllTheDiamondsThatItTakes) {
    const Prices coinsAndDiamonds = pricesOf(tableRow("mysteryShop", 10033));
    const std::int64_t whole = coinsAndDiamonds.at(0).amount + coinsAndDiamonds.at(1).amount;
    // One diamond too few must send nothing, and the exact sum must send one request.
    for (std::int64_t held : {whole - 1, whole}) {
        onPlayer([](server::Player& player) { player.items.erase(mysteryCoin); });
        // The extra 50 pay for a refresh, so that held is left after it.
        holding(diamond, held + 50);
        // The server picks the goods, so it is asked, for 50 diamonds, until it has picked these.
        while (ask("refreshShopList")["mystery_list"]["10033"].isAbsent()) {
            onPlayer([held](server::Player& player) { player.diamond = held + 50; });
        }
        // A refresh that was free would leave 50 too many, so the count is set outright.
        onPlayer([held](server::Player& player) { player.diamond = held; });
        openFeature(moudleMysteryShop);
        const std::string goods = rowName(tableRow("mysteryShop", 10033));
        scrollTo(goods);
        press(Target(Text::exchange).beside(goods));
        EXPECT_TRUE(shows(textWith(text(Text::askSpendDiamonds, whole))));
        press(Text::confirm);
        EXPECT_EQ(traffic.count("mysteryExchange"), held == whole ? 1u : 0u);
    }
    // The second round had exactly the whole price and has spent it.
    EXPECT_EQ(roleInfoModeData.diamond, 0);
}

TEST_F(ShopsTest, tooFewDiamondsInTheMysteryShopLeadToTheRechargeList) {
    holding(diamond, 59);
    openMysteryShopWith(R"({"10013": {"limit": 1}})");
    press(Text::exchange);
    EXPECT_TRUE(shows(lacking(diamond)));
    EXPECT_TRUE(display.isOpen<RechargeView>());

    // The 59 diamonds are still there but do not reach in place of the coins. Here the question
    // comes first, and only its confirmation leads to the recharge list.
    holding(mysteryCoin, 0);
    openMysteryShopWith(R"({"10001": {"limit": 1}})");
    press(Text::exchange);
    press(Text::confirm);
    EXPECT_TRUE(display.isOpen<RechargeView>());
    EXPECT_EQ(traffic.count("mysteryExchange"), 0u);
}
