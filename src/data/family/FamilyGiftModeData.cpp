/*
 * Holds the guild's wishes and what waits to be collected of the player's own, and decides which
 * wishes take a donation. The two arrive under separate keys and are stored apart until myWish
 * joins them. The rule for a wish is looked up through the rarity of its fragment.
 */
#include "src/data/family/FamilyGiftModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"

FamilyGiftModeData familyGiftModeData;

double FamilyGiftModeData::Rule::progress(const Wish& wish) const {
    // A target of 0 or less counts as full, which also avoids the division by zero. With a target
    // of 4, 3 received give 0.75, and 5 are held at 1.
    return target > 0 ? std::clamp(static_cast<double>(wish.total_num) / target, 0.0, 1.0) : 1;
}

void FamilyGiftModeData::join() {
    using Gifts = FamilyGiftModeData;
    models.add("FamilyGiftModeData", familyGiftModeData)
        .reply("sendWish donate",
               [](Gifts& gifts, const Value& reply) { gifts.takeWishes(reply["wishList"]); })
        .reply("getWishlist",
               [](Gifts& gifts, const Value& reply) {
                   gifts.takeWishes(reply["wishList"]);
                   gifts.takeWaiting(reply["myWish"]);
               })
        .reply("receiveDonation",
               [](Gifts& gifts, const Value& reply) { gifts.takeWaiting(reply["myWish"]); })
        .afterEach([](Gifts&) {
            dataEvent.dispatchEventSync({refreshWishEvent, true});
        });
}

void FamilyGiftModeData::takeWaiting(const Value& wish) {
    // A reply without "myWish" leaves the last known number standing.
    if (wish.present()) myWishNumData_ = toInt(wish["residue_num"]);
}

void FamilyGiftModeData::takeWishes(const Value& rows) {
    wishList.clear();
    for (const Value& row : rows)
        wishList.push({row["id"], row["role_id"].text(), row["role_name"].text(), row["wish_item"].integer(),
                       toInt(row["total_num"])});
}

bool FamilyGiftModeData::Wish::isMy() const {
    return role_id == gameModeData.playerKey();
}

FamilyGiftModeData::Wish FamilyGiftModeData::myWish() const {
    auto own = std::ranges::find_if(wishList, &Wish::isMy);
    if (own == wishList.end()) return {};
    Wish wish = *own;
    // The rows of the list leave residue_num at 0, so it is filled in here, on a copy. The list
    // itself stays unchanged.
    wish.residue_num = myWishNumData_;
    return wish;
}

std::optional<FamilyGiftModeData::Rule> FamilyGiftModeData::getGiftConfig(std::int64_t item) {
    Value rarity = tableRow("item", item)["rare"];
    if (!rarity.present()) return std::nullopt;
    // A rule's entries are, from 1: rarity, price, coin figure, target. The first one with the
    // same rarity wins.
    for (const Value& rule : systemList(SystemRow::guildWishRules)) {
        if (rule.entry(1).sameId(rarity))
            return Rule{rule.entry(2).integer(), rule.entry(3).integer(), toInt(rule.entry(4))};
    }
    return std::nullopt;
}

bool FamilyGiftModeData::canDonate(const Wish& wish) {
    std::optional<Rule> rule = getGiftConfig(wish.wish_item);
    // With a target of 10, a wish at 9 still takes a donation and one at 10 does not.
    return rule && !wish.isMy() && wish.total_num < rule->target;
}

Record FamilyGiftModeData::getRequest(std::string_view command, const Value& id) {
    if (command == "sendWish") return {{"fragmentId", id}};
    if (command == "donate") return {{"wishId", id}};
    return {};
}
