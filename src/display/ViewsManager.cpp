/*
 * Starts a feature from its key: startModule finds the route in a fixed table, checks the unlock,
 * sends the route's command if it has one, and then calls the route's open function with the wish
 * and the reply. Some open functions send a second request before they push their view. If the
 * tutorial asked and the unlock or the route's command fails, stayClosed tells it so.
 */
#include "src/display/ViewsManager.h"

#include <algorithm>

#include "src/common/ClientHooks.h"
#include "src/common/JsonManager.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/modes/ReportModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Display.h"
#include "src/display/FeatureGate.h"
#include "src/display/GuideRegister.h"
#include "src/display/NodeCalls.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "src/enum/Unlock.h"

// Bare declarations are enough, since pushView knows a view by its class name; including the
// headers would only tie this code to every view.
class ActiveBingoView;
class ActiveCostRankView;
class ActiveCostView;
class ActiveEnergyView;
class ActiveFundMainNode;
class ActiveLuckyCatView;
class ActivePayOpenServerView;
class ActivePayView;
class ActivePointShopView;
class ActiveShopView;
class ActiveWheelView;
class ArenaCrossView;
class ArenaView;
class ChallengeTowerView;
class DailyLoginView;
class FBView;
class FamilyFightNode;
class FamilyListView;
class FamilyView;
class MysteryShopView;
class OpenArenaView;
class RechargeView;
class ReportView;
class ResolveView;
class SevenDayLoginView;
class StarWarView;
class WarFareView;
class WorldBossCorssView;
class WorldBossView;

