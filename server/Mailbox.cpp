#include "server/Mailbox.h"

#include "server/World.h"

namespace server {

Value Mail::record() const {
    std::vector<Value> content = {text};
    content.insert(content.end(), arguments.begin(), arguments.end());
    Record attached;
    for (const Value& reward : rewards.decoded()) {
        const std::string thing = reward.entry(2).text();
        const std::int64_t count = attached[thing]["num"].integer() + reward.entry(3).integer(1);
        attached.set(thing, Record{{"type", reward.entry(1)}, {"num", count}});
    }
    return Record{{"mailID", id},
                  {"isRead", read ? 1 : 0},
                  {"newMail", 1},
                  {"postTime", time},
                  {"objs", mapBlock(attached)},
                  {"text", Value(Record{{"title", title}, {"content", Value::list(content)}}).toJson()}};
}

void sendMail(Player& player, Mail mail) {
    Mailbox& box = player.state<Mailbox>();
    mail.id = ++box.lastId;
    mail.time = player.world().now();
    box.mails.push_back(std::move(mail));
}

}  // namespace server
