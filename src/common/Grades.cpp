/*
 * Maps grades, evolution levels and power to colours, image names and step texts. The evolution
 * functions build on evolutionGrade, whose grades 0 to 9 index the ten colours and balls, so a
 * change to its range must keep these arrays in step.
 */
#include "src/common/Grades.h"

#include <algorithm>
#include <cmath>

#include "src/enum/LabelColor.h"

namespace {

constexpr Color qualityColors[] = {COLOR_QUALITY_A, COLOR_QUALITY_B, COLOR_QUALITY_C, COLOR_QUALITY_D,
                                   COLOR_QUALITY_E, COLOR_QUALITY_F, COLOR_JINSE,     COLOR_TIANLAN,
                                   COLOR_FEN,       COLOR_CHUN_WHITE};

}  // namespace

Color LuaUtil::getColorByBasic(double grade) {
    // Written as a negated range so that NaN is refused too. Grade 10 also leaves here, with the
    // same white that ends the array.
    if (!(grade >= 1 && grade < 10) || grade != std::floor(grade)) return COLOR_CHUN_WHITE;
    return qualityColors[static_cast<int>(grade) - 1];
}

Color LuaUtil::getTupoColor(int evolution) {
    if (evolution < 0 || evolution > 30) return COLOR_QUALITY_A;
    // Level 30 opens a grade, yet keeps the pink of the one before.
    return qualityColors[std::min(evolutionGrade(evolution), 8)];
}

Color LuaUtil::getColorByFightPoint(const Value& power) {
    int digits = static_cast<int>(power.text().size());
    // Up to 7 characters give the first colour, 15 or more the ninth.
    return qualityColors[std::clamp(digits, 7, 15) - 7];
}

std::string LuaUtil::tupoImg(int evolution) {
    int grade = evolutionGrade(evolution);
    // Grades 8 and 9 share the last frame, "zr_frame9".
    return grade < 0 ? "" : "zr_frame" + std::to_string(std::min(grade, 8) + 1);
}

std::string LuaUtil::tupoBall(int evolution) {
    constexpr const char* balls[] = {
        "zr_frame1",      "zr_frame2",         "public_ballBlue", "public_ballPurple", "public_ballOrange",
        "public_ballRed", "public_ballYellow", "public_ballSky",  "public_ballPink",   "public_ballWhite"};
    int grade = evolutionGrade(evolution);
    return grade < 0 ? "" : balls[grade];
}

int LuaUtil::evolutionGrade(int level) {
    if (level < 0 || level > 33) return -1;
    // Levels 2 to 5 give grade 2, and level 33 gives 2 + 31 / 4 = 9.
    return level < 2 ? level : 2 + (level - 2) / 4;
}

int LuaUtil::getTupoAddCt(int evolution) {
    // Level 2 gives 0, level 5 gives 3, and level 6 starts again at 0.
    return evolution < 2 ? 0 : (evolution + 2) % 4;
}

std::string LuaUtil::tupoAddText(int evolution) {
    int step = getTupoAddCt(evolution);
    return step == 0 ? "" : "+" + std::to_string(step);
}
