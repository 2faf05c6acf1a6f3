/*
 * Plays the tutorial scripts, breaks one step in each run with a chosen mishap and checks that the
 * player can still finish. The cases come from the scripts' own step tables. Each case signs in on
 * an account of its own, walks to its step, suffers the mishap, follows the finger to the end and
 * then looks at the outcome. A refusal or a lost reply has to be arranged before the tap that
 * meets it.
 */
#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <random>

#include "Pupil.h"
#include "server/Player.h"
#include "src/app/views/Guide/GuideScripts.h"
#include "src/data/modes/ArenaModeData.h"

class BagView;

namespace {

enum class Mishap {
    Refused,
    NoReply,
    ReplyLost,  // the server has done it, and the client does not learn so
    Restart,    // before the tap
    RestartAfterTap,
};
// Indexed by the enum's value in play, so the order must match Mishap.
constexpr const char* mishapNames[] = {"refused", "no reply", "reply lost", "restart",
                                       "restart after the tap"};

struct Case {
    GuideScript script;
    int step;
    std::string command;  // that the step's tap sends
    Mishap mishap;
};

// An empty result means that the tap sends nothing, which leaves allCases only the restart to try.
std::string commandOf(const GuideStep& step) {
    if (step.touchType == GuideStep::RunViewByType) return "getFightList";
    return std::string(step.fun == "drawCard" ? "getBuySummon" : step.svr);
}

std::vector<Case> allCases() {
    using enum GuideScript;
    std::vector<Case> cases;
    for (GuideScript script : {Opening, SecondDay, Level14, Level15, Level17}) {
        int number = 0;
        for (const GuideStep& step : GuideScripts::setList(script)) {
            // Counts the skipped steps too, since the number is later compared with
            // townModeData.nowId.
            ++number;
            if (step.touchType >= GuideStep::ChangeScene) continue;
            const std::string command = commandOf(step);
            // A step with a command gives five cases, one without gives only this one.
            cases.push_back({script, number, command, Mishap::Restart});
            if (command.empty()) continue;
            for (Mishap mishap :
                 {Mishap::Refused, Mishap::NoReply, Mishap::ReplyLost, Mishap::RestartAfterTap})
                cases.push_back({script, number, command, mishap});
        }
    }
    return cases;
}

struct Mishaps : testing::Test, Pupil {
    void restart() {
        traffic.release();
        launch(guided);
        signInAgain();
    }

    void suffer(const Case& each) {
        if (each.mishap == Mishap::Restart) return restart();
        if (each.mishap == Mishap::Refused) server.tell("refuse " + each.command + " itemNotEnough");
        if (each.mishap == Mishap::NoReply) server.tell("drop " + each.command);
        if (each.mishap == Mishap::ReplyLost) traffic.loseNext(each.command);
        tapFinger();
        if (each.mishap == Mishap::RestartAfterTap) return restart();
        ASSERT_TRUE(awaitFinger());
        EXPECT_EQ(townModeData.nowId, each.step) << "The step is offered again";
        if (each.mishap != Mishap::ReplyLost) return;
        const std::size_t sent = traffic.count(each.command);
        // Outside the opening a lost reply is made good by asking once more, except for a fight.
        // With one request sent so far, the second tap ends at 2 there, and at 1 in the opening or
        // for a fight.
        const bool onlyFetches = each.script != GuideScript::Opening && each.command != "fight";
        tapFinger();
        EXPECT_EQ(traffic.count(each.command), sent + onlyFetches) << "Nothing is paid for twice";
    }

    // What the opening script gives, and none of it paid for twice.
    void expectOpeningDone() {
        onPlayer([](server::Player& player) {
            EXPECT_EQ(player.normalStage, 10000103);
            EXPECT_EQ(player.level, 4);
            EXPECT_EQ(player.heroes.size(), 2u);
            EXPECT_THAT(player.team, testing::ElementsAre(2, 1, 0, 0, 0, 0));
            EXPECT_EQ(player.heroes.at(1).level, 6);
            EXPECT_GT(player.equips.at(1).level, 1);
        });
    }

    void play(const Case& each, const std::string& account) {
        SCOPED_TRACE("script " + std::to_string(static_cast<int>(each.script)) + ", step " +
                     std::to_string(each.step) + ": " + mishapNames[static_cast<int>(each.mishap)]);
        beginScript(each.script, account);
        followTo(each.step);
        // Drops what the way to the step has logged, so the check below hears only of the mishap
        // and what follows.
        logged.clear();
        suffer(each);
        follow();

        EXPECT_THAT(logged, testing::Not(testing::Contains(testing::HasSubstr("The tutorial ends"))));
        if (each.script == GuideScript::Opening) expectOpeningDone();
        expectSameAfterFreshLogin([] {
            return Record{{"arenaFights", arenaModeData.fightCt}, {"made", arenaModeData.fightMaxCt}};
        });
        press("btn_mainBag");
        EXPECT_TRUE(display.isOpen<BagView>());
    }
};

}  // namespace

// SIXFOLD_MISHAPS=1000 plays all cases in place of a few.
TEST_F(Mishaps, leaveThePlayerAbleToGoOn) {
    launch(guided);
    std::vector<Case> cases = allCases();
    // The fixed seed repeats the same choice on each run with the same library, and the shuffle
    // mixes the scripts in a short run.
    std::shuffle(cases.begin(), cases.end(), std::mt19937(1));
    const char* asked = std::getenv("SIXFOLD_MISHAPS");
    // Unset means 6 cases. A number above the list's size is cut to it, and text that is no number
    // makes stoul throw.
    cases.resize(std::min<std::size_t>(cases.size(), asked ? std::stoul(asked) : 6));
    int played = 0;
    for (const Case& each : cases) play(each, "pupil" + std::to_string(++played));
    std::cout << played << " mishaps played\n";
}
