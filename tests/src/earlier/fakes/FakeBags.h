/*
 * Replaces the managers of pets, items, equipment and the like with fakes that tests can fill and
 * question. Lookups answer from public fields such as owned and held, which a test sets
 * beforehand. Calls that would change the player's goods are written to the shared list of calls
 * and leave those fields alone, so a test checks them through takeCalls(). Objects made for a type
 * id get their row from the client database, which therefore has to be installed first.
 */
#pragma once

#include <set>

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/BagManagers.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/ShopItem.h"
#include "tests/src/earlier/fakes/Fake.h"

namespace earlier {

// Whatever a manager hands out, with fields for a test to set.
struct FakeObject : Item, Pet {
    Value base;
    // Absent until a test, own() or setID() gives one. Objects from fakeObject() start without it.
    Value id;
    std::int64_t count = 0;
    Value mallEntry;
    int level = 1;
    int grade = 0;
    // 0 means outside the team, and 1 to 5 are the places that getTeamPetList() fills.
    int teamPos = 0;
    // The four figures differ, so mixing up two of them shows in a test.
    std::int64_t power = 1234;
    std::int64_t attack = 860;
    std::int64_t life = 15200;
    std::int64_t defence = 310;
    int energy = 0;
    int potential = 0;
    int awake = 0;
    std::vector<Value> fed;
    // 0 means no ally, which is how getAllyPetList() sorts them out.
    int allyPos = 0;
    Value fates;
    bool fragment = false;

    Value getBase() const override { return base; }
    Value getID() const override { return id; }
    void setID(const Value& serverId) override { id = serverId; }
    std::int64_t getCount() const override { return count; }
    void setCount(std::int64_t held) override { count = held; }
    bool isFragment() const override { return fragment; }
    int getAllyPos() const override { return allyPos; }
    Value getAllGroup() const override { return fates; }
    void setMallSvrData(const Value& entry) override { mallEntry = entry; }
    Value getMallSvrData() const override { return mallEntry; }
    int getLevel() const override { return level; }
    int getGrade() const override { return grade; }
    int getTeamPos() const override { return teamPos; }
    std::int64_t getPower() const override { return power; }
    std::int64_t getAtk() const override { return attack; }
    std::int64_t getHp() const override { return life; }
    std::int64_t getDef() const override { return defence; }
    int getInitAng() const override { return energy; }
    // Callers read the level out of a record, so the plain number is wrapped. Awakening works the
    // same way, and the feeds are a list under "pet".
    Value getPotential() const override { return Record{{"level", potential}}; }
    Value getAwake() const override { return Record{{"level", awake}}; }
    Value getFeeds() const override { return Record{{"pet", Value::list(fed)}}; }
};

struct FakeBattlePet : FakeObject, BattlePet {
    // The braces give the attributes defined starting values for tests that set none.
    Attributes attributes{};
    Value data;
    Value effects;
    Value skills;

    Attributes getBaseAttr() const override { return attributes; }
    Value getData() const override { return data; }
    Value getTeamEffectValues() const override { return effects; }
    Value getSkills() const override { return skills; }
};

// An object with its row from the database.
inline std::shared_ptr<FakeObject> fakeObject(TypeId id) {
    auto object = std::make_shared<FakeObject>();
    // Reads through the database global without a check, so a test must have installed the
    // database.
    object->base = g_clientDB->getBaseDataByID(id).row;
    const int type = getClientTypeByTypeID(id);
    // Whether something is a fragment follows from the type behind its id. A test may still change
    // the field afterwards.
    object->fragment = type == T_SPIRITE || type == T_EQUIP_FRAGMENT || type == T_HOLY_FRAGMENT;
    return object;
}

// The same, with a note of the operation that made it.
inline std::shared_ptr<FakeObject> made(std::string_view operation, TypeId id) {
    // The note is made before the object, so it stands in the list as "newPet" and the id.
    noteCall(operation, id);
    return fakeObject(id);
}

struct FakePets : PetManager {
    // What the lookups below search. addPet() and deletePet() do not touch it, so a test changes
    // it through own() or directly.
    std::vector<PetPtr> owned;
    int maxLevel = 60;

