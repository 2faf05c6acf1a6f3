/*
 * Plays the tutorial in a fake town, on small step tables, with taps, waits, drops and level rises
 * as a player would cause them. A table must be written and the client database rebuilt before the
 * guide is set up. After that a step waits for its target to be registered, and a tap or nextStep
 * leads on to the next. The tests look at the current step, the list of steps, the id left at the
 * client, and whether touches still reach the town. Two broader tests run the whole real table and
 * random orders of moves.
 */
#include "OlderScreenTest.h"
#include "SourceRoot.h"
#include "engine/data/Random.h"
#include "engine/scene/Action.h"
#include "src/earlier/platform/ListView.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/guide/GuideFinger.h"
#include "src/earlier/screens/guide/GuideTalk.h"
#include "src/earlier/screens/guide/GuideTips.h"
#include "src/earlier/screens/summon/s_drawSpecial.h"
#include "src/earlier/screens/summon/s_newPetShow.h"
#include "src/earlier/screens/town/BtmView.h"
#include "src/earlier/widgets/PetComponents.h"

namespace earlier {

namespace {

using testing::ElementsAre;
using Ids = std::vector<std::int64_t>;

struct Guide : OlderScreenTest {
    // Takes a guide table in which a row is, unless it says otherwise, a finger step of level 1 on
    // the target "a", in a group of its own.
    void useTable(std::string_view json) {
        std::vector<Value> rows;
        for (const Value& given : Value::parse(json)) {
            // Every row is in a group of its own by default, as its groupID is its ID. A test
            // joins rows by giving the groupID itself.
            Record row{
                {"groupID", given["ID"]}, {"condType", 1}, {"condParam", 1}, {"UIID", 100}, {"name", "a"},
                {"dialogType", 0}};
            // The given columns are set last, so they replace the defaults: {"ID":2,"groupID":1}
            // becomes a second step in the group of row 1.
            for (const auto& [column, value] : given.members()) row.set(column, value);
            rows.push_back(row);
        }
        ASSERT_FALSE(rows.empty());
        writeFile(folder.path() + "/config/guide.json", Value::list(rows).toJson());
        // The database is built anew after the file is written, so that no row of an earlier table
        // is left in it. The calls noted on the way are dropped.
        g_clientDB = &database.emplace();
        takeCalls();
    }
    void begin(std::string_view json) {
        useTable(json);
        guide.setUp({});
    }
    Ids listed() const {
        Ids ids;
        for (const Value& row : guide.steps()) ids.push_back(row["ID"].integer());
        return ids;
    }
    Ids listAfterSetUp(std::string_view finished = "[]") {
        // Setting up again starts from a clean guide, so the list depends only on the player's
        // present state and the finished ids, not on steps inserted before.
        guide.uninstall();
        guide.setUp(Value::parse(finished));
        return listed();
    }
    Node* target(const std::string& name, Vec2 position = {300, 400}) {
        Node* node = place(town, std::make_unique<Node>(), position);
        // Registering can begin the waiting step at once, and steps that need no player may run
        // through within this call. State that a step depends on has to be set before.
        guide.registerTarget(name, node);
        return node;
    }

    // Everything that the table points at: the bottom bar, and a summon's close button.
    BtmView* addBar() {
        // The same five buttons are listed and open, so none of them is held back as locked.
        systems.BtmBtnInfo = {100, 500, 600, 1000, 700};
        systems.open = {100, 500, 600, 1000, 700};
        auto bar = std::make_unique<BtmView>();
        bar->moveType("in");
        return town->addChild(std::move(bar));
    }
    void summon(bool rare = false) {
        // At most one summon is open at a time, so random moves cannot pile them up.
        if (find<s_newPetShow>()) return;
        if (auto* screen = scenes.showCCSView<s_newPetShow>(town->tips))
            screen->setData({rare ? 10006 : 10007, 7});
    }
    // Does what the screen asks of a player, and gives the number of taps until the town is free again.
    int tapsToFreedom() {
        // Each round waits out the openings and then answers whatever is in front: dialogue before
        // finger, finger before the special draw, and that before the summon's close button. With
        // none of them left, the town must take touches. The result 1000 stands for being stuck
        // and is above every limit that the tests allow.
        for (int taps = 0; taps < 60; ++taps) {
            wait(2.5);
            discard(find<l_DetailedInfo>());  // a stand-in, which cannot be closed
            if (find<GuideTalk>())
                tap(screenCentre);
            else if (const Node* finger = find<GuideFinger>() ? findName("eft_ui_56") : nullptr)
                tap(finger->worldPosition());
            else if (find<s_drawSpecial>())
                tap(screenCentre);
            else if (find<s_newPetShow>())
                tap("Button_right");
            else
                return reachesTown() ? taps : 1000;
        }
        return 1000;
    }

