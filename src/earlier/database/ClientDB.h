#pragma once

#include <array>
#include <map>
#include <optional>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/database/Rows.h"
#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/start/JsonConfig.h"

namespace earlier {

// The older game's configuration: the tables of ConfigFiles.h, the formulas over them, and the way
// from a type id to the thing that it names.
//
//     Value row = g_clientDB->getBaseVoById("expeditionBuff", 3);
//     for (const Value& pet : g_clientDB->table("pet")) ...
//
// Rows are read-only and stay good when their table is read anew; Record(row) is a copy to write
// to. No look-up that finds its row allocates. A table that is missing or broken is an empty one,
// and a row that is missing reads as 0 in every formula.
class ClientDB {
public:
    // Reads all tables, and tells g_sdkManager of it.
    ClientDB();
    ~ClientDB();
    ClientDB(const ClientDB&) = delete;
    ClientDB& operator=(const ClientDB&) = delete;

    // By its field's exact name. A file that is no list of rows with ids is in `decoded` alone.
    const JsonConfig& config(std::string_view field) const;
    const Table& table(std::string_view field) const { return config(field).rows; }
    // The name is taken in lower case, so fields with capitals cannot be reached. A row that is
    // missing is logged with the caller's place.
    Value getBaseVoById(std::string_view tableName, const Value& id,
                        std::source_location caller = std::source_location::current()) const;
    Value getBaseVoById(std::string_view tableName, std::integral auto id,
                        std::source_location caller = std::source_location::current()) const {
        return findRow(tableName, static_cast<std::int64_t>(id), caller);
    }

    // --- Things by type id (ClientDBThings.cpp)

    struct BaseData {
        Value row;  // stones and fragments have that of what they become
        int type;
    };
    BaseData getBaseDataByID(TypeId id) const;
    // The object from the manager of its class; null for a class that has none.
    GameObjectPtr getDataByID(TypeId id) const;
    // Hands a gain or, below 0, a loss to that manager. Without a delta one is gained.
    void updateItem(const Value& typeId, const Value& delta = {}, const Value& serverId = {}) const;

    // --- Growth and costs (ClientDBFormulas.cpp). A series is one of parallel columns: "needExp2".

    struct ExpAndGold {
        std::int64_t exp;
        std::int64_t gold;

        bool operator==(const ExpAndGold&) const = default;
    };
    struct ExpGiver {
        TypeId ID;
        std::int64_t expSupport;
    };
    struct ExpItem {
        std::optional<TypeId> id;
        std::optional<std::int64_t> value;
    };

    // What it takes to rise from a level ...
    std::int64_t getNeedExp(int petLevel, int series) const;
    std::int64_t getExpForLvup(int playerLevel) const;
    std::int64_t getGoldForLvEquip(int level, int series) const;
    std::int64_t getExpForRefine(int level, int series) const;
    std::int64_t getHolyLvUpNdExp(int level, int series) const;
    // ... and what all levels up to one take together.
    std::int64_t getPetAllExp(int petLevel, int series) const;
    std::int64_t getAllExpByLv(int playerLevel) const;
    double getTrainCoefficient(int petLevel) const;
    // What a stage pays: a normal one, an elite one and one of a biography.
    ExpAndGold getExpMoneyForLv(int playerLevel) const;
    ExpAndGold getEliteExpMoneyForLv(int playerLevel, int count) const;
    ExpAndGold getBioExpMoneyForLv(int playerLevel, int count) const;
    static std::optional<int> getPurifyStoneExp(TypeId item);

    // The cost of the n-th purchase, and the last purchase that has one.
    std::int64_t getCostCountByTypeAndTime(int costType, int purchase) const;
    int getCostCountByType(int costType) const;
    int getMaxVipLevel() const { return unbrokenRun(table("vip")) - 1; }
    int getMaxPotential() const { return unbrokenRun(table("petpotential")); }
    Value getAdvanceNeed(TypeId pet, int advancement) const;
    int getMaxAdvance(TypeId pet) const;
    // The columns effect1, effect2 and effect5.
    std::array<double, 3> getPetAwakeAttr(TypeId pet, int awakening) const;

    // The row of the control table with that name, and its `value`.
    Value getCtrlCfgBtName(std::string_view name) const;
    Value control(std::string_view name) const { return getCtrlCfgBtName(name)["value"]; }
    double getGrowBase(int n) const { return control("pet_grow_base_" + std::to_string(n)).number(); }
    int getPortantial() const { return toInt(control("potential_open_level")); }
    int getLimitTimeShopOpenLevel() const { return toInt(control("limited_time_discount_level")); }
    int getMaxMp() const { return toInt(control("role_mp_max")); }
    int getMaxHp() const { return toInt(control("role_hp_max")); }
    // What exists only to be fed, the richest first.
    std::vector<ExpGiver> getExpPets() const { return expGivers("pet_exp_pet_id", "pet_exp_pet_value"); }
    std::vector<ExpGiver> getExpHolys() const { return expGivers("holy_exp_pet_id", "holy_exp_pet_value"); }
    bool isExpPet(TypeId pet) const;
    ExpItem getPetExpItem() const { return expItem("pet_exp_item_id", "pet_exp_item_value", {0, 0}); }
    ExpItem getHolyExpItem() const { return expItem("holy_exp_item_id", "holy_exp_item_value", {}); }

    // --- Chosen rows and the shop's lists (ClientDBLists.cpp)

    struct VipEntry {
        Value base;
    };
    struct GiftReward {
        TypeId id;
        std::int64_t count;

        bool operator==(const GiftReward&) const = default;
    };

