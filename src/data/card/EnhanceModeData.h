#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string_view>

#include "engine/data/Value.h"

// The team mastery: bonuses that every hero of the team gains once the whole team has come
// far enough. There are six kinds of it, each a row of tiers in the table
// "strengthenMaster", and each tier asks for a minimum. Only the minimum of the heroes'
// levels ("cardLv") follows the team; the other five stay at their first tier.
struct EnhanceModeData {
    static constexpr std::string_view masteries[] = {"cardLv",   "cardTransform", "equipLv",
                                                     "equipEvo", "equipAwaken",   "cardSkillLv"};

    struct EquipMinima {
        int lvMin = 0;
        int evoMin = 0;
        int wakeMin = 0;
    };
    struct CardMinima {
        int lvMin = 0;
        int bianshenMin = 0;
    };
    struct SkillMinima {
        int lvMin = 0;
    };

    std::map<std::int64_t, EquipMinima> equipEnhanceData;  // by the hero in the position
    std::optional<CardMinima> cardEnhanceData;             // of the whole team
    std::map<std::int64_t, SkillMinima> skillEnhanceData;  // by hero

    static void join();
    // Finds the minima of the team as it stands.
    void updateAllEnhance();

    // The tier of a mastery that a hero has reached; absent when there is none.
    Value getAddAttrLevel(std::string_view type, std::int64_t roleCardId) const;
    // The highest tier that asks for no more than this minimum.
    static Value getCurLevelConfig(std::string_view type, int level);
    // What a tier adds to an attribute.
    static double getAddAttrByConfig(const Value& tier, std::string_view attribute);
    // The hero's mastery levels of all kinds together.
    int getAllLevel(std::int64_t roleCardId) const;

private:
    void setEquipEnhanceData();
    void setCardEnhanceData();
    void setSkillEnhanceData();
};

extern EnhanceModeData enhanceModeData;
