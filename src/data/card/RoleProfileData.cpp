/*
 * Brings a server reply or a robot's table row into one record form and reads that form into a
 * profile. The constructor takes the plain fields first, then the belongings into maps by unique
 * id, then the team, whose positions hold only ids. card, equip and seal join the two when they
 * are called, so an id without a belonging stays in the team and resolves to null or 0.
 */
#include "src/data/card/RoleProfileData.h"

#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/common/RoleKey.h"
#include "src/common/ServerName.h"
#include "src/data/Columns.h"
#include "src/data/GameModeData.h"
#include "src/data/blood/SealRules.h"

namespace {

// The slots may arrive as JSON text, hence the decoding. Slots 1 and 2 holding 0 and 57 give a map
// with the single entry 2 to 57.
std::map<int, std::int64_t> filledSlots(const Value& slots) {
    std::map<int, std::int64_t> filled;
    for (const auto& [slot, uid] : slots.decoded().members()) {
        if (!uid.isZero()) filled[toInt(slot)] = uid.integer();
    }
    return filled;
}

template <class Thing>
const Thing* find(const std::map<std::int64_t, Thing>& things, std::int64_t uid) {
    auto place = things.find(uid);
    // An id of 0 means nothing is there, so it gives null even if the map has an entry under 0.
    // The pointer leads into the map and is good only while that entry lives.
    return uid == 0 || place == things.end() ? nullptr : &place->second;
}

}  // namespace

Record RoleProfileData::request(std::string_view roleKey) {
    return {{"isUUID", true},
            {"roleId", LuaUtil::getUUID(roleKey)},
            {"roleChannel", LuaUtil::getUUIDChannel(roleKey)}};
}

Record RoleProfileData::playerRecord(const Value& reply, std::string_view roleKey) {
    return Record(reply["data"]).set("role_id", roleKey);
}

// Each robot hero gets its place as its unique id, so that the team can refer to it. An army of
// 1021, 40, 2 at place 3 becomes card 3 at level 40, and position 3 holds the id 3. An army whose
// first entry is 0 still gets a card record, but its position holds 0 and so shows no hero.
Record RoleProfileData::robotRecord(const Value& robot) {
    Record heroes, team;
    for (int place = 1; place <= Team::positions; ++place) {
        Value army = JsonManager::cell(robot, column("armys_", place));
        heroes.set(std::to_string(place), Record{{"uniqid", place},
                                                 {"card_Id", army.entry(1)},
                                                 {"cardLv", army.entry(2)},
                                                 {"cardTupo", army.entry(3)}});
        team.set(column("position", place), army.entry(1).isZero() ? 0 : place);
        team.set(column("equip", place), "[0,0,0,0,0,0,0,0]");
    }
    return {{"name", robot[LuaUtil::languageColumn("name_")]},
            {"level", robot["level"]},
            {"power", robot["power"]},
            {"roleCard", heroes},
            {"battleAry", team},
            {"roleEquip", "{}"},
            {"isRobot", true}};
}

RoleProfileData::RoleProfileData(const Value& record)
    : name(record["name"].text()),
      level(toInt(record["level"])),
      power(record["power"].integer()),
      vip(toInt(record["vip"])),
      familyName(record["familyName"].text()),
      role_id(record["role_id"].text()),
      aUUID(record["battleAry"]["aUUID"].text()),
      isRobot(record["isRobot"].boolean()),
      skinCount(toInt(record["skinCount"])) {
    // Left unset when the record names no channel; shownName then passes 0.
    if (record["channel"].present()) channel = toInt(record["channel"]);
    readBelongings(record);
    readTeam(record);
}

void RoleProfileData::readBelongings(const Value& record) {
    for (const auto& [uid, hero] : record["roleCard"].members())
        cards[Value(uid).integer()].updateCardData(hero);
    // Unlike the cards, the equipment is decoded, because it can be JSON text, as in the "{}" of
    // robotRecord. The member keys are text and go through Value to become numbers.
    for (const auto& [uid, piece] : record["roleEquip"].decoded().members())
        equips[Value(uid).integer()].updateEquipData(piece);
    for (const auto& [uid, seal] : record["roleBlood"].members())
        roleBlood[Value(uid).integer()] = seal["blood_Id"].integer();
    // Kept apart from the map, which is empty both for an empty list and for a missing one.
    hasBianshen = record["bianshen"].present();
    for (const Value& entry : record["bianshen"])
        bianshenData[entry["card_uid"].integer()] = entry["bs_id"].integer();
}

void RoleProfileData::readTeam(const Value& record) {
    // The array counts from 0 and the record's columns from 1, so index 0 reads the columns of
    // position 1.
    for (int index = 0; index < std::ssize(teamData); ++index) {
        Position& position = teamData[index];
        position.index = index;
        position.cardId = record["battleAry"][column("position", index + 1)].integer();
        position.equips.updataPos(record["battleAry"][column("equip", index + 1)]);
        position.seals = filledSlots(record["bloodBattle"][column("blood", index + 1)]);
    }
    for (const Value& fate : record["roleFate"]["fate_list"].decoded()) fate_list.push(fate.integer());
    fate_assist_list = filledSlots(record["roleFate"]["fate_assist_list"]);
}

const DOCardObject* RoleProfileData::card(std::int64_t uid) const {
    return find(cards, uid);
}

const DOEquipObject* RoleProfileData::equip(std::int64_t uid) const {
    return find(equips, uid);
}

std::int64_t RoleProfileData::seal(int position, int slot) const {
    // The position must lie between 1 and Team::positions; at() throws for anything else.
    const auto& worn = teamData.at(position - 1).seals;
    auto uid = worn.find(slot);
    // Two lookups follow each other, from slot to unique id and from that to the row of "blood". A
    // miss in either gives 0.
    const std::int64_t* row = uid == worn.end() ? nullptr : find(roleBlood, uid->second);
    return row ? *row : 0;
}

int RoleProfileData::getBloodLv(int position) const {
    int strength = 0;
    // Only filled slots are visited. The table needs the seal's row and not its unique id, so seal
    // translates each slot.
    for (auto [slot, uid] : teamData.at(position - 1).seals)
        strength += sealStrength(tableRow("blood", seal(position, slot)));
    return strength;
}

std::string RoleProfileData::shownName() const {
    return withServer(channel.value_or(0), name);
}

bool RoleProfileData::canBeFriend() const {
    // The server comes from aUUID and not from channel. When no number can be read from it, -1
    // stands in.
    return !isRobot && role_id != gameModeData.playerKey() &&
           toInt(LuaUtil::getUUIDChannel(aUUID), -1) == gameModeData.chooseChannel;
}
