#pragma once

#include <functional>

#include "src/data/TownModeData.h"
#include "tests/client/ClientHarness.h"

// A player with the tutorial switched on, who taps only where the finger points.
class Pupil : public ClientHarness {
public:
    static inline const Launch guided{.tutorial = true};

    // Leaves the player at the first step of a script, which he has come to by a fight.
    void beginScript(GuideScript script, const std::string& account = "pupil");

    // Sits through battles, pop-ups and stories up to the next tap. False when the script is over.
    bool awaitFinger();
    void tapFinger();
    // Up to the tap of that step, or to the script's end.
    void followTo(int step);
    void follow(const std::function<void()>& beforeTap = {});

    // Fights the next normal stage through the campaign's screens, up to the result or into the town.
    void startNextStage();
    void fightNextStage();
    // Changes the role on the server so that its next stage brings the level.
    void standJustBelow(int level);
};
