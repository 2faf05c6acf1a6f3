#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/common/AwardEntry.h"

class DOCardObject;
class DOEquipObject;

// Decomposition, which turns a hero or a piece of equipment back into materials for diamonds. The
// server says what may be decomposed and what it would yield; the model keeps the last answer of
// each kind. The reply to a single decomposition does not say what went, so whoever asked for it
// tells this model, which takes the thing away and raises the event.
struct ResolveModeData {
    static constexpr char resolveCardEvent[] = "resolveCardEvent";
    static constexpr char resolveEquipEvent[] = "resolveEquipEvent";
    static constexpr char resolveEquipExclusiveEvent[] = "resolveEquipExclusiveEvent";

    // The unique ids of the candidates.
    Array<std::int64_t> cardResolveList;
    Array<std::int64_t> equipResolveList;
    Array<std::int64_t> equipExclusiveResolveList;
    // The yield of the thing last asked about: heroes or equipment, then items.
    AwardList curCardMaterialList;
    AwardList curEquipMaterialList;
    AwardList curEquipExclusiveMaterialList;
    int canResolveWhite15 = 0;  // how many white heroes one press would decompose

    static void join();

    // The candidates that the player still owns.
    Array<std::shared_ptr<DOCardObject>> getCardResolveList() const;
    Array<std::shared_ptr<DOEquipObject>> getEquipResolveList() const;
    Array<std::shared_ptr<DOEquipObject>> getEquipExclusiveResolveList() const;

    const AwardList& getCardResolveMaterial() const { return curCardMaterialList; }
    const AwardList& getEquipResolveMaterial() const { return curEquipMaterialList; }
    const AwardList& getEquipExclusiveResolveMaterial() const { return curEquipExclusiveMaterialList; }

    // The fee in diamonds, which goes by the evolution; 0 for what the player does not own.
    static std::int64_t getCardResolveCost(std::int64_t uid);
    static std::int64_t getEquipResolveCost(std::int64_t uid);
    static std::int64_t getEquipExclusiveResolveCost(std::int64_t uid) { return getEquipResolveCost(uid); }
    // A unique skill is priced by the client alone, by its level, which is counted from 0. It returns
    // what its manuals are worth and the items that its levels took.
    static std::int64_t getSkillResolveCost(std::int64_t skill);
    static AwardList getSkillResolveMaterial(std::int64_t skill);

    // The server has decomposed the thing of this unique id.
    static void forgetHero(std::int64_t uid);
    static void forgetEquipment(std::int64_t uid);
    static void forgetExclusive(std::int64_t uid);

    // What one hero of an aptitude yields when all white heroes go at once.
    static std::optional<std::int64_t> getWhiteCardResolveEach(int aptitude);

private:
    void takeWhiteHeroes(const Value& reply);
};

extern ResolveModeData resolveModeData;
