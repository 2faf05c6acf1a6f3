/*
 * Checks the parts of the older game that work on a scene: action templates, rolling labels, the
 * touch mask and the pictures picked for icons. The fixture shows a scene first, and the tests
 * then move time on with step() and wait(), which lets them count frames. Template tests go
 * through two files: the constructor loads the definitions, load() reads the templates that follow
 * them, and create() turns one entry into an action or a message.
 */
#include "OlderGameTest.h"
#include "engine/scene/TouchPanel.h"
#include "src/earlier/services/ActionTemplate.h"
#include "src/earlier/services/LoadingView.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/Text.h"
#include "tests/harness/Harness.h"

using namespace earlier;

namespace {

struct OnScreen : OlderGameTest, Harness {
    // Base classes are constructed before members, so show() can be called from this initialiser
    // and derived fixtures already find a scene.
    Scene* scene = show();
};

struct Templates : OnScreen {
    Templates() {
        // The order of the params matters, because messages count them, as in "wrong 2th param".
        // "Move" names another creator, while entries without one go by their own name. Some
        // entries exist to fail later: "spawn" asks for an array of rects, and "system" has no
        // creator.
        folder.write("defines.json", R"({
            "Move": {"creator": "moveBy", "params": [{"name": "time", "type": "float"}, {"name": "way", "type": "point"}]},
            "tintTo": {"params": [{"name": "time", "type": "float"}, {"name": "to", "type": "color"}]},
            "bezierTo": {"params": [{"name": "time", "type": "float"}, {"name": "curve", "type": "bezier"}]},
            "hide": {"params": []},
            "call": {"params": [{"name": "what", "type": "func"}]},
            "sequence": {"params": [{"name": "steps", "type": "array", "childType": "action"}]},
            "repeat": {"params": [{"name": "step", "type": "template"}, {"name": "times", "type": "int"}]},
            "repeatForever": {"params": [{"name": "step", "type": "action"}]},
            "spawn": {"params": [{"name": "steps", "type": "array", "childType": "rect"}]},
            "runOn": {"params": [{"name": "on", "type": "node"}, {"name": "step", "type": "template"}]},
            "system": {"params": []}})");
        templates.loadDefines("defines.json");
    }
    // Returns nothing on success and the message otherwise. The same file is written again on each
    // call, so a test may load several sets in turn.
    std::optional<std::string> load(std::string_view text) {
        folder.write("templates.json", text);
        return templates.loadTemplates("templates.json");
    }

    ActionTemplate templates;
};

}  // namespace

TEST_F(Templates, MakeActionsThatRun) {
    ASSERT_EQ(load(R"({"hop": {"type": "hide"}})"), std::nullopt);
    // This "hop" takes the place of the one loaded before, which would only hide the node. "@"
    // refers to another template, so "alias" leads to "all", and "#" refers to a value handed to
    // create().
    ASSERT_EQ(load(R"({"hop": {"type": "Move", "time": "#time", "way": "0,80"}, "alias": "@all",
        "all": {"type": "sequence", "steps": [{"type": "bezierTo", "time": 0.1, "curve": "0,9,9,0,30,40"},
            {"type": "repeat", "step": "@hop", "times": "2"}, {"type": "tintTo", "time": "0.1", "to": "#FF0000"},
            "#last", {"type": "call", "what": "#done"}]}})"),
              std::nullopt);
    int done = 0;
    // A named value can stand for a number, a whole action or a callback, depending on where the
    // template uses it.
    auto [action, message] = templates.create(
        "alias", ActionTemplate::NamedValues{{"time", {Value(0.1)}},
                                             {"last", {ActionSource(hide)}},
                                             {"done", {std::function<void()>([&] { ++done; })}}});
    ASSERT_TRUE(action) << message;
    Node* node = scene->add<Node>();
    node->run(std::move(action));
    wait(1);
    EXPECT_NEAR(node->position().x, 30, 0.01);
    // The curve ends at 30,40 and the hop of 0,80 runs twice: 40 + 2 * 80 = 200. The four timed
    // parts take 0.1 seconds each, well within the second waited.
    EXPECT_NEAR(node->position().y, 200, 0.01);
    EXPECT_EQ(node->color(), (Color{255, 0, 0}));
    EXPECT_FALSE(node->visible());
    EXPECT_EQ(done, 1);
}

TEST_F(Templates, ActionsForAnotherNodeAreCheckedAtOnceAndOutliveIt) {
    ASSERT_EQ(load(R"({"hide": {"type": "hide"}, "bad": {"type": "Move", "time": 1},
        "badOn": {"type": "runOn", "on": "#other", "step": "@bad"},
        "hideOn": {"type": "runOn", "on": "#other", "step": "@hide"},
        "relay": {"type": "runOn", "on": "#first", "step": "@hideOn"}})"),
              std::nullopt);
    Node* other = scene->add<Node>();
    const ActionTemplate::NamedValues nodes{{"first", {NodeRef<Node>(scene)}},
                                            {"other", {NodeRef<Node>(other)}}};
    // "bad" loads although it gives no "way". The fault inside the nested step is reported by
    // create(), before any node runs it.
    EXPECT_EQ(templates.create("badOn", nodes).message, "wrong 2th param");
    // The scene runs "relay", which is aimed at the scene itself and passes "hideOn" to the other
    // node, so the action crosses two references before it hides anything.
    scene->run(templates.create("relay", nodes).action);
    step(5);
    EXPECT_FALSE(other->visible());

    // The action is made while the node still exists and run after the node is gone. Nothing is
    // expected afterwards: the test passes if the steps get through.
    ActionPtr late = templates.create("relay", nodes).action;
    other->remove();
    step();
    scene->run(std::move(late));
    step(5);
}