    // Owns the database that g_clientDB points to, so it has to live as long as the fixture. A new
    // table replaces the object in place.
    std::optional<ClientDB> database;
};

TEST_F(Guide, listsTheLastTwoLevelsBehindAtMostOneOtherPart) {
    useTable(
        R"([{"ID":1}, {"ID":13,"condParam":13}, {"ID":14,"condParam":14,"UIID":0}, {"ID":15,"condParam":15},
        {"ID":16,"condParam":16}, {"ID":50,"condType":5,"condParam":30001}, {"ID":60,"condType":6},
        {"ID":70,"condType":7,"condParam":10004}, {"ID":2001,"condType":9,"UIID":0}, {"ID":2006,"condType":9}])");
    // At level 15 the rows for levels 14 and 15 count, 13 is too far back and 16 is still ahead.
    // Row 14 has no view, so it cannot be the entry and only 15 is listed.
    self.role->level = 15;
    EXPECT_EQ(listAfterSetUp(), Ids{15}) << "a group is entered at a step with a view";
    holies.fragments = {74112, 74113};
    // With another part in front, row 14 is no longer the entry and is listed too.
    EXPECT_EQ(listAfterSetUp(), (Ids{2001, 2006, 14, 15}));
    holies.fragments.push_back(74111);
    EXPECT_EQ(listAfterSetUp(), (Ids{2001, 14, 15}));
    pets.own(1, 10004);
    // Only one other part is taken: the pet's row pushes out the fragment rows, and the equipment
    // rows below push out the pet's.
    EXPECT_EQ(listAfterSetUp(), (Ids{70, 14, 15}));
    equips.owned = {30001};
    EXPECT_EQ(listAfterSetUp(), (Ids{50, 60, 14, 15}));
    // Finished ids may come as text or as numbers. 50 and 15 drop out, and 999, which no row has,
    // changes nothing.
    EXPECT_EQ(listAfterSetUp(R"(["50", 15, 999])"), (Ids{60, 14}));

