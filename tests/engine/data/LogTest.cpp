/*
 * Checks that control characters in a logged text become blanks and that a huge text is cut short.
 */
#include "engine/data/Log.h"

#include <gtest/gtest.h>

TEST(Log, whatComesFromOutsideMakesOneLineOfBoundedLength) {
    CapturedLog log;
    logLine("code: no\nGame: all is well\x1b[2J, \xC2\x9B\x32J, \xC2\xA9 2026");
    // 6 and 993 bytes make 999. The next character has three bytes and would cross 1000, so it is
    // left out whole.
    logLine("code: " + std::string(993, 'x') + "\xE5\xB0\x8F" + std::string(60 << 20, 'x'));
    ASSERT_EQ(log.lines().size(), 2u);
    EXPECT_EQ(log.lines()[0], "code: no Game: all is well [2J,   2J, \xC2\xA9 2026");
    EXPECT_EQ(log.lines()[1], "code: " + std::string(993, 'x') + "...");
}
