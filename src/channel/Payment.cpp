// A purchase for real money goes over three: the game server gives it a number, the channel's
// SDK takes the money and tells the server, and the client asks the server for the result.

#include "src/channel/SdkManager.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>
#include <vector>

#include "engine/data/Log.h"
#include "src/channel/Channel.h"
#include "src/common/JsonManager.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/enum/ClintEnum.h"

class RechargeView;

namespace {

constexpr double resultDelay = 3.5;
// How long iOS may take to lay its payment sheet over the game.
constexpr double sheetDelay = 1.5;

// A payment's number means something only for the player who was given it.
struct Ticket {
    std::string paySn;
    std::string player = gameModeData.playerKey();

    bool isOfThisPlayer() const { return player == gameModeData.playerKey(); }
};

// On iOS the phone's side says when a payment has ended, but not which, and of a cancelled one it
// may say nothing. So the result of each is asked for until as many have ended as were begun, or
// until the player begins another after an end: by then all of them have been asked for. The last
// one stays, for an end that comes later still.
std::vector<Ticket> openOnIos;
std::size_t endedOnIos = 0;

// "kyIOS" shows no overlay while its sheet is coming, so a second tap would begin a second payment.
// The wait is a time, not the call-back, which a cancelled payment may never make.
TimeLiteA3 sheetComing;

bool onIos() {
    return SDK == "qnsdkIOS" || SDK == "kyIOS";
}

// The column of "recharge" that holds the store's id of a pack.
const char* PAYProductId() {
    return onIos() ? "qnIOSProductId1" : "qnProductId2";
}

std::string bundleId() {
    return launcher.packageName + (onIos() ? "@ios@" : "@android@") + launcher.versonName;
}

// Everything that a payment's native call may say, in the words of its text arguments.
struct Order {
    Value pack;
    std::string paySn;  // the server's for this payment
    std::string id;
    std::string product;
    std::string extraData;  // what the channel hands on to the game server

    Order(int rechargeId, const std::string& issued)
        : pack(JsonManager::getJsonById("recharge", rechargeId)),
          paySn(issued),
          id(std::to_string(rechargeId)) {
        product = pack[PAYProductId()].text();
        extraData = SDK + "!" + bundleId() + "!" + role() + "!" + paySn + "!" + id;
        if (SDK != "qnsdk" && SDK != "qnsdkIOS") extraData += "!" + server();
    }

    std::string column(const char* name) const { return pack[name].text(); }
    std::string diamonds() const { return column("num") + "钻石"; }
    // Rounded: 19.99 times 100 is a little less than 1999 in the machine's numbers.
    std::string cents() const { return std::to_string(std::llround(pack["money"].number() * 100)); }

