/*
 * Hands out two kinds of gifts and keeps a Tiers of those already claimed for each. Login gifts
 * are recorded against the activity, energy gifts against the player's day. A claim first charges
 * for lateness, then passes its condition to Tiers, and answers with the same block that the
 * snapshot carries.
 */
#include "server/Activity.h"
#include "server/Command.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"

// The daily login activity and the energy hand-out. In both, what was missed is made up for diamonds.
namespace server {

namespace {

struct Logins {
    Tiers claimed;
};

struct Meals {
    Tiers claimed;
};

Record loginBlock(Call& call) {
    const Activity login(call.world, "activeLogin");
    return login.shown().set(
        "activeLoginInfo",
        Record{{"tdDayNum", login.day}, {"dayAward", login.of<Logins>(call.player).claimed.list()}});
}

void getLogin(Call& call) {
    call.reply = loginBlock(call);
}

void claimLogin(Call& call) {
    const Activity login(call.world, "activeLogin");
    login.requireNamed(call);
    const Value gift = call.row("activeLogin", call.number("activeLoginId"));
    // On login day 5 the gift of day 3 costs its reSignCost, that of day 5 is free, and that of
    // day 6 fails the condition handed to claim.
    if (gift["dayNum"].integer() < login.day)
        call.player.spend(ClintEnum::diamond, gift["reSignCost"].integer());
    login.of<Logins>(call.player).claimed.claim(call.player, gift, gift["dayNum"].integer() <= login.day);
    // Only this entry is taken from the block, so whatever else login.shown() holds stays out of
    // the answer to a claim.
    call.reply.set("activeLoginInfo", loginBlock(call)["activeLoginInfo"]);
}

Record energyBlock(Player& player) {
    return {{"activeGetEnergyInfo", Record{{"dayAward", player.today<Meals>().claimed.list()}}}};
}

void claimEnergy(Call& call) {
    const Value meal = call.row("activeGetEnergy", call.number("activeGetEnergyId"));
    // Only whole hours count, and their two digits compare as text.
    const std::string now = dateText(call.world.now()).substr(11, 2);
    // With an EndTime hour of "14" the meal is still free at 14:59, as "14" is not greater than
    // "14", and costs diamonds from 15:00 on. Both sides need two digits, because "9" would sort
    // after "10".
    if (now > meal["EndTime"].view().substr(0, 2))
        call.player.spend(ClintEnum::diamond, meal["reSignCost"].integer());
    call.player.today<Meals>().claimed.claim(call.player, meal, now >= meal["startTime"].view().substr(0, 2));
    call.player.gain(ClintEnum::item, ClintEnum::energy, meal["energy"].integer());
    call.reply = energyBlock(call.player);
}

void snapshot(Call& call) {
    call.reply.set("activeLogin", asOwnReply(call, loginBlock))
        .set("activeGetEnergy", energyBlock(call.player));
}

constexpr Command commands[] = {{"getActiveLoginInfos", getLogin},
                                {"activeLoginAward", claimLogin},
                                {"activeGetEnergyAward", claimEnergy}};

}  // namespace

extern const Feature dailyGiftsFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