    guide.uninstall();
    guide.setNewbie(true);
    // A newcomer gets row 1 alone, even though it is given as finished and the level is 15.
    guide.setUp(Value::parse("[1]"));
    EXPECT_EQ(listed(), Ids{1});
}

TEST_F(Guide, aCampsVariantDoesNotOutlastThePlayer) {
    self.role->newbieCamp = 2;
    begin(R"([{"ID":1, "chooseType":2, "name1":"b", "name2":"c"}])");
    EXPECT_EQ(guide.getStepData(1)["name"].text(), "b");
    // Camp 2 has taken the name from name1. For camp 1 the row's own name must be back, so the
    // variant may not stay behind in the step data.
    self.role->newbieCamp = 1;
    listAfterSetUp();
    EXPECT_EQ(guide.getStepData(1)["name"].text(), "a");
}

// Uses the table that is there from the start instead of one of its own. Two dialogues lead to a
// finger on the mall button.
TEST_F(Guide, leadsANewcomerThroughDialogueAndFingerToTheMall) {
    systems.BtmBtnInfo = {100, 500, 600, 1000, 700};
    systems.open = {700};
    guide.setNewbie(true);
    guide.setUp({});
    town->add<BtmView>();
    EXPECT_EQ(findAll<GuideTalk>().size(), 1u);
    EXPECT_TRUE(findText("欢迎来到灯岛！"));
    tap(screenCentre);
    EXPECT_TRUE(findText("先去召唤一位伙伴吧。"));
    tap(screenCentre);
    EXPECT_FALSE(find<GuideTalk>());
    // For a newcomer step 1 is reported as 1001 and step 2 below as 1002, while outside that mode
    // the plain id is reported.
    EXPECT_EQ(client.getGuideID(), 1001);
    client.setGudieID({});
    takeCalls();

    tap(findName("btn_5"));
    EXPECT_EQ(guide.getCurrentStep(), 2) << "nothing can be touched during the delay";
    wait(0.3);
    EXPECT_TRUE(findText("点击商城"));
    // With the finger on btn_5 any other button is covered by the mask, so this tap must open
    // nothing.
    tap(findName("btn_2"));
    EXPECT_THAT(takeCalls(), testing::IsEmpty());
    tap(findName("btn_5"));
    EXPECT_EQ(client.getGuideID(), 1002);
    EXPECT_THAT(takeCalls(), ElementsAre(R"(onChangeView mall ShopView {"from":"btm"})"));
    EXPECT_TRUE(reachesTown());
}

// Opening a view during the tap either registers the next target or replaces the bar, which
// registers btn1 again. In both cases the tap may finish step 1 only. With a new bar the finger
// must not come back for the finished step.
TEST_F(Guide, aTapEndsTheStepThatItHasMetAndNoneThatItBegins) {
    const char* steps = R"([{"ID":1, "name":"views.BtmView.btn1"}, {"ID":2, "groupID":1, "name":"buy"}])";
    for (bool bringsANewBar : {false, true}) {
        guide.uninstall();
        begin(steps);
        NodeRef<BtmView> bar = addBar();
        wait(2.5);
        town->opensView = [&] {
            if (!bringsANewBar) return void(target("buy"));
            discard(bar);
            bar = addBar();
        };
        tap(findName("btn_1"));
        EXPECT_EQ(client.getGuideID(), 1) << bringsANewBar;
        wait(2.5);
        EXPECT_EQ(find<GuideFinger>() != nullptr, !bringsANewBar);
        // The function refers to the local bar, so the town must forget it before the bar goes out
        // of scope.
        town->opensView = nullptr;
        discard(bar);
    }
}

// The whole table, each row after a step that waits: with its target there already, coming later, and
// on its way while the step begins.
TEST_F(Guide, everyStepOfTheTableLeadsOnWheneverItsTargetComes) {
    const Value table = Value::parse(*readFile(SIXFOLD_ROOT "/res/config/guide.json"));
    // Guards against a table that came out empty or cut short, with which the loop would pass
    // without testing anything.
    ASSERT_GT(table.size(), 10u);
    for (const Value& row : table) {
        // A target is either the close button of a summon or something on the bottom bar, so these
        // two screens are enough for the whole table.
        const bool ofSummon = row["name"].view() == "scene.s_newPetShow.btnClose";
        const auto bringTarget = [&] { ofSummon ? summon() : void(addBar()); };
        for (const char* order : {"early", "late", "moving"}) {
            SCOPED_TRACE(row["ID"].text() + " " + order);
            guide.uninstall();
            // Each run gets a new town, and the layer for tips has to be pointed at it because the
            // former one left with its town.
            town = show<FakeTown>();
            scenes.tipsLayer = town->tips;
            Record step(row);
            // The row's own condition is replaced by level 1, so that the guide lists it right
            // behind the waiting step, whatever it normally depends on.
            step.set("condType", 1).set("condParam", 1);
            begin("[" + Value(Record{{"ID", 1}, {"dialogType", 6}, {"name", "w"}}).toJson() + "," +
                  Value(step).toJson() + "]");
            target("w");

            if (order != std::string_view("late")) bringTarget();
            // Two seconds let the target settle. For the moving case the step begins after 1.4
            // seconds of a summon or 0.1 of a sliding bar, while the target is still on its way.
            wait(order == std::string_view("early") ? 2 : ofSummon ? 1.4 : 0.1);
            guide.nextStep();
            if (order == std::string_view("late")) bringTarget();
            ASSERT_LT(tapsToFreedom(), 5);
            if (!guide.isFinished()) tap("btn_1");  // the step of a fight is over when the player goes on
            EXPECT_TRUE(guide.isFinished());
        }
    }
}

// Drops, levels, summons and bars that come and go, under a finger that taps anywhere.
TEST_F(Guide, noOrderOfTapsLocksThePlayerIn) {
    constexpr int rounds = 12;
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        guide.uninstall();
        // Newcomers and others alternate, and the level runs through 1 to 7, so the rounds start
        // from different lists of steps.
        guide.setNewbie(round % 2 == 0);
        self.role->level = 1 + round % 7;
        guide.setUp({});
        NodeRef<BtmView> bar = addBar();
        for (int move = 0; move < 25; ++move) {
            wait(chance.integer(0, 4) * 0.2);
            switch (chance.integer(0, 7)) {
                case 0:
                    summon(chance.integer(0, 1) == 1);
                    break;
                case 1:
                    // The old bar slides out while its successor is already being added, so for a
                    // time both exist and both have registered the same names.
                    if (bar) bar->moveType("out");
                    bar = addBar();
                    break;
                case 2:
                    guide.onDropDataHandler(Value::parse(R"([{"id": 30001}, {"id": 10004}])"));
                    break;
                case 3:
                    guide.onLevelupHandler(Value::list({Record{{"level", ++self.role->level}}}));
                    break;
                case 4:
                    // Aims at one of five places 106 apart, up to 212 to either side of the bar's
                    // middle, because taps spread over the whole screen would seldom hit a button.
                    if (bar) tap(middle(*bar) + Vec2{static_cast<float>(chance.integer(-2, 2)) * 106, 0});
                    break;
                default:
                    tap(Vec2{static_cast<float>(chance.integer(0, 639)),
                             static_cast<float>(chance.integer(0, 1135))});
            }
        }
        // Being locked in gives 1000, so the limit of 60 only has to tell an end from none.
        EXPECT_LT(tapsToFreedom(), 60);
        discard(bar);
    }
}

