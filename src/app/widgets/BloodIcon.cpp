/*
 * Shows a seal from its row in the table "blood". Both ways in end in setById(), which loads the
 * row that the picture and the name are then read from, so a seal must be set before
 * setIconName().
 */
#include "src/app/widgets/BloodIcon.h"

#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/data/blood/BloodModeData.h"
#include "src/display/Display.h"
#include "src/display/UILabel.h"

class BloodInfoNode;

std::string sealName(const Value& row) {
    return row["lv"].text() + " " + rowName(row);
}

void BloodIcon::setById(const Value& seal) {
    configId = seal.integer();
    start(tableRow("blood", configId));
    if (row_["icon"].present()) showPicture(row_["icon"].text());
}

void BloodIcon::setBloodRoleId(const Value& uid) {
    roleId = uid.integer();
    // An id the player does not own gives no object, and the icon is then set to id 0.
    bloodObj = bloodModeData.blood.get(roleId);
    setById(bloodObj ? bloodObj->blood_Id : 0);
}

void BloodIcon::setIconName(int colourIndex) {
    // A Chinese line would break within the name.
    const std::string name = row_["lv"].text() + (LuaUtil::language == "en" ? " " : "\n") + rowName(row_);
    setCaption(std::make_unique<UILabel>(name, 19.0f, LuaUtil::getColorByBasic(colourIndex)));
}

void BloodIcon::openInfo() {
    // Passes the table id, for own seals too, and not the unique one.
    display.pushView<BloodInfoNode>({{"id", configId}});
}
