/*
 * Checks the ranking activities: when the spend ranking is requested again, how the ticker moves
 * its lines, and which heads open a profile. Replies are altered on their way to the client to set
 * a delay or a finished ranking, and passing time then triggers the requests that traffic counts.
 * An alteration applies to the next reply only, so each is set before the request it belongs to.
 */
#include "ActivityFixture.h"
#include "src/app/views/Activity/Ranking/RankTicker.h"
#include "src/enum/text/RankingText.h"

namespace {

constexpr char spendRanking[] = "getActiveCostRankInfos";
constexpr char head[] = "head_bg_img";

struct RankingsTest : ActivityFixture {
    // Lines are taken in the order of the ticker's children, not by their place on screen. The
    // index is unchecked and must be below the number of children.
    std::string tickerLine(std::size_t line) const {
        return find<RankTicker>()->children()[line]->shownText();
    }
};

}  // namespace

TEST_F(RankingsTest, theSpendRankingAsksAgainOnceWhenItsDelayHasRunOut) {
    traffic.changeNext(spendRanking, [](Record& reply) { reply.set("delayTime", 2); });
    open(ClintEnum::moudleActiveCostAcross);
    EXPECT_FALSE(shows(Text::activityEnded));
    traffic.changeNext(spendRanking, [](Record& reply) {
        // Emptying the delay ends the cycle; the wait of 4 at the end shows that no third request
        // follows.
        reply.set("delayTime", {})
            .set("endTime", true)
            .set("myAddCost", "77")
            .set("activeCostRankInfo", Value::parse(R"([{"channel": 4, "role_name": "Ann\nB"}])"));
    });
    // At 2.5 the delay of 2 is over but nothing has been sent yet; the request falls between 2.5
    // and 5.5.
    pass(2.5);
    EXPECT_EQ(traffic.count(spendRanking), 1u);
    pass(3);
    EXPECT_EQ(traffic.count(spendRanking), 2u);
    pass(4);
    EXPECT_EQ(traffic.count(spendRanking), 2u);

    EXPECT_TRUE(shows(Text::activityEnded));
    EXPECT_TRUE(shows(text(Text::mySpending) + ": 77"));
    // The line break in the name becomes a space, and channel 4 becomes the prefix s4.
    EXPECT_EQ(tickerLine(0), "No. 1 s4-Ann B");
    EXPECT_EQ(tickerLine(1), "No. 2 " + text(Text::nobodyYet));
}

TEST_F(RankingsTest, aRefreshIsRepeatedWhenItWasLostButNotWhenItWasRefused) {
    traffic.changeNext(spendRanking, [](Record& reply) { reply.set("delayTime", 2); });
    open(ClintEnum::moudleActiveCostAcross);
    server.tell("drop getActiveCostRankInfos");
    pass(5);
    server.tell("refuse getActiveCostRankInfos common_game_db");
    pass(100);
    EXPECT_EQ(traffic.count(spendRanking), 2u) << "a server in trouble is spared";
    // The first sleep brings one more request, and the second round must leave the count at 3.
    for (int hours = 0; hours < 2; ++hours) {
        sleep(1);
        pass(2);
        EXPECT_EQ(traffic.count(spendRanking), 3u);
    }
}

TEST_F(RankingsTest, theTickerCirclesInOrderAndKeepsItsGaps) {
    open(ClintEnum::moudleActiveArena);
    std::vector<const Node*> lines;
    for (const auto& line : find<RankTicker>()->children()) lines.push_back(line.get());
    std::string leaders;
    for (int frame = 0; frame < 800; ++frame, step()) {
        // Lines wrap around, so they are sorted by x in each frame before the gaps are measured.
        // Three lines at least are needed, as the check reads up to index 2.
        std::ranges::sort(lines, {}, [](const Node* line) { return line->position().x; });
        for (std::size_t line : {0, 1})
            ASSERT_NEAR(lines[line + 1]->position().x - lines[line]->position().x - lines[line]->size().width,
                        40, 0.1);
        // Index 4 is the digit in "No. 1". It is added only when the leftmost line changes, so a
        // full circle reads 1231.
        if (const char rank = lines[0]->shownText()[4]; !leaders.ends_with(rank)) leaders += rank;
    }
    EXPECT_EQ(leaders.substr(0, 4), "1231");
}

TEST_F(RankingsTest, onlyTheSpendRankingsHeadsOpenProfiles) {
    press("active_eaticecream");
    press(head);
    open(ClintEnum::moudleActiveArena);
    press("btn_commonRank");
    press(head);
    EXPECT_EQ(traffic.count("getRoleDataById"), 0u);

    open(ClintEnum::moudleActiveCostAcross);
    press("btn_commonRank");
    press(head);
    const Value fields = traffic.last("getRoleDataById").fields;
    // The request carries the id in two fields, which joined by "&" give the role_id of the first
    // row. The id must not turn up in the log either.
    EXPECT_EQ(fields["roleId"].text() + "&" + fields["roleChannel"].text(),
              traffic.last(spendRanking).reply["activeCostRankInfo"].at(0)["role_id"].text());
    for (const std::string& line : logged)
        EXPECT_EQ(line.find(fields["roleId"].text()), std::string::npos) << line;
}
