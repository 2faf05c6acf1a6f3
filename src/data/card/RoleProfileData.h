#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/equip/DOEquipButtleAryObj.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/enum/Team.h"

// Another player or a robot, with team, equipment, seals and fates. No model keeps one: whoever
// opens a profile hands its record to the screen, which reads it with this class.
//
//     request(this, "getRoleDataById", RoleProfileData::request(key), [key](const Value& reply) {
//         display.pushView<HeroInfoView>(RoleProfileData::playerRecord(reply, key));
//     });
//
// A record holds an account's id, so it must reach no log.
struct RoleProfileData {
    struct Position {
        std::int64_t cardId = 0;  // the hero's unique id, 0 for none
        int index = 0;            // from 0
        DOEquipButtleAryObj equips;
        std::map<int, std::int64_t> seals;  // unique id by slot; empty slots are left out
    };

    // The fields of "getRoleDataById" for a role key, "ACCOUNT&SERVER".
    static Record request(std::string_view roleKey);
    static Record playerRecord(const Value& reply, std::string_view roleKey);
    // The same form for a row of the table "arenaRobot".
    static Record robotRecord(const Value& robot);

    explicit RoleProfileData(const Value& record);

    // Null for 0, and for what the team names and the record lacks.
    const DOCardObject* card(std::int64_t uid) const;
    const DOEquipObject* equip(std::int64_t uid) const;
    // The row of "blood" of the seal in a slot of a team position, both from 1; 0 for none.
    std::int64_t seal(int position, int slot) const;
    // The seal strength of a team position, as BloodModeData counts one's own.
    int getBloodLv(int position) const;
    // With its server in front, where the record names one: "s3-Ann".
    std::string shownName() const;
    // Friends are made among the other players of one's own server.
    bool canBeFriend() const;

    std::string name;
    int level = 0;
    std::int64_t power = 0;
    int vip = 0;
    std::string familyName;
    std::optional<int> channel;
    std::string role_id;  // the role key as the opener knew it
    std::string aUUID;    // and as the server tells it
    bool isRobot = false;
    int skinCount = 0;

    std::map<std::int64_t, DOCardObject> cards;  // by unique id
    std::map<std::int64_t, DOEquipObject> equips;
    std::map<std::int64_t, std::int64_t> roleBlood;  // seal to its row of "blood"
    std::array<Position, Team::positions> teamData;
    std::map<std::int64_t, std::int64_t> bianshenData;  // hero to its row of "transfiguration"
    bool hasBianshen = false;                           // the record lists them, if only none
    Array<std::int64_t> fate_list;                      // the active fates
    std::map<int, std::int64_t> fate_assist_list;       // hero by assist slot; empty slots are left out

private:
    void readBelongings(const Value& record);
    void readTeam(const Value& record);
};
