/*
 * Declares tour stops for the shops and the summons. Steps that take items from the server's
 * player stand before the one that opens the view, and stops that go on from a purchase or a draw
 * need their place in the list.
 */
#include "server/Player.h"
#include "src/enum/text/ShopText.h"
#include "tests/tour/Tour.h"

class ShopDrawNode;
class ShopItemNode;

namespace {

using namespace ClintEnum;

const Step summons = view<ShopDrawNode>();
const Step diamondCard = "shop_drawDiamond";
// Takes both kinds of ticket away, so that neither draw can be paid with one.
const Step withoutTickets = given([](server::Player& player) {
    player.items.erase(commonDrawTicket);
    player.items.erase(diamondDrawTicket);
});
const Step withoutCoins = given([](server::Player& player) { player.items.erase(mysteryCoin); });

// A single draw is spread over "drawing", "rare-hero" and "one-drawn", whereas "ten-drawn" goes
// through the same steps in one stop.
const Tour stops({
    {"hub", {"btn_mainShop"}},
    {"items", {onward, pictureWith("shop_itemPicture")}},
    {"amount", {onward, Text::buy, "+10"}},
    {"sold-out", {onward, Text::confirm, popUpsClosed()}},
    {"vip-goods", {view<ShopItemNode>(), "vip"}},
    {"summons", {summons}},
    {"summons-turned", {withoutTickets, summons, "shop_drawGold", diamondCard}},
    {"summons-ky", {inChannel("wzKYSDK"), summons}},
    {"drawing", {summons, diamondCard, Text::once}},
    {"rare-hero", {onward, after(3)}},
    {"one-drawn", {onward, Vec2{320, 300}}},
    {"ten-drawn", {summons, diamondCard, Text::tenTimes, after(3), Vec2{320, 300}}},
    {"coin-shop", {"btn_mainShop", pictureWith("shop_intelligence")}},
    {"coin-shop-bought", {onward, Text::exchange}},
    {"mystery", {feature(moudleMysteryShop)}},
    {"mystery-bought", {onward, Text::refresh, Text::refresh, Text::exchange, popUpsClosed()}},
    {"mystery-for-diamonds", {withoutCoins, feature(moudleMysteryShop), Text::exchange}},
    {"mystery-rules", {feature(moudleMysteryShop), "btn_info"}},
});

}  // namespace
