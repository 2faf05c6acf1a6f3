// What a quick thumb does where a slip costs something, or leads astray: it drags and flicks lists, stops
// them, taps on, and trembles. For the rates over many more strokes
//
//     SIXFOLD_STROKES=40 ./test -R tests/random/Strokes -V

#include <cstdio>
#include <cstdlib>

#include "Likeness.h"
#include "QuickThumb.h"
#include "engine/data/Random.h"
#include "engine/scene/ScrollView.h"
#include "server/Mailbox.h"
#include "server/Player.h"
#include "server/World.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/display/UIButton.h"
#include "src/enum/text/BagText.h"
#include "src/enum/text/CardText.h"
#include "src/enum/text/ChallengeTowerText.h"
#include "src/enum/text/FamilyText.h"
#include "tests/game/Sight.h"
#include "tests/tour/Tourist.h"

// Declared out here because inside the unnamed namespace the same names would mean new classes of
// this file, and view<> would be given the wrong types.
class ChallengeShopNode;
class RankView;
class ShopDrawNode;
class SummonShopNode;

namespace {

using namespace ClintEnum;

// Null when the variable is not set; the tests then make do with a few strokes, paces or places.
const char* const strokesAsked = std::getenv("SIXFOLD_STROKES");

// Gives a copy of the steps, so a test may add its own at the end. The stop must be one of the
// feature's, as the search result is used at once; an unknown feature makes at() throw.
std::vector<Step> wayTo(const std::string& feature, const std::string& stop) {
    const std::vector<Stop>& stops = Tour::all().at(feature);
    return std::ranges::find(stops, stop, &Stop::name)->steps;
}

// More than its window shows.
const Step manyGuilds = given([](server::Player& player) {
    auto& members = server::guildOf(player)->members;
    members.erase(members.begin());
    // Goes up only when a guild is founded, so the names run from "Guild 1" to "Guild 12" at most,
    // however many players are passed over.
    int number = 0;
    for (const server::Player* other : player.world().players(server::homeServer)) {
        if (number < 12 && other != &player && !server::guildOf(*other))
            server::foundGuild(*other, "Guild " + std::to_string(++number));
    }
});
const Step manyMails = given([](server::Player& player) {
    for (int i = 0; i < 15; ++i) sendMail(player, {.title = "News", .text = "Nothing new"});
});
const Step manyFriends = [](ClientHarness& game) {
    // The names are copied while the server is being visited, and the requests go out only after
    // that visit has ended.
    std::vector<std::string> names;
    game.onPlayer([&](server::Player& player) {
        for (const server::Player* other : player.world().players(server::homeServer)) {
            if (names.size() < 12 && other != &player) names.push_back(other->name);
        }
    });
    for (const std::string& name : names) game.ask("askForFriend", {{"targetID", name}});
};

// A list to be stroked. The name labels the output, the way is walked again whenever the screen is
// no longer the list's, and the control must also match something inside a ScrollView.
struct LongList {
    const char* name;
    std::vector<Step> way;
    Target control;  // in each row
};

// The target is searched on the whole screen, so a match outside any ScrollView is dropped. Call
// it again after a scroll or a reply rather than keep the nodes.
std::vector<Node*> controlsOf(const LongList& list) {
    std::vector<Node*> found = list.control.all();
    std::erase_if(found, [](const Node* node) { return !around<ScrollView>(node); });
    return found;
}

// The fixture is itself the player, so the tests press, drag and wait directly. Most strokes are
// judged by answerTo, whose empty answer means that the stroke did nothing that it can see.
struct StrokesTest : testing::Test, Tourist {
    // The order counts: the scrolling test makes a stroke out of i % 3 and uses the same number as
    // the index of its slips.
    enum Stroke { Drag, Flick, StopOfAGlide };

    StrokesTest() : Tourist({}) {}

    // Sets out anew each time, so it also serves to get back after a stroke has led elsewhere. The
    // steps are walked as a stop without a name, from the first to the last.
    void goTo(const std::vector<Step>& way) {
        setOut();
        walk({"", way}, 0, way.size());
        pass(0.5);
    }

