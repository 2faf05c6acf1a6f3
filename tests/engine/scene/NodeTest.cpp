/*
 * Checks how scene nodes enter, leave, draw, place and tint themselves, by means of nodes that
 * write into a shared log. Such a node adds "+name" on entering, "-name" on leaving and the bare
 * name on drawing, so one list shows the order of everything. The tests empty the log between
 * steps and compare what came since. Scene changes and drawing need a frame from the harness,
 * while adding to and removing from the running scene show in the log at once.
 */
#include "engine/scene/Node.h"

#include <gmock/gmock.h>

#include "engine/render/Canvas.h"
#include "engine/scene/ScrollView.h"
#include "tests/harness/Harness.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct NodeTest : testing::Test, Harness {
    // Witnesses hold a reference to this member. It is destroyed before the Harness base, so the
    // scene has to be swapped while the destructor's body still runs.
    std::vector<std::string> log;
    int alive = 0;

    // Witnesses write into the log when they leave.
    ~NodeTest() override { show<Scene>(); }

    // Writes down what happens to it.
    struct Witness : Node {
        Witness(std::string name, std::vector<std::string>& to) : log(to) { setName(std::move(name)); }
        void onEnter() override {
            log.push_back("+" + name());
            // Called after the line is written, so whatever the hook adds or removes shows up
            // behind this node's own entry.
            if (entered) entered();
        }
        void onExit() override {
            log.push_back("-" + name());
            if (left) left();
        }
        void draw(Canvas& canvas) override {
            log.push_back(name());
            // Where the node's own origin ends up after all transforms, to be compared with what
            // worldPoint() answers.
            drawn = canvas.transform().apply({0, 0});
            tint = canvas.tint();
        }

        std::vector<std::string>& log;
        std::function<void()> entered;
        std::function<void()> left;
        Vec2 drawn;
        Color tint;
    };

    std::vector<std::string> takeLog() { return std::exchange(log, {}); }
    std::vector<std::string> drawn() {
        // Drops what hooks have written before, so that only this frame remains.
        log.clear();
        step();
        return takeLog();
    }
};

}  // namespace

TEST_F(NodeTest, childrenEnterBeforeTheirParentAndOldSceneLeavesBeforeNewOneEnters) {
    struct WitnessScene : Scene {
        WitnessScene(std::string name, std::vector<std::string>& to) : Scene(std::move(name)), log(to) {
            // The parameter has been moved from by now and also hides the method, hence
            // this->name().
            add<Witness>(this->name() + ".child", to);
        }
        void onEnter() override { log.push_back("+" + name()); }
        void onExit() override { log.push_back("-" + name()); }
        std::vector<std::string>& log;
    };
    replaceScene(std::make_unique<WitnessScene>("never", log));
    // Takes the place of the scene that is still waiting, which therefore never writes a line.
    replaceScene(std::make_unique<WitnessScene>("first", log));
    EXPECT_THAT(takeLog(), IsEmpty()) << "a scene change waits for the next frame";
    step();
    EXPECT_THAT(takeLog(), ElementsAre("+first.child", "+first", "first.child"));
    show<WitnessScene>("second", log);
    EXPECT_THAT(takeLog(), ElementsAre("-first.child", "-first", "+second.child", "+second", "second.child"));
}

TEST_F(NodeTest, addingAndRemovingInsideOfHooks) {
    auto outer = std::make_unique<Witness>("outer", log);
    Witness* parent = outer.get();
    auto* child = parent->add<Witness>("child", log);
    auto* doomed = parent->add<Witness>("doomed", log);
    // Runs in the middle of the family's entering: doomed has not had its turn yet, while the new
    // node still gets in before outer.
    child->entered = [&] {
        parent->add<Witness>("added", log);
        doomed->remove();
    };
    runningScene()->addChild(std::move(outer));
    EXPECT_THAT(takeLog(), ElementsAre("+child", "+added", "+outer")) << "what was removed never enters";

    // A node may take its whole family away while it leaves.
    child->left = [&] { parent->remove(); };
    child->remove();
    EXPECT_THAT(takeLog(), ElementsAre("-child", "-added", "-outer"));
    EXPECT_THAT(drawn(), IsEmpty());

    // A view that a part of it closes as soon as it appears has never entered, nor leaves.
    auto view = std::make_unique<Witness>("view", log);
    auto* part = view->add<Witness>("part", log);
    // Captures the bare pointer, since view itself is null after the move below.
    part->entered = [opened = view.get()] { opened->remove(); };
    runningScene()->addChild(std::move(view));
    EXPECT_THAT(takeLog(), ElementsAre("+part", "-part"));
}

