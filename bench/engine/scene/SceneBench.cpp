// A frame of a full screen - 2,000 moving sprites from one sheet and 200 labels - against a
// plain loop that writes the same corners from a flat array. The goal is at most 3 times
// the loop, in at most 8 draw calls. Sending the frame to the driver is left out on both
// sides.

#include <benchmark/benchmark.h>

#include <cstdint>
#include <random>
#include <vector>

#include "bench/support/Measure.h"
#include "engine/app/App.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"

namespace {

constexpr double frameTime = 1.0 / 60;

std::unique_ptr<Scene> fullScene() {
    auto texture = Texture::create({1024, 1024, std::vector<std::uint8_t>(1024 * 1024 * 4, 255)});
    std::mt19937 random(1);
    auto upTo = [&](int limit) { return static_cast<float>(random() % static_cast<unsigned>(limit)); };
    auto scene = std::make_unique<Scene>();
    for (int i = 0; i < 2000; ++i) {
        Vec2 corner{upTo(31) * 32, upTo(31) * 32};
        auto* sprite = scene->add<Sprite>(Picture{texture, {32, 32}, {0, 0, 32, 32}, corner});
        sprite->setPosition(upTo(640), upTo(1136));
        Vec2 way{upTo(100), upTo(100)};
        sprite->run(repeatForever(sequence(moveBy(1, way), moveBy(1, way * -1))));
    }
    for (int i = 0; i < 200; ++i) {
        auto* label = scene->add<Label>("Level " + std::to_string(i), 20);
        label->setOutline({13, 11, 11});
        label->setPosition(upTo(640), upTo(1136));
    }
    return scene;
}

struct Corner {
    float x, y;
    float u, v;
    Color color;
};

// What the plain loop starts from: a rectangle with its place and way.
struct Flat {
    float x, y;
    float wayX, wayY;
    Vertex corners[4];
};

void sceneFrame(benchmark::State& state) {
    App app({.headless = true});
    replaceScene(fullScene());
    app.step(frameTime);
    app.screenshot();
    const int calls = app.drawCalls();

    Renderer renderer;
    renderer.begin(640, 1136, designSize);
    mainStage.draw(renderer);
    const std::size_t quads = renderer.cornerCount() / 4;
    renderer.end();

    std::vector<Flat> flat(
        quads,
        Flat{1, 2, 3, 4, {{0, 0, 0, 0, {}}, {32, 0, 1, 0, {}}, {32, 32, 1, 1, {}}, {0, 32, 0, 1, {}}}});
    std::vector<Corner> corners(quads * 4);
    std::vector<std::uint16_t> indices(quads * 6);
    auto plainLoop = [&] {
        Corner* corner = corners.data();
        std::uint16_t* index = indices.data();
        std::uint16_t first = 0;
        for (Flat& each : flat) {
            each.x += each.wayX * static_cast<float>(frameTime);
            each.y += each.wayY * static_cast<float>(frameTime);
            for (const Vertex& v : each.corners) *corner++ = {each.x + v.x, each.y + v.y, v.u, v.v, v.color};
            for (int i : {0, 1, 2, 0, 2, 3}) *index++ = static_cast<std::uint16_t>(first + i);
            first = static_cast<std::uint16_t>(first + 4);
        }
        benchmark::ClobberMemory();
    };

    // Medians, since other programs take the processor away now and then.
    std::vector<double> plain;
    std::vector<double> scene;
    for (auto _ : state) {
        plain.push_back(secondsFor(plainLoop));
        renderer.begin(640, 1136, designSize);
        double taken = secondsFor([&] {
            mainStage.stepNodes(frameTime);
            mainStage.draw(renderer);
        });
        scene.push_back(taken);
        state.SetIterationTime(taken);
    }
    state.SetLabel(besideGoal(median(scene) / median(plain), "times the plain loop", 3) + ", " +
                   besideGoal(calls, "draw calls", 8));
    state.counters["median_us"] = median(scene) * 1e6;
    state.counters["rectangles"] = static_cast<double>(quads);
}
BENCHMARK(sceneFrame)->UseManualTime()->Unit(benchmark::kMicrosecond)->MinTime(1);

}  // namespace

BENCHMARK_MAIN();