    // What the client did about it: the commands that it sent, a tip, and what it opened or closed.
    std::string answerTo(const std::function<void()>& stroke) {
        const std::string place = placeOnScreen();
        const std::size_t sent = traffic.all().size();
        stroke();
        awaitReplies();
        pass(0.3);
        // Built only after the replies and another 0.3 seconds, so that what a reply opens or
        // sends in its turn is counted as well. Each part begins with a space and is added only if
        // something happened, so the answer is empty exactly when nothing was noticed.
        std::string answer;
        for (const Traffic::Exchange& exchange : std::span(traffic.all()).subspan(sent))
            answer += " " + exchange.command;
        if (findName("floatingTip")) answer += " tip";
        if (placeOnScreen() != place) answer += " " + place + " -> " + placeOnScreen();
        return answer;
    }

    // The answer to a stroke on one of the list's controls.
    std::string answerTo(Stroke stroke, const LongList& each, Random& dice) {
        // There is something left in both directions.
        auto* list = const_cast<ScrollView*>(around<ScrollView>(controlsOf(each).at(0)));
        // Negative when the content is higher than the window: 600 over 1400 gives -800, and the
        // list is then put at -400, halfway.
        const float rest = list->size().height - list->contentSize().height;
        list->setOffset({0, rest / 2});
        step(3);
        // Looks the controls up at each call, because a glide has moved them between the first aim
        // and the second. Without any control it aims at the middle of the list.
        const auto aim = [&] {
            const std::vector<Node*> controls = controlsOf(each);
            return middle(
                controls.empty()
                    ? *list
                    : *controls[static_cast<std::size_t>(dice.integer(0, std::ssize(controls) - 1))]);
        };
        const Vec2 from = aim();
        const float length = static_cast<float>(dice.integer(50, 160));
        // Up or down with equal chance, by 50 to 160. The stop of a glide below uses the bare
        // length instead, since its list starts from the top and can glide only one way.
        const float way = dice.real() < 0.5 ? length : -length;
        const double seconds = 0.05 + 0.1 * dice.real();
        if (stroke == Drag) return answerTo([&] { drag(from, from + Vec2{0, way}); });
        if (stroke == Flick)
            return answerTo([&] { flick(from, dice.real() < 0.2 ? Vec2{way, 0} : Vec2{0, way}, seconds); });
        const std::string place = placeOnScreen();
        list->scrollToTop();
        flick(from, {0, length}, seconds);
        // Between 0.05 and 0.3 seconds, so that the finger comes down at different moments of the
        // glide.
        pass(0.05 + 0.25 * dice.real());
        if (placeOnScreen() != place) return "";  // the flick has already pressed something
        // One step measures whether the list still glides. If its offset grows by less than 3, the
        // try is given up with an empty answer, which is no slip, and stops_ does not count it.
        const float before = list->offset().y;
        step();
        if (list->offset().y - before < 3) return "";  // it has come to its end
        ++stops_;
        return answerTo([&] {
            // One tap too many for a thumb in a hurry.
            const Vec2 there = aim();
            tremble(there, seconds);
            pass(0.1);
            tremble(there, seconds);
        });
    }

    // Set back to 0 for each list by the test. It is the number that the slips of this kind are
    // printed against, since not every try catches a list that moves.
    int stops_ = 0;  // of lists that did glide
};

}  // namespace

