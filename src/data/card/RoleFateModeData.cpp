/*
 * Keeps the active fates and the assist heroes in step with the server. join registers the one
 * global object for both the full snapshot and the assist reply, and both routes end in
 * refreshFata. Each refresh then has cardModeData sort its cards again.
 */
#include "src/data/card/RoleFateModeData.h"

#include <algorithm>

#include "src/data/ModelRegistry.h"
#include "src/data/card/CardModeData.h"

RoleFateModeData roleFateModeData;

void RoleFateModeData::join() {
    models.add("RoleFateModeData", roleFateModeData)
        .reply("assistList", &RoleFateModeData::parstServer)
        .snapshot("roleFate", &RoleFateModeData::refreshFata);
}

void RoleFateModeData::parstServer(const Value& reply) {
    refreshFata(reply["roleFate"]);
    cardModeData.sortAllCard();
}

void RoleFateModeData::refreshFata(const Value& block) {
    // A block without this list leaves the known fates alone, while a list that is present but
    // empty clears them.
    if (block["fate_list"].present()) {
        fataList.clear();
        for (const Value& fate : block["fate_list"].decoded()) fataList.push_back(fate.integer());
    }
    // Replies that do not change the slots carry them in another form than text.
    if (block["fate_assist_list"].isText()) {
        fataAssiset.clear();
        for (const auto& [slot, uid] : block["fate_assist_list"].decoded().members()) {
            if (uid.integer() > 0) fataAssiset[toInt(slot)] = uid.integer();
        }
    }
    cardModeData.sortAllCard();
}

bool RoleFateModeData::isFateById(std::int64_t fate) const {
    return std::find(fataList.begin(), fataList.end(), fate) != fataList.end();
}
