/*
 * Turns rows of a battle report into BattleAction values. action tells the side from the row, and
 * actionOf then reads the actor, the skills, the hits and plain numbers, and last the extras,
 * which build on fields read before them. Positions become fighters through placeOf, which looks
 * them up in report_; what names no fighter there is dropped. Copied skills are rows of their own
 * inside the target rows, so readCopies calls actionOf again for them.
 */
#include "src/data/battle/ActionReader.h"

#include <cmath>

#include "src/common/Lookup.h"
#include "src/enum/FightEnum.h"

namespace {

// Sides are numbered 0 and 1, so this swaps them.
int opposite(int comp) {
    return 1 - comp;
}

// For the few keys that count even when they are false.
bool isGiven(const Value& value) {
    // Only a missing key and an explicit null fail; 0 and false pass.
    return !value.isAbsent() && value.kind() != Value::Kind::Null;
}

std::optional<double> numberIn(const Value& value) {
    return value.present() ? std::optional(value.number()) : std::nullopt;
}

BattleBuff buffOf(const Value& id) {
    // An id without a row still gives a buff, with hasRow false, so whoever shows it must check
    // that before relying on the type, effect or icon. isText keeps how the id was written, which
    // text() no longer tells.
    const Value row = tableRow("buff", id);
    return {.id = id.text(),
            .isText = id.isText(),
            .hasRow = !row.isAbsent(),
            .type = row["type"].text(),
            .effect = row["effect"].text(),
            .icon = "res/commonNo/icon/buff/" + row["icon"].text() + ".png"};
}

BattleBuffs buffsOf(const Value& ids) {
    BattleBuffs buffs;
    for (const Value& id : ids) {
        // Anything else in the list, such as a nested list, is not an id and is skipped.
        if (id.isNumber() || id.isText()) buffs.push_back(buffOf(id));
    }
    return buffs;
}

}  // namespace

std::optional<BattlePlace> ActionReader::placeOf(const Value& position, int comp) const {
    const BattlePlace where{comp, toInt(position)};
    // The one check that a fighter stands at the place. Code that gets a place from here may
    // dereference fighterAt for it.
    return report_.fighterAt(where) ? std::optional(where) : std::nullopt;
}

ByPlace<Value> ActionReader::entries(const Value& map, int comp) const {
    ByPlace<Value> found;
    for (const auto& [position, value] : map.members()) {
        // The keys are positions, all taken on the side comp; the map itself names no side.
        if (auto where = placeOf(position, comp); where && value.present()) found.emplace_back(*where, value);
    }
    return found;
}

ByPlace<BattleBuffs> ActionReader::buffLists(const Value& map, int comp) const {
    ByPlace<BattleBuffs> lists;
    for (const auto& [where, ids] : entries(map, comp)) lists.emplace_back(where, buffsOf(ids));
    return lists;
}

std::optional<BattleAction> ActionReader::action(const Value& row) const {
    // 0 marks the player's side, and any other number the enemy's.
    const bool isMine = row.at(FightEnum::runIsMy).number() == 0;
    return actionOf(row, isMine ? BattlePlace::mine : BattlePlace::enemy, true);
}

