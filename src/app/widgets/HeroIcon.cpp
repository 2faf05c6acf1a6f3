/*
 * Draws a player's head in layers: background, portrait, then the photo frame. The public ways in
 * differ just in how they find the portrait and the frame, and all end in show(), which clears the
 * icon first so that it can be called again.
 */
#include "src/app/widgets/HeroIcon.h"

#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Follow.h"
#include "src/display/Sprites.h"

namespace {

Value orDefault(const Value& id, int systemRow) {
    return id.isZero() ? Value(systemNumber(systemRow)) : id;
}

}  // namespace

HeroIcon::HeroIcon() {
    // Skin and medal are followed as a pair, so a change of either draws both anew.
    follow(
        this, [] { return std::pair(roleInfoModeData.spirit, roleInfoModeData.medal); },
        [this] {
            heroId = roleInfoModeData.spirit;
            show(tableRow("skin", heroId)["icon"], roleInfoModeData.medal);
        });
}

void HeroIcon::setById(const Value& skin, const Value& frame) {
    Value shown = orDefault(skin, SystemRow::defaultSkin);
    heroId = shown.integer();
    Value picture = tableRow("skin", shown)["icon"];
    // The suffix is added only to a picture that is present; otherwise it would make a file name
    // out of nothing.
    if (LuaUtil::IS_CHECK && picture.present()) picture = picture.text() + "_appcheck";
    show(picture, orDefault(frame, SystemRow::defaultFrame));
}

void HeroIcon::setRobotIcon(const Value& robot) {
    show(tableRow("arenaRobot", robot)["userFrame"], orDefault({}, SystemRow::defaultFrame));
}

void HeroIcon::show(const Value& headPicture, const Value& frame) {
    // An empty row means that a tap without a listener opens nothing.
    start({});
    showFrame("commonNo/icon/headFrame/head_bg_img.png");
    if (headPicture.present()) showPicture("commonNo/icon/hero/" + headPicture.text());
    Value frameRow = tableRow("framePlayer", frame);
    if (!frameRow.isAbsent()) {
        addSprite(extras(), "commonNo/icon/headFrame/" + frameRow["className"].text());
    }
    if (LuaUtil::IS_CHECK) addSprite(extras(), "commonNo/icon/hero/heroIcon_99999999.png");
}
