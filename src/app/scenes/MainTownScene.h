#pragma once

#include "engine/scene/Scene.h"
#include "src/display/Renewal.h"

// The town, from which the player reaches everything: after the login and after every battle.
// Screens open inside the town's own screen and therefore under its two bars.
class MainTownScene : public Scene {
public:
    MainTownScene();

protected:
    void onEnter() override;

private:
    Renewal renewal_{this};
};
