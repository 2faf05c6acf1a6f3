/*
 * Sends requests with the game's client to a small HTTP server in the same process and checks what
 * reaches the caller, what raises an alert and when the mask goes down. The server side gives one
 * prepared answer to whatever it is asked and keeps each request text, so a test sets the answer,
 * sends, runs frames until an outcome has come and then reads the last request. Replies and alerts
 * are counted together as outcomes. Two tests at the end ask the system itself whether a network
 * is there.
 */
#include <net/if.h>
#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <mutex>

#include "OlderGameTest.h"
#include "src/earlier/start/LauncherConfig.h"
#include "tests/support/TestServer.h"

using namespace earlier;

using testing::HasSubstr;

namespace {

// The digests in this file were worked out with another program.
constexpr char signedReply[] = R"({"code":"success","gold":5,"sign":"4284ef190611ac3a1754be45f7248c0f"})";
constexpr char signedLoginReply[] =
    R"({"code":"success","gold":5,"sign":"737d8f5c2ea061965b310aa8ff2259c7"})";

struct OlderHttp : OlderGameTest {
    OlderHttp() {
        client.setGameSvr("http://" + peer.place() + "/game.php");
        client.setMaskLayer(&layer);
    }

    // The request is stored before the answer goes out, so a test that has seen the outcome can
    // read it. The lock stays held through the write, which lets a test that holds it keep an
    // answer back.
    void serve(Socket& socket) {
        std::string request = readRequest(socket);
        std::lock_guard hold(lock);
        requests.push_back(request);
        asio::write(socket, asio::buffer("HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " +
                                         std::to_string(body.size()) + "\r\n\r\n" + body));
    }
    void answer(std::string newBody, std::string newStatus = "200 OK") {
        std::lock_guard hold(lock);
        body = std::move(newBody);
        status = std::move(newStatus);
    }
    std::string lastRequest() {
        std::lock_guard hold(lock);
        return requests.empty() ? "" : requests.back();
    }

    std::size_t requestCount() {
        std::lock_guard hold(lock);
        return requests.size();
    }

    void send(std::string_view action = "buy", bool mask = true, std::string svr = {}) {
        client.call([this](const Value& reply) { replies.push_back(reply); }, "mall", action,
                    {{"name", "a&b=#"}}, {std::move(svr), {{"uuid", "secret-id"}, {"tm", 1700}}}, mask);
    }
    // Until that many replies and alerts together have come.
    void await(std::size_t outcomes) {
        // The total runs from the start of the test, so after one outcome the next is awaited with
        // 2. A failed ASSERT leaves only this helper, and the calling test goes on.
        ASSERT_TRUE(framesUntil([&] {
            pass(0.05);
            return replies.size() + tips.alerts.size() >= outcomes;
        }));
    }
    void awaitLine(std::string_view text, std::size_t count) {
        ASSERT_TRUE(framesUntil([&] { return console.count(text) >= count; }));
    }
    bool masked() const { return !layer.children().empty(); }

    Node layer;
    std::vector<Value> replies;
    std::mutex lock;
    Texts requests;
    std::string status = "200 OK";
    std::string body = signedReply;
    // Declared last, so that it is built after the fields its callback uses and destroyed before
    // them.
    TestServer peer{[this](Socket& socket) { serve(socket); }};
};

}  // namespace

