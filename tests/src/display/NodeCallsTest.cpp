/*
 * Checks that calls tied to a node die with it, whether they come from a request, a timer, an
 * event, a question or the tutorial. Each test sets up its call, lets the node leave or stay, and
 * only then makes the call due. The expected count is therefore the full one or what had happened
 * before the node left.
 */
#include <gtest/gtest.h>

#include "engine/data/Settings.h"
#include "src/data/GameModeData.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "tests/game/GameHarness.h"
#include "tests/support/TestServer.h"

namespace {

// Each case runs with a node that stays, and with one that has left when its call is due.
struct NodeCallsTest : testing::TestWithParam<bool>, GameHarness {
    void leaveOrStay() {
        if (!stays) node->remove();
    }

    const bool stays = GetParam();
    // Bases are constructed before members, so the harness already has a running scene here.
    Node* node = runningScene()->add<Node>();
    int calls = 0;
};

}  // namespace

TEST_P(NodeCallsTest, requests) {
    TestServer server([](Socket& socket) {
        readRequest(socket);
        // Content-Length has to match the body: {"code":"success"} is 18 bytes.
        asio::write(socket, asio::buffer(std::string("HTTP/1.1 200 OK\r\nContent-Length: 18\r\n\r\n") +
                                         R"({"code":"success"})"));
    });
    settings.set("gateway.development", "http://" + server.place());
    request(
        node, "getTaskInfos", {}, [this] { calls += 10; },
        [this](Outcome outcome) { calls += outcome == Outcome::Success; });
    leaveOrStay();
    waitUntil([] { return !display.isLoading(); });
    // 10 from the success handler and 1 from the outcome handler, so 11 also proves that each ran
    // once.
    EXPECT_EQ(calls, stays ? 11 : 0);
}

TEST_P(NodeCallsTest, timers) {
    after(node, 1, [this] { calls += 10; });
    every(node, 1, [this] { ++calls; });
    leaveOrStay();
    wait(2.5);
    // after() gives 10 once and every() gives 1 at seconds 1 and 2; the wait ends well before the
    // third.
    EXPECT_EQ(calls, stays ? 12 : 0);
}

TEST_P(NodeCallsTest, listeners) {
    listen(node, {"one", "two"}, [this](EventA3& event) { calls += toInt(event.data); });
    leaveOrStay();
    announce("one", 1);
    announce("two", 2);
    EXPECT_EQ(calls, stays ? 3 : 0);
}

TEST_P(NodeCallsTest, followers) {
    int told = 1;
    // Each value told is appended as a digit. The first comes at once, before the node can leave,
    // so calls is 1 even for a node that goes.
    follow(
        node, [&] { return told; }, [this](int now) { calls = 10 * calls + now; });
    leaveOrStay();
    for (int now : {1, 2, 2, 3}) {
        told = now;
        announce(GameModeData::changedEvent);
    }
    // The announcements bring 1, 2, 2, 3, but only a changed value is passed on: 1, then 12, then
    // 123.
    EXPECT_EQ(calls, stays ? 123 : 1);
}

TEST_P(NodeCallsTest, question) {
    ask(node, "Sure?", [this] { ++calls; });
    leaveOrStay();
    tap("btn_normalRed.png");
    EXPECT_EQ(calls, stays ? 1 : 0);
}

TEST_P(NodeCallsTest, tutorialAction) {
    GuideRegister::registerAction(node, "drawCard",
                                  [this](int kind, int times) { calls = kind * 10 + times; });
    leaveOrStay();
    // The result tells whether an action was found and run, so it is false once its node has left.
    EXPECT_EQ(GuideRegister::runAction("drawCard", 2, 1), stays);
    EXPECT_EQ(calls, stays ? 21 : 0);
    EXPECT_FALSE(GuideRegister::runAction("unknown"));
}

INSTANTIATE_TEST_SUITE_P(NodeStays, NodeCallsTest, testing::Bool());
