/*
 * Plays hand-written reports and checks what the battle shows of them: the state of the fighters,
 * the length of each step, places, effects, numbers and sound. A test builds its turns, often with
 * a skill of its own from addSkill, and starts them with begin. It then moves time on by
 * untilAction, secondsUntil or pass and reads the scene at that moment. The largest case,
 * allKindsOfAction, serves three tests: once step by step, once at several speeds and once with a
 * skip at different moments.
 */
#include <map>
#include <set>

#include "BattleHarness.h"
#include "engine/audio/Audio.h"
#include "engine/data/Scheduler.h"
#include "engine/scene/BMFontLabel.h"
#include "src/common/EventA3.h"
#include "src/common/LuaUtil.h"
#include "src/display/NodeCalls.h"
#include "src/display/UIProgressBar.h"
#include "src/enum/ClintEnum.h"

using namespace Reports;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct Playback : BattleHarness {
    // What a player can read off a fighter: "HP mp energy buffs", or "dead".
    static std::string state(GameFightCard& card) {
        const bool alive = card.data.hp > 0;
        EXPECT_THAT(pictures(card, "/card/"), SizeIs(alive ? 1 : 0)) << "only the living are seen";
        if (!alive) return "dead";
        // Each shade covers a quarter of the gauge: two shades mean 50, four mean 0.
        const std::size_t shades = pictures(card, "battle_energyShade").size();
        const std::vector<Node*> badges = pictures(card, "battle_anger");
        const std::string badge = badges.empty() ? "" : badges.front()->shownPicture();
        // The digit in the badge's name counts quarters, so a 3 gives "e75"; a fighter without a
        // badge gets "e-". The text takes one digit only.
        std::string text =
            Value(card.data.hp).text() + " mp" + std::to_string(100 - 25 * shades) + " e" +
            (badge.empty() ? "-" : std::to_string(25 * (badge[badge.find("anger") + 5] - '0')));
        for (Node* icon : pictures(card, "/buff/buff_")) {
            const std::string name = icon->shownPicture();
            // Five characters are taken as the buff's number, so a buff appears under the number
            // of its icon, whatever its own id is.
            text += " " + name.substr(name.find("buff_") + 5, 5);
        }
        return text;
    }

    std::map<std::string, std::string> states() {
        std::map<std::string, std::string> all;
        for (int place = 1; place <= 5; ++place) {
            all["m" + std::to_string(place)] = state(mine(place));
            all["e" + std::to_string(place)] = state(enemy(place));
        }
        return all;
    }

    // A skill with round figures: 0.5 s there and back, an effect of 0.5 s, the hit after 0.2 s.
    static int addSkill(const Record& fields = {}) {
        Record row{{"id", 42},       {"targetType", "single"}, {"effect", "weapon:sword"},
                   {"movePlace", 2}, {"moveWay", 1},           {"hurtDelayed", 0.2},
                   {"hurtTimes", 1}, {"JS_hurtSpace", 0.2},    {"tier", 1}};
        // Given fields replace the defaults of the row or add to them. The result is 42 even if
        // the fields name another id, so a caller who does that has to use the other id itself.
        for (const auto& [name, value] : fields.fields()) row.set(name, value);
        addRow("skill", row);
        return 42;
    }

    // The number that is on the screen, as one of a blow.
    BMFontLabel* number(std::string_view text) const {
        // The text has to match exactly, sign included. Numbers vanish after a while, so null
        // means that none is up at this moment, not that there was none.
        for (BMFontLabel* each : findAll<BMFontLabel>()) {
            if (each->text() == text) return each;
        }
        return nullptr;
    }
};

std::string copyOf(const Turn& turn) {
    return R"({"copySkill":)" + turn.json() + "}";
}

// A turn that leaves the fighters as they are. It serves as a pause between actions and as the
// action whose beginning marks the end of the one before.
const Turn dazed{.extras = R"({"daze":1})"};

// An action, and what can be read off the fighters whom it has changed.
struct Step {
    // Only the fighters who change are listed, with their whole new state. The others have to look
    // as they did after the step before, so an unwanted side effect fails the test as well.
    Turn turn;
    std::map<std::string, std::string> changes;
};

