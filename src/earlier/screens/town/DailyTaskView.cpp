/*
 * Shows the daily tasks and the achievements on two tabs, building each panel when its tab is
 * first chosen. Selecting a tab leads through onBtnSelectedChanged to showPanel, which creates
 * what is lacking and hides the other panel. The achievement list is worked out from the client
 * table and the server's records, and is refilled after a top-up or a cell's callback. onExit
 * records the chosen tab and the scroll offsets, and receive takes such a record back, before or
 * after the tabs exist.
 */
#include "src/earlier/screens/town/DailyTaskView.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/outside/TownManagers.h"
#include "src/earlier/platform/CheckBoxGroup.h"
#include "src/earlier/services/Context.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/Components.h"
#include "src/earlier/widgets/UITableView.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr Vec2 panelPlace{7.5f, 10};
constexpr Size cellSize{620, 177};
constexpr float tabsY = screenSize.height - 240;

// Values of "s" in an achievement's record. Those of SeriesPosition are compared with the table's
// seriesPos.
enum AchievementState { Open = 0, Claimable = 1, Completed = 2 };
enum SeriesPosition { First = 1, Last = 3 };

Value currentAchievements() {
    return g_activityManager->getDailyData()["achieveDB"];
}

// Order in the list: claimable first, then open, completed last. A row with no record falls among
// the open ones if its state reads as 0.
int rankOfState(const Value& row) {
    const std::int64_t state = row["recorder"]["s"].integer();
    return state == Claimable ? 0 : state == Completed ? 2 : 1;
}

}  // namespace

DailyTaskView::DailyTaskView() : layout_(lazy::initCCSNodeWithJson(this, "ccs/DailyTaskView.json")) {
    setSize(screenSize.width, screenSize.height - 175);
    setPosition(0, 106 - ADPAT_SUB_HEIGHT);
}

void DailyTaskView::onEnter() {
    Node* frame = layoutPart(layout_, "Image_5");
    frame->setSize(screenSize.width, tabsY);
    frame->setPosition(0, 0);
    // The picture hangs in the town's background layer and not under this view, so it doesn't go
    // with the view; onExit has to discard it.
    if (auto* town = dynamic_cast<Town*>(runningScene()))
        background_ = addImage(town->getBgLayer(), "ui/public/public_168.png", {320, 580 - ADPAT_SUB_HEIGHT});
    topUpHandle_ = g_gameContext->addEvt(
        TOPUP_MSG::TOPUP, [this](const Context::Event&) { refillAchievements(); }, this);
    // Tabs outlive an exit and are built just once. The red points are refreshed after this, as
    // addTabs is what creates them.
    if (!tabs_) addTabs();
    updateRedPoint();
}

void DailyTaskView::onExit() {
    g_gameContext->removeEvt(topUpHandle_);
    discard(background_);
    // Starts from the offsets already known and overwrites those of panels that exist. A tab not
    // opened this time thus keeps the offset it was given by receive.
    Record offsets;
    for (const auto& [tab, offset] : offsets_.members()) offsets.set(tab, offset);
    if (daily_) offsets.set(std::to_string(Daily), daily_->getContentOffset().y);
    if (achievements_) offsets.set(std::to_string(Achievements), achievements_->getContentOffset().y);
    offsets_ = offsets;
    g_sceneManager->recordLastLayerInfo(Record{{"folder", "daily"},
                                               {"view", "DailyTaskView"},
                                               {"selViewIndex", selViewIndex_},
                                               {"offset", offsets_}});
}

void DailyTaskView::addTabs() {
    tabs_ = add<CheckBoxGroup>("ui/public/public_038_over.png", "ui/public/public_037_up.png");
    tabs_->setPosition(5, tabsY);
    for (const char* caption : {"日常", "成就"}) {
        PushButton* tab = tabs_->addButton(caption);
        lazy::lineq(tab->getButtonLabel())->setShadow(black, {2, -2});
        const Vec2 corner{tab->size().width - 10, 50};
        // The count is 1 after the first tab, so its point lies at index 0, where updateRedPoint
        // looks for it as tab - 1.
        redPoints_[tabs_->getButtonsCount() - 1] = lazy::addRedPoint(tab, corner, 10);
    }
    // Set before the first select, so that this selection can already reach showPanel and build
    // its panel.
    tabs_->onButtonSelectChanged = [this](int tab) { onBtnSelectedChanged(tab); };
    tabs_->select(selViewIndex_);
}

void DailyTaskView::onBtnSelectedChanged(int selected) {
    selViewIndex_ = selected;
    for (int tab : {Daily, Achievements}) {
        Label* caption = tabs_->getButtonAtIndex(tab)->getButtonLabel();
        caption->setFontSize(tab == selected ? 28 : 24);
        caption->setColor(tab == selected ? Color{255, 246, 164} : Color{171, 150, 98});
    }
    showPanel(selected);
}

