/*
 * Tests what may be bought, what a draw costs and which first payment bonuses are open. Tests
 * built on check give it a function that prints the model and rows of replies; a row starts from
 * fresh models, which is why the login is repeated, and the events at the end of a result are
 * those of the last reply. The other tests set the models directly and call the rules.
 */
#include "ReplyCases.h"
#include "engine/data/Scheduler.h"
#include "src/common/LuaUtil.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"

struct Shops : ReplyCases {
    Shops() {
        // Rows 6 and 7 hold the diamond price of one draw, 280, and of ten, 2600, which the draw
        // test expects back.
        setTable("system", R"([{"id": 4, "value2": 3}, {"id": 5, "value2": 1}, {"id": 6, "value2": 280},
                               {"id": 7, "value2": 2600}])");
    }
    // SDK outlives the fixture, and the draw test changes it, so the saved value is put back even
    // when a test stops early.
    ~Shops() override { SDK = sdk; }

    const std::string sdk = SDK;
};

TEST_F(Shops, CountsAreMergedUntilTheWholePlayerComes) {
    listen(ShopModeData::getBuyGoodsEvent);
    listen(ShopModeData::freeTimesByClintEvent);
    const std::string login = reply("roleInfo", R"("sD": {"1": 2, "2": "5"},
        "freeTimesByClint": {"1": {"free_times": 0}, "2": {"free_times": "1"}})");
    // A free_times that is not a number counts as none left, so hasFreeDraw turns to 0.
    const std::string used = R"({"1": {"free_times": 0}, "2": {"free_times": "none"}})";
    check(
        [] {
            // -1 stands for goods without a known count. getBuyGoods merges its counts, so 1 keeps
            // its 2 while 2 becomes 6. A snapshot with an empty sD forgets the counts, but one
            // without sD sets the known ones to 0.
            return words(shopModeData.buyNumberById(1), shopModeData.buyNumberById(2),
                         shopModeData.buyNumberById(3), shopModeData.hasFreeDraw());
        },
        {{{}, "-1 -1 -1 0"},
         {{login}, "2 5 -1 1 getBuyGoodsEvent"},
         {{login, reply("getBuyGoods", R"("roleShop": {"2": 6, "3": 1})")}, "2 6 1 1 getBuyGoodsEvent"},
         {{login, reply("getBuyGoods")}, "2 5 -1 1 getBuyGoodsEvent"},
         {{login, reply("roleInfo", R"("sD": [])")}, "-1 -1 -1 1 getBuyGoodsEvent"},
         {{login, reply("roleInfo")}, "0 0 -1 1 getBuyGoodsEvent"},
         {{login, reply("getBuySummon", R"("freeTimes": )" + used)}, "2 5 -1 0 freeTimesByClintEvent"},
         {{login, reply("freeTimesByClint", R"("freeTime": )" + used)}, "2 5 -1 0 freeTimesByClintEvent"}});
}

// Limits are tried in order and a zero is passed over. With 5 bought, weekMax 5 leaves 0, monthMax
// 9 leaves 4 and dayMaxVip3 7 leaves 2. A daily limit for another VIP level does not apply, and
// goods without a limit allow 999999999.
TEST_F(Shops, TheFirstLimitAboveZeroHolds) {
    vipModeData.vipLv = 3;
    shopModeData.buyList[1] = 5;
    for (const auto& [row, expected] : std::vector<std::pair<const char*, std::string>>{
             {R"({"id": 1, "weekMax": 5, "monthMax": 9})", words(Text::weeklyLimit, 0)},
             {R"({"id": 1, "weekMax": 0, "monthMax": 9})", words(Text::monthlyLimit, 4)},
             {R"({"id": 2, "foreverMax": 1, "dayMaxVip3": 7})", words(Text::lifetimeLimit, 1)},
             {R"({"id": 1, "dayMaxVip2": 6, "dayMaxVip3": 7})", words(Text::dailyLimit, 2)},
             {R"({"id": 1, "dayMaxVip2": 6})", "0 999999999"}}) {
        Value goods = Value::parse(row);
        EXPECT_EQ(words(shopModeData.limitOf(goods).value_or(ShopModeData::Limit()).caption,
                        shopModeData.mostToBuy(goods)),
                  expected);
    }
    // 5000 times 999999999 does not fit in 32 bits, so the amount needs a wider type.
    EXPECT_EQ(ShopModeData::totalPrice(Record{{"cost", 5000}}, 999999999).amount, 4999999995000);
}

