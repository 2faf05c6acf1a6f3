/*
 * Checks the rules of single widgets, and of the texts and pictures they draw on, in an empty
 * English scene without a server. A test sets the models directly, puts a widget into the scene,
 * taps it or hands a made-up reply to gameModeData, and then reads back texts, colours, positions
 * and counters. Replies matter because several widgets look at the models again when one arrives,
 * without being told to. Time is moved by a clock that the test holds, apart from the frames that
 * wait() lets pass.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Clock.h"
#include "engine/data/Files.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/app/widgets/ClockLabel.h"
#include "src/app/widgets/CountStepper.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/NeedRow.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/app/widgets/SkillRow.h"
#include "src/app/widgets/TriesLine.h"
#include "src/data/Attribute.h"
#include "src/data/GameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/display/TabCtrl.h"
#include "tests/game/GameHarness.h"

namespace {

// Each test gets its own harness and scene, so what it changes in the models is set up by itself.
struct WidgetTest : testing::Test, GameHarness {
    WidgetTest() : GameHarness("en") {}
    template <class T, class... Arguments>
    T* put(Arguments&&... arguments) {
        // The widget lands at (320, 568), and tests that tap a widget by position rely on that
        // point.
        return addPlaced(scene, std::make_unique<T>(std::forward<Arguments>(arguments)...), {320, 568});
    }

    // Initialised after the GameHarness base, which show() needs.
    Node* scene = show<Scene>("widgets");
};

TEST_F(WidgetTest, aRedDotAsksAtOnceAndAfterEveryReply) {
    bool waiting = true;
    auto* dot = scene->add<RedDotNode>([&] { return waiting; });
    EXPECT_TRUE(dot->visible());
    waiting = false;
    // Changing the condition alone does not redraw the dot; a reply does, whatever its "mod" says.
    gameModeData.parstServer(Record{{"mod", "any"}});
    EXPECT_FALSE(dot->visible());
}

TEST_F(WidgetTest, anEmptySlotKeepsItsPlaceAndEquipmentCountsOnlyWhenAsked) {
    AwardList rewards{{ClintEnum::item, ClintEnum::gold, 7}, {}, {ClintEnum::equip, 60012, 9}};
    // Three slots 75 apart, centred on 320, stand at 245, 320 and 395. The blank one has no icon
    // but still counts, or the outer two would move closer together.
    RewardRow* row = addRewards(scene, rewards, {320, 568}, {.pitch = 75, .centred = true});
    EXPECT_EQ(row->icons()[0]->worldPosition().x, 245);
    EXPECT_EQ(row->icons()[1], nullptr);
    EXPECT_EQ(row->icons()[2]->worldPosition().x, 395);
    EXPECT_TRUE(findText("7"));
    EXPECT_FALSE(findText("9"));
    // The first row is still in the scene and shows no 9, so the 9 found now comes from this one.
    addRewards(scene, rewards, {}, {.count = RewardCount::OnItemsAndEquipment});
    EXPECT_TRUE(findText("9"));
}

TEST_F(WidgetTest, theNamesOfNeighbouringIconsDoNotMeet) {
    AwardList rewards;
    for (const Value& item : JsonManager::getJson("item"))
        rewards.push({ClintEnum::item, item["id"].integer(), 1});
    // Takes the whole item table, so a new item with a long name is caught here. Icons are 100
    // apart and a label may be 94 wide, which leaves 6 between neighbours.
    addRewards(scene, rewards, {}, {.pitch = 100, .scale = 1, .names = true});
    for (const Label* label : findAll<Label>()) {
        EXPECT_LE(label->size().width * label->scaleX(), 94) << label->text();
        EXPECT_LE(label->size().height * label->scaleY(), 48) << label->text();
    }
}

TEST_F(WidgetTest, aClaimShowsOneThingForEachState) {
    int claims = 0;
    auto* claim = put<ClaimControl>([&] { ++claims; });
    claim->notYetGo(nullptr);
    // The second case is claimed without being earned and still shows "go", so earned is decided
    // first.
    for (auto [earned, claimed, shown] : {std::tuple{false, false, Text::go},
                                          {false, true, Text::go},
                                          {true, true, Text::claimed},
                                          {true, false, Text::claim}}) {
        claim->show(earned, claimed);
        // Compares the text of the whole screen, so a label left over from the state before would
        // fail.
        EXPECT_EQ(shownTexts(), text(shown) + "\n");
        // Taps in all four states, including "go" with its null handler; just the last may reach
        // the callback, hence one claim in the end.
        tap(Vec2{320, 568});
    }
    EXPECT_EQ(claims, 1);
}

TEST_F(WidgetTest, aStepperStaysWithinItsBounds) {
    auto* stepper = put<CountStepper>(13);
    // With bounds of 1 and 13 the count goes: 1 less one stays 1, plus ten is 11, plus ten would
    // be 21 and is held at 13, one more stays 13, less ten is 3, less ten would be -7 and is held
    // at 1.
    for (auto [button, count] : {std::pair{"shop_bottonReduce", 1},
                                 {"+10", 11},
                                 {"+10", 13},
                                 {"shop_bottonAdd", 13},
                                 {"-10", 3},
                                 {"-10", 1}}) {
        tap(button);
        EXPECT_EQ(stepper->count(), count) << button;
    }
    // With nothing to count the upper bound wins over the lower one, so the count is 0 and not 1.
    EXPECT_EQ(put<CountStepper>(0)->count(), 0);
}

TEST_F(WidgetTest, triesAreNotBoughtBeyondTheLimitNorWithoutDiamonds) {
    // One diamond less than the price of 50 below.
    roleInfoModeData.diamond = 49;
    auto* tries = put<TriesLine>("Tries", "buyFightTimes", nullptr);
    // In the first case both reasons apply, and the tip names the limit, so the limit is looked at
    // before the diamonds.
    for (auto [mayBuy, tip] : {std::pair{false, Text::noPurchasesLeft}, {true, Text::tooFewDiamonds}}) {
        tries->show("0", 50, mayBuy);
        tap("public_jiawuping");
        EXPECT_TRUE(findText(text(tip)));
        // No loading means that no command is under way: the refusal happened before anything was
        // sent.
        EXPECT_FALSE(display.isLoading());
    }
}

TEST_F(WidgetTest, aNeedIsRedOnlyWhenShort) {
    itemModeData.item = {{4020001, 3}};
    // With three held, a need for three is met exactly and a need for four is short by one.
    put<NeedRow>()->show(Prices{{4020001, 3}, {4020001, 4}});
    EXPECT_EQ(expect("3/3")->color(), COLOR_GREEN);
    EXPECT_EQ(expect("3/4")->color(), COLOR_RED_DEEP);
    addPrice(scene, {4020001, 5}, {}, {.redWhenShort = true});
    EXPECT_EQ(expect("5")->color(), COLOR_RED);

    // The reply raises the item to five. The widgets already on the screen must recolour
    // themselves, as show() is not called again.
    gameModeData.parstServer(Value::parse(R"({"mod": "any", "roleItem": {"x": {"4020001": 5}}})"));
    EXPECT_EQ(expect("5/4")->color(), COLOR_GREEN);
    EXPECT_EQ(expect("5")->color(), PriceStyle().color);
}

TEST_F(WidgetTest, aCountdownEndsOnceAndStaysAtZero) {
    ClockInHand device;
    int ends = 0;
    ClockLabel* clock = addClock(scene, "in ", 20, {});
    // This callback adds ten and the next one adds one. The final count of 1 therefore proves both
    // that the second countdown replaced the first and that it ended once.
    clock->countDown(3725, [&] { ends += 10; });
    EXPECT_EQ(clock->text(), "in 01:02:05");
    clock->countDown(2, [&] { ++ends; });
    // One second passes on the device while frames run for four, so one of the two seconds must
    // remain.
    device.advance(1);
    wait(4);
    EXPECT_EQ(clock->text(), "in 00:00:01") << "frames are no measure of time";
    // Far beyond the end, to see that the clock does not go below zero.
    device.advance(3600);
    wait(1);
    EXPECT_EQ(clock->text(), "in 00:00:00");
    EXPECT_EQ(ends, 1);
}

TEST_F(WidgetTest, tabPagesAreMadeOnceAndMayBeRefused) {
    std::vector<int> made;
    TabCtrl* tabs = addTabPages(scene, {50, 900}, {"a", "b", "c"}, [&](int tab) -> std::unique_ptr<Node> {
        // A null page refuses the tab: the choice stays where it was.
        if (tab == 2) return nullptr;
        made.push_back(tab);
        return std::make_unique<UILabel>("page " + std::to_string(tab));
    });
    for (const char* tab : {"b", "a", "b", "c"}) tap(tab);
    // Page 0 comes first although "b" was tapped first, so it was made along with the tabs. The
    // second tap on "b" makes nothing new.
    EXPECT_THAT(made, testing::ElementsAre(0, 1));
    EXPECT_EQ(tabs->choose(), 1);
    EXPECT_TRUE(findText("page 1"));
    EXPECT_FALSE(findText("page 0"));
}

TEST_F(WidgetTest, aBoxLabelShrinksForALongTextAndGrowsBackForAShortOne) {
    BoxLabel* label =
        addBoxText(scene, "Win five fights in the arena on three days in a row", 22, {0, 0, 170, 50});
    EXPECT_GT(label->lineCount(), 1);
    // The hundredth of a point allows for rounding in the scale.
    EXPECT_LE(label->size().width * label->scaleX(), 170.01f);
    EXPECT_LE(label->size().height * label->scaleY(), 50);
    label->show("Win");
    EXPECT_EQ(label->scaleX(), 1);
}

TEST_F(WidgetTest, skillsFollowTheSkinAndTheEvolution) {
    // Skill 1 has a fixed id and a random list, and the list's first entry is the one shown. A
    // zero, as in skill 2, means an empty slot.
    addRow("skin", {{"id", 1},
                    {"skill1", 1800101},
                    {"skill1Random", "1600801,16008003"},
                    {"skill2", 0},
                    {"skill3", 16008003}});
    auto* row = put<SkillRow>();
    // Evolution is one step short of opening the third skill, so slot 3 stays empty although the
    // skin names a skill for it. The stored level 4 is shown as 5.
    row->show({1, {4, 0, 0}, HeroGrowth::skillOpensAt(3) - 1, 1600809, 2});
    EXPECT_EQ(row->icon(1)->skillId, 1600801);
    EXPECT_EQ(row->icon(1)->skillLv, 5);
    EXPECT_EQ(row->icon(1)->skillRandomID.size(), 2u);
    EXPECT_FALSE(row->icon(2) || row->icon(3));
    EXPECT_EQ(row->icon(SkillRow::uniqueSlot)->position().x, 110);
    // No levels are given here; the slots must still be filled.
    row->show({1, {}, HeroGrowth::skillOpensAt(3)});
    EXPECT_TRUE(row->icon(3));

    // The text refers to a field of its own row. At level 4 it becomes 120 + 4 * 5 = 140.
    addRow("skill", {{"id", 1000001},
                     {"info_en", "Deals $skill&&1000001&&damagePer$%"},
                     {"damagePer", 120},
                     {"upDamagePer", 5}});
    EXPECT_EQ(skillDescription(1000001, 4), "Deals 140%");
    EXPECT_EQ(skillColor(4), LuaUtil::getColorByBasic(2));
    EXPECT_EQ(uniqueSkillColor(4), LuaUtil::getColorByBasic(1));
}

TEST_F(WidgetTest, percentDependsOnKindAndSource) {
    // Type 3 is blank and type 4 has no value, so both are left out and two attributes remain.
    // Values may be numbers or texts.
    Attributes seal = typedAttributes(Value::parse(
        R"({"type1": "hp", "value1": 300, "type2": "critRes", "value2": "2.5", "type3": "", "type4": "hit"})"));
    ASSERT_EQ(seal.size(), 2u);
    EXPECT_EQ(seal[0].valueText(), "300");
    EXPECT_EQ(seal[0].valueText(Percent::Always), "300%");
    // Here the sign comes from the kind of attribute, without Percent::Always. Both spellings of
    // the name lead to the same caption.
    EXPECT_EQ(seal[1].text(":+"), captionOf(ClintEnum::attributeText("cirtRes")) + "+2.5%");
    EXPECT_EQ(listedAttributes("hp", 5), (Attributes{{"hp", 5}}));
}

// Activities name their badges, backgrounds and figures in the server's replies.
TEST_F(WidgetTest, aServersTextLeadsToNoFileOutsideItsFolder) {
    // The picture must exist, or the refusals below would prove nothing.
    std::string whole = files.find("res/common/uiMain/main_bg.png");
    ASSERT_FALSE(whole.empty());
    for (const std::string& name :
         {whole, std::string("uiMain/../uiMain/main_bg.png"), std::string("uiMain\\main_bg.png")})
        EXPECT_FALSE(findGamePicture(name)) << name;

    auto* icon = put<ItemIcon>(ClintEnum::gold);
    icon->setDiscount("../../uiMain/main_bg");
    // A sprite 200 wide or more would mean that the background was loaded as the badge.
    for (const Sprite* sprite : findAll<Sprite>()) EXPECT_LT(sprite->size().width, 200);

    auto plays = [](const std::string& file) {
        // The temporary that owns the animation lives until the end of this full expression, so
        // the pointer from get() holds for the call.
        return SpineManager::setAnimation(SpineManager::create("res/commonNo/effect/" + file).get(), "play",
                                          false) > 0;
    };
    // The plain path plays, which shows that the effect exists and that the next line fails for
    // its detour.
    EXPECT_TRUE(plays("publicEffect/yinxiangzi"));
    EXPECT_FALSE(plays("card/../publicEffect/yinxiangzi"));
}

}  // namespace