TEST_F(OlderHttp, SignsTheTextAndSendsItEscaped) {
    send();
    EXPECT_TRUE(masked());
    await(1);
    // Module and action join the parameters in one JSON text, which is escaped as a whole: {
    // becomes %7B and a&b=# becomes a%26b%3D%23. The extra fields follow in their given order, and
    // the signature closes the query.
    EXPECT_THAT(lastRequest(),
                testing::StartsWith("GET "
                                    "/game.php?params=%7B%22name%22%3A%22a%26b%3D%23%22%2C%22mod%22%3A%"
                                    "22mall%22%2C%22act%22%3A%22buy%22%7D"
                                    "&uuid=secret-id&tm=1700&sign=0108cda1807ccdbedce4cfdf2df434ca HTTP"));
    EXPECT_EQ(replies.at(0)["gold"].integer(), 5);
    EXPECT_FALSE(masked());
    for (const char* secret : {"secret-id", "a&b", "a%26b", "gold", gameKey})
        EXPECT_EQ(console.count(secret), 0u) << secret;

    client.setSvrInfo("http://" + peer.place() + "/account.php", {});
    answer(signedLoginReply);
    send("login", true, "accountSvr");
    await(2);
    EXPECT_THAT(lastRequest(), HasSubstr("/account.php?"));
    EXPECT_EQ(replies.size(), 2u);
}

TEST_F(OlderHttp, RefusalsAndNonsenseReachTheCallerForgeriesDoNot) {
    // Neither this reply nor the next is signed. A code other than success is handed on as it is,
    // and text that is no JSON arrives as an absent value.
    answer(R"({"code":"Mine_mp"})");
    send();
    await(1);
    answer("<html>");
    send();
    await(2);
    EXPECT_EQ(replies.at(0)["code"].text(), "Mine_mp");
    EXPECT_TRUE(replies.at(1).isAbsent());

    std::string changed = signedReply;
    changed[changed.find('5')] = '9';
    // Four ways to claim success wrongly: no signature, gold raised from 5 to 9 under the old
    // digest, the digest of another call, and a longer text without a signature. Each must bring
    // an alert and no reply.
    for (const std::string& forged :
         Texts{R"({"code":"success"})", changed, signedLoginReply,
               R"({"code":"success","padding":"................................................"})"}) {
        answer(forged);
        send();
        await(replies.size() + tips.alerts.size() + 1);
        ASSERT_EQ(replies.size(), 2u) << forged;
        EXPECT_FALSE(masked());
        // The server may have done it: sent again, it would be done twice.
        const std::size_t sent = requestCount();
        // Emptied in each round, or the scene left by the first forgery would satisfy the check
        // for the next.
        scenes.scene.clear();
        tips.alerts.back()->press(1);
        pass(0.5);
        EXPECT_EQ(scenes.scene, "LoginScene");
        EXPECT_EQ(requestCount(), sent);
    }
}

TEST_F(OlderHttp, AlertHoldsOthersBackUntilTheRetrySucceeds) {
    answer("", "503 Busy");
    send();
    send();
    await(1);
    ASSERT_TRUE(framesUntil([&] { return !masked(); }));
    pass(1);
    ASSERT_EQ(tips.alerts.size(), 1u);
    EXPECT_EQ(tips.alerts[0]->message, "网络状况似乎不是很好，请检查下您的网络状况后重试。 Code:503");
    // Both steps are set while the alert is open. The request after them is dropped without
    // raising the mask and must not use up a step.
    for (int step : {12, 13}) client.setGudieID(step);
    send("dropped");
    EXPECT_FALSE(masked());

    scenes.scene = "LoginScene";
    tips.alerts[0]->press(1);
    EXPECT_FALSE(tips.alerts[0]->shown);
    await(2);
    pass(1);
    ASSERT_EQ(tips.alerts.size(), 2u);
    EXPECT_EQ(tips.alerts[1]->buttons, Texts{"确定"});

    answer(signedReply);
    tips.alerts[1]->press(1);
    await(3);
    EXPECT_FALSE(masked());
    // Each step waits for a request that carries it, and goes with that one alone.
    for (auto [mask, carried] : {std::pair(false, ""), {true, "12"}, {true, "13"}, {true, ""}}) {
        // The unmasked request leaves both steps waiting. The masked ones then take 12 and 13 in
        // the order they were set, and the last finds none.
        send("buy", mask);
        await(replies.size() + 3);
        const std::string request = lastRequest();
        const std::size_t guide = request.find("&guide=");
        EXPECT_EQ(guide == request.npos ? "" : request.substr(guide + 7, 2), carried);
    }
    // One reply comes from the retry and four from the loop, so the second request of the start
    // and the dropped one brought none.
    EXPECT_EQ(replies.size(), 5u);
}

