/*
 * Checks the bag from two sides. The rules for order, use and recipes are called directly on the
 * client's model, while the screens are played against the test's server. For the latter, openWith
 * changes the player on the server and signs in again, so that the client loads that state before
 * the bag is opened. addPiece, in contrast, writes to the client's model alone, which suits tests
 * that send nothing about the piece.
 */
#include "server/Player.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/data/BagRules.h"
#include "src/data/ItemModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/enum/LabelColor.h"
#include "src/enum/text/BagText.h"
#include "tests/client/ClientHarness.h"

class CloneEquipView;
class SearchItemNode;

namespace {

constexpr int purse = 2010004;
constexpr int materialChoice = 2030004;
constexpr int twinMirror = 2040001;
constexpr int bladeRubbing = 2040101;
constexpr int copperFrame = 2060001;
constexpr int fennasLook = 3600103;
constexpr int emberDust = 4010101;  // five make a shard
constexpr int emberShard = 4010102;
constexpr int pogFragment = 5115001;  // ten make the hero
constexpr int orrinFragment = 5118001;
constexpr int manual = 6118001;

struct BagScreen : VeteranTest {
    void openWith(const std::map<std::int64_t, std::int64_t>& items, int tab = Text::items) {
        // This replaces the whole stock instead of adding to it, so a later press on a button such
        // as "use" meets a row of the given items and no leftover of the veteran's.
        onPlayer([&](server::Player& player) { player.items = items; });
        signInAgain();
        press("btn_mainBag");
        press(tab);
    }

    static void addPiece(std::int64_t uid, int kind, int level, int evolution) {
        auto piece = std::make_shared<DOEquipObject>();
        piece->updateEquipData(
            Record{{"uniqid", uid}, {"equip_Id", kind}, {"equipLv", level}, {"equipJinjie", evolution}});
        // The list is keyed by the unique id, so a second piece with the same uid takes the place
        // of the first. Nothing is announced; a screen that is already open has to be told
        // separately.
        equipModeData.equipList[uid] = piece;
    }
};

}  // namespace

TEST_F(BagScreen, listsStandInTheirOrders) {
    // The blood coins and item 42 are owned as well, yet belong in neither of the two lists.
    itemModeData.item = {{pogFragment, 3}, {orrinFragment, 7},        {emberDust, 1}, {emberShard, 1},
                         {purse, 1},       {ClintEnum::bloodCoin, 5}, {42, 1}};
    EXPECT_THAT(bagFragments(), testing::ElementsAre(orrinFragment, pogFragment));
    EXPECT_THAT(bagItems(), testing::ElementsAre(purse, emberShard, emberDust));

    equipModeData = {};
    addPiece(1, 60011, 10, 1);
    addPiece(2, 60011, 21, 0);  // eleven levels outweigh an evolution
    addPiece(3, 67018, 1, 0);
    addPiece(4, 60011, 1, 0);
    // Being set in a battle slot puts piece 4 in front although it is the weakest. Piece 3 follows
    // at level 1 because its kind outweighs the levels of the other two.
    equipModeData.equipBattleAry[2].pos[1] = 4;
    EXPECT_THAT(bagEquipment(), testing::ElementsAre(4, 3, 2, 1));
}

TEST_F(BagScreen, theUseButtonGoesByKindAndCount) {
    // The count matters for the purse: one is used at once, two raise the question of how many.
    // The material choice opens the window even for a single one, because something has to be
    // picked there.
    const std::tuple<int, int, ItemUse> cases[] = {
        {purse, 1, ItemUse::AtOnce},
        {purse, 2, ItemUse::AskHowMany},
        {materialChoice, 1, ItemUse::AskHowMany},
        {copperFrame, 5, ItemUse::AtOnce},
        {fennasLook, 5, ItemUse::AtOnce},
        {manual, 5, ItemUse::AtOnce},
        {twinMirror, 5, ItemUse::CloneHero},
        {bladeRubbing, 1, ItemUse::CloneEquipment},
    };
    for (auto [item, count, use] : cases) {
        itemModeData.item[item] = count;
        EXPECT_EQ(useOf(tableRow("item", item)), use) << item << " x" << count;
    }
    // A recipe names the result and the number of pieces it takes. A number of zero, a missing
    // number and unreadable text all have to give no recipe at all.
    for (const char* broken : {"[4010102,0]", "[4010102]", "nonsense", ""})
        EXPECT_FALSE(recipeOf(Record{{"id", emberDust}, {"combineItem", broken}})) << broken;
}

