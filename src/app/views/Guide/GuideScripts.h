#pragma once

#include <string>
#include <vector>

#include "src/app/views/Guide/GuideStep.h"
#include "src/data/TownModeData.h"

// The tutorial's scripts, and the rules that start one. They are fixed in the client, and the
// server hears nothing of them: it only says at the login whether the opening script is over. The
// script that runs and its cursor lie in the town's model.
namespace GuideScripts {

// The steps of a script, with the stages, heroes and pieces of this moment in their requests.
std::vector<GuideStep> setList(GuideScript script);

// The number of the step that follows the cursor, from 1. The opening script begins anew with
// every start of the client, so it passes over what has been done and what cannot be done.
int nextStep(GuideScript script, int cursor);

// All that the scripts' requests change. Taken before and after the server has told the whole
// player anew, it shows whether a request whose reply was lost has been carried out.
struct Progress {
    std::string normalStage;
    std::string eliteStage;
    int arenaFightsLeft = 0;
    std::vector<bool> dueLessons;

    bool operator==(const Progress&) const = default;
};
Progress progress();

// Starts a script or, after a battle, goes on with it. The level is the one just reached, or 0.
void gotoGuide(int level);

}  // namespace GuideScripts
