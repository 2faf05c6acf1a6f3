/*
 * Keeps the state of the planet war up to date from the server's replies and answers the screen's
 * questions about it. The handlers set up in join first replace the shown page through takePage,
 * then settle the player's own occupation, and send updateStarEvent last, so that listeners read
 * finished state. Counts that a reply leaves out keep their old value. The queries combine that
 * page with the fixed layout, the table rows and the server's clock.
 */
#include "src/data/modes/StarWarModeData.h"

#include <cmath>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/RoleProfileData.h"
#include "src/enum/LabelColor.h"

StarWarModeData starWarModeData;

// The index in this array is the planet's position on the page, and both planetAt and
// getCellDataByPos rely on it. Reordering the rows would change which planet a position means.
const std::array<StarWarModeData::PlanetConfig, 7> StarWarModeData::starConfig = {{
    {0, 600001, {215, 750}, 0.8f, {220, 135}, {130, 0}, {130, 30}},
    {1, 600002, {125, 520}, 0.75f, {165, 120}, {100, 5}, {100, 25}},
    {2, 600003, {485, 690}, 0.7f, {165, 120}, {100, 10}, {100, 30}},
    {3, 600004, {355, 515}, 0.65f, {140, 95}, {85, 0}, {85, 15}},
    {4, 600005, {140, 340}, 0.5f, {150, 75}, {85, 0}, {85, 15}},
    {5, 600006, {395, 280}, 0.5f, {150, 75}, {85, 0}, {85, 15}},
    {6, 600007, {520, 405}, 0.5f, {150, 75}, {85, 0}, {85, 15}},
}};

namespace {

// 0 for a position that no page has.
std::int64_t planetAt(std::int64_t num) {
    const auto& planets = StarWarModeData::starConfig;
    // Position 0 gives 600001 and 6 gives 600007, while -1 and 7 give 0.
    return num >= 0 && num < std::ssize(planets) ? planets[num].id : 0;
}

}  // namespace

void StarWarModeData::join() {
    using War = StarWarModeData;
    models.add("StarWarModeData", starWarModeData)
        .reply("getStarWarInfos", &War::takeInfos)
        .reply("peacePillage", &War::takeOccupied)
        .reply("quitPillage", &War::takeLeft)
        .reply("buyPillageFightTimes",
               [](War& war, const Value& reply) {
                   war.leftDayCount = toInt(reply["residual_times"], war.leftDayCount);
               })
        .reply("getPillageTimesAward",
               [](War& war, const Value& reply) { war.awardList.replaceUnlessBlank(reply["times_award"]); })
        .reply("oneKeyPillageTimesAward",
               [](War& war, const Value& reply) {
                   // Leaving here keeps the claimed tiers as they are and sends no event when the
                   // reply brings none.
                   if (ClaimedTiers::isBlank(reply["times_award"])) return;
                   war.awardList.replace(reply["times_award"]);
                   dataEvent.dispatchEventSync({oneKeyStarReward});
               })
        .reply("getPillageReport",
               [](War& war, const Value& reply) {
                   war.reportList = DefenceReportRow::listOf(reply);
                   dataEvent.dispatchEventSync({reportEvent});
               })
        .snapshot("starWar", [](War& war, const Value& block) {
            // It tells of the first page, and the player may be looking at another.
            const Array<PlanetOccupation> shown = war.serverStarData;
            // The block may leave out what has not happened today.
            war.fightTimes = 0;
            // takeRewards keeps the old values for fields that are missing, so without these
            // resets the earlier counts and claims would outlive the snapshot.
            war.awardList = {};
            war.takeInfos(block);
            // takeInfos has replaced the page with the first one, so the copy goes back if another
            // is shown. The tries, rewards and own occupation from the block stay.
            if (war.curPageId != 1) war.serverStarData = shown;
        });
}

void StarWarModeData::takeInfos(const Value& reply) {
    takePage(reply);
    takeRewards(reply);
    // Cleared first, so a reply whose `myPillaging` is missing or empty means that the player
    // holds nothing.
    myStarData.reset();
    if (Value mine = reply["myPillaging"]; mine.isMap() && !mine.empty()) myStarData.emplace(mine);
    dataEvent.dispatchEventSync({updateStarEvent});
}

void StarWarModeData::takeOccupied(const Value& reply) {
    takePage(reply);
    takeRewards(reply);
    // The own occupation is looked up among the planets of the page just taken. If none is the
    // player's, the earlier value stays.
    for (const PlanetOccupation& occupation : serverStarData) {
        if (occupation.isMe()) myStarData = occupation;
    }
    dataEvent.dispatchEventSync({updateStarEvent});
}

void StarWarModeData::takeLeft(const Value& reply) {
    takePage(reply);
    // Leaving ends the player's only occupation, so nothing needs to be searched for in the new
    // page.
    myStarData.reset();
    awardList.replaceIfSent(reply["times_award"]);
    dataEvent.dispatchEventSync({updateStarEvent});
}

