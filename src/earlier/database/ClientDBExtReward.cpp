#include "src/earlier/database/ClientDB.h"

#include <ctime>

#include "engine/data/Clock.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SvrManager.h"
#include "src/earlier/services/lazy.h"

namespace earlier {

namespace {

// The `type` of an entry. Those between change nothing that the client shows.
constexpr int stageReward = 1;
constexpr int pirateReward = 4;
constexpr int expeditionReward = 5;

// A stage shows no more rewards than these.
constexpr std::size_t stageIcons = 4;

// "20260305143000" in the device's time zone; whatever has another length lies in 1970.
std::int64_t secondsOf(const Value& date) {
    const std::string digits = date.text();
    if (digits.size() != 14) return 0;
    auto part = [&](std::size_t start, std::size_t length) { return toInt(digits.substr(start, length)); };
    std::tm local{};
    local.tm_year = part(0, 4) - 1900;
    local.tm_mon = part(4, 2) - 1;
    local.tm_mday = part(6, 2);
    local.tm_hour = part(8, 2);
    local.tm_min = part(10, 2);
    local.tm_sec = part(12, 2);
    return localSeconds(local);
}

// The row with the entry's reward at the end of its lists STEM + "Icon" and STEM + "Count", in the
// place of their last element if `replace` is set.
Value withReward(const Value& row, const std::string& stem, const Value& entry, bool replace) {
    Record changed(row);
    for (const auto& [column, field] :
         {std::pair(stem + "Icon", "ObjId"), std::pair(stem + "Count", "ObjNum")}) {
        Rows list = rowsWhere(row[column]);
        if (replace && !list.empty()) list.pop_back();
        list.push_back(entry[field].entry(1));
        changed.set(column, Value::list(list));
    }
    return changed;
}

// Passes the rows whose column holds the number through `change`.
template <class Change>
void changeRows(JsonConfig& config, std::string_view column, const Value& number, Change change) {
    Rows rows = rowsWhere(config.rows);
    for (Value& row : rows) {
        if (row[column].sameId(number)) row = change(row);
    }
    config = indexJsonConfig(Value::list(rows));
}

// The new row is found under the first free number, not under its `id`, which is that of its event
// and may be a row's too. So all rows get a column that says where they lie.
void appendRow(JsonConfig& config, Record added) {
    constexpr std::string_view key = "rowKey";
    Rows rows;
    for (const Value& row : config.rows)
        rows.push_back(row.has(key) ? row : Value(Record(row).set(key, row["id"])));
    rows.push_back(added.set(key, unbrokenRun(config.rows) + 1));
    config = indexJsonConfig(Value::list(rows), key);
}

}  // namespace

void ClientDB::setExtReward(const Value& entries) {
    if (entries.present()) extRewards_ = entries;
    if (!extRewards_.present()) return;
    // Reading them anew undoes what earlier runs wrote.
    for (std::string_view field : {"mapdata", "piratefeatsreward", "expeditiongroup"}) load(field);
    g_levelManager->resetMapData();

    const std::int64_t now = g_svrManager->getNowServerTime();
    std::optional<std::int64_t> nextChange;
    for (const Value& entry : extRewards_) {
        const std::int64_t start = secondsOf(entry["startTime"]);
        const std::int64_t end = secondsOf(entry["endTime"]);
        if (start <= now && now < end) applyExtReward(entry);
        for (std::int64_t moment : {start, end}) {
            if (moment > now && (!nextChange || moment < *nextChange)) nextChange = moment;
        }
    }
    lazy::unDelayCall(nextExtRewardRun_);
    if (nextChange)
        nextExtRewardRun_ =
            lazy::delayCall(static_cast<double>(*nextChange - now), [this] { setExtReward(); });
    g_levelManager->resetMapData();
}

void ClientDB::applyExtReward(const Value& entry) {
    const Value param = entry["param"];
    switch (entry["type"].integer()) {
        case stageReward:
            return changeRows(tables_["mapdata"], "type", param.entry(1), [&](const Value& stage) {
                return withReward(stage, "circleRewardShow", entry,
                                  stage["circleRewardShowIcon"].size() == stageIcons);
            });
        case pirateReward:
            return appendRow(tables_["piratefeatsreward"], {{"id", entry["id"]},
                                                            {"levelMin", param.entry(1)},
                                                            {"levelMax", param.entry(2)},
                                                            {"needFeats", param.entry(3)},
                                                            {"objID", entry["ObjId"]},
                                                            {"objNum", entry["ObjNum"]}});
        case expeditionReward:
            return changeRows(tables_["expeditiongroup"], "ID", param.entry(1), [&](const Value& group) {
                return withReward(group, "startReward" + param.entry(2).text() + "Show", entry, false);
            });
        default:
            return;
    }
}

}  // namespace earlier
