/*
 * Declares tour stops for the camp match, from choosing a camp to its rankings. Some stops alter a
 * server reply, and that step has to stand before the one that sends the request.
 */
#include "src/app/views/MatchBattle/CampMatch.h"
#include "tests/tour/Tour.h"

namespace {

// No button leads here.
const Step enter = [](ClientHarness&) { CampMatch::open(); };

const Step beforeTheSeason = [](ClientHarness& game) {
    game.traffic.changeNext("getMatchInfos", [](Record& reply) {
        // The season's start is moved to its own end.
        reply.set("dateState", 1).set("start_time", reply["end_time"]);
    });
};

const Step oneBeatenAndNoFreeRefresh = [](ClientHarness& game) {
    game.traffic.changeNext("refreshMatchList", [](Record& reply) {
        Value list = reply["match_list"];
        // Only the first opponent is replaced, by a copy with state 1. The reply must hold at
        // least three.
        reply.set("match_list", Value::list({Record(list.at(0)).set("state", 1), list.at(1), list.at(2)}));
        reply.set("refresh_times", 5);
    });
};

const Tour stops({
    {"camps", {enter}},
    {"camp", {onward, "camp10001"}},
    {"joined", {beforeTheSeason, enter, Text::choose}},
    {"match", {enter, Text::choose}},
    {"refreshed", {onward, oneBeatenAndNoFreeRefresh, Text::refresh}},
    {"fought", {enter, Text::choose, "opponent", battleResult()}},
    {"ranking", {enter, Text::choose, "btn_commonRank"}},
    {"champions", {enter, "btn_commonChampion"}},
});

}  // namespace
