#pragma once

namespace Text {

constexpr int bingoExplained = 40582;  // A draw on a lit cell gives points. %d draws a day.
constexpr int grandPrize = 40583;
constexpr int randomDraw = 40584;
constexpr int randomDraws = 40585;
constexpr int bingoPoints = 40586;
constexpr int linesHeading = 40587;
constexpr int pickCell = 40588;
constexpr int lines = 40589;
constexpr int cellWasLit = 40592;    // Cell %d was already lit: %d points
constexpr int askLightCell = 40593;  // Spend %d points to light cell %d?

}  // namespace Text
