/*
 * Feeds server replies to the activity models and compares what they then show with short texts.
 * Each call of check takes a function that reads a model and a list of cases, each with the
 * replies to receive and the text expected afterwards. In these texts a minus marks a reward not
 * yet reached, an exclamation mark one that can be claimed and an x one already claimed. After
 * listen, the name of an event raised by the last reply ends the text. Code after a check works on
 * the state its last case left behind.
 */
#include "ReplyCases.h"
#include "engine/data/Clock.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveArenaModeData.h"
#include "src/data/activity/ActiveBBTModeData.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/data/activity/ActiveCostModeData.h"
#include "src/data/activity/ActiveCostRankModeData.h"
#include "src/data/activity/ActiveEnergyModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/data/activity/ActivePayOpenServerModeData.h"
#include "src/data/activity/ActiveShopModeData.h"
#include "src/data/activity/BingoModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayLoginModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/data/activity/WheelModeData.h"
#include "src/enum/ClintEnum.h"

using Activities = ReplyCases;

namespace {

// Moves the server clock: a reply that holds nothing but serverData is enough to set the time.
std::string clockAt(const std::string& time) {
    return R"({"serverData": ")" + time + "\"}";
}

std::string showTier(const LadderTier& tier) {
    return words(tier.progress) + sign(tier.state());
}

std::string showLadders(const PayLadders& ladders) {
    return listed(std::vector{0, 1, 2},
                  [&](int tab) { return "[" + listed(ladders.getNodeData(tab), showTier) + "]"; });
}

std::string showRank(const ActivityRank& place) {
    return words(place.rank, place.name, place.score);
}

// Shared by two recharge activities. The rows are out of order, numbers also come as text, and the
// row of type week belongs to none of the three tabs.
const std::string payTiers = R"("clintShowList": [{"id": 2, "type": "add", "payNum": 200},
    {"id": 1, "type": "add", "payNum": 100, "isGet": 1}, {"id": 9, "type": "week"},
    {"id": 3, "type": "once", "payNum": 30, "isGet": 2}, {"id": 4, "type": "once", "payNum": 60},
    {"id": 5, "type": "day", "payNum": 50, "payDate": 1, "isGet": 1},
    {"id": 6, "type": "day", "payNum": 50, "payDate": "2"},
    {"id": 7, "type": "day", "payNum": 50, "payDate": 3, "isGet": "1"}])";
// The last brace closes an object that the caller has opened, so this must be the final piece of
// the progress fields.
const std::string payments =
    R"("oncePay": [30, 98], "dayPay": {"2024-5-10": 98, "2024-5-8": 30, "soon": 1}})";

}  // namespace

TEST_F(Activities, RechargesCountForTheDayOnWhichTheyWereMade) {
    // Adds the given fields to the tiers, so a case can leave out the start time, the payments or
    // both.
    auto info = [](const std::string& fields) { return reply("getActivePayInfos", payTiers + fields); };
    const std::string paid = R"(, "activePayInfo": {"addPay": "128", )" + payments;
    const std::string dated = info(R"(, "clintShowCsv": {"startTime": "2024-05-08 10:00:00"})" + paid);
    auto read = [] {
        auto red = [](PayLadders::Tab tab) { return activePayModeData.getActivePayTabRed(tab); };
        return words(showLadders(activePayModeData), red(PayLadders::Add), red(PayLadders::Once),
                     red(PayLadders::Day));
    };
    // A tier is claimable if it is reached and isGet is 1; reached with another isGet, or none, it
    // shows x. Single recharges must match exactly, so 98 does not reach the tier of 60. Without a
    // start time the dated payments fill days 1 and 2 in date order. Counted from 8 May, the 98 of
    // 10 May belongs to day 3. In the first case the Add badge stays lit on isGet alone.
    check(read, {{{dated, info("")}, "[0-,0-],[0-,0-],[0-,0-,0-] 1 0 0"},
                 {{info(paid)}, "[128!,128-],[30x,0-],[30-,98x,0-] 1 0 0"},
                 {{dated}, "[128!,128-],[30x,0-],[30-,0-,98!] 1 0 1"}});
    activePayModeData.markClaimed(PayLadders::Add, 1);
    // The tier of day 3 is still open, so claiming the Add tier does not put out the combined
    // badge.
    EXPECT_TRUE(activePayModeData.isAnyTabRed());
    activePayModeData.markClaimed(PayLadders::Day, 7);
    EXPECT_FALSE(activePayModeData.isAnyTabRed());
}

