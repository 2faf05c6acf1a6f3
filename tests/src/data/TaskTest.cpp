/*
 * Checks when tasks are listed, done and claimable: main tasks, daily tasks and the seven day
 * carnival. Replies fill the task models and those of the player, tower, warfare or arena, and the
 * task lists are then worked out from them when asked. In the results ! is claimable, - is
 * unfinished and x is claimed. Rows given to check start from fresh models, and only the events of
 * the last reply are printed.
 */
#include "ReplyCases.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/data/modes/ArenaModeData.h"

using Tasks = ReplyCases;

TEST_F(Tasks, AMainTaskIsDoneByTheModelOfItsKind) {
    struct Row {
        const char* type;
        int target;
        const char *tooLittle, *enough;  // blocks of the login
    };
    // The first digit of a pve target decides what it is compared with: 20000101 asks for jyid, so
    // an fbid of 30000000 does not help, and a high jyid does not finish 10000103. The warfare
    // task needs maxWarfareId, not remaining attempts. Counts may come as text, and a daily entry
    // as an object or a list.
    for (const Row& c : {
             Row{"pve", 10000103, R"("rD": {"fbid": "10000102", "jyid": "20000909"})",
                 R"("rD": {"fbid": "10000103"})"},
             Row{"pve", 20000101, R"("rD": {"fbid": "30000000"})", R"("rD": {"jyid": 20000101})"},
             Row{"level", 5, R"("rD": {"level": 4})", R"("rD": {"level": 5})"},
             Row{"power", 900, R"("rD": {"honor": 899})", R"("rD": {"honor": 900})"},
             Row{"climbTower", 7, R"("roleTower": {"towerInfo": {"layer_max": "6"}})",
                 R"("roleTower": {"towerInfo": {"layer_max": "7"}})"},
             Row{"warfare", 10000001, R"("warfare": {"residual_times": 5})",
                 R"("warfare": {"maxWarfareId": 10000001})"},
             Row{"hasCard", 3, R"("taskRed": {"dtHasCard": 2})", R"("taskRed": {"dtHasCard": "3"})"},
             Row{"hasCard", 3, R"("taskRed": {"dtHasCard": 2})", R"("mod": "getTaskInfos", "dtHasCard": 3)"},
             Row{"cardEvo", 3, R"("taskRed": {"dtTupo": 2})", R"("taskRed": {"dtTupo": 3})"},
             Row{"arenaChance", 2, R"("taskRed": {"dailyTaskList": {"2000008": {"1": 1}}})",
                 R"("taskRed": {"dailyTaskList": {"2000008": [2]}})"},
         }) {
        SCOPED_TRACE(c.type);
        JsonManager::setTable(
            "task", Table(Value::list({Record{{"id", 1}, {"taskType", c.type}, {"taskValue", c.target}}})));
        check(
            [] {
                // Set here, after the replies, so that the single row of the table is the current
                // main task.
                taskModeData.mainTaskList = {1};
                std::string state = sign(taskModeData.getMainTaskList().at(0).get);
                return words(state, taskModeData.canGetMain());
            },
            {{{reply("roleInfo", c.tooLittle)}, "- 0"}, {{reply("roleInfo", c.enough)}, "! 1"}});
    }
    setTable("task", R"([{"id": 1, "taskType": "arenaRank", "taskValue": 100}])");
    // A rank is better when lower, so 100 meets the target of 100 and 101 misses it.
    for (int rank : {100, 101}) {
        arenaModeData.myRanking = rank;
        EXPECT_EQ(sign(taskModeData.getMainTaskList().at(0).get), rank == 100 ? "!" : "-");
    }
}

TEST_F(Tasks, TheMainListHasTheClaimableFirstAndTheClaimedLast) {
    setTable("task",
             R"([{"id": 1000001, "taskType": "level", "taskValue": 1}, {"id": 1000002, "taskType": "odd"},
        {"id": 1000003, "taskType": "level", "taskValue": 9}, {"id": 1000004, "taskType": "level", "taskValue": 2},
        {"id": 1000005, "needLv": 6}, {"id": 1000006, "needLv": 5}, {"id": 1000007}])");
    roleInfoModeData.level = 5;
    // An id with three zeros added marks a claimed task: 1000001000 is 1000001. Task 1000005 is
    // hidden because it needs level 6 at level 5, while 1000006 needs exactly 5 and is shown. 77
    // has no row, and the value under hasCard is not taken as a task. An unknown taskType stays
    // unfinished.
    receive(reply("mainTaskAward", R"("mainTaskList": {"a": 1000001000, "b": 1000003, "c": "1000004",
        "d": 1000002, "e": 1000005, "f": 1000006, "g": 77, "hasCard": 1000007})"));
    auto show = [](const auto& task) { return task.config["id"].text().substr(6) + sign(task.get); };
    EXPECT_EQ(listed(taskModeData.getMainTaskList(), show), "4!,2-,3-,6-,1x");
    EXPECT_TRUE(taskModeData.canGetMain());
    // This reply brings no main list, and nothing is claimable afterwards.
    receive(reply("dailyTaskAward"));
    EXPECT_FALSE(taskModeData.canGetMain());
}

