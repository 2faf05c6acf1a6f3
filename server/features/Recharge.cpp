#include "server/features/Recharge.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>
#include <string>
#include <vector>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Rewards.h"
#include "server/features/Tasks.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

struct Payments {
    std::int64_t count = 0;
    std::set<std::string> open;
    std::set<std::int64_t> bought;                   // packs whose first-purchase bonus was given
    std::map<std::string, std::int64_t> monthCards;  // "1" the month card, "2" the super one, to its end
};

// The offer of the ky channels: each tier in turn takes one payment of at least its amount.
struct TierOffer {
    static constexpr std::int64_t first = 10001;
    static constexpr std::int64_t last = 10005;

    std::int64_t tier = first;
    bool finished = false;
    std::multiset<double> unused;  // the money of the payments that no tier has taken
};

// All that a payment changes, but for the diamonds that it brings.
void notePayment(Player& player, const Value& pack) {
    player.state<Payments>().bought.insert(pack["id"].integer());
    player.state<TierOffer>().unused.insert(pack["money"].number());
    player.totalPay += pack["num"].integer();
    countDeed(player, Deed::payment, pack["num"].integer());
    if (player.firstPayState == 0) player.firstPayState = 1;
}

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

// Which packs have given their first-purchase bonus, and the daily tasks, to which a month card adds.
// The diamonds of a payment need no word here: they come with the shared blocks.
void tellPacks(Call& call) {
    Record given;
    for (const Value& pack : call.world.tables["recharge"]) {
        given.set(pack["id"].text(), call.player.state<Payments>().bought.contains(pack["id"].integer()));
    }
    call.reply.set("sendStatusArr", mapBlock(given)).set("taskRed", taskBlock(call.player));
    tellMonthCards(call);
}

void claimFirstGift(Call& call) {
    require(call.player.firstPayState != 0, "notMeetAwardRequire");
    require(call.player.firstPayState == 1, badRequest);
    call.player.firstPayState = 2;
    call.player.gainAll(call.world.tables.systemList(SystemRow::firstPayGift));
}

Record tierRecord(Player& player) {
    const TierOffer& offer = player.state<TierOffer>();
    const double amount = player.tables()["activeContinuityFirstPay"].find(offer.tier)["payNum"].number();
    const bool paid = offer.unused.lower_bound(amount) != offer.unused.end();
    return {{"first_id", std::to_string(offer.tier)}, {"state", offer.finished ? "2" : paid ? "1" : "0"}};
}

void tellTier(Call& call) {
    call.reply.set("info", tierRecord(call.player));
}

void claimTier(Call& call) {
    TierOffer& offer = call.player.state<TierOffer>();
    const Value tier = call.row("activeContinuityFirstPay", offer.tier);
    const auto payment = offer.unused.lower_bound(tier["payNum"].number());
    require(!offer.finished, badRequest);
    require(payment != offer.unused.end(), "notMeetAwardRequire");
    offer.unused.erase(payment);
    offer.finished = offer.tier == TierOffer::last;
    if (!offer.finished) ++offer.tier;
    call.player.gainAll(rewardsOf(tier));
    call.reply.set("newState", tierRecord(call.player));
}

// The veteran has just bought the two smallest packs, and has not fetched the gifts for them yet.
void settle(World& world) {
    for (std::int64_t pack : {3, 4}) notePayment(world.veteran(), world.tables["recharge"].find(pack));
}

void snapshot(Call& call) {
    call.reply.set("vip", std::to_string(call.player.vip()))
        .set("totalPay", call.player.totalPay)
        .set("firstPayState", call.player.firstPayState)
        .set("kyFirstPay", Record{{"info", tierRecord(call.player)}});
    tellMonthCards(call);
}

constexpr Command commands[] = {{"createPaySn", createPaySn},        {"getRechargeResult", tellPacks},
                                {"getRoleDiamond", tellPacks},       {"firstPayAward", claimFirstGift},
                                {"getContinuityFirstPay", tellTier}, {"awdContinuityFirstPay", claimTier}};

}  // namespace

extern const Feature rechargeFeature{.commands = commands, .snapshot = snapshot, .settle = settle};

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
    // Month cards promise no bonus.
    const bool first = !payments.bought.contains(pack["id"].integer()) && pack["monthCard"].integer() != 1;
    const std::int64_t diamonds = pack["num"].integer();
    player.diamond += first ? std::max(diamonds, pack["additionalNum"].integer()) : diamonds;
    notePayment(player, pack);
    int card = 0;
    for (const Value& row : world.tables["recharge"]) {
        if (row["monthCard"].integer() != 1) continue;
        ++card;
        if (!row["id"].sameId(pack["id"])) continue;
        // A card that still runs keeps its days.
        std::int64_t& end = payments.monthCards[std::to_string(card)];
        end = std::max(end, world.now()) + pack["mcDay"].integer(30) * 86400;
    }
    return true;
}

std::int64_t monthCardEnd(Player& player, int card) {
    const auto& cards = player.state<Payments>().monthCards;
    const auto held = cards.find(std::to_string(card));
    return held == cards.end() ? 0 : held->second;
}

}  // namespace server
