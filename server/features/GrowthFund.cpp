/*
 * Sells a fund once to players of sufficient VIP level and then pays diamonds for the levels they
 * reach. The purchase sets a flag in Fund that each later claim depends on, and all commands
 * answer with the same block.
 */
#include "server/Command.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

struct Fund {
    bool bought = false;
    Tiers claimed;
};

Record fundBlock(Player& player) {
    const Fund& fund = player.state<Fund>();
    return {{"isFunded", fund.bought}, {"fundAwardList", asStored(fund.claimed.list())}};
}

void tell(Call& call) {
    call.reply = fundBlock(call.player);
}

void buyFund(Call& call) {
    require(call.player.vip() >= call.world.tables.systemNumber(SystemRow::fundVip), "mall_buy_vip_none");
    // The exchange sets the flag and returns what it was, so a second purchase is refused before
    // the price is taken.
    require(!std::exchange(call.player.state<Fund>().bought, true), "mall_buy_object_max");
    call.player.spend(ClintEnum::diamond, call.world.tables.systemNumber(SystemRow::fundPrice));
    tell(call);
}

void getFundAward(Call& call) {
    const Value step = call.row("activeFund", call.number("fundId"));
    Fund& fund = call.player.state<Fund>();
    // A step for level 20 opens at 20, not at 19, and only with the fund bought. The claim comes
    // before the gain, so that a step it refuses pays no diamonds.
    fund.claimed.claim(call.player, step, fund.bought && call.player.level >= step["needLv"].integer());
    call.player.gain(ClintEnum::item, ClintEnum::diamond, step["diamond"].integer());
    tell(call);
}

void snapshot(Call& call) {
    call.reply.set("activeFund", fundBlock(call.player));
}

constexpr Command commands[] = {
    {"getActiveFundInfos", tell}, {"buyFund", buyFund}, {"getFundAward", getFundAward}};

}  // namespace

extern const Feature growthFundFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