// Every kind of action, with every key of the extras.
std::vector<Step> allKindsOfAction() {
    // Played as a copied skill by the enemy at place 2 after he is struck. His mp becomes 50 and
    // his target m3 falls to 640, but the hp of 1 is passed over: he keeps the 600 that the blow
    // left him.
    const Turn answer{
        .position = 2, .targets = hits({hit(3, 640, 60)}), .extras = R"({"isCopy":true})", .hp = 1, .mp = 50};
    // The steps build on one another. In the first, e1 keeps 900, gains 50 mp, loses 10005 and
    // takes 10001 and 10003. The -1 of rmMap and rmEnergy means no change; other values are the
    // new level, not a loss, as the 50 and 100 in the sixth step show, which give e2 "e50" and e5
    // "mp100". In the second step 50 of damage over time takes e1 from 900 to 850, and the hit of
    // 999 on m1 is never dealt, since the turn ends there.
    return {
        {{.targets = hits({hit(1, 900, 100, R"({"addMp":50,"rmMap":-1,"rmEnergy":-1,"addHp":5})",
                               R"({"adf":[10001,10003],"rmf":[10005]})")}),
          .extras =
              R"({"qxy":1,"adFHp":10,"firstmybuff":[10007],"baoxue":true,"amhp":20,"transformSkin":[1],"oneAllDebuff":1,"cfb":1})",
          .mp = 50,
          .energy = 25,
          .buffs = "[10007]"},
         {{"m1", "1000 mp50 e25 10007"}, {"e1", "900 mp50 e0 10001 10003"}}},
        // After damage over time a "daze" of any value ends the turn.
        {{.side = 1,
          .targets = hits({hit(1, 1, 999)}),
          .extras = R"({"daze":0,"bleedLife":1})",
          .hp = 850,
          .dotHp = 50},
         {{"e1", "850 mp50 e0 10001 10003"}}},
        {{.side = 1,
          .position = 2,
          .skill = 0,
          .extras = R"({"daze":1,"clearAllBuff":{"1":[],"2":[10009]}})"},
         {{"m1", "1000 mp50 e25"}, {"m2", "1000 mp0 e0 10009"}}},
        {{.side = 1,
          .position = 3,
          .targets = hits({hit(1, 1, 999)}),
          .extras = R"({"yazhi":1})",
          .buffs = "[10004]"},
         {{"e3", "1000 mp0 e0 10004"}}},
        // Who is held burns, but does not strike.
        {{.position = 3, .targets = hits({hit(3, 1, 999)}), .extras = R"({"yazhi":1})", .dotHp = 50}, {}},
        {{.position = 2,
          .skill = threeHitUltimate,
          .targets = hits(
              {hit(2, 700, 300, R"({"rmEnergy":50,"damageHpOther":{"3":[40.5,960],"4":{"adf":[10010]}}})"),
               hit(5, 100, 300,
                   R"({"life":1,"rmMap":100,"addHpOther":{"1":9,"2":9},"addHpOtherIsMy":{"1":true}})")}),
          .extras =
              R"({"endebuffs":[{"1":10013},{"1":10013,"2":10014}],"markAtk":{"4":{"atkHp":800,"isLife":false,"allAtk":200}},
                        "fanji":30,"fanjiLife":1,"mplist":[[3,100]],"myHerosBuffs":{"3":10005,"6":10005},"myHerosBuffs2":{"3":10005}})",
          .hp = 970,
          .energy = 100,
          .allDamage = 600},
         {{"m2", "970 mp0 e100"},
          {"m3", "1000 mp100 e0 10005 10005"},
          {"e1", "850 mp50 e0 10001 10003 10013"},
          {"e2", "700 mp0 e50 10014"},
          {"e3", "960 mp0 e0 10004"},
          {"e4", "800 mp0 e0 10010"},
          {"e5", "100 mp100 e0"}}},
        {{.side = 1,
          .position = 4,
          .targets = hits({hit(3, 700, 300)}),
          .extras = R"({"clearLineMy":{"1":[10013],"3":[]},"heroAmhp":{"5":{"hp":350,"addHp":250}}})",
          .hp = 800,
          .mp = 100,
          .energy = -1,
          .combo = finisher,
          .comboTargets = hits(
              {hit(4, 500, 500, "[]", R"({"adf":[10003]})"), hit(3, 700, 0, "[]", R"({"rmf":[10005]})")})},
         {{"m3", "700 mp100 e0"},
          {"m4", "500 mp0 e0 10003"},
          {"e1", "850 mp50 e0 10013"},
          {"e3", "960 mp0 e0"},
          {"e4", "800 mp100 e-"},
          {"e5", "350 mp100 e0"}}},
        {{.position = 3, .targets = hits({hit(2, 600, 100, copyOf(answer))}), .hp = 700, .mp = 100},
         {{"m3", "640 mp100 e0"}, {"e2", "600 mp50 e0"}}},
        {{.position = 4,
          .skill = whirl,
          .targets = hits({hit(5, -10, 360)}),
          .extras =
              R"({"showAtk1Atk2":{"deadType":"hit","myPos":5,"ismy":1,"a":{"pos":"5","nowHp":0},"b":{"pos":"1","nowHp":400}}})",
          .hp = 500},
         {{"e5", "dead"}, {"m5", "dead"}, {"m1", "400 mp50 e25"}, {"m4", "500 mp0 e0"}}},
        {{.side = 1,
          .position = 3,
          .extras = R"({"showAtk1Atk2":{"deadType":"blood","ismy":0,"a":{"pos":"2","nowHp":77}}})",
          .hp = 0,
          .dotHp = 960},
         {{"e3", "dead"}, {"e2", "77 mp50 e0"}}},
        // A skill without targets fills and empties the gauges, too.
        {{.extras = R"({"heroAmhp":{"5":{"hp":300,"addHp":300}}})", .hp = 400, .mp = 100, .energy = 75},
         {{"m1", "400 mp100 e75"}, {"m5", "300 mp0 e0"}}},
        // He burns, strikes all the same, and falls to the counter.
        {{.position = 2,
          .targets = hits({hit(4, 0, 800)}),
          .extras = R"({"fanji":900})",
          .hp = 0,
          .dotHp = 70},
         {{"m2", "dead"}, {"e4", "dead"}}},
    };
}

