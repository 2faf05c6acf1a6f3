// The screens around a battle: their rows in the test of every screen, and their ways on.
#include "OlderScreenTest.h"
#include "src/earlier/screens/battle/CardView.h"
#include "src/earlier/screens/battle/FailedView.h"
#include "src/earlier/screens/battle/PrizePanel.h"
#include "src/earlier/screens/battle/VsView.h"
#include "src/earlier/screens/battle/WinView.h"
#include "src/earlier/screens/battle/s_BattleUi.h"
#include "src/earlier/screens/battle/s_ObtainWay.h"
#include "src/earlier/widgets/RichLabel.h"

namespace earlier {

namespace {

using Result = BattleResultData;

// A point close to the origin, where a tap should hit no node of a screen and where a drag can be
// released off its icon.
constexpr Vec2 nowhere{20, 20};

// The level is 5 before and after, so this result brings experience and gold but no rise in level.
Result stageResult() {
    return {.star = 2,
            .changeAttr = {.exp = 40, .gold = 1200, .goldCrit = 2, .titan = 5},
            .curAttr = {5},
            .preAttr = {5}};
}

// Three plain amounts besides the lucky hit and the kill rewards. The panel test adds exp and gold
// to it to get five rows, one more than the panel has room for.
Result bossResult() {
    return {.changeAttr = {.prestige = 300,
                           .prestigeCrit = 4,
                           .honor = 20,
                           .hurt = 1234567,
                           .bossEvents = {{.luck = {{20002, 2}}, .kill = {{43501, 50}, {74111, 1}}}}}};
}

// The first entry goes to whichever card is picked, the others to the remaining cards in order.
// The entry with item id 0 is shown as experience.
Result cardResult() {
    return {.cardDrop = {{{43001, 1500000}}, {{0, 80}}, {{45001, 2}}}};
}

template <class Screen>
Screen* openResult(OlderScreenTest& test, Node* parent, std::optional<BattleKind> kind,
                   const Result& result) {
    // The kind and outcome of the battle and the player's experience are put in place before the
    // screen is created, and the result is handed over last. Only FailedView counts as lost; a
    // CardView belongs to a win.
    test.battle.kind = kind;
    test.battle.outcome = std::is_same_v<Screen, FailedView> ? BattleOutcome::Lost : BattleOutcome::Won;
    test.self.role->exp = 100;
    Screen* screen = test.scenes.showCCSView<Screen>(parent, {.force = true});
    screen->setData(result);
    return screen;
}

// Long enough for every opening, and at a moment when the prompt is bright.
constexpr double withPanel = 5;
constexpr double withoutPanel = 4;

// Each row has a name, a function that opens the screen, and for some the seconds to let pass
// before the screen is looked at. State that a screen takes from elsewhere than its result has to
// be set in the function before the screen opens.
const ScreenRow rows[] = {
    {"winStage",
     [](OlderScreenTest& test, Node* parent) { openResult<WinView>(test, parent, {}, stageResult()); },
     withPanel},
    {"winArena",
     [](OlderScreenTest& test, Node* parent) {
         openResult<WinView>(test, parent, BattleArena, stageResult());
     },
     withPanel},
    {"winScore",
     [](OlderScreenTest& test, Node* parent) {
         // The number of wins is not part of the result, so it is put into the league's data
         // first.
         test.league.scoreDB = Value::parse(R"({"ScoreMatchInfo": {"WinNum": 7}})");
         openResult<WinView>(test, parent, BattleScore, {.changeAttr = {.medal = 15, .Score = 120}});
     },
     withPanel},
    {"winEnergy",
     [](OlderScreenTest& test, Node* parent) {
         openResult<WinView>(test, parent, BattleEngergy,
                             {.dropData = {{45120, 30}},
                              .robRegularEnergy = 60,
                              .robRegularExtraEnergy = 9,
                              .robExtraEnergy = 45});
     },
     withPanel},
    {"winExpedition",
     [](OlderScreenTest& test, Node* parent) {
         test.expedition.setValue("barrier", Value::parse("[3]"));
         openResult<WinView>(test, parent, BattleExpedition, stageResult());
     },
     withPanel},
    {"winSecretRealm",
     [](OlderScreenTest& test, Node* parent) {
         // The opponent's name comes from the realm's fight info, as the result carries only the
         // drops.
         test.secretRealm._fightinfo = Value::parse(R"({"detail": {"baseInfo": {"name": "Dara"}}})");
         openResult<WinView>(test, parent, BattleMiJing, {.dropData = {{45505, 4}, {40531, 2}}});
     },
     withPanel},
    {"winRobbery",
     [](OlderScreenTest& test, Node* parent) {
         Result result = stageResult();
         result.fragmentID = 74111;
         openResult<WinView>(test, parent, BattleRobHoly, result);
     },
     withPanel},
    {"winBoss",
     [](OlderScreenTest& test, Node* parent) {
         openResult<WinView>(test, parent, BattleCorsairBoss, bossResult());
     },
     withoutPanel},
    {"winDailyDungeon",
     [](OlderScreenTest& test, Node* parent) {
         openResult<WinView>(test, parent, BattleDailyCopy, {.dropData = {{45505, 12}}});
     },
     withoutPanel},
    {"lostStage",
     [](OlderScreenTest& test, Node* parent) {
         openResult<FailedView>(test, parent, BattleLevel, stageResult());
     },
     withPanel},
    {"lostExpedition",
     [](OlderScreenTest& test, Node* parent) { openResult<FailedView>(test, parent, BattleExpedition, {}); },
     withoutPanel},
    {"lostBoss",
     [](OlderScreenTest& test, Node* parent) {
         openResult<FailedView>(test, parent, BattleCorsairBoss, bossResult());
     },
     withoutPanel},
    {"cardsWaiting",
     [](OlderScreenTest& test, Node* parent) { openResult<CardView>(test, parent, {}, cardResult()); }},
    {"cardsTurned",
     [](OlderScreenTest& test, Node* parent) {
         // The tap picks the middle card. After 2.1 seconds the two others have turned as well,
         // which is the 0.6 + 1.5 seconds that the test of the picked card waits.
         test.tap(openResult<CardView>(test, parent, {}, cardResult())->getUI("imgCard2"));
     },
     2.1},
    {"versus", [](OlderScreenTest& test, Node* parent) { test.scenes.showCCSView<VsView>(parent); }, 1.5},
    {"battleFrame", [](OlderScreenTest& test, Node* parent) { test.scenes.showCCSView<s_BattleUi>(parent); }},
    {"obtainWay", [](OlderScreenTest& test, Node* parent) { test.scenes.showCCSView<s_ObtainWay>(parent); }},
};

// Opens single battle screens in the town of the fixture and reports what a tap on them leads to.
struct BattleResult : OlderScreenTest {
    template <class Screen>
    Screen* open(std::optional<BattleKind> kind, const Result& result) {
        return openResult<Screen>(*this, town, kind, result);
    }

