/*
 * Holds one table of what each fight mode rewards and sells, so that shared pop-ups can work from
 * a mode's entry instead of knowing its model. `ModeOffers::of` finds the entry; its rewards part
 * reaches the live model through a function pointer, and its shop part lists the goods and builds
 * the fields of the purchase command. The goods come from a JSON table or, for the wheel, from its
 * model.
 */
#include "src/data/modes/ModeOffers.h"

#include "src/common/Lookup.h"
#include "src/data/activity/WheelModeData.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/text/ChallengeText.h"

namespace {

// The model is a template argument, so each instance is a plain function without captures and fits
// the pointer `ModeRewards::tiers`. The model is asked at each call, not when the table is built.
template <auto& model>
TierRewards tiersOf() {
    return model.rewards();
}

// "onekey" and "oneKey" are the server's spellings.
const std::vector<ModeOffers>& allOffers() {
    using namespace ClintEnum;
    // Built at the first call and kept until the program ends, so the references that `of` hands
    // out stay valid. Each entry gives mode, rewards and shop in that order, and whatever it
    // leaves out keeps its default: `korvan` has no command to claim all at once and no shop.
    static const std::vector<ModeOffers> all{
        {moudleArena,
         {tiersOf<arenaModeData>, Text::fightsMade, "getTimesAward", "onekeyTimesAward"},
         {{arenaCoin}, "arenaExchange", "arenaShop"}},
        {moudleArenaCross,
         {tiersOf<arenaCrossModeData>, Text::countDone, "getTimesAwardCross", "oneKeyTimesAwardCross"},
         {{ItemId::crossArenaCoin}, "ArenaCrossExchange", "arenaShopCross"}},
        {moudleWarFare,
         {tiersOf<warfareModeData>, Text::fightsMade, "getWarfareTimesAward", "onekeyWarfareTimesAward"},
         {{warFareCoin, ItemId::warfareMedal},
          "exchange",
          "warfareShop",
          "JSONWarfareShop",
          ModeShop::BySequence}},
        {moudlecChallengeTown,
         {tiersOf<challengeTownData>, Text::countDone, "getTowerBoxTimesAward", "onekeyTowerBoxTimesAward"},
         {{towerCoin, ItemId::towerBadge},
          "towerExchange",
          "towerShop",
          nullptr,
          ModeShop::BySequence,
          true}},
        {moudleStarWar,
         {tiersOf<starWarModeData>, 0, "getPillageTimesAward", "oneKeyPillageTimesAward"},
         {{starWarCoin}, "exchange", "starWarShop", "JSONStarWarShop"}},
        {moudleWorldBoss,
         {tiersOf<worldBossModeData>, Text::fightsMade, "getWorldTimesAward", "onekeyWorldTimesAward"},
         {{bloodCoin, worldBossCoin}, "exchange", "worldShop", "JSONWorldShop"}},
        {moudleWorldBossCross,
         {tiersOf<worldBossCorssModeData>, Text::fightsMade, "getWorldCrossTimesAward",
          "oneKeyWorldCrossTimesAward"},
         {{worldCrossBossCoin}, "exchange", "worldShopCross", "JSONWorldCrossShop"}},
        {korvan, {tiersOf<strongestKorvanModeData>, Text::fightsMade, "getKorvanTimesAward"}},
        {familyStage,
         {tiersOf<familyStageModeData>, Text::fightsMade, "getDuplicateTimesAward",
          "onekeyDuplicateTimesAward"}},
        {matchBattle,
         {},
         {{matchCoin, matchKingCoin}, "exchange", "matchcampShop", "JSONMatchShop", ModeShop::ByIdDownwards}},
        {moudleActiveWheel,
         {},
         {{wheelCoin}, "ActiveWheelShopExchange", nullptr, "JSONActiveWheelShop", ModeShop::ByIdDownwards}},
    };
    return all;
}

}  // namespace

const ModeOffers& ModeOffers::of(const Value& mode) {
    static const ModeOffers none;
    auto found =
        std::ranges::find_if(allOffers(), [&](const ModeOffers& offers) { return offers.mode.sameId(mode); });
    // An unknown mode gets the shared empty entry, whose pointers are null, so test `tiers` or
    // `command` before using them.
    return found == allOffers().end() ? none : *found;
}

Array<Value> ModeShop::goods(int tab) const {
    Array<Value> rows;
    if (table) {
        for (const Value& row : JsonManager::getJson(table)) {
            // Tabs are counted from 0 by the caller but from 1 in the table: tab 0 takes the rows
            // with `tab` 1. A shop without tabs ignores the argument.
            if (!hasTabs || row["tab"].integer() == tab + 1) rows.push(row);
        }
    } else if (command) {
        // Reached by a shop that has a command but no table, which in the list above is the wheel
        // alone. With neither, the result is empty.
        rows = wheelModeData.activeWheelShopConfig;
    }
    rows.sortByKey([this](const Value& row) {
        double key = row[order == BySequence ? "sequence" : "id"].number();
        // The sort is ascending, so a negated key reverses it: ids 1, 3 and 2 come out as 3, 2, 1.
        return order == ByIdDownwards ? -key : key;
    });
    return rows;
}

Record ModeShop::fieldsFor(const Value& row) const {
    // The server wants the ids of tables as text, and its own back as it sent them.
    Record fields{{"goodsNum", 1}, {"goodsId", table ? Value(row["id"].text()) : row["id"]}};
    // The arena, cross-server arena and tower shops have no such name, and their commands go
    // without the field.
    if (jsonName) fields.set("jsonName", jsonName);
    return fields;
}
