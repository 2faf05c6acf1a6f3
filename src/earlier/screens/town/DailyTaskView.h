#pragma once

#include <array>
#include <string>

#include "engine/scene/Node.h"
#include "src/earlier/database/Rows.h"

namespace earlier {

class CheckBoxGroup;
class DailyTask;
class UITableView;

// The daily tasks and the achievements, a tab for each, with a red dot where a reward waits. On
// leaving it tells the scene switcher where the player was, and receive() goes back there.
class DailyTaskView : public Node {
public:
    DailyTaskView();

    // Takes `selViewIndex`, the tab, and `offset`, how far each tab was scrolled.
    void receive(const Value& record);
    void updateAchievePanel(const Value& achievements, bool firstFill = false);
    void updateRedPoint();

    // Of each series the next open achievement, or the last one: those with a reward first, the
    // completed ones last. They are copies, with the player's record in `recorder`.
    static Rows achievementsToShow(const Value& achievements);

private:
    enum Tab { Daily = 1, Achievements };

    void onEnter() override;
    void onExit() override;
    void addTabs();
    void onBtnSelectedChanged(int tab);
    void showPanel(int tab);
    void initDailyPanle();
    void initAchievePanel();
    void refillAchievements();
    void restoreOffset(int tab);

    Node* layout_;
    NodeRef<Node> background_;
    CheckBoxGroup* tabs_ = nullptr;
    std::array<Node*, 2> redPoints_{};
    DailyTask* daily_ = nullptr;
    UITableView* achievements_ = nullptr;
    int selViewIndex_ = Daily;
    Value offsets_;
    std::string topUpHandle_;
};

}  // namespace earlier
