/*
 * Plays commands through a TestClient and reads their effects and costs from the replies. Every
 * test has a server of its own, on which vera enters as a veteran with a known stock, so amounts
 * can be checked to the unit: what a reply says is left shows what was spent. Commands within a
 * test build on one another, as a hero must evolve before it grows and a piece must be worn before
 * it can be inherited. Several reply fields hold JSON inside a text, which decoded() opens.
 */
#include <gtest/gtest.h>

#include "engine/data/Clock.h"
#include "tests/protocol/TestClient.h"

// A role that owns everything, so that each command can have its effect.
class PlayTest : public testing::Test {
protected:
    PlayTest() {
        // Seed and kind of start are set before vera enters, so that they apply to her role.
        server.tell("seed 1");
        server.tell("start veteran");
        client.enter("vera");
    }

    // These two load the whole role again, so a check sees what the server has kept and not just
    // what a reply claimed. A hero that is gone comes out as an absent Value.
    Value hero(int uid) { return client.ask("roleInfo")["rC"][std::to_string(uid)]; }
    Value piece(int uid) { return client.ask("roleInfo")["rE"].decoded()[std::to_string(uid)]; }

    // Declared first, so the clock is in place before the server is built and outlives it.
    ClockInHand clock;
    server::GameServer server{{.data = testData, .settled = false}};
    TestClient client{server};
};

TEST_F(PlayTest, AHeroEvolvesAndGrowsAtACost) {
    // Refused until the hero has evolved; after that, five levels go through and end at 10.
    EXPECT_EQ(client.codeOf("cardLvUp", {{"card_Id", 1}, {"lvNumber", 1}}), "kRoleCardCommon_Tupo");
    const Value evolved = client.ask("cardTupo", {{"card_Id", 1}});
    EXPECT_EQ(evolved["cardTupo"].integer(), 1);
    // Evolving uses up hero 2, another copy of the same card, which is why asking for it below
    // finds nothing.
    EXPECT_EQ(evolved["expendCard"].at(0).integer(), 2);
    EXPECT_EQ(evolved["newSkin"].integer(), 11600102);
    EXPECT_EQ(evolved["roleItem"]["item"]["7001"].integer(), 9997);
    EXPECT_EQ(evolved["taskRed"]["dtTupo"].integer(), 1);
    EXPECT_TRUE(hero(2).isAbsent());

    const Value grown = client.ask("cardLvUp", {{"card_Id", 1}, {"lvNumber", 5}});
    EXPECT_EQ(grown["cardLv"].integer(), 10);
    EXPECT_EQ(grown["roleItem"]["item"]["9010001"].integer(), 9989);
    EXPECT_FALSE(grown.has("roleCard")) << "a known hero is no gain";
    EXPECT_EQ(hero(1)["cardLv"].integer(), 10);
}