// An action's start extras come at once, so an idle turn after each gives the time to look.
Value reportOf(const std::vector<Step>& steps) {
    std::vector<Value> actions;
    for (const Step& step : steps) actions.insert(actions.end(), {dazed, step.turn});
    // Gives the last step a following action too, so that it can be looked at like the others.
    actions.push_back(dazed);
    return report(actions, {{"myPre", Value::parse(R"({"1":[10006,10006,99]})")},
                            {"enPre", Value::parse(R"({"1":[10005]})")},
                            {"cLp", Value::parse(R"({"5":"400","6":1})")}});
}

}  // namespace

TEST_F(Playback, showsWhatEveryKeyOfTheExtrasSaysAfterEachAction) {
    const std::vector<Step> steps = allKindsOfAction();
    begin(reportOf(steps));

    std::map<std::string, std::string> expected;
    for (const auto& [name, shown] : states()) expected[name] = "1000 mp0 e0";
    // The report lists 10006 twice along with 99, and a single icon is all that shows.
    expected["m1"] += " 10006";
    expected["e1"] += " 10005";
    // The 400 comes as text in the report and counts like a number. The entry beside it, for place
    // 6, has no fighter and is passed over.
    expected["e5"] = "400 mp0 e0";
    ASSERT_EQ(states(), expected);
    std::size_t begun = 1;
    for (const Step& step : steps) {
        // Pauses and steps alternate from action 1 on, so step k is action 2k and is looked at
        // when action 2k + 1 begins: 3 for the first step, 5 for the second.
        untilAction(begun += 2);
        for (const auto& [name, shown] : step.changes) expected[name] = shown;
        ASSERT_EQ(states(), expected) << "after " << step.turn.json();
    }
    pass(2);
    EXPECT_TRUE(ended());
    EXPECT_THAT(pictures(enemy(5), ""), SizeIs(1)) << "nothing is left of the dead";
    for (UIProgressBar* bar : findAll<UIProgressBar>()) {
        if (bar->name() != "battle_hp.png") continue;
        // The card is the third node above its bar. The cast is unchecked, so this line has to
        // change along with the nesting of the card's nodes.
        const auto* card = static_cast<GameFightCard*>(bar->parent()->parent()->parent());
        EXPECT_FLOAT_EQ(bar->nowScale(), card->data.hp / 1000);
        EXPECT_EQ(card->position(), (Vec2{card->data.orginX(), card->data.orginY()}));
    }
}

TEST_F(Playback, waitsForEachStepOfAnAction) {
    // The times add up from parts. Without a way the effect's 0.5 s remain, and the run there and
    // back adds 1 s, which makes 1.5. A wound puts 0.7 s in front: 2.2 is 0.7 and 1.5, and the 1.7
    // of the survived one is 0.7 and the 1 s of a turn without a target.
    const std::string one = hits({hit(1, 900, 100)});
    const struct {
        const char* what;
        Record skill;
        Turn turn;
        double seconds;
    } cases[] = {
        {"a run", {}, {.targets = one}, 1.5},
        {"a blink", {{"moveWay", 2}}, {.targets = one}, 1.7},
        {"no way", {{"movePlace", 0}}, {.targets = one}, 0.5},
        {"no target to run to", {}, {}, 1},
        {"late hits, which nobody waits for", {{"hurtDelayed", 5}}, {.targets = one}, 1.5},
        {"a pose in place of an effect", {{"effect", ""}, {"cardPose", "cast"}}, {.targets = one}, 2},
        {"the rage before an ultimate", {{"atkSkill", 2}}, {.targets = one}, 2.7},
        {"an ultimate after a wound", {{"atkSkill", 2}}, {.targets = one, .dotHp = 1}, 2.45},
        {"a deadly wound", {}, {.hp = 0, .dotHp = 1}, 0.7},
        {"a deadly counter after a wound", {}, {.targets = one, .hp = 0, .dotHp = 1}, 2.2},
        {"one that is survived", {}, {.extras = R"({"bleedLife":1})", .hp = 0, .dotHp = 1}, 1.7},
        {"a daze that is none", {}, {.targets = one, .extras = R"({"daze":2})"}, 1.5},
        {"a combo", {}, {.targets = one, .combo = 42, .comboTargets = one}, 2.65},
    };
    for (auto [what, skill, turn, seconds] : cases) {
        turn.skill = addSkill(skill);
        // The idle turn behind the tested one marks its end. The margin below lets the measured
        // time lie between 0.005 s under and 0.145 s over the given one.
        begin(report({turn, dazed}));
        // Each wait may end up to a frame late.
        EXPECT_NEAR(untilAction(2), seconds + 0.07, 0.075) << what;
    }
}