TEST_F(BagScreen, aLookIsUsedOneAtATimeAndTellsWhetherItIsNew) {
    openWith({{fennasLook, 2}});
    press(Text::use);
    // One is sent although two are owned. The second stays in the bag, because its look is
    // unlocked by then.
    EXPECT_EQ(traffic.last("useItem").json(), R"({"itemId":3600103,"itemNum":1})");
    EXPECT_TRUE(shows(Text::skinUnlocked));
    press(Text::use);
    EXPECT_TRUE(shows(Text::skinOwnedAlready));
    EXPECT_TRUE(shows(Text::use)) << "nothing is spent on it";

    openWith({{manual, 1}});
    press(Text::use);
    EXPECT_TRUE(shows(captionOf(Text::owned) + rowName(tableRow("item", manual))));
    EXPECT_TRUE(shows(Text::use));
}

TEST_F(BagScreen, onlyOwnedEquipmentIsCloned) {
    openWith({{bladeRubbing, 1}});
    press(Text::use);
    EXPECT_TRUE(display.isOpen<CloneEquipView>());
    display.closeView();
    // Emptying the client's list is enough, since the refusal comes from the client before the
    // cloning view opens.
    equipModeData.equipList.clear();
    press(Text::use);
    EXPECT_TRUE(shows(text(Text::notOwned, "Starmetal Blade")));
    EXPECT_FALSE(display.isOpen<CloneEquipView>());
}

TEST_F(BagScreen, fragmentsRecruitOrLeadToMore) {
    // Ten of the 19 fragments pay for the hero and 9 stay, which is too few for another, so the
    // button changes from recruiting to searching.
    openWith({{pogFragment, 19}}, Text::fragments);
    press(Text::recruit);
    closePopUps();
    EXPECT_TRUE(shows("9/10"));
    press(Text::findFragments);
    EXPECT_TRUE(display.isOpen<SearchItemNode>());
    expectSameAfterFreshLogin();
}

TEST_F(BagScreen, theCountStaysWithinWhatIsOwned) {
    openWith({{purse, 12}});
    press(Text::use);
    // Taking ten away stops at 1, adding ten gives 11, the next ten would give 21 and stops at the
    // 12 owned, and adding one more changes nothing.
    for (auto [button, count] : {std::pair("-10", 1), {"+10", 11}, {"+10", 12}, {"shop_bottonAdd", 12}}) {
        press(button);
        EXPECT_TRUE(shows("Count: " + std::to_string(count) + "/12"));
    }
    EXPECT_EQ(Target("shop_bottonAdd").find()->color(), COLOR_GRAYTxt);
    // The refusal spends nothing and holds for one request, so the second confirmation can still
    // use all 12. Afterwards no row with a use button is left.
    server.tell("refuse useItem itemNotEnough");
    press(Text::confirm);
    press(Text::confirm);
    EXPECT_EQ(traffic.last("useItem").json(), R"({"itemId":"2010004","itemNum":12})");
    closePopUps();
    EXPECT_EQ(display.viewCount(), 1u);
    EXPECT_FALSE(shows(Text::use));
    expectSameAfterFreshLogin();
}

TEST_F(BagScreen, aChoiceHasToBeMade) {
    openWith({{materialChoice, 1}});
    press(Text::use);
    EXPECT_FALSE(shows("shop_bottonAdd"));
    press(Text::confirm);
    EXPECT_TRUE(shows(Text::chooseOneOfThese));
    press("public_selectBag2");
    // The box picked first no longer bears this picture, so the press takes a different one.
    // Exactly one picked box may remain, which shows that the new choice replaces the old.
    press(Target("public_selectBag2").nth(3));
    EXPECT_EQ(Target("public_selectBag1").all().size(), 1u);
    press(Text::confirm);
    EXPECT_EQ(traffic.last("useItem").json(), R"({"choose":3,"itemId":"2030004","itemNum":1})");
}

