/*
 * Copies the server's "familyInfo" block into the guild's fields and computes the fill of its
 * experience bar. A change of guild also resets the hunt that familyStageModeData holds.
 */
#include "src/data/family/FamilyObject.h"

#include <algorithm>
#include <cmath>

#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/family/FamilyStageModeData.h"

FamilyObject familyObject;

namespace {

std::optional<std::string> textIfAny(const Value& value) {
    if (!value.present()) return std::nullopt;
    return value.text();
}

}  // namespace

void FamilyObject::join() {
    models.add("FamilyObject", familyObject).snapshot("familyInfo", &FamilyObject::setFamily);
}

double FamilyObject::expShare() const {
    double needed = tableRow("familyLv", familyLevel)["needExp"].number();
    if (needed <= 0) return 1;
    // Rounded down, so that the bar is full only when the level is really reached: 999 of 1000
    // gives 0.99.
    return std::clamp(std::floor(static_cast<double>(familyExp) * 100 / needed) / 100, 0.0, 1.0);
}

void FamilyObject::setFamily(const Value& info) {
    familyName = textIfAny(info["f_name"]);
    // Of another guild's hunt nothing is known yet.
    const std::optional<std::string> id = textIfAny(info["fId"]);
    // Must compare before familyId is overwritten. An absent id also differs from a known one and
    // resets the hunt.
    if (id != familyId) familyStageModeData = {};
    familyId = id;
    familyLevel = toInt(info["f_level"]);
    familyExp = info["f_exp"].integer();
    notice = info["notice"].text();
    cnt = toInt(info["cnt"]);
    upperLimit = toInt(info["upperLimit"]);
    lv_limit = toInt(info["lv_limit"]);
    is_autojoin = info["is_autojoin"].integer() == 1;
    isZuzhang = info["isZuzhang"].integer() == 1;
    // Cleared first, so that a block without the field leaves it absent. A default of 0 would make
    // canSign offer the sign-in.
    isSigned.reset();
    if (info["isSigned"].present()) isSigned = toInt(info["isSigned"]);
    signinList.clear();
    for (const Value& row : info["signinList"])
        signinList.push({row["role_name"].text(), toInt(row["signin_type"])});
}