TEST_F(Playback, aComboHurtsWhenItsOwnBlowFalls) {
    const int late = 43;
    // This skill strikes after 0.7 s and the first one after 0.2 s, so a combo that used the delay
    // of the first blow would hurt half a second early.
    addSkill({{"id", late}, {"hurtDelayed", 0.7}, {"hurtTimes", 2}});
    begin(report({Turn{.skill = addSkill(),
                       .targets = hits({hit(1, 900, 100)}),
                       .combo = late,
                       .comboTargets = hits({hit(1, 800, 100)})}}));
    // The picture marks the start of the combo, from which the delay is measured.
    secondsUntil([&] { return findPicture("lianzhao_en.json") != nullptr; });
    EXPECT_NEAR(secondsUntil([&] { return enemy(1).data.hp == 800; }), 0.7, 0.05);
    // The damage of 100 falls in two hits of 50. If the number never came up, secondsUntil would
    // throw instead of waiting for ever.
    secondsUntil([&] { return number("-50") != nullptr; });
}

TEST_F(Playback, playsCopiedSkillsOneAfterTheOtherAndGoesOnOnce) {
    const int skill = addSkill();
    const auto answer = [&](int position, double hp) {
        // Each struck enemy answers on m1 and leaves him a different hp, so the order of the
        // answers can be read off 900, 800 and 700.
        return copyOf({.position = position, .skill = skill, .targets = hits({hit(1, hp, 100)})});
    };
    begin(report({Turn{.skill = skill,
                       .targets = hits({hit(1, 900, 100, answer(1, 900)), hit(2, 900, 100, answer(2, 800))}),
                       .combo = skill,
                       .comboTargets = hits({hit(3, 900, 100, answer(3, 700))})},
                  Turn{.position = 2, .skill = skill, .targets = hits({hit(4, 900, 100)})}}));
    // A skill takes about 1.5 s, so gaps above 1.4 s show that the answers wait for one another
    // instead of running at once.
    for (double hp : {900, 800, 700}) EXPECT_GT(secondsUntil([&] { return mine(1).data.hp == hp; }), 1.4);
    EXPECT_EQ(view().currentRound(), 1u);
    untilAction(2);
    // If each of the three answers had moved the battle on, the second action would be cut short.
    // It has to take its full time before the battle ends.
    EXPECT_GT(untilAction(3), 1.5);
}

TEST_F(Playback, passesOverWhatNamesNoFighterOrNoSkill) {
    begin(report(
        {Turn{.position = 6}, Turn{.position = 7}, Turn{.skill = 5, .targets = hits({hit(1, 0, 1000)})},
         "row", Value::list({1}),
         Turn{.targets = "[[1],7," + hit(6, 0, 1) + "," + hit(0, 0, 1) + "," + hit(2, 900, 100) + "]"}}));
    secondsUntil([&] { return ended(); });
    // The skill of number 5 would have killed e1, so 1000 shows that its whole turn was dropped.
    // The last turn, in contrast, loses just its unusable targets and still hits e2.
    EXPECT_EQ(enemy(1).data.hp, 1000);
    EXPECT_EQ(enemy(2).data.hp, 900);
}