std::optional<BattleAction> ActionReader::actionOf(const Value& row, int comp, bool mayCombine) const {
    const std::optional<BattlePlace> actor = placeOf(row.at(FightEnum::runPos), comp);
    // This must come before the dereference below, which relies on placeOf having found the actor.
    if (!row.isList() || !actor) return {};
    const BattleCardData& fighter = *report_.fighterAt(*actor);

    BattleAction action{.actor = *actor};
    action.runRound = toInt(row.at(FightEnum::runRound));
    action.skill = BattleSkill::find(row.at(FightEnum::runSkill).integer(), fighter.skin);
    action.runEnemys = hits(row.at(FightEnum::runEnemys), opposite(comp));
    // A copied skill is read with mayCombine false, so it gets no combination skill and its second
    // target column is ignored.
    if (mayCombine) action.combo = BattleSkill::find(row.at(FightEnum::runSkill3).integer(), fighter.skin);
    if (action.combo) action.runEnemys3 = hits(row.at(FightEnum::runEnemys3), opposite(comp));
    action.allDamage = row.at(FightEnum::allDamage).number();
    action.dotHp = row.at(FightEnum::dotHp).number();
    action.runheroHp = row.at(FightEnum::runheroHp).number();
    action.heroMp = row.at(FightEnum::heroMp).number();
    action.heroEnergy = row.at(FightEnum::heroEnergy).number();
    if (row.at(FightEnum::myBuffList).present()) action.myBuffList = buffsOf(row.at(FightEnum::myBuffList));

    const Value extras = row.at(FightEnum::otherShow);
    // Has to follow the reading of dotHp, because the meaning of "daze" depends on it.
    readStartExtras(action, extras);
    readAttackExtras(action, extras);
    if (extras.present()) {
        // A copy goes through actionOf too and may hold copies in turn; the nesting of the rows
        // ends the recursion.
        readCopies(action, row.at(FightEnum::runEnemys));
        if (action.combo) readCopies(action, row.at(FightEnum::runEnemys3));
    }
    return action;
}

std::vector<BattleHit> ActionReader::hits(const Value& rows, int comp) const {
    std::vector<BattleHit> found;
    for (const Value& row : rows) {
        const std::optional<BattlePlace> target = placeOf(row.at(FightEnum::enemyPos), comp);
        // A row that is cut off before the HP would kill its target.
        if (!row.isList() || !target || !row.at(FightEnum::enemyHp).present()) continue;
        const Value buffs = row.at(FightEnum::enemybuff);
        found.push_back({.target = *target,
                         .enemyHp = row.at(FightEnum::enemyHp).number(),
                         .enemyDamage = row.at(FightEnum::enemyDamage).number(),
                         .enemyType = static_cast<HitKind>(toInt(row.at(FightEnum::enemyType))),
                         .adf = buffsOf(buffs["adf"]),
                         .rmf = buffsOf(buffs["rmf"])});
        // The hit is stored first and completed in place, since its extras need the side of its
        // target.
        readHitExtras(found.back(), row.at(FightEnum::enemyOtherShow));
    }
    return found;
}

void ActionReader::readHitExtras(BattleHit& hit, const Value& extras) const {
    // These are fighters on the target's own side that the hit also touches. An entry with "adf"
    // brings buffs; otherwise it needs a second number to count as an HP change. The first number
    // is rounded down: 12.7 and 300 become 12 and 300.
    for (const auto& [where, other] : entries(extras["damageHpOther"], hit.target.comp)) {
        if (other.has("adf"))
            hit.buffsOther.emplace_back(where, buffsOf(other["adf"]));
        else if (other.entry(2).present())
            hit.damageHpOther.emplace_back(
                where, HpChange{std::floor(other.entry(1).number()), other.entry(2).number()});
    }
    hit.addHp = numberIn(extras["addHp"]);
    for (const auto& [position, amount] : extras["addHpOther"].members()) {
        // The side is settled for each position by itself: the healed fighter is the player's if
        // "addHpOtherIsMy" has something at the same position, and the enemy's if not.
        const bool isMine = extras["addHpOtherIsMy"].entry(Value(position).integer()).present();
        if (auto where = placeOf(position, isMine ? BattlePlace::mine : BattlePlace::enemy))
            hit.addHpOther.emplace_back(*where, amount.number());
    }
    hit.mp = numberIn(extras["addMp"]);
    // A given "rmMap" replaces "addMp", even when it is 0: "addMp" 50 with "rmMap" 0 leaves 0. The
    // default of -1 makes a missing key fail the test.
    if (extras["rmMap"].number(-1) >= 0) hit.mp = extras["rmMap"].number();
    if (extras["rmEnergy"].number(-1) >= 0) hit.energy = extras["rmEnergy"].number();
}