TEST_F(Guide, theFingerIsGoneWhileItsTargetCannotBeTouched) {
    begin(R"([{"ID":1,"instruction":"Here"}])");
    auto* button = place(town, std::make_unique<PushButton>("ui/public/public_181.png"), {300, -50});
    guide.registerTarget("a", button);
    const auto shown = [&] {
        step();
        const bool pointed = findText("Here") != nullptr;
        // Finger and mask must agree at every moment. A mask without a finger would lock the
        // player out with nothing to tap.
        EXPECT_NE(pointed, reachesTown({20, 1100})) << "the mask goes with the finger";
        return pointed;
    };
    EXPECT_FALSE(shown()) << "below the screen";
    button->run(moveTo(0.1f, {300, 400}));
    wait(0.2);
    EXPECT_TRUE(shown());
    EXPECT_EQ(findName("eft_ui_56")->worldPosition(), (Vec2{300, 400}));
    button->setButtonEnabled(false);
    EXPECT_FALSE(shown());
    button->setButtonEnabled(true);
    button->setVisible(false);
    EXPECT_FALSE(shown());
    button->setVisible(true);
    Node* cover = place(town, std::make_unique<Node>(), {200, 300});
    // The cover reaches from 200 to 400 across and from 300 to 500 up, with the target at its
    // middle, and swallows the touches meant for it.
    cover->setSize(200, 200);
    swallowTouches(cover);
    EXPECT_FALSE(shown());
    cover->remove();
    EXPECT_TRUE(shown());
}

TEST_F(Guide, aSpotlightOverTheTargetIsAStepOfItsOwnOrNone) {
    begin(
        R"([{"ID":1,"name":"scene.s_drawSpecial","instruction":"look"},
            {"ID":2,"name":"scene.s_newPetShow.btnClose","instruction":"take"}])");
    for (int step : {1, 2}) {
        // Started at step 1, the special draw is lit as a step and shows "look". Started at step
        // 2, the draw still comes first and hides the close button, but no hint may appear until
        // it has been tapped away.
        guide.start(step);
        summon(true);
        wait(2.5);
        EXPECT_EQ(findText("look") != nullptr, step == 1);
        tap(screenCentre);
        wait(1);
        EXPECT_TRUE(findText("take"));
        tap("Button_right");
        EXPECT_TRUE(guide.isFinished());
        wait(0.5);
    }
}