TEST_F(Activities, ANewServersRechargesHaveTimesOfTheirOwn) {
    auto info = [](const std::string& progress) {
        // The outer startTime counts here, not the one from 2020 in clintShowCsv. The description
        // is given in two languages, so the current setting does not matter.
        return reply("getactivePayOpenServerInfos", payTiers + R"(, "startTime": "2024-05-08 00:00:00",
            "clintShowCsv": {"startTime": "2020-01-01 00:00:00", "info_en": "[\\\"a\\\",\\\"b\\\"]",
                             "info_cn": "[\\\"a\\\",\\\"b\\\"]"}, "activePayOpenServerInfo": {)" +
                                                        progress);
    };
    // Without addPay the other payments are not counted either. The tiers keep the order of the
    // reply, so 200 stands before 100, unlike in the other recharge activity.
    check([] { return showLadders(activePayOpenServerModeData); },
          {{{info(payments)}, "[0-,0-],[0-,0-],[0-,0-,0-]"},
           {{info(R"("addPay": 128, )" + payments)}, "[128-,128!],[30x,0-],[30-,0-,98!]"}});
    EXPECT_EQ(activePayOpenServerModeData.activeConfig.description(1), "b");
}

TEST_F(Activities, OnlyAClaimPutsTheSpendBadgeOut) {
    const std::string once = R"("clintShowList": [{"type": "onceCost", "isGet": 1}]})";
    const std::string info =
        reply("getActiveCostInfos", R"("activeCostInfo": {"addCost": "100"}, "clintShowList": [
        {"id": 2, "type": "addCost", "costNum": 101, "isGet": 1}, {"id": 1, "type": "addCost", "costNum": 100, "isGet": 1}])");
    const std::string login = reply("roleInfo", R"("activeCost": {"code": "success", )" + once);
    // Replies that bring no list leave the badge lit, even the one that answers a claim. An
    // activity whose code is notOpen does not light it at all.
    check([] { return words(activeCostModeData.canGetCostRewards); },
          {{{reply("roleInfo", R"("activeCost": {"code": "notOpen", )" + once)}, "0"},
           {{login, reply("getActiveCostInfos"), reply("activeCostAward")}, "1"},
           {{info}, "1"}});
    // Both tiers have isGet 1, but the spent 100 does not reach 101. That is why claiming tier 1
    // is enough to clear the badge below.
    EXPECT_EQ(listed(activeCostModeData.getNodeData(0), showTier), "100!,100-");
    activeCostModeData.markClaimed(1);
    EXPECT_FALSE(activeCostModeData.canGetCostRewards);
}

