/*
 * Answers questions about the mine base from the static tables of g_clientDB and from the record
 * that base() fetches. The static methods need the tables alone, while the pet and mine counts
 * read the record anew at each call, so nothing here has to be refreshed when it changes. The
 * constructor reads the control table, so g_clientDB must be set first.
 */
#include "src/earlier/managers/MineBaseManager.h"

#include <tuple>

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

MineBaseManager::MineBaseManager() {
    for (const char* name : {"minebase_protect_time", "minebase_reward_cd", "minebase_mp_cost"})
        setValue(name, g_clientDB->control(name).number());
}

std::optional<std::int64_t> MineBaseManager::getMineOpenNeedExp(int mine) {
    log("=== getMineOpenNeedExp", mine);
    const Value row = g_clientDB->getBaseVoById("minebasegrube", mine);
    // A mine without a row gives nothing, which a caller can tell from a needed score of 0.
    if (row.isAbsent()) return std::nullopt;
    return numberIn(g_clientDB->getBaseVoById("minebaselevel", row["needMinebaseLevel"])["exp"]);
}

// Level 0 leads to the row of level 1, so getMoreRewardRate tells what the next upgrade gives.
Value MineBaseManager::getMineBaseTechVo(int mine, int techLevel) {
    return g_clientDB->getBaseVoById("minebasetech", levelRowId(mine, techLevel + 1));
}

double MineBaseManager::getMoreRewardRate(int mine, int techLevel) {
    return getMineBaseTechVo(mine, techLevel)["moreRewardRate"].number();
}

int MineBaseManager::getMineBaseMaxLevel() {
    return highest("techLevel", g_clientDB->table("minebasetech"), columnIs("grubeId", 1));
}

Rows MineBaseManager::getRankRewardList() {
    return sortedBy("id", rowsWhere(g_clientDB->table("minebaserankreward")));
}

// Both ends of a range count; where ranges overlap, the row with the lowest id wins.
Value MineBaseManager::getRankReward(int rank) {
    return firstRow(getRankRewardList(), [rank](const Value& row) {
        return row["rankMin"].integer() <= rank && rank <= row["rankMax"].integer();
    });
}

double MineBaseManager::getRewardCD(int vipLevel) const {
    // The rows of "vip" count from 1, the levels from 0.
    const double reduction = g_clientDB->getBaseVoById("vip", vipLevel + 1)["minebaseCDReduce"].number();
    // The reduction comes off after the division: a stored 3600 and a reduction of 10 give 3600 /
    // 60 - 10 = 50.
    return getValue("minebase_reward_cd").number() / 60 - reduction;
}

bool MineBaseManager::isPetMining(const Value& petId) const {
    return base()["petArray"].entry(petId.integer())["state"].integer() == mining;
}

std::vector<PetPtr> MineBaseManager::getAvaliablePets() const {
    std::vector<PetPtr> pets;
    for (const auto& [id, entry] : base()["petArray"].members()) {
        // An entry whose pet g_petManager does not find is left out.
        if (PetPtr pet = g_petManager->getPetByID(Value(id).integer())) pets.push_back(pet);
    }
    // False sorts before true and negated numbers put the high ones first: idle with grade 5, idle
    // with grade 3, then mining with grade 9.
    std::ranges::stable_sort(pets, {}, [this](const PetPtr& pet) {
        const Value kind = pet->getBase();
        return std::tuple(isPetMining(pet->getID()), -pet->getGrade(), -toInt(kind["quality"]),
                          kind["ID"].integer());
    });
    return pets;
}

int MineBaseManager::getMaxAvaliabelPetNum() const {
    const double score = base()["allScore"].number();
    // A level counts as soon as the score equals its `exp`.
    auto reached = [score](const Value& level) { return level["exp"].number() <= score; };
    return highest("maxPet", g_clientDB->table("minebaselevel"), reached);
}

int MineBaseManager::getOpenMineNum() const {
    auto open = [](const Value& mine) { return mine["state"].number() > 0; };
    return countRows(base()["MineDB"], open);
}

int MineBaseManager::countPets(int state) const {
    return countRows(base()["petArray"], columnIs("state", state));
}

}  // namespace earlier
