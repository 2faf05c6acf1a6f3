/*
 * Keeps the sets of skins and frames that the player owns, filled from blocks and snapshots. Which
 * avatar and frame are in use is not kept here: the replies to a change write that into
 * roleInfoModeData. The default skin and frame come from the system table.
 */
#include "src/data/HeroFrameModeData.h"

#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"

HeroFrameModeData heroFrameModeData;

namespace {

std::int64_t defaultFrame() {
    return systemNumber(SystemRow::defaultFrame);
}

std::int64_t defaultSkin() {
    return systemNumber(SystemRow::defaultSkin);
}

}  // namespace

void HeroFrameModeData::join() {
    models.add("HeroFrameModeData", heroFrameModeData)
        .reply("changeSpirit",
               [](HeroFrameModeData&, const Value& reply) {
                   // The present value is handed in as the fallback for a reply that does not name
                   // a new one.
                   roleInfoModeData.spirit = reply["spirit"].integer(roleInfoModeData.spirit);
               })
        .reply("changeFrame",
               [](HeroFrameModeData&, const Value& reply) {
                   roleInfoModeData.medal = reply["photoFrameId"].integer(roleInfoModeData.medal);
               })
        .reply("getMedalInfos")
        .block("skin", &HeroFrameModeData::reflishAllSkin)
        .snapshot("sK", &HeroFrameModeData::reflishAllSkin)
        .snapshot("photoFrame", &HeroFrameModeData::saveFrameData);
}

void HeroFrameModeData::addSkinId(std::int64_t skin) {
    // 0 stands for no skin and must not enter the set, where skinNum would count it.
    if (skin != 0) allSkin.insert(skin);
}

bool HeroFrameModeData::isFrameIn(std::int64_t frame) const {
    // The default frame is asked for separately because a list taken over by saveFrameData may
    // lack it.
    return allFrameList.contains(frame) || frame == defaultFrame();
}

void HeroFrameModeData::reflishAllSkin(const Value& block) {
    // Each of the three forms only adds; a skin that a later block leaves out stays owned.
    if (!block.present()) {
        addSkinId(defaultSkin());
    } else if (block.isNumber() || block.isText()) {
        addSkinId(block.integer());
    } else {
        for (const Value& skin : block) addSkinId(skin.integer());
    }
}

void HeroFrameModeData::saveFrameData(const Value& block) {
    Value owned = block["frameList"];
    // A list replaces the whole set. Without one the known frames stay and the default frame joins
    // them.
    if (owned.present())
        allFrameList.clear();
    else
        allFrameList.insert(defaultFrame());
    for (const Value& frame : owned) allFrameList.insert(frame.integer());
}