// Drags, flicks and stops take turns on every list, and each must get an empty answer. The screen
// is kept from one stroke to the next as long as nothing was pressed, which saves walking the way
// again.
TEST_F(StrokesTest, scrollingAndStoppingAListPressesNothing) {
    const LongList lists[] = {
        {"the exchange", {view<SummonShopNode>()}, Text::exchange},
        {"the activity shop", {feature(moudleActiveShop)}, Text::exchange},
        {"the arena's shop", {view<ChallengeShopNode>(moudleArena)}, Text::exchange},
        {"the guild shop", {"but_mainFamily", Text::guildShop}, Text::buy},
        {"the wishing wall", {"but_mainFamily", Text::wishingWall}, Text::donate},
        {"the arena", {feature(moudleArena)}, Text::fight},
        {"the event stages", wayTo("FB", "activity"), ofClass<ItemIcon>()},
        {"the portraits", wayTo("Role", "portraits"), pictureWith("head_bg_img")},
        {"the servers", wayTo("Login", "servers"), pictureWith("state_hot")},
        {"the bag", {"btn_mainBag", Text::items}, ofClass<ItemIcon>()},
        {"the mails", {manyMails, "active_mail"}, textWith("Date")},
        {"the friends", {manyFriends, "but_mainMore", "but_mainFriend"}, ofClass<HeroIcon>()},
        {"the rankings", {view<RankView>()}, ofClass<HeroIcon>()},
        {"the quest map", {"btn_mainPve"}, pictureWith("pve_star")},
        {"the Trials", {"btn_mainChallenge"}, pictureWith("challenge_bigFrame")},
        {"the guild list", {manyGuilds, "but_mainFamily"}, Text::joinGuild},
    };
    // So many of each kind: 4 make 12 strokes on a list, and 40 make 120.
    const int strokes = strokesAsked ? std::atoi(strokesAsked) : 4;
    // A fixed seed shared by all lists. Adding, removing or moving a list therefore changes the
    // strokes that the later ones get.
    Random dice(1);
    for (const LongList& each : lists) {
        int slips[] = {0, 0, 0};
        stops_ = 0;
        std::set<std::string> answers;
        std::string place;
        for (int i = 0; i < 3 * strokes; ++i) {
            // The place is empty for a new list and after a slip, so the way is walked then, and
            // also when the screen has changed since the last stroke.
            if (placeOnScreen() != place) goTo(each.way);
            place = placeOnScreen();
            // Halves and thirds do not fall together, so within six strokes each kind is made once
            // at either frame rate.
            setFrameRate(i % 2 == 0 ? 60 : 30);
            const std::string answer = answerTo(static_cast<Stroke>(i % 3), each, dice);
            pass(1);
            if (answer.empty()) continue;
            ++slips[i % 3];
            answers.insert(answer);
            place.clear();
        }
        std::printf("%s: %d of %d drags, %d of %d flicks and %d of %d stops press something\n", each.name,
                    slips[Drag], strokes, slips[Flick], strokes, slips[StopOfAGlide], stops_);
        // A set, so a failure names each distinct answer once, however often it came.
        EXPECT_THAT(answers, testing::IsEmpty()) << each.name;
    }
}

