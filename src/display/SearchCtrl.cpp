#include "src/display/SearchCtrl.h"

#include "src/common/Lookup.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Display.h"
#include "src/display/ViewsManager.h"
#include "src/enum/ClintEnum.h"

namespace {

using SearchCtrl::firstEliteId;

// The tabs of the campaign's screen.
enum { normalTab, eliteTab, activityTab };

// The way may have begun on the very screen that it leads to, with another stage or tab. No second
// view of a class opens, so the first has to go, with all that lies over it.
template <class V>
void makeRoomFor() {
    while (display.isOpen<V>()) display.closeView();
}

template <class V>
void pushWith(const ViewData& data) {
    makeRoomFor<V>();
    display.pushView<V>(data);
}

template <class V>
void push() {
    pushWith<V>({});
}

template <const char* key, class V>
void start() {
    makeRoomFor<V>();
    ViewsManager::startModule(key);
}

// The fight modes share their pop-ups. One that stayed open for the mode where the way began
// would leave its button dead in the next.
template <const char* key, class V>
void startMode() {
    makeRoomFor<ChallengeShopNode>();
    makeRoomFor<ChallengeReward>();
    makeRoomFor<ArenaRankNode>();
    start<key, V>();
}

template <int tab>
void startCampaign() {
    makeRoomFor<FBView>();
    ViewsManager::startModule(
        Record{{"moudle", ClintEnum::moudleFight}, {"moudleData", Record{{"tab", tab}}}});
}

// What the column `inlet` of a source may say.
constexpr std::pair<std::string_view, void (*)()> inlets[] = {
    {"shop", push<ShopView>},
    {"arena", startMode<ClintEnum::moudleArena, ArenaView>},
    {"climbTower", startMode<ClintEnum::moudlecChallengeTown, ChallengeTowerView>},
    {"worldBoss", startMode<ClintEnum::moudleWorldBoss, WorldBossView>},
    {"task", push<TaskView>},
    {"summon", push<ShopDrawNode>},
    {"signIn", push<SingInView>},
    {"recharge", start<ClintEnum::moudleRecharge, RechargeView>},
    {"mysteryShop", start<ClintEnum::moudleMysteryShop, MysteryShopView>},
    {"warfare", startMode<ClintEnum::moudleWarFare, WarFareView>},
    {"activityPve",
     [] {
         pushWith<FBView>({{"tab", int{activityTab}}});
     }},
    {"lineUp", push<FormationView>},
    {"pointsShop", start<ClintEnum::moudleActivePointShop, ActivePointShopView>},
    {"planet", startMode<ClintEnum::moudleStarWar, StarWarView>},
    {"universe", startMode<ClintEnum::moudleArenaCross, ArenaCrossView>},
    {"timeSpace", startMode<ClintEnum::moudleWorldBossCross, WorldBossCorssView>},
    {"elitePve", startCampaign<eliteTab>},
    {"normalPve", startCampaign<normalTab>},
};

bool isStageOpen(std::int64_t stage, bool showTip) {
    auto next = stage >= firstEliteId ? fbModeData.getNextHardStageId() : fbModeData.getNextNormalStageId();
    if (stage <= next.stage) return true;
    if (showTip) display.showTip(text(Text::notReachedYet) + tableRow("pveStage", stage)["name"].text());
    return false;
}

}  // namespace

bool SearchCtrl::isOpen(std::int64_t source, bool showTip) {
    if (source >= firstStageId) return isStageOpen(source, showTip);
    Value row = tableRow("source", source);
    if (row["inlet"].empty()) return false;
    int level = toInt(row["needLv"]);
    if (roleInfoModeData.level >= level) return true;
    display.showTip(text(Text::opensAtLevel, level));
    return false;
}

void SearchCtrl::runFormById(std::int64_t source, std::int64_t itemId, std::int64_t needNum) {
    if (!isOpen(source, true)) return;
    display.closeView();
    if (source >= firstStageId)
        return pushWith<FBChooseNode>({{"fbid", source}, {"itemId", itemId}, {"needNum", needNum}});
    std::string inlet = tableRow("source", source)["inlet"].text();
    for (auto [key, open] : inlets) {
        if (key == inlet) open();
    }
}
