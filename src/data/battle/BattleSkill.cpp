/*
 * Translates a row of the table "skill" into the fields that a battle on the screen needs. find
 * looks the row up, reads timing and sound itself, and leaves movement and effect to two helpers
 * that write into the same skill. Many cells hold small codes, which become flags by comparison
 * with one value, so another number simply leaves the flag false.
 */
#include "src/data/battle/BattleSkill.h"

#include "src/common/Lookup.h"

namespace {

float real(const Value& cell) {
    return static_cast<float>(cell.number());
}

void readMovement(BattleSkill& skill, const Value& row) {
    skill.movePlace = toInt(row["movePlace"]);
    skill.moveWay = toInt(row["moveWay"]);
    skill.moveOffset = {real(row["movePlaceX"]), real(row["movePlaceY"])};
    skill.moveOffsetEnemy = {real(row["movePlaceXEnemy"]), real(row["movePlaceYEnemy"])};
    skill.autoMove = row["autoMove"].integer() == 1;
    skill.hidesAttacker = row["atkBodyVisible"].integer() == 2;
    skill.cardPose = row["cardPose"].text();
}

void readEffect(BattleSkill& skill, const Value& row, std::int64_t skin) {
    // An entry under the skin's id in effectChange goes before the column effect. The text has the
    // form "file:animation": "a:b" gives the path "res/commonNo/effect/skill/a/a" and the
    // animation "b".
    const std::string effect =
        JsonManager::cell(row, "effectChange")[std::to_string(skin)].text(row["effect"].text());
    const std::size_t colon = effect.find(':');
    // Without a colon there is no effect: effectFile stays empty and the fields below keep their
    // defaults, so the targets are not hidden either.
    if (colon == std::string::npos) return;
    const std::string name = effect.substr(0, colon);
    skill.effectFile = "res/commonNo/effect/skill/" + name + "/" + name;
    skill.effectAnimation = effect.substr(colon + 1);
    skill.effectOffset = {real(row["effectX"]), real(row["effectY"])};
    skill.effectOffsetEnemy = {real(row["effectXEnemy"]), real(row["effectYEnemy"])};
    // The table has percent, so 80 becomes 0.8.
    skill.effectScale = real(row["effectScale"]) / 100;
    skill.autoScale = row["autoScale"].integer() == 1;
    skill.overturn = row["overturn"].integer() == 1;
    skill.overturnX = row["overturnX"].integer() == 1;
    skill.onTop = row["tier"].integer() == 1;
    skill.drawsTargets = row["BodyVisible"].integer() == 3;
    // Code 3 both draws and hides the targets, code 2 just hides them.
    skill.hidesTargets = skill.drawsTargets || row["BodyVisible"].integer() == 2;
    skill.keepsBars = row["hpFormation"].integer() == 1;
}

}  // namespace

std::optional<BattleSkill> BattleSkill::find(std::int64_t id, std::int64_t skin) {
    const Value row = tableRow("skill", id);
    if (row.isAbsent()) return {};

    BattleSkill skill;
    skill.id = id;
    skill.isUltimate = row["atkSkill"].integer() == 2;
    skill.isFinisher = row["toItem"].integer() > 0;
    skill.targetType = row["targetType"].text();
    skill.targetPrompt = row["targetPrompt"].present();
    skill.hpPrint = row["hpPrint"].present();
    skill.hurtDelayed = real(row["hurtDelayed"]);
    // A missing cell leaves the optional unset, and hitSeconds then counts it as 0; 4 times with a
    // space of 0.25 make 1 second.
    if (row["hurtTimes"].present()) skill.hurtTimes = toInt(row["hurtTimes"]);
    if (row["JS_hurtSpace"].present()) skill.hurtSpace = real(row["JS_hurtSpace"]);
    if (!row["skillSound"].empty()) skill.soundFile = "res/sound/" + row["skillSound"].text() + ".mp3";
    readMovement(skill, row);
    readEffect(skill, row, skin);
    return skill;
}