TEST_F(Activities, SignsOpenAgainAtMidnight) {
    // Holds time still, so that the single second before midnight can be stepped over on purpose.
    ClockInHand clock;
    listen(SignInModeData::reflishSignEvent);
    auto signedOn = [](int day, int vipDay) {
        return reply("receiveSign",
                     words(R"("serverData": "2024-01-31 23:59:59", "day": "31", "month": "01", "daySign":)",
                           day, R"(, "vipDaySign":)", vipDay));
    };
    auto read = [&model = signInModeData] {
        return words(model.nowMonth(), model.nowDay(), sign(model.dayState(model.nowDay())),
                     sign(model.vipState()), model.canSign());
    };
    // A day counts as signed just in its own month: after signing on 31 January, 31 March is open
    // again. canSign is true as long as the normal or the VIP sign is left.
    check(read, {{{signedOn(30, 31)}, "1 31 ! x 1 reflishSignEvent"},
                 {{signedOn(31, 0)}, "1 31 x ! 1 reflishSignEvent"},
                 {{signedOn(31, 31), clockAt("2024-03-31 08:00:00")}, "3 31 ! ! 1"},
                 {{signedOn(31, 31)}, "1 31 x x 0 reflishSignEvent"}});
    // One second turns 31 January into 1 February, and both signs open again without a reply from
    // the server.
    clock.advance(1);
    EXPECT_EQ(read(), "2 1 ! ! 1");

    setTable("vip", R"([{"id": 4}, {"id": 5}, {"id": 6}, {"id": 7}, {"id": 8}, {"id": 9}])");
    vipModeData.vipLv = 5;
    // At VIP level 5 the list starts with that level and ends after four rows, although the table
    // goes on to 9.
    EXPECT_EQ(listed(SignInModeData::vipRows(), [](const Value& row) { return row["id"].text(); }),
              "5,6,7,8");
}

TEST_F(Activities, EnergyIsOpenThroughItsLastHour) {
    // Minutes play no part: with these times the reward opens at 12:00 and lasts through 14:59:59.
    setTable("activeGetEnergy", R"([{"id": 2, "startTime": "12:30:00", "EndTime": "14:00:00"}])");
    // The id arrives as text and must still match the numeric id 2 of the table.
    const std::string claim = reply("activeGetEnergyAward", R"("activeGetEnergyInfo": {"dayAward": ["2"]})");
    const std::string noon = clockAt("2024-05-01 12:00:00");
    check(
        [] {
            // The names are indexed by the numeric value of the state, so they have to follow the
            // order of its enumeration.
            constexpr const char* names[] = {"missed", "open", "not yet", "claimed"};
            return words(names[static_cast<int>(activeEnergyModeData.getData(2))]);
        },
        {{{clockAt("2024-05-01 11:59:59")}, "not yet"},
         {{noon}, "open"},
         {{clockAt("2024-05-01 14:59:59")}, "open"},
         {{clockAt("2024-05-01 15:00:00")}, "missed"},
         {{noon, claim, reply("activeGetEnergyAward"), clockAt("2024-05-01 23:59:59")}, "claimed"},
         {{noon, claim, clockAt("2024-05-02 12:00:00")}, "open"}});
}

TEST_F(Activities, OnlyTodaysRewardPutsTheLoginBadgeOut) {
    auto login = [](const std::string& code) {
        return reply("roleInfo", R"("activeLogin": {"code": ")" + code + R"(", "clintShowCsv": {"id": 7},
            "activeLoginInfo": {"tdDayNum": 3, "dayAward": [11]}, "clintShowList": [{"id": 14, "dayNum": 4},
            {"id": 11, "dayNum": 1}, {"id": 13, "dayNum": 3}, {"id": 12, "dayNum": 2}]})");
    };
    auto claim = [](const std::string& ids) {
        return reply("activeLoginAward", R"("activeLoginInfo": {"dayAward": )" + ids + "}");
    };
    check(
        [&model = dailyLoginModeData] {
            // The characters are indexed by the state's numeric value, and m marks a day that was
            // missed.
            auto show = [&](const auto& day) { return "-!mx"[static_cast<int>(model.stateOf(day))]; };
            return words(listed(model.activeLoginConfig, show), model.canGetLoginRewards(),
                         model.curActiveLoginId);
        },
        {{{login("notOpen")}, " 0 101001"},
         {{login("success")}, "x,m,!,- 1 101001"},
         {{login("success"), claim("[11, 12]")}, "x,x,!,- 1 101001"},
         {{login("success"), claim(R"([11, "13"])")}, "x,m,x,- 0 101001"},
         {{reply("getActiveLoginInfos", R"("clintShowCsv": {"id": 7})")}, " 0 7"}});
}

