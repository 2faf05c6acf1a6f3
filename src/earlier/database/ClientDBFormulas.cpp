/*
 * Turns levels, purchases and stages into costs and pay by reading columns of the configuration
 * tables. Rows are found in two ways: by id with find, where the level is the id, or by matching
 * columns with firstRow where it is not. The public functions are thin, and the shared work lies
 * in sumOfLevels, stagePay, expGivers and expItem, which take column or control names as text.
 * Nothing is cached or changed here, so results follow the tables as they are at the call; the
 * limits for levels come from g_petManager and g_selfModel, which must be set before those
 * functions are used.
 */
#include "src/earlier/database/ClientDB.h"

#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

// Elite and biography stages name their pay for five.
constexpr int wholePay = 5;

std::string seriesColumn(const char* stem, int series) {
    return stem + std::to_string(series);
}

}  // namespace

// A level's row says what it takes to reach that level, so rising from L reads row L + 1.

std::int64_t ClientDB::getNeedExp(int petLevel, int series) const {
    // At the highest level there is no next row, so the clamp reads the last one again instead of
    // giving 0. With a maximum of 100, levels 99 and 100 both return the cost in row 100.
    const int next = std::min(petLevel + 1, g_petManager->maxPetLevel());
    return table("petlevel").find(next)[seriesColumn("needExp", series)].integer();
}

std::int64_t ClientDB::getExpForLvup(int playerLevel) const {
    return table("exp").find(std::min(playerLevel + 1, g_selfModel->getMaxRoleLevel()))["Exp"].integer();
}

// Unlike pet and player levels, this one is not clamped: past the last row the answer is 0, which
// means that there is no next level and not that it is free. The two functions below work alike.
std::int64_t ClientDB::getGoldForLvEquip(int level, int series) const {
    return table("equiplevel").find(level + 1)[seriesColumn("useGold", series)].integer();
}

std::int64_t ClientDB::getExpForRefine(int level, int series) const {
    return table("equiprefinelv").find(level + 1)[seriesColumn("refineExp", series)].integer();
}

std::int64_t ClientDB::getHolyLvUpNdExp(int level, int series) const {
    return table("holyLevel").find(level + 1)[seriesColumn("needExp", series)].integer();
}

// The row of petLevel itself is included, so level 3 adds rows 1, 2 and 3. Below the maximum, the
// total for L + 1 less that for L is getNeedExp(L).
std::int64_t ClientDB::getPetAllExp(int petLevel, int series) const {
    return sumOfLevels("petlevel", seriesColumn("needExp", series), petLevel);
}

std::int64_t ClientDB::getAllExpByLv(int playerLevel) const {
    return sumOfLevels("exp", "Exp", playerLevel);
}

// Levels are looked up one by one from 1. A gap in the table adds 0 and does not end the sum, and
// a level below 1 gives 0.
std::int64_t ClientDB::sumOfLevels(std::string_view field, std::string_view column, int level) const {
    const Table& levels = table(field);
    std::int64_t sum = 0;
    for (int each = 1; each <= level; ++each) sum += levels.find(each)[column].integer();
    return sum;
}

double ClientDB::getTrainCoefficient(int petLevel) const {
    return table("petlevel").find(petLevel)["culture"].number();
}

ClientDB::ExpAndGold ClientDB::getExpMoneyForLv(int playerLevel) const {
    return stagePay("mapRewardExp", "mapRewardGold", playerLevel, wholePay);
}

ClientDB::ExpAndGold ClientDB::getEliteExpMoneyForLv(int playerLevel, int count) const {
    return stagePay("mapEliteRewardExp", "mapEliteRewardGold", playerLevel, count);
}

ClientDB::ExpAndGold ClientDB::getBioExpMoneyForLv(int playerLevel, int count) const {
    return stagePay("biographyRewardExp", "biographyRewardGold", playerLevel, count);
}

