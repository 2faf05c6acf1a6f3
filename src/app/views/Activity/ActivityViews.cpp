/*
 * Hands the view classes of the activities to registerViews, in one function that covers the whole
 * folder. The calls are split only by kind: tasks and logins, daily gifts and the fund, recharging
 * and shops, the games with their chests, and the rankings. Views are named here as types and none
 * is constructed, so no activity data is read at this point. An activity with a new view class
 * adds its header above and its type to one of the lists.
 */
#include "src/app/views/Activity/ActiveBingo/ActiveBingoView.h"
#include "src/app/views/Activity/ActiveCost/ActiveCostView.h"
#include "src/app/views/Activity/ActivePay/ActivePayOpenServerView.h"
#include "src/app/views/Activity/ActivePay/ActivePayView.h"
#include "src/app/views/Activity/ActiveShop/ActivePointShopView.h"
#include "src/app/views/Activity/ActiveShop/ActiveShopView.h"
#include "src/app/views/Activity/ActiveWheel/ActiveWheelView.h"
#include "src/app/views/Activity/ChestInfo.h"
#include "src/app/views/Activity/DailyLogin/DailyLoginView.h"
#include "src/app/views/Activity/Energy/ActiveEnergyView.h"
#include "src/app/views/Activity/Fund/ActiveFundMainNode.h"
#include "src/app/views/Activity/LuckyCat/ActiveLuckyCatView.h"
#include "src/app/views/Activity/Ranking/ActiveArenaRankNode.h"
#include "src/app/views/Activity/Ranking/ActiveBBTNode.h"
#include "src/app/views/Activity/Ranking/ActiveCostRankNode.h"
#include "src/app/views/Activity/Ranking/ActiveCostRankView.h"
#include "src/app/views/Activity/Ranking/OpenArenaView.h"
#include "src/app/views/Activity/SevenDayLogin/SevenDayLoginView.h"
#include "src/app/views/Activity/SevenDays/SevenDaysView.h"
#include "src/app/views/Activity/SevenDays/SevneDayHuoyuedu.h"
#include "src/app/views/Activity/SignIn/SingInView.h"
#include "src/app/views/Activity/Task/TaskView.h"

void registerActivityViews() {
    registerViews<TaskView, SingInView, SevenDaysView, SevneDayHuoyuedu, SevenDayLoginView>();
    registerViews<DailyLoginView, ActiveEnergyView, ActiveFundMainNode>();
    registerViews<ActivePayView, ActivePayOpenServerView, ActiveCostView, ActiveShopView,
                  ActivePointShopView>();
    // WheelBoxInfo and BingoBoxInfo are views of their own and need their own entries beside the
    // wheel and bingo. Their common base ChestInfo has a protected constructor and is not listed.
    registerViews<ActiveLuckyCatView, ActiveWheelView, WheelBoxInfo, ActiveBingoView, BingoBoxInfo>();
    registerViews<ActiveCostRankView, ActiveCostRankNode, OpenArenaView, ActiveArenaRankNode,
                  ActiveBBTNode>();
}
