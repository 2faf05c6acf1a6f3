/*
 * Runs the guilds: founding, joining, leaving, signing in, handling applications and buying from
 * the guild shop. Commands generally check their conditions, change the guild or the player, and
 * then put the client's new view into the reply, often through infoOf. Members are kept in the
 * guild itself, its entry rules and applicants in a Door attached to it, and the day's sign-ins in
 * a SignIns; whether somebody has signed in is kept with the player. Those who join an existing
 * guild pass through admit, and both the sign-in command and a resident's day end in build.
 */
#include <algorithm>
#include <set>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/Profile.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"
#include "src/enum/Unlock.h"

namespace server {

namespace {

// Names both the table that goods are looked up in and the shop that purchases are counted under,
// so buying and purchasesOf have to share it.
constexpr char shop[] = "familyShop";

// Of a guild. Applications and members go by the player's role id.
struct Door {
    // An open door admits at once, a closed one collects applicants. The level is asked for in
    // both cases.
    bool open = true;
    std::int64_t level = 1;
    // withdrawApplications clears a player from these sets when a guild is entered or founded, so
    // familyAudit can admit an applicant without asking whether they are still free.
    std::set<std::int64_t> applicants;
};

// Of a guild's day, and of a player's, who may change guilds and still signs in once.
struct SignIns {
    std::vector<Value> log;
};
struct Signed {
    bool done = false;
};

Value levelRow(World& world, const Guild& guild) {
    return world.tables["familyLv"].find(guild.level);
}

// Gives end() for a player who is not a member. Callers that got the guild through the player use
// the result directly; leaveFamily, where the client names the player, compares it with end()
// first. Adding or erasing members invalidates the iterator.
std::vector<Guild::Member>::iterator memberOf(Guild& guild, const Player& player) {
    return std::ranges::find(guild.members, player.key(), &Guild::Member::roleKey);
}

Guild& managedGuild(Call& call) {
    Guild& guild = ownGuild(call.player);
    // Every title except Ordinary may manage.
    require(memberOf(guild, call.player)->title != Guild::Ordinary, badRequest);
    return guild;
}

// What lists and the guild's own block have in common.
Record rowOf(World& world, Guild& guild) {
    const Door& door = guild.state<Door>();
    // The first member counts as the leader here, an order that admit keeps by appending and
    // leaveFamily by promoting. The member list must not be empty, since front() would then refer
    // to nothing.
    return {{"f_id", std::to_string(guild.id)},
            {"f_name", guild.name},
            {"f_level", std::to_string(guild.level)},
            {"role_name", world.player(guild.members.front().roleKey).name},
            {"cnt", guild.members.size()},
            {"upperLimit", levelRow(world, guild)["peopleNum"]},
            {"is_autojoin", door.open ? "1" : "0"},
            {"lv_limit", std::to_string(door.level)}};
}

// Absent for a player without a guild.
Value infoOf(Player& player) {
    Guild* guild = guildOf(player);
    if (!guild) return {};
    // The common row carries f_id as text; fId repeats it as a number. isZuzhang is 1 for any
    // title but Ordinary, so it marks managers and not just the leader.
    return rowOf(player.world(), *guild)
        .set("fId", guild->id)
        .set("f_exp", std::to_string(guild->exp))
        .set("notice", guild->notice)
        .set("isSigned", player.today<Signed>().done ? 1 : 0)
        .set("isZuzhang", memberOf(*guild, player)->title == Guild::Ordinary ? 0 : 1)
        .set("signinList", Value::list(guild->today<SignIns>().log));
}

Value membersOf(World& world, const Guild& guild) {
    std::vector<Value> rows;
    for (const Guild::Member& member : guild.members) {
        const Player& player = world.player(member.roleKey);
        rows.push_back(summaryOf(player)
                           .set("id", player.roleId)
                           .set("title", static_cast<int>(member.title))
                           .set("add_exp", member.contribution));
    }
    return asStored(Value::list(rows));
}

// The greatest first.
Value guildsOfServer(Call& call) {
    std::vector<Guild*> guilds;
    for (auto& [id, guild] : call.world.guilds()) {
        if (guild.server == call.server) guilds.push_back(&guild);
    }
    // Pairs compare by level first and by experience only between equal levels: level 3 with 10
    // experience comes before level 2 with 500. Guilds equal in both keep the order in which they
    // were collected.
    std::ranges::stable_sort(guilds, std::greater(),
                             [](const Guild* guild) { return std::pair(guild->level, guild->exp); });
    std::vector<Value> rows;
    for (Guild* guild : guilds) rows.push_back(rowOf(call.world, *guild));
    return Value::list(rows);
}

void withdrawApplications(const Player& player) {
    // Goes through the guilds of all servers. Erasing an id that is not in a set does nothing, so
    // it is fine to call this for a player who never applied.
    for (auto& [id, guild] : player.world().guilds()) guild.state<Door>().applicants.erase(player.roleId);
}

void admit(Guild& guild, Player& player) {
    // The limit comes from the guild's present level. With a peopleNum of 20, a guild of 19 takes
    // one more and a guild of 20 refuses.
    require(std::ssize(guild.members) < levelRow(player.world(), guild)["peopleNum"].integer(),
            "isMemberCeiling");
    guild.members.push_back({player.key()});
    withdrawApplications(player);
    sendMail(player, {.title = "50007", .text = "50008", .arguments = {guild.name}});
}

void build(Guild& guild, Player& player, std::int64_t kind) {
    World& world = player.world();
    const std::int64_t exp =
        world.tables.systemNumber(kind == 1 ? SystemRow::guildBuildExp : SystemRow::guildBigBuildExp);
    // The flag is set here but not tested; familySignin tests it before it takes any payment.
    player.today<Signed>().done = true;
    guild.today<SignIns>().log.push_back(Record{{"role_name", player.name}, {"signin_type", kind}});
    memberOf(guild, player)->contribution += exp;
    guild.exp += exp;
    // The row is that of the level before any rise, so it must be read before the level changes.
    const std::int64_t needed = levelRow(world, guild)["needExp"].integer();
    // At the last level there is no next row, and experience just goes on adding up. Otherwise one
    // call raises at most one level and keeps the rest: with 100 needed, 95 plus a gain of 10
    // leaves the guild one level higher with 5.
    if (guild.exp < needed || world.tables["familyLv"].find(guild.level + 1).isAbsent()) return;
    guild.exp -= needed;
    ++guild.level;
}

void getFamilyInfo(Call& call) {
    call.reply.set("familyInfo", infoOf(call.player)).set("familyGoods", purchasesOf(call.player, shop));
}

void getFamilyList(Call& call) {
    call.reply.set("familyList", guildsOfServer(call));
}

void getFamilyRanking(Call& call) {
    call.reply.set("familyRanking", guildsOfServer(call));
}

void getMemberList(Call& call) {
    call.reply.set("memberList", membersOf(call.world, ownGuild(call.player)));
}

void requireFree(Call& call) {
    require(!guildOf(call.player), badRequest);
    require(call.player.level >= call.world.tables.unlockLevel(Unlock::guild), "role_common_level");
}

void createFamily(Call& call) {
    const std::string name = call.text("fName");
    requireFree(call);
    // Refuses names that are empty or consist of spaces only. The limit of 60 counts bytes, so
    // characters that take several bytes in UTF-8 use it up faster.
    require(name.find_first_not_of(' ') != name.npos && name.size() <= 60, "role_create_name_valid");
    // A name has to be unique within its server only.
    for (const auto& [id, guild] : call.world.guilds())
        require(guild.server != call.server || guild.name != name, "role_create_name_used");
    call.player.spend(ClintEnum::diamond, call.world.tables.systemNumber(SystemRow::guildCreatePrice));
    withdrawApplications(call.player);
    foundGuild(call.player, name);
}

void joinFamily(Call& call) {
    const auto found = call.world.guilds().find(call.digits("fId"));
    // A guild of another server is refused just like one that does not exist.
    require(found != call.world.guilds().end() && found->second.server == call.server, badRequest);
    requireFree(call);
    Door& door = found->second.state<Door>();
    require(call.player.level >= door.level, "role_common_level");
    if (door.open)
        admit(found->second, call.player);
    else
        door.applicants.insert(call.player.roleId);
    // After a mere application the player still has no guild, so infoOf gives an absent value.
    call.reply.set("familyInfo", infoOf(call.player));
}

// Anybody may go; managers remove those of a lower title. The next in line follows a leader, and a
// guild ends with its last member.
void leaveFamily(Call& call) {
    Guild& guild = ownGuild(call.player);
    const Player* leaver = call.world.findById(call.digits("memberId"));
    require(leaver, badRequest);
    const auto place = memberOf(guild, *leaver);
    require(place != guild.members.end(), badRequest);
    // Players may always remove themselves. For others the title must be strictly lower, so two
    // members of equal title cannot remove each other.
    require(leaver == &call.player || place->title < memberOf(guild, call.player)->title, badRequest);
    guild.members.erase(place);
    // If the leader left, the next member moves to the front and is promoted; if somebody else
    // left, the front member only gets the same title again.
    if (!guild.members.empty()) guild.members.front().title = Guild::Leader;
    call.reply.set("memberList", membersOf(call.world, guild)).set("familyInfo", infoOf(call.player));
    // Erased last, because the reply above still reads the guild. The id is copied first, since a
    // reference to it would point into the very entry that is being destroyed.
    if (guild.members.empty()) call.world.guilds().erase(std::int64_t{guild.id});
}

void familySignin(Call& call) {
    const std::int64_t kind = call.number("signinType");
    require(kind == 1 || kind == 2, badRequest);
    Guild& guild = ownGuild(call.player);
    require(!call.player.today<Signed>().done, "isSignedIn");
    // Only the second kind costs anything. It is paid before the rewards are given, so the rewards
    // cannot help to pay for it.
    if (kind == 2) spendAll(call.player, call.world.tables.systemList(SystemRow::guildBigBuildCost));
    const int reward = kind == 1 ? SystemRow::guildBuildReward : SystemRow::guildBigBuildReward;
    call.player.gainAll(itemRewards(call.world.tables.systemList(reward)));
    build(guild, call.player, kind);
    countDeed(call.player, Deed::guildSignIn);
    call.reply.set("familyInfo", infoOf(call.player));
}

void updFamilyNotice(Call& call) {
    managedGuild(call).notice = call.text("notice");
    call.reply.set("familyInfo", infoOf(call.player));
}

void updFamilyConfig(Call& call) {
    Door& door = managedGuild(call).state<Door>();
    // Any number other than 1 closes the door. Applicants already waiting stay in the set
    // whichever way it is switched.
    door.open = call.number("newAutoJoin") == 1;
    door.level = call.number("newLvLimit");
    call.reply.set("familyInfo", infoOf(call.player));
}

void getApplyList(Call& call) {
    std::vector<Value> rows;
    for (const std::int64_t id : managedGuild(call).state<Door>().applicants)
        rows.push_back(summaryOf(*call.world.findById(id)).set("id", id));
    call.reply.set("applyList", asStored(Value::list(rows)));
}

void familyAudit(Call& call) {
    Guild& guild = managedGuild(call);
    const std::int64_t id = call.digits("applyId");
    // The erase is also the check: it gives 0 for somebody who did not apply. The application is
    // used up whether it is allowed or turned down, and getApplyList then replies with those who
    // remain.
    require(guild.state<Door>().applicants.erase(id) == 1, badRequest);
    if (call.flag("isAllow")) admit(guild, *call.world.findById(id));
    getApplyList(call);
}

void getRoleDataByMdId(Call& call) {
    const Player& member = call.world.player(call.text("roleId"), call.id("roleChannel"));
    Record team;
    Record heroes;
    int position = 0;
    for (const std::int64_t uid : member.team) {
        team.set("position" + std::to_string(++position), uid);
        // An empty position is still sent, as 0, but has no hero to look up; at() would throw for
        // it.
        if (uid == 0) continue;
        const Hero& hero = member.heroes.at(uid);
        heroes.set(std::to_string(uid), Record{{"card_Id", hero.card}, {"cardTupo", hero.evolution}});
    }
    const Record role{{"roleName", member.name},
                      {"level", member.level},
                      {"honor", member.power()},
                      {"roleID", std::to_string(member.roleId)}};
    call.reply.set("roleData",
                   Record{{"vip", member.vip()}, {"rD", role}, {"bD", team}, {"rC", mapBlock(heroes)}});
}

void buyFamilyGoods(Call& call) {
    ownGuild(call.player);
    const Value row = call.row(shop, call.number("goodsID"));
    buyGoods(call.player, shop, row, call.number("buyNum"));
    call.reply.set("familyShop", Record{{row["id"].text(), boughtOfLimit(call.player, shop, row)}});
}

void snapshot(Call& call) {
    if (!guildOf(call.player)) return;
    call.reply.set("family", Record{{"familyInfo", infoOf(call.player)}})
        .set("familyGoods", purchasesOf(call.player, shop));
}

// The veteran's guild has a door, and those who are old enough and in no other wait before it.
void settle(World& world) {
    Door& door = ownGuild(world.veteran()).state<Door>();
    // With the door closed, the residents added below wait for a manager's decision.
    door.open = false;
    door.level = world.tables.unlockLevel(Unlock::guild);
    for (const Player* resident : world.residents(homeServer)) {
        if (!guildOf(*resident) && resident->level >= door.level) door.applicants.insert(resident->roleId);
    }
}

void spendDay(Player& resident) {
    Guild* guild = guildOf(resident);
    // Residents whose level is divisible by 4 skip the day, and from level 56 on the rest build
    // the big way: level 55 builds with kind 1, 56 not at all, 57 with kind 2. Going straight to
    // build leaves out the cost and the item rewards of familySignin.
    if (guild && resident.level % 4 != 0) build(*guild, resident, resident.level > 55 ? 2 : 1);
}

constexpr Command commands[] = {
    {"getFamilyInfo", getFamilyInfo},       {"getFamilyList", getFamilyList},
    {"getFamilyRanking", getFamilyRanking}, {"getMemberList", getMemberList},
    {"createFamily", createFamily},         {"joinFamily", joinFamily},
    {"leaveFamily", leaveFamily},           {"familySignin", familySignin},
    {"updFamilyNotice", updFamilyNotice},   {"updFamilyConfig", updFamilyConfig},
    {"getApplyList", getApplyList},         {"familyAudit", familyAudit},
    {"buyFamilyGoods", buyFamilyGoods},     {"getRoleDataByMdId", getRoleDataByMdId}};

}  // namespace

extern const Feature guildsFeature{
    .commands = commands, .snapshot = snapshot, .settle = settle, .spendDay = spendDay};

}  // namespace server