TEST_F(OlderHttp, OnlyItsOwnRequestLowersTheMask) {
    client._showMask();
    client.setGameSvr("http://127.0.0.1:1/");
    // This request did not raise the mask, so its failure must leave up the one raised by hand.
    send("buy", false);
    await(1);
    EXPECT_TRUE(masked());
    client._hideMask();
    takeCalls();
    tips.alerts[0]->press(2);
    EXPECT_EQ(scenes.scene, "LoginScene");
    EXPECT_EQ(takeCalls(), Texts{"logout"});

    client.setGameSvr("");
    send();
    pass(0.5);
    EXPECT_EQ(console.count("request error"), 1u);
    EXPECT_FALSE(masked());
    EXPECT_EQ(tips.alerts.size(), 1u);
    client.setGameSvr("http://" + peer.place() + "/game.php");
    send();
    await(2);
    EXPECT_EQ(replies.size(), 1u) << "later requests are not held back";
}

TEST_F(OlderHttp, GoingBackToTheLoginEndsAllThatIsUnderWay) {
    asio::io_context io;
    // The system completes connections to a listening port although nobody accepts them, so the
    // first request connects and then waits without an answer.
    asio::ip::tcp::acceptor silent(io, {asio::ip::make_address("127.0.0.1"), 0});
    client.setGameSvr("http://127.0.0.1:" + std::to_string(silent.local_endpoint().port()) + "/");
    send();
    client.setGameSvr("http://" + peer.place() + "/game.php");
    answer("", "503 Busy");
    send();
    await(1);
    EXPECT_TRUE(masked());
    tips.alerts.at(0)->press(2);
    EXPECT_FALSE(masked());
    // Closing it breaks the waiting connection. Had going back to the login not ended that
    // request, it would now fail and add a second alert.
    silent.close();
    answer(signedReply);
    send();
    await(2);
    pass(0.5);
    EXPECT_EQ(tips.alerts.size(), 1u);
    EXPECT_EQ(replies.size(), 1u);
}

TEST_F(OlderHttp, ThePlayerWhoCameAfterHearsNothingOfALateReply) {
    // With the lock held, serve cannot answer, so the user is sure to change while the request is
    // under way. The reply is genuine and lowers the mask, but goes to nobody.
    std::unique_lock hold(lock);
    client.setGudieID(12);
    send();
    self.userId = "user-8";
    hold.unlock();
    ASSERT_TRUE(framesUntil([&] { return !masked(); }));
    pass(0.5);
    EXPECT_TRUE(replies.empty() && tips.alerts.empty());
}

TEST_F(OlderHttp, AFinishedStepIsReportedToItsOwnServer) {
    // The step belongs to the server set at this moment: a request to another one leaves it
    // waiting, and the next to this server carries it.
    client.setGudieID(12);
    client.setGameSvr("http://" + peer.place() + "/other.php");
    send();
    await(1);
    EXPECT_THAT(lastRequest(), testing::Not(HasSubstr("&guide=")));
    client.setGameSvr("http://" + peer.place() + "/game.php");
    send();
    await(2);
    EXPECT_THAT(lastRequest(), HasSubstr("&guide=12"));
}

TEST_F(OlderHttp, ANewAlertTakesThePlaceOfOneLeftOpen) {
    Http::Request twin{"http://" + peer.place() + "/",
                       [this](const Value& reply) { replies.push_back(reply); }};
    client._callUrl(twin);
    client._showMask();
    client.showNetAlert(twin);
    EXPECT_TRUE(masked());
    await(2);
    EXPECT_FALSE(masked());
    answer("", "503 Busy");
    send();
    await(3);
    EXPECT_FALSE(tips.alerts.at(0)->shown);
    EXPECT_TRUE(tips.alerts.at(1)->shown);
}

