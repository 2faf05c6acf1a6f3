// A purchase for real money goes over three: the game server gives it a number, the channel's
// SDK takes the money and tells the server, and the client asks the server for the result.

#include "src/channel/SdkManager.h"

#include <cmath>
#include <string>
#include <vector>

#include "src/channel/Channel.h"
#include "src/common/EventA3.h"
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

namespace {

constexpr double resultDelay = 3.5;

// A payment's number means something only for the player who was given it.
struct Ticket {
    std::string number;
    std::string player = gameModeData.playerKey();

    bool isOfThisPlayer() const { return player == gameModeData.playerKey(); }
};

// On iOS the phone's side says when a payment has ended, but not which, and of a cancelled one it
// may say nothing. So the result of each is asked for until as many have ended as were begun, or
// until the player begins another after an end: by then all of them have been asked for.
std::vector<Ticket> openOnIos;
std::size_t endedOnIos = 0;

void forgetOpenOnIos() {
    openOnIos.clear();
    endedOnIos = 0;
}

bool onIos() {
    return SDK == "qnsdkIOS" || SDK == "kyIOS";
}

std::string bundleId() {
    return launcher.packageName + (onIos() ? "@ios@" : "@android@") + launcher.versonName;
}

// Everything that a payment's native call may say, in the words of its text arguments.
struct Order {
    Value pack;
    std::string number;  // the server's for this payment
    std::string id;
    std::string product;
    std::string extraData;  // what the channel hands on to the game server

    Order(int rechargeId, const std::string& paySn)
        : pack(JsonManager::getJsonById("recharge", rechargeId)),
          number(paySn),
          id(std::to_string(rechargeId)) {
        product = pack[onIos() ? "qnIOSProductId1" : "qnProductId2"].text();
        extraData = SDK + "!" + bundleId() + "!" + role() + "!" + number + "!" + id;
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

void askResult(const std::string& number, ReplyHandler handler = {}) {
    request(nullptr, "getRechargeResult", {{"paymentNo", number}, {"bundleId", bundleId()}},
            std::move(handler));
}

// Lets the player wait until the channel will have told the server.
void askResultSoon(const std::string& number, ReplyHandler handler = {}) {
    display.showMiniLoading(true);
    TimeLiteA3::delayCall(resultDelay, [ticket = Ticket{number}, handler] {
        display.showMiniLoading(false);
        if (ticket.isOfThisPlayer()) askResult(ticket.number, handler);
    });
}

void payQn(const Order& order) {
    display.showMiniLoading(true);
    callAndroid(
        "pay", Value::list({order.column("qnProductDescribe1"), order.product, order.column("qnProductName1"),
                            Order::role(), Order::server(), order.extraData, Order::level()}));
    std::string price = order.column("moneyDollar_qn");
    askResultSoon(order.number, [price] {
        callAndroid("eventPayListen", Value::list({price, roleInfoModeData.roleName, Order::role()}));
    });
}

void payQnIos(const Order& order) {
    callIos("paySDK", Record{{"role_id", Order::role()},
                             {"goods_id", order.product},
                             {"itemName", order.column("qnProductName1")},
                             {"itemInfo", order.column("qnProductDescribe1")},
                             {"server_id", Order::server()},
                             {"extraData", order.extraData},
                             {"callBackPay", "callBackPay"}});
    display.showMiniLoading(true);
    TimeLiteA3::delayCall(1.5, [] { display.showMiniLoading(false); });
}

void payWz(const Order& order) {
    callAndroid("payWZ",
                Value::list({order.number, Order::owned(), order.extraData, order.id, order.diamonds(),
                             Order::role(), Order::level(), roleInfoModeData.roleName, Order::server(),
                             Order::vip(), order.cents()}));
    askResultSoon(order.number);
}

void payKyIos(const Order& order) {
    callIos("pay", Record{{"order_id", order.product},
                          {"goods_id", order.pack["qnIOSProductId1"]},
                          {"money", order.column("money")},
                          {"roleLevel", Order::level()},
                          {"roleName", roleInfoModeData.roleName},
                          {"rolevip", Order::vip()},
                          {"role_id", Order::role()},
                          {"itemName", order.column("qnProductName1")},
                          {"itemInfo", order.column("qnProductDescribe1")},
                          {"server_id", Order::server()},
                          {"extraData", order.extraData},
                          {"callBackPay", "callBackPay"}});
}

void payKy(const Order& order) {
    const RoleInfoModeData& role = roleInfoModeData;
    std::string created = role.createRoleTime ? std::to_string(*role.createRoleTime) : "nil";
    callAndroid("payKY",
                Value::list({order.number, Order::owned(), order.extraData, order.id, order.diamonds(),
                             Order::role(), Order::level(), role.roleName, Order::server(),
                             gameModeData.channelName, Order::vip(), order.column("money"),
                             order.column("num"), familyObject.familyName.value_or("nil"), created}));
    askResultSoon(order.number, [] {
        if (display.isOpen<RechargeView>())
            dataEvent.dispatchEventSync({FirstPayModeData::updateFirstPayDoubleEvent, true});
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
    if (order.number.empty()) return display.showTip(ClintEnum::serverTrouble);
    if (onIos()) {
        if (endedOnIos > 0) forgetOpenOnIos();
        openOnIos.push_back({order.number});
    }
    road.pay(order);
}

}  // namespace

void SdkManager::pay(int rechargeId) {
    if (JsonManager::getJsonById("recharge", rechargeId).isAbsent()) return;
    for (const Road& road : roads) {
        if (road.sdk != SDK) continue;
        request(nullptr, "createPaySn", {{"bundleId", bundleId()}}, [&road, rechargeId](const Value& reply) {
            begin(road, Order(rechargeId, reply["paySn"].text()));
        });
    }
}

void SdkManager::callBackPay() {
    if (!onIos()) return;
    for (const Ticket& ticket : openOnIos) {
        if (ticket.isOfThisPlayer()) askResultSoon(ticket.number);
    }
    if (++endedOnIos >= openOnIos.size()) forgetOpenOnIos();
}
