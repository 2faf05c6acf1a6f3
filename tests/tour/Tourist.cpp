/*
 * Takes a running client to the stops of a tour, either to look for flaws or to see that it
 * survives a misbehaving server. Each way begins with setOut, which puts server, chance, language
 * and channel back to a known state. An inspection then walks once and gathers what the screen,
 * the log and the traffic show. Harassment first finds the last step that sends a request, then
 * repeats the way with one trouble at a time, each run wrapped in survive, which clears up after
 * it.
 */
#include "tests/tour/Tourist.h"

#include <cstdio>
#include <cstdlib>

#include "engine/data/Random.h"
#include "server/Refusal.h"
#include "server/World.h"
#include "src/common/LuaUtil.h"

namespace {

// Long enough for a view to slide in, too short for a tip to go.
constexpr double breath = 0.6;

// Each stop gets other bends, and the same ones in every run. SIXFOLD_BENDS asks for more.
std::vector<std::string> bendsFor(const Stop& stop) {
    // "ab" gives 97 * 31 + 98 = 3105, and by default the instructions "bend 3106 30" and "bend
    // 3107 8".
    unsigned seed = 0;
    for (char letter : stop.name) seed = (seed * 31 + static_cast<unsigned char>(letter)) % 100000;
    const char* asked = std::getenv("SIXFOLD_BENDS");
    std::vector<std::string> instructions;
    // A value that is not a number counts as 0 and yields no bends.
    for (int i = 0; i < (asked ? std::atoi(asked) : 2); ++i)
        instructions.push_back("bend " + std::to_string(++seed) + (i % 2 == 0 ? " 30" : " 8"));
    return instructions;
}

// The server has no such command, or cannot read its fields. What was there yesterday may be asked for
// once more.
bool isUnanswered(const Traffic::Exchange& exchange) {
    const std::string code = exchange.reply["code"].text();
    return code == "common_func_disable" || code == "common_game_proto" ||
           (code == server::badRequest && !exchange.isOld);
}

void append(std::vector<Flaw>& flaws, const std::vector<Flaw>& more) {
    flaws.insert(flaws.end(), more.begin(), more.end());
}

}  // namespace

// The client has to be launched before its channel can be noted and the server's world kept for
// setOut.
Tourist::Tourist(const Launch& how) : how_(how) {
    launch(how);
    sdk_ = SDK;
    server.visit([this](server::World& world) { restoreWorld_ = world.checkpoint(); });
}

bool Tourist::visits(const Stop& stop) const {
    return !(how_.review && stop.has(Step::Kind::NotInReview));
}

// Replies still under way are let in first, so that none from the last walk reaches the restored
// world. Signing in comes last, as it has to see the restored world, the seeds, the channel and
// the language.
void Tourist::setOut() {
    traffic.release();
    awaitReplies();
    setClockToNoon();
    server.visit([this](server::World&) { restoreWorld_(); });
    server.tell("seed 1");
    chance.seed(1);
    SDK = sdk_;
    LuaUtil::language = how_.language;
    signIn("veteran");
}

void Tourist::walk(const Stop& stop, std::size_t first, std::size_t end) {
    for (std::size_t i = first; i < end; ++i) {
        // Onward and NotInReview carry no action, so they cost no game time either.
        if (!stop.steps[i].act) continue;
        stop.steps[i].act(*this);
        pass(breath);
    }
}

std::vector<Flaw> Tourist::inspect(const Stop& stop) {
    std::vector<Flaw> flaws;
    // Counted before setOut, so the requests of the login are examined too.
    const std::size_t sentBefore = traffic.all().size();
    try {
        setOut();
        walk(stop, 0, stop.steps.size());
        flaws = flawsOnScreen(*this);
    } catch (const Lost& lost) {
        // A way that gets lost has no final screen to judge, but its log and traffic are still
        // read below.
        flaws.push_back({lost.what(), {}});
    }
    append(flaws, flawsOnTheWay(sentBefore));
    return flaws;
}

