#pragma once

#include <array>
#include <cstdint>
#include <memory>

#include "engine/data/Value.h"
#include "src/earlier/tables/TypeIds.h"

namespace earlier {

// Something that the player owns or could own, as its manager hands it out: a pet, an item, a
// piece of equipment, a fragment.
class GameObject {
public:
    virtual ~GameObject() = default;

    // Its row in the configuration.
    virtual Value getBase() const = 0;
    // The id that the server gave to this very one.
    virtual Value getID() const = 0;
    virtual void setID(const Value& serverId) = 0;
    virtual std::int64_t getCount() const = 0;
    virtual void setCount(std::int64_t count) = 0;
    virtual bool isFragment() const = 0;
};

// An item; one that is on offer in the timed mall keeps the server's entry for it.
class Item : public virtual GameObject {
public:
    virtual void setMallSvrData(const Value& entry) = 0;
    virtual Value getMallSvrData() const = 0;
};

// A pet with all that it has grown by.
class Pet : public virtual GameObject {
public:
    virtual int getLevel() const = 0;
    virtual int getGrade() const = 0;
    // 1 to 5; 0 outside the team.
    virtual int getTeamPos() const = 0;
    virtual std::int64_t getPower() const = 0;
    virtual std::int64_t getAtk() const = 0;
    virtual std::int64_t getHp() const = 0;
    virtual std::int64_t getDef() const = 0;
    // The energy that it brings into a battle.
    virtual int getInitAng() const = 0;
    // Records with a `level`.
    virtual Value getPotential() const = 0;
    virtual Value getAwake() const = 0;
    // A record whose `pet` lists the pets that were fed to this one.
    virtual Value getFeeds() const = 0;
    // The slot that it holds as an ally, counted from 1; 0 for none.
    virtual int getAllyPos() const = 0;
    // Its fates: records with the name `group`, which may be empty, `des` and `isActive`.
    virtual Value getAllGroup() const = 0;
};

// The animal that fights beside the team.
class BattlePet : public virtual GameObject {
public:
    // Attack, life, normal defence and special defence.
    using Attributes = std::array<std::int64_t, 4>;

    virtual Attributes getBaseAttr() const = 0;
    // A record with `power`, `level` and `star`.
    virtual Value getData() const = 0;
    // Up to five records with `effectType` and `effectValue`, perhaps with gaps.
    virtual Value getTeamEffectValues() const = 0;
    // One skill in `base` and a list in `extra`; each has a `name` and a `type`, 1 or 2.
    virtual Value getSkills() const = 0;
};

using GameObjectPtr = std::shared_ptr<GameObject>;
using ItemPtr = std::shared_ptr<Item>;
using PetPtr = std::shared_ptr<Pet>;
using BattlePetPtr = std::shared_ptr<BattlePet>;

}  // namespace earlier