void DailyTaskView::showPanel(int tab) {
    // A daily panel that could not be made stays null and is tried again at the next selection;
    // the checks below allow for that.
    if (tab == Daily && !daily_) initDailyPanle();
    if (tab == Achievements && !achievements_) initAchievePanel();
    if (daily_) daily_->setVisible(tab == Daily);
    if (achievements_) achievements_->setVisible(tab == Achievements);
}

void DailyTaskView::initDailyPanle() {
    daily_ = place(this, LayoutClass::createNode_ccs<DailyTask>(), panelPlace);
    if (!daily_) return;
    daily_->setAnchor(0, 0);
    daily_->setCallback(makeA3Handler(this, &DailyTaskView::updateRedPoint));
    restoreOffset(Daily);
}

void DailyTaskView::initAchievePanel() {
    achievements_ = add<UITableView>(Rect{panelPlace.x, panelPlace.y, 625, screenSize.height - 260});
    // achievements_ has to be set before this call, which otherwise returns without filling
    // anything. As a first fill it leaves the scrolling to restoreOffset.
    updateAchievePanel(currentAchievements(), true);
    restoreOffset(Achievements);
}

void DailyTaskView::restoreOffset(int tab) {
    // With no entry the panel stays where it is. One that isn't built yet is skipped and gets its
    // offset from its own init method.
    if (!offsets_.entry(tab).present()) return;
    const Vec2 offset{0, static_cast<float>(offsets_.entry(tab).number())};
    if (tab == Daily && daily_) daily_->scrollTo(offset);
    if (tab == Achievements && achievements_) achievements_->scrollTo(offset);
}

void DailyTaskView::receive(const Value& record) {
    // Stored before the tab is selected, because the selection may build a panel that reads its
    // offset from here.
    offsets_ = record["offset"];
    // Anything but the achievements tab, a missing value included, falls back to the daily one.
    selViewIndex_ = record["selViewIndex"].integer() == Achievements ? Achievements : Daily;
    if (tabs_) tabs_->select(selViewIndex_);
    for (int tab : {Daily, Achievements}) restoreOffset(tab);
}

void DailyTaskView::updateRedPoint() {
    if (!tabs_) return;
    for (int tab : {Daily, Achievements})
        redPoints_[tab - 1]->setVisible(g_activityManager->isDailyTaskPrize(tab));
}

Rows DailyTaskView::achievementsToShow(const Value& achievements) {
    // Ids listed as completed get that state here, whatever their own record says, so the rest of
    // the method needs to look at "s" alone.
    Record records(achievements["data"]);
    for (const Value& id : achievements["completed"])
        records.set(id.text(), Record(records[id.text()]).set("s", int{Completed}));
    const auto isCompleted = [&](const Value& id) { return records[id.text()]["s"].integer() == Completed; };
    const RoleVo* role = g_selfModel->getRoleVo();

    Rows rows;
    for (const Value& row : g_clientDB->table("activityachieve")) {
        const std::int64_t position = row["seriesPos"].integer();
        // Shows one step of each series. With three steps and none done it is the first; once that
        // is completed the second takes its place, as its lastID is done; with all completed just
        // the third remains.
        const bool itsTurn =
            isCompleted(row["ID"]) ? position == Last : position == First || isCompleted(row["lastID"]);
        // Without a role the level counts as 0, which leaves just the rows that need no level.
        if (itsTurn && row["needLevel"].integer() <= (role ? role->level : 0))
            rows.push_back(Record(row).set("recorder", records[row["ID"].text()]));
    }
    rows = sortedBy("sort", std::move(rows));
    // The sort is stable, so the table's order holds within a state: open 1, claimable 2,
    // completed 3, claimable 4 become 2, 4, 1, 3.
    std::ranges::stable_sort(rows, {}, rankOfState);
    return rows;
}

void DailyTaskView::refillAchievements() {
    updateAchievePanel(currentAchievements());
}

void DailyTaskView::updateAchievePanel(const Value& achievements, bool firstFill) {
    if (!achievements_) return;
    int filled = 0;
    for (const Value& row : achievementsToShow(achievements)) {
        // Items count from 1, so the raised counter is the index. Existing cells are reused and
        // new ones made just when the list has grown; the loop at the end removes those left over.
        ListItem* item = achievements_->getItem(++filled);
        if (!item) {
            auto made = achievements_->newItem(cellSize.height, LayoutClass::createNode_ccs<DailyCell>());
            made->setItemSize(cellSize);
            item = achievements_->addItem(std::move(made));
        }
        auto* cell = static_cast<DailyCell*>(item->getContent());
        if (!cell) continue;
        cell->setType(Achievements);
        cell->setData(row);
        // Refills the whole list, since a change to one achievement may bring up the next of its
        // series or move rows.
        cell->setCallback(makeA3Handler(this, [this] {
            refillAchievements();
            updateRedPoint();
        }));
    }
    while (ListItem* surplus = achievements_->getItem(filled + 1)) achievements_->removeItem(surplus);

    // Read before the reload and put back after it, so that a refill doesn't move the list under
    // the player's finger.
    const Vec2 offset = achievements_->getContentOffset();
    achievements_->reload();
    if (!firstFill) achievements_->scrollTo(offset);
}

}  // namespace earlier
