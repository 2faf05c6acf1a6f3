/*
 * Checks how evolution levels, basic grades and fight points turn into frames, balls, added texts
 * and colours. Levels 0 and 1 stand alone, and from level 2 on four levels share a grade with
 * steps 0 to 3. Values outside the known range have fallbacks of their own in each function.
 */
#include "src/common/Grades.h"

#include <gtest/gtest.h>

#include <cmath>

#include "src/enum/LabelColor.h"

TEST(Grades, GradesOfEvolution) {
    struct {
        int level, step;
        const char *added, *frame, *ball;
        Color color;
    } cases[] = {{0, 0, "", "zr_frame1", "zr_frame1", COLOR_QUALITY_A},
                 {1, 0, "", "zr_frame2", "zr_frame2", COLOR_QUALITY_B},
                 {2, 0, "", "zr_frame3", "public_ballBlue", COLOR_QUALITY_C},
                 {5, 3, "+3", "zr_frame3", "public_ballBlue", COLOR_QUALITY_C},
                 {6, 0, "", "zr_frame4", "public_ballPurple", COLOR_QUALITY_D},
                 {29, 3, "+3", "zr_frame9", "public_ballPink", COLOR_FEN},
                 {30, 0, "", "zr_frame9", "public_ballWhite", COLOR_FEN},
                 {31, 1, "+1", "zr_frame9", "public_ballWhite", COLOR_QUALITY_A},
                 {34, 0, "", "", "", COLOR_QUALITY_A},
                 {-1, 0, "", "", "", COLOR_QUALITY_A}};
    for (const auto& c : cases) {
        EXPECT_EQ(LuaUtil::getTupoAddCt(c.level), c.step) << c.level;
        EXPECT_EQ(LuaUtil::tupoAddText(c.level), c.added) << c.level;
        EXPECT_EQ(LuaUtil::tupoImg(c.level), c.frame) << c.level;
        EXPECT_EQ(LuaUtil::tupoBall(c.level), c.ball) << c.level;
        EXPECT_EQ(LuaUtil::getTupoColor(c.level), c.color) << c.level;
    }
    EXPECT_EQ(LuaUtil::getColorByBasic(), COLOR_QUALITY_A);
    EXPECT_EQ(LuaUtil::getColorByBasic(9), COLOR_FEN);
    // Fractions, NaN and numbers outside 1 to 9 all give white, whereas a call without an argument
    // gives the first colour.
    for (double white : {10.0, 11.0, 0.0, -1.0, 1.5, std::nan("")})
        EXPECT_EQ(LuaUtil::getColorByBasic(white), COLOR_CHUN_WHITE) << white;
    EXPECT_EQ(LuaUtil::getColorByFightPoint(999999), COLOR_QUALITY_A);
    EXPECT_EQ(LuaUtil::getColorByFightPoint(1000000), COLOR_QUALITY_A);
    // Numeric text is accepted, and the colour first changes somewhere between 1000000 and this
    // value.
    EXPECT_EQ(LuaUtil::getColorByFightPoint("10000000"), COLOR_QUALITY_B);
    EXPECT_EQ(LuaUtil::getColorByFightPoint(12345678901234567), COLOR_FEN);
}
