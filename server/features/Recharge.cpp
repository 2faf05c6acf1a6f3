#include "server/features/Recharge.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>
#include <string>
#include <vector>

#include "server/Command.h"
#include "server/Deeds.h"

namespace server {

namespace {

struct Payments {
    std::int64_t count = 0;
    std::set<std::string> open;
    std::set<std::int64_t> bought;                   // packs whose first-purchase bonus was given
    std::map<std::string, std::int64_t> monthCards;  // "1" the month card, "2" the super one, to its end
};

void createPaySn(Call& call) {
    Payments& payments = call.player.state<Payments>();
    const std::string number = std::to_string(call.player.roleId) + "-" + std::to_string(++payments.count);
    payments.open.insert(number);
    call.reply.set("paySn", number);
}

void tellMonthCards(Call& call) {
    Record cards;
    for (const auto& [card, end] : call.player.state<Payments>().monthCards) {
        if (end > call.world.now()) cards.set(card, end);
    }
    call.reply.set("mcExpireTime", mapBlock(cards));
}

// Which packs have given their first-purchase bonus. The diamonds of a payment need no word
// here: they come with the shared blocks.
void tellPacks(Call& call) {
    Record given;
    for (const Value& pack : call.world.tables["recharge"]) {
        given.set(pack["id"].text(), call.player.state<Payments>().bought.contains(pack["id"].integer()));
    }
    call.reply.set("sendStatusArr", mapBlock(given));
    tellMonthCards(call);
}

void snapshot(Call& call) {
    call.reply.set("vip", std::to_string(call.player.vip()))
        .set("totalPay", call.player.totalPay)
        .set("firstPayState", call.player.firstPayState)
        .set("kyFirstPay", Record{{"info", Record{{"first_id", "10001"}, {"state", "0"}}}});
    tellMonthCards(call);
}

constexpr Command commands[] = {
    {"createPaySn", createPaySn}, {"getRechargeResult", tellPacks}, {"getRoleDiamond", tellPacks}};

}  // namespace

extern const Feature rechargeFeature{commands, snapshot};

bool creditPayment(World& world, std::string_view extraData) {
    std::vector<std::string> parts;
    std::istringstream joined{std::string(extraData)};
    for (std::string part; std::getline(joined, part, '!');) parts.push_back(part);
    if (parts.size() < 5) return false;
    Player* payer = world.findById(Value(parts[2]).integer());
    const Value pack = world.tables["recharge"].find(std::string_view(parts[4]));
    if (!payer || pack.isAbsent() || payer->state<Payments>().open.erase(parts[3]) == 0) return false;

    Player& player = *payer;
    Payments& payments = player.state<Payments>();
    const bool first = payments.bought.insert(pack["id"].integer()).second;
    const std::int64_t diamonds = pack["num"].integer();
    player.diamond += first ? std::max(diamonds, pack["additionalNum"].integer()) : diamonds;
    player.totalPay += diamonds;
    countDeed(player, Deed::payment, diamonds);
    if (player.firstPayState == 0) player.firstPayState = 1;
    int card = 0;
    for (const Value& row : world.tables["recharge"]) {
        if (row["monthCard"].integer() != 1) continue;
        ++card;
        if (!row["id"].sameId(pack["id"])) continue;
        payments.monthCards[std::to_string(card)] = world.now() + pack["mcDay"].integer(30) * 86400;
    }
    return true;
}

std::int64_t monthCardEnd(Player& player, int card) {
    const auto& cards = player.state<Payments>().monthCards;
    const auto held = cards.find(std::to_string(card));
    return held == cards.end() ? 0 : held->second;
}

}  // namespace server