TEST_F(Activities, ALoginRewardIsFreeUntilMidnight) {
    receive(clockAt("2024-05-01 23:59:58"));
    receive(reply("getActiveLoginInfos", R"("activeLoginInfo": {"tdDayNum": 3},
        "clintShowList": [{"id": 13, "dayNum": 3}])"));
    const DailyLoginModeData::Day third = dailyLoginModeData.activeLoginConfig.at(0);
    EXPECT_EQ(dailyLoginModeData.stateOf(third), DailyLoginModeData::State::Today);
    // No new day number arrives here. The model itself must notice that the server's date has
    // moved past day 3.
    receive(clockAt("2024-05-02 00:00:00"));
    EXPECT_EQ(dailyLoginModeData.stateOf(third), DailyLoginModeData::State::Missed);
}

TEST_F(Activities, LoginDaysAndRechargeDaysAreCountedApart) {
    setTable("activeSevenDayLogin", R"([{"id": 3, "day": 3}, {"id": 1, "day": 1}, {"id": 2, "day": 2}])");
    setTable("activeSevenDayRecharge", R"([{"id": 1, "day": 1}])");
    // Both models share one type, so the same function shows either. Each case sends a reply for
    // one of them and checks that the other stays untouched.
    auto show = [](const SevenDayLoginModeData& model) {
        return listed(model.rows(), [&](const Value& row) { return sign(model.stateOf(row)); });
    };
    check([&] { return words(show(sevenDayLoginModeData), show(sevenDayPayModeData)); },
          {{{reply("sevenDayLoginAward", R"("days": "2", "awardIdArr": ["2"])")}, "!,x,- -"},
           {{reply("getSevenDayPayInfos", R"("days": 1)")}, "-,-,- !"}});
}

TEST_F(Activities, TheFundPaysOnceItIsBought) {
    setTable("activeFund", R"([{"id": 1, "needLv": 10}, {"id": 2, "needLv": 11}])");
    auto login = [](int level, const char* fund) {
        return reply("roleInfo", words(R"("rD": {"level":)", level, R"(}, "activeFund":)", fund));
    };
    check(
        [&fund = activeFundModeData] {
            return words(sign(fund.stateOf(1)), sign(fund.stateOf(2)), fund.getAllFund());
        },
        {{{login(11, R"({"isFunded": false})")}, "- - 0"},
         {{login(11, R"({"isFunded": 0, "fundAwardList": ["1"]})")}, "x ! 0"},
         {{login(10, R"({"isFunded": true, "fundAwardList": [1, 2]})")}, "x - 0"},
         {{login(11, R"({"isFunded": true, "fundAwardList": [1, 2]})")}, "x x 1"}});
}

TEST_F(Activities, ShopsCountPurchasesByDayOrInAll) {
    // The two shops differ in the names of their replies and counters, so the same cases run for
    // each of them.
    for (ActiveShopModeData* shop : {&activeShopModeData, &activePointShopModeData}) {
        const std::string counts = std::string(", \"") + shop->names.counts + "\": ";
        auto info = [&](const std::string& date) {
            return reply(
                shop->names.info,
                R"("serverData": ")" + date + R"(", "clintShowList": [
                {"id": 3, "method1": 1010001, "method2": 1010014}, {"id": 1, "dayMax": 5, "method1": 1010014},
                {"id": 2, "dayMax": 1, "activeMax": "4", "method1": 1010002}])" +
                    counts +
                    R"({"dayNum": {"2024-05-01": {"1": 2, "2": 1}}, "activeNum": {"1": 9, "2": 3}})");
        };
        const std::string first = info("2024-05-01 08:00:00");
        check(
            [&] {
                // Goods without a limit have no left count, which is shown as -1.
                return listed(shop->activeShopConfig,
                              [&](const auto& goods) { return shop->leftCount(goods).value_or(-1); });
            },
            {{{first}, "3,1,-1"},
             {{info("2024-05-02 08:00:00")}, "5,1,-1"},
             {{info("May")}, "5,1,-1"},
             {{first, reply(shop->names.purchase, R"("serverData": "2024-05-02 00:00:01")" + counts +
                                                      R"({"activeNum": {"2": 4}})")},
              "3,0,-1"}});
        // Method 1010014 is used by two goods but listed once, and the list does not follow
        // numeric order.
        EXPECT_EQ(listed(shop->getAllMethodList(), std::identity()), "1010002,1010014,1010001");
    }
}

