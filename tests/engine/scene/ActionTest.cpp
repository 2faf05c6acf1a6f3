/*
 * Runs actions on a node in a live scene and checks what each frame leaves behind: position,
 * scale, rotation, opacity and the order of callbacks. The fixture adds one node and keeps a log
 * that note() actions write to, and pass() moves time on by one long frame. A frame may therefore
 * end in the middle of an action or cross several at once. The easing curves are checked at the
 * end, without a scene.
 */
#include "engine/scene/Action.h"

#include <gmock/gmock.h>

#include "engine/data/Log.h"
#include "engine/data/Scheduler.h"
#include "tests/harness/Harness.h"

using testing::ElementsAre;
using testing::FloatNear;

namespace {

struct ActionTest : testing::Test, Harness {
    Node* node = runningScene()->add<Node>();
    std::vector<std::string> log;

    ActionPtr note(std::string text) {
        return call([this, text = std::move(text)] { log.push_back(text); });
    }
    // One frame of that many seconds.
    void pass(double seconds) { app().step(seconds); }
};

}  // namespace

TEST_F(ActionTest, sequenceCarriesOverWhatIsLeftOfAFrame) {
    // The wait ends inside the second frame: of 0.8 s in all, 0.3 s are left for the move, so x is
    // 30. The last frame reaches 1.6 s, past the move's end at 1.5 s, and must also run the steps
    // that take no time.
    node->run(sequence(::wait(0.5f), moveBy(1, {100, 0}), note("moved"), moveTo(0, {7, 7}), removeSelf()));
    pass(0.4);
    EXPECT_EQ(node->position().x, 0);
    pass(0.4);
    EXPECT_NEAR(node->position().x, 30, 0.01);
    NodeRef<Node> name = node;
    pass(0.6);
    EXPECT_NEAR(node->position().x, 90, 0.01);
    EXPECT_TRUE(name);
    pass(0.2);
    EXPECT_THAT(log, ElementsAre("moved"));
    EXPECT_FALSE(name);
}

TEST_F(ActionTest, repeatsForeverOrSoManyTimes) {
    node->run(repeat(2, sequence(moveBy(0.5f, {10, 0}), note("twice"))));
    node->run(repeatForever(sequence(moveBy(0.5f, {0, 20}), moveBy(0.5f, {0, -20}))));
    // An endless repeat of something that takes no time must yield after one round, or the frame
    // would never end.
    ActionId instant = node->run(repeatForever(note("each frame")));
    pass(0.75);
    EXPECT_NEAR(node->position().y, 10, 0.01);
    node->stop(instant);
    pass(1);
    EXPECT_NEAR(node->position().y, 10, 0.01);
    EXPECT_NEAR(node->position().x, 20, 0.01);
    EXPECT_THAT(log, ElementsAre("twice", "each frame", "twice"));
}

TEST_F(ActionTest, changesWhatItNames) {
    node->run(
        spawn(scaleTo(1, 3, 0.5f), rotateBy(1, 90), fadeTo(1, 55), sequence(hide(), ::wait(0.6f), ::show())));
    pass(0.5);
    EXPECT_FLOAT_EQ(node->scaleX(), 2);
    EXPECT_FLOAT_EQ(node->scaleY(), 0.75f);
    EXPECT_FLOAT_EQ(node->rotation(), 45);
    EXPECT_EQ(node->opacity(), 155);
    EXPECT_FALSE(node->visible()) << "and a hidden node's actions go on";
    pass(0.5);
    EXPECT_EQ(node->opacity(), 55);
    EXPECT_TRUE(node->visible());

    node->setRotation(350);
    // From 350 to 10 is 20 degrees by way of 360, so the middle reads as 0; the long way would
    // read 180.
    node->run(rotateTo(1, 10));
    pass(0.5);
    EXPECT_FLOAT_EQ(node->rotation(), 0) << "the shorter way round";
}

TEST_F(ActionTest, twoMovesAddUp) {
    node->run(moveBy(1, {100, 0}));
    node->run(moveBy(1, {0, 50}));
    pass(0.5);
    // A jump in the middle of a move must survive it: 50 + 1000 + 50 is 1100.
    node->setPosition(node->position() + Vec2{1000, 0});
    pass(0.5);
    EXPECT_NEAR(node->position().x, 1100, 0.01);
    EXPECT_NEAR(node->position().y, 50, 0.01);
}

TEST_F(ActionTest, stopsAtOnceEvenFromInside) {
    ActionId id = 0;
    // id is captured by reference, since run() returns it only after the callback has been built.
    id = node->run(sequence(note("one"), call([&] { node->stop(id); }), note("two")));
    node->run(sequence(note("three"), call([&] { node->stopAllActions(); }), note("four")));
    // The stopAllActions() above comes before this action's turn, so "five" is not logged.
    node->run(note("five"));
    pass(0.1);
    pass(0.1);
    EXPECT_THAT(log, ElementsAre("one", "three"));

    // An action that was removed with its node does not go on either.
    node->run(sequence(note("six"), call([&] { node->remove(); }), note("seven")));
    pass(0.1);
    EXPECT_THAT(log, ElementsAre("one", "three", "six"));
}

TEST_F(ActionTest, waitsForTheSceneAndFollowsTheTimeScale) {
    auto later = std::make_unique<Node>();
    later->run(moveBy(1, {100, 0}));
    // Time outside a scene does not count. Later 0.5 s at a scale of 1.6 make 0.8 s, so x is 80.
    pass(0.5);
    Node* added = runningScene()->addChild(std::move(later));
    setTimeScale(1.6);
    pass(0.5);
    EXPECT_NEAR(added->position().x, 80, 0.01);
}

TEST_F(ActionTest, anExceptionEndsItsActionAlone) {
    CapturedLog console;
    node->run(sequence(call([] { throw std::runtime_error("lost"); }), note("never")));
    node->run(note("next"));
    pass(0.1);
    EXPECT_THAT(log, ElementsAre("next"));
    EXPECT_EQ(console.count("lost"), 1u);
}

TEST(Easing, beginsAndEndsWhereItShould) {
    struct {
        Easing easing;
        float half;
    } const cases[] = {{Easing::Linear, 0.5f},
                       {Easing::SineIn, 0.293f},
                       {Easing::EaseOut, 0.875f},
                       {Easing::BackIn, -0.088f},
                       {Easing::BackOut, 1.088f}};
    for (const auto& each : cases) {
        EXPECT_THAT(ease(each.easing, 0), FloatNear(0, 1e-5f));
        EXPECT_THAT(ease(each.easing, 0.5f), FloatNear(each.half, 1e-3f));
        EXPECT_THAT(ease(each.easing, 1), FloatNear(1, 1e-5f));
    }
}
