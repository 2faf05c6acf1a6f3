/*
 * Checks the callbacks that bind a method or closure to an object. A handler may use fewer
 * arguments than it is called with, and it falls silent once the life of its node has ended.
 * Objects without a life() method are simply called. Handlers compare by identity, and an
 * exception stays inside the call.
 */
#include "src/common/Handler.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/data/Log.h"

namespace {

// What handlers know a node by.
struct FakeNode {
    // Tests reset this pointer to end the node's life while the object itself stays in memory, so
    // that seen can still be read afterwards.
    std::shared_ptr<const bool> alive = std::make_shared<bool>(true);
    std::string seen;

    std::weak_ptr<const bool> life() const { return alive; }
    void take(int number, const std::string& text) { seen += std::to_string(number) + text; }
    void takeFirst(int number) { seen += std::to_string(number); }
    void takeNone() { seen += "-"; }
    int twice(int number) { return 2 * number; }
};

using TestHandler = Handler<int, const std::string&>;

}  // namespace

TEST(Handler, TakesAsManyArgumentsAsItsMethod) {
    FakeNode node;
    for (const TestHandler& handler :
         {TestHandler(makeA3Handler(&node, &FakeNode::take)),
          TestHandler(makeA3Handler(&node, &FakeNode::takeFirst)),
          TestHandler(makeA3Handler(&node, &FakeNode::takeNone)), TestHandler([&] { node.seen += "!"; })})
        handler(5, "a");
    EXPECT_EQ(node.seen, "5a5-!");
    // Called directly, without conversion to TestHandler, the bound method hands back its result.
    EXPECT_EQ(makeA3Handler(&node, &FakeNode::twice)(4), 8);
}

TEST(Handler, EndsWithItsNodeButNotWithAModel) {
    FakeNode node;
    auto bound = makeA3Handler(&node, &FakeNode::twice);
    TestHandler method = makeA3Handler(&node, &FakeNode::takeNone);
    TestHandler closure = makeA3Handler(&node, [&] { node.seen += "!"; });
    node.alive.reset();
    method(1, "");
    closure(1, "");
    EXPECT_EQ(node.seen, "");
    // With the node ended, the method does not run and the result is a zero value.
    EXPECT_EQ(bound(4), 0);
    EXPECT_TRUE(method.ended());

    struct Model {
        int calls = 0;
        void take() { ++calls; }
    } model;
    TestHandler(makeA3Handler(&model, &Model::take))(1, "");
    EXPECT_EQ(model.calls, 1);
}

TEST(Handler, EqualsItsCopiesAlone) {
    FakeNode node;
    auto bound = makeA3Handler(&node, &FakeNode::takeNone);
    // Binding the same method to the same node again makes a different handler, so whoever wants
    // to find a handler later must keep a copy.
    TestHandler first = bound, second = bound, other = makeA3Handler(&node, &FakeNode::takeNone);
    EXPECT_EQ(first, second);
    EXPECT_FALSE(first == other);
}

TEST(Handler, AnExceptionEndsTheCallAlone) {
    CapturedLog log;
    // The exception must not reach the caller, or the test would fail here. Its message goes to
    // the log once.
    TestHandler([] { throw std::runtime_error("no such hero"); })(1, "");
    EXPECT_EQ(log.count("no such hero"), 1u);
}