    // What a tap beside everything sets off.
    Texts tapOn() {
        // Calls noted while the screen opened are thrown away, so the returned list holds only
        // what this tap caused.
        takeCalls();
        tap(nowhere);
        return takeCalls();
    }

    // Shows a panel without its win screen, so that its rows and height can be measured alone. The
    // kind must be set before setData, because the rows depend on it. Panels made earlier stay in
    // the town, which lets a test compare two of them.
    PrizePanel* prizes(BattleKind kind, const Result& result, bool withTitle = true) {
        battle.kind = kind;
        PrizePanel* panel = town->addChild(LayoutClass::createNode_ccs<PrizePanel>());
        panel->setData(result, withTitle);
        return panel;
    }
};

// Each case leaves out what decided the one before: a player battle exits in spite of cards, drops
// and a new level, a guild battle shows its drops before the level, an arena win with only a level
// shows that, and with nothing left the battle ends.
TEST_F(BattleResult, aWinLeadsOnByItsKindThenByCardsDropsAndLevel) {
    const Result::Awards drops{{45001, 1}};
    const std::vector<Value> risen{1};
    const struct {
        BattleKind kind;
        Result result;
        std::string next;
    } cases[] = {
        {BattlePlayer, {.dropData = drops, .cardDrop = {drops}, .levelEvent = risen}, "exitBattleScene"},
        {BattleGuild, {.dropData = drops, .levelEvent = risen}, "DropLayer 10"},
        {BattleArena, {.levelEvent = risen}, "LevelUpLayer 10"},
        {BattleElite, {}, "exitBattleScene"},
    };
    for (const auto& [kind, result, next] : cases) {
        WinView* screen = open<WinView>(kind, result);
        // At 0.6 seconds a tap must be ignored; at 0.6 + 2.5 = 3.1 seconds the prompt is there and
        // the same tap leads on.
        wait(0.6);
        EXPECT_EQ(tapOn(), Texts{}) << "before the prompt, in kind " << kind;
        wait(2.5);
        EXPECT_EQ(find<PrizePanel>() == nullptr, kind == BattlePlayer);
        EXPECT_EQ(tapOn(), Texts{next}) << kind;
        // Leading on only hides the screen. It remains a child of the town.
        EXPECT_FALSE(screen->visible());
        EXPECT_EQ(screen->parent(), town);
    }
}

// The result has cards, a drop and a new level at once. The cards come first, and the level
// follows them without a drop layer in between.
TEST_F(BattleResult, thePickedCardHoldsTheFirstPrizeAndTheLevelFollowsTheCards) {
    Result result = cardResult();
    result.dropData = {{45001, 1}};
    result.levelEvent = {1};
    open<WinView>(BattleLevel, result);
    wait(3.1);
    // This tap brings up the cards, which is not a noted call, so the list is empty although the
    // screen has changed.
    EXPECT_EQ(tapOn(), Texts{});
    CardView* cards = find<CardView>();
    ASSERT_TRUE(cards);
    auto counts = [cards] {
        Texts texts;
        for (const char* name : {"lblCnt1", "lblCnt2", "lblCnt3"})
            texts.push_back(cards->getUI(name)->shownText());
        return texts;
    };

    // Two cards are tapped in a row, but only the first tap counts: 0.6 seconds later card 2 alone
    // shows a number.
    tap(cards->getUI("imgCard2"));
    tap(cards->getUI("imgCard3"));
    wait(0.6);
    // The card shortens 1500000 to 150万, that is 150 times 10000, while the line of text below
    // keeps the full amount.
    EXPECT_EQ(counts(), (Texts{"", "x150万", ""}));
    expect("金币  x1500000");
    // The other two cards have not turned yet, so a tap must not lead on and hide them from the
    // player.
    EXPECT_EQ(tapOn(), Texts{});
    wait(1.5);
    EXPECT_EQ(counts(), (Texts{"x80", "x150万", "x2"}));
    EXPECT_EQ(findAll<FakeIcon>().at(0)->item, ITEM_EXP);
    // Also on a card, which has done its part.
    tap(cards->getUI("imgCard1"));
    EXPECT_EQ(takeCalls(), Texts{"LevelUpLayer 10"});
}

// Two entries for three cards, the second of them empty: the picked card takes the first prize, so
// a single icon appears, and the player can still leave.
TEST_F(BattleResult, cardsWithoutAPrizeStayEmpty) {
    tap(open<CardView>({}, {.cardDrop = {{{45001, 2}}, {}}})->getUI("imgCard3"));
    wait(2.1);
    EXPECT_EQ(findAll<FakeIcon>().size(), 1u);
    EXPECT_EQ(tapOn(), Texts{"exitBattleScene"});
}

// The name of the last child of nodeTop tells which banner was added on top. No star count and a
// count of 0 are different cases for a level battle (eft_ui_10 and eft_ui_43), and 3 stars give
// another banner in an expedition than in a score battle.
TEST_F(BattleResult, theBannerCountsStarsByTheKindOfBattle) {
    levels.star = 1;
    const std::tuple<BattleKind, Result::Number, std::string> cases[] = {
        {BattleLevel, {}, "eft_ui_10"}, {BattleLevel, 1, "eft_ui_11"}, {BattleExpedition, 3, "eft_ui_09"},
        {BattleScore, 3, "eft_ui_11"},  {BattleGuild, 0, "eft_ui_67"}, {BattleLevel, 0, "eft_ui_43"},
    };
    for (const auto& [kind, star, topmost] : cases) {
        WinView* screen = open<WinView>(kind, {.star = star});
        EXPECT_EQ(screen->getUI("nodeTop")->children().back()->name(), topmost) << kind;
        screen->remove();
    }
}

TEST_F(BattleResult, theSceneComesToRestWhenTheStarsGoInMidShake) {
    WinView* screen = open<WinView>(BattleElite, {.star = 3});
    // Steps frame by frame until the shake has moved the town, for at most 120 frames. The
    // assertion after it makes sure that the loop ended because of the shake and not at its limit.
    for (int frame = 0; frame < 120 && town->position() == Vec2(); ++frame) step();
    ASSERT_FALSE(town->position() == Vec2());
    // The screen goes while the town is displaced. Nothing of the screen is left to finish the
    // shake, yet the town must be back at its origin within 0.2 seconds.
    screen->remove();
    wait(0.2);
    EXPECT_TRUE(town->position() == Vec2());
}

TEST_F(BattleResult, aNameAddsNoMarkup) {
    // The name looks like tags of the rich text. It has to be shown letter by letter, each with a
    // width, instead of changing the font or vanishing.
    energy.opponent = "[/fontColor][b]";
    open<WinView>(BattleEngergy, {});
    wait(0.6);
    ASSERT_TRUE(expect("恭喜您战胜玩家[/fontColor][b]！"));
    for (const Node* character : find<RichLabel>()->sprites()) EXPECT_GT(character->size().width, 0);
}

TEST_F(BattleResult, anArenaWinOverALowerRankShowsNoRise) {
    arena.rank = 12;
    open<WinView>(BattleArena, {});
    wait(0.6);
    // Finding the opponent's name proves that the screen is built, so a missing nodePanel means
    // that the rise was left out and not that it is still to come.
    expect("Bea");
    EXPECT_FALSE(findName("nodePanel"));
}

TEST_F(BattleResult, adviceLeadsIntoTheTownOnlyWhenReleasedOnItsIcon) {
    scenes.scene = SceneSwitcher::battleScene;
    FailedView* screen = open<FailedView>(BattleArena, {.levelEvent = {1}});
    wait(2.1);
    EXPECT_FALSE(findName("starNode1") || findName("lblStarDesc") || findName("imgTitle"));
    Node* icon = screen->getUI("imgSys2");
    // A press that ends away from the icon is called off: the icon is at its normal size and the
    // battle scene stays.
    drag(middle(*icon), nowhere);
    EXPECT_EQ(icon->scaleX(), 1);
    EXPECT_EQ(scenes.scene, SceneSwitcher::battleScene);
    tap(icon);
    EXPECT_EQ(scenes.scene, SceneSwitcher::cityScene);
    // The view to open travels in the scene data, as the town has yet to be entered when the icon
    // is tapped.
    EXPECT_EQ(scenes.sceneData.toJson(), R"({"folder":"genius","view":"GeniusView"})");
    EXPECT_EQ(tapOn(), Texts{"LevelUpLayer 10"});
}

// The kind chooses which amounts become rows and in which order. An exp of 0 still gets a row in a
// level battle, but an alliance_exp or extra energy of 0 does not. In a daily dungeon three drops
// of one each join into one row with the value 3, and a drop of 43001 gives none.
TEST_F(BattleResult, theRowsOfPrizesFollowTheKindOfBattle) {
    const std::tuple<BattleKind, Result, Texts> cases[] = {
        {BattleLevel, {.changeAttr = {.exp = 0, .gold = 120, .hurt = 9}}, {"获得经验:0", "获得金币:120"}},
        {BattleCorsairBoss, bossResult(), {"造成伤害值:1234567", "获得声望:20", "获得战功:300"}},
        {BattleCorsair,
         {.changeAttr = {.prestige = 3, .honor = 4, .grace = 2, .hurt = 1}},
         {"获得荣誉:4", "造成伤害值:1", "获得功勋值:2", "获得战功:3"}},
        {BattleGuild, {.alliance_honor = 5, .alliance_exp = 0}, {"获得公会贡献:5"}},
        {BattleGuild, {.alliance_exp = 8}, {"击杀奖励:8"}},
        {BattleEngergy, {.robRegularEnergy = 6}, {}},
        {BattleEngergy,
         {.dropData = {{45120, 3}}, .robRegularEnergy = 6, .robRegularExtraEnergy = 0},
         {"获得星能:3", "固定能源:6"}},
        {BattleDailyCopy, {.dropData = {{43001, 500}}}, {}},
        {BattleDailyCopy, {.dropData = {{10002, 1}, {10003, 1}, {10004, 1}}}, {"获得潮汐獭:3"}},
        {BattleMiJing, {.dropData = {{43001, 1}, {43501, 2}, {44001, 3}}}, {"获得金币:1", "获得钻石:2"}},
    };
    for (const auto& [kind, result, expected] : cases) {
        battle.kind = kind;
        Texts lines;
        for (const PrizeRow& row : prizeRowsOf(result))
            lines.push_back(row.caption + std::to_string(row.value));
        EXPECT_EQ(lines, expected) << kind;
    }
}

TEST_F(BattleResult, prizesAppearInTurnAndThePanelIsAsHighAsItsRows) {
    const Result two{.changeAttr = {.exp = 0, .gold = 120, .goldCrit = 2}, .curAttr = {5}};
    PrizePanel* panel = prizes(BattleLevel, two);
    // The panel starts with its first row. The second, for gold, comes later with its mark for a
    // critical gain, and the experience bar after both.
    EXPECT_TRUE(findName("nodeDesc1") && !findName("nodeDesc2"));
    wait(0.6);
    EXPECT_TRUE(findText("(暴击)") && !findName("nodeExp"));
    wait(1.2);
    EXPECT_TRUE(findText("120") && findName("nodeExp"));

    const float row = panel->getUI("nodeDesc1")->size().height;
    // The panel as laid out has the height of three rows, so two rows make it one row lower. Four
    // rows, the most it takes, make it one row higher, as the check without boss events shows.
    EXPECT_EQ(panel->getHeight(), panel->size().height - row);
    PrizePanel* untitled = prizes(BattleLevel, two, false);
    // Without its title the panel is 75 lower, and its rows begin 75 further up.
    EXPECT_EQ(untitled->getHeight(), panel->getHeight() - 75);
    EXPECT_EQ(untitled->getUI("nodeDesc1")->position().y, panel->getUI("nodeDesc1")->position().y + 75);

    Result five = bossResult();
    five.changeAttr.exp = five.changeAttr.gold = 1;
    const float withLines = prizes(BattleCorsairBoss, five)->getHeight();
    // Of exp, gold, damage, honor and prestige the last finds no room. It is reported on the
    // console rather than drawn over what follows.
    EXPECT_EQ(console.count("no room for 获得战功"), 1u);
    five.changeAttr.bossEvents.reset();
    EXPECT_EQ(prizes(BattleCorsairBoss, five)->getHeight(), panel->size().height + row);
    EXPECT_GT(withLines, panel->size().height + row) << "nothing is to lie on the lucky hits";
}

TEST_F(BattleResult, theBarStaysWithinItsChannel) {
    // Half of what level 7 needs, so after the rise from 5 to 7 the bar must come to rest at 0.5.
    // It is checked at 0.5 seconds when still empty, at 1.95 when nearly full, and at 3.55 at
    // rest.
    self.role->exp = db.getExpForLvup(7) / 2;
    Node* bar = prizes(BattleLevel, {.changeAttr = {.exp = 5000, .level = 2}, .curAttr = {7}, .preAttr = {5}})
                    ->getUI("imgExpBar");
    wait(0.5);
    EXPECT_LT(bar->scaleX(), 0.05) << "it starts when it is seen";
    wait(1.45);
    EXPECT_GT(bar->scaleX(), 0.9);
    wait(1.6);
    EXPECT_NEAR(bar->scaleX(), 0.5, 0.01);
    // A level that the table lacks needs nothing.
    self.maxLevel = 10000;
    // Level 9999 is below the maximum set here but has no entry in the table, and the bar is then
    // full instead of dividing by a missing value.
    EXPECT_EQ(prizes(BattleLevel, {.curAttr = {9999}})->getUI("imgExpBar")->scaleX(), 1);
}

TEST_F(BattleResult, theMarkFallsOnTheStrongerSideAndATieIsThePlayers) {
    struct Field : BattleLayer {
        // Notes the shake instead of moving anything, so the test can tell that the falling mark
        // caused exactly one.
        void shakeSceneLittle(const Value& options) override { noteCall("shake", options["count"]); }
    };
    struct Battle : Scene, BattleStage {};
    Battle* scene = show<Battle>();
    scene->_curLayer = scene->add<Field>();
    for (const auto& [power, mark] : {std::pair{"5200", "imgSelfAttack"}, {"10000", "imgOpponentAttack"}}) {
        battle.enemy = Record(battle.enemy).set("power", power);
        NodeRef<VsView> screen = scenes.showCCSView<VsView>(scene);
        wait(1.3);
        expect(mark);
        EXPECT_EQ(screen->order(), 2000);
        EXPECT_EQ(takeCalls(), Texts{"shake 1"});
        wait(1);
        // The reference is empty once its node is gone: the view removes itself within 1.3 + 1 =
        // 2.3 seconds without a tap.
        EXPECT_FALSE(screen);
    }
}

TEST_F(BattleResult, theWayToATicketClosesByItsBorder) {
    const NodeRef<s_ObtainWay> screen = scenes.showCCSView<s_ObtainWay>(town);
    EXPECT_EQ(find<FakeIcon>()->item, ITEM_JUNIOR_CALL);
    tap(find<PushButton>());
    // The screen must be destroyed and not just hidden, and nothing of it may go on holding back
    // touches meant for the town.
    EXPECT_FALSE(screen);
    EXPECT_TRUE(reachesTown());
}

TEST_F(BattleResult, withoutLayoutsEffectsAndComponentsThePlayerStillGetsOut) {
    // A lone brace is no complete JSON, so none of these layouts can be read. Effects and
    // components are switched off as well, and the screens have to run on what is left.
    for (const char* name : {"WinView", "FailedView", "CardView", "l_Star", "l_Prize"})
        folder.write("res/ccs/s_Battle/" + std::string(name) + ".json", "{");
    Armature::make = nullptr;
    provideComponents(false);
    Result result = cardResult();
    result.levelEvent = {1};

    open<WinView>({}, result);
    wait(3.1);
    EXPECT_EQ(tapOn(), Texts{});
    wait(2.1);
    // The result brings a new level, but without components there is no layer to show it, so the
    // way on is straight out of the battle.
    EXPECT_EQ(tapOn(), Texts{"exitBattleScene"});
    open<FailedView>({}, result);
    wait(3.1);
    EXPECT_EQ(tapOn(), Texts{"exitBattleScene"});
    EXPECT_GT(console.count("lacks the node imgCard1"), 0u);
}

}  // namespace

// The test names are taken from how each row prints. GoogleTest needs them to be unique and made
// of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Battle, EveryScreen, testing::ValuesIn(rows), testing::PrintToStringParamName());

}  // namespace earlier
