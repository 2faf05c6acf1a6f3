/*
 * Checks which listeners a dispatch reaches, and in what order, while listeners change the list or
 * send events themselves. The fixture registers three handlers that append their digit to one
 * string, so the string records the calls. The first handler also runs an action that the test
 * puts in place. Later tests cover a handler registered twice and a listener whose owner has
 * ended.
 */
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "src/common/EventA3.h"

namespace {

// Three listeners that write their names, the first of which also does something else.
struct Bus : testing::Test {
    std::string send() {
        called.clear();
        dispatcher.dispatchEventSync({"event", 7});
        return called;
    }

    EventDispatcherA3 dispatcher;
    std::string called;
    std::function<void(EventA3&)> first = [](EventA3&) {};
    EventHandler h1 = [this](EventA3& event) {
        called += "1";
        // The action is swapped for an empty one before it runs, so it happens once per case.
        // Without that, the case that sends the event again would recurse without end.
        std::exchange(first, [](EventA3&) {})(event);
    };
    EventHandler h2 = [this] { called += "2"; };
    // Writes a question mark if the event's data does not arrive as 7, so a lost payload shows up
    // in the same string.
    EventHandler h3 = [this](const EventA3& event) { called += event.data == Value(7) ? "3" : "?"; };

    void SetUp() override {
        for (const EventHandler& handler : {h1, h2, h3}) dispatcher.addEventListener("event", handler);
    }
};

}  // namespace

TEST_F(Bus, StaysInOrderWhateverAListenerDoes) {
    struct Case {
        const char* what;
        std::function<void(EventA3&)> first;
        std::string now, later;
    };
    // A removal works at once, even from a nested dispatch, but an added listener waits for the
    // next dispatch. Removing and adding h2 therefore gives 13 now and 132 later. Sending the
    // event again from h1 gives 1, then 123 from the inner dispatch, then the outer 23: 112323.
    const Case cases[] = {
        {"nothing", [](EventA3&) {}, "123", "123"},
        {"removes one to come", [&](EventA3&) { dispatcher.removeEventListener("event", h2); }, "13", "13"},
        {"removes itself", [&](EventA3&) { dispatcher.removeEventListener("event", h1); }, "123", "23"},
        {"adds one", [&](EventA3&) { dispatcher.addEventListener("event", h2); }, "123", "1232"},
        {"removes and adds again",
         [&](EventA3&) {
             dispatcher.removeEventListener("event", h2);
             dispatcher.addEventListener("event", h2);
         },
         "13", "132"},
        {"stops the event", [](EventA3& event) { event.stopPropagation(); }, "1", "123"},
        {"sends it again", [&](EventA3& event) { dispatcher.dispatchEventSync(event); }, "112323", "123"},
        {"removes one in an event inside",
         [&](EventA3&) {
             EventHandler inner = [&] { dispatcher.removeEventListener("event", h2); };
             dispatcher.addEventListener("inner", inner);
             dispatcher.dispatchEventSync({"inner"});
         },
         "13", "13"},
    };
    for (const Case& c : cases) {
        // Listeners from the previous case would otherwise still be registered, so the dispatcher
        // is emptied and the three handlers are added afresh.
        dispatcher = {};
        SetUp();
        first = c.first;
        EXPECT_EQ(send(), c.now) << c.what;
        EXPECT_EQ(send(), c.later) << c.what;
    }
}

TEST_F(Bus, AHandlerAddedTwiceGoesAtOnce) {
    dispatcher.addEventListener("event", h2);
    EXPECT_EQ(send(), "1232");
    // One removal takes out both registrations of h2, which is why 2 is gone from the result
    // altogether.
    dispatcher.removeEventListener("event", h2);
    EXPECT_EQ(send(), "13");
}

TEST_F(Bus, AListenerEndsWithItsOwner) {
    struct {
        std::shared_ptr<const bool> alive = std::make_shared<bool>(true);
        std::weak_ptr<const bool> life() const { return alive; }
    } node;
    auto screen = std::make_shared<int>();
    // Both closures hold a copy of screen, so its use count tells whether the dispatcher has let
    // go of them.
    for (const char* event : {"event", "never sent"}) {
        dispatcher.addEventListener(
            event, [this, screen] { called += "n"; }, &node);
    }
    EXPECT_EQ(send(), "123n");
    node.alive.reset();
    EXPECT_EQ(send(), "123");
    // No dispatch ever goes to this name, so its ended listener must be dropped at the latest when
    // another one is added under the same name.
    dispatcher.addEventListener("never sent", h1);
    EXPECT_EQ(screen.use_count(), 1) << "a listener that is gone keeps nothing";
}
