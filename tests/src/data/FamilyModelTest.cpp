/*
 * Tests the guild models: membership and signing in, shop limits, boss stage rewards and the wish
 * board. Server replies go through receive into global objects, which the tests then question.
 * Within a test each reply starts from what the earlier ones left, so the rows of a table cannot
 * be reordered freely. Several cases leave a field out on purpose, to show whether the model
 * keeps, clears or ignores the old value.
 */
#include "PlayerTest.h"
#include "src/data/VipModeData.h"
#include "src/data/family/FamilyGiftModeData.h"
#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/family/FamilyStageModeData.h"

using GuildModels = PlayerTest;

TEST_F(GuildModels, ThePlayerHasAGuildUntilTheServerSaysOtherwise) {
    for (const char* event : {FamilyModeData::familySignEvent, FamilyModeData::eventNoticFamily,
                              FamilyModeData::memberFamilyEvent})
        listen(event);
    // Carries the player's own key, so a member list holding this entry still counts the player as
    // a member. The title comes as text.
    std::string me =
        R"({"role_id": ")" + gameModeData.playerKey() + R"(", "role_name": "Ann", "title": "99"})";
    struct {
        std::string reply;
        const char *name, *happened;
        // Signing in becomes possible with isSigned 0 and ends with isSigned 1. A familySignin
        // reply without familyInfo changes nothing and raises no event.
        bool canSign;
    } cases[] = {
        {R"({"mod": "roleInfo", "family": {}, "familyInfo": {"f_name": "Wick"}})", "Wick", "", false},
        {R"({"mod": "roleInfo", "family": {}})", "Wick", "", false},
        {R"({"mod": "joinFamily", "familyInfo": {"f_name": "Lamp", "isSigned": 0}})", "Lamp", "", true},
        {R"({"mod": "familySignin"})", "Lamp", "", true},
        {R"({"mod": "getFamilyInfo"})", "", "", false},
        {R"({"mod": "familySignin", "familyInfo": {"f_name": "Lamp", "isSigned": 1}})", "Lamp",
         "familySignEvent", false},
        {R"({"mod": "updFamilyNotice", "familyInfo": {"f_name": "Lamp"}})", "Lamp", "eventNoticFamily",
         false},
        {R"({"mod": "leaveFamily", "memberList": [{}, )" + me + "]}", "Lamp", "memberFamilyEvent", false},
        {R"({"mod": "leaveFamily", "memberList": [{"role_id": "bo&1"}]})", "none", "memberFamilyEvent",
         false},
        {R"({"mod": "leaveFamily", "memberList": []})", "none", "", false},
    };
    // A roleInfo without familyInfo keeps the old name, but getFamilyInfo without it leaves an
    // empty one. After leaveFamily the member list decides: with the player in it the guild stays,
    // without the player it is gone, and an empty list changes nothing.
    for (const auto& c : cases) {
        EXPECT_EQ(receive(c.reply), c.happened) << c.reply;
        // "none" marks the absence of a guild, which is not the same as a guild whose name is
        // empty.
        EXPECT_EQ(familyObject.familyName.value_or("none"), c.name) << c.reply;
        EXPECT_EQ(familyModeData.canSign(), c.canSign) << c.reply;
    }
    // Taken from the member with title 99, and kept after the player has left the guild.
    EXPECT_EQ(familyModeData.fmilyBossName, "Ann");
}

TEST_F(GuildModels, TheShopCountsPurchasesAgainstTheTightestLimit) {
    using Counts = std::map<std::int64_t, int>;
    receive(R"({"mod": "roleInfo", "family": {}, "familyGoods": {"1": 1, "2": 1}})");
    // familyShop is merged into the counts, so goods 1 stays at 1.
    receive(R"({"mod": "buyFamilyGoods", "familyShop": {"2": "2"}})");
    EXPECT_EQ(familyModeData.buyData, (Counts{{1, 1}, {2, 2}}));
    // familyGoods replaces all counts and wins over familyShop in the same reply: the 3 for goods
    // 2 does not show up.
    receive(R"({"mod": "buyFamilyGoods", "familyShop": {"2": 3}, "familyGoods": {"5": 1}})");
    EXPECT_EQ(familyModeData.buyData, (Counts{{5, 1}}));

    // A limit of 0 counts as no limit. Where weekMax and foreverMax are both 5, foreverMax is
    // reported.
    setTable("familyShop", R"([{"id": 1, "weekMax": 0}, {"id": 2, "weekMax": 5, "foreverMax": 5},
        {"id": 3, "weekMax": 3, "monthMax": 10, "dayMaxVip2": 1}, {"id": 4, "monthMax": 1000}])");
    using enum FamilyModeData::Limit;
    // Goods 3 has a week limit of 3 until VIP level 2 brings in dayMaxVip2, whose 1 is tighter. A
    // monthMax of 1000 is no tighter than the default of 1000, so goods 4 still reports noLimit.
    struct {
        int goods, vip;
        FamilyModeData::GoodsLimit limit;
    } cases[] = {{1, 0, {noLimit, 1000}},
                 {2, 0, {foreverMax, 5}},
                 {3, 0, {weekMax, 3}},
                 {3, 2, {dayMax, 1}},
                 {4, 0, {noLimit, 1000}}};
    for (const auto& c : cases) {
        vipModeData.vipLv = c.vip;
        EXPECT_EQ(FamilyModeData::getLimitStr(c.goods), c.limit) << c.goods;
    }
}

