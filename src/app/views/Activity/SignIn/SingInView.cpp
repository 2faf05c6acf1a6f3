/*
 * Lays out the sign-in board: two tabs, a line beside them, a VIP line at the foot and one list
 * node that both tabs share. onTabClick sets both lines and refills the list; it serves the taps
 * as well as changes in the followed data, which redraw the tab that is open.
 */
#include "src/app/views/Activity/SignIn/SingInView.h"

#include <ctime>

#include "src/app/views/Activity/SignIn/SignInScrollNode.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/SignInText.h"

namespace {

// English names its months: "December rewards", but "12月签到".
std::string monthName(int month) {
    // A month outside 1 to 12 stays a number, as strftime must not be given one. tm_mon counts
    // from 0, so December, 12, is passed as 11.
    if (LuaUtil::language != "en" || month < 1 || month > 12) return std::to_string(month);
    std::tm date{};
    date.tm_mon = month - 1;
    char name[16];
    // strftime returns the number of characters written, which becomes the string's length. The
    // longest English name, September, needs 10 bytes with its end mark.
    return {name, std::strftime(name, sizeof name, "%B", &date)};
}

}  // namespace

SingInView::SingInView() {
    const Rect board = addBoard(this, {600, 790}, text(Text::dailySignIn), HelpRow::dailySignIn);
    const Rect list{board.x + 15, board.y + 60, board.width - 30, 610};
    const float tabsY = list.y + list.height + 30;
    // The two labels and the list must be set before addTabs, because a new strip chooses its
    // first tab by itself and onTabClick uses all three.
    info_ = addText(this, "", 24, {list.x + list.width - 15, tabsY}, 1, COLOR_GRAYBROWN);
    vipLine_ = addText(this, "", 22, {Display::cx, board.y + 34}, 0.5f);
    list_ = add<SignInScrollNode>(list);
    TabCtrl* tabs = addTabs(this, {board.x + 75, tabsY}, {text(Text::dailySignIn), "vip"}, [this](int tab) {
        onTabClick(tab);
        return true;
    });
    // The day is read along with the states, so the month's line and the rows are renewed when the
    // day changes.
    auto read = [] {
        const int today = signInModeData.nowDay();
        return std::tuple(today, signInModeData.dayState(today), signInModeData.vipState(),
                          vipModeData.vipLv);
    };
    follow(this, read, [this, tabs] { onTabClick(tabs->choose()); });
}

void SingInView::onTabClick(int tab) {
    const bool vip = tab == SignInScrollNode::Vip;
    info_->setText(vip ? "VIP " + text(Text::dailySignIn)
                       : text(Text::signInMonth, monthName(signInModeData.nowMonth())));
    vipLine_->setText(vip ? text(Text::yourVipLevel, vipModeData.vipLv) : "");
    list_->show(vip ? SignInScrollNode::Vip : SignInScrollNode::Normal);
}