void StarWarModeData::takePage(const Value& reply) {
    Value occupations = reply["pillagingList"];
    serverStarData = {occupations.begin(), occupations.end()};
    leftDayCount = toInt(reply["residual_times"], leftDayCount);
}

void StarWarModeData::takeRewards(const Value& reply) {
    awardList.replaceIfSent(reply["times_award"]);
    fightTimes = toInt(reply["fight_times"], fightTimes);
}

void StarWarModeData::takeRanking(int type, const Value& reply) {
    constexpr const char* counters[] = {"peace_times", "pillage_times", "counter_times", "defend_times"};
    // The types count from 1, so type 2 reads `pillage_times`. A type outside 1 to 4 is ignored
    // and leaves the stored rankings alone.
    if (type < 1 || type > std::ssize(counters)) return;
    Ranking ranking;
    for (const Value& row : reply["timesRanking"])
        ranking.list.push({ListedPlayer(row), row["color"].text(), toInt(row[counters[type - 1]])});
    // Stays empty when no rank was sent, which keeps that case apart from a rank of 0.
    if (reply["myRanking"].present()) ranking.myRanking = toInt(reply["myRanking"]);
    rankData[type] = std::move(ranking);
}

Record StarWarModeData::getRequest(std::string_view command, const Record& arguments) {
    // Copies a single field, so other arguments that a caller passes do not reach the request.
    auto only = [&](const char* field) { return Record{{field, arguments[field]}}; };
    if (command == "getStarWarInfos") return only("universe");
    // The position is exchanged for the id here: 3 goes out as 600004, and a position without a
    // planet as 0.
    if (command == "peacePillage" || command == "quitPillage")
        return only("universe").set("starId", planetAt(arguments["starId"].integer()));
    if (command == "getTimesRanking") return only("type");
    if (command == "getPillageTimesAward") return only("scoreID");
    if (command == "getPillageReportDetail") return only("report_id");
    return {};
}

StarWarModeData::PageEntry StarWarModeData::getCellDataByPos(int num) const {
    const std::int64_t id = planetAt(num);
    if (id == 0) return {};
    PageEntry planet{tableRow("starWarPillage", id), starConfig[num], std::nullopt};
    // The page lists held planets only, so a free one ends the loop with `cellData` empty.
    for (const PlanetOccupation& occupation : serverStarData) {
        if (occupation.star_id == id) planet.cellData = occupation;
    }
    return planet;
}

std::int64_t StarWarModeData::getLeftTime(std::int64_t time) {
    // Without the special case, the time 0 would come out as a huge negative number of seconds.
    return time == 0 ? 0 : gameModeData.secondsUntil(time);
}

bool StarWarModeData::isInSafe(std::int64_t safeTime) {
    // The protection ends at `safeTime` itself, since the comparison is strict.
    return gameModeData.getServerData() < safeTime;
}

std::int64_t StarWarModeData::startToNow(std::int64_t time) {
    // secondsUntil is negative for a past time, hence the sign. 90 seconds ago gives 1; 30 seconds
    // ahead gives -1, as the floor rounds down.
    return static_cast<std::int64_t>(std::floor(-gameModeData.secondsUntil(time) / 60.0));
}

std::int64_t StarWarModeData::occupationMinutes() {
    // `timeMax` is in seconds, and a part of a minute is dropped: 3599 gives 59.
    return settings()["timeMax"].integer() / 60;
}

std::int64_t StarWarModeData::minutesHeld(const PlanetOccupation& occupation) {
    // Held between 0 and the full duration. With a limit of 120, a start 150 minutes ago gives
    // 120, and one slightly in the future gives 0.
    return std::max<std::int64_t>(0, std::min(startToNow(occupation.start_time), occupationMinutes()));
}

std::optional<int> StarWarModeData::whyNotAttack(const PageEntry& planet) const {
    // The tries come before the energy, so a player who is short of both is told about the tries.
    // Energy equal to the cost is enough.
    if (leftDayCount <= 0) return Text::noTriesLeft;
    if (roleInfoModeData.energy < planet.cellConfig["cost"].integer()) return Text::tooLittleEnergy;
    return {};
}

std::optional<int> StarWarModeData::whyNotOccupy(const PageEntry& planet) const {
    // An occupation on any page blocks a second one, and this reason comes before tries and
    // energy.
    return myStarData ? Text::planetHeldAlready : whyNotAttack(planet);
}

Value StarWarModeData::settings() {
    constexpr int row = 600000;
    return tableRow("starWar", row);
}

Color StarWarModeData::getNameColor(std::string_view word) {
    // Words other than "blue" and "red" fall through to COLOR_QUALITY_A.
    if (word == "blue") return COLOR_QUALITY_C;
    return word == "red" ? COLOR_QUALITY_F : COLOR_QUALITY_A;
}

RoleProfileData StarWarModeData::getRoldeData(const Value& profile) {
    RoleProfileData occupier(profile);
    // Done after the construction, so `aUUID` replaces whatever `role_id` held.
    occupier.role_id = occupier.aUUID;
    return occupier;
}
