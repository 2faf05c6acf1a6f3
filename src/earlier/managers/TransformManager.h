#pragma once

#include <array>
#include <vector>

#include "src/earlier/database/Rows.h"
#include "src/earlier/managers/BaseManager.h"
#include "src/earlier/outside/GameObjects.h"

namespace earlier {

// Turning a pet into another kind of the same quality, which the control table calls "mirror": who
// may be turned, into what, and at which cost. Its values lie under the names of their control
// rows, such as "mirror_level_2". The lower a quality's number, the better it is.
class TransformManager : public BaseManager {
public:
    TransformManager();

    // The pets that the player's level allows, the best first.
    std::vector<PetPtr> getSourcePetList() const;
    // The kinds that the pet may become, for the camps 1 to 3.
    static std::array<Rows, 3> getTargetPetList(const Pet& pet);
    // The amounts are paid for the pet itself and for each that went into it.
    std::vector<std::int64_t> getTransformCost(const Pet& pet) const;
};

inline TransformManager* g_transformManager = nullptr;

}  // namespace earlier
