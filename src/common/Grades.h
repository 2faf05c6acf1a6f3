#pragma once

#include <string>

#include "engine/data/Color.h"
#include "engine/data/Value.h"

// How grades look: of quality, of evolution and of fight power.
namespace LuaUtil {

// The colour of a quality grade from 1 to 10, of an evolution level, and of a fight power by
// the length of its number.
Color getColorByBasic(double grade = 1);
Color getTupoColor(int evolution);
Color getColorByFightPoint(const Value& power);
// The frame around a hero or a piece of equipment, and the ball that stands for each step of
// an evolution; "" for levels that have none.
std::string tupoImg(int evolution);
std::string tupoBall(int evolution);
// Evolution levels 0 and 1 are grades of their own, then come four to a grade; -1 for levels
// outside of 0 to 33.
int evolutionGrade(int level);
// Levels come in grades of four; this is the step within the grade, 0 to 3. The text is "+1"
// to "+3", and empty for 0.
int getTupoAddCt(int evolution);
std::string tupoAddText(int evolution);

}  // namespace LuaUtil
