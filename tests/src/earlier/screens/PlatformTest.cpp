/*
 * Tries the platform layer below the older screens: layouts that turn into classes, the opening of
 * views, animations, sound, drawing order and changes of parent. Each test works in the fixture's
 * town and checks what a player would notice, such as places, touches and sounds, or the calls and
 * log lines that come out. Several depend on short waits, since a view or a touch blocker holds
 * off a second opening for a moment.
 */
#include "OlderScreenTest.h"
#include "src/earlier/platform/Animations.h"
#include "src/earlier/platform/GlobalOrder.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/services/EngineSound.h"
#include "src/earlier/widgets/BaseItemCell.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

using testing::ElementsAre;
using Platforms = OlderScreenTest;

struct Inner : LayoutClass {
    // The dot in a class name stands for a folder: test.Outer is read from ccs/test/Outer.json.
    static constexpr std::string_view className = "test.Inner";
    int inits = 0;

    void init() override { ++inits; }
};

struct Outer : LayoutClass {
    static constexpr std::string_view className = "test.Outer";
};

TEST_F(Platforms, aNodeThatIsGivenAClassStaysWhereItWas) {
    // Has to be written before the node is created, which loads it. The middle anchor and the
    // scale of 2 would move `deep` if either were lost when `part` gets its class.
    writeFile(folder.path() + "/ccs/test/Outer.json", R"({"size": [640, 400], "children": [
        {"name": "part", "size": [100, 60], "at": [200, 100], "anchor": [0.5, 0.5], "scale": 2,
         "children": [{"name": "deep", "text": "x", "at": [10, 10]}]}, {"name": "later"}]})");
    Outer* outer = town->addChild(LayoutClass::createNode_ccs<Outer>());
    const Vec2 before = outer->getUI<Label>("deep")->worldPosition();
    Inner* inner = outer->getUI<Inner>("part");
    // Asking again gives the same object, so init has run once and state kept in the part
    // survives.
    EXPECT_EQ(outer->getUI<Inner>("part"), inner);
    EXPECT_EQ(inner->inits, 1);
    EXPECT_EQ(inner->pNode, outer);
    EXPECT_EQ(inner->getUI<Label>("deep")->worldPosition(), before);
    EXPECT_TRUE(inner->getUI("deep")->running());
    // The new object takes the place of the old among its siblings; added at the end, it would be
    // drawn above `later`.
    EXPECT_EQ(outer->node->children().back()->name(), "later");
}

TEST_F(Platforms, whatIsMissingOrLeadsBackToItselfIsALogLine) {
    writeFile(folder.path() + "/ccs/loop.json", R"({"children": [{"layout": "ccs/loop.json"}]})");
    // This layout contains itself, so loading has to break off instead of going round without end.
    loadLayout("ccs/loop.json");
    Outer* outer = town->addChild(LayoutClass::createNode_ccs<Outer>());
    // A missing part still yields a label that can be written to, but it is not in the scene.
    outer->getUI<Label>("absent")->setText("unseen");
    EXPECT_FALSE(findText("unseen"));
    // One line each for the loop, the missing file of Outer and the absent part.
    EXPECT_EQ(console.count("The layout "), 3u);
    EXPECT_FALSE(getAnim("scene", "absent"));
}

TEST_F(Platforms, aCellWorksOnALayoutThatIsThereAlready) {
    Node* layout = town->addChild(loadLayout("ccs/BaseItemCell.json"));
    layout->setName("cell");
    // The cell goes below the town without children of its own and fills the layout it is handed.
    auto* cell = lazy::initCCSNodeWithJson(lazy::createCCSNode<BaseItemCell>(town, "cell", 45001), *layout);
    EXPECT_EQ(cell->parent(), town);
    EXPECT_TRUE(cell->children().empty());
    EXPECT_EQ(layoutPart<FakeIcon>(layout, "icon")->item, 45001);

    cell = lazy::createCCSNode<BaseItemCell>(*town, 45002);
    EXPECT_EQ(layoutPart<FakeIcon>(cell, "icon")->item, 45002) << "without a name it loads its own";
}

TEST_F(Platforms, aScreenIsNotOpenedTwiceByADoubleTap) {
    Inner* first = scenes.showCCSView<Inner>(town);
    ASSERT_TRUE(first);
    // A second opening right after the first gives null; `force` gets past that.
    EXPECT_FALSE(scenes.showCCSView<Inner>(town));
    EXPECT_TRUE(scenes.showCCSView<Inner>(town, {.show = false, .force = true}));
    // The refused opening leaves no trace among the reported pages.
    EXPECT_THAT(sdk.pages, ElementsAre("-", "+test.Inner", "-test.Inner", "+test.Inner"));
    EXPECT_FALSE(reachesTown());
    first->hide();
    // Hiding keeps the view below its parent, but touches go through it again.
    EXPECT_EQ(first->parent(), town);
    EXPECT_TRUE(reachesTown());
    // After a quarter of a second the view can be opened again without force.
    wait(0.25);
    EXPECT_TRUE(scenes.showCCSView<Inner>(town, {.show = false}));

    EXPECT_TRUE(scenes.showTouchSwallowLayer());
    EXPECT_FALSE(scenes.showTouchSwallowLayer());
    EXPECT_FALSE(reachesTown());
    wait(0.25);
    EXPECT_TRUE(reachesTown());
}

