/*
 * Decides which pets may be turned, lists the kinds they can become and works out the price. The
 * constructor copies the control values under their own names, and the later methods build such a
 * name from a quality number, so the suffixes _1 and _2 must match the qualities.
 */
#include "src/earlier/managers/TransformManager.h"

#include <tuple>

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/start/Text.h"

namespace earlier {

TransformManager::TransformManager() {
    for (const char* name :
         {"mirror_level_2", "mirror_level_1", "mirror_camp_level_2", "mirror_camp_level_1"})
        setValue(name, g_clientDB->control(name).number());
    // These stay text because an amount can be a list parted by ';', which getTransformCost cuts
    // up.
    for (const char* name :
         {"mirror_cost_num_2", "mirror_cost_num_1", "mirror_cost_id_2", "mirror_cost_id_1"})
        setValue(name, g_clientDB->control(name).text());
}

std::vector<PetPtr> TransformManager::getSourcePetList() const {
    const RoleVo* role = g_selfModel->getRoleVo();
    if (!role) return {};
    // Reaching the level for quality 1 opens quality 2 as well, whatever the level set for quality
    // 2.
    const bool both = role->level >= getValue("mirror_level_1").number();
    const bool second = both || role->level >= getValue("mirror_level_2").number();

    std::vector<PetPtr> pets = g_petManager->getUnFormationAndUnAllyPetList();
    // Other qualities are dropped, and so is each pet whose kind has a nonzero `expItem`.
    std::erase_if(pets, [&](const PetPtr& pet) {
        const std::int64_t quality = pet->getBase()["quality"].integer();
        const bool allowed = (quality == 1 && both) || (quality == 2 && second);
        return !allowed || pet->getBase()["expItem"].integer() != 0;
    });
    // Quality ascends because 1 is the better one; level, grade, potential and awakening are
    // negated to descend, and the kind's ID settles ties.
    std::ranges::stable_sort(pets, {}, [](const PetPtr& pet) {
        return std::tuple(pet->getBase()["quality"].integer(), -pet->getLevel(), -pet->getGrade(),
                          -toInt(pet->getPotential()["level"]), -toInt(pet->getAwake()["level"]),
                          pet->getBase()["ID"].integer());
    });
    return pets;
}

std::array<Rows, 3> TransformManager::getTargetPetList(const Pet& pet) {
    const Value own = pet.getBase();
    // Only the pet's own kind is left out; others of its camp remain.
    auto another = [&own](const Value& kind) { return !kind["ID"].sameId(own["ID"]); };
    const Rows kinds = sortedBy("ID", rowsWhere(g_clientDB->table("pet"), columnIs("expItem", 0),
                                                columnIs("quality", own["quality"].integer()), another));
    auto ofCamp = [&kinds](int camp) { return rowsWhere(kinds, columnIs("camp", camp)); };
    return {ofCamp(1), ofCamp(2), ofCamp(3)};
}

std::vector<std::int64_t> TransformManager::getTransformCost(const Pet& pet) const {
    const Value kind = pet.getBase();
    // With 3 pets fed and awakening level 2, whose steps took 1 and 2 pets, this comes to 1 + 3 +
    // 2 + 1 = 7. Amounts of "10;500" then cost 70 and 3500, in that order.
    auto pets = 1 + static_cast<std::int64_t>(pet.getFeeds()["pet"].size());
    for (int level = toInt(pet.getAwake()["level"]); level > 0; --level)
        pets += g_clientDB->table("petwake")
                    .find(levelRowId(kind["ID"].integer(), level))["needPetNum"]
                    .integer();

    std::vector<std::int64_t> costs;
    for (const std::string& amount :
         cutText(getValue("mirror_cost_num_" + kind["quality"].text()).text(), ';'))
        costs.push_back(Value(amount).integer() * pets);
    return costs;
}

}  // namespace earlier