// Four times a second, as one taps a show away that one has seen before.
TEST_F(StrokesTest, tappingOnDoesOnlyWhatTheFirstTapDid) {
    // Leaves one free refresh. Of the two taps in the table the first uses it up, and the second
    // must not go on to another refresh.
    const Step lastFreeRefresh = [](ClientHarness& game) {
        while (mysteryShopModeData.freeRefreshesLeft() > 1) {
            game.press(Text::refresh);
            game.pass(1);
        }
    };
    // Its card has the red button where the row is.
    const Step lowInTheGuild = given([](server::Player& player) {
        auto& members = server::guildOf(player)->members;
        // Puts the first member's role key on the last row but one, and that one's key in front.
        // With 5 members, places 0 and 3 change. The list must have at least two.
        std::swap(members.front().roleKey, members[members.size() - 2].roleKey);
    });
    std::vector<Step> sweptUpToALevel = wayTo("FB", "sweep");
    // Leaves the player one point of experience short of the level, so that the first sweep
    // reaches it and the further taps meet whatever the new level brings up.
    sweptUpToALevel.push_back([](ClientHarness& game) {
        game.onPlayer([](server::Player& player) {
            player.exp = tableRow("level", player.level)["userExp"].integer() - 1;
        });
    });
    const Step toTheEnd = [](ClientHarness& game) { game.findAll<ScrollView>().back()->scrollToBottom(); };
    const Target ownRow("the own row", [](const Node& node) {
        return dynamic_cast<const UIButton*>(&node) && faceOf(node).find("Veteran") != std::string::npos;
    });
    const struct {
        const char* name;
        std::vector<Step> way;
        Target control;
        int taps;
        // How many answers may change the player over all the taps. It is compared for equality,
        // so a row also fails when tapping does not get on: the 12 taps on the swept chests must
        // bring 4.
        std::size_t changes;
        double rest = 0.15;
    } rows[] = {
        {"a summon", {view<ShopDrawNode>(), "shop_drawDiamond"}, Text::once, 40, 1},
        {"the seals' free draw", wayTo("Blood", "summon"), "btn_normalGreen", 40, 1},
        {"a draw on the wheel", {feature(moudleActiveWheel)}, "wheel_bottonblue", 40, 1, 0.4},
        {"a draw in bingo", {feature(moudleActiveBingo)}, "Binggo_botton1", 30, 20, 0.4},
        {"the last free refresh", {feature(moudleMysteryShop), lastFreeRefresh}, Text::refresh, 2, 1},
        {"the own row among the members",
         {lowInTheGuild, "but_mainFamily", Text::guildHall, Text::members, toTheEnd},
         ownRow,
         2,
         0},
        {"an applicant", wayTo("Family", "approvals"), Text::decline, 2, 1},
        {"a sweep to a new level", sweptUpToALevel, Text::sweepOnce, 12, 1, 0.4},
        {"the swept chests", wayTo("ChallengeTower", "swept-box"), Text::nextChest, 12, 4},
    };
    for (const auto& row : rows) {
        goTo(row.way);
        const Node* control = row.control.find();
        ASSERT_TRUE(control) << row.name;
        // Taken after the way has been walked, so that the requests made on the way do not count.
        const std::size_t sent = traffic.all().size();
        const QuickThumb::Changes unwanted = QuickThumb(*this).tapOn(middle(*control), row.taps, row.rest);
        const auto answers = std::span(traffic.all()).subspan(sent);
        // Counted from the traffic itself, next to the changes that the thumb reports as unwanted.
        // The two are checked separately, as a change may be one too many without the thumb having
        // noticed it.
        const auto changes = std::ranges::count_if(answers, &Traffic::Exchange::changesThePlayer);
        std::printf("%s: %td changes, of which %zu are unwanted\n", row.name, changes, unwanted.size());
        EXPECT_THAT(unwanted, testing::IsEmpty()) << row.name;
        EXPECT_EQ(changes, row.changes) << row.name;
    }
}

// The screen that the fight was begun on opens again behind its result.
TEST_F(StrokesTest, aResultThatIsTappedAwayBeginsNoFight) {
    const struct {
        const char* name;
        std::vector<Step> way;
        Target control;
    } rows[] = {{"the arena", {feature(moudleArena)}, Target(Text::fight).nth(4)},
                {"the guild hunt", wayTo("Family", "hunt"), Text::challenge},
                {"the world boss", {feature(moudleWorldBoss)}, "btn_normalRed"},
                {"the warfare", {feature(moudleWarFare)}, Text::challenge},
                {"an event stage", wayTo("FB", "activity"), ofClass<ItemIcon>()}};
    for (const auto& row : rows) {
        // Different rests let the taps fall at different moments of the result's closing and of
        // the screen's opening behind it.
        for (const double rest : {0.3, 0.35, 0.4}) {
            goTo(row.way);
            // Forgets the requests of the way, so that the only change expected below is the fight
            // that the press begins.
            traffic.forget();
            // A point and not the node, because all later taps must land on the same spot whatever
            // the screen shows there by then.
            const Vec2 place = middle(*row.control.find());
            press(place);
            skipToResult();
            for (int taps = 0; taps < 8; ++taps) {
                tremble(place, 0.08);
                pass(rest);
            }
            EXPECT_EQ(std::ranges::count_if(traffic.all(), &Traffic::Exchange::changesThePlayer), 1)
                << row.name << " " << rest;
            pass(0.5);
            // After a pause the same tap must do something again. Without this a screen that had
            // stopped taking touches would pass the check above.
            EXPECT_NE(answerTo([&] { tremble(place, 0.08); }), "") << row.name;
        }
    }
}