TEST_F(Tasks, DailyProgressComesInThreeForms) {
    // Unlike in the main list, needLv must be exceeded: task 3 needs 10 and appears at 11, not at
    // 10. Task 4 is left out because it has no isDayDuty.
    setTable("task", R"([{"id": 1, "isDayDuty": 1, "taskType": "fight", "taskValue": 5},
        {"id": 2, "isDayDuty": 1, "taskType": "monthCardSuper"}, {"id": 3, "isDayDuty": 1, "taskType": "login", "needLv": 10},
        {"id": 4, "taskType": "login"}])");
    auto login = [](int level, const std::string& progress, const std::string& cards = "[]") {
        return reply("roleInfo", words(R"("rD": {"level":)", level, R"(}, "mcExpireTime":)", cards,
                                       R"(, "task": {"dailyTaskList":)", progress, "}"));
    };
    // An entry is [count], [count, claimed] or an object whose key "1" holds the claimed mark. A
    // bare number is not read as progress. Task 2 shows as claimable in every row after login, but
    // makes canGetDaily true only where mcExpireTime has a key 2; the other true rows owe it to
    // tasks 1 or 3.
    check(
        [] {
            auto show = [](const auto& task) { return task.config["id"].text() + sign(task.state()); };
            return words(listed(taskModeData.getDailyTaskList(), show), taskModeData.canGetDaily());
        },
        {{{}, " 0"},
         {{login(10, R"({"1": [4]})")}, "2!,1- 0"},
         {{login(10, R"({"1": [5]})")}, "1!,2! 1"},
         {{login(10, R"({"1": ["7", 0]})")}, "1!,2! 1"},
         {{login(10, R"({"1": [5, 1]})")}, "2!,1x 0"},
         {{login(10, R"({"2": [1]})")}, "1-,2! 0"},
         {{login(10, R"({"1": 5})")}, "2!,1- 0"},
         {{login(10, "[]", R"({"1": 99})")}, "2!,1- 0"},
         {{login(10, "[]", R"({"2": 0})")}, "2!,1- 1"},
         {{login(11, "[]")}, "2!,3!,1- 1"},
         {{login(11, R"({"3": {"1": 1}})")}, "2!,1-,3x 0"}});
}

// Sets up four lists, three for day 1 and one for day 2. A row names its day, its tab and its task
// ids, the last as JSON inside a string.
struct Carnival : ReplyCases {
    Carnival() {
        setTable("activeCarnivalList", R"([{"id": 100001, "day": 1, "tab": 1, "taskId": "[1,2]"},
            {"id": 100002, "day": 1, "tab": 2, "taskId": "[11,12,13]"}, {"id": 100004, "day": 1, "tab": 4, "taskId": "[5]"},
            {"id": 100006, "day": 2, "tab": 2, "taskId": "[21]"}])");
    }

    // The current day is 1 in these replies, so the list of day 2 is not reached yet.
    static std::string info(const std::string& fields) {
        return reply("getTaskInfoSeven", R"("sevenDayTask": {"days": "1", )" + fields + "}");
    }
    const SevenDayModeData& model = sevenDayModeData;
};

TEST_F(Carnival, AnEntryIsReadThreeWays) {
    listen(SevenDayModeData::eventReflishSeven);
    auto with = [](const std::string& entry) {
        return info(R"("taskList": {"100002": {"11": )" + entry + "}}");
    };
    // Claims in list 100002. It changes the entry of the named task if there is one, and takes
    // over liveness either way.
    auto claim = [](const char* task) {
        return reply("sevenDaysTaskAward",
                     words(R"("sevenDayTask": {"listId": "100002", "liveness": 9, "taskId":)", task, "}"));
    };
    check(
        [&] {
            // In [7, 1] the 7 is the count and the 1 the state. [1] has a count and no state, and
            // {"1": 1} a state and no count, so getTupoNum gives 0. getAreank reads 7 from the
            // list, but 1 from the object and 2 after the claim.
            return words(model.getTypeById(100002, 11), model.getTupoNum(100002, 11),
                         model.getAreank(100002, 11), model.liveness);
        },
        {{{with("[7, 1]")}, "1 7 7 0 eventReflishSeven"},
         {{with("[1]")}, "0 1 1 0 eventReflishSeven"},
         {{with(R"({"1": 1})")}, "1 0 1 0 eventReflishSeven"},
         {{with("[7, 1]"), claim("11")}, "2 7 2 9 eventReflishSeven"},
         {{with("[7, 1]"), claim("12")}, "1 7 7 9 eventReflishSeven"},
         {{claim("11")}, "0 0 0 9 eventReflishSeven"},
         {{reply("roleInfo", R"("sevenDay": )" + with("[7, 1]"))}, "1 7 7 0 eventReflishSeven"},
         {{reply("roleInfo", R"("sevenDay": {"sevenDayTask": {"liveness": 9}})")}, "0 0 0 0"}});
}

