#pragma once

#include <vector>

#include "src/earlier/outside/GameObjects.h"

namespace earlier {

// Keeps the player's items.
class ItemManager {
public:
    virtual ~ItemManager() = default;

    virtual ItemPtr getItem(TypeId id) = 0;
    // Null when the player has none.
    virtual ItemPtr getMyItemByTypeID(TypeId id) = 0;
    virtual ItemPtr createItemByTypeID(TypeId id) = 0;
    virtual void addItemByID(TypeId id, std::int64_t delta) = 0;
};

// Keeps equipment and its fragments.
class EquipManager {
public:
    virtual ~EquipManager() = default;

    // A piece of that kind to show, and one that is to be given to the player with addEquip.
    virtual GameObjectPtr createEquipByID(TypeId id) = 0;
    virtual GameObjectPtr newEquip(TypeId id) = 0;
    virtual void addEquip(GameObjectPtr equip) = 0;
    virtual void delEquip(const Value& serverId) = 0;
    // Null when the player has no piece of that kind.
    virtual GameObjectPtr getEquipByID(TypeId id) = 0;
    // Whether any piece is worn, and whether any has been enhanced.
    virtual bool isEquipListOwned() = 0;
    virtual bool isEquipListEnhanced() = 0;
    virtual GameObjectPtr getEquipFragmentByID(TypeId id) = 0;
    virtual void updateFragment(TypeId id, std::int64_t delta) = 0;
};

// Keeps holy items and their fragments.
class HolyManager {
public:
    virtual ~HolyManager() = default;

    virtual GameObjectPtr createHolyByID(TypeId id) = 0;
    virtual void addHolyBySvrID(const Value& serverId, TypeId id) = 0;
    virtual void delHoly(const Value& serverId) = 0;
    virtual GameObjectPtr getHolyFragmentByID(TypeId id) = 0;
    virtual std::vector<GameObjectPtr> getHolyFragmentList() = 0;
    virtual void updHolyFragment(TypeId id, std::int64_t delta) = 0;
};

// Keeps the items that awaken pets.
class AwakeItemManager {
public:
    virtual ~AwakeItemManager() = default;

    virtual GameObjectPtr getItem(TypeId id) = 0;
    virtual void updateItem(TypeId id, std::int64_t delta) = 0;
};

// Keeps the mechas.
class MechaManager {
public:
    virtual ~MechaManager() = default;

    virtual GameObjectPtr getMachaByID(TypeId id) = 0;
    virtual void updateMacha(TypeId id) = 0;
};

// Keeps battle pets and their fragments.
class BattlePetManager {
public:
    virtual ~BattlePetManager() = default;

    int max_level = 0;

    // Null when nobody stands there.
    virtual BattlePetPtr getPetByTeamPos(int position) = 0;
    virtual GameObjectPtr createBattlePet(TypeId id) = 0;
    virtual void addBattlePet(GameObjectPtr pet) = 0;
    virtual void deleteBattlePet(const Value& serverId) = 0;
    virtual GameObjectPtr getBattlePetFragment(TypeId id) = 0;
    virtual void updateFragment(TypeId id, std::int64_t delta) = 0;
};

inline ItemManager* g_itemManager = nullptr;
inline EquipManager* g_equipManager = nullptr;
inline HolyManager* g_holyManager = nullptr;
inline AwakeItemManager* g_awakeItemManager = nullptr;
inline MechaManager* g_mechaManager = nullptr;
inline BattlePetManager* g_battlePetManager = nullptr;

}  // namespace earlier
