/*
 * Checks battle reports against a tally of its own, then fights battles whose result is known
 * beforehand. One Spectator watches 130 reports from Sparring: it takes the starting HP from a
 * report, replays the actions in order and compares its own HP and buffs with what the report
 * states. What it meets along the way gathers in one set, which the test examines at the end. The
 * other tests call fightBattle directly in a seeded World, to see wounds pass from one battle to
 * the next and stages match the roles that reach them.
 */
#include "server/Battle.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

#include "SourceRoot.h"
#include "server/NewPlayer.h"
#include "server/Residents.h"
#include "server/Sparring.h"
#include "server/World.h"

using namespace server;

namespace {

// Follows a report in the order in which a client shows it, and finds fault with what could
// not be: the dead acting, HP that do not add up, a buff gained twice or lost without being held.
class Spectator {
public:
    void watch(const Value& report) {
        // Storing a whole Figure under its position also empties its buffs, so nothing clings to a
        // position from the report before.
        for (int side : {0, 1}) {
            for (const Value& row : report[side == 0 ? "mH" : "eH"])
                sides_[side][row.at(3).integer()] = {row.at(1).number(), row.at(2).number()};
        }
        for (const Value& action : report["runList"]) follow(action);
        bool enemyStands = false;
        for (const auto& [position, enemy] : sides_[1]) enemyStands |= enemy.hp > 0;
        // A win is judged by the enemies alone: if one still has HP when the actions run out, the
        // report must say that the battle was not won, even with own heroes standing.
        EXPECT_EQ(report["isWin"].boolean(), !enemyStands);
    }

    std::set<std::string> seen;

private:
    struct Figure {
        double hp = 0;
        double most = 0;
        std::set<std::int64_t> buffs;
    };
    using Figures = std::map<std::int64_t, Figure>;

    static void hold(Figure& figure, const Value& buffs) {
        figure.buffs.clear();
        for (const Value& id : buffs) EXPECT_TRUE(figure.buffs.insert(id.integer()).second);
    }

    // Damage stops at 0, so a hit of 50 on 30 HP must be reported as leaving 0, not -20.
    void land(const Value& hits, Figures& others) {
        if (hits.size() > 1) seen.insert("several targets");
        for (const Value& hit : hits) {
            Figure& target = others[hit.at(0).integer()];
            EXPECT_GT(target.hp, 0);
            target.hp = std::max(0.0, target.hp - hit.at(3).number());
            for (const auto& [key, value] : hit.at(5).members()) seen.insert(key);
            // A revival is valid only for a target that this very hit has brought to 0. HP then
            // start again at addHp, and that is the number the hit has to state.
            if (hit.at(5).has("life")) {
                EXPECT_EQ(target.hp, 0);
                target.hp = hit.at(5)["addHp"].number();
            }
            EXPECT_EQ(hit.at(1).number(), target.hp);
            seen.insert("hit " + hit.at(4).text());
            // Gains come before losses, so one hit may add a buff and remove it again.
            for (const Value& id : hit.at(2)["adf"]) EXPECT_TRUE(target.buffs.insert(id.integer()).second);
            for (const Value& id : hit.at(2)["rmf"]) EXPECT_EQ(target.buffs.erase(id.integer()), 1u);
        }
    }

    // The steps run in the order in which HP change: wound, hits, heals, counter, and only then
    // the comparison with the HP stated in entry 12. Moving one of them would shift the sums.
    void follow(const Value& action) {
        Figures& own = sides_[action.at(14).integer()];
        Figures& others = sides_[1 - action.at(14).integer()];
        Figure& actor = own[action.at(0).integer()];
        const Value extras = action.at(10);
        EXPECT_GT(actor.hp, 0);
        for (const auto& [key, value] : extras.members()) seen.insert(key);
        if (action.at(11).number() > 0) seen.insert("wound");
        if (action.at(7).integer() > 0) seen.insert("combo");
        actor.hp = std::max(0.0, actor.hp - action.at(11).number());
        // An actor that dies of its wound or is dazed keeps the buffs it had; entry 9 is not
        // applied to it.
        if (actor.hp > 0 && !extras.has("daze")) hold(actor, action.at(9));

        land(action.at(2), others);
        land(action.at(8), others);
        for (const auto& [position, list] : extras["clearLineMy"].members())
            hold(own[std::stoi(position)], list);
        for (const auto& [position, id] : extras["myHerosBuffs"].members())
            EXPECT_TRUE(own[std::stoi(position)].buffs.insert(id.integer()).second);
        for (const auto& [position, heal] : extras["heroAmhp"].members()) {
            Figure& ally = own[std::stoi(position)];
            // Healing is capped: an ally at 90 of 100 HP that gets 30 must be reported at 100.
            ally.hp = std::min(ally.most, ally.hp + heal["addHp"].number());
            EXPECT_EQ(heal["hp"].number(), ally.hp);
        }
        actor.hp = std::max(0.0, actor.hp - extras["fanji"].number());
        if (extras.has("fanji") && actor.hp == 0) seen.insert("deadly counter");
        EXPECT_EQ(action.at(12).number(), actor.hp);
        // A copied skill is a whole action nested in the hit. It is followed after the outer
        // action is settled, so whoever copies must still be alive by then.
        for (const Value& hit : action.at(2)) {
            if (hit.at(5).has("copySkill")) follow(hit.at(5)["copySkill"]);
        }
    }

