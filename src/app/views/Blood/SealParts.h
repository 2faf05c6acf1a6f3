#pragma once

#include <string>

#include "engine/data/Color.h"
#include "engine/data/Value.h"
#include "engine/render/Geometry.h"

class Node;

// How the seal screens show a row of the table "blood".

// The colour of its rarity.
Color sealColor(const Value& row);

constexpr Size sealRowSize{540, 140};
// All of a list's row but its control: plate, picture, name and attributes. A level above 0 stands
// behind the name.
void fillSealRow(Node* cell, const Value& row, int level = 0);

// "Owned:12"
std::string ownedText(std::size_t count);
