/*
 * Keeps friendships, applications and the daily energy gifts between friends. An application is
 * stored with the player who receives it, and agreeing to it moves it into the friends of both
 * sides. A gift is noted in the sender's day and waits with the receiver until he collects it as
 * energy. Players do this by commands, while residents answer applications and send their gifts in
 * spendDay.
 */
#include <algorithm>
#include <set>
#include <utility>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Profile.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

constexpr std::int64_t giftEnergy = 2;
constexpr std::size_t suggestions = 6;

using RoleKeys = std::set<std::string>;

// Of a player.
struct Circle {
    // Mutual: befriend and delFriend change both players together, and delFriend refuses if either
    // side lacks the other.
    RoleKeys friends;
    RoleKeys applicants;
    // Holds the keys of the senders. As it is a set, gifts that one friend sends on two days count
    // once if they are not collected in between.
    RoleKeys giftsWaiting;
};

// Of a player's day.
struct Gifts {
    // Kept with the day, so that the same friend can be given to again on the next.
    RoleKeys sent;
};

Value listOf(const RoleKeys& keys) {
    return Value::list({keys.begin(), keys.end()});
}

// "hours:minutes:seconds". Residents never sign in, so theirs is made up.
std::string timeAway(const Player& player) {
    // The made-up time depends on the level alone, so it stays the same from one request to the
    // next. Level 10 gives 10 * 10 * 97 = 9700 seconds, shown as "2:41:40", and the remainder
    // keeps it below 60 hours. The parts are not padded with zeros.
    const std::int64_t seconds = player.resident
                                     ? player.level * player.level * 97 % (60 * hour)
                                     : player.world().now() - std::max(player.lastLogin, player.created);
    return std::to_string(seconds / hour) + ":" + std::to_string(seconds % hour / minute) + ":" +
           std::to_string(seconds % minute);
}

// Without withTime the timeDiff field is still there, but holds an empty Value.
Value recordsOf(World& world, const RoleKeys& keys, bool withTime) {
    std::vector<Player*> players;
    for (const std::string& key : keys) players.push_back(&world.player(key));
    Record records;
    for (const auto& [player, level] : ranked(players, &Player::level)) {
        records.set(player->key(), Record{{"roleId", player->roleId},
                                          {"roleName", player->name},
                                          {"level", level},
                                          {"spirit", player->avatar},
                                          {"medal", player->frame},
                                          {"timeDiff", withTime ? Value(timeAway(*player)) : Value()}});
    }
    return mapBlock(records);
}

Record friendData(Player& player) {
    const Circle& circle = player.state<Circle>();
    return {{"hots", recordsOf(player.world(), circle.friends, true)},
            {"mpDB",
             Record{{"mpRecv", listOf(circle.giftsWaiting)}, {"mpSend", listOf(player.today<Gifts>().sent)}}},
            {"chaxun", listOf(circle.applicants)}};
}

// Requests name a player of the own game server by the account alone.
Player& byAccount(Call& call, const std::string& account) {
    return call.world.player(account, call.server);
}

// With a limit of 50, a player with 49 friends has room and one with 50 has none.
bool hasRoom(Player& player) {
    return std::ssize(player.state<Circle>().friends) < player.tables().systemNumber(SystemRow::friendLimit);
}

// Both sides are checked before either is changed, so a refusal leaves no one-sided friendship.
// Applications are erased in both directions, which also settles the case where each had asked the
// other.
void befriend(Player& player, Player& other) {
    require(hasRoom(player), "kFriend_AgreeFriendMax");
    require(hasRoom(other), "kFriend_AgreeTargetMax");
    for (const auto& [one, two] : {std::pair(&player, &other), {&other, &player}}) {
        one->state<Circle>().friends.insert(two->key());
        one->state<Circle>().applicants.erase(two->key());
    }
}

// False when the friend has had today's gift.
bool sendGift(Player& player, Player& to) {
    // The insert is both check and record: it reports false when the key was there already, and
    // then neither a gift nor a deed is counted.
    if (!player.today<Gifts>().sent.insert(to.key()).second) return false;
    to.state<Circle>().giftsWaiting.insert(player.key());
    countDeed(player, Deed::friendGift);
    return true;
}

void queryFriend(Call& call) {
    call.reply.set("data", friendData(call.player));
}

void queryAskDB(Call& call) {
    call.reply.set("data",
                   Record{{"hots", recordsOf(call.world, call.player.state<Circle>().applicants, false)}});
}

void getRecommend(Call& call) {
    std::vector<Player*> strangers = call.world.players(call.server);
    std::erase_if(strangers, [&](const Player* other) {
        return other == &call.player || call.player.state<Circle>().friends.contains(other->key());
    });
    std::vector<Value> rows;
    // With fewer than six strangers, the loop ends when the list runs dry.
    while (rows.size() < suggestions && !strangers.empty())
        rows.push_back(summaryOf(*call.world.takeAny(strangers)));
    call.reply.set("recommendList", asStored(Value::list(rows)));
}

