// A frame with 100 figures of 20 bones and 20 pictures each, all moving, against a plain loop
// that turns as many bones and writes as many corners. A frame must allocate nothing.

#include <benchmark/benchmark.h>

#include <cmath>
#include <string>
#include <vector>

#include "bench/support/Measure.h"
#include "engine/app/App.h"
#include "engine/data/Files.h"
#include "engine/render/Renderer.h"
#include "engine/render/SavePng.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/skeleton/SkeletonNode.h"
#include "tests/support/ScratchFolder.h"

namespace {

constexpr int figureCount = 100;
constexpr int boneCount = 20;
constexpr float frameTime = 1.0f / 60;

// A chain of bones that swing and move along curves, each with a picture.
std::string figure() {
    // The four lists grow side by side, one entry for each bone, and are joined at the end. Slot
    // and bone share a name, and the skin is keyed by the slot's name.
    std::string bones, slots, pictures, tracks;
    for (int i = 0; i < boneCount; ++i) {
        std::string name = "b" + std::to_string(i);
        std::string comma = i > 0 ? "," : "";
        // The first bone has no parent; b3, for one, hangs on b2. Parents thus stand before their
        // children.
        bones += comma + R"({"name":")" + name + R"(","x":10)" +
                 (i > 0 ? R"(,"parent":"b)" + std::to_string(i - 1) + R"(")" : "") + "}";
        slots += comma + R"({"name":")" + name + R"(","bone":")" + name + R"(","attachment":"p"})";
        pictures += comma + R"(")" + name + R"(":{"p":{"x":5,"rotation":10}})";
        // Rotation turns back at 0.5 and movement at 0.7, so between these times the two tracks
        // are on different stretches.
        tracks +=
            comma + R"(")" + name +
            R"(":{"rotate":[{"curve":[0.3,0,0.7,1]},{"time":0.5,"angle":20,"curve":[0.3,0,0.7,1]},{"time":1}],)" +
            R"("translate":[{"curve":[0.3,0,0.7,1]},{"time":0.7,"y":3},{"time":1}]})";
    }
    return R"({"bones":[)" + bones + R"(],"slots":[)" + slots + R"(],"skins":{"default":{)" + pictures +
           R"(}},"animations":{"swing":{"bones":{)" + tracks + "}}}}";
}

struct PlainBone {
    float angle = 1;
    Transform place;
};

void hundredFigures(benchmark::State& state) {
    ScratchFolder folder;
    folder.write("figure.json", figure());
    // The atlas names figure.png as its page, so the picture below must keep that name and the
    // size of 64 by 64.
    folder.write("figure.atlas", "\nfigure.png\nsize: 64,64\np\n  xy: 0, 0\n  size: 10, 10\n");
    savePng({64, 64, std::vector<std::uint8_t>(64 * 64 * 4, 255)}, folder / "figure.png");
    // The nodes ask for bare file names, so the folder has to be known before the first of them is
    // made.
    files.addFirst(folder.path());

    App app({.headless = true});
    auto scene = std::make_unique<Scene>();
    for (int i = 0; i < figureCount; ++i) {
        auto* node = scene->add<SkeletonNode>("figure.json", "figure.atlas");
        // Ten figures to a row: figure 37 stands at 420, 300. The division by 10 is meant to drop
        // its remainder.
        node->setPosition(static_cast<float>(i % 10 * 60), static_cast<float>(i / 10 * 100));
        node->play("swing");
    }
    replaceScene(std::move(scene));
    app.step(frameTime);

    Renderer renderer;
    // Only stepping and drawing are timed. The allocations counted around a call of this take in
    // the renderer's begin and end too.
    auto frame = [&] {
        renderer.beginUnseen(designSize);
        double seconds = secondsFor([&] {
            mainStage.stepNodes(frameTime);
            mainStage.draw(renderer);
        });
        renderer.end();
        return seconds;
    };

    std::vector<PlainBone> bones(figureCount * boneCount);
    std::vector<Vertex> corners(bones.size() * 4);
    auto plainLoop = [&] {
        Vertex* corner = corners.data();
        Transform parent;
        for (PlainBone& bone : bones) {
            bone.angle += frameTime;
            float sine = std::sin(bone.angle);
            float cosine = std::cos(bone.angle);
            bone.place = parent * Transform{cosine, sine, -sine, cosine, 10, 0};
            // Each chain of 20 starts afresh, as each figure does: after the bone with index 19
            // the parent is the identity again. Without this, all 2,000 bones would form one
            // chain.
            parent = (&bone - bones.data() + 1) % boneCount == 0 ? Transform() : bone.place;
            for (Vec2 own : {Vec2{0, 0}, Vec2{10, 0}, Vec2{10, 10}, Vec2{0, 10}}) {
                Vec2 at = bone.place.apply(own);
                *corner++ = {at.x, at.y, own.x / 64, own.y / 64, {}};
            }
        }
        // Nothing reads the corners afterwards, so the compiler is told that memory may be read
        // here.
        benchmark::ClobberMemory();
    };

    // The first frames go uncounted, so that what is allocated once and then kept does not spoil
    // the goal of none.
    for (int i = 0; i < 10; ++i) frame();
    double plain = 0;
    double figures = 0;
    std::size_t allocated = 0;
    for (auto _ : state) {
        plain += secondsFor(plainLoop);
        // Taken after the plain loop, so that the difference belongs to the frame alone.
        std::size_t before = allocations;
        double taken = frame();
        allocated += allocations - before;
        figures += taken;
        state.SetIterationTime(taken);
    }
    // Both sums run over the same iterations, so their ratio is that of the means. For the next
    // counter, 2 seconds in 1,000 iterations would be 20 microseconds for a figure.
    state.counters["times_plain_loop"] = figures / plain;
    state.counters["microseconds_per_figure"] =
        figures / static_cast<double>(state.iterations()) / figureCount * 1e6;
    state.SetLabel(besideGoal(static_cast<double>(allocated), "allocations", 0));
}
// With manual time the plain loop, which runs in the same iterations, stays out of the reported
// time.
BENCHMARK(hundredFigures)->UseManualTime()->Unit(benchmark::kMicrosecond)->MinTime(1);

}  // namespace
