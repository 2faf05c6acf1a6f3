/*
 * Turns rows of the table "activeSequence" into the buttons of the town's strip. `running` picks
 * and sorts the rows, and the town makes one button from each. The row's id, kept as `listId`,
 * then decides the guide key, the red dot and what a tap does. A tap looks the id up in `features`
 * and starts that module, except for the carnival, which asks the server first and pushes its view
 * directly.
 */
#include "src/app/views/MainTown/MainTownScrollList.h"

#include <algorithm>
#include <map>

#include "src/app/widgets/Badges.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/ViewsManager.h"

class SevenDaysView;

namespace {

// The feature behind each activity. The carnival opens in a way of its own, and nothing stands
// behind `dazhe` and `payAcrossRank`.
const std::map<int, const char*> features{
    {MainTownScrollList::openArena, ClintEnum::moudleActiveArena},
    {MainTownScrollList::payActive, ClintEnum::moudleActivePay},
    {MainTownScrollList::costActive, ClintEnum::moudleActiveCost},
    {MainTownScrollList::activeShop, ClintEnum::moudleActiveShop},
    {MainTownScrollList::otherServer, ClintEnum::moudleActiveCostAcross},
    {MainTownScrollList::jifenshop, ClintEnum::moudleActivePointShop},
    {MainTownScrollList::cat, ClintEnum::moudleActiveLuckyCat},
    {MainTownScrollList::login, ClintEnum::moudleActiveLogin},
    {MainTownScrollList::energy, ClintEnum::moudleActiveEnergy},
    {MainTownScrollList::sevenDayLogin, ClintEnum::moudleSevenDayLogin},
    {MainTownScrollList::payOpenServer, ClintEnum::moudleActivePayOpenServer},
    {MainTownScrollList::wheel, ClintEnum::moudleActiveWheel},
    {MainTownScrollList::bingo, ClintEnum::moudleActiveBingo},
};

bool sortActive(const Value& a, const Value& b) {
    return a["sequence"].number() < b["sequence"].number();
}

// The cross-server activity takes its icon from `costRankCsv` once that is present; until then the
// table's own icon serves.
std::string picture(const Value& row) {
    Value icon = row["icon"];
    if (row["id"].integer() == MainTownScrollList::otherServer && roleInfoModeData.costRankCsv.present()) {
        icon = roleInfoModeData.costRankCsv["icon"];
    }
    return "res/common/uiMain/" + LuaUtil::language + "/" + icon.text() + ".png";
}

}  // namespace

// The base class is built before `listId` is set, so `picture` has to read the id from the row
// itself.
MainTownScrollList::MainTownScrollList(const Value& row) : UIButton(picture(row)), listId(toInt(row["id"])) {
    setName("activity" + std::to_string(listId));
    setSwallowTouches(false);
    setButtonEndEvent([this] { open(); });
    if (listId == jianianhua) GuideRegister::registerBtn(this, "7day");

    if (listId == jianianhua) add<SevenDayMainRed>()->putOnCorner();
    if (listId == payActive) add<ActivePayMainRed>()->putOnCorner();
    if (listId == costActive) add<ActiveCostMainRed>()->putOnCorner();
    if (listId == login) add<DailyLoginMainRed>()->putOnCorner();
}

std::vector<Value> MainTownScrollList::running() {
    const std::set<std::int64_t>& ended = roleInfoModeData.endShopAry;
    std::vector<Value> rows;
    for (const Value& row : JsonManager::getJson("activeSequence")) {
        std::int64_t id = row["id"].integer();
        // Both recharge rows are held back here, so that the choice below can add one of them
        // without a duplicate.
        if (id == payActive || id == payOpenServer) continue;
        if (row["isShow"].integer() == 1 && !ended.contains(id)) rows.push_back(row);
    }
    // While the server is young its own rewards take the place of the usual ones.
    Value recharge = tableRow("activeSequence", ended.contains(payOpenServer) ? payActive : payOpenServer);
    // This row goes in without a look at `isShow`. If 1015 has ended, row 1003 is taken, otherwise
    // 1015 itself.
    if (!recharge.isAbsent()) rows.push_back(recharge);

    // The recharge row was added last, so it must be sorted into place. Rows with equal "sequence"
    // keep the order they had.
    std::ranges::stable_sort(rows, sortActive);
    return rows;
}

void MainTownScrollList::open() {
    if (listId == jianianhua) {
        // The view is pushed only after the reply. An id that is neither the carnival nor in
        // `features` falls through both branches, and its tap does nothing.
        request(this, "getTaskInfoSeven", {}, [] { display.pushView<SevenDaysView>(); });
    } else if (auto feature = features.find(listId); feature != features.end()) {
        ViewsManager::startModule(feature->second);
    }
}