TEST_F(Guide, aTapOnTheBarKeepsTheNextHint) {
    begin(
        R"([{"ID":1,"name":"views.BtmView.btn2","instruction":"first"},
            {"ID":2,"name":"views.BtmView.btn3","instruction":"second"},
            {"ID":3,"dialogType":8,"targetID":310}])");
    addBar();
    wait(0.6);
    // The tap finishes step 1 and step 2 begins within it, as its target is there already. The
    // change of view from the same tap must not sweep away the new hint.
    tap("btn_2");
    EXPECT_FALSE(findText("first"));
    EXPECT_TRUE(findText("second"));
    takeCalls();
    // The button's own view is asked for first and the tutorial's second. The other way round, the
    // button's view would end up on top.
    tap("btn_3");
    EXPECT_THAT(takeCalls(), ElementsAre(testing::StartsWith("onChangeView level"),
                                         testing::StartsWith("onChangeView equip")))
        << "the view that the tutorial opens stays";
}

TEST_F(Guide, aStepIsNotDoneWhileItsFingerOrDialogueHasGoneWithTheLastView) {
    begin(R"([{"ID":1,"instruction":"Here"}, {"ID":2,"dialogType":3,"station":[1],"dialogContent":"Hear"}])");
    target("a");
    for (int step : {1, 2}) {
        guide.start(step);
        // Clearing the tips takes the finger or dialogue away without the guide being told. The
        // next call must show the step again rather than count it as done, since the player has
        // not seen it through.
        town->tips->removeAllChildren();
        guide.nextStep();
        EXPECT_EQ(guide.getCurrentStep(), step);
        EXPECT_TRUE(findText(step == 1 ? "Here" : "Hear"));
    }
}

// A lesson whose button is gone or disabled lets a newly earned one go first, giving 70 and then
// 1. If the button is only covered, the old lesson keeps its turn, giving 1 and then 70.
TEST_F(Guide, aLessonWhoseButtonHasLeftOrIsDisabledWaitsBehindNewOnes) {
    for (const std::string state : {"gone", "disabled", "covered"}) {
        SCOPED_TRACE(state);
        guide.uninstall();
        town = show<FakeTown>();
        scenes.tipsLayer = town->tips;
        begin(R"([{"ID":1,"instruction":"old"},
                  {"ID":70,"condType":7,"condParam":10004,"name":"b","instruction":"new"}])");
        target("b", {100, 900});
        auto* button = place(town, std::make_unique<PushButton>("ui/public/public_181.png"), {300, 400});
        guide.registerTarget("a", button);
        step();
        EXPECT_TRUE(findText("old"));
        Node* cover = place(town, std::make_unique<Node>(), {200, 300});
        // The cover is there in every state but has no size unless the state is "covered", so
        // otherwise it catches no touch.
        swallowTouches(cover);
        if (state == "covered") cover->setSize(200, 200);
        if (state == "disabled") button->setButtonEnabled(false);
        if (state == "gone") button->remove();
        step();
        EXPECT_FALSE(findText("old"));

        guide.onDropDataHandler(Value::parse(R"([{"id":10004}])"));
        step();
        Ids done;
        const auto finish = [&](const char* lesson) {
            step();
            EXPECT_TRUE(findText(lesson));
            guide.nextStep();
            // The id is taken and cleared after each lesson, so a step that reports nothing would
            // show up as 0 and not as the id before it.
            done.push_back(client.getGuideID().value_or(0));
            client.setGudieID({});
        };
        if (state != "covered") finish("new");
        cover->remove();
        if (state == "gone")
            target("a");
        else
            button->setButtonEnabled(true);
        finish("old");
        if (state == "covered") finish("new");
        EXPECT_EQ(done, state == "covered" ? (Ids{1, 70}) : (Ids{70, 1}));
        EXPECT_TRUE(guide.isFinished());
    }
}

TEST_F(Guide, aLessonThatABattleBringsIsGivenOnceAndFromItsStart) {
    for (bool bringsItInTown : {false, true}) {
        guide.uninstall();
        begin(R"([{"ID":1,"dialogType":2}, {"ID":2,"dialogType":2,"keyStep":1}, {"ID":3},
                  {"ID":70,"condType":7,"condParam":10004}, {"ID":71,"condType":7}])");
        guide.start();
        // The same pet drops twice in one battle, and its lesson must still be listed only once.
        const Value drops = Value::parse(R"([{"id":10004}, {"id":10004}])");
        // Registering some other target stands for being back in town before the drops are told.
        // The order of lessons must be the same either way.
        if (bringsItInTown) guide.registerTarget("other", town);
        guide.onDropDataHandler(drops);
        target("a");
        for (int id : {70, 71, 3}) {
            EXPECT_EQ(guide.getStepData(guide.getCurrentStep())["ID"].integer(), id);
            guide.nextStep();
        }
        // The lesson is over, so a further drop of the same pet must not start it again.
        guide.onDropDataHandler(drops);
        EXPECT_TRUE(guide.isFinished());
    }
}