TEST_F(NodeTest, namesOfANodeEndWithItsRemovalAndTheObjectWithTheFrame) {
    struct Counted : Node {
        // Prefix ++ yields the counter itself, so count refers to the fixture's alive and the
        // destructor can lower it again.
        explicit Counted(int& all) : count(++all) {}
        ~Counted() override { --count; }
        int& count;
    };
    Node* parent = runningScene()->add<Node>();
    Counted* node = parent->add<Counted>(alive);
    NodeRef<Counted> name = node;
    EXPECT_EQ(name.get(), node);
    parent->remove();
    EXPECT_FALSE(name) << "below what was removed as well";
    EXPECT_EQ(alive, 1) << "whoever is running inside of it may finish";
    step();
    EXPECT_EQ(alive, 0);
}

TEST_F(NodeTest, drawsByOrderThenByTimeOfAdding) {
    auto* parent = runningScene()->add<Witness>("parent", log);
    parent->addAt<Witness>(1, "top", log);
    parent->addAt<Witness>(0, "a", log);
    // An order below zero puts a child before its parent's own drawing, the others come after it.
    auto* behind = parent->addAt<Witness>(-1, "behind", log);
    parent->addAt<Witness>(0, "b", log);
    EXPECT_THAT(drawn(), ElementsAre("behind", "parent", "a", "b", "top"));
    // Coming into order 0 counts as being added there last: it now follows b, though b was added
    // later.
    behind->setOrder(0);
    EXPECT_THAT(drawn(), ElementsAre("parent", "a", "b", "behind", "top"));
    behind->setVisible(false);
    EXPECT_THAT(drawn(), ElementsAre("parent", "a", "b", "top"));
}

TEST_F(NodeTest, childrenCountFromTheCornerOfTheirParentsBox) {
    auto* board = runningScene()->add<Witness>("board", log);
    board->setSize(100, 40);
    board->setAnchor(0.5f, 0.5f);
    board->setPosition(300, 500);
    auto* pin = board->add<Witness>("pin", log);
    pin->setPosition(10, 0);
    auto expectPin = [&](float x, float y) {
        step();
        EXPECT_NEAR(pin->drawn.x, x, 0.001);
        EXPECT_NEAR(pin->drawn.y, y, 0.001);
        Vec2 asked = pin->worldPoint({0, 0});
        EXPECT_NEAR(asked.x, x, 0.001);
        EXPECT_NEAR(asked.y, y, 0.001);
    };
    // The lower left corner of the box is at (300 - 50, 500 - 20) = (250, 480), and pin lies 10 to
    // the right of it.
    expectPin(260, 480);
    board->setScale(2, 1);
    // Scaling goes out from the anchor: 300 - 2 * 50 + 2 * 10 = 220.
    expectPin(220, 480);
    board->setScale(-1, 1);
    // Mirrored, the corner is on the right: 300 + 50 - 10 = 340.
    expectPin(340, 480);
    board->setScale(1);
    board->setRotation(90);  // clockwise: what was on the left is above
    // Unturned, pin is (-40, -20) from the anchor. A clockwise quarter turn makes that (-20, 40).
    expectPin(280, 540);
    board->setSize(200, 40);
    // The wider box moves pin to (-90, -20) from the anchor, turned (-20, 90).
    expectPin(280, 590);
}

TEST_F(NodeTest, opacityAndColourPassOnOnlyWhereAsked) {
    auto* parent = runningScene()->add<Witness>("parent", log);
    auto* child = parent->add<Witness>("child", log);
    parent->setColor({255, 0, 0});
    parent->setOpacity(128);
    child->setOpacity(128);
    step();
    EXPECT_EQ(parent->tint, (Color{255, 0, 0, 128}));
    EXPECT_EQ(child->tint, (Color{255, 255, 255, 128}));
    parent->passOnOpacity(true);
    step();
    // Both opacities multiply: 128 * 128 / 255 is 64.
    EXPECT_EQ(child->tint, (Color{255, 255, 255, 64}));
    parent->passOnColor(true);
    step();
    EXPECT_EQ(child->tint, (Color{255, 0, 0, 64}));

    // It reaches all that is below, whatever lies between.
    auto* list = parent->add<ScrollView>(Size{100, 100});
    list->setOpacity(100);
    auto* row = list->add<Witness>("row", log);
    step();
    // The list was not asked to pass on its own 100, so row gets only the parent's 128 and red.
    EXPECT_EQ(row->tint, (Color{255, 0, 0, 128}));
}