// Whoever goes on tapping gets past what he has seen, and down a list of rewards.
TEST_F(StrokesTest, tappingOnGetsOn) {
    Random dice(1);
    const std::vector<double> paces =
        strokesAsked ? std::vector<double>{1.5, 2, 3, 4, 5, 6, 8} : std::vector<double>{4, 8};
    // Never quite as quickly as the last time.
    const auto tap = [&](Vec2 place, double perSecond) {
        // From 0.7 to 1.3 times the even pace: at 4 taps a second, 0.175 to 0.325 seconds. At 8
        // the shortest is 0.0875, which leaves 0.0175 after the 0.07 are taken off, and the pause
        // is raised to 0.02.
        const double seconds = (0.7 + 0.6 * dice.real()) / perSecond;
        tremble(place, 0.05);
        pass(std::max(0.02, seconds - 0.07));
    };
    const struct {
        const char* name;
        std::vector<Step> way;
        Target control;
        Target result;
        // Seconds that the result may stay, to which the gap of one tap is added: at 4 taps a
        // second a summon must be gone in less than 0.7 + 0.25 = 0.95.
        double most;
    } rows[] = {
        {"a summon", {view<ShopDrawNode>(), "shop_drawDiamond"}, Text::once, Text::tapToGoOn, 0.7},
        {"an evolution", wayTo("Card", "evolution"), Text::evolveHero, Text::tapToGoOn, 0.7},
        {"ten draws' gains", {feature(moudleActiveWheel)}, "wheel_bottonblueyellow", "text_award", 1},
    };
    for (const auto& row : rows) {
        for (const double perSecond : paces) {
            goTo(row.way);
            const Node* control = row.control.find();
            ASSERT_TRUE(control) << row.name;
            const Vec2 place = middle(*control);
            const std::string screen = placeOnScreen();
            // Taps without a break from the control into the result, as a thumb would that does
            // not look. The limit of 100 ends either loop on a screen that does not change.
            for (int taps = 0; taps < 100 && !shows(row.result); ++taps) tap(place, perSecond);
            // The clock starts only now that the first loop has ended, so the wait for the result
            // is not counted.
            const double from = steadySeconds();
            for (int taps = 0; taps < 100 && shows(row.result); ++taps) tap(place, perSecond);
            const double seconds = steadySeconds() - from;
            std::printf("%s: gone after %.2f s at %.1f taps a second\n", row.name, seconds, perSecond);
            EXPECT_LT(seconds, row.most + 1 / perSecond) << row.name;
            // A slower thumb may have aimed at the icon of a gain.
            if (perSecond > 3) {
                EXPECT_EQ(placeOnScreen(), screen) << row.name;
            }
        }
    }
    for (const double perSecond : paces) {
        goTo(wayTo("Activity", "main-tasks"));
        // Found once; all taps go to this spot, so the rewards must come up under the thumb as the
        // list changes.
        const Vec2 place = middle(*Target(Text::claim).find());
        const std::size_t sent = traffic.all().size();
        const double from = steadySeconds();
        while (steadySeconds() - from < 12) tap(place, perSecond);
        const auto answers = std::span(traffic.all()).subspan(sent);
        const auto rewards = std::ranges::count_if(answers, &Traffic::Exchange::changesThePlayer);
        std::printf("%td rewards at %.1f taps a second\n", rewards, perSecond);
        // In 12 seconds even 1.5 taps a second make about 18, so by no means every tap has to
        // bring a reward.
        EXPECT_GE(rewards, perSecond < 3 ? 5 : 9);
    }
}