TEST_F(Playback, spreadsAmountsOverTheHitsAndNamesTheirKind) {
    // The change in hp is divided among the hits and rounded up: -33.3 becomes -33 and +33.3
    // becomes +34. A kind of 1 shows its word when there is no damage and otherwise the number
    // alone, while kind 2 shows both. With no hits nothing appears.
    const struct {
        int times;
        double damage;
        int kind;
        std::vector<std::string> numbers;
        std::size_t words;
    } cases[] = {
        {3, 100, 0, {"-33", "-33", "-33"}, 0},
        {3, -100, 0, {"+34", "+34", "+34"}, 0},
        {3, 0, 1, {}, 1},
        {1, 5, 1, {"-5"}, 0},
        {2, 10, 2, {"-5", "-5"}, 1},
        {1, 5, 7, {"-5"}, 0},
        {0, 100, 2, {}, 0},
    };
    for (const auto& [times, damage, kind, numbers, words] : cases) {
        begin(report({Turn{.skill = addSkill({{"hurtTimes", times}}),
                           .targets = hits({hit(1, 900, damage, "[]", "[]", kind)})}}));
        pass(0.9);
        std::vector<std::string> shown;
        for (const BMFontLabel* number : findAll<BMFontLabel>()) {
            shown.push_back(number->text());
            // The numbers of one blow share the color of the first, whatever their kind.
            EXPECT_EQ(number->color(), find<BMFontLabel>()->color());
        }
        EXPECT_EQ(shown, numbers);
        EXPECT_THAT(pictures(view(), "lb_tw_"), SizeIs(words));
    }
}

TEST_F(Playback, showsACounterOnTheScreenAndClearOfTheBlowThatItAnswers) {
    for (int side : {0, 1}) {
        begin(report(
            {Turn{.side = side, .targets = hits({hit(1, 900, 10433)}), .extras = R"({"fanji":14428})"}}));
        secondsUntil([&] { return number("-14428") != nullptr; });
        // Both numbers move after they appear, so they are compared a little later and not at the
        // start.
        pass(0.3);
        const Node* counter = number("-14428");
        const Node* blow = number("-10433");
        ASSERT_TRUE(counter && blow);
        EXPECT_GE(std::abs(counter->worldPosition().y - blow->worldPosition().y), 40) << "side " << side;
        // The empty point is the number's left edge, which must not lie beyond the left border of
        // the screen.
        EXPECT_GE(counter->worldPoint({}).x, 0) << "side " << side;
    }
}

TEST_F(Playback, keepsTheNumbersOfNeighboursApart) {
    for (int side : {0, 1}) {
        std::vector<std::string> rows;
        // Seven digits make the numbers wide, and the place makes each one unique: place 1 shows
        // -2345679 and place 5 shows -2345683.
        for (int place = 1; place <= 5; ++place) rows.push_back(hit(place, 1, 2345678 + place));
        begin(report({Turn{.side = side, .skill = addSkill(), .targets = hits(rows)}}));
        secondsUntil([&] { return number("-2345679") != nullptr; });
        // The pairs are places 1 and 2, 2 and 3, and 4 and 5. Places 3 and 4 are left out because
        // they do not stand side by side.
        for (const auto& [left, right] :
             {std::pair("-2345679", "-2345680"), {"-2345680", "-2345681"}, {"-2345682", "-2345683"}}) {
            const BMFontLabel* first = number(left);
            EXPECT_LT(first->worldPoint({first->size().width, 0}).x, number(right)->worldPoint({}).x)
                << "side " << side;
        }
    }
}

TEST_F(Playback, showsWhatBelongsToAWholeComboOnce) {
    const std::string one = hits({hit(1, 900, 100)});
    begin(report({Turn{.targets = one,
                       .extras = R"({"markAtk":{"2":{"atkHp":800,"allAtk":200}}})",
                       .combo = slash,
                       .comboTargets = one,
                       .allDamage = 1650},
                  dazed}));
    // The sets collect what each frame finds, null included. Null before the number appears and
    // one node make two entries; a second showing by another node would make three.
    std::set<Node*> totals, marks;
    secondsUntil([&] {
        totals.insert(findText("1650"));
        marks.insert(number("-200"));
        return ended();
    });
    EXPECT_THAT(totals, SizeIs(2)) << "none and one";
    EXPECT_THAT(marks, SizeIs(2));
}

TEST_F(Playback, anAttackerStrikesHisTargetWhileBothComeBackFromAZoom) {
    const int skill = addSkill();
    begin(report(
        {Turn{.position = 2, .skill = skill}, Turn{.skill = skill, .targets = hits({hit(4, 900, 100)})}}));
    announce(ClintEnum::mapScaleBegin);
    // The zoom ends shortly before the second action, so attacker and target are still moving back
    // when it begins.
    pass(0.85);
    announce(ClintEnum::mapScaleEnd);
    untilAction(2);
    EXPECT_NE(mine(1).position(), (Vec2{135, 310})) << "he is still on his way";
    pass(0.4);
    // The target's own place is 180, 866, and this skill stops 50 short of it, at 816. He must
    // head for where the target belongs, not for where it happens to be during the zoom.
    EXPECT_EQ(mine(1).position(), (Vec2{180, 816}));
    EXPECT_FLOAT_EQ(mine(1).scaleX(), 0.55f);
}