TEST_F(BagScreen, combinesNoMoreThanThePiecesPayFor) {
    // At five a shard, 13 pieces pay for two and leave 3. The second press on the plus therefore
    // changes nothing, and "13/10" sets what is owned against what two shards cost.
    openWith({{emberDust, 13}});
    press(Text::combine);
    EXPECT_FALSE(shows("+10"));
    press("shop_bottonAdd");
    press("shop_bottonAdd");
    EXPECT_TRUE(shows("13/10"));
    press(Text::confirm);
    EXPECT_EQ(traffic.last("compositeItem").json(), R"({"compositeNum":2,"consumeId":"4010101"})");
    closePopUps();

    press(Target(Text::combine).beside("Ember Dust"));
    press("shop_bottonAdd");
    EXPECT_TRUE(shows("3/5")) << "what one needs";
    // With 3 pieces not even one shard can be paid for, so the client answers by itself and the
    // count of requests stays at 1.
    press(Text::confirm);
    EXPECT_TRUE(shows(Text::tooFewMaterials));
    EXPECT_EQ(traffic.count("compositeItem"), 1u);
}

TEST_F(BagScreen, aHiddenListIsUpToDateWhenItIsShownAgain) {
    openWith({{purse, 1}});
    press(Text::heroes);
    // Sent past the screen while another tab covers the list, so the list has to catch up when it
    // is shown again.
    ask("useItem", {{"itemId", purse}, {"itemNum", 1}});
    closePopUps();
    press(Text::items);
    EXPECT_FALSE(shows(Text::use));
}

TEST_F(BagScreen, aRowShowsTheLevelThatItsPieceHasGained) {
    onPlayer([](server::Player& player) {
        player.equips.clear();
        player.gain(ClintEnum::equip, 60011, 1);
    });
    openWith({}, Text::gear);
    press("public_pullDown");
    press("levelUp");
    press("public_close");
    EXPECT_TRUE(shows("Lv.2/60"));
}

TEST_F(BagScreen, aCopyThatAnEvolutionWithoutItemsUsedUpLeavesTheList) {
    onPlayer([](server::Player& player) {
        player.equips.clear();
        player.gain(ClintEnum::equip, 60011, 2);
    });
    signInAgain();
    press("btn_mainBag");
    press(Text::gear);
    ASSERT_EQ(findAll<EquipIcon>().size(), 2u);

    const std::int64_t copy = equipModeData.equipList.rbegin()->first;
    // The reply is cut down to the id of the used-up copy, without items or equipment, so the list
    // has to react to the deletion alone.
    traffic.changeNext("equipEvo", [copy](Record& reply) {
        reply.set("roleItem", {}).set("roleEquip", {}).set("delEquip", copy);
    });
    ask("equipEvo", {{"equipid", equipModeData.equipList.begin()->first}});
    step();
    EXPECT_EQ(findAll<EquipIcon>().size(), 1u);
}

TEST_F(BagScreen, aHugeBagBuildsNoMoreRowsThanASmallOne) {
    press("btn_mainBag");
    press(Text::gear);
    auto rowsWith = [&](int pieces) {
        equipModeData.equipList.clear();
        for (int uid = 1; uid <= pieces; ++uid) addPiece(uid, 60011, 1, 0);
        // addPiece announces nothing, so the event is raised by hand, and one frame gives the list
        // time to rebuild.
        announce(ItemModeData::itemEvent);
        step();
        return findAll<EquipIcon>().size();
    };
    const std::size_t few = rowsWith(20);
    // Without this the comparison would also hold if no rows were built at all. Twenty pieces must
    // be enough to fill the visible part, or 5000 would rightly give more.
    EXPECT_GT(few, 0u);
    EXPECT_EQ(rowsWith(5000), few);
}
