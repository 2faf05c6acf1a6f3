/*
 * Reads the listed tables from JSON files into dbConfig and looks texts up in one of them.
 * updateConfig drives the reading: for each name, loadJson notes it in nowLoadJson, reads the file
 * and hands the text to OnJsonCall, which keeps the decoded value under the noted name. Once all
 * are read, the translation table becomes textTransform, and getText searches that one and not
 * dbConfig. So updateConfig has to run before getText is of use, and loadJson alone does not renew
 * the texts.
 */
#include "src/earlier/live/PathHelper.h"

#include "engine/data/Files.h"
#include "src/common/LuaUtil.h"

namespace earlier {

namespace {

// Each name is both the key in dbConfig and the file's name without its ending, so updateConfig
// reads just the tables listed here. "translation" has to stay among them, because textTransform
// is built from it. The order does not matter, since no table is needed to decode another.
constexpr std::string_view tableNames[] = {"active",
                                           "sdkInfo",
                                           "serverList",
                                           "translation",
                                           "randName",
                                           "card",
                                           "skill",
                                           "pveStage",
                                           "skin",
                                           "buff",
                                           "equip",
                                           "item",
                                           "level",
                                           "pveChapter",
                                           "system",
                                           "challenge",
                                           "activeCard",
                                           "shop",
                                           "equipEvo",
                                           "equipWake",
                                           "skillLevel",
                                           "skillPassive",
                                           "towerFloor",
                                           "towerStage",
                                           "towerShop",
                                           "vip",
                                           "towerBuff",
                                           "mysteryShop",
                                           "mysteryLv",
                                           "recharge",
                                           "arenaScore",
                                           "arenaRanking",
                                           "arenaShop",
                                           "warfareStage",
                                           "warfareShop",
                                           "worldBoss",
                                           "worldRanking",
                                           "worldShop",
                                           "summon",
                                           "book",
                                           "framePlayer",
                                           "task",
                                           "skillUniqueLevel",
                                           "transfiguration",
                                           "signIn",
                                           "arenaRobot",
                                           "activeCarnivalList",
                                           "activeCarnivalLogin",
                                           "activeCarnivalShop",
                                           "activeCarnivalTask",
                                           "equipExclusiveUpgrade",
                                           "source",
                                           "newbeeBattle",
                                           "guide",
                                           "guideGrouping",
                                           "guideTriggerCondition",
                                           "story",
                                           "activeArenaRanking",
                                           "towerScore",
                                           "worldScore",
                                           "warfareScore",
                                           "bloodPosition",
                                           "blood",
                                           "bloodDraw",
                                           "starWar",
                                           "starWarPillage",
                                           "starWarScore",
                                           "starWarShop",
                                           "fate",
                                           "notice",
                                           "assistBattleLvAddition",
                                           "activeSequence",
                                           "familyLv",
                                           "decomposeCost",
                                           "activeCostRank",
                                           "help",
                                           "summonShop",
                                           "familyShop",
                                           "activeGetEnergy",
                                           "worldBossCross",
                                           "worldRankingCross",
                                           "worldScoreCross",
                                           "worldShopCross"};

}  // namespace

// Can be run again: each table then takes the place of the one under the same key, and
// textTransform is built anew.
void PathHelper::updateConfig() {
    for (std::string_view name : tableNames) loadJson(name);
    // Has to follow the loop, as before it dbConfig holds either no translation or the one from
    // the last run.
    textTransform = Table(dbConfig["translation"]);
    // No table is being read any more, so the last name must not stay behind as the key for a
    // later text.
    nowLoadJson.clear();
}

// With `check`, "skin" comes from "res/DBConfig/skin_check.json" instead of
// "res/DBConfig/skin.json". Both forms are kept under "skin", so the one read last replaces the
// other.
void PathHelper::loadJson(std::string_view name, bool check) {
    // Has to be set before the call below, because OnJsonCall is given only the text and takes the
    // key from this field.
    nowLoadJson = name;
    // A file that cannot be read counts as an empty text and still goes through OnJsonCall, so the
    // entry of an earlier read is overwritten and does not linger.
    OnJsonCall(files.read("res/DBConfig/" + nowLoadJson + (check ? "_check.json" : ".json")).value_or(""));
}

// Finds the row first and the language's column in it second. If the table has no row 40407, for
// example, the text of row 10000 is given for it.
std::optional<std::string> PathHelper::getText(const Value& id) const {
    Value row = textTransform.find(id);
    // Only a missing row leads to the default one. A row that is there but lacks the language's
    // column does not, and the result is then none.
    if (row.isAbsent()) row = textTransform.find(DEFAULT_ID);
    const Value text = row[LuaUtil::languageColumn("info_")];
    // None lets the caller tell a lacking text from an empty one; showError, for one, puts an
    // empty text in its place.
    return text.present() ? std::optional(text.text()) : std::nullopt;
}

}  // namespace earlier