TEST_F(Playback, endsAlikeAtEverySpeedAndInReviewMode) {
    const Value all = reportOf(allKindsOfAction());
    std::map<std::string, std::string> usual;
    for (bool review : {false, true}) {
        LuaUtil::IS_CHECK = review;
        for (double speed : {1.0, 1.4, 1.6, 2.1}) {
            begin(all);
            // Set anew for each battle after its beginning. secondsUntil divides its frames by
            // this speed, so the battle time in a frame stays 0.05 s throughout.
            setTimeScale(speed);
            secondsUntil([&] { return ended(); }, 0.05);
            // The first run, at normal speed and with the flag off, sets the measure for the
            // others.
            if (usual.empty()) usual = states();
            EXPECT_EQ(states(), usual) << "at " << speed << (review ? " in review mode" : "");
        }
    }
}

TEST_F(Playback, canBeSkippedAtAnyMoment) {
    const Value all = reportOf(allKindsOfAction());
    // The moments run from 2 s in steps of 1.7 s to just under 30 s, each in a new battle, so that
    // the skip meets different steps of the actions.
    for (double moment = 2; moment < 30 && !HasFailure(); moment += 1.7) {
        begin(all);
        pass(moment);
        // At the late moments the battle may be over already, and then there is nothing to skip.
        if (!ended()) tap("battle_skip");
        EXPECT_TRUE(ended()) << moment;
        pass(2.5);
        tap(Vec2{320, 60});
        step();
        EXPECT_TRUE(runs("MainTownScene"));
    }
    // An exception may show up in the log alone, so the checks above could pass in spite of it.
    EXPECT_EQ(log.count("Exception in"), 0u);
}

TEST_F(Playback, hasAFieldForAStageThatReviewModeDoesNotList) {
    LuaUtil::IS_CHECK = true;
    begin(report({dazed}, {{"fightType", ClintEnum::fightNormal}, {"fbid", 10000201}}));
    EXPECT_THAT(pictures(view(), "map1_tiankong"), SizeIs(1));
}

TEST_F(Playback, sendsAttackersToTheirPlaces) {
    // Position 4 lies at 180, 866 on the enemy side, and at 110, 135 on the other.
    const struct {
        // Kind 2 stops 50 in front of the target, which is downwards for one side, 866 to 816, and
        // upwards for the other, 135 to 185. Kind 3 goes to 320, 568 and kind 8 leaves the
        // attacker at 135, 310.
        int side, target, movePlace;
        Vec2 place;
    } cases[] = {
        {0, 4, 1, {180, 866}}, {0, 4, 2, {180, 816}}, {0, 4, 3, {320, 568}},
        {0, 4, 4, {320, 686}}, {0, 4, 5, {320, 816}}, {0, 4, 7, {180, 686}},
        {0, 4, 8, {135, 310}}, {1, 4, 2, {110, 185}}, {1, 4, 7, {110, 360}},
    };
    for (const auto& [side, target, movePlace, place] : cases) {
        begin(report({Turn{.side = side,
                           .skill = addSkill({{"movePlace", movePlace}}),
                           .targets = hits({hit(target, 900, 100)})}}));
        // Late enough for him to have arrived, and early enough that he has not yet turned back.
        pass(0.3);
        EXPECT_EQ(view().fighter({side, 1}).position(), place) << "side " << side << ", kind " << movePlace;
    }
}

TEST_F(Playback, placesEffectsBySideAndRow) {
    const int skill = addSkill({{"moveWay", 2},
                                {"movePlaceX", 1},
                                {"movePlaceXEnemy", 2},
                                {"effectY", 10},
                                {"effectYEnemy", 20},
                                {"effectScale", 200},
                                {"autoScale", 1},
                                {"overturn", 1},
                                {"tier", 0}});
    begin(report({Turn{.skill = skill, .targets = hits({hit(2, 900, 100)})},
                  Turn{.side = 1, .skill = skill, .targets = hits({hit(2, 900, 100)})}}));
    pass(0.7);
    const Node* own = pictures(view(), "weapon").at(0);
    // The own side uses movePlaceX and effectY: 1 is added to an x of 320 and 10 to a y of 686.
    EXPECT_EQ(own->position(), (Vec2{321, 696}));
    // effectScale is in percent, so 200 gives the factor 2. autoScale multiplies it by a factor
    // that differs between the two sides, 0.79 here and 0.89 below.
    EXPECT_FLOAT_EQ(own->scaleY(), 2 * 0.79f);
    EXPECT_EQ(own->order(), enemy(2).order());
    untilAction(2);
    pass(0.7);
    const Node* theirs = pictures(view(), "weapon").at(0);
    // For the enemy the fields ending in Enemy count, so the offsets are 2 and 20. overturn shows
    // on this side alone, as the negative height below.
    EXPECT_EQ(theirs->position(), (Vec2{322, 380}));
    EXPECT_FLOAT_EQ(theirs->scaleX(), 2 * 0.89f);
    EXPECT_FLOAT_EQ(theirs->scaleY(), -2 * 0.89f);
}

