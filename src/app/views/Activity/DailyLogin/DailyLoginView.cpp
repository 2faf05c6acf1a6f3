/*
 * Shows one row for each day of the daily login, on a page inside the view's single tab. The view
 * draws the background, figure and panel, and DailyLoginNode the header and the list. The page
 * follows the login progress and builds the whole list anew when it changes, so a claim only has
 * to send its request.
 */
#include "src/app/views/Activity/DailyLogin/DailyLoginView.h"

#include "src/app/views/Activity/MakeUp.h"
#include "src/app/views/Activity/RewardCell.h"
#include "src/common/RewardSlot.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/DailyLoginText.h"

namespace {
// Used for the panel, the list and the tab alike; separate values would pull them apart.
constexpr float listHeight = 490;
}

class DailyLoginNode : public Node {
public:
    DailyLoginNode() {
        addTimeHeader(this, dailyLoginModeData.activeConfig);
        addDescription(this, dailyLoginModeData.activeConfig.description(), firstTabPlace(listHeight).y + 35);
        follow(
            this,
            [] {
                const DailyLoginModeData::Progress& progress = dailyLoginModeData.activeLoginData;
                return std::pair(progress.tdDayNum, progress.dayAward);
            },
            [this] { showDays(); });
    }

private:
    using Day = DailyLoginModeData::Day;
    using State = DailyLoginModeData::State;

    void showDays() {
        // The new list takes the place of the old one, which is still null the first time.
        list_ = addList(this, listPlace(listHeight), activityRow.height, dailyLoginModeData.activeLoginConfig,
                        [this](Node* cell, const Day& day) { addDay(cell, day); })
                    ->replace(list_);
    }

    void addDay(Node* cell, const Day& day) {
        auto* row = cell->add<RewardCell>(rowInfo(day.row), RewardSlot::whilePresent(day.row),
                                          RewardCellStyle{.icons = {.pitch = 75, .scale = 0.65f}});
        const State state = dailyLoginModeData.stateOf(day);
        // Midnight may have passed since the free reward was shown.
        auto claim = [this, day, state] {
            // The button acts only on the state that it was drawn for. A day drawn as free may be
            // a missed one by now, and the claim would then cost diamonds that the player was
            // never shown; the list is redrawn instead.
            if (dailyLoginModeData.stateOf(day) != state) return showDays();
            // Nothing is redrawn here on success, as the changed progress does that through
            // follow.
            request(this, "activeLoginAward",
                    {{"activeId", dailyLoginModeData.curActiveLoginId}, {"activeLoginId", day.id}});
        };
        if (state == State::Missed)
            addMakeUp(row, {row->columnX(), RewardCell::controlY}, day.reSignCost, claim);
        else
            row->addControl(rewardState(state != State::Later, state == State::Claimed), claim);
    }

    ScrollCellTable* list_ = nullptr;
};

DailyLoginView::DailyLoginView() {
    addBackground(this, "main_bgDaily.png");
    addHost(this, "dailyLogin", {525, 670}, 0.66f);
    addListPanel(this, listHeight);
    addTabPages(this, firstTabPlace(listHeight), {text(Text::dailyLogin)},
                [](int) { return std::make_unique<DailyLoginNode>(); });
}