    Value getTalent(std::int64_t id) const { return table("talent").find(id); }
    // Talents have no text for their value.
    static std::optional<std::string> getTalentValStr(std::int64_t) { return std::nullopt; }
    Value getHolyLevel(int level) const;
    Value getHolyRefineLevel(TypeId holy, int refining) const;
    // The row of the refining that follows the level.
    Value getHolyPurifyCfg(int level, TypeId holy) const { return getHolyRefineLevel(holy, level + 1); }
    Rows getInitRobHolyList() const;
    std::optional<std::string> getEffectTypeStr(int effectType) const;
    bool isEffectInPercent(int effectType) const;
    // 250 as "2.5%" for an effect in percent, else as it is.
    std::string getAttrChangeStr(int effectType, double value) const;

    void initShopList();
    const std::vector<VipEntry>& getVipList() const { return vipList_; }
    static bool sortItemForShop(const ItemPtr& first, const ItemPtr& second);
    static bool sortConfigForShop(const Value& first, const Value& second);
    void setMallNormalData(const Value& entries);
    // Once sorted, the list stays so.
    const std::vector<ItemPtr>& getPropList(bool sorted);
    // The VIP packages not bought yet, up to two levels above the player's.
    Rows getGiftList(bool sorted) const;
    // Without a reply the mall is empty.
    void setMallData(const Value& reply);
    const std::vector<ItemPtr>& getMallList() const { return mallList_; }
    // The seconds that the first of the list had left when the reply came.
    std::int64_t getMallTime() const { return mallTime_; }

    // Of the junior (1), medium (2) or senior (3) summon.
    Rows getPreViewPetByTypes(int kind) const;
    // A row whose two lists differ in length is an exception.
    std::vector<GiftReward> getGiftRewardByTypeId(TypeId gift) const;
    Value getPassChapterDialog(int chapter) const;
    // By quality.
    std::map<int, Rows> getAwakeItem() const;
    Value getNotibity(int titleLevel) const;

    // --- Extra rewards (ClientDBExtReward.cpp)

    // Writes the rewards of the events that are running into the tables of stages, pirates and
    // expeditions, and does so again whenever one starts or ends. Without a list, the last one.
    void setExtReward(const Value& entries = {});

    // --- Whole tables

    const Table& getArenaDailyRewardConfig() const { return table("arenaDailyReward"); }
    const Table& getEquipRefineMasterConfig() const { return table("equipRefineMaster"); }
    const Table& getMapChapterConfig() const { return table("map"); }
    const Table& getHolyUpgradeMasterConfig() const { return table("holyUpgradeMaster"); }
    const Table& getMapDataConfig() const { return table("mapdata"); }
    const Table& getHolyRefineMasterConfig() const { return table("holyRefineMaster"); }
    const Table& getItemList() const { return table("item"); }
    const Table& getJDConfig() const { return table("jd"); }
    const Table& getMonsterList() const { return table("monster"); }
    const Table& getJDCostConfig() const { return table("jdCost"); }
    const Table& getFaceConfig() const { return table("face"); }
    const Table& getVIPPackageConfig() const { return table("jdVipPackage"); }
    const Table& getRollNameConfig() const { return table("rollName"); }
    const Table& getBiographyMapData() const { return table("biographyMapData"); }
    const Table& getControlConfig() const { return table("control"); }
    const Table& getBiographyGuanKaData() const { return table("biographydata"); }
    const Table& getEquipConfig() const { return table("equip"); }
    const Table& getBiographyEpicData() const { return table("biographyEpicData"); }
    const Table& getEquipSuitConfig() const { return table("equipsuit"); }
    const Table& getActivitySeven() const { return table("activityseven"); }
    const Table& getPetPotentialConfig() const { return table("petpotential"); }
    const Table& getActivityDailyFundRebate() const { return table("activitydailyfundrebate"); }
    const Table& getEquipUpgradeMasterConfig() const { return table("equipUpgradeMaster"); }
    const Table& getActivityDailyFundAll() const { return table("activitydailyfundall"); }
    const Table& getTopup() const { return table("topup"); }
    const Table& getActivityDailyVip() const { return table("activitydailyvip"); }
    const Table& getGuide() const { return table("guide"); }
    const Table& getActivityDailyTopup() const { return table("activitydailytopup"); }
    const Table& getlimitedTimeDiscountRebate() const { return table("limitedTimeDiscountRebate"); }
    const Table& getTempleLvConfig() const { return table("templelv"); }
    const Table& getTempleTaskConfig() const { return table("templetask"); }
    const Table& getCardListConfig() const { return table("cardlist"); }
    const Table& getStarcoinConfig() const { return table("starcoinstore"); }

private:
    void load(std::string_view field);
    Value findRow(std::string_view tableName, std::int64_t id, const std::source_location& caller) const;
    std::int64_t sumOfLevels(std::string_view field, std::string_view column, int level) const;
    ExpAndGold stagePay(std::string_view expColumn, std::string_view goldColumn, int playerLevel,
                        int fifths) const;
    std::vector<ExpGiver> expGivers(std::string_view idsName, std::string_view valuesName) const;
    ExpItem expItem(std::string_view idName, std::string_view valueName, ExpItem item) const;
    void applyExtReward(const Value& entry);

    std::map<std::string_view, JsonConfig> tables_;
    std::vector<VipEntry> vipList_;
    std::vector<ItemPtr> propList_;
    std::vector<ItemPtr> mallList_;
    std::int64_t mallTime_ = 0;
    Value extRewards_;
    TimeLiteA3 nextExtRewardRun_;
};

inline ClientDB* g_clientDB = nullptr;

}  // namespace earlier
