/*
 * Declares tour stops from the login scene through signing in to naming the player. Stops that
 * begin with signOut stand alone, while the others go on from the stop before them.
 */
#include "src/data/GameModeData.h"
#include "src/display/SceneManager.h"
#include "src/enum/text/LoginText.h"
#include "tests/tour/Tour.h"

namespace {

void signOut(ClientHarness& game) {
    gameModeData.loginOutAll();
    g_sceneManager.changeScene("LoginScene");
    // Waits for the scene, so that the next step finds its buttons.
    game.waitForScene("LoginScene");
}

// Past the first battle, which review mode does not have.
void toTheNaming(ClientHarness& game) {
    // With "create" already on show there is no battle to skip.
    if (!game.shows("create")) game.skipToResult();
}

const Tour stops({
    {"login", {signOut}},
    {"languages", {signOut, "语言  language"}},
    {"servers", {signOut, Text::changeServer}},
    {"sign-in", {signOut, Text::signIn, typed("stranger")}},
    {"signed-in", {onward, Text::registerAccount, "signIn"}},
    {"naming", {onward, Text::play, {Step::Kind::Waits, toTheNaming}, "random", after(1)}},
});

}  // namespace
