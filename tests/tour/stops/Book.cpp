/*
 * Pages through the books of heroes, gear and buffs, reached from the menu of further buttons. The
 * later stops of each book scroll or change tabs onward from its first.
 */
#include "src/enum/text/BookText.h"
#include "tests/tour/Tour.h"

static const Tour stops({
    {"heroes", {"but_mainMore", "but_mainBook"}},
    {"exclusive", {onward, Text::exclusiveGear}},
    {"manuals", {onward, Text::manuals}},
    {"gear", {onward, Text::gear}},
    {"good-buffs", {"but_mainMore", "but_mainbuffBook"}},
    {"last-good-buffs", {onward, scrolledTo(pictureWith("xunjie"))}},
    {"bad-buffs", {onward, Text::badBuffs}},
    {"later-bad-buffs", {onward, scrolledTo(pictureWith("jianzhiliao"))}},
});