void askForFriend(Call& call) {
    // Here targetID holds the name of the player, while takeApplicant reads an account from the
    // field of the same name.
    Player* other = call.world.findByName(call.server, call.text("targetID"));
    require(other, "player_login_not_found");
    require(other != &call.player, badRequest);
    // The client hears of a new friend only when it asks for the list.
    if (!other->state<Circle>().friends.contains(call.player.key()))
        other->state<Circle>().applicants.insert(call.player.key());
}

// Checks and removes the application in one step, so agreeing and refusing both use it up and
// neither works for someone who never applied.
Player& takeApplicant(Call& call) {
    Player& applicant = byAccount(call, call.text("targetID"));
    require(call.player.state<Circle>().applicants.erase(applicant.key()) == 1, badRequest);
    return applicant;
}

void agreeAskFor(Call& call) {
    befriend(call.player, takeApplicant(call));
}

void fefuseAskFor(Call& call) {
    takeApplicant(call);
}

void delFriend(Call& call) {
    // This request names the server as well as the account, so byAccount is not used.
    Player& other = call.world.player(call.text("friendID"), call.id("friendChannel"));
    for (const auto& [one, two] : {std::pair(&call.player, &other), {&other, &call.player}}) {
        require(one->state<Circle>().friends.erase(two->key()) == 1, badRequest);
        // A gift that was not collected before the friendship ended is lost, on both sides.
        one->state<Circle>().giftsWaiting.erase(two->key());
    }
}

void sendMP(Call& call) {
    Player& other = byAccount(call, call.text("friendID"));
    require(call.player.state<Circle>().friends.contains(other.key()), badRequest);
    require(sendGift(call.player, other), "activeTurnTable_NumNotEnough");
    call.reply.set("data", Record{{"friendID", other.key()}});
}

void onekeysendMP(Call& call) {
    // Friends who have had today's gift are skipped, since the result of sendGift is ignored here.
    for (const std::string& key : call.player.state<Circle>().friends)
        sendGift(call.player, call.world.player(key));
}

void recvMp(Call& call) {
    RoleKeys& waiting = call.player.state<Circle>().giftsWaiting;
    for (const Value& account : call.list("friendArr")) {
        // Each key is erased as it is paid, so an account that is listed twice is refused the
        // second time.
        require(waiting.erase(byAccount(call, account.text()).key()) == 1, badRequest);
        call.player.gain(ClintEnum::item, ClintEnum::energy, giftEnergy);
    }
    call.reply.set("data", Record{{"mpRecv", listOf(waiting)}});
}

void onekeyRecvMP(Call& call) {
    RoleKeys& waiting = call.player.state<Circle>().giftsWaiting;
    require(!waiting.empty(), badRequest);
    // Three waiting gifts give 6 energy. The count is needed here, so the set is cleared only
    // afterwards.
    call.player.gain(ClintEnum::item, ClintEnum::energy, giftEnergy * std::ssize(waiting));
    waiting.clear();
}

void snapshot(Call& call) {
    call.reply.set("friend", Record{{"data", friendData(call.player)}});
}

// The veteran is friends with his guild, and the youngest would like to be his.
void settle(World& world) {
    Player& veteran = world.veteran();
    for (Player* resident : world.residents(homeServer)) {
        // The level matters only for those outside the guild. befriend refuses when a side is
        // full, so the guild must fit into the veteran's friend limit.
        if (guildOf(*resident) == guildOf(veteran))
            befriend(veteran, *resident);
        else if (resident->level < 12)
            veteran.state<Circle>().applicants.insert(resident->key());
    }
}

// Residents answer overnight, when the client fetches the whole player anew.
void spendDay(Player& resident) {
    // The set is emptied first and a detached copy is walked, because befriend erases from the
    // applicants and would otherwise disturb the loop. Whoever finds no room is dropped and has to
    // ask again.
    for (const std::string& key : std::exchange(resident.state<Circle>().applicants, {})) {
        Player& applicant = resident.world().player(key);
        // Room is tested beforehand, as a refusal thrown by befriend would end the whole loop.
        if (hasRoom(resident) && hasRoom(applicant)) befriend(resident, applicant);
    }
    // Only residents of an even level send gifts.
    if (resident.level % 2 != 0) return;
    for (const std::string& key : resident.state<Circle>().friends)
        sendGift(resident, resident.world().player(key));
}

constexpr Command commands[] = {{"queryFriend", queryFriend},   {"queryAskDB", queryAskDB},
                                {"getRecommend", getRecommend}, {"askForFriend", askForFriend},
                                {"agreeAskFor", agreeAskFor},   {"fefuseAskFor", fefuseAskFor},
                                {"delFriend", delFriend},       {"sendMP", sendMP},
                                {"onekeysendMP", onekeysendMP}, {"recvMp", recvMp},
                                {"onekeyRecvMP", onekeyRecvMP}};

}  // namespace

extern const Feature friendsFeature{
    .commands = commands, .snapshot = snapshot, .settle = settle, .spendDay = spendDay};

}  // namespace server