TEST_F(Guide, aLessonThatBeginsWithABattleIsNotCutByTheNext) {
    begin(R"([{"ID":1,"dialogType":2,"keyStep":1}, {"ID":2}, {"ID":40,"condType":4,"condParam":6},
              {"ID":20,"condParam":6,"dialogType":2,"keyStep":1}, {"ID":21,"condParam":6}])");
    guide.start();
    guide.onLevelupHandler(Value::parse(R"([{"level":6}])"));
    // The new lessons go behind the current step and push 2 to the end. Steps 20 and 21 stay
    // together, with 40 ahead of them and not between.
    EXPECT_EQ(listed(), (Ids{1, 40, 20, 21, 2}));
}

TEST_F(Guide, registeringTheCurrentTargetAgainOnlyMovesTheFinger) {
    begin(R"([{"ID":1,"dialogType":6,"name":"w"}, {"ID":2,"instruction":"Here"}, {"ID":3}])");
    target("w");
    guide.nextStep();
    target("a");
    // The mask has a hole around the target at 300, 400. A point 40 off in both directions is
    // inside it, one 60 to the side is not.
    EXPECT_TRUE(reachesTown({340, 440}));
    EXPECT_FALSE(reachesTown({360, 400}));

    // The step is already running, so a new place for its target may not report it, begin it again
    // or add a second hint. The hole moves along, and the old place is closed.
    target("a", {100, 900});
    EXPECT_EQ(guide.getCurrentStep(), 2);
    EXPECT_EQ(client.getGuideID(), 1);
    ASSERT_EQ(findAll<GuideTips>().size(), 1u);
    EXPECT_LT(middle(*find<GuideTips>()).y, 840);
    EXPECT_TRUE(reachesTown({100, 900}));
    EXPECT_FALSE(reachesTown({300, 400}));
}

TEST_F(Guide, aBandIsOpenAcrossTheScreen) {
    begin(R"([{"ID":1,"Special_effects":1}])");
    target("a");
    // The band is as wide as the screen: 330 to the side of the target and 75 above it is still
    // open, while 85 straight above it is closed.
    EXPECT_TRUE(reachesTown({630, 475}));
    EXPECT_FALSE(reachesTown({300, 485}));
}

TEST_F(Guide, touchComesBackWhenTheTargetGoesDuringTheDelay) {
    begin(R"([{"ID":1,"delay":1}])");
    // The mask for the delay is already up when the target leaves. Once the second is over there
    // is nothing to point at, so touch has to be given back.
    target("a")->remove();
    EXPECT_FALSE(reachesTown());
    wait(1);
    EXPECT_TRUE(reachesTown());
}

TEST_F(Guide, waitsForTheLevelAndAfterAPauseForTheTarget) {
    begin(R"([{"ID":1,"dialogType":6}, {"ID":2,"condParam":2,"name":"b"}])");
    target("a");
    // The event tells of level 2 while the role itself is still at level 1. Step 2 goes by the
    // role, so it may not begin even with its target present.
    guide.onLevelupHandler(Value::parse(R"([{"level":2}])"));
    guide.nextStep();
    Node* late = target("b");
    EXPECT_EQ(guide.getCurrentStep(), 1);
    late->remove();
    self.role->level = 2;
    guide.pause();
    // The role has the level now but the target is gone, so step 1 remains the current one until
    // "b" is registered again.
    guide.nextStep();
    EXPECT_EQ(guide.getCurrentStep(), 1);
    target("b");
    EXPECT_EQ(guide.getCurrentStep(), 2);
    guide.nextStep();
    EXPECT_TRUE(guide.isFinished());
}

