#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/Attribute.h"
#include "src/data/modes/ClaimedTiers.h"

// The tower, a daily climb over floors with fights, boxes and buffs (the table "towerFloor"). A sweep
// collects the boxes of the floors that it passes, and the player opens them one after the other.
struct ChallengeTownData {
    // Nothing here listens to these.
    static constexpr char eventAward[] = "ChallengeAward";
    static constexpr char eventOneKeyAward[] = "ChallengeOneKeyAward";

    // The column `type` of a floor.
    enum FloorType { FightFloor = 1, BoxFloor = 2, BuffFloor = 3 };
    // The paid opens of a box that the player's VIP level still allows.
    struct Reopens {
        int left = 0;
        int allowed = 0;
        std::optional<std::int64_t> price;  // of the next one, in diamonds

        bool operator==(const Reopens&) const = default;
    };

    int maxStar = 0;       // the best run's stars
    int layer_max = 0;     // the highest floor ever reached
    int starMaxLayer = 0;  // how far a sweep goes

    // Today's run.
    int layer = 0;
    int nowStar = 0;  // what buffs are bought with
    int death = 0;    // 1 after a lost fight
    int revive_num = 0;
    Array<std::int64_t> buff;  // rows of "towerBuff", in the order of purchase
    int getbox_num = 0;        // boxes taken, which is what the rewards count
    int openbox = 0;           // paid opens on box floors
    ClaimedTiers bowAward;

    Array<int> saodangBoxData;  // the floors of the swept boxes that are not closed yet
    // Paid opens by floor. A swept box stands here once its free open is done.
    std::map<int, int> saodangBoxOpenData;

    static void join();
    void initData(const Value& info);

    // Which box a pop-up's data is about: 0 that of the current floor, 1 a swept one.
    static int boxType(const Value& data);
    bool canSweep() const { return starMaxLayer > layer; }
    // Which of the two sweeps the screen offers: up to the next box or buff, or all the way.
    bool offersSweep() const;
    bool offersOneKeySweep() const;
    // What the bought buffs add up to, in percent, by attribute in the order of purchase.
    Attributes buffSums() const;
    // Of the current swept box, or else of the box floors.
    Reopens reopens(bool swept) const;
    // The floor of the current swept box, which is the first of them; 0 for none.
    int curSaodangBoxFloorId() const { return saodangBoxData.empty() ? 0 : saodangBoxData.front(); }
    bool isSaodangBoxOpened() const;
    int saodangBoxPaidOpens() const;

    TierRewards rewards() const { return {"towerScore", getbox_num, bowAward}; }
    // Nothing here uses it.
    bool isLingquRew(std::int64_t tier) const { return !bowAward.has(tier); }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The mode's own badge, which waits for its unlock level.
    bool showsBadge() const;

private:
    void takeSweptBox(const Value& reply);
    enum class Order { AsSent, Ascending };
    void takeSweptBoxes(const Value& reply, Order order);
    void takeFloorBox(const Value& reply);
    void takeBuffs(const Value& bought);
};

extern ChallengeTownData challengeTownData;
