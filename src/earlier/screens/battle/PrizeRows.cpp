/*
 * Turns a battle result into captions, pictures and numbers, and touches no node. The rows start
 * with the gains that are common to the kinds of battle and go on with those of the current kind;
 * a boss battle puts its damage ahead of both. An absent value adds no row, so the fields can be
 * handed on unchecked. The kind comes from battleKind() and not from the result, so both functions
 * have to be called while it still answers for the battle in question.
 */
#include "src/earlier/screens/battle/PrizeRows.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/screens/battle/BattleKinds.h"
#include "src/earlier/widgets/RichLabel.h"

namespace earlier {

namespace {

using Number = BattleResultData::Number;
using Awards = BattleResultData::Awards;

class RowList {
public:
    void addQuantity(std::string caption, Number value) {
        if (value) rows.push_back({std::move(caption), std::nullopt, *value, std::nullopt});
    }

    void addItem(TypeId id, Number value, Number crit = {}) {
        if (!value) return;
        // In a boss battle honor becomes a plain quantity, with its own caption and neither
        // picture nor critical hit.
        if (id == ITEM_HONOR && battleKind() == BattleCorsairBoss) return addQuantity("获得声望:", value);
        const std::string name = g_clientDB->getBaseDataByID(id).row["name"].text();
        // Guild experience has a fixed caption; the others are built around the item's name from
        // the database.
        rows.push_back({id == ITEM_GUILD_EXP ? "击杀奖励:" : "获得" + name + ":",
                        UIHelper::getIconResByID(id), *value, crit});
    }

    void addDrops(const Awards& drops, std::size_t most) {
        for (std::size_t i = 0; i < std::min(most, drops.size()); ++i)
            addItem(drops[i].objectID, drops[i].objectCount);
    }

    std::vector<PrizeRow> rows;
};

constexpr char damageCaption[] = "造成伤害值:";

// Gold has its row already. Pets, equipment and holy items come as one drop for each piece.
void addDailyDrop(RowList& list, const Awards& drops) {
    if (drops.empty() || drops[0].objectID == ITEM_GOLD) return;
    const int type = getClientTypeByTypeID(drops[0].objectID);
    const bool byPiece = type == T_PET || type == T_EQUIP || type == T_HOLY;
    // Three drops of pets give one row with the value 3, under the name and picture of the first.
    // For other types the count of the first drop is the value, and further drops add nothing.
    list.addItem(drops[0].objectID, byPiece ? std::ssize(drops) : drops[0].objectCount);
}

void addRowsOfKind(RowList& list, const BattleResultData& result) {
    const BattleResultData::Changes& gained = result.changeAttr;
    switch (battleKind()) {
        case BattleEngergy:
            // Without a drop the two energy rows are left out as well.
            if (result.dropData.empty()) break;
            list.addDrops(result.dropData, 1);
            list.addQuantity("固定能源:", result.robRegularEnergy);
            // addQuantity would give a 0 its row, so the extra energy is tested first. The guild
            // experience below is tested for the same reason.
            if (result.robRegularExtraEnergy > 0)
                list.addQuantity("幸运固定能源:", result.robRegularExtraEnergy);
            break;
        case BattleCorsair:
            list.addQuantity(damageCaption, gained.hurt);
            list.addQuantity("获得功勋值:", gained.grace);
            list.addItem(ITEM_WARFEATS, gained.prestige);
            break;
        case BattleGuild:
            list.addQuantity(damageCaption, gained.hurt);
            list.addItem(ITEM_DONATE, result.alliance_honor);
            if (result.alliance_exp != 0) list.addItem(ITEM_GUILD_EXP, result.alliance_exp);
            break;
        case BattleCorsairBoss:
            list.addItem(ITEM_WARFEATS, gained.prestige, gained.prestigeCrit);
            break;
        case BattleScore:
            list.addQuantity("获得积分:", gained.Score);
            list.addItem(ITEM_MEDAL, gained.medal);
            break;
        case BattleDailyCopy:
            addDailyDrop(list, result.dropData);
            break;
        case BattleMiJing:
            list.addDrops(result.dropData, 2);
            break;
        default:
            break;
    }
}

std::string awardText(const BattleResultData::Award& award) {
    std::string name;
    // An object that the database does not know leaves the name empty, and the text is just "x3"
    // for a count of 3.
    if (const GameObjectPtr object = g_clientDB->getDataByID(award.objectID)) {
        name = object->getBase()["name"].text();
        // The fragments of holy items have the word in their names.
        if (object->isFragment() && getClientTypeByTypeID(award.objectID) != T_HOLY_FRAGMENT) name += "碎片";
    }
    return name + "x" + std::to_string(award.objectCount);
}

std::string bossLine(const std::string& event, const Awards& awards) {
    std::string names;
    // Two awards A and B with counts 2 and 1 read "Ax2 Bx1"; the space goes before each name but
    // the first.
    for (const auto& award : awards) names += (names.empty() ? "" : " ") + awardText(award);
    // The names stand inside markup, so they are escaped; otherwise a bracket in a name could be
    // read as a tag.
    return "[fontColor=f0ddbc]" + event + "[/fontColor][fontColor=ff6600]" + RichLabel::escape(names) +
           "[/fontColor]";
}

}  // namespace

std::vector<PrizeRow> prizeRowsOf(const BattleResultData& result) {
    const BattleResultData::Changes& gained = result.changeAttr;
    RowList list;
    if (battleKind() == BattleCorsairBoss) list.addQuantity(damageCaption, gained.hurt);
    list.addItem(ITEM_EXP, gained.exp);
    list.addItem(ITEM_GOLD, gained.gold, gained.goldCrit);
    list.addItem(ITEM_TITAN, gained.titan, gained.titanCrit);
    list.addItem(ITEM_HONOR, gained.honor);
    addRowsOfKind(list, result);
    return list.rows;
}

std::vector<std::string> bossLinesOf(const BattleResultData& result) {
    std::vector<std::string> lines;
    const auto& events = result.changeAttr.bossEvents;
    // With no lines the panel also leaves out the note that it hangs below them.
    if (battleKind() != BattleCorsairBoss || !events) return lines;
    if (!events->luck.empty()) lines.push_back(bossLine("恭喜你对BOSS造成幸运一击，获得", events->luck));
    if (!events->kill.empty()) lines.push_back(bossLine("恭喜你完成幸运击杀，获得", events->kill));
    return lines;
}

}  // namespace earlier