// The entry is claimable in each row that has one, so what differs is where it belongs.
TEST_F(Carnival, BadgesShowOnlyForDaysReached) {
    auto open = [](const char* list, const char* task) {
        return info(std::string(R"("taskList": {")") + list + R"(": {")" + task + R"(": [0, 1]}})");
    };
    check(
        [&] {
            // getSevenRed asks whether the list belongs to a day already reached. The day badge is
            // stricter: task 99, which its list does not name, and the list on tab 4 light the
            // first and not the second. Day 2 and an unknown list light none.
            return words(model.getSevenRed(), model.getRedByDay(1), model.getRedByDay(2),
                         model.getRedByDayTab(1, 1), model.getRedByDayTab(1, 2));
        },
        {{{}, "0 0 0 0 0"},
         {{open("100001", "2")}, "1 1 0 1 0"},
         {{open("100002", "13")}, "1 1 0 0 1"},
         {{open("100002", "99")}, "1 0 0 0 0"},
         {{open("100004", "5")}, "1 0 0 0 0"},
         {{open("100006", "21")}, "0 0 0 0 0"},
         {{open("100099", "1")}, "0 0 0 0 0"}});
}

TEST_F(Carnival, RowsShowWhatTheirKindAsks) {
    receive(info(R"("totalPay": "60", "tlpayAward": "[3,4]", "discountId": "[\"5\"]",
        "taskList": {"100001": {"1": [0, 1]}, "100002": {"11": [3, 2], "12": [0, 0], "13": [1, 1]}})"));
    // Sorted by state: 13 can be claimed, 12 is unfinished and 11 is claimed.
    EXPECT_EQ(listed(model.rowsOf(1, SevenDayModeData::FirstTasks), std::identity()), "13,12,11");
    auto row = [](int id, const char* type, int target) {
        return Record{{"id", id}, {"taskType", type}, {"taskValue", target}};
    };
    // With 60 paid, gift 2 is open and gift 3 is claimed, being in tlpayAward. Gift 4 is in that
    // list too but asks for 61, and the missed target is what counts.
    EXPECT_EQ(listed(std::vector{row(1, "login", 1), row(1, "login", 2), row(2, "recharge", 60),
                                 row(3, "recharge", 60), row(4, "recharge", 61)},
                     [&](const Value& gift) { return sign(model.giftState(100001, gift)); }),
              "!,-,!,x,-");
    // For xSkillLv the count must also reach the target, so 1 is enough for 1 and not for 2. For
    // power the state alone decides: 999 is claimable with state 1, and 0 is unfinished with state
    // 0. The pve task stays unfinished although its entry has state 1.
    EXPECT_EQ(listed(std::vector{row(13, "xSkillLv", 1), row(13, "xSkillLv", 2), row(11, "worldBoss", 3),
                                 row(13, "power", 999), row(12, "power", 0), row(11, "arenaRank", 1),
                                 row(13, "pve", 10000101)},
                     [&](const Value& task) { return sign(model.taskState(100002, task)); }),
              "!,-,x,!,-,x,-");
    // The bought id is added to the list, so 5 stays bought. The login award below replaces its
    // list instead, so 3 is no longer claimed.
    receive(reply("buyDiscountGoods", R"("shopId": "6")"));
    EXPECT_EQ(words(model.isBuyById(5), model.isBuyById(6), model.isBuyById(7)), "1 1 0");
    receive(reply("sevenDaysLoginAward", R"("sevenDayTask": {"tlpayAward": "[2]"})"));
    EXPECT_EQ(words(model.isLingquByPay(2), model.isLingquByPay(3)), "1 0");
}

TEST_F(Carnival, ChestsOpenOneAfterTheOther) {
    // Rows 42 and 43 hold the target and rewards of the first chest, and 44 the target of the
    // second. The eleventh does not follow on from these but sits in 98 and 99.
    setTable("system",
             R"([{"id": 42, "value2": 20}, {"id": 43, "value1": "[[7,1],[8,2]]"}, {"id": 44, "value2": 21},
                           {"id": 98, "value2": 500}, {"id": 99, "value1": "[[9,1]]"}])");
    const std::string start = info(R"("liveness": 20, "livenessAward": "")");
    auto claimed = [](const std::string& list) {
        return reply("sevenDaysLiveAward", R"("sevenDayTask": {"livenessAward": "[)" + list + R"(]"})");
    };
    // The next chest is the number of claims plus one, whatever the claims say: ten times 1 leads
    // to chest 11. With 20 points the first chest is open, while the second asks for 21. After
    // eleven claims the id is -1, and the last chest stays on show as claimed.
    check(
        [&] {
            SevenDayModeData::Chest chest = model.shownChest();
            return words(model.getLivenessId(), chest.target, sign(chest.state), chest.rewards.size());
        },
        {{{start}, "1 20 ! 2"},
         {{start, claimed("1")}, "2 21 - 0"},
         {{start, claimed("1,1,1,1,1,1,1,1,1,1")}, "11 500 - 1"},
         {{start, claimed("1,2,3,4,5,6,7,8,9,10,11")}, "-1 500 x 1"}});
}