TEST_F(Shops, TabsListTheirGoodsInOrder) {
    // At VIP 5, goods 4 are hidden by visibleVip 6. Goods 5 stay in the list although they need
    // VIP 6, but come last in spite of their lower sequence.
    setTable("shop", R"([{"id": 1, "tab": 1, "sequence": 30}, {"id": 2, "tab": 1, "sequence": 4},
        {"id": 5, "tab": 2, "sequence": 1, "needVip": 6}, {"id": 3, "tab": 2, "sequence": 2, "visibleVip": 5},
        {"id": 4, "tab": 2, "visibleVip": 6}])");
    vipModeData.vipLv = 5;
    auto show = [](const Value& row) {
        return row["id"].text() + (ShopModeData::needsHigherVip(row) ? "v" : "");
    };
    // Tabs count from 0 in the call and from 1 in the table.
    EXPECT_EQ(listed(ShopModeData::goodsOfTab(0), show), "2,1");
    EXPECT_EQ(listed(ShopModeData::goodsOfTab(1), show), "3,5v");
}

TEST_F(Shops, ADrawIsFreeOrPaidByTicketsOrByDiamonds) {
    using enum ShopModeData::Summon;
    using enum ShopModeData::Draw;
    using enum ShopModeData::DrawPrice::Kind;
    // A free draw applies to a single draw, not to ten. After that tickets are used: a ticket
    // summon asks for them even when there are too few, while a diamond summon turns to diamonds,
    // as with 3 tickets for ten draws. On kyIOS a ticket summon can also be CountedFree, with the
    // number left as its amount.
    struct Row {
        const char* sdk;
        ShopModeData::Summon kind;
        int count;
        // Empty means that the server has sent no count, which does not make the draw free.
        std::optional<int> free;
        int tickets, diamonds;
        ShopModeData::DrawPrice::Kind price;
        int amount;
        ShopModeData::Draw answer;
    };
    int number = 0;
    for (const Row& c : {Row{"my", TicketSummon, 1, 3, 0, 0, Free, 0, Send},
                         Row{"my", TicketSummon, 1, 2, 0, 999, Tickets, 1, TooFewTickets},
                         Row{"kyIOS", TicketSummon, 1, 2, 0, 0, CountedFree, 2, Send},
                         Row{"kyIOS", TicketSummon, 1, 4, 1, 0, Tickets, 1, Send},
                         Row{"my", TicketSummon, 10, 3, 9, 0, Tickets, 10, TooFewTickets},
                         Row{"kyIOS", DiamondSummon, 1, 1, 5, 0, Free, 0, Send},
                         Row{"my", DiamondSummon, 1, {}, 3, 0, Tickets, 1, Send},
                         Row{"my", DiamondSummon, 1, 0, 0, 200, Diamonds, 280, TooFewDiamonds},
                         Row{"my", DiamondSummon, 10, 1, 3, 201, Diamonds, 2600, Send}}) {
        SCOPED_TRACE(++number);
        // A draw leaves the lock closed, so without a reset the next row would be answered with
        // Locked.
        models.reset();
        SDK = c.sdk;
        (c.kind == TicketSummon ? shopModeData.goldDrawCard : shopModeData.diamondDrawCard).free_times =
            c.free;
        itemModeData
            .item[c.kind == TicketSummon ? ClintEnum::commonDrawTicket : ClintEnum::diamondDrawTicket] =
            c.tickets;
        roleInfoModeData.diamond = c.diamonds;
        EXPECT_EQ(shopModeData.drawPrice(c.kind, c.count).kind, c.price);
        EXPECT_EQ(shopModeData.drawPrice(c.kind, c.count).amount, c.amount);
        EXPECT_EQ(shopModeData.drawCard(c.kind, c.count), c.answer);
        EXPECT_EQ(shopModeData.drawCard(c.kind, c.count), Locked) << "also after a tip";
    }
    shopModeData.unlockDrawSoon();
    // The lock opens about two seconds after the call: still closed at 1.9, open at 2.1.
    frameScheduler.step(1.9);
    EXPECT_FALSE(shopModeData.canDrawCard);
    frameScheduler.step(0.2);
    EXPECT_TRUE(shopModeData.canDrawCard);
}