TEST_F(Platforms, whatAnotherThumbHoldsIsNotPressedBelowAScreenOrAMask) {
    int clicks = 0;
    place(town, std::make_unique<PushButton>("ui/main/main_011.png"), screenCentre)->onButtonClicked([&] {
        ++clicks;
    });
    // The mask needs a layer before _showMask can put it up.
    client.setMaskLayer(town->tips);
    const std::function<void()> covers[] = {[this] { scenes.showCCSView<Inner>(town)->hide(); },
                                            [this] { scenes.showTouchSwallowLayer(); },
                                            [this] { client._showMask(); }};
    for (const auto& cover : covers) {
        // Touch 1 is down before the cover appears and is lifted after it, so a button that looked
        // just at the release would count a click. The first cover is hidden again at once and
        // must cancel the press all the same.
        touchDown(screenCentre, 1);
        cover();
        touchUp(screenCentre, 1);
    }
    EXPECT_EQ(clicks, 0);
}

TEST_F(Platforms, aSystemsViewOpensOnlyWhenTheSystemIsOpen) {
    // System 213 is closed but has a record, so the message can name level 9. System 300 has none
    // and gets the general message.
    systems.records[213] = Record{{"teamLv", 9}, {"name", "天赋"}};
    scenes.changeViewBySysID(213);
    scenes.changeViewBySysID(300);
    EXPECT_THAT(tips.messages, ElementsAre("9级开放天赋功能，请提升等级再来吧!", "该功能没有开启"));
    systems.open = {213};
    const NodeRef<Node> overlay = town->tips->add<Node>();
    scenes.changeViewBySysID(213, Record{{"from", "btm"}});
    // The view's own data, here index 3, is joined with what the caller passes.
    EXPECT_THAT(takeCalls(), ElementsAre(testing::EndsWith(R"({"selViewIndex":3,"from":"btm"})")));
    // Changing the view also clears the tips layer, and the reference turns false with its node.
    EXPECT_FALSE(overlay);
}

TEST_F(Platforms, anArmatureEndsSoonerAtAHigherSpeed) {
    int ends = 0;
    const NodeRef<Armature> effect = town->addChild(getAnim("scene", "eft_ui_29", {}, true, [&] { ++ends; }));
    effect->setSpeedScale(3);
    // At triple speed the end falls between 0.35 and 0.45 seconds, so the effect lasts about 1.05
    // to 1.35 seconds at its plain speed.
    wait(0.35);
    EXPECT_EQ(ends, 0);
    wait(0.1);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(effect);
}

TEST_F(Platforms, theSoundManagerIsHeardOnTheEnginesDevice) {
    EngineSound device;
    GAudioManager heard(device);
    heard.preloadMusic();
    EXPECT_THAT(playingMusic(), testing::EndsWith("dengluyinyue.mp3"));
    EXPECT_TRUE(device.isMusicPlaying());

    // In loops, so that none ends by itself on a busy machine.
    const SoundHandle roll = heard.playRollNumSound(true, false);
    heard.playEffectByConfig("SLIDE_SOUND", true);
    heard.playEffectByConfig("WAR_WIN_SOUND", true);
    // The roll, the slide and the fanfare; stopping the roll by its handle leaves the other two.
    EXPECT_EQ(playingEffects(), 3u);
    heard.stopSound(roll);
    EXPECT_EQ(playingEffects(), 2u);
    heard.releaseEffects();
    EXPECT_EQ(playingEffects(), 1u) << "the town keeps the slide ready, but not the fanfare";
    heard.stop();
    EXPECT_EQ(playingEffects(), 0u);
    EXPECT_FALSE(device.isMusicPlaying());
}

TEST_F(Platforms, aGlobalOrderDrawsANodeOutOfItsTurn) {
    // Writes its letter to the log when it is drawn, so the log shows the order.
    struct Mark : Node {
        Mark(std::string& log, char letter) : drawn(log), own(letter) {}
        void draw(Canvas&) override { drawn += own; }
        std::string& drawn;
        char own;
    };
    std::string drawn;
    Node* group = town->add<Node>();
    // Added as a, b, c, d with falling orders. The lowest is drawn first, which turns them round
    // to dcba.
    for (auto [letter, order] : {std::pair('a', 2), {'b', 1}, {'c', 0}, {'d', -1}})
        group->add<Ordered<Mark>>(drawn, letter)->setGlobalZOrder(order);
    step();
    EXPECT_EQ(drawn, "dcba");
    // Nodes drawn out of their turn must still heed a hidden parent: this step adds no letters.
    group->setVisible(false);
    step();
    EXPECT_EQ(drawn, "dcba");
}

TEST_F(Platforms, aNodeChangesItsParentWithoutMovingOrStopping) {
    Node* scaled = place(town, std::make_unique<Node>(), {100, 100});
    scaled->setScale(2);
    const NodeRef<Node> node = place(town, std::make_unique<Node>(), {300, 400});
    node->run(halfTurn(node, 1));
    lazy::nodeChangeParent(node, scaled);
    // Seen from a parent at (100, 100) with scale 2, the place (300, 400) is (200 / 2, 300 / 2).
    EXPECT_EQ(node->position(), (Vec2{100, 150}));
    wait(0.5);
    // Half way through the turn the node is edge on, so its width is near 0. An action stopped by
    // the change would have left it wide.
    EXPECT_NEAR(node->scaleX(), 0, 0.06);
}

}  // namespace

}  // namespace earlier