TEST_F(Activities, TheCatThatRunsIsChosenByTheServersClock) {
    // Row 5 has times that cannot be read and row 7 belongs to another activity, so row 6 is the
    // one to be chosen.
    const Value rows = Value::parse(reply("getCsvActive", R"("csvActive": {
        "5": {"active": "activeCat", "startTime": "2024", "endTime": "never"},
        "6": {"active": "activeCat", "startTime": "2024-05-01 00:00:00", "endTime": "2024-05-02 00:00:00"},
        "7": {"active": "other", "startTime": "2024-01-01 00:00:00", "endTime": "2025-01-01 00:00:00"}})"));
    check(
        [&] {
            // The period is chosen by the server time at this call, so it runs in the reader,
            // after the case has set the clock.
            activeCatModeData.takePeriods(rows);
            const Record fields = activeCatModeData.getParam("getActiveLuckyCatInfos");
            return words(fields["activeId"].toJson(), activeCatModeData.endTimeStr);
        },
        {{{clockAt("2024-05-02 00:00:00")}, R"("6" 2024-05-02 00:00:00)"},
         {{clockAt("2024-05-02 00:00:01")}, "100701 2025-01-01 00:00:00"}});
}

TEST_F(Activities, ATryOfTheCatNeedsATurnAndItsPrice) {
    setTable("vip", R"([{"id": 0, "luckyCatNum": 2}])");
    // The third price is low on purpose of the last case: with both turns used, the answer must be
    // none left although 50 diamonds would cover it.
    setTable("activeLuckyCat", R"([{"id": 1, "cost": 50}, {"id": 2, "cost": 51}, {"id": 3, "cost": 1}])");
    listen(ActiveCatModeData::luckyCatAwardEvent);
    check(
        [] {
            roleInfoModeData.diamond = 50;
            constexpr const char* names[] = {"send", "none left", "too dear"};
            return words(names[static_cast<int>(activeCatModeData.nextTry())], activeCatModeData.lastAdd);
        },
        {{{reply("getActiveLuckyCatInfos")}, "send 0"},
         {{reply("activeLuckyCatAward", R"("catTimes": "1", "addNum": 688)")},
          "too dear 688 luckyCatAwardEvent"},
         {{reply("getActiveLuckyCatInfos", R"("catTimes": 2)")}, "none left 0"}});
}

