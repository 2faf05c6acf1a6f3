/*
 * Reads a whole battle from the server's value, or refuses it when a side or the run list has the
 * wrong shape. The steps build on each other: the setting fixes the fight type, the two sides fill
 * the list of fighters, the actions are resolved against those fighters, and the outcome depends
 * on the fight type again. Afterwards the report answers who stands at a place and whether the
 * playback may be skipped.
 */
#include "src/data/battle/BattleReport.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/data/battle/ActionReader.h"
#include "src/enum/ClintEnum.h"

namespace {

// Where a type of fight takes place, and where it leads back to.
struct FightKind {
    int fightType;
    Value moudle;
    std::string_view stageTable;  // whose row names the map and the story
    std::string_view mapid;       // where no stage names one
    int tab = 0;
};

// A type that the list lacks gets a FightKind with nothing but its number, so its stage table, map
// and feature stay empty. Fields left out of a line take the struct's defaults, such as tab 0.
FightKind kindOf(int fightType) {
    using namespace ClintEnum;
    const std::string_view pveStage = LuaUtil::IS_CHECK ? "pveStage_check" : "pveStage";
    // The table of review mode need not have every stage that can be fought.
    const std::string_view pveMap = LuaUtil::IS_CHECK ? "map1" : "";
    const FightKind kinds[] = {
        {fightNormal, moudleFight, pveStage, pveMap},
        {fightHard, moudleFight, pveStage, pveMap, 1},
        {fightActivity, moudleFight, pveStage, pveMap, 2},
        {challengTown, moudlecChallengeTown, "towerStage"},
        {jingjichang, moudleArena, {}, "map1"},
        {zhanyi, moudleWarFare, "warfareStage"},
        {worldBoss, moudleWorldBoss, "worldBoss"},
        {starWar, moudleStarWar, {}, "map6"},
        {worldBossCross, moudleWorldBossCross, "worldBossCross"},
        {arenaCross, moudleArenaCross, {}, "map10"},
        {korvan, korvan, "strongestKorvanStage"},
        {matchBattle, matchBattle, {}, "map8"},
        {familyStage, familyStage, "familyStage"},
        {zhanbao, {}, {}, "map1"},
        {newBee, {}, "newbeeBattle"},
        {bestBee, moudleReport, {}, "map1"},
    };
    const auto* kind = std::ranges::find(kinds, fightType, &FightKind::fightType);
    return kind == std::end(kinds) ? FightKind{fightType} : *kind;
}

void readSetting(BattleReport& report, const Value& data) {
    report.fightType = toInt(data["fightType"]);
    report.fbid = data["fbid"].integer();
    const FightKind kind = kindOf(report.fightType);
    const Value stage = kind.stageTable.empty() ? Value() : tableRow(kind.stageTable, report.fbid);
    // The stage's row goes first and the kind's own map is the fallback: jingjichang has no stage
    // table, so it ends up with "map1".
    report.mapid = stage["mapid"].text(kind.mapid);
    report.storyStart = stage["storyStart"].integer();
    // Tab 0 means none, so fightNormal passes an empty moudleData, while fightHard passes tab 1.
    report.mainMoudle = Record{{"moudle", kind.moudle},
                               {"moudleData", kind.tab ? Value(Record{{"tab", kind.tab}}) : Value()}};
}

// The server writes a map that is empty as a list.
bool isSide(const Value& rows) {
    return rows.isMap() || (rows.isList() && rows.empty());
}

// Damage is stored for each of the six positions, with or without a fighter, place 4 at index 3.
// hpLeft replaces just the current HP, so a fighter with a maximum of 1000 and 400 left starts
// with its bar at 0.4.
void readSide(BattleReport& report, int comp, const Value& rows, const Value& hpLeft, const Value& damage) {
    for (int place = 1; place <= BattlePlace::positions; ++place) {
        if (auto fighter = BattleCardData::read(rows.entry(place), {comp, place})) {
            fighter->hp = hpLeft.entry(place).number(fighter->hp);
            report.fighters.push_back(std::move(*fighter));
        }
        report.damage[comp][place - 1] = damage.entry(place).number();
    }
}

// Must run after both sides are read, since the reader refers to this report and drops what names
// no fighter. An action that yields nothing is left out, so runList can be shorter than the
// server's list.
void readActions(BattleReport& report, const Value& data) {
    const ActionReader reader(report);
    report.startBuffs = reader.buffLists(data["myPre"], BattlePlace::mine);
    for (auto& buffs : reader.buffLists(data["enPre"], BattlePlace::enemy))
        report.startBuffs.push_back(std::move(buffs));
    for (const Value& row : data["runList"]) {
        if (auto action = reader.action(row)) report.runList.push_back(std::move(*action));
    }
}

AwardList awardsOf(const Value& entries) {
    AwardList awards;
    // The fields of an entry count from 1, hence entry(1) to entry(3).
    for (const Value& entry : entries)
        awards.push({toInt(entry.entry(1)), entry.entry(2).integer(), entry.entry(3).integer()});
    return awards;
}

void readOutcome(BattleReport& report, const Value& data) {
    // Nobody loses a replay, nor a blow against the guild's boss.
    constexpr int alwaysWon[] = {ClintEnum::familyStage, ClintEnum::zhanbao, ClintEnum::bestBee};
    report.isWin = data["isWin"].boolean() || std::ranges::count(alwaysWon, report.fightType) > 0;
    // Stays unset when the server sends nothing, because maySkip treats that differently from
    // false.
    if (data.has("isFirst")) report.isFirst = data["isFirst"].boolean();
    report.star = toInt(data["star"]);
    report.gainExp = data["gainExp"].integer();
    report.gainGold = data["gainGold"].integer();
    report.gainDia = data["gainDia"].integer();
    report.aBadge = data["aBadge"].integer();
    // A missing rank stays unset instead of becoming 0, so that BattleResult can put the player's
    // own ranking in its place.
    if (data["oldRank"].present()) report.oldRank = data["oldRank"].integer();
    if (data["newRank"].present()) report.newRank = data["newRank"].integer();
    report.respHit = data["respHit"].number();
    report.nAward = awardsOf(data["nAward"]);
    report.aAward = awardsOf(data["aAward"]);
    report.fAward = awardsOf(data["fAward"]);
    report.hasDamage = data["mde"].present() && data["ede"].present();
}

}  // namespace