TEST_F(GuildModels, WhatEachBossStageOffers) {
    setTable(
        "familyStage",
        R"([{"id": 10000001, "front": 0}, {"id": 10000002, "front": 10000001}, {"id": 10000003, "front": 10000002}])");
    EXPECT_EQ(familyStageModeData.getMaxStageId(), 0);
    struct {
        int stage, pass;
        const char *claimed, *offers;  // nothing, Fight, Reward, Claimed
        // Stages before the current one offer a reward until it is claimed. The current one offers
        // a fight, or its reward once pass is 1, but that reward alone does not light the badge.
        // Stage 10000009 lies past the table, so the last stage, 10000003, is treated as current.
        bool badge;
    } cases[] = {{-1, 0, "", "F--", false},
                 {10000002, 0, "", "RF-", true},
                 {10000002, 0, "[10000001, 10000002]", "CF-", false},
                 {10000002, 1, "[10000001]", "CR-", false},
                 {10000009, 0, "[10000002]", "RCF", true}};
    for (const auto& c : cases) {
        Record info{{"roleFamilyGuanQia", c.stage}, {"finish_award", c.claimed}};
        receive(Value(Record{{"mod", "getFamilyCopyInfo"},
                             {"FamilyCopyInfo", info},
                             {"pass", c.pass},
                             {"bossHp", 100}})
                    .toJson());
        std::string offers;
        for (int stage : {10000001, 10000002, 10000003})
            offers += "-FRC"[static_cast<int>(familyStageModeData.getViewInfo(stage))];
        EXPECT_EQ(offers, c.offers);
        EXPECT_EQ(familyStageModeData.isRedForStageAward(), c.badge) << c.offers;
    }
    // The claim is added to the earlier one. Stage 10000002 was already claimed, so with 10000001
    // nothing is left to collect.
    receive(R"({"mod": "getDuplicateAward", "finish_award": "[10000001]"})");
    EXPECT_FALSE(familyStageModeData.isRedForStageAward());
    receive(R"({"mod": "roleInfo", "familyStage": {"FamilyCopyInfo": {"challengeNum": "2"}}})");
    EXPECT_EQ(familyStageModeData.leftCount, 2);
    EXPECT_EQ(familyStageModeData.getCurrentHpPec(), 1);
}

TEST_F(GuildModels, TheOwnWishIsPutTogetherFromTwoReplies) {
    setTable("item", R"([{"id": 5, "rare": 3}, {"id": 6, "rare": 4}, {"id": 7, "rare": 9}])");
    // Each inner list starts with the rarity it applies to and ends with the total that a wish can
    // receive: 8 for rarity 3 and 0 for rarity 4. Rarity 9 has no entry.
    setTable("system", R"([{"id": 106, "value1": "[[3,10,2,8],[4,20,3,0]]"}])");
    std::string list = R"("wishList": [{"wish_item": 5, "role_id": ")" + gameModeData.playerKey() + R"("},
        {"wish_item": 5, "total_num": 7}, {"wish_item": 5, "total_num": 8}, {"wish_item": 6}, {"wish_item": 7}])";
    const FamilyGiftModeData& board = familyGiftModeData;
    // The item of the own wish comes from the list entry with the player's key, and residue_num
    // comes from myWish.
    receive(R"({"mod": "getWishlist", "myWish": {"residue_num": 2}, )" + list + "}");
    // The myWish of a donate reply is not taken over, so residue_num stays at 2 and not 9.
    receive(R"({"mod": "donate", "myWish": {"residue_num": 9}, )" + list + "}");
    EXPECT_EQ(board.myWish().residue_num, 2);
    // An empty list in place of an object resets the number to 0.
    receive(R"({"mod": "receiveDonation", "myWish": []})");
    EXPECT_EQ(board.myWish().residue_num, 0);

    std::string donations;
    for (const auto& wish : board.getList()) donations += FamilyGiftModeData::canDonate(wish) ? 'x' : '-';
    // In order: the player's own wish is refused, 7 of 8 still has room, 8 of 8 is full, a total
    // of 0 takes nothing, and an item without a configuration is refused.
    EXPECT_EQ(donations, "-x---");
    // With a total of 0 the progress is 1, so such a wish counts as complete.
    EXPECT_EQ(FamilyGiftModeData::getGiftConfig(6).value().progress({}), 1);
    // A getWishlist reply without a list clears the own wish as well.
    receive(R"({"mod": "getWishlist"})");
    EXPECT_EQ(board.myWish().wish_item, 0);
}
