#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "src/earlier/outside/GameObjects.h"

namespace earlier {

// Keeps the player's pets and their stones.
class PetManager {
public:
    virtual ~PetManager() = default;

    // For each slot of the allies, the level of the player from which it is open.
    Value ally_enable;

    // A pet of that kind to show, and one that is to be given to the player with addPet.
    virtual PetPtr createPetByTypeID(TypeId id) = 0;
    virtual PetPtr newPet(TypeId id) = 0;
    virtual void addPet(PetPtr pet) = 0;
    virtual void deletePet(const Value& serverId) = 0;
    virtual void updateTeamPets() = 0;

    // Null when the player has no such pet.
    virtual PetPtr getPetByID(std::int64_t serverId) = 0;
    virtual PetPtr getPetByTypeID(TypeId id) = 0;
    // The five positions of the team; null where nobody stands.
    virtual std::array<PetPtr, 5> getTeamPetList() = 0;
    // Those who could take a position, counted from 1.
    virtual std::vector<PetPtr> getUnTeamPetList(int position) = 0;
    virtual std::int64_t getTeamFightPoint(bool fresh = false) = 0;
    virtual std::vector<PetPtr> getUnFormationAndUnAllyPetList() = 0;
    virtual std::vector<PetPtr> getAllyPetList() = 0;
    // A record with the picture code, `code1`, of a kind of pet.
    virtual Value getPetItem(std::string_view id) = 0;
    virtual int maxPetLevel() const = 0;

    virtual GameObjectPtr getPetSpirite(TypeId id) = 0;
    virtual void updateSpirite(TypeId id, std::int64_t delta) = 0;
};

// Works out what a pet's gear adds up to.
class PetCalculateManager {
public:
    virtual ~PetCalculateManager() = default;

    // In enhancing and in refining equipment, then the same for holy items.
    virtual std::array<int, 4> getMasterLevels(const GameObject& pet) = 0;
};

inline PetManager* g_petManager = nullptr;
inline PetCalculateManager* g_petCalculateManager = nullptr;

}  // namespace earlier