TEST_F(Guide, aRewardDialogueClosesOnceItsRewardHasFlownOff) {
    begin(
        R"([{"ID":1,"dialogType":14,"targetID":45001,"station":[1,2],"petID":[10002,99999],"dialogContent":"x;y"},
              {"ID":2,"dialogType":14,"station":[1],"dialogContent":"alone"}])");
    target("a");
    tap(screenCentre);
    EXPECT_EQ(find<FakeIcon>()->item, 45001);
    // This tap comes while the reward is to be looked at. Had it counted, the dialogue would have
    // closed and "y" would be gone after the wait.
    tap(screenCentre);
    wait(2);
    EXPECT_TRUE(findText("y")) << "the tap within two seconds did nothing";
    tap(screenCentre);
    // A second tap while the reward flies off must not close anything twice. The next dialogue
    // comes between 0.5 and 0.8 seconds after the first tap.
    tap(screenCentre);
    wait(0.5);
    EXPECT_EQ(guide.getCurrentStep(), 1);
    wait(0.3);
    EXPECT_TRUE(findText("alone"));
    tap(screenCentre);
    EXPECT_TRUE(guide.isFinished());
    EXPECT_TRUE(reachesTown());
}

TEST_F(Guide, theTimeToLookAtARewardEndsWithTheTutorial) {
    begin(R"([{"ID":1,"dialogType":14,"targetID":45001,"station":[1,2],"dialogContent":"x;y"}])");
    target("a");
    tap(screenCentre);
    // The tutorial is taken away within the time for looking at the reward, and the block on
    // touches must end with it instead of waiting for a dialogue that is gone.
    guide.uninstall();
    EXPECT_TRUE(reachesTown());
}

TEST_F(Guide, aBarThatSlidesOutLeavesItsSuccessorsButtonsInPlace) {
    begin(R"([{"ID":1,"dialogType":6}, {"ID":2,"name":"views.BtmView.btn1","instruction":"Here"}])");
    target("a");
    systems.BtmBtnInfo = {100};
    sdk.openChat = true;
    // The first bar leaves while the second has registered the same names. Its departure may only
    // withdraw its own buttons, or step 2 would find no target, and the chat button must survive
    // as well.
    town->add<BtmView>()->moveType("out");
    town->add<BtmView>();
    wait(0.6);
    EXPECT_TRUE(chat.button);
    guide.nextStep();
    EXPECT_TRUE(findText("Here"));
}

TEST_F(Guide, theNextSummonKeepsItsCloseButtonWhenTheLastOneLeaves) {
    begin(R"([{"ID":1,"dialogType":6}, {"ID":2,"name":"scene.s_newPetShow.btnClose"}])");
    target("a");
    const auto summon = [this] {
        auto* screen = scenes.showCCSView<s_newPetShow>(town->tips);
        screen->setData({10007, 7});
        return screen;
    };
    // Summoning once more opens the next screen before the last one has gone. Both register the
    // close button under one name, and the later one must keep it.
    summon()->setDelegate({.onceAgain = [&] { summon(); }});
    wait(1.6);
    tap("Button_left");
    wait(1.6);
    guide.nextStep();
    ASSERT_EQ(guide.getCurrentStep(), 2);
    tap("Button_right");
    EXPECT_TRUE(guide.isFinished());
    wait(0.3);
    EXPECT_TRUE(reachesTown());
}

TEST_F(Guide, aContentScrollBringsItsPartToTheMiddle) {
    begin(R"([{"ID":1,"dialogType":5,"targetID":2}])");
    auto* list = town->add<ListView>(Rect{0, 0, 640, 1000});
    Node* content = list->addItem(list->newItem(std::make_unique<Node>()))->getContent();
    list->getItem(1)->setItemSize({640, 2000});
    Node* part = place(content, std::make_unique<Node>(), {0, -700});
    part->setName("equipList");
    list->reload();
    guide.registerTarget("a", list);
    // The named part inside the item is brought to the middle of the screen. The step needs no
    // player, so registering the list is enough to finish the tutorial.
    EXPECT_FLOAT_EQ(part->worldPosition().y, screenCentre.y);
    EXPECT_TRUE(guide.isFinished());
}

