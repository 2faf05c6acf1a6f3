/*
 * Follows buttons from the activities and the daily tasks to the screens they lead to. A test
 * opens a feature, presses a button and asks the display which view is open; the bingo test first
 * rewrites the server's reply so that the final award is an item of a chosen kind.
 */
#include "ActivityFixture.h"
#include "src/data/activity/TaskModeData.h"

class CardInfoNode;
class ChallengeServerInfoNode;
class ChallengeShopNode;
class HelpView;
class RechargeView;
class ShowHeroSkinNode;
class TaskView;

namespace {

using namespace ClintEnum;

// The ways from the activities to the screens of other features.
struct RoadsTest : ActivityFixture {
    // The go button in the row of a task.
    Node* goButtonOf(const Value& task) {
        const Target caption(task["info_en"].text());
        scrollTo(caption);
        // The caption must be on screen here, as the result of find is used unchecked. Each go
        // button is then followed up through its parents until one is the caption's row; null
        // means that the row has no such button.
        const Node* row = caption.find()->parent();
        for (Node* go : Target(Text::go).all()) {
            for (const Node* above = go; above; above = above->parent()) {
                if (above == row) return go;
            }
        }
        return nullptr;
    }
};

}  // namespace

TEST_F(RoadsTest, everyOpenDailyTaskLeadsAwayFromTheList) {
    int gone = 0;
    for (const TaskModeData::DailyTask& task : taskModeData.getDailyTaskList()) {
        if (task.state() != RewardState::Locked) continue;
        SCOPED_TRACE(task.config["info_en"].text());
        display.closeAll();
        press("but_mainTask");
        Node* go = goButtonOf(task.config);
        ASSERT_TRUE(go);
        // Pressed by position, because every row's button bears the same caption and a press by
        // text could hit another row.
        press(go->worldPosition());
        EXPECT_FALSE(display.isOpen<TaskView>());
        // No view may be left open exactly when the inlet of the task's source row is the town;
        // otherwise one must be.
        EXPECT_EQ(display.topView() == nullptr,
                  tableRow("source", task.config["jump"].integer())["inlet"].view() == "town");
        ++gone;
    }
    // Guards against a loop that skipped nearly every task and so proved nothing.
    EXPECT_GT(gone, 10);
}

TEST_F(RoadsTest, buttonsOpenTheirScreens) {
    struct Road {
        const char* feature;
        Target button;
        // A function rather than a value, since it has to be evaluated after the press.
        std::function<bool()> hasArrived;
    };
    const auto servers = [] { return display.isOpen<ChallengeServerInfoNode>(); };
    const auto rules = [] { return display.isOpen<HelpView>(); };
    const Road roads[] = {
        {moudleActiveWheel, "btn_commonShop", [] { return display.isOpen<ChallengeShopNode>(); }},
        {moudleActiveWheel, "btn_commonServer", servers},
        {moudleActiveWheel, "btn_commonHelp", rules},
        {moudleActiveBingo, "btn_commonHelp", rules},
        {moudleActiveCostAcross, "btn_commonServer", servers},
        {moudleActiveCostAcross, "btn_commonMinimumGuarantee", rules},
        {moudleActiveLuckyCat, "btn_info", rules},
        {moudleActivePay, Text::go, [] { return display.isOpen<RechargeView>(); }},
        {moudleActiveFund, Text::recharge, [] { return display.isOpen<RechargeView>(); }}};
    for (const Road& road : roads) {
        open(road.feature);
        press(road.button);
        // The pointer difference is the index in the table, so "road 7" is the go button of
        // moudleActivePay.
        EXPECT_TRUE(road.hasArrived()) << "road " << &road - roads;
    }
}

TEST_F(RoadsTest, bingosFinalAwardIsShownAsWhatItIs) {
    auto tapFinalAward = [this](std::string_view column) {
        std::int64_t prize = 0;
        // There is no break, so the last item with a value in the column wins; prize stays 0 if
        // there is none.
        for (const Value& item : JsonManager::getJson("item")) {
            if (!item[column].isZero()) prize = item["id"].integer();
        }
        // The list is cut down to a copy of its last row with the prize put in. The prize is
        // captured by value, because the function runs only when the reply comes, and it must be
        // set before the screen opens.
        traffic.changeNext("activeBingoInfo", [prize](Record& reply) {
            const Value rows = reply["clintShowList"];
            reply.set("clintShowList", Value::list({Record(rows.at(rows.size() - 1)).set("toId_1", prize)}));
        });
        open(moudleActiveBingo);
        pass(1.4);
        press(Vec2{60, 532});
    };
    tapFinalAward("awardsCard");
    EXPECT_TRUE(display.isOpen<CardInfoNode>());
    tapFinalAward("skinId");
    EXPECT_TRUE(display.isOpen<ShowHeroSkinNode>());
}
