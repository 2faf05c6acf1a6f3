// The summon shows and the logos: their rows in the test of every screen, and their course.
#include "OlderScreenTest.h"
#include "src/earlier/screens/logo/LogoScene.h"
#include "src/earlier/screens/logo/LogoView.h"
#include "src/earlier/screens/summon/s_drawSpecial.h"
#include "src/earlier/screens/summon/s_drawTen.h"
#include "src/earlier/screens/summon/s_newPetShow.h"

namespace earlier {

namespace {

using Drops = std::vector<SummonShow::Drop>;

constexpr SummonShow::Drop common{10007, 7};
constexpr SummonShow::Drop rare{10006, 6};
// How long the tests let the opening effect run before they tap or look.
constexpr double effectSeconds = 1.3;
// A tap here meets none of the buttons, so it counts for the show itself.
constexpr Vec2 nowhere{20, 1100};

// The screen is put up first and filled afterwards, since setData works on the node that the
// switcher returns.
s_newPetShow* summonOne(OlderScreenTest& test, SummonShow::Drop drop, int type) {
    auto* screen = test.scenes.showCCSView<s_newPetShow>(test.town->tips, {.force = true});
    screen->setData(drop, type);
    return screen;
}

s_drawTen* summonTen(OlderScreenTest& test, Drops drops) {
    auto* screen = test.scenes.showCCSView<s_drawTen>(test.town->tips);
    screen->setData(std::move(drops), SummonShow::Senior);
    return screen;
}

const ScreenRow rows[] = {
    {"summonBasic", [](OlderScreenTest& test, Node*) { summonOne(test, common, SummonShow::Basic); }, 2},
    {"summonMedium", [](OlderScreenTest& test, Node*) { summonOne(test, common, SummonShow::Medium); }, 2},
    {"summonSenior", [](OlderScreenTest& test, Node*) { summonOne(test, common, SummonShow::Senior); }, 2},
    {"summonPlain", [](OlderScreenTest& test, Node*) { summonOne(test, rare, SummonShow::Plain); }, 2},
    {"summonRare",
     [](OlderScreenTest& test, Node*) {
         // This row lets the effect run out within its own setup, so the picture starts from a
         // later moment than in the rows above.
         summonOne(test, rare, SummonShow::Medium);
         test.wait(effectSeconds);
     },
     2},
    {"summonTen",
     [](OlderScreenTest& test, Node*) {
         // Every second drop, from the first on, becomes 10010: six of the twelve, with the other
         // six left at 10007. All keep the pet ID 7.
         Drops drops(12, common);
         for (std::size_t i = 0; i < drops.size(); i += 2) drops[i].objectID = 10010;
         summonTen(test, drops);
     },
     12},
    {"logo", [](OlderScreenTest&, Node* parent) { parent->add<LogoView>(Value()); }, 2},
};

using Summon = OlderScreenTest;

// Each case sets what the player holds, opens the show and looks for the cost. Three medium
// tickets give x1 beside the count 3, while none give x100 beside the 777 diamonds. For the senior
// kind a count of 14 gives x140 and the certain prize, and 15 gives x280 and a chance.
TEST_F(Summon, theCostIsThatOfTheNextSummonOfItsKind) {
    self.role->diamond = 777;
    const struct {
        int type;
        int tickets;
        int seniorCount;
        Texts shown;
    } cases[] = {
        {SummonShow::Basic, 0, 0, {"x1", "（拥有：0）", "item_zhaohuan_4_b"}},
        {SummonShow::Medium, 3, 0, {"x1", "（拥有：3）", "item_zhaohuan_3_b", "10"}},
        {SummonShow::Medium, 0, 0, {"x100", "（拥有：777）", "public_005"}},
        {SummonShow::Senior, 0, 14, {"x140", "下次必然抽到橙色精灵"}},
        {SummonShow::Senior, 0, 15, {"x280", "下次抽到橙色精灵的概率x1"}},
    };
    for (const auto& [type, tickets, seniorCount, shown] : cases) {
        // Set in each case, also to 0, so that the three tickets of the second case do not last
        // into the third.
        items.held[ITEM_MEDIUM_CALL] = tickets;
        self.draws = Record{{"seniorCount", seniorCount}};
        s_newPetShow* screen = summonOne(*this, common, type);
        wait(effectSeconds + 0.3);
        for (const std::string& text : shown) expect(text);
        // Without this the texts of one case would still be there for the next to find.
        screen->remove();
    }
    // Empty pieces are kept, also the one behind the last separator: four pieces from three
    // semicolons.
    EXPECT_EQ(s_newPetShow::stringToTable("1;;2;", ";"), (Texts{"1", "", "2", ""}));
}

// The first tap leaves the spotlight with the pet's colour name and without the confirm button,
// and the second takes the spotlight away. The reference tells at the end that the screen is gone,
// which a plain pointer could not.
TEST_F(Summon, aRarePetHasItsSpotlightBeforeTheButtons) {
    pets.own(rare.petID, rare.objectID);
    NodeRef<s_newPetShow> screen = summonOne(*this, rare, SummonShow::Basic);
    screen->setDelegate({[] { noteCall("onceAgain"); }, [] { noteCall("onButtonClose"); }});
    wait(effectSeconds);
    tap(nowhere);
    wait(0.6);
    expect("红色精灵");
    EXPECT_FALSE(findText("确定"));
    tap(nowhere);
    wait(0.6);
    EXPECT_FALSE(find<s_drawSpecial>());

    // Drops the calls noted so far, so that the list below begins with the details button. It
    // holds the pet ID 6 and then the second delegate alone: confirming does not summon once
    // again.
    takeCalls();
    tap("详情");
    ASSERT_TRUE(find<l_DetailedInfo>());
    find<l_DetailedInfo>()->remove();
    tap("确定");
    EXPECT_EQ(takeCalls(), (Texts{"initWithData 6 2", "onButtonClose"}));
    EXPECT_FALSE(screen);
}

// The tap at the very start must be ignored. After the effect there is neither spotlight nor
// confirm button, although the drop is the rare one, and a tap then closes the show.
TEST_F(Summon, aPlainShowClosesAtATapOnceItHasSettled) {
    NodeRef<s_newPetShow> screen = summonOne(*this, rare, SummonShow::Plain);
    tap(nowhere);
    wait(effectSeconds);
    EXPECT_TRUE(screen && !find<s_drawSpecial>() && !findText("确定"));
    tap(nowhere);
    EXPECT_FALSE(screen);
    EXPECT_TRUE(reachesTown());
}

// The common pet lands by itself, and the early tap skips nothing. The second stays out until its
// spotlight is tapped away, the third until its spotlight is removed. The slots count from 1, so
// with three drops there is no pet_4.
TEST_F(Summon, tenWaitForEachRareOneAndEndWithTheirList) {
    NodeRef<s_drawTen> screen = summonTen(*this, {common, rare, rare});
    tap(nowhere);
    wait(3);
    expect("bg_curse_03.jpg");
    EXPECT_TRUE(findName("pet_1") && !findName("pet_2"));
    tap(nowhere);
    wait(2);
    EXPECT_TRUE(findName("pet_2") && !findName("pet_3"));
    // A spotlight that somebody takes away hands back all the same.
    ASSERT_TRUE(find<s_drawSpecial>());
    find<s_drawSpecial>()->remove();
    wait(0.6);
    EXPECT_TRUE(findName("pet_3") && !findName("pet_4") && findName("clickContinueNode"));
    tap(nowhere);
    EXPECT_FALSE(screen);
}

TEST_F(Summon, aRarePetFliesIntoItsSlot) {
    s_drawTen* screen = summonTen(*this, {rare});
    wait(1.2);
    Node* pet = find<s_drawSpecial>()->getUI("petSprite");
    // The flying picture is deleted when it lands, so the loop needs a reference that turns empty.
    const NodeRef<Node> flying = pet;
    Vec2 last;
    EXPECT_TRUE(findName("nameTitleNode"));
    tap(nowhere);
    EXPECT_FALSE(findName("nameTitleNode")) << "it would lie across the slots";
    // The position is read before each step, so `last` holds the place in the frame before the
    // landing. The limit of 60 frames ends the loop if the pet never arrives.
    for (int frame = 0; frame < 60 && flying; ++frame, step()) last = pet->worldPosition();
    const Vec2 slot = screen->getUI("pet_1")->worldPosition();
    EXPECT_LT(std::hypot(last.x - slot.x, last.y - slot.y), 50) << "a frame before it lands";
}

TEST_F(Summon, aSpotlightOutlivesItsOpener) {
    s_drawTen* screen = summonTen(*this, {rare});
    wait(1.2);
    // The opener goes while its spotlight is still up; the tap must then close the spotlight with
    // nobody left to hand back to.
    screen->remove();
    tap(nowhere);
    wait(1);
    EXPECT_TRUE(reachesTown());
}

TEST_F(Summon, withoutLayoutsEffectsAndComponentsTheSceneIsNotLeftDeaf) {
    // A lone brace is no complete JSON, so none of the three screens gets a layout.
    for (const char* name : {"s_newPetShow", "s_drawSpecial", "s_drawTen"})
        folder.write("res/ccs/" + std::string(name) + ".json", "{");
    Armature::make = nullptr;
    provideComponents(false);
    summonOne(*this, rare, SummonShow::Senior);
    // One tap for the spotlight and one for the show behind it, each after a second.
    for (int screens = 0; screens < 2; ++screens) {
        wait(1);
        tap(nowhere);
    }
    summonTen(*this, {rare});
    for (int screens = 0; screens < 2; ++screens) {
        wait(1);
        tap(nowhere);
    }
    EXPECT_TRUE(reachesTown());
    // The missing node has to be reported on the console and not passed over in silence.
    EXPECT_GT(console.count("lacks the node Button_right"), 0u);
}

using Logos = OlderScreenTest;

TEST_F(Logos, leadToTheLoginAfterFourSecondsEach) {
    const std::pair<Value, double> cases[] = {
        {{}, 4}, {Record{{"skip", true}}, 4}, {Record{{"skip", false}}, 8}};
    for (const auto& [data, seconds] : cases) {
        // The case before ended in the login scene, so the name is set back.
        scenes.scene = "LogoScene";
        show<LogoScene>(data)->addEvt("tick", [](Context::Event&) { noteCall("tick"); });
        wait(seconds - 0.1);
        EXPECT_EQ(scenes.scene, "LogoScene");
        EXPECT_TRUE(find<LogoView>()->loadStarted());
        wait(0.2);
        EXPECT_EQ(scenes.scene, SceneSwitcher::loginScene);
    }
    // Each of the three scenes has added a listener for this event. One call shows that the first
    // two listeners went with their scenes.
    context.dispatchEvt({"tick"});
    EXPECT_EQ(takeCalls(), Texts{"tick"}) << "of the last scene alone";
}

}  // namespace

// The prefix keeps these rows apart from other sets of the same suite. Each test is named after
// its printed row, so the names must be unique and hold only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Summon, EveryScreen, testing::ValuesIn(rows), testing::PrintToStringParamName());

}  // namespace earlier
