#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/common/AwardEntry.h"
#include "src/data/Price.h"
#include "src/data/modes/ListedPlayer.h"

// A member of the player's guild.
struct FamilyMember : ListedPlayer {
    static constexpr int leader = 99;
    static constexpr int deputy = 9;

    explicit FamilyMember(const Value& row);

    Value id;   // within the guild; goes back as it came
    int title;  // leader, deputy, or anything else for an ordinary member
    int vip;
    std::int64_t add_exp;  // the contribution
};

// The members of the player's guild, its sign-in and the purchases in its shop. It also takes the
// guild's replies apart for FamilyObject, which holds the guild itself.
struct FamilyModeData {
    static constexpr char eventNoticFamily[] = "eventNoticFamily";
    static constexpr char memberFamilyEvent[] = "memberFamilyEvent";  // the list came anew
    // Nothing here listens to it.
    static constexpr char familySignEvent[] = "familySignEvent";

    enum class Limit { foreverMax, monthMax, weekMax, dayMax, noLimit };
    struct GoodsLimit {
        Limit limit = Limit::noLimit;
        int value = 1000;

        bool operator==(const GoodsLimit&) const = default;
    };

    Array<FamilyMember> memberList;
    std::string fmilyBossName;
    std::map<std::int64_t, int> buyData;  // purchases by row of the table "familyShop"

    static void join();

    bool canSign() const;
    // What the plain or the paid sign-in gives, and what the paid one costs.
    static AwardList getSignRew(bool paid);
    static Prices getSignXiaohao();
    // The tightest limit of the goods; of equal ones, that over the longest time.
    static GoodsLimit getLimitStr(std::int64_t goods);
    int boughtOf(std::int64_t goods) const;
    // Goods without a limit never are.
    bool isSoldOut(std::int64_t goods) const;

private:
    void takeGuild(const Value& reply);
    void takePurchases(const Value& counts);
    void takeMembers(const Value& rows);
    void takeLeaving(const Value& remaining);
};

extern FamilyModeData familyModeData;
