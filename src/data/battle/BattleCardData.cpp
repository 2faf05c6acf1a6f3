/*
 * Builds a fighter from its row in a report and from the tables, and works out where and on what
 * pedestal it is drawn. The row gives the numbers and the ids; those ids lead to rows of "card",
 * "skin" and "equip", from which the file paths are put together. The placing methods then need
 * just the finished fighter's side, place and evolution.
 */
#include "src/data/battle/BattleCardData.h"

#include <algorithm>

#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/enum/FightEnum.h"

namespace {

// The last evolution that has a look of its own.
constexpr int highestLook = 29;

std::string equipPicture(const Value& id) {
    const std::string name = tableRow("equip", id)["className"].text();
    return name.empty() ? name : "res/commonNo/icon/equip/" + name + ".png";
}

void readSkin(BattleCardData& fighter, const Value& skin) {
    fighter.skin = skin["id"].integer();
    for (const char* column : {"skill1", "skill2", "skill3", "atkTypeId"})
        fighter.skills.push_back(skin[column].integer());
    fighter.portrait = "res/commonNo/icon/hero/" + skin["icon"].text() + ".png";
    fighter.staticPicture = "res/commonNo/heroStatic/" + skin["classStatic"].text() + ".png";
    // An empty cell and the text "0" both mean no banner; without the second test the path would
    // end in "0.png".
    const std::string banner = skin["effectBanner"].text();
    if (!banner.empty() && banner != "0")
        fighter.banner = "res/commonNo/effect/skillBanner/" + banner + ".png";
    fighter.rageAura =
        "res/commonNo/effect/battle/" + (skin["baoQi"].empty() ? "baoqihuang" : skin["baoQi"].text());
}

}  // namespace

std::optional<BattleCardData> BattleCardData::read(const Value& row, BattlePlace where) {
    const Value card = tableRow("card", row.at(FightEnum::cardId));
    if (!row.isList() || card.isAbsent()) return {};

    BattleCardData fighter{where};
    fighter.cardId = card["id"].integer();
    fighter.hp = row.at(FightEnum::initHp).number();
    fighter.maxHp = row.at(FightEnum::maxHp).number();
    fighter.initMp = row.at(FightEnum::mp).number();
    fighter.initEnergy = row.at(FightEnum::energy).number();
    // Negative evolutions are raised to 0 here, while the upper limit is applied just where a
    // pedestal is chosen, so tupo may exceed highestLook.
    fighter.tupo = std::max(0, toInt(row.at(FightEnum::tupo)));
    fighter.bsid = row.at(FightEnum::bsid).integer();
    fighter.cris = row.at(FightEnum::cris).integer();
    fighter.leftEquip = equipPicture(row.at(FightEnum::leftEquip));
    fighter.rightEquip = equipPicture(row.at(FightEnum::rightEquip));
    // A stored report may name a skin that the tables have lost since.
    const Value skin = tableRow("skin", row.at(FightEnum::skin));
    // When the default skin steps in, fighter.skin holds the default's id and not the one in the
    // report.
    readSkin(fighter, skin.isAbsent() ? tableRow("skin", card["skinDefault"]) : skin);
    return fighter;
}

float BattleCardData::orginX() const {
    // Front and back rows share three columns: place 5 gives (5 - 1) % 3 = 1, the middle of the
    // screen, and place 4 gives 0, one interval to the left of it, which is 210 in the player's
    // back row.
    const int column = (place - 1) % 3;
    return static_cast<float>(column - 1) * CardConfig::CARD_INTERVAL[line()] + LuaUtil::DESIGN_WIDTH / 2;
}

int BattleCardData::pedestalGrade() const {
    return LuaUtil::evolutionGrade(std::min(tupo, highestLook));
}

int BattleCardData::pedestalPips() const {
    return LuaUtil::getTupoAddCt(std::min(tupo, highestLook));
}
