#include <gtest/gtest.h>

#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "tests/game/GameHarness.h"

namespace {

// Each case runs with a node that stays, and with one that has left when its call is due.
struct NodeCallsTest : testing::TestWithParam<bool>, GameHarness {
    void leaveOrStay() {
        if (!stays) node->remove();
    }

    const bool stays = GetParam();
    Node* node = runningScene()->add<Node>();
    int calls = 0;
};

}  // namespace

TEST_P(NodeCallsTest, timers) {
    after(node, 1, [this] { calls += 10; });
    every(node, 1, [this] { ++calls; });
    leaveOrStay();
    wait(2.5);
    EXPECT_EQ(calls, stays ? 12 : 0);
}

TEST_P(NodeCallsTest, listeners) {
    listen(node, {"one", "two"}, [this](EventA3& event) { calls += toInt(event.data); });
    leaveOrStay();
    announce("one", 1);
    announce("two", 2);
    EXPECT_EQ(calls, stays ? 3 : 0);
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
    EXPECT_EQ(GuideRegister::runAction("drawCard", 2, 1), stays);
    EXPECT_EQ(calls, stays ? 21 : 0);
    EXPECT_FALSE(GuideRegister::runAction("unknown"));
}

INSTANTIATE_TEST_SUITE_P(NodeStays, NodeCallsTest, testing::Bool());
