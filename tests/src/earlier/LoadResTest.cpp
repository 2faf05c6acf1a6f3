/*
 * Loads one sheet of four frames into the global picture store and checks which of them can still
 * be found after each removal.
 */
#include "src/earlier/start/LoadRes.h"

#include <gtest/gtest.h>

#include "engine/render/Pictures.h"
#include "engine/render/SavePng.h"
#include "tests/support/ScratchFolder.h"

TEST(LoadRes, forgetsTheFramesOfAListOrOfOneName) {
    ScratchFolder scratch;
    files = {};
    files.addFirst(scratch.path());
    std::string frames;
    for (const char* name : {"a0.png", "b0.png", "c0.png", "d0.png"})
        frames +=
            "<key>" + std::string(name) + "</key><dict><key>frame</key><string>{{0,0},{2,2}}</string></dict>";
    scratch.write("s.plist", "<plist><dict><key>frames</key><dict>" + frames + "</dict></dict></plist>");
    savePng({2, 2, std::vector<std::uint8_t>(16, 255)}, scratch / "s.png");
    ASSERT_TRUE(loadSheet("s"));

    auto left = [] {
        std::string names;
        for (const char* name : {"a", "b", "c", "d"}) names += findFrame(std::string(name) + "0") ? name : "";
        return names;
    };
    // Neither call names a frame of the sheet, so all four must survive. The removals after them
    // take the short name: a drops the frame a0.
    earlier::LoadRes::removeUiResFromFiles();
    earlier::LoadRes::removeResFromPath("scene", "scene_res");
    EXPECT_EQ(left(), "abcd");
    earlier::LoadRes::removeUiResFromFiles(Value::list({"a", "b"}));
    EXPECT_EQ(left(), "cd");
    earlier::LoadRes::removeUiResFromFiles("d");
    EXPECT_EQ(left(), "c");
    // The store and the search path outlive the test, so both are emptied.
    dropAllPictures();
    files = {};
}
