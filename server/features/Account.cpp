#include "engine/data/Digest.h"
#include "server/Command.h"

namespace server {

namespace {

void registerAccount(Call& call) {
    const std::string name = call.fields["aname"].text();
    const std::string password = call.fields["passwd"].text();
    require(!name.empty(), "player_register_name");
    require(!password.empty(), "player_register_passwd");
    Account* known = call.world.accountByName(name, false);
    require(!known || known->password.empty(), "player_register_name_dup");
    Account& account = known ? *known : call.world.addAccount(name, false);
    account.password = sha256(account.uuid + password);
}

// A channel has already asked its player for a password, and its players need not register.
Account& channelAccount(World& world, const std::string& uid) {
    // The veteran is the same by either road, since only a channel's build can pay.
    Account* account = uid == "veteran" ? world.accountByName(uid, false) : nullptr;
    if (!account) account = world.accountByName(uid, true);
    return account ? *account : world.addAccount(uid, true);
}

Account& developerAccount(World& world, const Value& fields) {
    Account* account = world.accountByName(fields["aname"].text(), false);
    require(account, "player_login_not_found");
    // The server knows no password of its own: the veteran's is the first that it is given.
    if (account->password.empty()) account->password = sha256(account->uuid + fields["passwd"].text());
    // The password comes as a text to "register" and as a number to "Login".
    require(account->password == sha256(account->uuid + fields["passwd"].text()), "player_login_Name");
    return *account;
}

void login(Call& call) {
    const std::string uid = call.fields["uid"].text();
    const Account& account =
        uid.empty() ? developerAccount(call.world, call.fields) : channelAccount(call.world, uid);

    Record roles;
    std::int64_t lastServer = 1;
    std::int64_t lastTime = -1;
    for (const auto& [server, seat] : account.roles) {
        roles.set(std::to_string(server), Record{{"lastLgTime", std::to_string(seat.player.lastLogin)}});
        if (seat.player.lastLogin > lastTime) {
            lastTime = seat.player.lastLogin;
            lastServer = server;
        }
    }
    call.reply.set("data", Record{{"accountDB", Record{{"aUUID", account.uuid},
                                                       {"channel", lastServer},
                                                       {"name", account.name},
                                                       {"role_list", mapBlock(roles)}}}});
}

constexpr Command commands[] = {
    {"register", registerAccount, Command::Nothing},
    {"login", login, Command::Nothing},
};

}  // namespace

extern const Feature accountFeature{.commands = commands};

}  // namespace server
