/*
 * Checks how ranking replies become ordered rows and how the ranking window shows them. The
 * readers are called directly with handwritten replies of different shapes, while the window is
 * pushed with a reply and then judged by its texts and by the requests that its tabs and icons
 * send.
 */
#include "src/app/widgets/HeroIcon.h"
#include "src/data/modes/Rankings.h"
#include "src/display/Display.h"
#include "src/enum/text/ChallengeText.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"

class ArenaRankNode;

namespace {

struct Ranking : VeteranTest {};

// Puts a space after each value, the last one included, so expected texts end with a space.
std::string column(const Array<Value>& rows, const char* name) {
    std::string all;
    for (const Value& row : rows) all += row[name].text() + " ";
    return all;
}

}  // namespace

TEST_F(Ranking, eachShapeOfReplyIsReadInTheOrderOfItsNumbers) {
    // Rows named "x" must be dropped, such as the player's own entry or one without damage, while
    // a damage of 0 that is given stays. Numbers may come as text and still count as numbers:
    // "1000" stands before "900".
    const struct {
        Array<Value> (*read)(const Value&);
        const char* reply;
    } cases[] = {
        {Rankings::bossDamage, R"({"rankingArr":{"1":{"n":"b","total_damage":"900"},"2":{"n":"x"},
            "3":{"n":"a","total_damage":"1000"},"myRanking":{"n":"x","total_damage":5}}})"},
        {Rankings::bossDamage, R"({"rankingArr":[{"n":"b","total_damage":0},{"n":"a","total_damage":1}]})"},
        {Rankings::guildDamage,
         R"({"roleFamilyCopyRanking":{"rankingList":[{"n":"b","role_harm":"9"},{"n":"a","role_harm":"10"}]}})"},
        {Rankings::tower, R"({"rankingsArr":{"9":{"n":"b","layer_max":1},"myRankings":"3",
            "1":{"n":"a","layer_max":2,"rank":"20"},"0":{"n":"x","layer_max":"0"}}})"},
        {Rankings::warfare,
         R"({"rankingArr":{"10":{"n":"b","ranking":1},"3":{"n":"x","ranking":0},"2":{"n":"a","ranking":2}}})"},
        {Rankings::guilds,
         R"({"familyArray":{"family":[{"n":"a","guanqia":10000002},{"n":"x","guanqia":"10000001"},
            {"n":"b","guanqia":10000009}]}})"},
    };
    for (const auto& [read, reply] : cases) {
        EXPECT_EQ(column(read(Value::parse(reply)), "n"), "a b ") << reply;
        EXPECT_TRUE(read(Record()).empty());
    }
    // An unpassed stage does not count, so 10000005 gives 4, and with pass set it gives 5.
    EXPECT_EQ(Rankings::lastCleared(Record{{"guanqia", 10000005}, {"pass", 0}})["name"].text(), "4");
    EXPECT_EQ(Rankings::lastCleared(Record{{"guanqia", 10000005}, {"pass", "1"}})["name"].text(), "5");
}

TEST_F(Ranking, aLadderShowsRobotsAndPlayersAndOpensOnlyTheLatter) {
    // The rows are keyed 10, 2, 1 and 11 but shown by number. Place 1 is a robot, place 2 has
    // neither robot nor player and reads "role error", and the third icon is Ann's. Her "abc&12"
    // is split into the id abc and the channel 12.
    const Value reply = Value::parse(R"({"rankingsArr":{"myRankings":4,
        "10":{"role_name":"Ann","role_id":"abc&12","honor":7,"spirit":11600101,"level":9},
        "2":{"honor":8},"1":{"robot_id":"7"},
        "11":{"role_name":"A name that leaves no room for anything else","role_id":"b&3","honor":6,"level":30}}})");
    display.pushView<ArenaRankNode>(reply);
    step();
    for (const char* shown : {"role error", "s12  Ann Lv.9", "10", "arena_no1", "arena_no2"})
        EXPECT_TRUE(shows(shown)) << shown;
    EXPECT_TRUE(shows(textWith("… Lv.30"))) << "only the name is cut";
    EXPECT_TRUE(shows(tableRow("arenaRobot", 7)["name_en"].text()));

    press(ofClass<HeroIcon>());
    press(ofClass<HeroIcon>().nth(2));
    EXPECT_EQ(traffic.count("getRoleDataById"), 0u);
    press(ofClass<HeroIcon>().nth(3));
    EXPECT_EQ(traffic.last("getRoleDataById").json(), R"({"isUUID":true,"roleChannel":"12","roleId":"abc"})");

    display.closeAll();
    display.pushView<ArenaRankNode>(Record(reply).set("moudle", ClintEnum::moudleArenaCross));
    step();
    EXPECT_TRUE(shows(tableRow("arenaRobot", 7)["name_en"].text()));
}

TEST_F(Ranking, theGuildsTabWaitsForItsReplyEveryTime) {
    display.pushView<ArenaRankNode>(
        Record(ask("getRoleFamilyCopyHarmRank")).set("moudle", ClintEnum::familyStage));
    // The first press is refused, so the old list with its hero icons stays. The second gets its
    // reply and replaces it, and the third asks again although the rows were already there.
    server.tell("refuse familyCrossRank common_func_disable");
    press(Text::crossGuildTab);
    EXPECT_TRUE(shows(ofClass<HeroIcon>()));
    press(Text::crossGuildTab);
    EXPECT_TRUE(shows(textWith("s1-Lamplighters Lv.")));
    EXPECT_FALSE(shows(ofClass<HeroIcon>()));
    press(Text::crossGuildTab);
    EXPECT_EQ(traffic.count("familyCrossRank"), 3u);
}

TEST_F(Ranking, aGroupListsTheKnownServersOfEveryRangeThatHoldsTheOwn) {
    TableInPlace table("serverList", R"([{"id":12},{"id":5},{"id":6},{"id":1}])");
    // Server 6 lies in 1 to 10 and in 5 to 12, so both ranges are listed, sorted by id, and 5 and
    // 6 appear twice. The range 11 to 20 is left out.
    EXPECT_EQ(column(Rankings::serverGroup("[[1,10],[11,20],[5,12]]", 6), "id"), "1 5 6 5 6 12 ");
    EXPECT_EQ(column(Rankings::serverGroup("[[6,6]]", 6), "id"), "6 ");
    // A range this wide can't be counted through, so the known servers have to be tested against
    // its ends.
    EXPECT_EQ(column(Rankings::serverGroup("[[2,9000000000000000000]]", 6), "id"), "5 6 12 ");
    // A range without server 6, an empty text, a broken list and a bare number must each give an
    // empty group.
    for (const char* groups : {"[[7,20]]", "", "[[1,", "7"})
        EXPECT_TRUE(Rankings::serverGroup(groups, 6).empty()) << groups;
}