TEST_F(PlayTest, SkillsLooksAndTransfigurations) {
    EXPECT_EQ(client.codeOf("cardSkillUp", {{"card_Id", 1}, {"skillId", 2}}), "kRoleCardCommon_Tupo");
    for (int level : {1, 2})
        EXPECT_EQ(client.ask("cardSkillUp", {{"card_Id", 1}, {"skillId", 1}})["skillLv"].integer(), level);
    EXPECT_EQ(client.codeOf("cardSkillUp", {{"card_Id", 1}, {"skillId", 1}}), "mall_buy_discount_total");
    // Hero 3 is of another card and cannot take this skill at all. Hero 2 is of the same card as
    // hero 1 and is refused because hero 1 has it already, so the order of these requests matters.
    EXPECT_EQ(client.codeOf("addChangeCriSkill", {{"cardUid", 3}, {"criSkill", "95"}}), "common_game_praram");
    EXPECT_EQ(client.ask("addChangeCriSkill", {{"cardUid", 1}, {"criSkill", "95"}})["cris"].integer(), 95);
    EXPECT_EQ(client.codeOf("addChangeCriSkill", {{"cardUid", 2}, {"criSkill", "95"}}), "criSkillInHero");
    const Value trained = client.ask("criskillLv", {{"cardUid", 1}});
    EXPECT_EQ(trained["cuid"].integer(), 95);
    EXPECT_EQ(trained["clv"].integer(), 1);
    EXPECT_EQ(trained["roleItem"]["item"]["7005"].integer(), 9998);

    // This look comes with evolution, which is still ahead here, so it cannot be chosen yet.
    EXPECT_EQ(client.codeOf("exchangeSkin", {{"cardUID", 1}, {"skinId", 11600102}}), "common_game_praram");
    client.ask("cardTupo", {{"card_Id", 1}});
    EXPECT_EQ(client.ask("exchangeSkin", {{"cardUID", 1}, {"skinId", 11600101}})["skin"].integer(), 11600101);

    EXPECT_EQ(client.ask("useBsItem", {{"cardUid", 1}, {"itemId", 9040001}})["potential"].integer(), 60);
    EXPECT_EQ(client.ask("getBsByCardUid", {{"cardUid", 1}})["potential"].integer(), 60);
    // The second item brings 60 + 60 = 120. Reaching step 501 takes 100 of them and 20 remain.
    const Value step = client.ask("useBsItem", {{"cardUid", 1}, {"itemId", 9040001}});
    EXPECT_EQ(step["bsId"].integer(), 501);
    EXPECT_EQ(step["potential"].integer(), 20) << "the rest counts towards the next step";
    EXPECT_EQ(client.ask("roleInfo")["bianshen"].at(0)["bs_id"].integer(), 501);
}

TEST_F(PlayTest, TheLineUpTakesItsThingsAlong) {
    // Heroes 1 and 2 are of card 101, 3 and 4 of 102, 5 and 6 of 103; 1, 3 and 5 stand in the team.
    client.ask("equipByBattleAry", {{"pos", 1}, {"uniqid", 1}});
    client.ask("equipByBattleAry", {{"pos", 1}, {"uniqid", 7}});  // made for card 101
    client.ask("bloodBattleAry", {{"pos", 1}, {"battlePos", 1}, {"uniqid", 1}});
    EXPECT_EQ(client.codeOf("equipByBattleAry", {{"pos", 2}, {"uniqid", 8}}), "common_game_praram");
    EXPECT_EQ(client.codeOf("bloodBattleAry", {{"pos", 1}, {"battlePos", 2}, {"uniqid", 2}}),
              "role_common_level");

    // The request counts positions from 0 and the reply from 1, so 0 and 2 are position1 and
    // position3. Pieces and seals are stored by position and have to be moved along with the hero;
    // otherwise hero 1 would leave them behind at equip1 and blood1.
    const Value swapped = client.ask("exchangeCard", {{"oldPos", 0}, {"newPos", 2}});
    EXPECT_EQ(swapped["battleAryDB"]["position3"].integer(), 1);
    EXPECT_EQ(swapped["battleAryDB"]["equip3"].decoded()["7"].integer(), 7);
    EXPECT_EQ(swapped["bloodBattle"]["blood3"].decoded()["1"].text(), "1");
    EXPECT_EQ(swapped["bloodBattle"]["blood1"].text(), "[]");
    EXPECT_EQ(swapped["roleFate"]["fate_list"].decoded().at(0).integer(), 601);

    // One uid for each of the six positions, with 0 for an empty one.
    const auto lineUp = [](std::vector<Value> uids) { return Record{{"pList", Value::list(uids)}}; };
    // Refused because heroes 1 and 2 are copies of one card, and below because 99 is no hero of
    // this role.
    EXPECT_EQ(client.codeOf("exchangeCardListAll", lineUp({1, 2, 0, 0, 0, 0})), "common_game_praram");
    EXPECT_EQ(client.codeOf("exchangeCardListAll", lineUp({1, 99, 0, 0, 0, 0})), "common_game_praram");
    EXPECT_EQ(client.codeOf("exchangeCardListAll", {}), "common_game_praram") << "it would empty the team";
    // Hero 3 takes over position 3 from hero 1. Piece 1 fits anyone and stays at the position,
    // while piece 7 was made for card 101 and comes off, as hero 3 is of card 102.
    const Value replaced = client.ask("exchangeCardListAll", lineUp({0, 1, 3, 0, 0, 0}));
    EXPECT_EQ(replaced["battleAryDB"]["equip3"].decoded()["1"].integer(), 1)
        << "the successor wears the piece";
    EXPECT_EQ(replaced["battleAryDB"]["equip3"].decoded()["7"].integer(), 0)
        << "but not what was made for another";

    // Nobody follows at position 3 this time, so its piece goes back to the store and inCard
    // becomes 0.
    client.ask("exchangeCardListAll", lineUp({0, 1, 0, 0, 0, 0}));
    EXPECT_EQ(piece(1)["inCard"].integer(), 0);
    // The same request works as a switch: sent once it makes hero 3 an assistant, and sent again
    // at the end of the test it takes the hero out, leaving an empty list.
    const Value assists = client.ask("assistList", {{"pos", 1}, {"cardUid", 3}})["roleFate"];
    EXPECT_EQ(assists["fate_assist_list"].decoded()["1"].integer(), 3);
    EXPECT_EQ(assists["fate_list"].decoded().size(), 1u);
    EXPECT_EQ(client.codeOf("assistList", {{"pos", 2}, {"cardUid", 5}}), "role_common_level");
    EXPECT_EQ(client.ask("assistList", {{"pos", 1}, {"cardUid", 3}})["roleFate"]["fate_assist_list"].text(),
              "[]");
}

