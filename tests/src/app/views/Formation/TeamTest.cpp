/*
 * Drives the team screen with presses, swipes and quick taps: choosing heroes, changing places,
 * gear, seals and assists, and the panels for attributes and mastery. The fixture opens the screen
 * for a veteran; where another team is needed, keepOnly changes the player on the server and signs
 * in again. What is checked is the shown text, the chosen position and the arrays of the client's
 * data, and the requests that went out, often with their exact fields.
 */
#include "server/Player.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/Columns.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/GuideRegister.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/EquipText.h"
#include "src/enum/text/FormationText.h"
#include "tests/client/ClientHarness.h"

class CardFateAssistView;
class CardUpNode;
class SearchEquipNode;

namespace {

constexpr Vec2 onHero{320, 700};

struct TeamTest : VeteranTest {
    TeamTest() { press("btn_mainZhenrong"); }

    // Positions count from one, the team array from zero, and a zero in it is an empty place. The
    // misfits are undressed last, when team and level are settled. The client learns of all this
    // from the new sign-in, after which the team screen has to be opened again.
    void keepOnly(std::set<int> positions, int level = 60) {
        onPlayer([&](server::Player& player) {
            for (int position = 1; position <= 6; ++position) {
                if (!positions.contains(position)) player.team[position - 1] = 0;
            }
            player.level = level;
            player.undressMisfits();
        });
        signInAgain();
        press("btn_mainZhenrong");
    }
    void expectPointsShown() {
        // The figures are worked out from the client's data and then looked for on the screen, so
        // a label that was not redrawn is found out. A hero must be chosen, for the pointer is
        // dereferenced.
        for (const Attribute& points : HeroGrowth::points(*cardModeData.chosenHero()))
            EXPECT_TRUE(shows(points.valueText())) << points.name();
    }
    void swipe(float way) { drag(onHero, onHero + Vec2{way, 0}); }
};

}  // namespace

TEST_F(TeamTest, aLongSwipeGoesToTheNextHeroAndAShortOneIsATap) {
    keepOnly({2, 4, 5});
    ASSERT_EQ(cardModeData.choose, 2);
    // Heroes stand at 2, 4 and 5. A way of -79 is too short and stays at 2; -81 goes to 4 over the
    // empty 3; -250 moves one hero, too, to 5; -81 goes round the end to 2; 81 goes back to 5; 6
    // changes nothing. None of them opens a view.
    for (auto [way, position] : {std::pair{-79, 2}, {-81, 4}, {-250, 5}, {-81, 2}, {81, 5}, {6, 5}}) {
        swipe(static_cast<float>(way));
        EXPECT_EQ(cardModeData.choose, position) << way;
        EXPECT_EQ(display.viewCount(), 1u);
    }
    // Four sideways still counts as a tap, however far the finger went the other way.
    drag(onHero, onHero + Vec2{4, 150});
    EXPECT_TRUE(display.isOpen<CardUpNode>());
}

TEST_F(TeamTest, aSkillLeadsToItsTab) {
    press(ofClass<SkillIcon>().nth(2));
    EXPECT_TRUE(shows(textWith("Chance to succeed")));
    display.closeView();
    press(ofClass<SkillIcon>().nth(4));
    EXPECT_TRUE(shows(textWith("Unique skill +")));
    EXPECT_EQ(display.viewCount(), 2u);
}

TEST_F(TeamTest, theOpenAttributesKeepAllElseFromTouches) {
    EXPECT_FALSE(shows(Text::pierce));
    press("attributes");
    // The same place is touched twice. While the panel moves the tap has no effect; a second later
    // it closes the panel. Nothing beneath opens either time.
    press(Vec2{65, 445});
    EXPECT_TRUE(shows(Text::tapToGoOn)) << "a tap while the panel moves";
    pass(1);
    EXPECT_TRUE(shows(Text::pierce));
    press(Vec2{65, 445});
    pass(1);
    EXPECT_EQ(display.viewCount(), 1u);
    EXPECT_FALSE(shows(Text::pierce));
}

