/*
 * Turns a profile reply into the objects that the screens read, each part under its key in the
 * reply.
 */
#include "src/earlier/live/PlayerInfoModeData.h"

namespace earlier {

void PlayerInfoModeData::parstServer(const Value& reply) {
    if (reply["mod"].view() != "getRoleDataById") return;
    // Has to come first: the loops below only add or update entries, so the last player's would
    // otherwise remain.
    initData();
    const Value data = reply["data"];
    playerData = {toInt(data["level"]), data["name"].text(), data["power"].integer(),
                  data["familyName"].text(), toInt(data["vip"])};
    for (const auto& [key, card] : data["roleCard"].members()) cardData[key].updateCardData(card);
    for (const auto& [key, equip] : data["roleEquip"].decoded().members())
        equipData[key].updateEquipData(equip);
    for (const Value& worn : data["bianshen"])
        bianshenData[worn["card_uid"].text()] = worn["bs_id"].integer();
    for (const auto& [key, seal] : data["roleBlood"].members()) bloodData[key].reflish(seal);
}

}  // namespace earlier
