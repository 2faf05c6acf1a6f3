/*
 * Counts the days on which a player logged in and the days on which he paid, and lets him claim
 * gifts for reaching each number. Login days are collected in the player's state by noteLogin,
 * while recharge days are worked out from the payment log on each request. Both kinds of claim end
 * in the same helper, which compares the count with the table row. At midnight the outcome is
 * condensed into one flag, and sevenDaysAreOver reads only that flag.
 */
#include "server/features/SevenDays.h"

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Rewards.h"

namespace server {

namespace {

// The rewards for a number of days with a login, and for a number of days with a recharge.
struct SevenDays {
    std::set<std::int64_t> loginDays;  // their starts
    Tiers logins;
    Tiers recharges;
    bool areOver = false;
};

void noteLogin(Call& call) {
    // The set holds the start of each day, so a second login on the same day adds nothing.
    call.player.state<SevenDays>().loginDays.insert(dayStart(call.world.now()));
}

std::int64_t rechargeDays(Player& player) {
    std::set<std::int64_t> days;
    // Payments of one day fall together: three on one day and one two days later give 2.
    for (const DeedDone& payment : deedLog(player, Deed::payment)) days.insert(dayStart(payment.time));
    return std::ssize(days);
}

void tell(Call& call, std::int64_t days, const Tiers& claimed) {
    call.reply.set("days", std::to_string(days)).set("awardIdArr", asStored(claimed.list()));
}

void claim(Call& call, const std::string& table, std::int64_t days, Tiers& claimed) {
    const Value row = call.row(table, call.number("awardId"));
    claimed.claim(call.player, row, days >= row["day"].integer());
    tell(call, days, claimed);
}

void getLogins(Call& call) {
    noteLogin(call);
    const SevenDays& state = call.player.state<SevenDays>();
    tell(call, std::ssize(state.loginDays), state.logins);
}

void claimLogin(Call& call) {
    SevenDays& state = call.player.state<SevenDays>();
    // This adds no day itself, so today counts only once the snapshot or getLogins has noted it.
    claim(call, "activeSevenDayLogin", std::ssize(state.loginDays), state.logins);
}

void getRecharges(Call& call) {
    require(rechargeDays(call.player) > 0, "nullTodayPayInfo");
    tell(call, rechargeDays(call.player), call.player.state<SevenDays>().recharges);
}

void claimRecharge(Call& call) {
    claim(call, "activeSevenDayRecharge", rechargeDays(call.player),
          call.player.state<SevenDays>().recharges);
}

bool allTaken(World& world, const std::string& table, std::int64_t days, const Tiers& claimed) {
    for (const Value& gift : world.tables[table]) {
        // A gift beyond the days reached does not hold things up: with 2 days, an unclaimed gift
        // for day 3 is passed over, one for day 2 is not.
        if (gift["day"].integer() <= days && !claimed.has(gift["id"].integer())) return false;
    }
    return true;
}

// By day, since the client hears of it with the whole player alone.
void midnight(World& world, std::int64_t) {
    for (Player* player : world.players(allServers)) {
        SevenDays& state = player->state<SevenDays>();
        // Logins are measured against all 7 days, so a gift not yet earned still counts as open.
        // Recharges are measured against the days reached.
        state.areOver = allTaken(world, "activeSevenDayLogin", 7, state.logins) &&
                        allTaken(world, "activeSevenDayRecharge", rechargeDays(*player), state.recharges);
    }
}

void settle(World& world) {
    SevenDays& state = world.veteran().state<SevenDays>();
    state.loginDays = {dayStart(world.now(), -2), dayStart(world.now(), -1)};
    state.logins.mark(1);
}

constexpr Command commands[] = {{"getSevenDayLoginInfos", getLogins},
                                {"sevenDayLoginAward", claimLogin},
                                {"getSevenDayPayInfos", getRecharges},
                                {"sevenDayPayAward", claimRecharge}};

}  // namespace

bool sevenDaysAreOver(Player& player) {
    return player.state<SevenDays>().areOver;
}

extern const Feature sevenDaysFeature{
    .commands = commands, .snapshot = noteLogin, .settle = settle, .midnight = midnight};

}  // namespace server
