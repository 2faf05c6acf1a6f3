#pragma once

#include <string>

class Node;

// How a player knows again what he has seen before.

// Which views and pop-ups are open, from back to front, without the town's bars.
std::string placeOnScreen();

// What a node shows, without what comes and goes on it. A number in a text may change.
std::string faceOf(const Node& node, bool withNumbers = true);
// Of a control in a list its whole row, since that says whose it is; else the node itself.
const Node& rowOf(const Node& node);
// By this a control is known again, with its row.
std::string likenessOf(const Node& node);