TEST_F(Activities, TheWheelKeepsItsCountersAndChests) {
    // Chest 3 has no times and is left out of the list. The others are ordered by their times, so
    // chest 2 stands before chest 1.
    setTable("activeWheelBox", R"([{"id": 1, "times": 30}, {"id": 2, "times": "10"}, {"id": 3}])");
    listen(WheelModeData::boxEvent);
    const std::string info = reply("getTurnTableInfo", R"("sum_num": 10, "sum_award": [1], "luckDrawNum": 0,
        "luckDraw_num": 4, "luckDrawRoleList": [{"channel": 3, "name": "Ann"}, "Bob"],
        "clintShowList": [{"id": 5, "AwardId": 50}, {"id": 7, "AwardId": 70, "pool": 2}])");
    const std::string results =
        R"([{"id": 5}, {"id": 7, "num": 3}, {"id": 3}, {"id": "5"}, {"id": 7, "num": 2}])";
    auto& wheel = wheelModeData;
    check(
        [&] {
            return words(listed(wheel.getBoxList(), [](const auto& chest) { return sign(chest.state); }),
                         wheel.luckDrawNum, wheel.limitAwardNum,
                         listed(wheel.limitAwardRoleList, std::identity()));
        },
        {{{info}, "!,- 0 4 s3-Ann,Bob"},
         {{info, reply("getTurnTableInfo")}, "-,- 1 0 "},
         {{info, reply("getActiveTurnTableBox", R"("times_award": ["2"])")},
          "x,- 0 4 s3-Ann,Bob wheelBoxEvent"},
         {{info, reply("getActiveTurnTableLuckDraw", R"("sum_num": 30, "luckDrawData": )" + results)},
          "!,x 1 2 "}});
    // Results with the same id are merged, whether the id comes as a number or as text.
    EXPECT_EQ(listed(wheel.getDrawList(Value::parse(results)), &WheelModeData::Result::id), "7,5,3");
    // Here each draw keeps its own entry, in the order drawn. Id 3 has no row in clintShowList and
    // is skipped.
    EXPECT_EQ(listed(wheel.getServerAwardList(Value::parse(results)), &AwardEntry::id), "50,70,50,70");

    // Free turns and tickets together must cover the draws: with 3 free turns, ten draws need 7
    // tickets and 6 are too few. A negative number of free turns counts as none. No possible
    // payment is written as -1.
    for (const auto& [free, tickets, draws, payment] : std::vector<std::array<int, 4>>{
             {10, 99, 10, 0}, {3, 7, 10, 3}, {3, 6, 10, -1}, {0, 1, 1, 1}, {-2, 1, 1, 1}, {0, 0, 1, -1}}) {
        wheel.today_num = free;
        itemModeData.item[ClintEnum::wheelTicket] = tickets;
        EXPECT_EQ(wheel.paymentFor(draws) ? *wheel.paymentFor(draws) : -1, payment) << free << " " << tickets;
    }
}

TEST_F(Activities, ABingoLineIsFullWithItsSixCells) {
    listen(BingoModeData::boxEvent);
    listen(BingoModeData::logEvent);
    std::vector<Value> rows;
    // The fifteenth row is not a line of the board. It holds the final award, which is read
    // separately at the end.
    for (int id = 10001; id <= 10015; ++id) rows.push_back(Record{{"id", id}, {"toId_1", id}});
    const std::string info = reply("activeBingoInfo", R"("clintShowList2": [{"id": 1, "num": 2}, {"id": 2}],
        "line_award": ["10002"], "sumline_num": 2, "clintShowList": )" +
                                                          Value::list(rows).toJson());
    auto open = [](std::initializer_list<int> cells) {
        Record board;
        for (int cell : cells) board.set(std::to_string(cell), 1);
        return reply("beginActiveBingo", R"("fanKai": )" + Value(board).toJson());
    };
    check(
        [&bingo = bingoModeData] {
            std::string lines;
            for (const auto& line : bingo.activeBingoConfig) lines += sign(bingo.lineInfoById(line.id));
            return words(lines, sign(bingo.boxInfoById(1)));
        },
        {{{info, open({1, 2, 3, 4, 5, 6, 31, 32, 33, 34, 35})}, "!x------------ -"},
         {{info, open({31, 32, 33, 34, 35, 36, 1, 7, 13, 19, 25})}, "-x---!!------- -"},
         {{info, open({6, 12, 18, 24, 30, 36, 11, 16, 21, 26, 31})}, "-x---------!!- -"},
         {{info, open({1, 8, 15, 22, 29, 36})}, "-x-----------! -"},
         {{info, open({1, 2, 3, 4, 5, 6}), reply("beginActiveBingo", R"("zhongjiaward_list": [])")},
          "-x------------ - bingoLogEvent"},
         {{info, reply("getActiveBingoLineAward", R"("line_award": [10014])")}, "-------------x !"},
         {{info, reply("getActiveBingoBox", R"("sumline_award": [1])")}, "-x------------ x bingoBoxEvent"}});
    EXPECT_EQ(bingoModeData.getFinalAwardData().value().award.id, 10015);
}

