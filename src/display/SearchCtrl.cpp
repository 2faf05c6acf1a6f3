/*
 * Decides whether a source can be visited and opens its screen. Ids from firstStageId up are
 * campaign stages, checked against the next stage of their own difficulty; smaller ones are rows
 * of the table "source", whose column `inlet` selects an opener from inlets. runFormById() asks
 * isOpen() first, so a refused source leaves the caller's view in place.
 */
#include "src/display/SearchCtrl.h"

#include "src/common/Lookup.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Display.h"
#include "src/display/ViewsManager.h"
#include "src/enum/ClintEnum.h"

class FBChooseNode;
class FBView;
class FormationView;
class ShopDrawNode;
class ShopView;
class SingInView;
class TaskView;

namespace {

using SearchCtrl::firstEliteId;

// The tabs of the campaign's screen.
enum { normalTab, eliteTab, activityTab };

template <class V>
void push() {
    display.pushView<V>({}, LeadsOn);
}

// The key is a template argument, so each instance is a plain function without parameters and fits
// the pointers in inlets.
template <const char* key>
void start() {
    ViewsManager::startModule(key);
}

// An open campaign would stay as it is, on another tab.
void startCampaign(int tab) {
    display.closeAll();
    ViewsManager::startModule(
        Record{{"moudle", ClintEnum::moudleFight}, {"moudleData", Record{{"tab", tab}}}});
}

// What the column `inlet` of a source may say.
constexpr std::pair<std::string_view, void (*)()> inlets[] = {
    {"shop", push<ShopView>},
    {"arena", start<ClintEnum::moudleArena>},
    {"climbTower", start<ClintEnum::moudlecChallengeTown>},
    {"worldBoss", start<ClintEnum::moudleWorldBoss>},
    {"task", push<TaskView>},
    {"summon", push<ShopDrawNode>},
    {"signIn", push<SingInView>},
    {"recharge", start<ClintEnum::moudleRecharge>},
    {"mysteryShop", start<ClintEnum::moudleMysteryShop>},
    {"warfare", start<ClintEnum::moudleWarFare>},
    {"activityPve",
     [] {
         display.pushView<FBView>({{"tab", int{activityTab}}}, LeadsOn);
     }},
    {"lineUp", push<FormationView>},
    {"pointsShop", start<ClintEnum::moudleActivePointShop>},
    {"planet", start<ClintEnum::moudleStarWar>},
    {"universe", start<ClintEnum::moudleArenaCross>},
    {"timeSpace", start<ClintEnum::moudleWorldBossCross>},
    {"elitePve", [] { startCampaign(eliteTab); }},
    {"normalPve", [] { startCampaign(normalTab); }},
};

bool isStageOpen(std::int64_t stage, bool showTip) {
    auto next = stage >= firstEliteId ? fbModeData.getNextHardStageId() : fbModeData.getNextNormalStageId();
    // The next stage itself is open: if it is 1000005, then 1000005 passes and 1000006 does not.
    if (stage <= next.stage) return true;
    if (showTip) display.showTip(text(Text::notReachedYet) + tableRow("pveStage", stage)["name"].text());
    return false;
}

}  // namespace

bool SearchCtrl::isOpen(std::int64_t source, bool showTip) {
    if (source >= firstStageId) return isStageOpen(source, showTip);
    Value row = tableRow("source", source);
    // A row without an inlet leads nowhere and is refused without a tip, even when showTip is set.
    if (row["inlet"].empty()) return false;
    int level = toInt(row["needLv"]);
    if (roleInfoModeData.level >= level) return true;
    display.showTip(text(Text::opensAtLevel, level));
    return false;
}

void SearchCtrl::runFormById(std::int64_t source, std::int64_t itemId, std::int64_t needNum) {
    if (!isOpen(source, true)) return;
    // Closed before the new screen is pushed, since closeView() takes the top view and would
    // otherwise close that one.
    display.closeView();
    if (source >= firstStageId)
        return display.pushView<FBChooseNode>({{"fbid", source}, {"itemId", itemId}, {"needNum", needNum}},
                                              LeadsOn);
    std::string inlet = tableRow("source", source)["inlet"].text();
    // The keys differ from one another, so at most one opener runs.
    for (auto [key, open] : inlets) {
        if (key == inlet) open();
    }
}
