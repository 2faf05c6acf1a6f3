/*
 * Puts mails into a player's mailbox and shapes them for the client. Rank rewards pick their tier
 * first and then go through sendMail() as well, which gives out the ids.
 */
#include "server/Mailbox.h"

#include <algorithm>

#include "server/Rewards.h"
#include "server/World.h"

namespace server {

Value Mail::record() const {
    std::vector<Value> content = {text};
    content.insert(content.end(), arguments.begin(), arguments.end());
    Record attached;
    // Rewards with the same id are added up, as "objs" has one entry for each id: counts of 10 and
    // 3 become 13.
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
    if (mail.time == 0) mail.time = player.world().now();
    box.mails.push_back(std::move(mail));
}

void mailRankReward(Player& player, const Table& tiers, std::int64_t rank, std::int64_t score, Mail mail) {
    if (player.resident) return;
    for (const Value& tier : tiers) {
        // The larger bound is the lowest rank served. With tiers down to 1, 3 and 10, rank 2 gets
        // the second, so the tiers must stand best first.
        const std::int64_t last = std::max(tier["rankMin"].integer(), tier["rankMax"].integer());
        if (rank > last || score < tier["costMin"].integer()) continue;
        mail.rewards = rewardsOf(tier);
        return sendMail(player, std::move(mail));
    }
}

}  // namespace server