    Figures sides_[2];
};

}  // namespace

TEST(BattleTest, ReportsAddUpAndShowWhatTheSkillsOffer) {
    Sparring sparring(SIXFOLD_ROOT "/res");
    Spectator spectator;
    int wins = 0;
    std::size_t actions = 0;
    constexpr int battles = 130;
    // The argument runs from 1 to 13, ten times over. The loop ends at the first failure, as later
    // reports would bury it.
    for (int n = 0; n < battles && !HasFailure(); ++n) {
        const Value report = sparring.report(n % 13 + 1);
        spectator.watch(report);
        wins += report["isWin"].boolean();
        actions += report["runList"].size();
    }
    for (const char* sight :
         {"several targets", "hit 1", "hit 2", "hit 4", "hit 5", "wound", "combo", "daze", "heroAmhp",
          "myHerosBuffs", "clearLineMy", "fanji", "deadly counter", "life", "copySkill"})
        EXPECT_TRUE(spectator.seen.contains(sight)) << sight;
    // Integer division makes the bounds 32 and 113, so 33 to 112 wins pass.
    EXPECT_GT(wins, battles / 4);
    EXPECT_LT(wins, battles * 7 / 8);
    EXPECT_LT(actions / battles, 50u) << "nobody wants to watch more";
}

TEST(BattleTest, WoundsAreCarriedIntoTheNextBattle) {
    World world(SIXFOLD_ROOT "/res");
    settleWorld(world);
    world.random.seed(1);
    const Side team = sideOf(world.veteran());
    const Outcome first = fightBattle(world, team, bossSide(world, 119014, 1e9, 1), 3);
    EXPECT_EQ(first.stars(), 0);
    EXPECT_GT(first.damage, 0);
    EXPECT_GE(first.enemies[1].wounds, first.damage);

    // Wounds equal to full HP mean that this hero is down before the battle starts. Sides count
    // from 0 and report positions from 1, so index 0 is "1" and the boss at index 1 is "2".
    Side wounded = first.mine;
    wounded[0].wounds = wounded[0].hp;
    const Outcome second = fightBattle(world, wounded, first.enemies, 1);
    EXPECT_EQ(second.report["eH"]["2"].at(1).number(), first.enemies[1].hpLeft());
    EXPECT_EQ(second.report["mH"]["1"].at(0).integer(), 0) << "the fallen stay away";
    EXPECT_EQ(second.fallen, 0);
}

TEST(BattleTest, StagesSuitThoseWhoReachThem) {
    World world(SIXFOLD_ROOT "/res");
    settleWorld(world);
    world.random.seed(1);
    // Both sides are built anew for each battle, so no wounds carry over between the calls.
    const auto beats = [&](const Player& player, std::int64_t stage) {
        return fightBattle(world, sideOf(player), stageSide(world, world.tables["pveStage"].find(stage))).won;
    };
    Player& newcomer = world.addRole(world.addAccount("new", false), homeServer, "New");
    equipNewcomer(newcomer);
    for (int n = 0; n < 20; ++n) EXPECT_TRUE(beats(newcomer, 10000101));
    EXPECT_FALSE(beats(newcomer, 10000401));
    EXPECT_TRUE(beats(world.veteran(), world.veteran().normalStage));
    for (const Player* resident : world.residents()) {
        EXPECT_TRUE(beats(*resident, resident->normalStage)) << resident->name;
    }
}
