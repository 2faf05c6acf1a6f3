#pragma once

#include <optional>
#include <vector>

#include "src/earlier/database/Rows.h"
#include "src/earlier/managers/BaseManager.h"
#include "src/earlier/outside/GameObjects.h"

namespace earlier {

// The mine base: what mines and their technology need and give, and which pets work there. The
// server's record lies under "mineBaseData", beside the control values "minebase_protect_time",
// "minebase_reward_cd" and "minebase_mp_cost".
class MineBaseManager : public BaseManager {
public:
    MineBaseManager();

    // The score at which the base can open the mine.
    static std::optional<std::int64_t> getMineOpenNeedExp(int mine);
    // The technology row of the level after this one, and its extra reward.
    static Value getMineBaseTechVo(int mine, int techLevel);
    static double getMoreRewardRate(int mine, int techLevel);
    static int getMineBaseMaxLevel();
    static Rows getRankRewardList();
    static Value getRankReward(int rank);
    // In minutes.
    double getRewardCD(int vipLevel) const;

    bool isPetMining(const Value& petId) const;
    // Idle ones first, then by grade, quality number and kind.
    std::vector<PetPtr> getAvaliablePets() const;
    int getMaxAvaliabelPetNum() const;
    int getAvaliabelPetNum() const { return countPets(idle); }
    int getMiningPetNum() const { return countPets(mining); }
    int getOpenMineNum() const;

private:
    // The `state` of a pet's entry.
    static constexpr int idle = 0;
    static constexpr int mining = 1;

    Value base() const { return getValue("mineBaseData"); }
    int countPets(int state) const;
};

}  // namespace earlier
