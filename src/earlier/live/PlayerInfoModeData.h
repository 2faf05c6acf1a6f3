#pragma once

#include <map>
#include <string>

#include "engine/data/Value.h"
#include "src/data/blood/BloodObject.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/equip/DOEquipObject.h"

namespace earlier {

// Another player's profile, in the objects that serve for the player's own heroes, equipment and
// seals. Each lies under the key that it had in the reply.
struct PlayerInfoModeData {
    static constexpr char selectCardEvent[] = "playerInfoSelectCardEvent";

    struct Player {
        int level = 0;
        std::string name;
        std::int64_t power = 0;
        std::string familyName;
        int vip = 0;
    };

    // Takes a reply to "getRoleDataById" in the place of the last one, and passes over all others.
    // What the reply lacks stays empty.
    void parstServer(const Value& reply);
    void initData() { *this = {}; }

    Player playerData;
    std::map<std::string, DOCardObject> cardData;
    std::map<std::string, DOEquipObject> equipData;
    std::map<std::string, std::int64_t> bianshenData;  // the transformation that a hero wears, by its uid
    std::map<std::string, BloodObject> bloodData;
};

}  // namespace earlier
