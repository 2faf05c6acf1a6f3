/*
 * Checks the leaderboards on screen and, in the last test, the rows made from raw replies. The
 * fixture opens the view and waits for its first page; tests then press tabs and heads and count
 * the requests, which shows what is fetched and what is served from held data.
 */
#include "src/app/widgets/HeroIcon.h"
#include "src/data/modes/Rankings.h"
#include "src/display/Kit.h"
#include "src/enum/text/RankText.h"
#include "tests/client/ClientHarness.h"

class HeroInfoView;
class RankView;

namespace {

struct Leaderboard : VeteranTest {
    Leaderboard() {
        display.pushView<RankView>();
        awaitReplies();
    }

    // The assertion returns early from this helper alone. It stands before closeView so that a
    // profile that failed to open doesn't cost the test its RankView.
    void opensAProfile(const Target& head) {
        press(head);
        ASSERT_TRUE(display.isOpen<HeroInfoView>());
        display.closeView();
    }
};

}  // namespace

TEST_F(Leaderboard, aTabIsFetchedUntilItHasItsPage) {
    server.tell("refuse getArenaRankings common_game_db");
    press(Text::arena);
    EXPECT_FALSE(shows(ofClass<HeroIcon>())) << "the page of another tab";
    // The refused tab is fetched again, the level ranking once, and the last press is served from
    // the page already held: 2 arena requests in all.
    for (int tab : {Text::arena, Text::levelRanking, Text::arena}) press(tab);
    EXPECT_TRUE(waitFor("arena_no1"));
    EXPECT_EQ(traffic.count("getRoleLevelRanking"), 1u);
    EXPECT_EQ(traffic.count("getArenaRankings"), 2u);
}

TEST_F(Leaderboard, draggingTheStripChoosesNoTab) {
    // The drag begins on a tab, so a press wrongly taken from it would request that tab's ranking.
    // The boss tab coming into view shows that the strip did move.
    const Vec2 from = waitFor(Text::starsRanking)->worldPosition();
    drag(from, from - Vec2{300, 0});
    EXPECT_EQ(traffic.count("getNomalFightRanking"), 0u);
    EXPECT_TRUE(shows(Text::bossRanking));
}

TEST_F(Leaderboard, theHeadsOfEveryTabOpenProfiles) {
    for (int tab : {Text::levelRanking, Text::arena, Text::crossArena, Text::starsRanking, Text::towerRanking,
                    Text::bossRanking, Text::crossBossRanking, Text::warfareRanking}) {
        SCOPED_TRACE(text(tab));
        scrollTo(tab);
        press(tab);
        // Four heads of players add four requests. The robot's profile on the two arena tabs must
        // open without adding a fifth.
        const std::size_t asked = traffic.count("getRoleDataById");
        for (std::size_t row = 1; row <= 4; ++row) opensAProfile(ofClass<HeroIcon>().nth(row));
        EXPECT_EQ(traffic.count("getRoleDataById"), asked + 4);
        if (tab != Text::arena && tab != Text::crossArena) continue;

        const Target robot = textWith(tableRow("arenaRobot", 1)["name_en"].text() + " Lv.");
        scrollTo(robot);
        opensAProfile(ofClass<HeroIcon>().beside(robot));
        EXPECT_EQ(traffic.count("getRoleDataById"), asked + 4);
    }
}

TEST(LeaderboardRows, areFilteredAndOrdered) {
    using enum Rankings::Board;
    // Keys are ordered as numbers, so 10 follows 2, and a key that is no number is left out. Tower
    // keys count from 0 and rows without a layer are dropped without closing the gap, hence 1 and
    // 3. Boss rows need damage above zero. Warfare goes by falling warfare_id, 10, 7, 3, which
    // gives the ranks 2, 3, 1, and the row with ranking 0 is dropped.
    const struct {
        Rankings::Board board;
        const char* reply;
        std::vector<std::int64_t> ranks;
    } cases[] = {
        {Stars, R"({"nomalRanking":{"10":{},"2":{},"11":{},"1":{}}})", {1, 2, 10, 11}},
        {Arena, R"({"rankingsArr":{"2":{},"myRankings":{},"1":{}}})", {1, 2}},
        {Tower, R"({"rankingsArr":{"0":{"layer_max":"4"},"1":{"layer_max":0},"2":{"layer_max":1}}})", {1, 3}},
        {Boss, R"({"rankingArr":{"1":{"total_damage":5},"2":{"total_damage":0},"3":{}}})", {1}},
        {CrossBoss, "{}", {}},
        {Warfare,
         R"({"rankingArr":[{"ranking":1,"warfare_id":3},{"ranking":2,"warfare_id":"10"},
                           {"ranking":3,"warfare_id":7},{"ranking":0,"warfare_id":9}]})",
         {2, 3, 1}},
    };
    for (const auto& c : cases) {
        std::vector<std::int64_t> ranks;
        for (const auto& row : Rankings::leaderboard(c.board, Value::parse(c.reply)))
            ranks.push_back(row.rank);
        // Whole lists are compared, so a missing row, an extra one or a wrong order each fail the
        // case, and the reply names it.
        EXPECT_EQ(ranks, c.ranks) << c.reply;
    }
}
