#include "server/Command.h"
#include "server/Mailbox.h"

namespace server {

namespace {

Record mailBlock(Player& player) {
    std::vector<Value> rows;
    for (const Mail& mail : player.state<Mailbox>().mails) rows.push_back(mail.record());
    return {{"sysRoleMail", Value::list(rows)}};
}

void getMailData(Call& call) {
    call.reply = mailBlock(call.player);
}

void snapshot(Call& call) {
    call.reply.set("mail", mailBlock(call.player));
}

constexpr Command commands[] = {{"getMailData", getMailData}};

}  // namespace

extern const Feature mailFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
