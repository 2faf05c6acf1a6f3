/*
 * Plays many random battles to their end, and a series of equal ones, to find stalls, double
 * endings and leaks. play takes a report through one of three ways, watched, skipped or logged
 * out, and checks that the battle scene is left cleanly. The reports come from the sparring
 * server, and a bent copy of each follows the sound one. The second test compares textures,
 * timers, listeners and heap after three battles and after seventeen more.
 */
#include <GLES2/gl2.h>
#include <malloc.h>

#include <cstdlib>

#include "BattleHarness.h"
#include "SourceRoot.h"
#include "engine/data/Random.h"
#include "engine/data/Scheduler.h"
#include "server/Bender.h"
#include "server/Sparring.h"
#include "src/common/EventA3.h"
#include "src/common/TimeLiteA3.h"
#include "src/display/SceneManager.h"
#include "src/enum/ClintEnum.h"

namespace {

struct Endurance : BattleHarness {
    enum class Way { Watched, Skipped, LoggedOut };

    // The results and role screens that lie over the battle.
    static std::size_t endings() {
        return static_cast<std::size_t>(std::ranges::count(runningScene()->children(), 3000, &Node::order));
    }

    // Frames of any length, and a player who taps about.
    void frame() {
        // About one frame in ten lasts a full second and the others less than 0.3 s, so steps of
        // the battle are often overtaken within a frame.
        app().step(random.integer(0, 9) == 0 ? 1 : random.real() * 0.3);
        clock.advance(0.2);
    }

    void play(const Value& report, Way way) {
        open(report);
        const std::int64_t moment = random.integer(0, 150);
        for (int frames = 0; runs("BattleScene") && endings() == 0; ++frames) {
            ASSERT_LT(frames, 20000) << "It stalls";
            if (way == Way::LoggedOut && frames == moment) g_sceneManager.changeScene("LoginScene");
            // From the chosen moment on, a tap falls on each fifth frame, in turn at the two
            // places: frame 5 at a height of 45, frame 10 at 1055.
            if (way == Way::Skipped && frames >= moment && frames % 5 == 0)
                tap(frames % 10 ? Vec2{560, 45} : Vec2{560, 1055});
            frame();
        }
        // A second ending might come a little after the first, so some frames pass before the
        // endings are counted.
        for (int i = 0; i < 12; ++i) frame();
        if (runs("BattleScene")) {
            ASSERT_EQ(endings(), 1u);
            // Skipping may end a battle before its last action has begun, so the number of actions
            // is compared for watched ones only.
            if (way == Way::Watched && find<BattleView>()) {
                EXPECT_EQ(view().currentRound(), BattleReport::read(report)->runList.size());
            }
            // The result closes by a tap; if something else ended the battle, the scene is changed
            // by hand.
            if (ended())
                tap(Vec2{320, 60});
            else
                g_sceneManager.changeScene("MainTownScene");
            step();
        }
        EXPECT_FALSE(runs("BattleScene"));
        EXPECT_EQ(timeScale(), 1);
    }

    static int textures() {
        int count = 0;
        for (GLuint name = 1; name < 5000; ++name) count += glIsTexture(name);
        return count;
    }

    // Large blocks that malloc maps separately are missing from the first figure, so both are
    // added.
    static std::size_t heapBytes() { return mallinfo2().uordblks + mallinfo2().hblkhd; }

    server::Sparring sparring{SIXFOLD_ROOT "/res"};
    Random random{1};
};

}  // namespace

// SIXFOLD_BATTLES=1000 makes the long run of it.
TEST_F(Endurance, noBattleStallsOrEndsTwice) {
    constexpr int types[] = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 100, 101, 102};
    const char* asked = std::getenv("SIXFOLD_BATTLES");
    const int battles = asked ? std::atoi(asked) : 12;
    for (int n = 0; n < battles && !HasFailure(); ++n) {
        const Value sound = sparring.report(types[random.integer(0, std::size(types) - 1)]);
        const Value bent = Value::parse(server::Bender(random, random.integer(8, 200)).bend(sound));
        for (const Value& report : {sound, bent}) {
            SCOPED_TRACE("battle " + std::to_string(n) + (&report == &bent ? ", bent" : ""));
            // Battle 0 is watched, 1 skipped, 2 logged out, and so on; the sound and the bent
            // report go the same way.
            play(report, static_cast<Way>(n % 3));
        }
    }
    EXPECT_EQ(log.count("Exception in"), 0u);
}

TEST_F(Endurance, twentyBattlesLeaveNoMoreBehindThanThree) {
    // Lines kept by the captured log would count as growth of the heap.
    setLogSink([](std::string_view) {});
    const Value report = sparring.report(ClintEnum::jingjichang);
    const auto fight = [&](int times) {
        for (int i = 0; i < times; ++i) {
            finish(report);
            tap(Vec2{320, 60});
            step(2);
            // The town lets go of the battle's sheets with the next change of scene.
            g_sceneManager.changeScene("MainTownScene");
            step(2);
        }
        return std::tuple(textures(), TimeLiteA3::count(), dataEvent.count());
    };
    // The first three battles fill whatever is loaded once and kept, so that growth after them
    // points to a leak.
    const auto afterThree = fight(3);
    const std::size_t bytes = heapBytes();
    EXPECT_EQ(fight(17), afterThree);
    EXPECT_LE(heapBytes(), bytes + 64 * 1024);
    std::printf("%d textures, %zu timers, %zu listeners; the heap went from %zu to %zu kB\n",
                std::get<0>(afterThree), std::get<1>(afterThree), std::get<2>(afterThree), bytes / 1024,
                heapBytes() / 1024);
}
