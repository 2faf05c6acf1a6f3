/*
 * Lets a player sign in once a day for a normal gift and once for a VIP one. The marks live in the
 * day's state, and signBlock turns them into the block that both the command and the snapshot
 * send.
 */
#include "server/Command.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

enum Kind { Normal, Vip };

struct SignedToday {
    bool done[2] = {};
};

std::int64_t dayOfMonth(World& world) {
    return daysBetween(monthStart(world.now()), world.now()) + 1;
}

Record signBlock(Player& player) {
    const std::int64_t day = dayOfMonth(player.world());
    const SignedToday& signs = player.today<SignedToday>();
    return {{"day", std::to_string(day)},
            {"month", dateText(player.world().now()).substr(5, 2)},
            {"daySign", signs.done[Normal] ? day : 0},
            {"vipDaySign", signs.done[Vip] ? day : 0}};
}

void receiveSign(Call& call) {
    Player& player = call.player;
    const std::int64_t kind = call.number("receivetype");
    // The kind indexes the two marks below, so it has to be checked first.
    require(kind == Normal || kind == Vip, badRequest);
    // The exchange tests and sets the mark in one step, so a repeated request finds true and is
    // refused before anything is given.
    require(!std::exchange(player.today<SignedToday>().done[kind], true), "kCopyScene_BoxDup");
    if (kind == Vip) {
        player.gainAll(rewardsOf(call.row("vip", player.vip())));
    } else {
        const Value gift = call.row("signIn", dayOfMonth(call.world));
        player.gain(ClintEnum::item, gift["toId"].integer(), gift["num"].integer());
    }
    call.reply = signBlock(player);
}

void snapshot(Call& call) {
    call.reply.set("singIn", signBlock(call.player));
}

constexpr Command commands[] = {{"receiveSign", receiveSign}};

}  // namespace

extern const Feature signInFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
