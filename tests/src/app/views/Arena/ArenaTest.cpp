/*
 * Plays the arena and its cross-server counterpart from the list of opponents through fights,
 * purchases and worship to the reports and their replays. Positions come either from the server's
 * ladder, where putAtRank moves the player, or from a made-up reply, where openList writes the
 * rows itself. What holds for both arenas runs once for each Kind, which carries their
 * differences. Refused and held replies show that the models change with a successful reply and
 * not with the press.
 */
#include "server/Modes.h"
#include "server/Player.h"
#include "server/World.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/ArenaText.h"
#include "src/enum/text/ReportText.h"
#include "tests/client/ClientHarness.h"

class ArenaCrossView;
class HeroInfoView;
class ReportView;

namespace {

using namespace ClintEnum;

struct Arena : VeteranTest {
    void putAtRank(int mode, std::size_t rank) {
        onPlayer([=](server::Player& player) {
            server::Ladder& ladder = server::Ladder::of(player, mode);
            // Ranks count from 1 and rungs from 0, hence the two subtractions. Whoever held the
            // rank gets the player's old one: from 35 to 20 swaps rungs 34 and 19. A rank beyond
            // the ladder throws.
            const auto own = static_cast<std::size_t>(ladder.join(player));
            std::swap(ladder.rungs.at(own - 1), ladder.rungs.at(rank - 1));
        });
    }

    // Robots on the ranks from 1, and the player at a place counted from 0.
    void openList(int length, int myPlace) {
        Record rows;
        // Rows are added from the last rank to the first, so the client can't rely on their order.
        // With myPlace at or beyond length no row is the player's own, as in openList(5, 30),
        // which reports rank 31.
        for (int rank = length; rank >= 1; --rank) {
            rows.set(std::to_string(rank), rank == myPlace + 1
                                               ? Record{{"name", "Veteran"}, {"level", 60}, {"spirit", 0}}
                                               : Record{{"robot_id", rank}, {"level", 9}, {"power", 100}});
        }
        traffic.changeNext("getFightList",
                           [=](Record& reply) { reply.set("FightList", rows).set("ranking", myPlace + 1); });
        display.closeAll();
        openFeature(moudleArena);
        step();
    }
};

struct Kind {
    const char* key;
    int fightType;
    std::string suffix;  // of its commands
    // Points to a global model and doesn't own it.
    ArenaLadder* model;
};

// GoogleTest finds this by argument-dependent lookup and prints the key in its messages instead of
// the raw bytes of the struct.
void PrintTo(const Kind& kind, std::ostream* out) {
    *out << kind.key;
}

struct BothArenas : Arena, testing::WithParamInterface<Kind> {};

}  // namespace

TEST_F(Arena, theWinnerTakesTheRankAndTheLoserWatchesHow) {
    // Ann is placed first, at 20, and the veteran right behind her at 21, so that a win swaps just
    // these two.
    signIn("ann");
    putAtRank(jingjichang, 20);
    signIn("veteran");
    putAtRank(jingjichang, 21);
    press("btn_mainChallenge");
    press(pictureWith("challenge_arena"));
    scrollTo(textWith("ann  Lv."));
    press(Target(Text::fight).beside(textWith("ann  Lv.")));
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":0,"fightType":5,"rank":20})");
    // Kept for later, when the replay in ann's report must show the very same run of the fight.
    const Value fought = traffic.last("fight").reply["data"];
    skipBattle();
    waitFor("My rank: 20");
    EXPECT_TRUE(shows("Tries left: 9/10"));
    expectSameAfterFreshLogin([] {
        return Record{{"rank", arenaModeData.myRanking}, {"left", arenaModeData.fightCt}};
    });

    // Changed through the veteran's world before ann signs in, so that her client starts with the
    // level. She must already exist there, as the result is not checked.
    onPlayer([](server::Player& player) { player.world().findByName(1, "ann")->level = 30; });
    signIn("ann");
    openFeature(moudleArena);
    EXPECT_TRUE(shows("My rank: 21"));
    press("btn_commonReport");
    EXPECT_TRUE(waitFor("Veteran " + text(Text::fought)));
    EXPECT_TRUE(shows(Text::victory));
    press(Text::replay);
    EXPECT_EQ(traffic.last("getReportDetail").reply["data"].decoded()["runList"].toJson(),
              fought["runList"].toJson());
    skipBattle();
    EXPECT_EQ(display.viewCount(), 0u) << "a replay leads back to the town, not to the arena";
}