ClientDB::ExpAndGold ClientDB::stagePay(std::string_view expColumn, std::string_view goldColumn,
                                        int playerLevel, int fifths) const {
    // Pay depends on the level already held, so this reads the level's own row, not the next one.
    const Value row = table("exp").find(std::min(playerLevel, g_selfModel->getMaxRoleLevel()));
    // Multiplying before the whole-number division keeps the loss below one unit: 7 for 3 fifths
    // is 21 / 5 = 4, while 7 / 5 * 3 would give 3.
    return {row[expColumn].integer() * fifths / wholePay, row[goldColumn].integer() * fifths / wholePay};
}

std::optional<int> ClientDB::getPurifyStoneExp(TypeId item) {
    constexpr std::pair<TypeId, int> stones[] = {
        {ITEM_PURIFY1, 5}, {ITEM_PURIFY2, 10}, {ITEM_PURIFY3, 25}, {ITEM_PURIFY4, 50}};
    for (const auto& [stone, exp] : stones) {
        if (stone == item) return exp;
    }
    return std::nullopt;
}

// A purchase without a row costs 0 here, so callers have to check the number against
// getCostCountByType first.
std::int64_t ClientDB::getCostCountByTypeAndTime(int costType, int purchase) const {
    return firstRow(table("costCount"), columnIs("costType", costType), columnIs("count", purchase))["cost"]
        .integer();
}

int ClientDB::getCostCountByType(int costType) const {
    return highest("count", table("costCount"), columnIs("costType", costType));
}

Value ClientDB::getAdvanceNeed(TypeId pet, int advancement) const {
    return firstRow(table("petadvance"), columnIs("petId", pet), columnIs("advanceTime", advancement));
}

// The count of rows stands for the highest advancement, which holds as long as a pet's rows run
// from 1 without gaps or doubles.
int ClientDB::getMaxAdvance(TypeId pet) const {
    return countRows(table("petadvance"), columnIs("petId", pet));
}

std::array<double, 3> ClientDB::getPetAwakeAttr(TypeId pet, int awakening) const {
    const Value row = firstRow(table("petwake"), columnIs("petId", pet), columnIs("wakeTime", awakening));
    // The third element is effect5, not effect3, so the index does not follow the column's number.
    return {row["effect1"].number(), row["effect2"].number(), row["effect5"].number()};
}

Value ClientDB::getCtrlCfgBtName(std::string_view name) const {
    return firstRow(getControlConfig(), [name](const Value& row) { return row["name"].view() == name; });
}

std::vector<ClientDB::ExpGiver> ClientDB::expGivers(std::string_view idsName,
                                                    std::string_view valuesName) const {
    const std::vector<std::string> ids = cutText(control(idsName).text(), ';');
    std::vector<std::string> values = cutText(control(valuesName).text(), ';');
    // The two lists are paired by position. Ids "11;12;13" with values "50;80" leave the third
    // value an empty text, and surplus values are dropped, so values[i] below is in range for each
    // id.
    values.resize(ids.size());
    std::vector<ExpGiver> givers;
    for (std::size_t i = 0; i < ids.size(); ++i)
        givers.push_back({Value(ids[i]).integer(), Value(values[i]).integer()});
    // Stable, so givers of equal worth keep the order of the configuration.
    std::ranges::stable_sort(givers, std::greater(), &ExpGiver::expSupport);
    return givers;
}

bool ClientDB::isExpPet(TypeId pet) const {
    // The control texts are cut and sorted anew at each call; to test many pets, fetch getExpPets
    // once.
    return std::ranges::count(getExpPets(), pet, &ExpGiver::ID) > 0;
}

// The item passed in holds the defaults: a control that is not found leaves its half untouched,
// which is 0 for pets and no value for holys.
ClientDB::ExpItem ClientDB::expItem(std::string_view idName, std::string_view valueName, ExpItem item) const {
    const Table& controls = getControlConfig();
    // Walks the ids that run on from 1, so controls behind a gap are not seen. There is no early
    // exit: if a name occurs twice the later row wins.
    for (int id = 1, last = unbrokenRun(controls); id <= last; ++id) {
        const Value row = controls.find(id);
        if (row["name"].view() == idName) item.id = row["value"].integer();
        if (row["name"].view() == valueName) item.value = row["value"].integer();
    }
    return item;
}

}  // namespace earlier
