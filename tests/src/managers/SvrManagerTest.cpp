/*
 * Sends commands through SvrManager to a small HTTP server inside the test and checks the raw
 * request, the log lines and the order in which hooks, events, reply handler and outcome come. The
 * fixture sets the answer, starts the command and runs frames until the outcome callback fires.
 * The steps append words to one string, so a single comparison covers both what happened and in
 * which order. Models, settings and hooks are globals, so later sends in a test can see what
 * earlier ones left.
 */
#include "src/managers/SvrManager.h"

#include <gtest/gtest.h>

#include <boost/asio/write.hpp>

#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/LoginModeData.h"
#include "src/data/VipModeData.h"
#include "tests/support/TestServer.h"

namespace {

// A game server that keeps what it is sent and answers what the test tells it to, and a player
// who is signed in there.
struct Gateway : testing::Test {
    Gateway() {
        initData();
        settings.set("gateway.development", "http://" + server.place());
        JsonManager::setTable("translation", Table::parse(R"([{"id": 40044, "info_cn": "not enough"},
                                                              {"id": 40479, "info_cn": "pay first"}])"));
        loginModeData.uuid = "secret-account";
        gameModeData.chooseChannel = 3;
        setLogSink([this](std::string_view line) { log.append(line).append("\n"); });
        hooks.showTip = [this](const std::string& text) { happened += "tip:" + text + " "; };
        hooks.showMiniLoading = [this](bool on) { happened += on ? "busy " : "free "; };
        hooks.startModule = [this](std::string_view feature) { happened.append(feature).append(" "); };
        dataEvent.addEventListener(SvrManager::replyEvent, onReply);
        dataEvent.addEventListener(SvrManager::serverError, onError);
    }
    // The listeners, hooks and log sink point to this fixture, while the globals they hang on
    // outlive it, so they must be taken off here.
    ~Gateway() override {
        dataEvent.removeEventListener(SvrManager::replyEvent, onReply);
        dataEvent.removeEventListener(SvrManager::serverError, onError);
        hooks = {};
        setLogSink({});
    }

    // Sends a command and gives all that happened until its end, in order.
    std::string send(
        std::string_view command, const std::string& status, const std::string& reply,
        const std::function<void()>& meanwhile = [] {}) {
        answer =
            "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(reply.size()) + "\r\n\r\n" + reply;
        happened.clear();
        bool done = false;
        // Writes down vipLv beside the reply's mod, which shows that the models took the reply
        // before the handler runs: vip "3" gives "handler:3saodang".
        ReplyHandler handler = [this](const Value& got) {
            happened += "handler:" + std::to_string(vipModeData.vipLv) + got["mod"].text() + " ";
        };
        SvrManager::getInstance().s_httpRequest(command, handler, fields, [&](Outcome outcome) {
            done = true;
            happened += "ended:" + std::to_string(static_cast<int>(outcome));
        });
        // Runs once the command is started but before its end is awaited, so a test can sign out,
        // switch server or send again while the reply is outstanding.
        meanwhile();
        EXPECT_TRUE(framesUntil([&] { return done; }));
        return happened;
    }

    std::string answer, request, happened, log;
    Record fields;
    EventHandler onReply = [this] { happened += "done "; };
    EventHandler onError = [this](EventA3& event) { happened += "error:" + event.data["code"].text() + " "; };
    // Declared last, so it is constructed after the strings its callback uses and destroyed before
    // them.
    TestServer server{[this](Socket& socket) {
        request = readRequest(socket);
        asio::write(socket, asio::buffer(answer));
    }};
};

}  // namespace

TEST_F(Gateway, SendsTheBodyThatTheServerKnows) {
    // The caller's mod gives way to the one that belongs to the command, at the same place in the
    // object.
    fields = {{"cuid", 77}, {"name", "A&uuid=x %20+\"\\ 龙"}, {"far", 1e300}, {"mod", "mine"}};
    send("cardLvUp", "200 OK", "{}");
    EXPECT_NE(request.find("POST /server/tesk/gateway.php HTTP/1.1\r\n"), request.npos);
    std::string body = request.substr(request.find("\r\n\r\n") + 4);
    EXPECT_EQ(body,
              "params={\"cuid\":77,\"name\":\"A\\u0026uuid=x \\u002520\\u002b\\\"\\\\ 龙\","
              "\"far\":1e300,\"mod\":\"RoleCard\",\"channel\":3,\"version\":0,"
              "\"curSdk\":\"mysdk\",\"taskRed\":true,\"act\":\"cardLvUp\"}"
              "&uuid=secret-account&curSdk=&tm=&token=&ver=");
    // Skips the 7 characters of "params=" and stops at the first real &uuid; the one inside the
    // name is escaped and does not match.
    Value sent = Value::parse(body.substr(7, body.find("&uuid") - 7));
    EXPECT_EQ(sent["name"].text(), "A&uuid=x %20+\"\\ 龙");

    loginModeData.uuid.clear();
    fields = {{"token", "secret-token"}};
    send("Login", "200 OK", "{}");
    EXPECT_NE(request.find("&uuid=&curSdk="), request.npos);
    EXPECT_EQ(request.find("taskRed"), request.npos);
    // The log has gathered both requests by now, so this covers the account of the first and the
    // token of the second.
    EXPECT_EQ(log.find("secret"), log.npos) << log;
}