TEST_F(Activities, TheSpendRankingDropsFormerPlayersAndAsksAgainOnce) {
    const std::string two =
        reply("getActiveCostRankInfos", R"("endTime": "2024-05-01", "myAddCost": "7", "activeCostRankInfo": [
        {"channel": 1, "role_name": "Ann", "add_cost": 9}, {"channel": "2", "role_name": "Bob", "add_cost": "8"}])");
    auto& ranking = activeCostRankModeData;
    check(
        [&] {
            return words(listed(ranking.rankList, showRank), ranking.rankArr.size(), ranking.myCost,
                         ranking.isOver);
        },
        {{{two}, "1 s1-Ann 9,2 s2-Bob 8 2 7 0"},
         {{two, reply("getActiveCostRankInfos", R"("endTime": true, "myAddCost": 1)")},
          "1 s1-Ann 9,2 s2-Bob 8 0 7 1"},
         {{two,
           reply("getActiveCostRankInfos", R"("activeCostRankInfo": [{"channel": 3, "role_name": "Cy"}])")},
          "1 s3-Cy 0 1 7 0"}});
    auto delay = [](const std::string& seconds) {
        return reply("getActiveCostRankInfos", R"("delayTime": )" + seconds);
    };
    ClockInHand clock;
    auto asksEachSecond = [&] {
        // The vector merely counts four rounds. In each, one second passes before the model is
        // asked, so the position of the 1 is the second at which it asks.
        return listed(std::vector(4, 0), [&](int) {
            clock.advance(1);
            return ranking.takeRefresh();
        });
    };
    // The request is due two seconds after the delay, at the next full step: 0 gives second 2, -1
    // second 1 and 0.5 second 3. With -5 that moment lies in the past and nothing is asked. A
    // ranking that arrives meanwhile cancels the request.
    check(asksEachSecond, {{{delay(R"("0")")}, "0,1,0,0"},
                           {{delay("-1")}, "1,0,0,0"},
                           {{delay("0.5")}, "0,0,1,0"},
                           {{delay("-5")}, "0,0,0,0"},
                           {{delay("0"), two}, "0,0,0,0"}});
}

TEST_F(Activities, RobotsOfTheArenaRankingComeFromTheirTable) {
    setTable("arenaRobot", R"([{"id": 4, "name_cn": "Tin", "name_en": "Tin", "power": 50}])");
    auto standings = [](const std::string& rows) {
        return reply("getActiveArenaRanking", R"("activeRankings": {)" + rows + "}");
    };
    // Ranks are keys of the same object as myRankings, which must not become a place. Robot 4
    // takes name and power from the table, while robot 99 is not in it and keeps the name from the
    // reply.
    const std::string three = standings(R"("10": {"name": "Ann", "honor": 30}, "myRankings": 10,
        "2": {"robot_id": "4", "name": "?"}, "3": {"robot_id": 99, "name": "Odd"})");
    auto& ranking = activeArenaModeData;
    check([&] { return words(listed(ranking.rankList, showRank), ranking.myRanking, ranking.nameAt(2)); },
          {{{three}, "2 Tin 50,3 Odd 0,10 Ann 30 10 Tin"},
           {{three, standings(R"("1": {"name": "Cy"})")}, "1 Cy 0 10 "}});
}

TEST_F(Activities, TheGreatestEaterStandsFirst) {
    // The scores are text but compare as numbers, which puts 10 before 9.
    const std::string info = reply("getBBTInfo", R"("personRank": "2", "rankList": [
        {"channel": 1, "role_name": "A", "score": "9"}, {"channel": 1, "role_name": "B", "score": "10"}])");
    check(
        [] {
            return words(activeBBTModeData.myRanking.value_or(-1),
                         listed(activeBBTModeData.rankList, showRank));
        },
        {{{info}, "2 1 s1-B 10,2 s1-A 9"},
         {{info, reply("getBBTInfo")}, "2 "},
         {{info, reply("getBBTInfo", R"("personRank": "none")")}, "-1 "}});
}
