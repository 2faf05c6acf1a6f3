/*
 * Turns one entry of the server's replayable battles into a record with two sides, both read by
 * the same helper out of the entry's report.
 */
#include "src/data/modes/FeaturedReport.h"

#include "src/data/Columns.h"

namespace {

FeaturedReport::Side readSide(const Value& id, const Value& sent) {
    FeaturedReport::Side side{
        id.text(), toInt(sent["vip"]), sent["fname"].text(), ListedPlayer(sent["rD"]), {}};
    // The constructor looks for `role_id` and `role_name`, but this block calls them `aUUID` and
    // `roleName`, so both are set afterwards.
    side.roleData.role_id = sent["rD"]["aUUID"].text();
    side.roleData.role_name = sent["rD"]["roleName"].text();
    for (int place = 1; place <= 6; ++place) {
        std::int64_t uid = sent["bD"][column("position", place)].integer();
        Value hero = sent["rC"].entry(uid);
        // With heroes at places 1 and 3 only, the list holds two cards.
        if (uid > 0 && hero.isMap()) side.cardList.emplace_back().updateCardData(hero);
    }
    return side;
}

}  // namespace

FeaturedReport::FeaturedReport(const Value& entry)
    : id(entry["id"]),
      type(toInt(entry["source"])),
      server(toInt(entry["channel"])),
      time(entry["modify_time"].text()),
      attackData(readSide(entry["report"]["attack_id"], entry["report"]["attack"])),
      defendData(readSide(entry["report"]["defense_id"], entry["report"]["defense"])) {}
