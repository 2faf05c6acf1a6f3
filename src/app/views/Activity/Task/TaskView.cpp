/*
 * Sets up the task board with two tab pages and a red dot on each tab. The pages come from a
 * factory that builds the daily or the main list for a tab, and the lists then follow their data
 * by themselves. The dots ask taskModeData whether something can be claimed, independently of the
 * pages.
 */
#include "src/app/views/Activity/Task/TaskView.h"

#include "engine/scene/TouchPanel.h"
#include "src/app/views/Activity/Task/TaskLists.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/activity/TaskModeData.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/TaskText.h"

class TaskDailyRed : public RedDotNode {
public:
    TaskDailyRed() : RedDotNode([] { return taskModeData.canGetDaily(); }) {}
};

class TaskAwardRed : public RedDotNode {
public:
    TaskAwardRed() : RedDotNode([] { return taskModeData.canGetMain(); }) {}
};

TaskView::TaskView() {
    const Rect board = addBoard(this, {600, 880}, text(Text::tasks));
    // The list ends 18 + 752 = 770 above board.y, and the tabs stand 28 higher, at 798.
    const Rect list{board.x + 15, board.y + 18, board.width - 30, 752};
    TabCtrl* tabs = addTabPages(this, {board.x + 75, list.y + list.height + 28},
                                {text(Text::dailyTasks), text(Text::mainTasks)},
                                [list](int tab) -> std::unique_ptr<Node> {
                                    // Index 0 is the daily tab here, in the captions and for the
                                    // dots below, so the three must be reordered together.
                                    if (tab == 0) return std::make_unique<TaskDailyNode>(list);
                                    return std::make_unique<TaskMainNode>(list);
                                });
    tabs->tabAry()[0].panel->addAt<TaskDailyRed>(2)->putOnCorner();
    tabs->tabAry()[1].panel->addAt<TaskAwardRed>(2)->putOnCorner();
}