    static std::string role() { return std::to_string(roleInfoModeData.roleID); }
    static std::string server() { return std::to_string(gameModeData.chooseChannel); }
    static std::string level() { return std::to_string(roleInfoModeData.level); }
    static std::string vip() { return std::to_string(vipModeData.vipLv); }
    static std::string owned() { return std::to_string(roleInfoModeData.diamond); }
};

void askResult(const std::string& paySn, ReplyHandler handler = {}) {
    // An open recharge list must not go on promising a bonus that has been given.
    auto askAgain = [](Outcome, const Value& reply) {
        if (!reply["code"].present() && display.isOpen<RechargeView>()) request(nullptr, "getRoleDiamond");
    };
    request(nullptr, "getRechargeResult", {{"paymentNo", paySn}, {"bundleId", bundleId()}},
            std::move(handler), askAgain);
}

// Lets the player wait until the channel will have told the server.
void askResultSoon(const std::string& paySn, ReplyHandler handler = {}) {
    display.showMiniLoading(true);
    TimeLiteA3::delayCall(resultDelay, [ticket = Ticket{paySn}, handler] {
        display.showMiniLoading(false);
        if (ticket.isOfThisPlayer()) askResult(ticket.paySn, handler);
    });
}

void payQn(const Order& order) {
    display.showMiniLoading(true);
    callAndroid(
        "pay", Value::list({order.column("qnProductDescribe1"), order.product, order.column("qnProductName1"),
                            Order::role(), Order::server(), order.extraData, Order::level()}));
    std::string payMoney = order.column("moneyDollar_qn");
    askResultSoon(order.paySn, [payMoney] {
        callAndroid("eventPayListen", Value::list({payMoney, roleInfoModeData.roleName, Order::role()}));
    });
}

// What both channels on iOS are told of a payment.
Record iosFields(const Order& order) {
    return {{"role_id", Order::role()},
            {"goods_id", order.pack[PAYProductId()]},
            {"itemName", order.column("qnProductName1")},
            {"itemInfo", order.column("qnProductDescribe1")},
            {"server_id", Order::server()},
            {"extraData", order.extraData},
            {"callBackPay", "callBackPay"}};
}

void payQnIos(const Order& order) {
    callIos("paySDK", iosFields(order));
    display.showMiniLoading(true);
    TimeLiteA3::delayCall(sheetDelay, [] { display.showMiniLoading(false); });
}

void payWz(const Order& order) {
    callAndroid("payWZ",
                Value::list({order.paySn, Order::owned(), order.extraData, order.id, order.diamonds(),
                             Order::role(), Order::level(), roleInfoModeData.roleName, Order::server(),
                             Order::vip(), order.cents()}));
    askResultSoon(order.paySn);
}

void payKyIos(const Order& order) {
    Record fields = iosFields(order);
    fields.set("order_id", order.product).set("money", order.column("money"));
    fields.set("roleLevel", Order::level()).set("roleName", roleInfoModeData.roleName);
    fields.set("rolevip", Order::vip());
    sheetComing = TimeLiteA3::delayCall(sheetDelay, {});
    callIos("pay", fields);
}

void payKy(const Order& order) {
    const RoleInfoModeData& role = roleInfoModeData;
    std::string created = role.createRoleTime ? std::to_string(*role.createRoleTime) : "nil";
    callAndroid("payKY",
                Value::list({order.paySn, Order::owned(), order.extraData, order.id, order.diamonds(),
                             Order::role(), Order::level(), role.roleName, Order::server(),
                             gameModeData.channelName, Order::vip(), order.column("money"),
                             order.column("num"), familyObject.familyName.value_or("nil"), created}));
    askResultSoon(order.paySn, [] {
        if (display.isOpen<RechargeView>()) announce(FirstPayModeData::updateFirstPayDoubleEvent);
    });
}

struct Road {
    std::string_view sdk;
    void (*pay)(const Order& order);
};
constexpr Road roads[] = {{"qnsdk", payQn},   {"qnsdkIOS", payQnIos}, {"wzSDK", payWz},
                          {"wzroSDK", payWz}, {"kyIOS", payKyIos},    {"wzKYSDK", payKy}};

void begin(const Road& road, const Order& order) {
    // Money taken without the server's number could never be credited.
    if (order.paySn.empty()) return display.showTip(ClintEnum::serverTrouble);
    if (onIos()) {
        if (std::exchange(endedOnIos, 0) > 0) openOnIos.clear();
        openOnIos.push_back({order.paySn});
    }
    road.pay(order);
}

}  // namespace

void SdkManager::pay(int rechargeId) {
    if (!sheetComing.isEnd() || JsonManager::getJsonById("recharge", rechargeId).isAbsent()) return;
    const Road* road = std::ranges::find(roads, SDK, &Road::sdk);
    if (road == std::end(roads)) return logLine("The channel SDK \"" + SDK + "\" takes no payments");
    request(nullptr, "createPaySn", {{"bundleId", bundleId()}}, [road, rechargeId](const Value& reply) {
        begin(*road, Order(rechargeId, reply["paySn"].text()));
    });
}

void SdkManager::callBackPay() {
    if (!onIos()) return;
    sheetComing.kill();
    for (const Ticket& ticket : openOnIos) {
        if (ticket.isOfThisPlayer()) askResultSoon(ticket.paySn);
    }
    if (++endedOnIos >= openOnIos.size() && !openOnIos.empty()) openOnIos = {openOnIos.back()};
}
