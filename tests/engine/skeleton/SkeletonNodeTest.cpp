/*
 * Checks a scene node that plays skeleton animations: what it draws, which events it reports and
 * how it copes with missing files. The fixture writes a small figure into a scratch folder, has
 * files look there, and puts a Figure on the stage. Figure notes the events it hears as text,
 * Paper collects the triangles it is given, and mainStage.stepNodes lets time pass. Loaded
 * skeletons and pictures are kept beyond a single node, so the fixture drops them at the end.
 */
#include "engine/skeleton/SkeletonNode.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/data/Log.h"
#include "engine/render/Pictures.h"
#include "engine/render/SavePng.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "tests/support/ScratchFolder.h"

namespace {

const char* const atlas =
    "\nfigure.png\nsize: 100,100\nformat: RGBA8888\nbody\n  xy: 0, 0\n  size: 40, 20\nhat\n  xy: 50, 0\n  "
    "size: 10, 10\n";

// The hat's lower edge is at 20 + 5 - 5 = 20: the head, the shift of the attachment, and half of
// the height of 10, which comes from the atlas. The bone keys make stand last 2 seconds; the event
// at 0.5 gives attack its length.
const char* const skeleton = R"({"bones":[{"name":"root"},{"name":"head","parent":"root","y":20}],
    "slots":[{"name":"body","bone":"root","attachment":"body"},{"name":"hat","bone":"head","attachment":"hat","color":"ff0000ff"}],
    "skins":{"default":{"body":{"body":{"width":40,"height":20}},"hat":{"hat":{"y":5}}}},
    "events":{"hit":{}},
    "animations":{
        "stand":{"bones":{"head":{"translate":[{},{"time":1,"y":10},{"time":2}]}},
                 "events":[{"name":"hit"},{"time":1.5,"name":"step"}]},
        "attack":{"slots":{"hat":{"attachment":[{"name":null}]},"body":{"color":[{"color":"ffffff80"}]}},
                  "events":[{"time":0.5,"name":"hit"}]}}})";

// Writes down what is drawn.
class Paper : public Canvas {
public:
    void triangles(const Texture* texture, std::span<const Vertex> corners,
                   std::span<const std::uint16_t> indices) override {
        ++calls;
        EXPECT_TRUE(texture);
        vertices.insert(vertices.end(), corners.begin(), corners.end());
        // Indices count from the first corner of this call, not from the first of all the vertices
        // collected.
        for (std::uint16_t index : indices) EXPECT_LT(index, corners.size());
    }
    const Transform& transform() const override { return own_; }
    Color tint() const override { return {}; }
    float pixelScale() const override { return 1; }

    int calls = 0;
    std::vector<Vertex> vertices;

private:
    Transform own_;
};

class Figure : public SkeletonNode {
public:
    Figure() : SkeletonNode("res/figure.json", "res/figure.atlas") {
        // A later listen for the same event takes the place of this one, so a test that does so no
        // longer finds that event in the text.
        listen(SkeletonEvent::Start, [this](std::string_view name) { tell("start", name); });
        listen(SkeletonEvent::End, [this](std::string_view name) { tell("end", name); });
        listen(SkeletonEvent::Complete, [this](std::string_view name) { tell("complete", name); });
        listen(SkeletonEvent::Named, [this](std::string_view name) { tell("event", name); });
    }
    Paper drawn() {
        Paper paper;
        draw(paper);
        return paper;
    }
    void tell(std::string kind, std::string_view name) {
        events.append(kind).append(" ").append(name).append(", ");
    }

    std::string events;
};

class SkeletonNodeTest : public testing::Test {
protected:
    SkeletonNodeTest() {
        folder.write("res/figure.json", skeleton);
        folder.write("res/figure.atlas", atlas);
        savePng({20, 40, std::vector<std::uint8_t>(20 * 40 * 4, 255)}, folder / "res/face.png");
        savePng({100, 100, std::vector<std::uint8_t>(100 * 100 * 4, 255)}, folder / "res/figure.png");
        // files outlives a single test, so the folders of an earlier one are taken out first.
        files = {};
        files.addLast(folder.path());
        auto scene = std::make_unique<Scene>();
        // The scene owns the figure; the plain pointer stays good when the scene is handed over to
        // the stage.
        figure = scene->add<Figure>();
        replaceScene(std::move(scene));
        mainStage.changeScene();
    }
    ~SkeletonNodeTest() {
        mainStage.clear();
        dropAllSkeletons();
        dropAllPictures();
    }

    ScratchFolder folder;
    CapturedLog log;
    Figure* figure;
};

}  // namespace

TEST_F(SkeletonNodeTest, ShowsNothingUntilAsked) {
    EXPECT_EQ(figure->drawn().calls, 0);
    figure->showSetupPose();
    Paper paper = figure->drawn();
    // Body and hat lie in the same texture and go out in one call, with four corners each.
    EXPECT_EQ(paper.calls, 1);
    ASSERT_EQ(paper.vertices.size(), 8u);
    EXPECT_FLOAT_EQ(paper.vertices[0].x, -20);
    EXPECT_FLOAT_EQ(paper.vertices[0].y, -10);
    EXPECT_EQ(paper.vertices[4].y, 20);
    EXPECT_EQ(paper.vertices[4].color, (Color{255, 0, 0, 255}));
    // The hat's lower left corner is pixel 50, 10 of 100 by 100, as the texture counts downwards.
    EXPECT_FLOAT_EQ(paper.vertices[4].u, 0.5);
    EXPECT_FLOAT_EQ(paper.vertices[4].v, 0.1);
}