TEST_F(Arena, theListOpensNearThePlayerAndNamesTheTutorialsOpponent) {
    // Place 12 is rank 13, from which the first rank is still in view; one place further down it
    // no longer is.
    openList(20, 12);
    EXPECT_TRUE(shows("arena_no1"));
    EXPECT_EQ(arenaModeData.guideArenaFightId, 20);
    openList(20, 13);
    EXPECT_TRUE(shows("20"));
    EXPECT_FALSE(shows("arena_no1"));

    // The player holds the last rank, 20, so the tutorial's opponent moves up to 19, and the fight
    // must be sent with that rank.
    openList(20, 19);
    EXPECT_EQ(arenaModeData.guideArenaFightId, 19);
    tap(GuideRegister::btn("guideArenaChoose"));
    awaitReplies();
    EXPECT_EQ(traffic.last("fight").fields["rank"].integer(), 19);
}

TEST_F(Arena, aLongNameLeavesTheLevelInItsRow) {
    // Four letters fit whole; the name of twenty characters is cut with an ellipsis so that its
    // level still shows.
    traffic.changeNext("getFightList", [](Record& reply) {
        reply.set("FightList", Value::parse(R"({"1": {"name": "Anna", "level": 70, "spirit": 0},
            "2": {"name": "一二三四五六七八九十一二三四五六七八九十", "level": 80, "spirit": 0}})"));
    });
    openFeature(moudleArena);
    EXPECT_TRUE(shows("Anna  Lv.70"));
    EXPECT_TRUE(shows(textWith("… Lv.80")));
}

TEST_F(Arena, aRowWithoutAFightIsNoTargetOfTheTutorial) {
    openList(5, 30);
    EXPECT_EQ(GuideRegister::btn("guideArenaChoose"), nullptr);
}

TEST_F(Arena, robotsHaveProfilesInTheArenaOnly) {
    openList(3, 2);
    // The first icon belongs to the robot on rank 1. Its profile opens without a request to the
    // server.
    press(ofClass<HeroIcon>());
    EXPECT_TRUE(display.isOpen<HeroInfoView>());
    EXPECT_EQ(traffic.count("getRoleDataById"), 0u);

    display.closeAll();
    // Rank 12 is an empty record, which must get no icon, so only the robot's is counted at the
    // end.
    display.pushView<ArenaCrossView>(
        Value::parse(R"({"FightList":{"11":{"robot_id":2,"level":5},"12":{}}})"));
    press(ofClass<HeroIcon>());
    EXPECT_FALSE(display.isOpen<HeroInfoView>());
    EXPECT_TRUE(shows("数据错误"));
    EXPECT_EQ(ofClass<HeroIcon>().all().size(), 1u);
}

TEST_P(BothArenas, aFightIsBoughtWhenNoneIsLeft) {
    const Kind& kind = GetParam();
    onPlayer([&](server::Player& player) { server::modeToday(player, kind.fightType).used = 10; });
    openFeature(kind.key);
    press(Text::fight);
    EXPECT_TRUE(shows(Text::noTriesLeftToday));
    // Lowers the diamonds in the client only. The purchase is thus turned down before any command
    // is sent, and the old amount is put back for the real one.
    const auto diamonds = std::exchange(roleInfoModeData.diamond, 12);
    press("public_jiawuping");
    EXPECT_TRUE(shows(Text::tooFewDiamonds));
    EXPECT_EQ(traffic.count("fight") + traffic.count("buyFightTimes" + kind.suffix), 0u);

    roleInfoModeData.diamond = diamonds;
    press("public_jiawuping");
    EXPECT_TRUE(shows("Tries left: 1/10"));
    // A refused fight costs nothing: the one bought try is still there for the next press.
    server.tell("refuse fight common_game_db");
    press(Text::fight);
    EXPECT_EQ(kind.model->fightCt, 1);

    // The reply comes after the screen is closed, so the try has to be taken off in the model and
    // not by the view.
    traffic.holdNext("fight");
    press(Text::fight);
    EXPECT_EQ(traffic.last("fight").fields["fightType"], Value(kind.fightType));
    display.closeAll();
    traffic.release();
    awaitReplies();
    EXPECT_EQ(kind.model->fightCt, 0) << "spent, though the screen has gone";
}

