#include "server/Director.h"

#include <algorithm>
#include <sstream>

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
    words >> count;
    const auto kind = std::ranges::find(kinds, kindName, &std::pair<std::string_view, int>::first);
    Account* account = world.accountByName(name, false);
    if (!account) account = world.accountByName(name, true);
    if (kind == std::end(kinds) || !account || account->roles.empty()) return "no such account, role or kind";
    for (auto& [server, seat] : account->roles)
        seat.player.gain(kind->second, id, std::clamp<std::int64_t>(count, 1, 1000000));
    return {};
}

}  // namespace

std::string Director::tell(std::string_view line) {
    std::istringstream words{std::string(line.substr(0, line.find('#')))};
    std::string verb, first, second;
    if (!(words >> verb)) return {};
    if (verb == "give") return give(world_, words);
    words >> first >> second;

    static const std::map<std::string, Fault::Kind> faults = {{"refuse", Fault::Refuse},
                                                              {"status", Fault::Status},
                                                              {"cut", Fault::Cut},
                                                              {"nonsense", Fault::Nonsense},
                                                              {"drop", Fault::Drop}};
    if (const auto fault = faults.find(verb); fault != faults.end()) {
        const bool needsArgument = fault->second == Fault::Refuse || fault->second == Fault::Status;
        if (first.empty() || second.empty() == needsArgument)
            return verb + " COMMAND" + (needsArgument ? " ARGUMENT" : "");
        faults_.push_back({fault->second, actOf(first), second});
    } else if (verb == "slow") {
        delays_[actOf(second.empty() ? "*" : second)] = std::chrono::milliseconds(Value(first).integer());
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

std::chrono::milliseconds Director::delay(std::string_view act) const {
    auto found = delays_.find(act);
    if (found == delays_.end()) found = delays_.find("");
    return found == delays_.end() ? std::chrono::milliseconds(0) : found->second;
}

std::optional<Director::Fault> Director::takeFault(std::string_view act) {
    const auto fault =
        std::ranges::find_if(faults_, [&](const Fault& f) { return f.command.empty() || f.command == act; });
    if (fault == faults_.end()) return {};
    Fault taken = *fault;
    faults_.erase(fault);
    return taken;
}

}  // namespace server
