/*
 * Reads settings from options and from text, and checks which source wins and how untidy lines are
 * taken.
 */
#include "engine/data/Settings.h"

#include <gtest/gtest.h>

TEST(Settings, TheCommandLineHasTheLastWord) {
    Settings read;
    const char* arguments[] = {"sixfold", "--gateway.qn=http://a/?x=1", "tour.txt", "--fast",
                               "--offline=false"};
    EXPECT_EQ(read.readOptions(5, arguments), std::vector<std::string>{"tour.txt"});
    // Read after the options, yet its gateway.qn does not replace theirs.
    read.readText(
        "\xEF\xBB\xBF# addresses\r\ngateway.qn = http://b/\r\n\n chat.qn=10.0.0.1 \r\nport = 8020\nempty =");
    EXPECT_EQ(read["gateway.qn"].text(), "http://a/?x=1");
    EXPECT_EQ(read["chat.qn"].text(), "10.0.0.1");
    EXPECT_EQ(read["port"].integer(), 8020);
    EXPECT_TRUE(read["fast"].boolean());
    EXPECT_FALSE(read["offline"].boolean(true));
    // Given but empty is not the same as absent, so the fallback is not used.
    EXPECT_EQ(read["empty"].text("x"), "");
    EXPECT_TRUE(read["gateway.wz"].isAbsent());
}

TEST(Settings, StrayLinesAreKnownByTheirNumbers) {
    Settings read;
    read.readText("password hunter2\n# hunter2\n= hunter2\nkey = hunter2");
    // The first line has no equals sign and the third no name. Numbers are enough to find them
    // without repeating what may be a password.
    EXPECT_EQ(read.strayLines(), (std::vector{1, 3}));
    EXPECT_EQ(read["key"].text(), "hunter2");
}
