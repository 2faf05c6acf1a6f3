#include "tests/tour/Tourist.h"

#include "engine/data/Random.h"
#include "server/Refusal.h"
#include "server/World.h"

namespace {

// Long enough for a view to slide in, too short for a tip to go.
constexpr double breath = 0.6;

// The server has no such command, or cannot read its fields.
bool isUnanswered(const Traffic::Exchange& exchange) {
    const std::string code = exchange.reply["code"].text();
    return code == "common_func_disable" || code == "common_game_proto" || code == server::badRequest;
}

void append(std::vector<Flaw>& flaws, const std::vector<Flaw>& more) {
    flaws.insert(flaws.end(), more.begin(), more.end());
}

}  // namespace

struct Tourist::Trouble {
    // What the server is told as a command leaves; "@" stands for the command. Without an
    // instruction the reply comes after all views have closed.
    std::string instruction;
};

Tourist::Tourist(const Launch& how) : review_(how.review) {
    launch(how);
    server.visit([this](server::World& world) { restoreWorld_ = world.checkpoint(); });
}

bool Tourist::visits(const Stop& stop) const {
    return !stop.has(review_ ? Step::Kind::NotInReview : Step::Kind::OnlyInReview);
}

void Tourist::setOut() {
    traffic.release();
    awaitReplies();
    setClockToNoon();
    server.visit([this](server::World&) { restoreWorld_(); });
    server.tell("seed 1");
    chance.seed(1);
    signIn("veteran");
}

void Tourist::walk(const Stop& stop, std::size_t first, std::size_t end) {
    for (std::size_t i = first; i < end; ++i) {
        if (!stop.steps[i].act) continue;
        stop.steps[i].act(*this);
        pass(breath);
    }
}

std::vector<Flaw> Tourist::inspect(const Stop& stop) {
    std::vector<Flaw> flaws;
    const std::size_t sentBefore = traffic.all().size();
    try {
        setOut();
        walk(stop, 0, stop.steps.size());
        flaws = flawsOnScreen(*this);
    } catch (const Lost& lost) {
        flaws.push_back({lost.what(), {}});
    }
    append(flaws, flawsInLog(std::exchange(logged, {})));
    for (const Traffic::Exchange& exchange : std::span(traffic.all()).subspan(sentBefore)) {
        if (isUnanswered(exchange))
            flaws.push_back(
                {"The server does not understand " + exchange.command + " " + exchange.json(), {}});
    }
    for (const Step& step : stop.steps) {
        if (step.kind != Step::Kind::Tolerates) continue;
        std::erase_if(flaws,
                      [&](const Flaw& flaw) { return flaw.what.find(step.words) != std::string::npos; });
    }
    return flaws;
}

std::vector<Flaw> Tourist::harass(const Stop& stop) {
    // Each stop gets other bends, and the same ones in every run.
    unsigned seed = 0;
    for (char letter : stop.name) seed = (seed * 31 + static_cast<unsigned char>(letter)) % 100000;
    const Trouble troubles[] = {{"refuse @ itemNotEnough"},
                                {"drop @"},
                                {""},
                                {"bend " + std::to_string(seed + 1)},
                                {"bend " + std::to_string(seed + 2)}};
    // A way may well end early now.
    patience = 0;

    // The last step that sends anything; those before it lead to stops of their own.
    std::size_t sender = stop.steps.size();
    try {
        setOut();
        for (std::size_t i = 0; i < stop.steps.size(); ++i) {
            const std::size_t sent = traffic.all().size();
            walk(stop, i, i + 1);
            if (traffic.all().size() > sent) sender = i;
        }
    } catch (const Lost& lost) {
        return {{lost.what(), {}}};
    }

    std::vector<Flaw> flaws;
    if (sender < stop.steps.size()) {
        for (const Trouble& trouble : troubles) append(flaws, walkInto(trouble, stop, sender));
    }
    return flaws;
}

std::vector<Flaw> Tourist::walkInto(const Trouble& trouble, const Stop& stop, std::size_t troubledStep) {
    const bool late = trouble.instruction.empty();
    const std::string during = "After \"" + (late ? "a late reply" : trouble.instruction) + "\": ";
    SCOPED_TRACE(during);
    setOut();
    try {
        walk(stop, 0, troubledStep);
        traffic.onSend = [&, struck = false](const std::string& command) mutable {
            if (std::exchange(struck, true)) return;
            if (late) return traffic.holdNext(command);
            std::string instruction = trouble.instruction;
            if (const std::size_t mark = instruction.find('@'); mark != instruction.npos)
                instruction.replace(mark, 1, command);
            server.tell(instruction);
        };
        walk(stop, troubledStep, late ? troubledStep + 1 : stop.steps.size());
    } catch (const Lost&) {
    }
    traffic.onSend = {};
    if (late) {
        display.closeAll();
        step();
        traffic.release();
    }

    std::vector<Flaw> flaws;
    try {
        pass(2);
        until([this] { return !isLocked(); }, "The end of the lock");
    } catch (const Lost& lost) {
        flaws.push_back({during + lost.what(), {}});
    }
    server.tell("bend off");
    return flaws;
}
