/*
 * Checks the screens that copy a hero or a piece of gear with an item. The hero tests first shape
 * the player on the server and sign in again, so that the client sees the same state, then press
 * through the choice of hero and currency. They compare the request sent, the price paid and the
 * views left open. The gear test opens its screen directly, since the item itself decides what is
 * copied.
 */
#include "server/Player.h"
#include "src/data/ItemModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/enum/text/BagText.h"
#include "src/enum/text/CloneText.h"
#include "tests/client/ClientHarness.h"

class CloneCardView;
class CloneEquipView;

namespace {

// The first mirror asks for a currency, the second copies for nothing, and the last item copies
// gear.
constexpr int twinMirror = 2040001;
constexpr int trueMirror = 2040002;
constexpr int bladeRubbing = 2040101;

struct CloneTest : VeteranTest {
    // Opens the screen and chooses the only hero that the player has then.
    void chooseOnly(int card, int item) {
        onPlayer([card](server::Player& player) {
            // Helpers and team go together with the heroes, so that nothing points to a hero who
            // is gone. With one hero left, the list offers a single button to choose.
            player.heroes.clear(), player.assists.clear(), player.team = {};
            player.undressMisfits();
            player.gain(ClintEnum::card, card, 1);
        });
        signInAgain();
        display.pushView<CloneCardView>({{"itemId", item}});
        press("public_jiawuping");
        press(Text::choose);
    }
};

}  // namespace

TEST_F(CloneTest, aHeroIsCopiedForTheChosenCurrency) {
    chooseOnly(116008, twinMirror);
    press(Text::clone);
    press("600");
    // Choosing a hero again drops the chosen currency, so the next press must send nothing either.
    press(pictureWith("heroIcon_"));
    press(Text::choose);
    press(Text::clone);
    EXPECT_EQ(traffic.count("cardCopy"), 0u) << "no currency is chosen, at first and after another choice";

    press("600");
    // The first request is refused and must leave the screen open with its choices, so the second
    // press goes through without choosing anew. The diamonds are read between the two.
    server.tell("refuse cardCopy itemNotEnough");
    press(Text::clone);
    std::int64_t diamonds = itemModeData.getItemNumberById(ClintEnum::diamond);
    press(Text::clone);
    EXPECT_EQ(traffic.last("cardCopy").json(), R"({"cardId":116008,"itemId":1010001})");
    EXPECT_EQ(itemModeData.getItemNumberById(ClintEnum::diamond), diamonds - 600);
    EXPECT_EQ(cardModeData.roleCardList.size(), 2u);
    EXPECT_FALSE(display.isOpen<CloneCardView>());
    expectSameAfterFreshLogin();
}

TEST_F(CloneTest, whatIsFreeNeedsNoChoice) {
    chooseOnly(116008, trueMirror);
    EXPECT_TRUE(shows(Text::freeOfCharge));
    EXPECT_FALSE(shows("text_off8"));
    press(Text::clone);
    // The free command still carries an item id, the same one as the paid copy in diamonds.
    EXPECT_EQ(traffic.last("cardCopyFree").json(), R"({"cardId":116008,"itemId":1010001})");
}

TEST_F(CloneTest, aMirrorIsUsedFromTheBagAndLeavesIt) {
    // The mirror is the only item, so after the copy the bag has nothing left to use.
    onPlayer([](server::Player& player) { player.items = {{twinMirror, 1}}; });
    signInAgain();
    std::size_t heroes = cardModeData.roleCardList.size();
    press("btn_mainBag");
    press(Text::items);
    press(Text::use);
    press("public_jiawuping");
    press(Text::choose);
    press(Target("public_selectBag2").nth(2));
    press(Text::clone);
    closePopUps();
    EXPECT_EQ(cardModeData.roleCardList.size(), heroes + 1);
    EXPECT_EQ(display.viewCount(), 1u) << "the bag";
    EXPECT_FALSE(shows(Text::use));
}

TEST_F(CloneTest, aPieceIsCopiedAsItsItemSays) {
    std::size_t pieces = equipModeData.equipList.size();
    display.pushView<CloneEquipView>({{"itemId", bladeRubbing}});
    press(Text::clone);
    EXPECT_EQ(traffic.last("equipCopy").json(), R"({"copyItemId":2040101})");
    EXPECT_EQ(equipModeData.equipList.size(), pieces + 1);
    EXPECT_FALSE(display.isOpen<CloneEquipView>());
}
