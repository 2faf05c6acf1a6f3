#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/ServerName.h"
#include "src/enum/LabelColor.h"

class HeroIcon;
struct ListedPlayer;

// How lists show other players: a head that opens the profile, a name with server and level, a rank.
//
//     addRankRow(cell, row, {.name = withServer(row["channel"], name),
//                            .level = row["level"],
//                            .score = powerText(row["honor"]),
//                            .scoreColor = LuaUtil::getColorByFightPoint(row["honor"]),
//                            .rank = row["rank"].integer()});

// "Lin Lv.40"; the name alone when the level is absent or 0.
std::string withLevel(std::string_view name, const Value& level);
// The same for a line of that width: of what is too long only the name is cut.
std::string withLevel(std::string_view name, const Value& level, float width);
// The word for power, a colon and the number.
std::string powerText(const Value& power);

// Fetches the profile of the player with the role key "ACCOUNT&SERVER" and opens it, unless the
// node that asks has gone by then.
void openProfile(Node* asker, const std::string& roleKey);

// What a head needs of a player: from a row of a reply, from a model's record, or piece by piece.
struct PlayerHead {
    PlayerHead(const Value& row) : PlayerHead(row["spirit"], row["medal"], row["role_id"].text()) {}
    PlayerHead(const ListedPlayer& player);
    PlayerHead(Value skin, Value frame, std::string key)
        : spirit(std::move(skin)), medal(std::move(frame)), roleKey(std::move(key)) {}

    Value spirit;  // each 0 or absent for the default
    Value medal;
    std::string roleKey;
};

// A tap opens the player's profile; without a role key it does nothing.
HeroIcon* addPlayerHead(Node* parent, const PlayerHead& player, Vec2 place, float scale = 1);
// Lets a tap on a head open the profile of a row of the table "arenaRobot".
void openRobotOnTap(HeroIcon* head, const Value& robot);

// The medal of the ranks 1 to 3, or else the number.
Node* addRankMark(Node* parent, std::int64_t rank, Vec2 place, float fontSize = 30);
// For a tier of rewards: "4-10", or the mark of its first rank when it has no other. A last rank
// of 0 is none.
Node* addRankRange(Node* parent, std::int64_t first, std::int64_t last, Vec2 place,
                   std::string_view dash = "-");

// The crest of a guild of that level.
void addCrest(Node* parent, const Value& level, Vec2 place);

struct RankLines {
    std::string name;
    Value level = {};
    std::string score = {};
    Color nameColor = COLOR_CHUN_WHITE;
    Color scoreColor = COLOR_CHUN_WHITE;
    // 0 shows none, and leaves the right end of the row to the screen.
    std::int64_t rank = 0;
    // The list's width and the height of its rows.
    Size row{550, 148};
};

// A row of a ranking on its plate, for a cell of a ScrollCellTable: the head, two lines, and the
// rank at the right. Gives the head.
HeroIcon* addRankRow(Node* cell, const PlayerHead& player, const RankLines& lines);