    // Gives the player a pet.
    FakeObject& own(std::int64_t serverId, TypeId kind) {
        auto pet = fakeObject(kind);
        pet->id = serverId;
        owned.push_back(pet);
        // The reference stays good as owned grows, because the vector moves its pointers and not
        // the pets.
        return *pet;
    }

    // The pet returned is not among the owned ones.
    PetPtr createPetByTypeID(TypeId id) override { return made("createPetByTypeID", id); }
    PetPtr newPet(TypeId id) override { return made("newPet", id); }
    // Reads the server id, so the caller must have set it for the note to show it.
    void addPet(PetPtr added) override { noteCall("addPet", added->getID()); }
    void deletePet(const Value& serverId) override { noteCall("deletePet", serverId); }
    void updateTeamPets() override { noteCall("updateTeamPets"); }
    // Gives the first pet with this server id, or null. getPetByTypeID() does the same by kind, so
    // of two equal pets it finds the one added earlier.
    PetPtr getPetByID(std::int64_t serverId) override {
        auto found =
            std::ranges::find_if(owned, [=](const PetPtr& pet) { return pet->getID().sameId(serverId); });
        return found == owned.end() ? nullptr : *found;
    }
    PetPtr getPetByTypeID(TypeId id) override {
        auto found =
            std::ranges::find_if(owned, [=](const PetPtr& pet) { return pet->getBase()["ID"].sameId(id); });
        return found == owned.end() ? nullptr : *found;
    }
    std::array<PetPtr, 5> getTeamPetList() override {
        std::array<PetPtr, 5> team;
        for (const PetPtr& pet : owned) {
            // Place 1 goes to index 0, and places nobody holds stay null. With two pets on one
            // place the later one wins, and a place above 5 makes at() throw.
            if (pet->getTeamPos() > 0) team.at(pet->getTeamPos() - 1) = pet;
        }
        return team;
    }
    std::vector<PetPtr> getUnTeamPetList(int) override {
        // Works on a copy, so the filter leaves owned as it is. The argument has no influence.
        std::vector<PetPtr> free = owned;
        std::erase_if(free, [](const PetPtr& pet) { return pet->getTeamPos() > 0; });
        return free;
    }
    std::int64_t getTeamFightPoint(bool) override { return 5200; }
    // Returns all owned pets unfiltered, including those in the team.
    std::vector<PetPtr> getUnFormationAndUnAllyPetList() override { return owned; }
    std::vector<PetPtr> getAllyPetList() override {
        std::vector<PetPtr> allies = owned;
        std::erase_if(allies, [](const PetPtr& pet) { return pet->getAllyPos() == 0; });
        return allies;
    }
    Value getPetItem(std::string_view id) override { return g_clientDB->table("pet").find(id); }
    int maxPetLevel() const override { return maxLevel; }
    GameObjectPtr getPetSpirite(TypeId id) override { return made("getPetSpirite", id); }
    void updateSpirite(TypeId id, std::int64_t delta) override { noteCall("updateSpirite", id, delta); }
};

struct FakeItems : ItemManager {
    // Amounts by type id. addItemByID() does not change them, so a test that needs a new amount
    // sets it here.
    std::map<TypeId, std::int64_t> held;

    ItemPtr getItem(TypeId id) override {
        auto item = made("getItem", id);
        // An id that was never set is entered with 0, so this method returns an item and not null
        // even when the player has none.
        item->count = held[id];
        return item;
    }
    // Null when none is held, and then no call is noted. Otherwise the note reads "getItem",
    // because the work is passed on.
    ItemPtr getMyItemByTypeID(TypeId id) override { return held[id] > 0 ? getItem(id) : nullptr; }
    ItemPtr createItemByTypeID(TypeId id) override { return made("createItemByTypeID", id); }
    void addItemByID(TypeId id, std::int64_t delta) override { noteCall("addItemByID", id, delta); }
};

struct FakeEquips : EquipManager {
    // Type ids, not server ids. getEquipByID() makes a new object on each call, so changes to one
    // are not seen in the next.
    std::set<TypeId> owned;
    // The answer of isEquipListOwned(), independent of the set above.
    bool worn = false;