TEST_F(Shops, EachReplyReplacesTheMysteryGoods) {
    setTable("vip", R"([{"id": 0, "mysteryNum": 3}])");
    listen(MysteryShopModeData::redEvent);
    // One of the three refreshes for VIP 0 is used, which leaves 2. Using 5 of 3 gives 0 and not a
    // negative number. The goods are sorted by id, and a mysteryExchange reply without a list
    // empties the shop.
    const std::string info = reply("getMysteryInfos", R"("refresh_times": "1",
        "mystery_list": {"10003": {"limit": 0}, "10001": {"limit": "2"}})");
    check(
        [] {
            auto show = [](const auto& goods) { return words(goods.id, goods.limit); };
            return words(mysteryShopModeData.freeRefreshesLeft(), listed(mysteryShopModeData.shopList, show));
        },
        {{{info}, "2 10001 2,10003 0 mysShopRedEvent"},
         {{info, reply("mysteryExchange")}, "2 "},
         {{reply("roleInfo", R"("mysteryShopCt": 5)")}, "0 "}});
}

TEST_F(Shops, OnlyTrueMarksABonusAsGiven) {
    listen(FirstPayModeData::updateFirstPayDoubleEvent);
    // The number 1 and the text "true" do not count, which leaves 1 and 4. A later reply without
    // the block keeps them and raises no event, while the one from getRechargeResult replaces them
    // with 2.
    const std::string first =
        reply("getRoleDiamond", R"("sendStatusArr": {"1": true, "2": 1, "3": "true", "4": true})");
    check([] { return listed(firstPayModeData.firstPayDouble, std::identity()); },
          {{{first}, "1,4 updateFirstPayDoubleEvent"},
           {{first, reply("getRoleDiamond")}, "1,4"},
           {{first, reply("getKyFirstInfos", R"("sendStatusArr": [])")}, "1,4"},
           {{first, reply("getRechargeResult", R"("sendStatusArr": {"2": true})")},
            "2 updateFirstPayDoubleEvent"}});
}

// In the result x is claimed, ! can be claimed and - is not reached. State 2 marks the current
// tier itself as claimed, and state 1 marks it as claimable. The flag for being over is set when a
// snapshot brings tier 10004 as claimed, but not when the same tier arrives as newState of a
// claim.
TEST_F(Shops, TiersBeforeTheCurrentOneCountAsClaimed) {
    const std::string fourth = R"({"first_id": "10004", "state": "2"})";
    check(
        [] {
            std::string tiers;
            for (int tier = 10001; tier <= 10005; ++tier) tiers += sign(firstPayModeData.tierState(tier));
            return words(tiers, firstPayModeData.isContinuousPayOver());
        },
        {{{reply("roleInfo", R"("kyFirstPay": {"info": false})")}, "----- 0"},
         {{reply("roleInfo", R"("kyFirstPay": {"info": )" + fourth + "}")}, "xxxx- 1"},
         {{reply("roleInfo", R"("kyFirstPay": {"info": {"first_id": 10005, "state": 2}})")}, "xxxxx 0"},
         {{reply("getContinuityFirstPay", R"("info": {"first_id": 10003, "state": 1})")}, "xx!-- 0"},
         {{reply("awdContinuityFirstPay", R"("newState": )" + fourth)}, "xxxx- 0"}});
}
