/*
 * Leads from a type id to its configuration row, its object or the manager that books a change.
 * getClientTypeByTypeID gives the class, and all three public functions branch on it:
 * getBaseDataByID through the list classRows, getDataByID and updateItem through a switch each. A
 * new class therefore has to be entered in all three places. Items need a further step, because
 * some of their counts are kept by the player, the guild or g_sacredManager and not by the item.
 * The functions are const for the tables, yet updateItem changes the state of the managers.
 */
#include "src/earlier/database/ClientDB.h"

#include "src/earlier/outside/BagManagers.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"

namespace earlier {

namespace {

// Where the rows of a class lie, and under the ids of which class.
struct ClassRows {
    // The class of the id that is asked for, which getBaseDataByID searches by.
    int type;
    // Goes through getBaseVoById, so it has to be written in lower case.
    std::string_view table;
    // Differs from `type` where a class borrows the rows of another: an equip fragment is looked
    // up under the id of its equip.
    int rowType;
};

// A holy fragment has a table of its own, unlike the fragments of equips and battle pets, so its
// ids are used unchanged.
constexpr ClassRows classRows[] = {
    {T_PET, "pet", T_PET},
    {T_SPIRITE, "pet", T_PET},
    {T_EQUIP, "equip", T_EQUIP},
    {T_ITEM, "item", T_ITEM},
    {T_EQUIP_FRAGMENT, "equip", T_EQUIP},
    {T_HOLY, "holy", T_HOLY},
    {T_HOLY_FRAGMENT, "holyfragment", T_HOLY_FRAGMENT},
    {T_AWAKE_ITEM, "wakeitem", T_AWAKE_ITEM},
    {T_MACHA, "mecha", T_MACHA},
    {T_BATTLE_PET, "animal", T_BATTLE_PET},
    {T_BATTLE_PET_FRAGMENT, "animal", T_BATTLE_PET},
};

// The items that are values of the player, not things in the bag.
struct Currency {
    TypeId id;
    // Counts are read straight from the role through this, while changes go through `add`.
    std::int64_t RoleVo::*held;
    void (SelfModel::*add)(std::int64_t);
};

// An entry here serves both countHeldElsewhere and updateCount. Counts that are not fields of
// RoleVo, such as ITEM_DONATE, have branches of their own in those functions.
constexpr Currency currencies[] = {
    {ITEM_GOLD, &RoleVo::gold, &SelfModel::addGold},
    {ITEM_DIAMOND, &RoleVo::diamond, &SelfModel::addDiamond},
    {ITEM_STAR, &RoleVo::starCoin, &SelfModel::addStarCoin},
    {ITEM_HONOR, &RoleVo::honor, &SelfModel::addHonor},
    {ITEM_TITAN, &RoleVo::titan, &SelfModel::addTitan},
    {ITEM_WARFEATS, &RoleVo::prestige, &SelfModel::addPrestige},
    {ITEM_SPIRIT, &RoleVo::spirit, &SelfModel::addSpirit},
    {ITEM_MEDAL, &RoleVo::medal, &SelfModel::addMedal},
    {ITEM_BTTALEPETCOIN, &RoleVo::battlepet_coin, &SelfModel::addBattlePetCoin},
};

constexpr TypeId sacredScore = 43558;
// Of the parts of the feature "genius", counted from 1.
constexpr int awakeningPart = 5;

// Null for an id that is no currency. The pointer leads into the constant list above, so it stays
// good and is not to be freed.
const Currency* currencyOf(TypeId id) {
    const auto* found = std::ranges::find(currencies, id, &Currency::id);
    return found == std::end(currencies) ? nullptr : found;
}

// None for an item that keeps its own count.
std::optional<std::int64_t> countHeldElsewhere(TypeId id) {
    if (const Currency* currency = currencyOf(id)) return g_selfModel->roleOrDefault().*currency->held;
    if (id == ITEM_DONATE) {
        const GuildManager::Member* self = g_guildManager->getSelfInfo();
        // Without a guild member for the player the count is 0, not none: none would leave an
        // outdated count on the item.
        return self ? self->honor.value_or(0) : 0;
    }
    if (id == sacredScore) return g_sacredManager->getScore().value_or(0);
    return std::nullopt;
}

// The count is copied onto the item at this call, so a currency that changes later shows its new
// amount once the item is asked for again. An item that is not found is returned as null.
GameObjectPtr countedItem(TypeId id) {
    ItemPtr item = g_itemManager->getItem(id);
    if (std::optional<std::int64_t> count = countHeldElsewhere(id); item && count) item->setCount(*count);
    return item;
}

// The change is signed and is passed on as it is, for losses too. ITEM_EXP is deliberately passed
// over and changes nothing here.
void updateCount(TypeId id, std::int64_t delta) {
    if (const Currency* currency = currencyOf(id)) {
        (g_selfModel->*currency->add)(delta);
    } else if (id == ITEM_DONATE) {
        // The guild entry is changed in place through the pointer; without one the change is
        // dropped.
        if (GuildManager::Member* self = g_guildManager->getSelfInfo())
            self->honor = self->honor.value_or(0) + delta;
    } else if (id != ITEM_EXP) {
        g_itemManager->addItemByID(id, delta);
    }
}

// A template, so that the pointer keeps its own class for the manager that takes it. A null object
// passes through as null.
template <class Pointer>
Pointer withID(Pointer object, const Value& serverId) {
    if (object) object->setID(serverId);
    return object;
}

void updateAwakeItem(TypeId id, std::int64_t delta) {
    g_awakeItemManager->updateItem(id, delta);
    const Value awakening = g_systemModelManager->getSystemState("genius").entry(awakeningPart);
    const RoleVo* role = g_selfModel->getRoleVo();
    // The red point waits for the role, the part's entry and the part's level. With a level of 30
    // a player at 29 gets the item but no notice; a loss is treated like a gain.
    if (role && awakening.present() && role->level >= awakening["level"].integer())
        g_systemModelManager->dispathRedPoint(teamSystem);
}

// A loss is found by its server id and the type id plays no part in it. A gain makes one object
// and gives it that id before it is added, as a later loss has nothing else to find it by.
void updateBattlePet(TypeId id, bool lost, const Value& serverId) {
    if (lost)
        g_battlePetManager->deleteBattlePet(serverId);
    else
        g_battlePetManager->addBattlePet(withID(g_battlePetManager->createBattlePet(id), serverId));
    // The test is on the battle pet system, but the point is raised on the team system.
    if (g_systemModelManager->isSystemOpen(battlePetSystem))
        g_systemModelManager->dispathRedPoint(teamSystem);
}

}  // namespace

ClientDB::BaseData ClientDB::getBaseDataByID(TypeId id) const {
    const int type = getClientTypeByTypeID(id);
    const auto* rows = std::ranges::find(classRows, type, &ClassRows::type);
    // The class is returned even without a row, so callers can still branch on it.
    if (rows == std::end(classRows)) return {{}, type};
    // The id is moved to the class that the rows are filed under, while `type` stays that of the
    // id asked for. A missing row is logged with this place, not with that of the caller.
    return {getBaseVoById(rows->table, inClass(rows->rowType, id)), type};
}

GameObjectPtr ClientDB::getDataByID(TypeId id) const {
    switch (getClientTypeByTypeID(id)) {
        case T_PET:
            return g_petManager->createPetByTypeID(id);
        case T_SPIRITE:
            return g_petManager->getPetSpirite(id);
        case T_EQUIP:
            return g_equipManager->createEquipByID(id);
        case T_ITEM:
            // The one class that needs a helper, because the count of a currency has to be copied
            // onto the item first.
            return countedItem(id);
        case T_EQUIP_FRAGMENT:
            return g_equipManager->getEquipFragmentByID(id);
        case T_HOLY:
            return g_holyManager->createHolyByID(id);
        case T_HOLY_FRAGMENT:
            return g_holyManager->getHolyFragmentByID(id);
        case T_AWAKE_ITEM:
            return g_awakeItemManager->getItem(id);
        case T_MACHA:
            return g_mechaManager->getMachaByID(id);
        case T_BATTLE_PET:
            return g_battlePetManager->createBattlePet(id);
        case T_BATTLE_PET_FRAGMENT:
            return g_battlePetManager->getBattlePetFragment(id);
        default:
            return nullptr;
    }
}

// Pets, equips, holys and battle pets are single objects with a server id, so for them the sign
// alone decides: below 0 deletes the one with serverId, anything else adds one. Fragments,
// spirites and items are counted, and get the signed change itself.
void ClientDB::updateItem(const Value& typeId, const Value& delta, const Value& serverId) const {
    const TypeId id = typeId.integer();
    const std::int64_t change = delta.integer(1);
    const bool lost = change < 0;
    switch (getClientTypeByTypeID(id)) {
        case T_PET:
            if (lost) return g_petManager->deletePet(serverId);
            // The id must be set before the pet is added, since deletePet later goes by it; the
            // team is updated once the pet is there.
            g_petManager->addPet(withID(g_petManager->newPet(id), serverId));
            return g_petManager->updateTeamPets();
        case T_SPIRITE:
            return g_petManager->updateSpirite(id, change);
        case T_EQUIP:
            if (lost) return g_equipManager->delEquip(serverId);
            return g_equipManager->addEquip(withID(g_equipManager->newEquip(id), serverId));
        case T_ITEM:
            return updateCount(id, change);
        case T_EQUIP_FRAGMENT:
            return g_equipManager->updateFragment(id, change);
        case T_HOLY:
            // The manager takes the server id together with the type id, so withID is not needed
            // here.
            return lost ? g_holyManager->delHoly(serverId) : g_holyManager->addHolyBySvrID(serverId, id);
        case T_HOLY_FRAGMENT:
            return g_holyManager->updHolyFragment(id, change);
        case T_AWAKE_ITEM:
            return updateAwakeItem(id, change);
        case T_MACHA:
            return g_mechaManager->updateMacha(id);
        case T_BATTLE_PET:
            return updateBattlePet(id, lost, serverId);
        case T_BATTLE_PET_FRAGMENT:
            return g_battlePetManager->updateFragment(id, change);
        default:
            return;
    }
}

}  // namespace earlier
