#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/enum/LabelColor.h"

class HeroIcon;

// How lists show other players: a head that opens the profile, a name with server and level, a rank.
//
//     addRankRow(cell, row, {.name = withLevel(withServer(row["channel"], name), row["level"]),
//                            .score = powerText(row["honor"]),
//                            .scoreColor = LuaUtil::getColorByFightPoint(row["honor"]),
//                            .rank = row["rank"].integer()});

// "s3-Lin" and "Lin Lv.40"; the name alone when server or level is absent.
std::string withServer(const Value& server, std::string_view name);
std::string withLevel(std::string_view name, const Value& level);
// The word for power, a colon and the number.
std::string powerText(const Value& power);

// Fetches the profile of the player with the role key "ACCOUNT&SERVER" and opens it, unless the
// node that asks has gone by then.
void openProfile(Node* asker, const std::string& roleKey);

// The head by a row's `spirit` and `medal`; without them the default one. A tap opens the profile
// of the row's `role_id`, and does nothing where there is none. For a robot's head or another tap,
// tell the icon afterwards.
HeroIcon* addPlayerHead(Node* parent, const Value& row, Vec2 place, float scale = 1);

// The medal of the ranks 1 to 3, or else the number.
Node* addRankMark(Node* parent, std::int64_t rank, Vec2 place, float fontSize = 30);
// For a tier of rewards: "4-10", or the mark of its first rank when it has no other. A last rank
// of 0 is none.
Node* addRankRange(Node* parent, std::int64_t first, std::int64_t last, Vec2 place, std::string_view dash = "-");

struct RankLines {
    std::string name;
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
HeroIcon* addRankRow(Node* cell, const Value& row, const RankLines& lines);
