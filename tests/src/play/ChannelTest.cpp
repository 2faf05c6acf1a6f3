/*
 * Plays sign-in and payment through several channels against the development server, with a
 * recorder in place of the phone. The tests set SDK, call SdkManager and read with said() which
 * native methods it asked for; nativeBridge.callBack() plays the phone's answers. Replies are
 * counted by their "mod" and waitFor() uses the counts up, while sentWithin() counts commands
 * going out. SDK, hooks, dataEvent and nativeBridge are global, so the fixture puts them back at
 * its end.
 */
#include "src/channel/SdkManager.h"

#include "Play.h"
#include "engine/data/Scheduler.h"
#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"
#include "src/display/View.h"
#include "src/managers/NativeBridge.h"
#include "tests/support/TestServer.h"

// Stands in for the form that a build without a channel signs in with.
class LoginView : public View {};

namespace {

// The client of a channel, with a phone's side that notes what it is asked for.
struct ChannelPlay : Play {
    ChannelPlay() {
        for (const char* group : {"qn", "wz", "ky"})
            settings.set(std::string("gateway.") + group, server.url());
        launcher.packageName = "game";
        launcher.versonName = "1.0";
        registerView<LoginView>();
        SdkManager::connect();
        nativeBridge.phone = [this](const NativeCall& call) {
            calls += call.method + call.arguments.toJson() + call.signature + "\n";
        };
        dataEvent.addEventListener(SvrManager::replyEvent,
                                   [this](const EventA3& event) { ++answers[event.data["mod"].text()]; });
    }
    // Runs before Play's destructor, so the sign-out there meets the usual listeners. The listener
    // and the phone's side hold this object and must not outlive it.
    ~ChannelPlay() override {
        dataEvent = usualListeners_;
        nativeBridge.phone = {};
        SDK = "my";
        hooks = {};
    }

    // What the phone's side was asked since the last call.
    std::string said() { return std::exchange(calls, {}); }

    // Steps the clock until the command was answered that often.
    void waitFor(const std::string& act, int times = 1) {
        // A pass polls the network and then moves the scheduler by 0.05 seconds, so twenty passes
        // cover one second of delayed work.
        framesUntil([&] {
            if (answers[act] >= times) return true;
            frameScheduler.step(0.05);
            return false;
        });
        // The count must match exactly, so a surplus reply that is already in fails too. Setting
        // it to zero lets the next wait for the same command start afresh.
        EXPECT_EQ(answers[act], times) << act;
        answers[act] = 0;
    }

    // How many commands go out from the action on, while that much time passes.
    static int sentWithin(double seconds, const Handler<>& action = {}) {
        int sent = 0;
        // Counts each time the loading sign is switched on; switching it off adds 0. A command
        // that goes out without the sign is not seen here.
        hooks.showMiniLoading = [&](bool on) { sent += on; };
        action();
        frameScheduler.step(seconds);
        hooks.showMiniLoading = {};
        return sent;
    }

    // Signs in through the channel and makes a role.
    void enterBy(const std::string& sdk) {
        SDK = sdk;
        nativeBridge.callBack("loginBack", R"({"uid":")" + sdk + R"(","token":"t"})");
        waitFor("login");
        ask("roleCreate", {{"face", "face"}, {"name", sdk}});
        ask("roleInfo");
        // Drops what signing in asked of the phone, so that a test starts with an empty record.
        said();
    }

    std::string calls;
    std::map<std::string, int> answers;

private:
    // Without SdkManager's, which lets a refused login open the first battle.
    const EventDispatcherA3 usualListeners_ = dataEvent;
};

}  // namespace

TEST_F(ChannelPlay, SignsInByEachChannelsOwnMethods) {
    struct Case {
        const char* sdk;
        const char* login;
        const char* accountRow;
    };
    for (const Case& c : {
             Case{"qnsdk", "login[]()V\n", "switchAccount[]()V\n"},
             Case{"qnsdkIOS", "loginMg{\"callBack\":\"loginBack\"}\n",
                  "switchSDKAccount{\"callBack\":\"loginBack\"}\n"},
             Case{"wzSDK", "loginWZ[]()V\n", "loginWZ[]()V\n"},
             Case{"wzroSDK", "loginWZ[]()V\n", "loginWZ[]()V\n"},
             Case{"wzSdkIOS", "loginWZ{\"callBack\":\"loginBack\"}\n", ""},
             Case{"wzKYSDK", "loginKY[]()V\n", "loginKY[]()V\n"},
             Case{"kyIOS", "switchSDKAccount{\"callBack\":\"loginBack\",\"luaOutLoginFun\":\"loginOut\"}\n",
                  "switchSDKAccount{\"callBack\":\"loginBack\"}\n"},
             Case{"my", "", ""},
         }) {
        SDK = c.sdk;
        SdkManager::login();
        EXPECT_EQ(said(), c.login) << c.sdk;
        // With true it is the way to another account. "wzSdkIOS" asks the phone for nothing then,
        // and "my" does so in neither case.
        SdkManager::login(true);
        EXPECT_EQ(said(), c.accountRow) << c.sdk;
    }
}

