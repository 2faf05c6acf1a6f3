/*
 * Builds the steps that stops are written with, each a function that works on the harness once the
 * tour reaches it. Arguments are captured by value, because the steps are made long before they
 * are taken.
 */
#include "tests/tour/Step.h"

#include "src/common/LuaUtil.h"

// The bare function makes this a step of the kind Opens, unlike the others here.
Step feature(const Value& request) {
    return [request](ClientHarness& game) { game.openFeature(request); };
}

Step scrolledTo(const Target& target) {
    return {Step::Kind::Waits, [target](ClientHarness& game) { game.scrollTo(target); }};
}

Step typed(const std::string& words) {
    return {Step::Kind::Waits, [words](ClientHarness& game) { game.typeInto(words); }};
}

Step after(double seconds) {
    return {Step::Kind::Waits, [seconds](ClientHarness& game) { game.pass(seconds); }};
}

Step shown(const Target& target) {
    return {Step::Kind::Waits, [target](ClientHarness& game) { game.waitFor(target); }};
}

Step told(const std::string& instruction) {
    return {Step::Kind::Waits, [instruction](ClientHarness& game) { game.server.tell(instruction); }};
}

// The change is made on the server only; signing in again brings it to the client.
Step given(std::function<void(server::Player&)> change) {
    return {Step::Kind::Waits, [change](ClientHarness& game) {
                game.onPlayer(change);
                game.signInAgain();
            }};
}

Step nextDay() {
    return {Step::Kind::Waits, [](ClientHarness& game) {
                game.passDays();
                game.signInAgain();
            }};
}

Step asNewcomer() {
    return {Step::Kind::Waits, [](ClientHarness& game) { game.signIn("newcomer"); }};
}

// SDK is global and outlasts the step; Tourist::setOut puts the old value back before the next
// way.
Step inChannel(const std::string& sdk) {
    return {Step::Kind::Waits, [sdk](ClientHarness& game) {
                SDK = sdk;
                game.signInAgain();
            }};
}

Step popUpsClosed() {
    return {Step::Kind::Waits, &ClientHarness::closePopUps};
}

Step battleResult() {
    return {Step::Kind::Waits, &ClientHarness::skipToResult};
}