std::vector<Flaw> Tourist::flawsOnTheWay(std::size_t sentBefore) {
    // Emptying the log here keeps a line from being reported again at the next stop.
    std::vector<Flaw> flaws = flawsInLog(std::exchange(logged, {}));
    for (const Traffic::Exchange& exchange : std::span(traffic.all()).subspan(sentBefore)) {
        if (isUnanswered(exchange))
            flaws.push_back(
                {"The server does not understand " + exchange.command + " " + exchange.json(), {}});
    }
    return flaws;
}

std::vector<Flaw> Tourist::harass(const Stop& stop) {
    // A way may well end early now.
    patience = 0;
    std::optional<std::size_t> sender;
    try {
        // This walk is undisturbed, so getting lost here is a flaw of the way itself, and no
        // trouble is tried.
        sender = lastSender(stop);
    } catch (const Lost& lost) {
        return {{lost.what(), {}}};
    }

    std::vector<Flaw> flaws;
    const auto attempt = [&](const std::string& trouble, const std::function<void()>& way) {
        append(flaws, survive(trouble, way));
    };
    // The server is told as the step's first command leaves.
    const auto strike = [&](const std::string& instruction) {
        attempt(instruction, [&] {
            setOut();
            walk(stop, 0, *sender);
            // `struck` lives in the stored function and lets the instruction through once. The
            // references stay valid because survive drops the function before this attempt
            // returns.
            traffic.onSend = [&, struck = false](const std::string&) mutable {
                if (!std::exchange(struck, true)) server.tell(instruction);
            };
            walk(stop, *sender, stop.steps.size());
        });
    };

    for (const std::string& bend : bendsFor(stop)) {
        if (sender) strike(bend);
        attempt(bend + " at the login", [&] {
            // Set before setOut, which does the signing in. Only the reply to roleInfo is bent;
            // any other command turns bending off again.
            traffic.onSend = [&](const std::string& command) {
                server.tell(command == "roleInfo" ? bend : "bend off");
            };
            setOut();
            walk(stop, 0, stop.steps.size());
        });
    }
    // The troubles below strike at a step that sends something, so a stop without one is done.
    if (!sender) return flaws;
    strike("refuse * itemNotEnough");
    strike("drop *");
    attempt("a reply after all views have closed", [&] {
        setOut();
        walk(stop, 0, *sender);
        // The reply is held until survive releases it, by which time the views that asked for it
        // are closed.
        traffic.holdNext("*");
        walk(stop, *sender, *sender + 1);
        display.closeAll();
        step();
    });
    return flaws;
}

// The login is over before counting starts, so it never makes a step a sender. A later step that
// sends replaces an earlier one, and the result is empty if none does.
std::optional<std::size_t> Tourist::lastSender(const Stop& stop) {
    std::optional<std::size_t> sender;
    setOut();
    for (std::size_t i = 0; i < stop.steps.size(); ++i) {
        const std::size_t sent = traffic.all().size();
        walk(stop, i, i + 1);
        if (traffic.all().size() > sent) sender = i;
    }
    return sender;
}

std::vector<Flaw> Tourist::survive(const std::string& trouble, const std::function<void()>& way) {
    // Before the walk, so that a crash has a name.
    std::printf("   with %s\n", trouble.c_str());
    std::fflush(stdout);
    try {
        way();
    } catch (const Lost&) {
    }
    // The hook goes before the held replies do, so nothing that follows from them sets off the
    // trouble again.
    traffic.onSend = {};
    traffic.release();

    std::vector<Flaw> flaws;
    try {
        // Late replies get two seconds to arrive before the lock is judged.
        pass(2);
        until([this] { return !isLocked(); }, "The end of the lock");
    } catch (const Lost& lost) {
        flaws.push_back({"With " + trouble + ": " + lost.what(), {}});
    }
    server.tell("bend off");
    return flaws;
}