TEST_F(PlayTest, EquipmentIsWornAndImproved) {
    // A piece goes where its own kind belongs and not where it stands in the list: piece 4 is the
    // fourth entry but ends up under "2". Empty entries are passed over.
    const Value dressed =
        client.ask("oneKeyEquip", {{"heroPos", 1}, {"equips", Value::list({"1", {}, {}, "4"})}});
    EXPECT_EQ(dressed["battleAry"]["equip1"].decoded()["1"].integer(), 1);
    EXPECT_EQ(dressed["battleAry"]["equip1"].decoded()["2"].integer(), 4);
    EXPECT_EQ(client.codeOf("oneKeyEquip", {{"heroPos", 1}}), "common_game_praram");
    EXPECT_EQ(client.codeOf("equipByBattleAry", {{"pos", 1}, {"uniqid", 1}}), "equipIsPos");

    const Value raised = client.ask("equipLvUp", {{"equipid", 1}, {"ct", 5}});
    EXPECT_EQ(raised["updataEquip"]["lv"].integer(), 6);
    EXPECT_EQ(raised["roleInfo"]["gold"].integer(), 500000000 - 250);
    EXPECT_TRUE(raised.has("points"));
    // Raises both pieces as far as they can go for now, which is 20. One more level for piece 1 is
    // therefore refused below.
    const Value all = client.ask("equipAllLvUp", {{"equips", Value::list({1, 4})}});
    EXPECT_EQ(all["roleEquip"]["1"]["equipLv"].integer(), 20);
    EXPECT_EQ(all["roleEquip"]["4"]["equipLv"].integer(), 20);
    EXPECT_EQ(client.codeOf("equipLvUp", {{"equipid", 1}, {"ct", 1}}), "role_common_level");

    // Evolving uses up piece 2 and waking uses up piece 3. The first reply names the lost piece as
    // a plain number, the second in a list.
    const Value evolved = client.ask("equipEvo", {{"equipid", 1}});
    EXPECT_EQ(evolved["updataEquip"]["equipJinjie"].integer(), 1);
    EXPECT_EQ(evolved["delEquip"].integer(), 2);
    const Value woken = client.ask("equipWake", {{"equipid", 1}});
    EXPECT_EQ(woken["updataEquip"]["equipweak"].integer(), 1);
    EXPECT_EQ(woken["delEquip"].at(0).integer(), 3);
    EXPECT_EQ(client.codeOf("equipEvo", {{"equipid", 1}}), "role_common_level");

    // Taking a piece off clears inCard and must leave its improvements alone. What the reply to
    // equipWake calls equipweak is wakeLv in the role's data.
    client.ask("equipBattleAryXie", {{"pos", 1}, {"uniqid", 1}});
    EXPECT_EQ(piece(1)["inCard"].integer(), 0);
    EXPECT_EQ(piece(1)["wakeLv"].integer(), 1);
}