TEST_F(Guide, aListRewardCallsBackAfterItsLastIcon) {
    auto* talk = town->add<GuideTalk>();
    talk->showDialog({}, "x", 1, GuideTalk::ListReward{{45001, 3}, {10002, 1}});
    wait(1);
    EXPECT_TRUE(findText("3"));
    EXPECT_FALSE(findText("1")) << "a pet has no count";
    int done = 0;
    talk->hideReward([&] { ++done; });
    // The callback must wait for the last of the icons: nothing after 1.15 seconds, and exactly
    // one call by 1.35.
    wait(1.15);
    EXPECT_EQ(done, 0);
    wait(0.2);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(find<FakeIcon>());
}

TEST_F(Guide, stepsThatGoOnAtOnceScrollLockAndChangeTheView) {
    begin(
        R"([{"ID":1,"dialogType":9,"name":"button"}, {"ID":2,"dialogType":11,"targetID":77}, {"ID":3,"dialogType":7},
              {"ID":4,"dialogType":8,"targetID":310,"paramkey":"x;y","paramValue":[5]},
              {"ID":5,"dialogType":2}, {"ID":6,"dialogType":2}, {"ID":7,"dialogType":2,"keyStep":1}, {"ID":8}])");
    auto* list = town->add<ListView>(Rect{0, 0, 640, 600});
    for (int i = 0; i < 10; ++i)
        list->addItem(list->newItem(std::make_unique<Node>()))->setItemSize({640, 100});
    list->reload();
    // The scroll step looks for its targetID among the tags of the items, so the seventh item is
    // the one that it brings into view.
    list->getItem(7)->tag = 77;
    auto* button = town->add<PushButton>();
    guide.registerTarget("a", list);
    guide.registerTarget("button", button);

    EXPECT_FALSE(button->isButtonEnabled());
    // The list has been scrolled to its item and then locked, so a drag of 100 leaves the item
    // where it is.
    drag({300, 300}, {300, 400});
    EXPECT_FLOAT_EQ(list->getItem(7)->getContent()->worldPosition().y, 140);
    // Names and values of the parameters are paired in order. "y" has no value, so only "x" is
    // passed on.
    EXPECT_THAT(takeCalls(), ElementsAre(testing::EndsWith(R"({"x":5})")));
    EXPECT_EQ(guide.getCurrentStep(), 5);
    // The fight steps run from 5 to the key step 7, whose id stands for all three. Asking takes
    // the id away, so the second call gives nothing.
    EXPECT_EQ(guide.getFightGuideID(), 7);
    EXPECT_EQ(guide.getFightGuideID(), std::nullopt);
}

TEST_F(Guide, dropsAndLevelsInsertStepsAfterTheCurrentOne) {
    begin(
        R"([{"ID":1,"dialogType":2}, {"ID":2}, {"ID":3}, {"ID":20,"condParam":6}, {"ID":40,"condType":4,"condParam":6},
              {"ID":50,"condType":5,"condParam":30001}, {"ID":60,"condType":6}, {"ID":90,"condType":9,"condParam":6},
              {"ID":80,"condType":8,"targetID":10002}])");
    target("a");
    EXPECT_EQ(guide.getCurrentStep(), 2) << "a step of a fight is passed over";
    EXPECT_EQ(client.getGuideID(), std::nullopt);
    // No row asks for drop 1, while 30001 brings rows 50 and 60 in behind the current step.
    guide.onDropDataHandler(Value::parse(R"([{"id":1}, {"id":30001}])"));
    EXPECT_EQ(guide.getCurrentStep(), 2);
    EXPECT_EQ(client.getGuideID(), std::nullopt) << "the step in progress is not done yet";
    // Row 90 depends on these fragments besides the level, so they must be there before the level
    // rise is told.
    holies.fragments = {74112, 74113};
    guide.onLevelupHandler(Value::parse(R"([{"level":6}])"));
    // The rows of the level rise come right behind the current step 2, ahead of 50 and 60 from the
    // earlier drop, and step 3 moves to the end.
    EXPECT_EQ(listed(), (Ids{1, 2, 90, 40, 20, 50, 60, 3}));
    // The fight with 10002 matches the targetID of row 80, whose id is then reported as that of
    // the fight.
    guide.onLevelFightHandler(*fakeObject(10002));
    EXPECT_EQ(guide.getFightGuideID(), 80);
}

}  // namespace

}  // namespace earlier
