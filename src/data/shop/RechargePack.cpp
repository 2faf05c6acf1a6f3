/*
 * Turns rows of the recharge table into packs ready for display, with amount and currency chosen
 * by channel and the bonus line by firstPayModeData. The packs are copies, so a newly given bonus
 * shows after the next call of all.
 */
#include "src/data/shop/RechargePack.h"

#include "src/common/ChannelGroup.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/enum/text/VipText.h"

namespace {

constexpr int mostPacks = 100;

std::string bonusLineOf(const Value& row) {
    if (LuaUtil::IS_CHECK) return {};
    bool given = firstPayModeData.firstPayDouble.contains(row["id"].integer());
    if (channelGroup() != "ky") return given ? "" : text(Text::firstPurchaseDoubled);
    if (!given) return text(Text::firstPurchaseBonus);
    // Once the first bonus is gone, this names the surplus alone: an additionalNum of 110 over a
    // num of 100 gives 10.
    return text(Text::extraDiamonds, row["additionalNum"].integer() - row["num"].integer());
}

}  // namespace

std::vector<RechargePack> RechargePack::all() {
    const bool inDollars = channelGroup() == "qn";
    std::vector<RechargePack> packs;
    for (int id = 1; id <= mostPacks; ++id) {
        Value row = tableRow("recharge", id);
        // The ids must run without a gap, since the first missing row ends the list.
        if (row.isAbsent()) break;
        RechargePack& pack = packs.emplace_back();
        pack.id = id;
        pack.icon = row["icon"].text();
        pack.diamonds = row[inDollars ? "num_qn" : "num"].integer();
        pack.price = inDollars ? "$" + row["moneyDollar_qn"].text() : "¥" + row["money"].text();
        // A month card leaves bonusLine empty, so a pack has either card data or a line about the
        // first purchase.
        if (row["monthCard"].integer() == 1) {
            pack.monthCard = {row["mcDay"].integer(), row["mcNum"].integer()};
        } else {
            pack.bonusLine = bonusLineOf(row);
        }
    }
    return packs;
}