TEST_F(Templates, FaultsComeBackAsMessages) {
    EXPECT_EQ(load(R"({"good": {"type": "hide"}, "t": {"type": "sequence", "steps": [{"type": "Fly"}]}})"),
              "The action type 'Fly' is not defined!");
    // One faulty template rejects the whole file: "good" was valid and stood beside it, yet it is
    // not kept.
    EXPECT_EQ(templates.create("good").message, "The template good is not existed!");
    EXPECT_EQ(load(R"({"t": {"type": "repeat", "step": "plain"}})"),
              "The params type 'template' is not supported!");
    // An array given for a point is reported as if the param were lacking.
    EXPECT_EQ(load(R"({"t": {"type": "Move", "way": [1, 2]}})"), "The template 't' has no param 'way'");
    EXPECT_TRUE(load("[1"));
    // Each source becomes template "t". An inline action gets a made-up name, hence
    // "__internal_1", while a bare "#x" in an array is reported by its place in the parent.
    // "repeatForever" takes an action rather than a template, so an inline object there is treated
    // as a value without a name.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"type": "Move", "time": "#x"})", "Lack of the named 'x' params in template t"},
        {R"({"type": "sequence", "steps": [{"type": "call", "what": "#f"}]})",
         "Lack of the named 'f' params in template __internal_1"},
        {R"({"type": "sequence", "steps": [{"type": "hide"}, "#x"]})",
         "Lack of the named 'x' params in template t's 2th child!"},
        {R"({"type": "repeatForever", "step": {"type": "hide"}})",
         "Lack of the named '' params in template t"},
        {R"({"type": "sequence", "steps": 4})", "The 1th param of the template t is not an array!"},
        {R"({"type": "spawn", "steps": []})",
         "The array of 'rect' is not supported on 1th param of the template t"},
        {R"({"type": "repeat", "step": "@none"})", "The ref template 'none' is not existed"},
        {R"({"type": "repeat", "step": "@t"})", "The template t leads back to itself!"},
        {R"("@t")", "The template t leads back to itself!"},
        {R"({"type": "system"})", "The action creator 'system' is not existed!"},
        {R"({"type": "Move", "time": "soon", "way": "1,2"})", "no number as 1th param"},
    };
    for (const auto& [source, message] : cases) {
        // These templates all load without a message, so the faults in the table are found by
        // create().
        ASSERT_EQ(load("{\"t\": " + source + "}"), std::nullopt) << source;
        EXPECT_EQ(templates.create("t").message, message);
    }
}

TEST_F(OnScreen, LabelsRollAFrameAtATime) {
    Label* label = scene->add<Label>();
    auto roll = [&](double start, double end, const lazy::Roll& how) {
        Texts shown;
        // Notes the text after each frame until the timer ends. A timer that has ended at the
        // start gives an empty list.
        for (TimeLiteA3 timer = lazy::schLabel(label, start, end, how); !timer.isEnd();) {
            step();
            shown.push_back(label->text());
        }
        return shown;
    };
    // The third value divides what is shown: 11 / 2 gives 5.5 and 12 / 2 gives 6. The start value
    // itself gets no frame.
    EXPECT_EQ(roll(10, 12, {"+", "%", 2}), (Texts{"+5.5%", "+6%"}));
    EXPECT_EQ(roll(100, 1, {}).size(), 99u);
    // With nothing to roll the timer is over at once, and the label shows the plain number without
    // the prefix.
    EXPECT_EQ(roll(5, 5, {"+"}), Texts());
    EXPECT_EQ(label->text(), "5");
    sound.played.clear();
    const Texts million = roll(0, 1000000, {});
    // Large ranges take bigger steps: 1000000 over 50 frames is 20000 a frame, with five sounds
    // along the way.
    ASSERT_EQ(million.size(), 50u);
    EXPECT_EQ(million.front() + " " + million.back(), "20000 100万");
    EXPECT_EQ(sound.played.size(), 5u);

    TimeLiteA3 orphan = lazy::schLabel(label, 0, 20, {.pop = true});
    step(10);
    EXPECT_GT(label->scaleX(), 1.05);
    label->remove();
    // With the ten frames before, this makes 21, one more than the 20 units to roll. The timer has
    // to end although its label is gone.
    step(11);
    EXPECT_TRUE(orphan.isEnd());
}