TEST_P(BothArenas, aChampionIsWorshippedOnce) {
    const Kind& kind = GetParam();
    const std::string command = "getMoBaiAward" + kind.suffix;
    putAtRank(kind.fightType, 26);
    openFeature(kind.key);
    scrollTo("arena_no1");
    const Node* button = waitFor(Target(Text::admire).beside("arena_no1"));
    // Counted before the refusal, which must leave the number unchanged; the accepted tap then
    // takes away one button.
    const std::size_t offered = Target(Text::admire).all().size();
    server.tell("refuse " + command + " common_game_db");
    tap(button);
    awaitReplies();
    EXPECT_EQ(Target(Text::admire).all().size(), offered);

    tap(button);
    awaitReplies();
    closePopUps();
    EXPECT_EQ(traffic.last(command).json(), R"({"mobaiID":1})");
    EXPECT_EQ(Target(Text::admire).all().size(), offered - 1);
    signInAgain();
    // Despite its name, isMobai is true while the worship is still to be had: false for the rank
    // just worshipped, true for the next one.
    EXPECT_FALSE(kind.model->isMobai(1));
    EXPECT_TRUE(kind.model->isMobai(2));
}

// The suffix makes the commands differ, as in buyFightTimes and buyFightTimesCross; both kinds run
// every TEST_P above.
INSTANTIATE_TEST_SUITE_P(, BothArenas,
                         testing::Values(Kind{moudleArena, jingjichang, "", &arenaModeData},
                                         Kind{moudleArenaCross, arenaCross, "Cross", &arenaCrossModeData}));

TEST_F(Arena, aCrossServerReplayLeadsBackToItsArena) {
    openFeature(moudleArenaCross);
    press("btn_commonReport");
    press(Text::replay);
    EXPECT_EQ(traffic.last("getCrossReportDetail").fields["report_id"],
              traffic.last("getCrossReport").reply["defenseReport"]["id"]);
    skipBattle();
    // The arena view returns here, whereas the replay in the first test ends in the town.
    until([] { return display.isOpen<ArenaCrossView>(); });
}

TEST_F(Arena, theFeaturedReportsChangeTheirTabOnlyWithTheReply) {
    press("but_mainReport");
    // With the kings refused, the tab stays as it was, so the replay asks for getFightReportDetail
    // and not for the kings' command.
    server.tell("refuse getKingReport common_game_db");
    press(Text::kings);
    press(Text::replay);
    EXPECT_EQ(traffic.count("getFightReportDetail"), 1u);
    skipBattle();
    until([] { return display.isOpen<ReportView>(); });
    EXPECT_EQ(traffic.count("getWonderfulReport"), 1u) << "the held list serves again";

    press(Text::kings);
    // Each press on this tab fetches anew: the refused request and these two make 3. The wonderful
    // reports were fetched just once.
    press(Text::kings);
    EXPECT_EQ(traffic.count("getKingReport"), 3u);
    press(ofClass<HeroIcon>().nth(2));
    EXPECT_TRUE(shows(textWith("s1-Halcyon"))) << "a defender's profile names the server";
    ASSERT_TRUE(display.isOpen<HeroInfoView>());
    display.closeView();
    press(Text::replay);
    EXPECT_EQ(traffic.count("getFightKingReportDetail"), 1u);
}
