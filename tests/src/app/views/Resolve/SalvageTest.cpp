/*
 * Salvages heroes, gear and skills against the test server and checks that exactly the chosen
 * things go. The steps for heroes and the two kinds of gear are the same, so one pair of tests
 * runs for each Panel; skills and the salvage of all white heroes have tests of their own. A test
 * opens a tab, fills the slot, presses the button and compares the client's models with the counts
 * taken before. Refused and late replies are included, since a thing must neither be lost nor stay
 * behind then.
 */
#include "server/Player.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/ResolveModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

namespace {

// The command is both the name of the button and that of the request. The field is the one in the
// request that carries the chosen thing's number.
struct Panel {
    int tab;
    const char* command;
    const char* field;
};

// GoogleTest finds this by its name and signature and prints the command for a parameter instead
// of its raw bytes.
void PrintTo(const Panel& panel, std::ostream* out) {
    *out << panel.command;
}

struct Salvage : VeteranTest {
    void open(int tab) {
        press("but_mainFenjie");
        press(tab);
    }

    void chooseFirst() {
        press("slot");
        press(Text::choose);
    }

    // Counts heroes and gear together, so the same check serves for each panel and also notices a
    // loss of the wrong kind.
    static std::size_t things() { return cardModeData.roleCardList.size() + equipModeData.equipList.size(); }
};

// Only the tests that need a Panel use this; those on Salvage itself run once.
struct SalvagePanel : Salvage, testing::WithParamInterface<Panel> {};

}  // namespace

TEST_P(SalvagePanel, takesExactlyTheChosenThingOnce) {
    const Panel& panel = GetParam();
    open(panel.tab);
    press(panel.command);
    EXPECT_EQ(traffic.count(panel.command), 0u) << "nothing is chosen";

    chooseFirst();
    const std::size_t before = things();
    server.tell(std::string("refuse ") + panel.command + " mall_buy_object_diamond");
    press(panel.command);
    EXPECT_EQ(things(), before);

    // The refusal held for one request only. The choice must have stayed in the slot, since
    // nothing is chosen anew here.
    press(panel.command);
    EXPECT_TRUE(traffic.last(panel.command).fields[panel.field].isNumber());
    EXPECT_EQ(things(), before - 1);
    // The sorted list is kept beside the heroes and must lose the same one.
    EXPECT_EQ(cardModeData.cardSortAry.size(), cardModeData.roleCardList.size());
    closePopUps();
    EXPECT_TRUE(shows("public_jiawuping"));
    press(panel.command);
    // The refused and the accepted request make two; the press on the emptied slot adds none.
    EXPECT_EQ(traffic.count(panel.command), 2u);
    expectSameAfterFreshLogin();
}

TEST_P(SalvagePanel, theThingGoesEvenWhenTheWindowHasClosed) {
    open(GetParam().tab);
    chooseFirst();
    const std::size_t before = things();
    // The reply comes after the window is gone, so the models must be updated without any view's
    // help.
    traffic.holdNext(GetParam().command);
    press(GetParam().command);
    display.closeAll();
    step();
    traffic.release();
    awaitReplies();
    EXPECT_EQ(things(), before - 1);
    closePopUps();
    expectSameAfterFreshLogin();
}

INSTANTIATE_TEST_SUITE_P(Kinds, SalvagePanel,
                         testing::Values(Panel{Text::heroes, "cardResolve", "cardUid"},
                                         Panel{Text::gear, "equipResolve", "equipUid"},
                                         Panel{Text::exclusiveGear, "equipExclusiveResolve", "equipUid"}));

TEST_F(Salvage, aSkillGivesWhatWasPreviewedForItsFee) {
    constexpr int everlight = 1800109;
    constexpr int page = 4020101;
    constexpr int ink = 4020102;
    onPlayer([](server::Player& player) { player.uniqueSkills[everlight] = 2; });
    signInAgain();
    // Leaves one skill on the client, so that the first one in the list is sure to be this one.
    std::erase_if(cardModeData.criSkillNew, [](const auto& skill) { return skill.first != everlight; });
    EXPECT_EQ(ResolveModeData::getSkillResolveMaterial(everlight),
              (AwardList{{ClintEnum::item, page, 40 + 5 + 10}, {ClintEnum::item, ink, 12 + 1 + 2}}));

    open(Text::manuals);
    chooseFirst();
    EXPECT_TRUE(shows("400"));
    // Only the client's count is changed; the server still has the real one. The fee of 400 is
    // missed by one.
    const std::int64_t diamonds = std::exchange(roleInfoModeData.diamond, 399);
    press("resolveSkill");
    EXPECT_TRUE(shows(Text::tooFewDiamonds));

    roleInfoModeData.diamond = 400;
    const std::int64_t pages = itemModeData.item[page];
    press("resolveSkill");
    EXPECT_EQ(traffic.last("resolveSkill").json(), R"({"criSkill":"1800109"})");
    EXPECT_EQ(itemModeData.item[page], pages + 55);
    // The server counts from its own balance, so the result is the old count less 400 and not
    // zero.
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - 400);
    EXPECT_TRUE(cardModeData.criSkillNew.empty());
    closePopUps();
    EXPECT_FALSE(shows("400"));
    press("resolveSkill");
    EXPECT_EQ(traffic.count("resolveSkill"), 1u);
}

TEST_F(Salvage, allWhiteHeroesGoAfterTwoQuestions) {
    // One level short of the limit, changed on the client alone; the next sign-in replaces it.
    vipModeData.vipLv = systemNumber(SystemRow::salvageAllVip) - 1;
    open(Text::heroes);
    EXPECT_FALSE(shows("btn_yijianfenjie"));

    onPlayer([](server::Player& player) { player.totalPay = 100000; });
    signInAgain();
    open(Text::heroes);
    chooseFirst();
    press(pictureWith("/en/btn_yijianfenjie"));
    const int white = resolveModeData.canResolveWhite15;
    ASSERT_GT(white, 0);
    // Each white hero gives 20 coins, so three of them would announce 60.
    EXPECT_TRUE(shows(textWith("Summon coins gained: " + std::to_string(white * 20))));
    press(Text::confirm);
    // Going back at the second question must send nothing, although the first was confirmed.
    press(Text::back);
    EXPECT_EQ(traffic.count("onekeyResolveWhiteCard"), 0u);

    const std::size_t before = things();
    press("btn_yijianfenjie");
    press(Text::confirm);
    press(Text::confirm);
    EXPECT_EQ(things(), before - white);
    closePopUps();
    EXPECT_TRUE(shows("public_jiawuping"));
    expectSameAfterFreshLogin();
}