TEST_F(PlayTest, SealsAreSummonedRaisedAndSold) {
    const Value free = client.ask("summonBloodAward", {{"ct", 1}, {"isDiamond", true}});
    EXPECT_FALSE(free["freeBlood"].boolean(true));
    EXPECT_FALSE(free.has("roleInfo")) << "the first one is free";
    // New seals are numbered on from those that a veteran starts with, so this one is 4 and the
    // ten that follow begin at 5.
    EXPECT_EQ(free["roleBlood"]["4"]["blood_Id"].integer(), 301);
    const Value ten = client.ask("summonBloodAward", {{"ct", 10}, {"isDiamond", true}});
    EXPECT_EQ(ten["awardList"].size(), 10u);
    EXPECT_EQ(ten["roleInfo"]["diamond"].integer(), 1000000 - 450);

    EXPECT_EQ(client.ask("bloodLvUp", {{"bloodUId", "4"}})["bloodLv"].integer(), 1);
    // The second raise is the last one possible at this point, so the third is refused.
    client.ask("bloodLvUp", {{"bloodUId", "4"}});
    EXPECT_EQ(client.codeOf("bloodLvUp", {{"bloodUId", "4"}}), "role_common_level");
    const Value sold = client.ask("sellBloodByAry", {{"sellList", Value::list({"4", "5"})}});
    EXPECT_EQ(sold["delList"].size(), 2u);
    // Raising seal 4 twice took 30. Selling pays 7 for seal 4, 15 for its raises, which is half
    // their cost, and 7 for seal 5, so 9998 are left.
    EXPECT_EQ(sold["roleItem"]["item"]["1010011"].integer(), 9999 - 30 + 7 + 15 + 7);
}

TEST_F(PlayTest, ItemsGiveWhatTheirRowsSay) {
    // The new hero is number 7, as the role already has 1 to 6. Item ids are accepted as a number
    // here and as text below.
    EXPECT_EQ(client.ask("useItem", {{"itemId", 7101}, {"itemNum", 1}})["roleCard"]["7"]["card_Id"].integer(),
              102);
    // This item leaves the choice to the player, so it is refused without "choose" and nothing is
    // used up.
    EXPECT_EQ(client.codeOf("useItem", {{"itemId", "7102"}, {"itemNum", 2}}), "common_game_praram");
    EXPECT_EQ(client.ask("useItem", {{"itemId", "7102"}, {"itemNum", 2}, {"choose", 2}})["roleEquip"].size(),
              2u);
    // One was used above, so 9999 is one more than is left.
    EXPECT_EQ(client.codeOf("useItem", {{"itemId", 7101}, {"itemNum", 9999}}), "itemNotEnough");
    // This is 2 to the power of 62. It fits 64 bits, but twice as much would not, so it must be
    // refused as a bad parameter and not reach the sums.
    EXPECT_EQ(client.codeOf("useItem", {{"itemId", 7101}, {"itemNum", 4611686018427387904}}),
              "common_game_praram");
    // Two pieces of work take 10 of item 7104, and the two of item 7102 they yield make up for the
    // two used above.
    const Value made = client.ask("compositeItem", {{"consumeId", "7104"}, {"compositeNum", 2}});
    EXPECT_EQ(made["roleItem"]["item"]["7104"].integer(), 9989);
    EXPECT_EQ(made["roleItem"]["item"]["7102"].integer(), 9999);
}

