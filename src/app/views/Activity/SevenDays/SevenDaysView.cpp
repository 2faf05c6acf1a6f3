/*
 * Lays out the carnival screen and keeps two choices, the day and the tab, from which the tab
 * strip and the list are rebuilt. A tap on a reached day, the registered guide action and a change
 * of the model all lead to refChooseBtn, which marks the day, makes a new strip and sets it to the
 * remembered tab. The strip's callback leads to chooseTab, which puts in the list. The old list is
 * handed to its successor while day and tab stay the same, and dropped beforehand when either
 * changes.
 */
#include "src/app/views/Activity/SevenDays/SevenDaysView.h"

#include "engine/scene/TouchPanel.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/SevenDays/SevenDaysScrollNode.h"
#include "src/app/views/Activity/SevenDays/SevneDayHuoyuedu.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/SevenDaysText.h"

class SevenDayListRed : public RedDotNode {
public:
    explicit SevenDayListRed(int day) : RedDotNode([day] { return sevenDayModeData.getRedByDay(day); }) {}
};

// The tab number counts from 1 here, while the strip counts from 0: addDayTabs passes tab + 1, so
// the tab at index 0 asks for number 1.
class SevenDayTabRed : public RedDotNode {
public:
    SevenDayTabRed(int day, int tabNumber)
        : RedDotNode([day, tabNumber] { return sevenDayModeData.getRedByDayTab(day, tabNumber); }) {}
};

// A day's ball. Those of days that are still to come are dimmed and do nothing.
class SevenDayBtn : public UIButton {
public:
    SevenDayBtn(int day, Handler<int> choose)
        : UIButton("uiMainActive/active_CarnivalBall" + std::to_string(day) + ".png"), id_(day) {
        const Vec2 middle{size().width / 2, size().height / 2};
        // The day is compared when the button is tapped, not when it is built, so a ball works as
        // soon as nowDay reaches it while the screen is open.
        setButtonEndEvent([day, choose] {
            if (day <= sevenDayModeData.nowDay) choose(day);
        });
        follow(
            this, [day] { return day <= sevenDayModeData.nowDay; },
            [this](bool reached) {
                setColor(reached ? Color{} : Color{130, 130, 150});
            });
        // Each ball owns a ring, and showChosen leaves visible only the one whose id equals the
        // chosen day.
        ring_ = addPlaced(this,
                          SpineManager::createAndPlay("res/commonNo/effect/publicEffect/carnivalDay", "play"),
                          middle);
        fitWidth(addText(this, text(Text::dayNumber, day), 18, {middle.x, -12}, 0.5f), 82);
        add<SevenDayListRed>(day)->setPosition(70, 72);
    }

    void showChosen(int day) { ring_->setVisible(day == id_); }

private:
    int id_;
    Node* ring_;
};

SevenDaysView::SevenDaysView() {
    addBackground(this, "uiMainActive/active_CarnivalBg.png");
    addHost(this, "carnival", {410, 770}, 0.52f);
    addSprite9(this, "public_twoFrame.png", {640, 550}, {Display::cx, 408});
    addPane(this, {10, 985, 350, 70});
    addBoxText(this, timeLine(Text::tasksEnd, sevenDayModeData.taskEndTime), 18, {22, 1020, 330, 28});
    addBoxText(this, timeLine(Text::rewardsEnd, sevenDayModeData.awardEndTime), 18, {22, 992, 330, 28});
    // The buttons have to exist before refChooseBtn runs, since it goes through btnList_ to mark
    // the chosen day.
    addDays();
    addLiveness();
    // The whole model is watched because the rows depend on many parts of it: the day, the
    // payments, the task counts and the purchases.
    follow(
        this, [] { return sevenDayModeData; }, [this] { refChooseBtn(); });
    askOnReturn(this, "getTaskInfoSeven", {}, {});
    GuideRegister::registerAction(this, "refChooseFun", [this](int day) { refChooseFun(day); });
}

void SevenDaysView::addDays() {
    addPane(this, {5, 738, 630, 124});
    for (int day = 1; day <= SevenDayModeData::dayCount; ++day) {
        btnList_.push_back(add<SevenDayBtn>(day, [this](int chosen) { refChooseFun(chosen); }));
        // Day 4 stands in the middle and the others are 88 apart, so day 1 is 3 * 88 = 264 to its
        // left.
        btnList_.back()->setPosition(Display::cx + 88 * static_cast<float>(day - 4), 812);
    }
    // The vector counts from 0 and the days from 1, so index 1 is the button of day 2.
    GuideRegister::registerBtn(btnList_[1], "2dayBtn");
}

void SevenDaysView::addLiveness() {
    constexpr float x = 570;
    addPane(this, {x - 60, 895, 120, 160});
    addButton(this, "uiMainActive/active_CarnivalBrisk.png", {}, {x, 1003},
              [] { display.pushView<SevneDayHuoyuedu>(); });
    addText(this, text(Text::liveness), 20, {x, 945}, 0.5f, COLOR_GRAYBROWN);
    Label* liveness = addText(this, "", 20, {x, 917}, 0.5f);
    // The finished text is what is followed, so it covers both a gain in liveness and a new target
    // when the shown chest changes.
    follow(
        this, [] { return progressText(sevenDayModeData.liveness, sevenDayModeData.shownChest().target); },
        [liveness](const std::string& progress) { liveness->setText(progress); });
}

void SevenDaysView::refChooseFun(int day) {
    // exchange stores the new day and returns the old one. Going from day 1 to day 3 drops the
    // list; choosing day 3 again keeps it for replacement. The day must be stored before
    // refChooseBtn reads it.
    if (std::exchange(chooseDay_, day) != day) leaveList();
    refChooseBtn();
}

void SevenDaysView::refChooseBtn() {
    for (SevenDayBtn* button : btnList_) button->showChosen(chooseDay_);
    addDayTabs();
    // By now tabs_ points to the new strip, so its callback is let through to chooseTab.
    tabs_->changeId(initIndex_);
}

void SevenDaysView::addDayTabs() {
    using enum SevenDayModeData::List;
    std::vector<std::string> captions;
    for (SevenDayModeData::List list : {Gifts, FirstTasks, SecondTasks, Shop})
        captions.push_back(
            rowInfo(tableRow("activeCarnivalList", SevenDayModeData::listId(chooseDay_, list))));

    // Besides dropping the old strip, this keeps tabs_ null until addTabs returns, and that null
    // is how the callback below tells the strip's own first choice from a later one.
    if (tabs_) std::exchange(tabs_, nullptr)->remove();
    // A new strip chooses its first tab by itself, which must not count as the player's choice.
    tabs_ = addTabs(this, {75, 706}, captions, [this](int tab) {
        if (tabs_) chooseTab(tab);
        return true;
    });
    // The strip's panels are in the order of the captions, so a list's value serves as the index.
    // The shop tab gets no dot.
    for (int tab : {Gifts, FirstTasks, SecondTasks})
        tabs_->tabAry()[tab].panel->addAt<SevenDayTabRed>(2, chooseDay_, tab + 1)->putOnCorner();
}

void SevenDaysView::chooseTab(int tab) {
    if (std::exchange(initIndex_, tab) != tab) leaveList();
    // The tab index is cast straight to a list type, so the captions must stay in the order of the
    // enum. After leaveList the old list is null here.
    list_ = add<SevenDaysScrollNode>(chooseDay_, static_cast<SevenDayModeData::List>(tab))->replace(list_);
}

// The next one begins at its top.
void SevenDaysView::leaveList() {
    if (list_) std::exchange(list_, nullptr)->remove();
}
