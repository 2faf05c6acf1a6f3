/*
 * Visits the hub of the challenge modes, their rewards, shops and rankings. Rewards and shops open
 * as views that are told the mode, while rankings first fetch their data from the server through
 * the step ranking. The stops for a newcomer show the same hub and a shop with little unlocked.
 */
#include "server/Modes.h"
#include "server/Player.h"
#include "src/display/NodeCalls.h"
#include "src/enum/text/ChallengeText.h"
#include "tests/tour/Tour.h"

// The views are only named here, in the global namespace, because the steps need no more than the
// type to push them.
class ArenaRankNode;
class ChallengeRankNode;
class ChallengeReward;
class ChallengeServerInfoNode;
class ChallengeShopNode;

namespace {

using namespace ClintEnum;

// A ranking as a mode's screen opens it.
template <class V>
Step ranking(const char* command, const Value& mode) {
    return [command, mode](ClientHarness&) {
        // The view is pushed only once the reply is there. It gets a copy of the reply with the
        // mode added under "moudle", so that one class can serve several modes: ArenaRankNode
        // shows the arena, the boss and the guild stage. The command is kept as a bare pointer, so
        // pass a string literal.
        request(nullptr, command, {},
                [mode](const Value& reply) { display.pushView<V>(Record(reply).set("moudle", mode)); });
    };
}

// Five fights today and one reward already marked as claimed, so the rewards view has both claimed
// and open entries to show.
void haveFought(server::Player& player) {
    server::ModeDay& day = server::modeToday(player, jingjichang);
    day.count = 5;
    day.claimed.mark(1);
}

const Tour stops({
    {"hub", {given(haveFought), "btn_mainChallenge"}},
    {"closed-modes", {onward, scrolledTo(pictureWith("challenge_power"))}},
    {"hub-of-a-newcomer", {asNewcomer(), "btn_mainChallenge"}},
    {"rewards", {given(haveFought), view<ChallengeReward>(moudleArena)}},
    {"rewards-claimed", {onward, Text::claim, popUpsClosed(), Text::claimAll, popUpsClosed()}},
    {"arena-shop", {view<ChallengeShopNode>(moudleArena)}},
    {"traded", {onward, Text::exchange, popUpsClosed()}},
    {"boss-shop", {view<ChallengeShopNode>(moudleWorldBoss)}},
    {"tower-shop", {view<ChallengeShopNode>(moudlecChallengeTown)}},
    {"tower-heroes", {onward, Text::shopHeroesTab}},
    {"tower-gear", {onward, Text::exclusiveGear}},
    {"shop-of-a-newcomer", {asNewcomer(), view<ChallengeShopNode>(moudleWarFare)}},
    {"arena-ranking", {ranking<ArenaRankNode>("getArenaRankings", moudleArena)}},
    {"arena-pay", {onward, Text::rewards}},
    {"cross-arena-ranking", {ranking<ArenaRankNode>("getArenaCrossRankings", moudleArenaCross)}},
    {"boss-ranking", {ranking<ArenaRankNode>("getWorldCrossRankings", moudleWorldBossCross)}},
    {"boss-pay", {onward, Text::rewards}},
    {"members", {ranking<ArenaRankNode>("getRoleFamilyCopyHarmRank", familyStage)}},
    {"guilds", {onward, Text::crossGuildTab}},
    {"tower-ranking", {ranking<ChallengeRankNode>("getTowerRankings", moudlecChallengeTown)}},
    {"warfare-ranking", {ranking<ChallengeRankNode>("getWarfareRanking", moudleWarFare)}},
    {"servers", {view<ChallengeServerInfoNode>("[[1,15],[16,20]]")}},
});

}  // namespace
