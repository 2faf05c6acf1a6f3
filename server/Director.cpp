/*
 * Turns a line of text into a change of the world or of how replies go out. Some instructions act
 * at once, such as give, pass and clock. Faults, delays and bending are only stored by tell, and
 * take effect when takeFault, delay and deliver are asked about a later reply. Both lookups
 * compare acts, with an empty text standing for any act. A line that cannot be followed comes back
 * as a message, and an empty text means success.
 */
#include "server/Director.h"

#include <algorithm>
#include <sstream>

#include "server/Bender.h"
#include "server/Gateway.h"
#include "server/World.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ServerEnum.h"

namespace server {

namespace {

// People name a command as the client does; a request carries only the act behind it.
std::string actOf(const std::string& command) {
    if (command == "*") return {};
    const ServerEnum::Request* row = ServerEnum::requestCmd(command);
    return row ? std::string(row->act) : command;
}

constexpr std::pair<std::string_view, int> kinds[] = {{"item", ClintEnum::item},
                                                      {"hero", ClintEnum::card},
                                                      {"equip", ClintEnum::equip},
                                                      {"seal", ClintEnum::zhouyin}};

std::string give(World& world, std::istringstream& words) {
    std::string name, kindName;
    std::int64_t id = 0, count = 1;
    words >> name >> kindName >> id;
    if (!words) return "give ACCOUNT item|hero|equip|seal ID [COUNT]";
    // A missing count leaves the 1 in place. A word that is no number sets 0, which the clamp
    // below lifts to 1.
    words >> count;
    const auto kind = std::ranges::find(kinds, kindName, &std::pair<std::string_view, int>::first);
    Account* account = world.accountByName(name, false);
    if (!account) account = world.accountByName(name, true);
    if (kind == std::end(kinds) || !account || account->roles.empty()) return "no such account, role or kind";
    for (auto& [server, seat] : account->roles)
        seat.player.gain(kind->second, id, std::clamp<std::int64_t>(count, 1, 1000000));
    return {};
}

std::string pass(World& world, std::int64_t count, std::string unit) {
    static const std::map<std::string, std::int64_t> units = {
        {"second", 1}, {"minute", minute}, {"hour", hour}, {"day", 24 * hour}};
    // Singular and plural are both taken: "days" loses its s and matches "day".
    if (unit.ends_with('s')) unit.pop_back();
    if (!units.contains(unit) || count < 0 || count > 100000) return "pass N seconds|minutes|hours|days";
    const std::int64_t now = world.now();
    // Days are those of the calendar, also when the clocks change in between.
    world.pass(unit == "day" ? dayStart(now, count) - dayStart(now) : count * units.at(unit));
    return {};
}

std::string setClock(World& world, const std::string& time) {
    std::istringstream parts(time);
    int hours = 0, minutes = 0;
    char colon = 0;
    parts >> hours >> colon >> minutes;
    if (!parts || colon != ':' || hours < 0 || hours > 23 || minutes < 0 || minutes > 59)
        return "clock HH:MM";
    const std::int64_t now = world.now();
    const std::int64_t today = timeOfDay(now, hours, minutes);
    // A time already gone by today means tomorrow's: at 15:00, "clock 14:30" moves ahead by 23 and
    // a half hours, unless the clocks change in between.
    world.pass((today < now ? timeOfDay(now, hours, minutes, 1) : today) - now);
    return {};
}

}  // namespace

std::string Director::tell(std::string_view line) {
    // Everything behind a # is a remark. Without one, find gives npos and substr keeps the whole
    // line.
    std::istringstream words{std::string(line.substr(0, line.find('#')))};
    std::string verb, first, second;
    if (!(words >> verb)) return {};
    if (verb == "give") return give(world_, words);
    words >> first >> second;
    if (verb == "pass") return pass(world_, Value(first).integer(-1), second);
    if (verb == "clock") return setClock(world_, first);

    static const std::map<std::string, Fault::Kind> faults = {{"refuse", Fault::Refuse},
                                                              {"status", Fault::Status},
                                                              {"cut", Fault::Cut},
                                                              {"nonsense", Fault::Nonsense},
                                                              {"drop", Fault::Drop}};
    if (const auto fault = faults.find(verb); fault != faults.end()) {
        const bool needsArgument = fault->second == Fault::Refuse || fault->second == Fault::Status;
        // True for both mistakes, a missing argument and one too many: "refuse tower" and "cut
        // tower 5" are each turned down.
        if (first.empty() || second.empty() == needsArgument)
            return verb + " COMMAND" + (needsArgument ? " ARGUMENT" : "");
        faults_.push_back({fault->second, actOf(first), second});
    } else if (verb == "slow") {
        // "slow 200" is kept under the empty act, on which delay() falls back; "slow 200 tower"
        // concerns that command alone.
        delays_[actOf(second.empty() ? "*" : second)] = std::chrono::milliseconds(Value(first).integer());
    } else if (verb == "bend" && !first.empty()) {
        bending_.seed(static_cast<std::uint64_t>(Value(first).integer()));
        // Only "off" gives 0, by which deliver passes replies through unchanged. Any other rarity
        // is held at 1 or more, so asking for 0 does not switch the bending off.
        bendRarity_ = first == "off" ? 0 : std::clamp<std::int64_t>(Value(second).integer(30), 1, 1000000);
    } else if (verb == "seed" && !first.empty()) {
        world_.random.seed(static_cast<std::uint64_t>(Value(first).integer()));
    } else if (verb == "closeChat") {
        closeChat();
    } else if (verb == "openServer") {
        world_.openServer = Value(first).integer();
    } else if (verb == "isCheck") {
        world_.isCheck = Value(first).integer();
    } else if (verb == "version") {
        world_.version = first;
    } else if (verb == "start" && (first == "veteran" || first == "newcomer")) {
        world_.veterans = first == "veteran";
    } else {
        return "unknown instruction: " + std::string(line);
    }
    return {};
}

std::string Director::deliver(std::string reply) {
    if (bendRarity_ == 0) return reply;
    return asciiJson(Bender(bending_, bendRarity_).bendReply(Value::parse(reply)));
}

std::chrono::milliseconds Director::delay(std::string_view act) const {
    auto found = delays_.find(act);
    // An act's own delay goes before the general one, even when it is shorter.
    if (found == delays_.end()) found = delays_.find("");
    return found == delays_.end() ? std::chrono::milliseconds(0) : found->second;
}

std::optional<Director::Fault> Director::takeFault(std::string_view act) {
    const auto fault =
        std::ranges::find_if(faults_, [&](const Fault& f) { return f.command.empty() || f.command == act; });
    if (fault == faults_.end()) return {};
    // Copied first, because erase ends the element that the iterator points to.
    Fault taken = *fault;
    faults_.erase(fault);
    return taken;
}

}  // namespace server
