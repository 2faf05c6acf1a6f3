/*
 * Sets up and restores the globals that the older game reads, and moves its time along for a test.
 */
#include "tests/src/earlier/fakes/OlderGame.h"

#include <cmath>
#include <ctime>

#include "SourceRoot.h"
#include "engine/data/Scheduler.h"
#include "src/earlier/start/LauncherConfig.h"

namespace earlier {

OlderGame::Surroundings::Surroundings(const ScratchFolder& folder) {
    files.addFirst(SIXFOLD_ROOT);
    // Added last so that it is searched first: a file in the scratch folder hides its namesake in
    // the source tree.
    files.addFirst(folder.path());
    settings.set(GAME_KEY, gameKey);
    settings.set(STORE_KEY, "ab");
    ShopItem::make = [] { return std::make_shared<FakeShopItem>(); };
    fakeCalls.clear();
}

OlderGame::Surroundings::~Surroundings() {
    files = files_;
    settings = settings_;
    ShopItem::make = nullptr;
}

void OlderGame::pass(double seconds) {
    // Rounds to whole frames: 0.5 seconds is 30 steps.
    for (long frames = std::lround(seconds * 60); frames > 0; --frames) frameScheduler.step(1.0 / 60);
}

std::int64_t OlderGame::localTime(const char* text) {
    std::tm date{};
    ::strptime(text, "%Y-%m-%d %H:%M:%S", &date);
    // Leaves it to mktime to find out whether summer time applies on that date.
    date.tm_isdst = -1;
    return std::mktime(&date);
}

}  // namespace earlier