TEST_F(SkeletonNodeTest, PlaysOnceOrInALoop) {
    EXPECT_EQ(figure->play("stand"), 2);
    mainStage.stepNodes(0.5);
    // Half a second into a rise of 10 that takes one second: 20 + 5.
    EXPECT_EQ(figure->drawn().vertices[4].y, 25);
    mainStage.stepNodes(1.25);
    mainStage.stepNodes(0.5);
    // The steps add up to 2.25 seconds: they pass the event at 1.5 and the end at 2, and the
    // second round begins with the event at 0 again.
    EXPECT_EQ(figure->events, "start stand, event hit, event step, complete stand, event hit, ");

    figure->events.clear();
    EXPECT_EQ(figure->play("attack", false), 0.5);
    mainStage.stepNodes(0.25);
    mainStage.stepNodes(1);
    mainStage.stepNodes(1);
    // The event at 0.5 falls on the very end and still comes before complete; the further step
    // adds nothing.
    EXPECT_EQ(figure->events, "end stand, start attack, event hit, complete attack, ");
    Paper last = figure->drawn();
    ASSERT_EQ(last.vertices.size(), 4u);
    EXPECT_EQ(last.vertices[0].color, (Color{255, 255, 255, 128}));

    EXPECT_EQ(figure->play("nothing"), 0);
    // An unknown name falls back to the set-up pose, which has the hat that attack had hidden.
    EXPECT_EQ(figure->drawn().vertices.size(), 8u);
    EXPECT_EQ(log.count("No animation nothing"), 1u);
}

TEST_F(SkeletonNodeTest, ListenersMayPlaySomethingElseOrRemoveTheFigure) {
    figure->listen(SkeletonEvent::Complete, [this](std::string_view) { figure->play("stand"); });
    figure->play("attack", false);
    mainStage.stepNodes(1);
    EXPECT_EQ(figure->playing(), "stand");
    mainStage.stepNodes(0.1);
    EXPECT_EQ(figure->events, "start attack, event hit, end attack, start stand, event hit, ");

    figure->events.clear();
    figure->listen(SkeletonEvent::Named, [this](std::string_view) {
        // The figure leaves the scene in the middle of its own step. Its memory must last until
        // freeRemoved, as its events are still read below.
        figure->remove();
        throw std::runtime_error("broken listener");
    });
    figure->play("attack", false);
    mainStage.stepNodes(1);
    mainStage.stepNodes(1);
    EXPECT_EQ(log.count("broken listener"), 1u);
    EXPECT_EQ(figure->events, "end stand, start attack, ") << "a removed figure reports nothing";
    mainStage.freeRemoved();
}

TEST_F(SkeletonNodeTest, ASlotShowsAnotherPicture) {
    figure->showSetupPose();
    // 20 by 40 fits into 40 by 20 at half its size.
    EXPECT_TRUE(figure->setSlotPicture("body", "face.png"));
    EXPECT_FALSE(figure->setSlotPicture("foot", "face.png"));
    EXPECT_FALSE(figure->setSlotPicture("body", "no face.png"));
    Paper paper = figure->drawn();
    // The new picture has a texture of its own, so the hat needs a second call.
    EXPECT_EQ(paper.calls, 2);
    EXPECT_FLOAT_EQ(paper.vertices[0].x, -5);
    EXPECT_FLOAT_EQ(paper.vertices[0].y, -10);
    EXPECT_FLOAT_EQ(paper.vertices[0].v, 1);

    Figure other;
    other.showSetupPose();
    // The other figure keeps the picture from the atlas: the exchange belongs to one node and not
    // to the skeleton that both load.
    EXPECT_EQ(other.drawn().calls, 1);
}

TEST_F(SkeletonNodeTest, MissingAndBrokenFilesAreOneLineEach) {
    folder.write("res/broken.json", "{\"bones\":[");
    for (int i = 0; i < 2; ++i) {
        SkeletonNode missing("res/none.json", "res/none.atlas");
        SkeletonNode broken("res/broken.json", "res/figure.atlas");
        EXPECT_EQ(missing.play("stand"), 0);
        broken.showSetupPose();
    }
    // Each pair of files is tried twice but gives one line, and the missing atlas adds none of its
    // own.
    EXPECT_EQ(log.lines().size(), 2u);
    EXPECT_EQ(log.count("res/none.json"), 1u);
    EXPECT_EQ(log.count("res/broken.json"), 1u);
}

TEST_F(SkeletonNodeTest, WithoutItsTextureItPlaysUnseen) {
    folder.write("res/figure.png", "no picture");
    // What was loaded from the intact files has to go first, or the new figure could still be
    // given the old picture.
    dropAllSkeletons();
    dropAllPictures();
    Figure unseen;
    EXPECT_EQ(unseen.play("stand"), 2);
    EXPECT_EQ(unseen.drawn().calls, 0);
}

TEST_F(SkeletonNodeTest, AnUpdateMayBringAtlasOrTextureAlone) {
    ScratchFolder update;
    for (std::string name : {"repainted", "repacked"}) {
        folder.write("res/" + name + "/figure.atlas", atlas);
        folder.write("res/" + name + "/figure.png", *files.read("figure.png"));
    }
    update.write("res/repainted/figure.png", *files.read("face.png"));
    update.write("res/repacked/figure.atlas", atlas);
    files.addFirst(update.path());
    auto textureWidth = [](const char* atlasFile) {
        const auto texture = loadSkeleton("figure.json", atlasFile)->atlas.at("body").texture;
        return texture ? texture->width() : 0;
    };
    // Here the atlas comes from folder and the picture, 20 wide, from update, which is searched
    // first. For repacked it is the other way round, so the two files are looked up independently
    // of each other.
    EXPECT_EQ(textureWidth("res/repainted/figure.atlas"), 20);
    EXPECT_EQ(textureWidth("res/repacked/figure.atlas"), 100);
}
