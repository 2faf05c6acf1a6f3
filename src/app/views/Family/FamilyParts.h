#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/render/Geometry.h"

class Node;

// What several of the guild's screens show.

// The width of their lists, and the height of a row.
constexpr Size familyRow{570, 136};
// Where the lists of the hall's tabs stand.
constexpr Rect familyTabList{35, 165, familyRow.width, 760};

// Who leads, after the word for it, and how many members there are of how many.
std::string leaderText(std::string_view name, float width);
void addHeadCount(Node* parent, const Value& count, const Value& most, Vec2 place, bool redWhenFull = true);
// A guild in a list, from a reply's record. The right end of the row stays free.
void addGuildRow(Node* cell, const Value& guild, const Value& mostMembers);
// A bar of that length from the middle of its left end, with a text on it.
void addCountBar(Node* parent, Vec2 place, float length, double share, std::string_view count);