TEST_F(OnScreen, BusyMaskSwallowsTouches) {
    int touches = 0;
    // The panel lies under the mask and is told each phase of a touch, so the last check asks for
    // more than none instead of an exact number.
    scene->add<TouchPanel>(designSize)->onTouch = [&](TouchPhase, const Touch&) { ++touches; };
    Node* mask = scene->add<LoadingView>();
    tap(Vec2{5, 5});
    EXPECT_EQ(touches, 0);
    mask->remove();
    tap(Vec2{5, 5});
    EXPECT_GT(touches, 0);
}

TEST_F(OnScreen, QualitiesKeepTheirOwnScales) {
    EXPECT_EQ(ui.getIconBgResByQuality("3"), "ui/public/public_504.png");
    EXPECT_EQ(ui.getIconBottomRes(9), "ui/public/public_500_7.png");
    EXPECT_EQ(ui.getFragmentBgResByQuality(0), "ui/public/public_719.png");
    EXPECT_EQ(ui.getLabelColorByQuality("2"), (Color{255, 186, 0}));
    EXPECT_EQ(ui.getWordByQuality(1), "金");
    // Values off the scale give nothing here, whereas getRankColor() falls back to a default
    // colour and getPetCampName() throws.
    EXPECT_FALSE(ui.getLabelColorHexByQuality(7) || ui.getWordByQuality(0) || ui.getCritString(5));
    EXPECT_EQ(ui.getHolyIconFrame(60003), "ui/public/public_517.png");
    EXPECT_EQ(ui.getHolyTypeIcon(60004), "ui/public/public_276.png");
    EXPECT_EQ(ui.getRankColor(4), Color());
    EXPECT_THROW(ui.getPetCampName(4), std::invalid_argument);

    // The sprite looks for each picture, and the log names those that are not there.
    Sprite sprite;
    ui.showQuality(sprite, 7);
    ui.setQuality(0, sprite);
    ui.showFrameByQuality(sprite, 0);
    ui.setRobHolyQuality(5, sprite);
    // Missing pictures are logged once each, which reveals the file that each setter asked for.
    for (const char* name : {"public_040.png", "public_045.png", "public_569.png", "public_519.png"})
        EXPECT_EQ(console.count(std::string("ui/public/") + name), 1u) << name;
    ui.iconBgSetTextrueByCode(sprite, 1);
    // The exact match also shows that the four misses above raised no tip.
    EXPECT_EQ(tips.messages, Texts{"file ui/public/public_506.png can not found!"});
}

TEST_F(OnScreen, IconsFacesAndTeamPositions) {
    EXPECT_EQ(ui.getIconResByID(10002), "#pet10002_b.png");
    // 20002 shares the picture of pet 10002, and an unknown face such as 99 falls back to face 1.
    EXPECT_EQ(ui.getIconResByID(20002), "#pet10002_b.png");
    EXPECT_EQ(ui.getIconResByID(43001), "#item43001_b.png");
    EXPECT_EQ(ui.getFaceResByID(99), ui.getFaceResByID("1"));
    EXPECT_NE(ui.getFaceResByID(2), ui.getFaceResByID());
    EXPECT_EQ(ui.setPlayerHead("pet10009"), "pet10009");
    for (auto [level, positions] : {std::pair(5, 3), {6, 4}, {10, 5}}) {
        self.role->level = level;
        EXPECT_EQ(ui.getMaxTeamPosCount(), positions);
    }
    // Empty pieces at the start and in the middle are kept, but the one after the last comma is
    // dropped.
    EXPECT_EQ(cutText(",a,,甲,", ','), (Texts{"", "a", "", "甲"}));

    Sprite sprite;
    sprite.setSize(120, 120);
    ui.iconSetTextrueByCode(sprite, "none");
    EXPECT_EQ(sprite.scaleX(), 1);
    ui.iconSetTextrueByCode(sprite, "none", false);
    // Passing false scales the sprite to 90 across: 120 * 0.75. Without it the scale stays at 1.
    EXPECT_EQ(sprite.scaleX(), 0.75);
}

TEST_F(OnScreen, NodesAreReplacedInPlace) {
    Label* old = scene->addAt<Label>(7, "VIP");
    old->setPosition(30, 40);
    old->setAnchor(1, 0);
    old->setName("vip");
    Label* label = ui.setTTFLableSizeAndOutline(*old, 26, Color{0, 0, 0});
    EXPECT_TRUE(label->text() == "VIP" && label->name() == "vip" && label->fontSize() == 26);
    // Copied before the next call, which replaces the label that holds it.
    const Size size = label->size();
    Node* slice = ui.setScale9SpriteTextrue(*label, "#frame.png");
    EXPECT_TRUE(slice->order() == 7 && slice->size() == size && slice->anchor() == (Vec2{1, 0}));
    Node* frame = ui.setScale9SpriteQualityTextrue(*slice, *scene, 2);
    EXPECT_TRUE(frame->order() == 3 && frame->size() == (Size{152, 152}) &&
                frame->position() == (Vec2{30, 40}));
    // Three replacements leave one child, so the new nodes did not pile up on the old ones.
    EXPECT_EQ(scene->children().size(), 1u);
}