TEST_F(StrokesTest, aDoubleTapOnAGuildTileOnlyOpensIt) {
    // The places form a grid of 4 by 2, or 14 by 7 when more strokes are asked for.
    const int rows = strokesAsked ? 14 : 4, columns = strokesAsked ? 7 : 2;
    int slips = 0;
    setOut();
    for (int place = 0; place < rows * columns; ++place) {
        display.closeAll();
        press("but_mainFamily");
        pass(1);
        // The middle of a cell: with 2 columns x is 160 or 480, and with 4 rows the first y is 150
        // + 850 / 8 = 256.25. The whole division of place by columns gives the row.
        const Vec2 tile{640 * (0.5f + static_cast<float>(place % columns)) / static_cast<float>(columns),
                        150 + 850 * (0.5f + static_cast<float>(place / columns)) / static_cast<float>(rows)};
        const QuickThumb::Changes unwanted = QuickThumb(*this).tapOn(tile, 2, 0.15);
        if (unwanted.empty()) continue;
        ++slips;
        ADD_FAILURE() << unwanted.front() << " at " << tile.x << ", " << tile.y;
        // An unwanted change may have left the player in another state, so the next place starts
        // anew. Otherwise closing the views is enough.
        setOut();
    }
    std::printf("%d of %d places\n", slips, rows * columns);
}

// Whoever means it may tap as quickly as he can, also where the screen is drawn anew after each reply.
TEST_F(StrokesTest, quickTapsOnPurposeAllCount) {
    constexpr int taps = 5;
    const auto tapQuickly = [this](const std::vector<Step>& way, const Target& target) {
        goTo(way);
        traffic.forget();
        const Node* control = target.find();
        // Ends only this lambda when the control is missing; the check after the call still runs.
        ASSERT_TRUE(control) << target.description();
        const Vec2 place = middle(*control);
        // No waiting for replies between the taps, which come about every 0.13 seconds, and no
        // second look for the control, whose node may have been replaced by then.
        for (int i = 0; i < taps; ++i) {
            tremble(place, 0.05);
            pass(0.08);
        }
    };
    tapQuickly(wayTo("Bag", "how-many"), "shop_bottonAdd");
    // The number starts at 1, so five taps that all count show 6.
    EXPECT_TRUE(shows(std::to_string(1 + taps)));

    const struct {
        std::vector<Step> way;
        Target control;
        const char* command;
    } rows[] = {
        {wayTo("Card", "level"), Text::raiseLevels, "cardLvUp"},
        {wayTo("Card", "unique"), Text::trainSkill, "criskillLv"},
        {wayTo("FB", "sweep"), Text::sweepOnce, "saoDang"},
    };
    for (const auto& row : rows) {
        tapQuickly(row.way, row.control);
        // Equality rules out both a tap that is swallowed and one that is sent twice.
        EXPECT_EQ(traffic.count(row.command), taps) << row.command;
    }
}

// The counterpart of the test that scrolling presses nothing: lists and maps must not take a
// slightly moving finger for a drag, so here an empty answer is the failure.
TEST_F(StrokesTest, aTremblingFingerPresses) {
    const struct {
        std::vector<Step> way;
        Target control;
    } rows[] = {
        {{"btn_mainChallenge"}, pictureWith("challenge_bigFrame")},
        {{"but_mainFamily"}, Text::guildHall},
        {{"btn_mainPve"}, pictureWith("pve_star")},
        {wayTo("FB", "activity"), Text::fight},
        {{"btn_mainBag", Text::items}, ofClass<ItemIcon>()},
    };
    for (const auto& row : rows) {
        for (const double seconds : {0.1, 0.3}) {
            goTo(row.way);
            const Node* control = row.control.find();
            ASSERT_TRUE(control) << row.control.description();
            EXPECT_NE(answerTo([&] { tremble(middle(*control), seconds, 3); }), "")
                << row.control.description() << " within " << seconds << " s";
        }
    }
}
