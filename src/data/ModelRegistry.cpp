#include "src/data/ModelRegistry.h"

#include <algorithm>
#include <stdexcept>

#include "engine/data/Guard.h"

ModelRegistry models;

namespace {

// The blocks of the player's state that any reply may carry. Gains are shown in this order.
struct Block {
    const char* key;
    const char* model;
};
constexpr Block blocks[] = {
    {"roleInfo", "RoleInfoModeData"}, {"roleItem", "ItemModeData"},   {"roleCard", "CardModeData"},
    {"roleEquip", "EquipModeData"},   {"roleBlood", "BloodModeData"}, {"skin", "HeroFrameModeData"},
    {"points", "CardModeData"},       {"taskRed", "TaskModeData"},    {"totalPay", "VipModeData"},
    {"vip", "VipModeData"},
};

// One step of the snapshot: which model takes what.
struct Step {
    const char* key;
    const char* model;
    // Always: also when the reply lacks the block, for those to whom that says something, and for steps
    // without a block of their own. IfSent: a flag, for which false counts too.
    enum { IfPresent, IfSent, Always } when = IfPresent;
    // The block lies inside this one; "" hands on the whole reply instead of the block.
    const char* inside = nullptr;
};

// The order matters. The role comes before the campaign, which copies its progress; the
// formation before the heroes, who are sorted by it; the bonuses of the formation after everything
// that feeds them. A block that is left out says nothing.
constexpr Step steps[] = {
    {"isGuideOver", "RoleInfoModeData"},
    {"2day", "RoleInfoModeData"},
    {"7Saveday", "RoleInfoModeData"},
    {"rD", "RoleInfoModeData"},
    {"bD", "CardModeData"},
    {"bD", "EquipModeData"},
    {"rCSkill", "CardModeData"},
    {"rC", "CardModeData"},
    {"rE", "EquipModeData"},
    {"rB", "FBModeData"},
    {"fE", "FBModeData", Step::Always},
    {"sD", "ShopModeData", Step::Always},
    {"freeTimesByClint", "ShopModeData"},
    {"roleItem", "ItemModeData"},
    {"sK", "HeroFrameModeData", Step::Always},
    {"freeBlood", "BloodModeData", Step::IfSent},
    {"activeFund", "ActiveFundModeData"},
    {"bianshen", "CardModeData"},
    {"worldBoss", "WorldBossModeData"},
    {"worldCross", "WorldBossCorssModeData"},
    {"arena", "ArenaModeData"},
    {"arenaCross", "ArenaCrossModeData"},
    {"starWar", "StarWarModeData"},
    {"korva", "StrongestKorvanModeData"},
    {"roleTower", "ChallengeTownData"},
    {"warfare", "WarfareModeData"},
    {"singIn", "SignInModeData"},
    {"bloodBattle", "BloodModeData"},
    {"roleBlood", "BloodModeData"},
    {"roleFate", "RoleFateModeData"},
    {"task", "TaskModeData"},
    {"familyInfo", "FamilyObject", Step::IfPresent, "family"},
    {"family", "FamilyModeData", Step::IfPresent, ""},
    {"points", "CardModeData", Step::IfPresent, "cardPoint"},
    {"photoFrame", "HeroFrameModeData"},
    {"fightActivity", "FBModeData", Step::IfPresent, ""},
    {"sevenDay", "SevenDayModeData"},
    {"mail", "MailModeData"},
    {"shopEndList", "RoleInfoModeData", Step::Always},
    {"costRankCsv", "RoleInfoModeData"},
    {"activeGetEnergy", "ActiveEnergyModeData"},
    {"friend", "FriendModeData"},
    {"vip", "VipModeData"},
    {"firstPayState", "VipModeData"},
    {"updateAllEnhance", "EnhanceModeData", Step::Always},
    {"activeLogin", "DailyLoginModeData"},
    {"activeCost", "ActiveCostModeData"},
    {"mysteryShopCt", "MysteryShopModeData"},
    {"kyFirstPay", "FirstPayModeData"},
    {"create_time", "RoleInfoModeData"},
    {"FamilyCopyInfo", "FamilyStageModeData", Step::IfPresent, "familyStage"},
};

// Gives a block to the function that takes it, and returns what was gained.
AwardList take(const std::map<std::string, ModelRegistry::TakeBlock, std::less<>>& takers,
               std::string_view key, const Value& content) {
    auto place = takers.find(key);
    if (place == takers.end()) throw std::logic_error("its model does not take this block");
    return place->second(content);
}

}  // namespace

void ModelRegistry::addReplies(std::string_view model, std::string_view acts, const TakeBlock& taker) {
    while (!acts.empty()) {
        const std::string_view act = acts.substr(0, acts.find(' '));
        acts.remove_prefix(std::min(act.size() + 1, acts.size()));
        auto [route, isNew] = allMode_.try_emplace(std::string(act), Route{std::string(model), {}});
        if (!isNew) throw std::logic_error("Two models take the replies to " + route->first);
        if (taker) route->second.takers.push_back(taker);
    }
}

void ModelRegistry::addToReplies(std::string_view model, const TakeBlock& taker) {
    for (auto& [act, route] : allMode_) {
        if (route.model == model && !route.takers.empty()) route.takers.push_back(taker);
    }
}

const ModelRegistry::Member& ModelRegistry::member(std::string_view name) const {
    auto place = members_.find(name);
    if (place == members_.end()) throw std::logic_error(std::string(name) + " has not joined");
    return place->second;
}

void ModelRegistry::parstServer(const Value& reply) const {
    auto route = allMode_.find(reply["mod"].view());
    if (route == allMode_.end()) return;
    guarded(route->second.model, [&] {
        for (const TakeBlock& take : route->second.takers) take(reply);
    });
}

// Here and in the snapshot, a block that cannot be read ends with a log line, and the others
// still apply.
AwardList ModelRegistry::takeBlocks(const Value& reply) const {
    AwardList gains;
    for (const Block& block : blocks) {
        Value content = reply[block.key];
        if (!content.present()) continue;
        guarded(block.key, [&] {
            const AwardList seen = take(member(block.model).blocks, block.key, content);
            gains.insert(gains.end(), seen.begin(), seen.end());
        });
    }
    return gains;
}

void ModelRegistry::takeSnapshot(const Value& reply) const {
    for (const Step& step : steps) {
        bool whole = step.inside && !*step.inside;
        Value content = (step.inside && !whole ? reply[step.inside] : reply)[step.key];
        bool present = step.when == Step::IfSent ? !content.isAbsent() : content.present();
        if (!present && step.when != Step::Always) continue;
        if (whole) content = reply;
        guarded(step.key, [&] { take(member(step.model).snapshots, step.key, content); });
    }
}

void ModelRegistry::reset() const {
    for (const auto& [name, member] : members_) member.reset();
}