TEST_F(Playback, endsShakeAndZoomEvenWhenOneFrameTakesTheRestOfTheEffect) {
    begin(report({Turn{.skill = whirl, .targets = hits({hit(2, 900, 100)})}}));
    // The shake moves the whole view, so a position other than 0 tells that the effect is under
    // way.
    secondsUntil([&] { return view().position().x != 0; });
    EXPECT_LT(enemy(1).scaleX(), 0.1f);
    EXPECT_FLOAT_EQ(mine(1).scaleX(), 0.55f) << "the attacker stays as it is";
    // One frame of a full second jumps over the rest of the effect. View and fighters still have
    // to return to their places and sizes, or the battle would go on shifted and with tiny
    // enemies.
    app().step(1);
    pass(1);
    EXPECT_EQ(view().position(), Vec2());
    EXPECT_FLOAT_EQ(enemy(1).scaleX(), 0.48f);
}

TEST_F(Playback, beginsWithTheWoundsThatFightersBring) {
    const Value side = Value::parse(
        R"({"1":[118001,250,1000,1,0,5],"2":[118002,9,0,2,0,11800201],"3":[5,9,9,3,0,5],"4":[118004,0,9,4,0,5]})");
    // mH gives own fighters their present and full hp, 250 of 1000 for the first, hence the bar at
    // 0.25. cLp sets the hp of the enemies, where 0 and -5 both mean dead.
    open(report({dazed}, {{"mH", side}, {"cLp", Value::parse(R"({"2":0,"3":-5})")}}));
    step();
    EXPECT_THAT(pictures(view(), "battle/death"), IsEmpty()) << "they fell long ago";
    untilAction(1);
    for (GameFightCard* fallen : {&mine(4), &enemy(2), &enemy(3)}) EXPECT_EQ(state(*fallen), "dead");
    std::vector<float> bars;
    for (UIProgressBar* bar : findAll<UIProgressBar>()) {
        if (bar->name() == "battle_hp.png") bars.push_back(bar->nowScale());
    }
    EXPECT_THAT(bars, testing::ElementsAre(0.25f, 0, 1, 1, 1)) << "an unknown card stays away";
    EXPECT_EQ(mine(1).data.skin, 11800101) << "in place of a skin that is not known";
}

TEST_F(Playback, sumsUpTheTargetsOfAnUltimateAtTheEdge) {
    const int skill = addSkill({{"hpPrint", 0}, {"atkSkill", 2}, {"toItem", 1}});
    // The total of 1650 is the 600 and 1050 of the two hits. The second counts in full although it
    // takes its target below zero.
    begin(report(
        {Turn{.skill = skill, .targets = hits({hit(1, 400, 600), hit(2, -50, 1050)}), .allDamage = 1650}}));
    pass(0.3);
    EXPECT_EQ(findPicture("battle_bannerUnder1")->worldPosition(), (Vec2{260, 638}));
    EXPECT_EQ(findPicture("bishazi_en.json")->position(), (Vec2{320, 560}));
    secondsUntil([&] { return findText("1650"); });
    EXPECT_FALSE(findPicture("battle_bannerUnder1"));
    // One frame for each of the two targets.
    EXPECT_THAT(pictures(view(), "zr_frame6"), SizeIs(2));
    EXPECT_EQ(findPicture("zr_frame6")->worldPosition(), (Vec2{610, 900}));
    pass(1.1);
    EXPECT_FALSE(findPicture("zr_frame6") || findText("1650"));
}

TEST_F(Playback, sparesWhoIsHealedWhileTheBarRunsDown) {
    begin(report({dazed}));
    // The bars take 0.6 s to run down. After 0.5 s nobody has died yet, so healing e1 comes just
    // in time, and 0.2 s later only e2 has fallen.
    enemy(1).setHp(0, 0.6f);
    enemy(2).setHp(0, 0.6f);
    pass(0.5);
    EXPECT_THAT(pictures(view(), "battle/death"), IsEmpty());
    enemy(1).setHp(10);
    pass(0.2);
    EXPECT_TRUE(enemy(1).orginNode.visible());
    EXPECT_FALSE(enemy(2).orginNode.visible());
    EXPECT_THAT(pictures(view(), "battle/death"), SizeIs(1));
}

