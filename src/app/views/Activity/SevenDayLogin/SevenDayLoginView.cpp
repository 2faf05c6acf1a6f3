/*
 * Offers rewards by day on two tabs that share one list class, DayList, told apart by a Kind. The
 * login list is built at once; the recharge list waits until its tab is chosen and the server has
 * answered, be it with data or with the one error that still lets the list show. After a claim the
 * list is built anew from the model, so the row can show its new state.
 */
#include "src/app/views/Activity/SevenDayLogin/SevenDayLoginView.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/common/RewardSlot.h"
#include "src/data/activity/SevenDayLoginModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/SevenDayLoginText.h"
#include "src/managers/SvrManager.h"

namespace {

// The values are the tab indices that choose() receives, so they must follow the order of the
// texts given to addTabs().
enum Tab { LoginTab, PayTab };

// What the two tabs differ in.
struct Kind {
    const SevenDayLoginModeData& model;
    const char* heading;
    int caption;
    const char* claimCommand;
    RewardCount count;
};

const Kind logins{sevenDayLoginModeData, "/main_activeLogin.png", Text::logInOnDays, "sevenDayLoginAward",
                  RewardCount::OnItemsAndEquipment};
const Kind recharges{sevenDayPayModeData, "/main_activepayLogin.png", Text::rechargeOnDays,
                     "sevenDayPayAward", RewardCount::OnItems};

class DayList : public Node {
public:
    explicit DayList(const Kind& kind) : kind_(kind) {
        addSprite(this, LuaUtil::language + kind.heading, {Display::cx, 945})->setScale(0.9f);
        showDays();
    }

private:
    void showDays() {
        // The old list is handed to replace() before list_ takes the new one; on the first call it
        // is null.
        list_ = addList(this, {35, 168, activityRow.width, 660}, activityRow.height, kind_.model.rows(),
                        [this](Node* cell, const Value& day) { addDay(cell, day); })
                    ->replace(list_);
    }

    void addDay(Node* cell, const Value& day) {
        auto* row = cell->add<RewardCell>(
            text(kind_.caption, day["day"]), RewardSlot::whilePresent(day),
            RewardCellStyle{.icons = {.pitch = 75, .scale = 0.65f, .count = kind_.count}});
        const RewardState state = kind_.model.stateOf(day);
        // A locked day shows its rewards alone, with neither progress nor claim control.
        if (state == RewardState::Locked) return;
        row->addProgress(progressText(kind_.model.days, day["day"]));
        row->addControl(state, [this, id = day["id"]] {
            request(this, kind_.claimCommand, {{"awardId", id}}, [this] { showDays(); });
        });
    }

    const Kind& kind_;
    ScrollCellTable* list_ = nullptr;
};

}  // namespace

SevenDayLoginView::SevenDayLoginView() {
    addSprite(this, "main_bgActiveContinuityLogin.png", {Display::cx, 585});
    addSprite(this, "public_twoFrameLine", {Display::cx, 833});
    addCloseButton(this, {602, 1008})->setOrder(1);
    if (!LuaUtil::IS_CHECK) addHelpButton(this, HelpRow::loginActivity, {570, 864});
    // Added before the tabs, so that choosing its tab finds a list and sends no request.
    lists_.add<DayList>(LoginTab, logins);
    addTabs(
        this, {95, 860}, {text(Text::loginTab), text(Text::rechargeTab)},
        [this](int tab) {
            choose(tab);
            return true;
        },
        105);

    // The server refuses to count for a player who has not recharged today; the list is shown anyway.
    listen(this, SvrManager::serverError, [this](EventA3& event) {
        // Both fields are tested, so that the same code in answer to another command does not add
        // the list.
        if (event.data["code"].view() == "nullTodayPayInfo" &&
            event.data["mod"].view() == "getSevenDayPayInfos")
            addPayList();
    });
}

void SevenDayLoginView::choose(int tab) {
    lists_.choose(tab);
    // Until the list has been added, each choice of the tab asks again.
    if (!lists_.has(tab)) request(this, "getSevenDayPayInfos", {}, [this] { addPayList(); });
}

void SevenDayLoginView::addPayList() {
    lists_.add<DayList>(PayTab, recharges);
}