TEST_F(ChannelPlay, OnlyAnalyticsPassesToIos) {
    struct Case {
        const char* sdk;
        const char* method;
        const char* call;
    };
    for (const Case& c :
         {Case{"qnsdk", "eventAFListen", "eventAFListen[\"Lv2\"](Ljava/lang/String;)V\n"},
          Case{"qnsdkIOS", "eventAFListen", "sdkEventListen{\"eventName\":\"Lv2\"}\n"},
          Case{"kyIOS", "eventAFListen", "sdkEventListen[\"Lv2\"]\n"}, Case{"kyIOS", "dadian", ""}}) {
        SDK = c.sdk;
        SdkManager::runJavaFunction(c.method, Value::list({"Lv2"}));
        EXPECT_EQ(said(), c.call) << c.sdk;
    }
}

// One player signed in through "wzSDK" pays on three channels, since only SDK changes between the
// rounds.
TEST_F(ChannelPlay, EveryChannelPaysInItsOwnWords) {
    struct Case {
        const char* sdk;
        const char* method;
        const char* part;  // of the call's arguments
    };
    enterBy("wzSDK");
    for (const Case& c :
         {Case{"qnsdk", "pay[", "\"sixfold.diamond.3\",\"Handful of Diamonds\""},
          Case{"wzSDK", "payWZ[", "\"600\"]"}, Case{"wzKYSDK", "payKY[", "\"6\",\"60\",\"nil\""}}) {
        SDK = c.sdk;
        SdkManager::pay(3);
        waitFor("createPaySn");
        std::string call = said();
        EXPECT_TRUE(call.starts_with(c.method)) << call;
        EXPECT_NE(call.find(c.part), call.npos) << call;
        EXPECT_NE(call.find(std::string(c.sdk) + "!game@android@1.0!"), call.npos) << call;
        // No callBackPay comes from the phone here: on these channels the result is asked for as
        // time passes.
        waitFor("getRechargeResult");
        said();
    }
    SDK = "wzSdkIOS";
    EXPECT_EQ(sentWithin(0, [] { SdkManager::pay(3); }), 0);
}

// Two payments are open, so the first two ends ask for two results each. With both ends told, a
// third asks for one.
TEST_F(ChannelPlay, AsksForTheResultOfEveryPaymentOnIos) {
    enterBy("kyIOS");
    SdkManager::pay(3);
    SdkManager::pay(4);
    waitFor("createPaySn", 2);
    // It is not said which of them has ended.
    nativeBridge.callBack("callBackPay");
    waitFor("getRechargeResult", 2);
    nativeBridge.callBack("callBackPay");
    waitFor("getRechargeResult", 2);
    // An end that belongs to none is taken for that of the last.
    nativeBridge.callBack("callBackPay");
    EXPECT_EQ(sentWithin(10), 1);
}

TEST_F(ChannelPlay, ASecondTapBeginsNoPaymentWhileTheSheetIsComing) {
    enterBy("kyIOS");
    SdkManager::pay(3);
    // framesUntil() leaves frameScheduler where it is, so the second tap comes before any
    // scheduled time has passed. waitFor() would have stepped it.
    ASSERT_TRUE(framesUntil([this] { return !calls.empty(); }));
    // The same 2 seconds that show the tap to be ignored also end the wait, so the next pay() goes
    // through.
    EXPECT_EQ(sentWithin(2, [] { SdkManager::pay(3); }), 0);

    // The first one's end is never told, and the player can pay all the same.
    SdkManager::pay(3);
    // Two replies are due: the first payment's was not waited for and still counts.
    waitFor("createPaySn", 2);
    nativeBridge.callBack("callBackPay");
    waitFor("getRechargeResult", 2);
}

TEST_F(ChannelPlay, ACancelledPaymentKeepsNoOtherOpenOnIos) {
    enterBy("kyIOS");
    SdkManager::pay(3);  // cancelled: its end is never told
    SdkManager::pay(4);
    waitFor("createPaySn", 2);
    nativeBridge.callBack("callBackPay");
    waitFor("getRechargeResult", 2);

    // A payment begun after an end leaves the earlier ones behind, so the next end asks for one
    // result, not two or three.
    SdkManager::pay(4);
    waitFor("createPaySn");
    nativeBridge.callBack("callBackPay");
    EXPECT_EQ(sentWithin(10), 1);
    waitFor("getRechargeResult");
}

TEST_F(ChannelPlay, APaymentIsNotAskedForAsAnotherPlayer) {
    for (const char* sdk : {"kyIOS", "wzSDK"}) {
        enterBy(sdk);
        SdkManager::pay(3);
        waitFor("createPaySn");
        // Another channel number makes this another player. Neither the phone's answer nor ten
        // seconds of waiting may then send a command. The number is set back so that the next
        // round signs in as before.
        ++gameModeData.chooseChannel;
        nativeBridge.callBack("callBackPay");
        EXPECT_EQ(sentWithin(10), 0) << sdk;
        --gameModeData.chooseChannel;
    }
}

TEST_F(ChannelPlay, NoMoneyIsTakenWithoutAPackAndANumber) {
    enterBy("wzSDK");
    EXPECT_EQ(sentWithin(0, [] { SdkManager::pay(404); }), 0);

    // Answers with success but without a payment number. The request is read whole first, and
    // Content-Length tells the client where the body ends.
    TestServer forgetful([](Socket& socket) {
        readRequest(socket);
        std::string body = R"({"code":"success","mod":"createPaySn"})";
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) +
                                         "\r\n\r\n" + body));
    });
    settings.set("gateway.wz", "http://" + forgetful.place());
    SdkManager::pay(3);
    // Waits for the reply first; otherwise the empty record would only show that nothing had
    // arrived yet.
    waitFor("createPaySn");
    EXPECT_EQ(said(), "");
}
