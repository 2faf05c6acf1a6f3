/*
 * Turns the body of a posted request into the JSON text of its reply. The constructor of
 * GatewayRequest splits the body, answer() runs it inside World::attempt, and run() checks it,
 * calls the command and gathers the reply. Failures travel as exceptions: a Refusal brings its own
 * code, and other standard exceptions are logged and answered with a general one. Each seat keeps
 * in "told" the state that its client last heard of, from which the shared blocks are worked out.
 */
#include "server/Gateway.h"

#include <cstdint>
#include <cstdio>
#include <exception>

#include "engine/data/Utf8.h"
#include "server/Command.h"
#include "server/ServerLog.h"
#include "server/features/Tasks.h"
#include "src/enum/ServerEnum.h"

namespace server {

namespace {

constexpr std::string_view pairNames[] = {"uuid", "curSdk", "tm", "token", "ver"};

const ServerEnum::Request* rowOf(const Value& fields) {
    for (const ServerEnum::Request& row : ServerEnum::requests()) {
        if (row.mod == fields["mod"].view() && row.act == fields["act"].view()) return &row;
    }
    return nullptr;
}

void add(Record& reply, const Record& blocks) {
    for (const auto& [name, value] : blocks.fields()) reply.set(name, value);
}

// What a client sends as a name stands in the log, so it is kept short and plain.
std::string quoted(std::string_view name) {
    std::string result = "\"";
    for (char c : name.substr(0, 40)) result += c >= ' ' && c <= '~' ? c : '?';
    return result + '"';
}

}  // namespace

GatewayRequest::GatewayRequest(std::string_view body) {
    constexpr std::string_view start = "params=";
    const std::size_t end = body.rfind('}');
    // An early return leaves "readable" false, and run() then refuses the request. "act" is filled
    // before the pairs are read, so a refusal over bad pairs can still name the command.
    if (!body.starts_with(start) || end == body.npos) return;
    fields = Value::parse(body.substr(start.size(), end + 1 - start.size()));
    act = fields["act"].text();

    Record pairs;
    std::string_view rest = body.substr(end + 1);
    while (rest.starts_with('&')) {
        rest.remove_prefix(1);
        const std::string_view pair = rest.substr(0, rest.find('&'));
        const std::size_t equals = pair.find('=');
        // A pair that comes twice could name a second account.
        if (equals == pair.npos || pairs[pair.substr(0, equals)].isText()) return;
        pairs.set(pair.substr(0, equals), pair.substr(equals + 1));
        rest.remove_prefix(pair.size());
    }
    for (std::string_view name : pairNames) {
        if (!pairs[name].isText()) return;
    }
    uuid = pairs["uuid"].text();
    // After the loop something is left only when the text right behind the JSON does not begin
    // with "&".
    readable = rest.empty() && fields.isMap();
}

std::string Gateway::answer(const GatewayRequest& request) {
    Record reply;
    try {
        world_.keepDay();
        world_.attempt([&] { reply = run(request); });
    } catch (const Refusal& refusal) {
        return this->refusal(request, refusal.code);
    } catch (const std::exception& problem) {
        serverLog(quoted(request.act) + " failed: " + problem.what());
        return refusal(request, "common_game_config");
    }
    const std::string text = asciiJson(reply);
    // The act stands unquoted here because a request that succeeds has matched a row of the
    // request table.
    serverLog(request.act + ": success, " + std::to_string(text.size()) + " bytes");
    return text;
}

std::string Gateway::refusal(const GatewayRequest& request, std::string_view code) const {
    serverLog(quoted(request.act) + " refused: " + std::string(code));
    return asciiJson(Record{{"code", code}, {"mod", request.act}});
}

Record Gateway::run(const GatewayRequest& request) {
    require(request.readable, "common_game_proto");
    const ServerEnum::Request* row = rowOf(request.fields);
    const Command* command = row ? findCommand(row->act) : nullptr;
    if (!command) {
        serverLog("unknown command " + quoted(request.act) + " of the module " +
                  quoted(request.fields["mod"].view()));
        throw Refusal{"common_game_proto"};
    }

    // May be null: a command that needs nothing runs without an account, and one that needs only
    // an account may run before there is a role.
    Account* account = world_.accountById(request.uuid);
    const std::int64_t server = request.fields["channel"].integer();
    Seat* seat = nullptr;
    if (command->needs != Command::Nothing) {
        require(account, "common_game_token");
        require(server >= 1 && server <= world_.openServer, "serverNotOpen");
        const auto role = account->roles.find(server);
        if (role != account->roles.end()) seat = &role->second;
    }
    if (command->needs == Command::Role) require(seat, "KGameDBRole");

    // Stands in for the player when there is no seat, so that a Call can hold a reference in
    // either case.
    Player nobody(world_);
    Player& player = seat ? seat->player : nobody;
    // Runs before the command and before changesSince(), so whatever the features change here is
    // told in this same reply.
    if (seat && row->onlyAsks && row->act != "roleInfo") tellFeatures(&Feature::meanwhile, player);
    Call call{world_, account, server, player, request.fields, {}};
    command->run(call);

    Record reply{{"code", "success"},
                 {"mod", row->act},
                 {"serverTime", world_.now()},
                 {"serverData", dateText(world_.now())}};
    if (seat && !call.wholeState) add(reply, player.changesSince(seat->told));
    if (player.exists() && request.fields["taskRed"].boolean()) reply.set("taskRed", taskBlock(player));
    // Added last, so a block that the command wrote itself takes the place of a shared block with
    // the same name.
    add(reply, call.reply);
    // Must follow changesSince(), which compares with the old copy. A command that throws never
    // gets here, and its changes are not marked as told.
    if (seat) seat->told = player;
    return reply;
}

std::string asciiJson(const Value& value) {
    std::string result;
    auto escape = [&result](std::uint16_t unit) {
        char digits[8];
        std::snprintf(digits, sizeof digits, "\\u%04x", unit);
        result += digits;
    };
    for (const char32_t character : decodeUtf8(value.toJson())) {
        if (character < 0x80) {
            result += static_cast<char>(character);
        } else if (character < 0x10000) {
            escape(static_cast<std::uint16_t>(character));
        } else {
            escape(static_cast<std::uint16_t>(0xD800 + ((character - 0x10000) >> 10)));
            escape(static_cast<std::uint16_t>(0xDC00 + (character & 0x3FF)));
        }
    }
    return result;
}

}  // namespace server