namespace {

using Open = void (*)(const Value& wish, const Value& reply);

// The first route with a matching key is taken, so a key should stand in the table only once.
struct Route {
    Value key;
    const char* unlock = nullptr;   // the feature whose level opens this one
    const char* command = nullptr;  // fetches what the first screen shows; none: it opens at once
    Open open = nullptr;
    Record (*fields)() = nullptr;  // what the command carries
};

// The tutorial waits for the feature that it has asked for, and lets no touch through meanwhile.
void stayClosed(const Value& wish) {
    if (wish["isGuide"].present()) announce(GuideRegister::failedEvent);
}

// For views that are not handed the reply. If the route has a command, the view still opens only
// after the answer.
template <class V>
void push(const Value&, const Value&) {
    display.pushView<V>({}, LeadsOn);
}

template <class V>
void pushWithReply(const Value&, const Value& reply) {
    display.pushView<V>(reply, LeadsOn);
}

void openFight(const Value& wish, const Value&) {
    // Without data for the first screen the view gets an empty record, not an absent value.
    Value data = wish["moudleData"];
    display.pushView<FBView>(data.present() ? ViewData(data) : ViewData(), CloseOthers);
}

void openRecharge(const Value&, const Value&) {
    display.pushView<RechargeView>({}, CloseOthers);
}

void openArena(const Value& wish, const Value& reply) {
    display.pushView<ArenaView>(reply, LeadsOn);
    // The guide goes on half a second after the push, and only when the wish came from the
    // tutorial.
    if (wish["isGuide"].present()) TimeLiteA3::delayCall(0.5, [] { hooks.runGuide(); });
}

void openFamily(const Value&, const Value&) {
    // Asked only now, after the route's getFamilyInfo has been answered. Without a family, a
    // second request fetches the list that the other view is opened with.
    if (familyObject.hasFamily())
        display.pushView<FamilyView>({}, CloseOthers);
    else
        request(nullptr, "getFamilyList", {},
                [](const Value& reply) { display.pushView<FamilyListView>(reply, LeadsOn); });
}

// The stored reports serve five times; after that each opening fetches them.
void openReport(const Value&, const Value&) {
    // A count of 4 still passes and becomes 5, so the next opening fetches. An empty list leads to
    // a fetch whatever the count.
    if (reportModeData.reportCount < 5 && !reportModeData.reportList.empty()) {
        ++reportModeData.reportCount;
        display.pushView<ReportView>({}, LeadsOn);
    } else {
        request(nullptr, "getWonderfulReport", {},
                [](const Value& reply) { display.pushView<ReportView>(reply, LeadsOn); });
    }
}

void openLuckyCat(const Value&, const Value& csvReply) {
    // The first reply goes into activeCatModeData before the second command takes its parameters
    // from that same object.
    activeCatModeData.takePeriods(csvReply);
    constexpr char command[] = "getActiveLuckyCatInfos";
    request(nullptr, command, activeCatModeData.getParam(command),
            [](const Value& reply) { display.pushView<ActiveLuckyCatView>(reply, LeadsOn); });
}

// The routes that use this have neither unlock nor command, so the tip comes at once and at any
// level.
void sayClosed(const Value&, const Value&) {
    display.showTip(JsonManager::getText(Text::notOpenYet));
}

Record anyActivity() {
    return {{"activeId", 0}};
}

const std::vector<Route>& routes() {
    using namespace ClintEnum;
    // Built at the first call and kept unchanged until the program ends; the call-backs in
    // startModule hold references into it while a request runs.
    static const std::vector<Route> all{
        {moudleFight, nullptr, nullptr, openFight},
        {moudlecChallengeTown, Unlock::tower, "getTowerInfos", push<ChallengeTowerView>},
        {moudleArena, Unlock::arena, "getFightList", openArena},
        {moudleArenaCross, Unlock::crossArena, "getFightListCross", pushWithReply<ArenaCrossView>},
        {moudleWorldBoss, Unlock::worldBoss, "getWorldInfos", push<WorldBossView>},
        {moudleWorldBossCross, Unlock::crossWorldBoss, "getWorldCrossInfos", push<WorldBossCorssView>},
        {moudleWarFare, Unlock::warfare, "getWarfareInfos", push<WarFareView>},
        {moudleMysteryShop, nullptr, "getMysteryInfos", push<MysteryShopView>},
        {moudleReport, nullptr, nullptr, openReport},
        {family, Unlock::guild, "getFamilyInfo", openFamily},
        {moudleResolveView, nullptr, nullptr, push<ResolveView>},
        {moudleStarWar, Unlock::starWar, "getStarWarInfos", push<StarWarView>,
         [] {
             // A function and not a ready record, so the page is read at each start instead of
             // once when the table is built.
             return Record{{"universe", starWarModeData.curPageId}};
         }},
        {moudleActiveArena, nullptr, "getActiveArenaRanking", push<OpenArenaView>},
        {moudleActiveEnergy, nullptr, nullptr, push<ActiveEnergyView>},
        {moudleSevenDayLogin, nullptr, "getSevenDayLoginInfos", pushWithReply<SevenDayLoginView>},
        {moudleActiveLogin, nullptr, "getActiveLoginInfos", push<DailyLoginView>},
        {moudleActiveLuckyCat, nullptr, "getCsvActive", openLuckyCat,
         [] { return activeCatModeData.getParam("getCsvActive"); }},
        {moudleActivePointShop, nullptr, "getActiveScoreShopInfos", push<ActivePointShopView>},
        {moudleActiveShop, nullptr, "getActiveShopInfos", push<ActiveShopView>},
        {moudleActiveCostAcross, nullptr, "getActiveCostRankInfos", push<ActiveCostRankView>},
        {moudleActivePay, nullptr, "getActivePayInfos", push<ActivePayView>, anyActivity},
        {moudleActiveCost, nullptr, "getActiveCostInfos", push<ActiveCostView>, anyActivity},
        {korvan, nullptr, nullptr, sayClosed},
        {matchBattle, nullptr, nullptr, sayClosed},
        {jinbiaosai, nullptr, nullptr, sayClosed},
        {powerMatch, nullptr, nullptr, sayClosed},
        {moudleActiveFund, nullptr, "getActiveFundInfos", push<ActiveFundMainNode>},
        {moudleRecharge, nullptr, "getRoleDiamond", openRecharge},
        {moudleActivePayOpenServer, nullptr, "getactivePayOpenServerInfos", push<ActivePayOpenServerView>,
         anyActivity},
        {moudleActiveWheel, nullptr, "getTurnTableInfo", push<ActiveWheelView>},
        {moudleActiveBingo, nullptr, "activeBingoInfo", push<ActiveBingoView>},
        {familyStage, nullptr, "getFamilyCopyInfo", push<FamilyFightNode>},
    };
    return all;
}

}  // namespace

void ViewsManager::startModule(const Value& wish) {
    Value key = wish.isMap() ? wish["moudle"] : wish;
    auto found = std::ranges::find_if(routes(), [&](const Route& route) { return route.key.sameId(key); });
    // An unknown key is dropped without a tip.
    if (found == routes().end()) return;
    const Route& route = *found;
    if (route.unlock && !isOpenOrTell(route.unlock)) return stayClosed(wish);
    if (!route.command) return route.open(wish, {});
    // The answer may come after this call has returned, so the wish is copied into both
    // call-backs, while the route can be held by reference because the table is static. The second
    // call-back learns how the request ended, and any outcome but success counts as closed for the
    // tutorial.
    request(
        nullptr, route.command, route.fields ? route.fields() : Record(),
        [&route, wish](const Value& reply) { route.open(wish, reply); },
        [wish](Outcome outcome) {
            if (outcome != Outcome::Success) stayClosed(wish);
        });
}