void ActionReader::readStartExtras(BattleAction& action, const Value& extras) const {
    action.qxy = extras["qxy"].present();
    action.adFHp = numberIn(extras["adFHp"]);
    action.firstmybuff = buffsOf(extras["firstmybuff"]);
    // The buffs cleared are those of the side facing the actor.
    action.clearAllBuff = buffLists(extras["clearAllBuff"], opposite(action.actor.comp));
    action.baoxue = extras["baoxue"].present();
    action.bleedLife = extras["bleedLife"].present();
    // After damage over time the key alone stops the turn, whatever it holds.
    action.daze = action.dotHp > 0 ? isGiven(extras["daze"]) : extras["daze"].number() == 1;
    action.yazhi = extras["yazhi"].number() == 1;
}

void ActionReader::readAttackExtras(BattleAction& action, const Value& extras) const {
    const int own = action.actor.comp;
    // A list of maps, each from position to a single buff id. They are joined into one sequence,
    // so a fighter can appear in it more than once.
    for (const Value& buffs : extras["endebuffs"]) {
        for (const auto& [where, id] : entries(buffs, opposite(own)))
            action.endebuffs.emplace_back(where, buffOf(id));
    }
    for (const auto& [where, mark] : entries(extras["markAtk"], opposite(own))) {
        // A mark without "atkHp" is dropped, as there would be no HP to set against its damage.
        if (mark["atkHp"].present())
            action.markAtk.emplace_back(where, HpChange{mark["allAtk"].number(), mark["atkHp"].number()});
    }

    if (extras["showAtk1Atk2"].isMap()) action.showAtk1Atk2 = lastStrength(extras["showAtk1Atk2"]);
    action.amhp = numberIn(extras["amhp"]);
    action.clearLineMy = buffLists(extras["clearLineMy"], own);
    for (const auto& [where, heal] : entries(extras["heroAmhp"], own)) {
        if (heal["hp"].present())
            action.heroAmhp.emplace_back(where, HpChange{heal["addHp"].number(), heal["hp"].number()});
    }
    // Here the position is the first value of the entry and the amount the second, so entries(),
    // which takes positions from keys, does not fit.
    for (const Value& entry : extras["mplist"]) {
        if (auto where = placeOf(entry.entry(1), own))
            action.mplist.emplace_back(*where, entry.entry(2).number());
    }
    action.fanji = numberIn(extras["fanji"]);
    action.isCopy = isGiven(extras["isCopy"]);
    // Both keys feed the same list, the buffs of the first ahead of those of the second.
    for (const char* key : {"myHerosBuffs", "myHerosBuffs2"}) {
        for (const auto& [where, id] : entries(extras[key], own))
            action.myHerosBuffs.emplace_back(where, buffOf(id));
    }
}

LastStrength ActionReader::lastStrength(const Value& record) const {
    LastStrength strength{.withDot = record["deadType"].view() == "blood", .myPos = toInt(record["myPos"])};
    // Unlike everywhere else, 1 stands for the player's side here.
    const int comp = opposite(toInt(record["ismy"], -1));
    // With "ismy" 1 the side is 0, and with 0 it is 1; a missing key gives 2, which is neither.
    // The loop covers the whole record, so "deadType" and the like pass by as well and are dropped
    // for lack of "nowHp".
    for (const Value& member : record) {
        if (auto where = placeOf(member["pos"], comp); where && member["nowHp"].present())
            strength.nowHp.emplace_back(*where, member["nowHp"].number());
    }
    return strength;
}

// Whatever side the row of a copied skill names, it is the other side that answers.
void ActionReader::readCopies(BattleAction& action, const Value& targetRows) const {
    for (const Value& row : targetRows) {
        // Each column is asked for a "copySkill", so its place in the row does not matter. With
        // the actor on side 0 the copy acts for side 1, and its hits land on side 0.
        for (const Value& column : row) {
            std::optional<BattleAction> copy =
                actionOf(column["copySkill"], opposite(action.actor.comp), false);
            // A column without "copySkill" yields no action, because actionOf insists on a list. A
            // copy whose skill is not found is dropped too.
            if (copy && copy->skill) action.copySkills.push_back(std::move(*copy));
        }
    }
}