TEST_F(PlayTest, ProfileSettings) {
    EXPECT_EQ(client.ask("getChangeTimes")["changeTimes"].integer(), 1);
    EXPECT_EQ(client.codeOf("changeRoleName", {{"newName", "vera"}}), "player_role_modify_name_same");
    client.ask("changeRoleName", {{"newName", "Vega"}});
    // The refused attempt to take the same name does not count, so two changes bring the number
    // from 1 to 3. Together they cost 100 diamonds.
    const Value second = client.ask("changeRoleName", {{"newName", "织女"}});
    EXPECT_EQ(second["changeTimes"].integer(), 3);
    EXPECT_EQ(second["roleInfo"]["roleName"].text(), "织女");
    EXPECT_EQ(second["roleInfo"]["diamond"].integer(), 1000000 - 100);

    EXPECT_EQ(client.ask("changeSpirit", {{"skinId", 11600201}})["spirit"].integer(), 11600201);
    EXPECT_EQ(client.ask("changeFrame", {{"photoFrameId", 10002}})["photoFrameId"].integer(), 10002);
    EXPECT_EQ(client.codeOf("changeFrame", {{"photoFrameId", 5}}), "common_game_praram");

    EXPECT_EQ(client.codeOf("useCDKEY", {{"cdkeyId", ""}}), "invalidCDKEY");
    EXPECT_EQ(client.codeOf("useCDKEY", {{"cdkeyId", "NOSUCH"}}), "cdkeyNotFound");
    // The renaming has left 999900 diamonds, so the gift must be worth more than 100 to pass.
    EXPECT_GT(client.ask("useCDKEY", {{"cdkeyId", "WELCOME"}})["roleInfo"]["diamond"].integer(), 1000000);
    EXPECT_EQ(client.codeOf("useCDKEY", {{"cdkeyId", "WELCOME"}}), "usedCDKEY");
    EXPECT_FALSE(client.ask("getNoticeCsv")["noticeCsv"]["100"]["name_en"].text().empty());
}

TEST_F(PlayTest, APaymentArrivesThroughTheChannel) {
    const std::string role = client.ask("roleInfo")["rD"]["roleID"].text();
    // The order must exist before the channel reports it, since the report refers to it by this
    // number.
    const std::string number = client.ask("createPaySn", {{"bundleId", "a@android@1"}})["paySn"].text();
    EXPECT_FALSE(client.ask("getRechargeResult", {{"paymentNo", number}}).has("totalPay"))
        << "nothing is paid yet";

    // Fields are parted by "!": a fixed word, the bundle, the role, the order number and two
    // numbers. The first of these two says what was bought: 1 here, 2 for the month card below.
    const std::string report = "wzKYSDK!a@android@1!" + role + "!" + number + "!1!1";
    EXPECT_EQ(post(server, "/server/tesk/payNotify.php", report).text, "success");
    EXPECT_EQ(post(server, "/server/tesk/payNotify.php", report).text, "fail") << "each payment counts once";
    const Value paid = client.ask("getRechargeResult", {{"paymentNo", number}});
    EXPECT_EQ(paid["roleInfo"]["diamond"].integer(), 1000000 + 120);
    EXPECT_EQ(paid["totalPay"].integer(), 60);
    EXPECT_EQ(paid["vip"].integer(), 1);
    EXPECT_EQ(paid["firstPayState"].integer(), 1);
    EXPECT_TRUE(paid["sendStatusArr"]["1"].boolean());
    EXPECT_FALSE(paid["sendStatusArr"]["2"].boolean());

    // Makes a new order at every call, because an order number that has been paid is refused the
    // second time.
    const auto buyMonthCard = [&] {
        const std::string order = client.ask("createPaySn", {{"bundleId", "a@android@1"}})["paySn"].text();
        post(server, "/server/tesk/payNotify.php", "wzKYSDK!a@android@1!" + role + "!" + order + "!2!1");
        return client.ask("getRoleDiamond")["mcExpireTime"]["1"].integer();
    };
    const std::int64_t end = buyMonthCard();
    // The new 30 days are added to the end of the first card. Counted from now instead, the second
    // card would add next to nothing.
    EXPECT_EQ(buyMonthCard(), end + 30 * 86400) << "a second card adds its days";
}