// The button that upgrades all gear lies behind the open panel. The second tap reaches it where the panel
// has slid down already, while the place of the first is still covered.
TEST_F(TeamTest, whoTapsTheAttributesAwayUpgradesNoGear) {
    const Vec2 button = middle(*Target(Text::levelAllGear).find());
    press("attributes");
    pass(1);
    tremble(button - Vec2{0, 28}, 0.05);
    wait(0.2);
    tremble(button + Vec2{0, 10}, 0.05);
    EXPECT_FALSE(shows(Text::tapToGoOn));
    EXPECT_EQ(traffic.count("equipAllLvUp"), 0u);
    // A press at the same place once the panel is gone does upgrade the gear, so the zero above
    // did not come from missing the button.
    pass(0.6);
    press(button);
    EXPECT_EQ(traffic.count("equipAllLvUp"), 1u);
}

TEST_F(TeamTest, whoGoesOnTappingTheAttributesClosesThemAgain) {
    const Vec2 panel = middle(*Target("attributes").find());
    press(panel);
    // Ten taps are the limit; a panel that kept opening again would end the loop still open and
    // fail the check.
    for (int taps = 0; taps < 10 && shows(Text::tapToGoOn); ++taps) {
        tremble(panel, 0.08);
        wait(0.15);
    }
    EXPECT_FALSE(shows(Text::tapToGoOn));
}

TEST_F(TeamTest, theLastHeroCanLeaveAndAnyPlaceCanBeFilled) {
    keepOnly({1}, 1);
    press(Text::changeHero);
    press(Text::remove);
    EXPECT_EQ(traffic.last("exchangeCardListAll").json(), R"({"pList":[0,0,0,0,0,0]})");
    // With no hero in the chosen place these four have nothing to work on and open no view.
    for (int button : {Text::trainHero, Text::skins, Text::seals, Text::levelAllGear}) press(button);
    EXPECT_EQ(display.viewCount(), 1u);
    press(Text::equipAll);
    EXPECT_EQ(traffic.last("oneKeyEquip").reply["code"].text(), "success");

    for (const char* position : {"position5", "position3"}) {
        press(position);
        EXPECT_TRUE(GuideRegister::btn("changeBtn"));
        press(Text::putInTeam);
    }
    EXPECT_EQ(cardModeData.battleAryNum(), 2);
    EXPECT_EQ(cardModeData.choose, 5);
    // The level limits the number of heroes, not which places they take. Two are in the team, so
    // the empty first place names the level that opens the third.
    press("position1");
    EXPECT_TRUE(shows(text(Text::opensAtLevel, JsonManager::moudel(column(Unlock::teamPlace, 3)))));
    // The guide finds its controls by these keys, so they must be registered on a screen that
    // began without a hero.
    for (const char* key : {"xiulian", "nillFormationCard", "changeEquip"})
        EXPECT_TRUE(GuideRegister::btn(key)) << key;
}

TEST_F(TeamTest, aRefusedExchangeKeepsTheFirstFrameChosen) {
    auto before = cardModeData.cardBattleAry;
    press(Text::lineUp);
    press("frame2");
    server.tell("refuse exchangeCard common_game_praram");
    press("frame3");
    // The refused exchange leaves frame2 chosen, so this press pairs it with frame5; the request
    // counts from zero, hence 1 and 4. After the success the choice is gone, and frame1 merely
    // starts a new one: two requests in all.
    press("frame5");
    EXPECT_EQ(traffic.last("exchangeCard").json(), R"({"newPos":4,"oldPos":1})");
    std::swap(before[1], before[4]);
    EXPECT_EQ(cardModeData.cardBattleAry, before);
    press("frame1");
    EXPECT_EQ(traffic.count("exchangeCard"), 2u);
    expectSameAfterFreshLogin();
}

TEST_F(TeamTest, gearThatIsAtThePlayersLevelIsNotSentAgain) {
    press(Text::levelAllGear);
    EXPECT_EQ(traffic.last("equipAllLvUp").fields["equips"].size(), 6u);
    press(Text::levelAllGear);
    EXPECT_TRUE(shows(Text::noHigherLevel));
    EXPECT_EQ(traffic.count("equipAllLvUp"), 1u);
    press(Text::equipAll);
    // Unlike the upgrade, this request goes out even with nothing better to put on, and its list
    // is empty.
    EXPECT_EQ(traffic.last("oneKeyEquip").json(), R"({"equips":{},"heroPos":1})");
}