TEST_F(OlderHttp, ServerAddresses) {
    client.setSvrInfo(
        "",
        json(
            R"([{"gameID": 9, "host": "b", "port": 81, "dir": ""}, {"gameID": 8, "host": "a", "port": "80", "dir": "g"}])"));
    EXPECT_EQ(client.getUpToDateGameSvrID().integer(), 9);
    EXPECT_EQ(client.getGameSvrInfo(9)->url, "http://b:81/");
    EXPECT_EQ(client.getGameSvrInfo("8")->url, "http://a:80/g.php");
    EXPECT_FALSE(client.getGameSvrInfo(7) || client.getGameSvrInfo({}));
}

TEST_F(OlderHttp, ReceiptsStayUntilTheirOwnPostIsAccepted) {
    auto pending = [this] { return local.get(Local::receipts).text(); };
    local.update(Local::receipts, "null");
    sdk.channel = "1";
    client.post_Receipt("o0", "other channel");
    sdk.channel = "2000001";
    client.post_Receipt("o1", "paid+1=");
    EXPECT_EQ(pending(), R"({"o1":"paid+1="})");

    settings.set(PAY_URL, "http://" + peer.place() + "/pay");
    answer("0");
    client.post_Receipt("o2", "paid2");
    awaitLine("post_Receipt info", 1);
    EXPECT_THAT(lastRequest(), testing::EndsWith("\r\n\r\no1=paid%2B1%3D&o2=paid2"));

    answer("1");
    client.post_Receipt();
    sdk.receiptAddress = "";
    // This receipt comes while the post of o1 and o2 is under way. Acceptance removes just the
    // ones that post carried, so o3 stays.
    client.post_Receipt("o3", "paid3");
    awaitLine("post_Receipt info", 2);
    EXPECT_EQ(pending(), R"({"o3":"paid3"})");

    sdk.receiptAddress = "http://" + peer.place() + "/channel";
    client.post_Receipt();
    awaitLine("post_Receipt info", 3);
    EXPECT_THAT(lastRequest(), HasSubstr("POST /channel"));
    EXPECT_EQ(pending(), "");
    EXPECT_EQ(console.count("paid"), 0u);
}

TEST(OlderNetwork, IsOutOfReachWithoutAnyConnection) {
    constexpr int notAllowed = 2;
    // The child moves into a network of its own, which has nothing but a loopback.
    const pid_t child = fork();
    // The exit code carries the answer: 0 or 1 from the check, 2 if the new network was refused.
    // The user namespace lets an ordinary process ask for one, and _exit keeps the child from
    // running the rest of the test program.
    if (child == 0) _exit(unshare(CLONE_NEWUSER | CLONE_NEWNET) == 0 ? Http::netIsWork() : notAllowed);
    int status = 0;
    ASSERT_EQ(waitpid(child, &status, 0), child);
    ASSERT_TRUE(WIFEXITED(status));
    if (WEXITSTATUS(status) == notAllowed)
        GTEST_SKIP() << "This machine gives a process no network of its own.";
    EXPECT_EQ(WEXITSTATUS(status), 0);
}

TEST(OlderNetwork, IsWithinReachWhenTheSystemListsAConnection) {
    std::error_code none;
    for (const auto& device : std::filesystem::directory_iterator("/sys/class/net", none)) {
        std::string state;
        std::ifstream(device.path() / "operstate") >> state;
        // The list may be that of the whole machine, while this process has a network of its own.
        if (state != "up" || if_nametoindex(device.path().filename().c_str()) == 0) continue;
        EXPECT_TRUE(Http::netIsWork()) << device.path();
        return;
    }
    GTEST_SKIP() << "This machine is connected to nothing.";
}
