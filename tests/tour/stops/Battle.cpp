/*
 * Opens battles without playing through the game to reach them. A report is made by the server's
 * Sparring, some of its fields are replaced, and BattleScene starts with it. The result stops pass
 * an empty runList and go straight to battleResult.
 */
#include "SourceRoot.h"
#include "server/Sparring.h"
#include "src/display/SceneManager.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/text/BattleText.h"
#include "tests/tour/Tour.h"

namespace {

// A battle of the server's own making, with these fields in the place of its own.
Step battle(int fightType, const Record& fields = {}) {
    const auto open = [=](ClientHarness& game) {
        Record report(server::Sparring(SIXFOLD_ROOT "/res").report(fightType));
        // These come before the caller's fields, which therefore win: the stop defeat passes isWin
        // as false and overrides the true set here.
        report.set("isFirst", false).set("isWin", true);
        for (const auto& [name, value] : fields.fields()) report.set(name, value);
        g_sceneManager.changeScene("BattleScene", Record{{"data", report}});
        game.waitForScene("BattleScene");
    };
    return {Step::Kind::Waits, open};
}

// The fields are JSON text. The empty runList is set last, so it replaces one given in the text as
// well.
Step result(int fightType, const char* fields) {
    return battle(fightType, Record(Value::parse(fields)).set("runList", Value::list({})));
}

// The statistics stop continues from the arena result, where the rank goes from 1200 to 980, so it
// has to stay right behind it.
const Tour stops({
    {"story",
     {battle(ClintEnum::fightNormal, {{"fbid", 10000101}}), shown("pve_bubble"), after(0.3), notInReview}},
    {"fight", {battle(ClintEnum::jingjichang), shown("battle_skip")}},
    {"stage",
     {result(ClintEnum::fightNormal, R"({"star":2,"gainExp":66,"gainGold":460,"aAward":[[0,1010001,20]],
                   "nAward":[[0,4010201,2],[0,4010001,1],[1,116008,1],[2,60012,1],[0,9010001,2]]})"),
      battleResult()}},
    {"defeat", {result(ClintEnum::fightHard, R"({"isWin":false,"star":0})"), battleResult()}},
    {"tower", {result(ClintEnum::challengTown, R"({"nAward":[[0,1010006,9]]})"), battleResult()}},
    {"boss", {result(ClintEnum::worldBossCross, R"({"aAward":[[0,1010001,20]]})"), battleResult()}},
    {"arena",
     {result(ClintEnum::arenaCross, R"({"oldRank":1200,"newRank":980,"gainDia":44})"), battleResult()}},
    {"statistics", {onward, Text::damageStatistics}},
});

}  // namespace