TEST_F(TeamTest, anEmptySlotWithoutAPieceLeadsToWhereOneIsFound) {
    enterAsNewcomer();
    press("btn_mainZhenrong");
    press("slot2");
    EXPECT_TRUE(display.isOpen<SearchEquipNode>());
    EXPECT_TRUE(shows(Text::go));
}

TEST_F(TeamTest, aSlotLeadsToThePieceOfTheChosenPosition) {
    // A reference, so that it shows the changes below; the number of the piece is copied before it
    // is taken off.
    const auto& worn = equipModeData.equipBattleAry[3].pos;
    const std::int64_t piece = worn[2];
    press("position3");
    press("slot2");
    press(Text::changeHero);
    scrollTo(Text::takeOff);
    press(Text::takeOff);
    EXPECT_EQ(traffic.last("equipBattleAryXie").json(),
              R"({"pos":3,"uniqid":)" + std::to_string(piece) + "}");
    EXPECT_EQ(worn[2], 0);
    expectPointsShown();

    press("slot2");
    press(Text::putOn);
    EXPECT_NE(worn[2], 0);
    EXPECT_EQ(display.viewCount(), 1u);
    expectPointsShown();
}

TEST_F(TeamTest, aSealThatIsTakenOffShowsWithoutNewsOfThePower) {
    press("position2");
    const Attributes before = HeroGrowth::points(*cardModeData.chosenHero());
    press(Text::seals);
    Value slot = tableRow("bloodPosition", 1);
    press(
        Vec2{static_cast<float>(slot["positionX"].number()), static_cast<float>(slot["positionY"].number())});
    press(Text::changeHero);
    // The reply loses its points, so the client has to work the new figures out for itself.
    traffic.changeNext("bloodBattleAryXie", [](Record& reply) { reply.set("points", {}); });
    press(Text::remove);
    press(Text::back);
    ASSERT_EQ(display.viewCount(), 1u);
    // If the seal had changed nothing, the old figures would pass the last check.
    ASSERT_NE(HeroGrowth::points(*cardModeData.chosenHero()), before);
    expectPointsShown();
}

TEST_F(TeamTest, anAssistIsTrainedOrTakenOut) {
    std::int64_t second = roleFateModeData.fataAssiset.at(2);
    display.pushView<CardFateAssistView>();
    press("assist2");
    EXPECT_TRUE(shows(Text::fatesWithTeam));
    press(Text::changeHero);
    scrollTo(Text::remove);
    press(Text::remove);
    EXPECT_EQ(traffic.last("assistList").json(),
              R"({"cardUid":")" + std::to_string(second) + R"(","pos":2})");
    EXPECT_FALSE(shows(Text::fatesWithTeam));
    // The chosen place is empty now, so the button leads nowhere; with assist1 chosen it leads to
    // the hero's training.
    press(Text::trainHero);
    EXPECT_TRUE(display.isOpen<CardFateAssistView>());

    press("assist1");
    press(Text::trainHero);
    EXPECT_FALSE(display.isOpen<CardFateAssistView>());
    EXPECT_TRUE(display.isOpen<CardUpNode>());
}

TEST_F(TeamTest, theMasteryMeasuresAgainstTheNextTier) {
    for (auto [level, progress, atEnd] : {std::tuple{37, "37/40", false}, {100, "100/100", true}}) {
        onPlayer([level = level](server::Player& player) {
            for (std::int64_t uid : player.team) player.hero(uid).level = level;
        });
        // With all six positions nobody leaves. The call is needed for its sign-in, which brings
        // the heroes' new levels to the client.
        keepOnly({1, 2, 3, 4, 5, 6});
        press(pictureWith("zr_enhance"));
        EXPECT_EQ(Target(progress).all().size(), 6u);
        EXPECT_EQ(shows(Text::highestMasteryReached), atEnd);
    }
}