    GameObjectPtr getEquipByID(TypeId id) override { return owned.contains(id) ? fakeObject(id) : nullptr; }
    bool isEquipListOwned() override { return worn; }
    bool isEquipListEnhanced() override { return false; }
    GameObjectPtr createEquipByID(TypeId id) override { return made("createEquipByID", id); }
    GameObjectPtr newEquip(TypeId id) override { return made("newEquip", id); }
    void addEquip(GameObjectPtr added) override { noteCall("addEquip", added->getID()); }
    void delEquip(const Value& serverId) override { noteCall("delEquip", serverId); }
    GameObjectPtr getEquipFragmentByID(TypeId id) override { return made("getEquipFragmentByID", id); }
    void updateFragment(TypeId id, std::int64_t delta) override {
        // The prefix tells this note from the one of FakeBattlePets, whose method has the same
        // name.
        noteCall("equip.updateFragment", id, delta);
    }
};

struct FakeHolies : HolyManager {
    std::vector<TypeId> fragments;

    std::vector<GameObjectPtr> getHolyFragmentList() override {
        std::vector<GameObjectPtr> list;
        for (TypeId id : fragments) {
            auto fragment = std::make_shared<FakeObject>();
            // These objects carry nothing but their id and skip fakeObject(), so isFragment()
            // answers false for them. Those from getHolyFragmentByID() have the full row.
            fragment->base = Record{{"ID", id}};
            list.push_back(fragment);
        }
        return list;
    }
    GameObjectPtr createHolyByID(TypeId id) override { return made("createHolyByID", id); }
    void addHolyBySvrID(const Value& serverId, TypeId id) override {
        noteCall("addHolyBySvrID", serverId, id);
    }
    void delHoly(const Value& serverId) override { noteCall("delHoly", serverId); }
    GameObjectPtr getHolyFragmentByID(TypeId id) override { return made("getHolyFragmentByID", id); }
    void updHolyFragment(TypeId id, std::int64_t delta) override { noteCall("updHolyFragment", id, delta); }
};

struct FakeAwakeItems : AwakeItemManager {
    // Prefixed because FakeItems notes a "getItem" too.
    GameObjectPtr getItem(TypeId id) override { return made("awake.getItem", id); }
    void updateItem(TypeId id, std::int64_t delta) override { noteCall("awake.updateItem", id, delta); }
};

struct FakeMechas : MechaManager {
    GameObjectPtr getMachaByID(TypeId id) override { return made("getMachaByID", id); }
    void updateMacha(TypeId id) override { noteCall("updateMacha", id); }
};

struct FakeBattlePets : BattlePetManager {
    // The member belongs to the base class, so it is set in the body and not in an initialiser
    // list.
    FakeBattlePets() { max_level = 40; }

    BattlePetPtr deployed;

    // A battle pet has position 6, after the five of the team. Other positions give null, and so
    // does 6 until a test sets deployed.
    BattlePetPtr getPetByTeamPos(int position) override { return position == 6 ? deployed : nullptr; }
    GameObjectPtr createBattlePet(TypeId id) override { return made("createBattlePet", id); }
    void addBattlePet(GameObjectPtr added) override { noteCall("addBattlePet", added->getID()); }
    void deleteBattlePet(const Value& serverId) override { noteCall("deleteBattlePet", serverId); }
    GameObjectPtr getBattlePetFragment(TypeId id) override { return made("getBattlePetFragment", id); }
    void updateFragment(TypeId id, std::int64_t delta) override {
        noteCall("battlePet.updateFragment", id, delta);
    }
};

// Keeps what the shop code sets, for the test to read from the fields. The price row and the price
// are separate: setting one does not work out the other.
struct FakeShopItem : ShopItem {
    Value goods;
    Value priceRow;
    int purchases = 0;
    std::int64_t price = 0;

    void setJDData(const Value& row) override { goods = row; }
    Value getJDData() const override { return goods; }
    void setPriceData(const Value& row) override { priceRow = row; }
    void setTimesValue(int count) override { purchases = count; }
    void setPriceValue(std::int64_t diamonds) override { price = diamonds; }
};

}  // namespace earlier
