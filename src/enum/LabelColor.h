/*
 * Names the label colours as compile-time constants, each file that includes them having its own;
 * several names share one value, so changing one leaves its twins as they were.
 */
#pragma once

#include "engine/data/Color.h"

// The colours of labels, by the names that every screen uses.
constexpr Color COLOR_BROWN{228, 182, 90};
constexpr Color COLOR_GRAYBROWN{255, 214, 105};
constexpr Color COLOR_GREEN{0, 255, 0};
constexpr Color COLOR_DARKGREEN{55, 140, 11};
constexpr Color COLOR_FRACT{255, 213, 65};
constexpr Color COLOR_ORANGE{234, 54, 0};
// The same value as COLOR_ORANGE and COLOR_PINK.
constexpr Color COLOR_SCARLE{234, 54, 0};
// A warm white; COLOR_WHITE_PURE is the full one.
constexpr Color COLOR_WHITE{255, 246, 226};
constexpr Color COLOR_WHITE_PURE{255, 255, 255};
constexpr Color COLOR_BLUE{0, 180, 255};
constexpr Color COLOR_PINK{234, 54, 0};
// A dark brown; COLOR_BLACK_NORMAL is true black.
constexpr Color COLOR_BLACK{74, 61, 46};
// A sandy tone, while COLOR_GRAYTxt is a bluish grey.
constexpr Color COLOR_GRAY{231, 197, 127};
constexpr Color COLOR_GRAYTxt{119, 136, 153};
constexpr Color COLOR_RED{237, 0, 0};
constexpr Color COLOR_RANK{252, 248, 210};
constexpr Color COLOR_RE_LIGHT{255, 0, 0};
// Equal to COLOR_RE_LIGHT, and brighter than COLOR_RED.
constexpr Color COLOR_RED_DEEP{255, 0, 0};
constexpr Color COLOR_PURPLE{195, 13, 255};
constexpr Color COLOR_DARKBLUE{0, 51, 113};
constexpr Color COLOR_YELLOW_DEEP{255, 146, 36};
// Equal to COLOR_GREEN.
constexpr Color COLOR_GREEN_DEEP{0, 255, 0};
constexpr Color COLOR_QUALITY_A{210, 211, 211};
constexpr Color COLOR_QUALITY_B{85, 255, 72};
constexpr Color COLOR_QUALITY_C{26, 193, 236};
constexpr Color COLOR_QUALITY_D{228, 49, 209};
constexpr Color COLOR_QUALITY_E{254, 137, 6};
// Equal to COLOR_RED.
constexpr Color COLOR_QUALITY_F{237, 0, 0};
constexpr Color COLOR_MAIL{20, 20, 20};
// Equal to COLOR_GRAYBROWN.
constexpr Color COLOR_OPENLOCK{255, 214, 105};
constexpr Color COLOR_BROWN_A{138, 96, 46};
constexpr Color COLOR_BROWN_DEEP{44, 31, 0};
constexpr Color COLOR_BLACK_NORMAL{0, 0, 0};
constexpr Color COLOR_JINSE{255, 242, 68};
constexpr Color COLOR_TIANLAN{14, 255, 242};
constexpr Color COLOR_FEN{255, 150, 200};
constexpr Color COLOR_CHUN_WHITE{242, 242, 242};