std::optional<BattleReport> BattleReport::read(const Value& data) {
    const Value actions = data["runList"];
    // A side may be a list only when it is empty, whereas the actions may be a full list. One
    // wrong shape refuses the report before anything is built.
    if (!isSide(data["mH"]) || !isSide(data["eH"]) || !(actions.isList() || actions.isMap())) return {};

    BattleReport report;
    readSetting(report, data);
    readSide(report, BattlePlace::mine, data["mH"], {}, data["mde"]);
    // Enemies may still bear the wounds of an earlier fight.
    readSide(report, BattlePlace::enemy, data["eH"], data["cLp"], data["ede"]);
    readActions(report, data);
    readOutcome(report, data);
    return report;
}

const BattleCardData* BattleReport::fighterAt(BattlePlace where) const {
    // Taking each fighter as a BattlePlace compares side and place alone. The pointer returned
    // goes into the vector, so it holds only until fighters is changed.
    const auto found = std::ranges::find_if(fighters, [where](BattlePlace each) { return each == where; });
    return found == fighters.end() ? nullptr : &*found;
}

// An unset isFirst counts differently by type: fightNormal and fightHard may be skipped unless it
// is true, whereas challengTown and zhanyi need it to be false. So without isFirst a fightHard can
// be skipped and a zhanyi cannot.
bool BattleReport::maySkip() const {
    switch (fightType) {
        case ClintEnum::newBee:
            return false;
        case ClintEnum::fightNormal:
        case ClintEnum::fightHard:
            return isFirst != true;
        case ClintEnum::fightActivity:
            return isWin;
        case ClintEnum::challengTown:
        case ClintEnum::zhanyi:
            return isFirst == false;
        default:
            return true;
    }
}