TEST_F(Playback, sharesEffectsAmongBuffsAndLaysIconsOutInRowsOfFour) {
    // A buff made for this test, with a borrowed icon and the effect "wudi:play". Several buffs of
    // the same effect must show it once, and it goes when none of them is left.
    addRow("buff", {{"id", 7}, {"type", "up"}, {"icon", "buff_10006"}, {"effect", "wudi:play"}});
    const auto changing = [](const char* buffs, int round = 1) {
        return Turn{.targets = hits({hit(1, 1000, 0, "[]", buffs)}), .round = round};
    };
    begin(report({changing(R"({"adf":[10006,10007,7,10001,10001,10020]})", 3),
                  changing(R"({"rmf":[7,10006,"10001"]})", 4), changing(R"({"rmf":[10007,10001,10020]})")}));
    const auto count = [&](const char* picture) { return pictures(enemy(1), picture).size(); };
    untilAction(2);
    EXPECT_EQ(count("tishen"), 1u);
    EXPECT_EQ(count("wudi"), 1u);
    EXPECT_EQ(count("baoqilv"), 0u);
    // Icons stand 30 apart from -80 on, so the fourth is at 10. The fifth starts again at -80, 30
    // lower.
    EXPECT_EQ(pictures(enemy(1), "icon/buff").at(3)->position(), (Vec2{10, 430}));
    EXPECT_EQ(pictures(enemy(1), "icon/buff").at(4)->position(), (Vec2{-80, 400}));
    untilAction(3);
    EXPECT_EQ(state(enemy(1)), "1000 mp0 e0 10007 10001 10001 10020") << "a text is not the number";
    EXPECT_EQ(count("tishen"), 1u);
    // Buffs 7 and 10006 have both been taken away by now, so their effect is gone as well.
    EXPECT_EQ(count("wudi"), 0u);
    // The last removal names 10001 once, yet both of its copies disappear.
    untilAction(4);
    EXPECT_EQ(count("effect/buff") + count("icon/buff"), 0u);
    EXPECT_EQ(count("baoqilv"), 1u);
}

TEST_F(Playback, swingsTheBackgroundWithAimedAttacks) {
    // The sky rests at 300 and swings by 55 to either side. In these cases a target at place 3
    // moves it without autoMove, one at place 2 needs it, and a skill aimed at all leaves it at
    // rest.
    const struct {
        Record skill;
        int target;
        float skyX;
        const char* event;
    } cases[] = {{{{"autoMove", 1}}, 2, 355, "right"},
                 {{}, 3, 245, "left"},
                 {{}, 2, 300, ""},
                 {{{"autoMove", 1}, {"targetType", "all"}}, 3, 300, ""}};
    for (const auto& [skill, target, skyX, event] : cases) {
        // Opened without begin, because the listener has to be in place before the first action
        // announces its direction.
        open(report({Turn{.skill = addSkill(skill), .targets = hits({hit(target, 900, 100)})}}));
        std::string heard;
        dataEvent.addEventListener(
            ClintEnum::EVENTFIGHTHERODEPTH, [&](EventA3& depth) { heard = depth.data["type"].text(); },
            &view());
        untilAction(1);
        pass(0.4);
        EXPECT_EQ(findPicture("map1_tiankong")->position().x, skyX);
        EXPECT_EQ(findPicture("map1_caodi")->position().x, 260);
        EXPECT_EQ(heard, event);
    }
}

TEST_F(Playback, hasPlainHitsAndNoBannerInReviewMode) {
    LuaUtil::IS_CHECK = true;
    begin(report({Turn{.skill = threeHitUltimate, .targets = hits({hit(1, 900, 100)})}}));
    EXPECT_FALSE(findPicture("battle_bannerUnder1"));
    secondsUntil([&] { return findPicture("dajixiaoguo.json"); });
    EXPECT_THAT(pictures(view(), "effect/skill/"), IsEmpty());
    // The plain hit falls 0.5 s after its effect appears, whatever times the skill itself has.
    EXPECT_NEAR(secondsUntil([&] { return enemy(1).data.hp == 900; }), 0.5, 0.05);
    EXPECT_EQ(findPicture("map1_tiankong")->position().x, 300);
}

TEST_F(Playback, letsTheLastFallenRiseBeforeTheNewcomerIsAskedForAName) {
    begin(report({Turn{.targets = hits({hit(1, 0, 1000)})}}, {{"fightType", ClintEnum::newBee}}));
    secondsUntil([&] { return !pictures(view(), "battle/death").empty(); });
    // The name is asked for only once the effect of the fallen enemy has run out, so none may be
    // left at the moment the button appears.
    secondsUntil([&] { return findName("create"); });
    EXPECT_THAT(pictures(view(), "battle/death"), IsEmpty());
}

TEST_F(Playback, fallsSilentAfterTheLastBlowOfTheNewcomersBattle) {
    begin(report({Turn{.skill = 1700180}, Turn{}}, {{"fightType", ClintEnum::newBee}}));
    // Makes sure that music was playing at first; otherwise the silence after the first action
    // would prove nothing.
    EXPECT_NE(playingMusic(), "");
    untilAction(2);
    EXPECT_EQ(playingMusic(), "");
}
