/*
 * Adds to the snapshot what the client needs to know of modes that the role has not played. The
 * constant blocks are parsed from one JSON text, while those of the bosses and the sign-in are
 * built from the tables and the date. Some names, such as "starWar", "roleTower" and "singIn", are
 * also set by the snapshots of other features, so a change to one of them concerns both places.
 */
#include "server/Command.h"

namespace server {

// How the rest of the game looks to a role that has not touched it. A feature that gets
// commands of its own takes its block along into its own file.

namespace {

// The types differ from block to block and reach the client as written: "free_times" is a number
// under "1" and a text under "2", just as freeDrawBlock in Summons.cpp tells them.
constexpr std::string_view blocks = R"({
"rB": {"normal": "[]", "hard": "[]"},
"fE": [],
"sD": [],
"freeTimesByClint": {"1": {"free_times": 5, "huifuTime": 0}, "2": {"free_times": "1", "heroCt": 10}},
"activeFund": {"isFunded": false, "fundAwardList": []},
"arenaCross": {"residual_times": 10, "fightCtMax": 0, "times_award": "", "mobai_award": ""},
"starWar": {"pillagingList": [], "residual_times": 5, "fight_times": 0, "times_award": "[]"},
"korva": {"residual_times": 0, "fightCtMax": 0, "buy_times": 0, "waiyuan_times": 0, "stage_id": 0,
          "total_damage": 0, "current_lineup": "[]", "times_award": "[]"},
"roleTower": {"towerInfo": {"star_max": "0", "layer_max": "0"}, "starMaxLayer": 0,
              "towerDaily": {"times_award": "", "layer": 1, "star": 0, "death": 0, "revive_num": 0,
                             "getbox_num": 0, "buff": ""},
              "towerDailyBox": {"openbox": 0}},
"warfare": {"maxWarfareId": 0, "residual_times": 5, "passRanking": 0, "times_award": "", "fight_times": 0},
"fightActivity": {"fightActivity": []},
"sevenDay": [],
"mail": {"sysRoleMail": []},
"shopEndList": {"endAry": []},
"activeGetEnergy": {"activeGetEnergyInfo": {"dayAward": []}},
"friend": {"data": {"hots": [], "mpDB": {"mpRecv": [], "mpSend": []}, "chaxun": []}},
"activeLogin": {"code": "activeNotOpen"},
"activeCost": {"code": "activeNotOpen"},
"mysteryShopCt": 0
})";

// Both boss modes start alike and differ only in the table, whose first row gives the boss.
Value bossBlock(Call& call, const char* table) {
    return Record{{"fightCtMax", 0},
                  {"total_damage", "0"},
                  {"bossId", call.world.tables[table].at(0)["id"].integer(1)},
                  {"residual_times", 3},
                  {"buy_times", 0},
                  {"times_award", ""}};
}

Record arenaBlock() {
    return {{"residual_times", 10}, {"fightCtMax", 0}, {"times_award", "[]"}, {"mobai_award", ""}};
}

// The client asks for this block by itself when the player reaches the arena's level.
void getArenaInfos(Call& call) {
    call.reply = arenaBlock();
}

void snapshot(Call& call) {
    // Each top-level member becomes an entry of the reply itself, beside those of other features.
    for (const auto& [name, block] : Value::parse(blocks).members()) call.reply.set(name, block);
    call.reply.set("worldBoss", bossBlock(call, "worldBoss"))
        .set("worldCross", bossBlock(call, "worldBossCross"))
        .set("arena", arenaBlock());

    // Two characters are cut out for each part, so the fifth day is "05" here, where signBlock in
    // SignIn.cpp gives "5".
    const std::string today = dateText(call.world.now());
    call.reply.set(
        "singIn",
        Record{
            {"day", today.substr(8, 2)}, {"month", today.substr(5, 2)}, {"daySign", 0}, {"vipDaySign", 0}});
}

constexpr Command commands[] = {{"getArenaInfos", getArenaInfos}};

}  // namespace

// Filled by position, so this relies on the commands and the snapshot being the first two members
// of Feature.
extern const Feature startBlocksFeature{commands, snapshot};

}  // namespace server