TEST_F(Gateway, TellsWhichRepliesNoModelTakes) {
    send("cardLvUp", "200 OK", R"({"code":"success","mod":"cardLvUp"})");
    EXPECT_EQ(log.find("for no model"), log.npos) << log;
    send("getWaiyuanList", "200 OK", R"({"code":"success","mod":"getWaiyuanList"})");
    EXPECT_NE(log.find("getWaiyuanList: 41 bytes, success, for no model"), log.npos) << log;
}

TEST_F(Gateway, TellsWhatBecameOfACommand) {
    // Each expected text ends in the Outcome as a number: 0 for success, 1 for a refusal, 2 for
    // the 404, 3 for a body that is no JSON object, 4 for an unregistered command, which shows no
    // busy or free.
    struct {
        const char *what, *command, *status, *reply, *happened;
    } cases[] = {
        {"success", "saoDang", "200 OK", R"({"code":"success","mod":"saodang","vip":"3"})",
         "busy free done handler:3saodang ended:0"},
        {"a refusal with a text", "useItem", "200 OK", R"({"code":"itemNotEnough"})",
         "busy free tip:not enough error:itemNotEnough ended:1"},
        {"a refusal without one", "roleInfo", "200 OK", R"({"code":"KGameDBRole"})",
         "busy free error:KGameDBRole ended:1"},
        {"paying would help", "useItem", "200 OK", R"({"code":"notMeetAwardRequire"})",
         "busy free recharge tip:pay first error:notMeetAwardRequire ended:1"},
        {"no code", "useItem", "200 OK", R"({})", "busy free error: ended:1"},
        {"a sign-in without an account", "Login", "200 OK", R"({"code":"success","mod":"login","data":[]})",
         "busy free tip:服务器异常，请稍后再尝试登录 ended:1"},
        {"another status", "useItem", "404 Not Found", R"({"code":"success"})", "busy free ended:2"},
        {"no JSON", "useItem", "200 OK", "<br>Fatal error",
         "busy free tip:服务器异常，请稍后再尝试登录 ended:3"},
        {"no JSON object", "useItem", "200 OK", "[1]", "busy free tip:服务器异常，请稍后再尝试登录 ended:3"},
        {"a misspelt command", "login", "200 OK", "{}", "tip:Unregistered Agreement  ended:4"},
    };
    for (const auto& c : cases) EXPECT_EQ(send(c.command, c.status, c.reply), c.happened) << c.what;
}

TEST_F(Gateway, DropsTheRepliesOfAnotherPlayer) {
    constexpr char reply[] = R"({"code":"success","vip":9})";
    // The loading sign is still taken away, but no event, handler or tip follows a reply that
    // outlived its player.
    EXPECT_EQ(send("roleInfo", "200 OK", reply, [] { gameModeData.loginOutAll(); }), "busy free ended:5");
    EXPECT_EQ(send("roleInfo", "200 OK", reply, [] { gameModeData.chooseChannel = 4; }), "busy free ended:5");
}

TEST_F(Gateway, OnlyTheNewestSignInSinceTheLastLogoutCounts) {
    constexpr char reply[] = R"({"code":"success","mod":"login","data":{"accountDB":{"aUUID":"b"}}})";
    gameModeData.loginOutAll();
    EXPECT_EQ(send("Login", "200 OK", reply, [] { gameModeData.loginOutAll(); }), "busy free ended:5");
    EXPECT_EQ(loginModeData.uuid, "");

    std::optional<Outcome> newer;
    auto again = [&] {
        SvrManager::getInstance().s_httpRequest("Login", {}, {}, [&](Outcome outcome) { newer = outcome; });
    };
    // The second sign-in adds its own words to the same string, so only the handler is looked for;
    // the second passes an empty one and cannot write that word.
    EXPECT_EQ(send("Login", "200 OK", reply, again).find("handler"), std::string::npos);
    EXPECT_TRUE(framesUntil([&] { return newer.has_value(); }));
    EXPECT_EQ(newer, Outcome::Success);

    // The choice of a server does not concern it.
    EXPECT_EQ(send("Login", "200 OK", reply, [] { gameModeData.chooseChannel = 5; }),
              "busy free done handler:0login ended:0");
}

TEST_F(Gateway, ReadsTheNamesThatPlayersGiveThemselves) {
    loginModeData.uuid = "a";
    send(
        "Login", "200 OK",
        R"({"code":"success","mod":"login","data":{"accountDB":{"aUUID":"b","name":"\u9f99\ud83d\ude00 \"\\u4e2d\" é"}}})");
    EXPECT_EQ(loginModeData.accountName, "龙😀 \"\\u4e2d\" é");
}

// Unlike in the names above, surrogate halves are encoded one by one and raw bytes count as
// letters of their own: E4 becomes U+00E4, written C3 A4. Text that is already UTF-8 therefore
// changes, and an escape without four hex digits stays.
TEST(UnicodeToUtf8, TurnsEachEscapeAndEachByteIntoALetter) {
    struct {
        const char *text, *utf8;
    } cases[] = {{"a\\u4E2Db", "a中b"},
                 {"\\u00e9\\u0041", "éA"},
                 {"\xE4\xB8\xAD", "\xC3\xA4\xC2\xB8\xC2\xAD"},
                 {"\\ud83d\\ude00", "\xED\xA0\xBD\xED\xB8\x80"},
                 {"\\n\\u12", "\\n\\u12"},
                 {"\\uzzzz", "\\uzzzz"}};
    for (const auto& c : cases) EXPECT_EQ(unicode_to_utf8(c.text), c.utf8) << c.text;
}
