/*
 * Looks up names in small trees of scratch files to pin down how Files searches. Folders are
 * either whole trees or paths within those trees, and their order decides which of several files
 * of one name is found. Other tests check that no name leads out of the folders and that removing
 * a folder takes only what is its own.
 */
#include "engine/data/Files.h"

#include <gtest/gtest.h>

#include "tests/support/ScratchFolder.h"

TEST(Files, NamesOfOneFileAreAlike) {
    ScratchFolder package;
    package.write("res/common/uiMain/lock.png", "lock");
    Files found;
    found.addLast(package.path() + "/");
    found.addLast("res/common");
    found.addLast("res/common/uiMain/");
    for (const char* name : {"res/common/uiMain/lock.png", "common/uiMain/lock.png", "uiMain/lock.png",
                             "lock.png", "res/common//uiMain///lock.png"}) {
        EXPECT_EQ(found.read(name), "lock") << name;
    }
    // A folder exists under this name, but it cannot be read as a file.
    EXPECT_FALSE(found.read("res/common/uiMain"));
    EXPECT_FALSE(found.exists("key.png"));
}

TEST(Files, EarlierFoldersHideLaterOnes) {
    ScratchFolder package;
    ScratchFolder update;
    package.write("res/a/x.txt", "package a");
    package.write("res/b/x.txt", "package b");
    package.write("res/b/y.txt", "package b");
    Files found;
    found.addLast(package.path());
    found.addLast("res/a");
    found.addLast("res/b");
    EXPECT_EQ(found.read("x.txt"), "package a");

    // An update lays a tree of its own, without the top folder, over the package.
    update.write("res/b/x.txt", "update b");
    update.write("res/b/y.txt", "update b");
    found.addFirst(update / "res");
    // The order of res/a and res/b comes before the order of the trees: res/a is looked for in the
    // update and in the package before res/b has its turn.
    EXPECT_EQ(found.read("x.txt"), "package a");
    EXPECT_EQ(found.read("y.txt"), "update b");
    EXPECT_EQ(found.read("res/b/x.txt"), "update b");

    found.addFirst(package.path());
    found.addLast("res/a");
    EXPECT_EQ(found.read("res/b/x.txt"), "package b");
    // The package and res/a were added a second time, yet the package, the update, res/a and res/b
    // are still four.
    EXPECT_EQ(found.folders().size(), 4u);
}

TEST(Files, NamesFromOutsideStayInside) {
    ScratchFolder folder;
    folder.write("secret.txt", "secret");
    folder.write("res/open.txt", "open");
    Files found;
    found.addLast(folder / "res");
    folder.write("res/a..b.txt", "open, too");
    // Two dots within a name are no step upwards.
    for (const char* name : {"open.txt", "a..b.txt"}) EXPECT_TRUE(found.exists(name)) << name;
    for (std::string name :
         {"../secret.txt", "a/../../secret.txt", "..\\secret.txt", "c:open.txt", "", "res/", "open.txt\n"}) {
        EXPECT_FALSE(found.exists(name)) << name;
    }
    EXPECT_FALSE(found.exists(folder / "secret.txt"));
    // All 13 characters count. Cut at the zero byte, the name would be that of the existing
    // open.txt.
    EXPECT_FALSE(found.exists(std::string_view("open.txt\0.png", 13)));
}

TEST(Files, FoldersGoWithTheirContent) {
    ScratchFolder folder;
    folder.write("kept.txt", "kept");
    folder.write("gone/deep/x.txt", "x");
    // The link leads back to the folder above, so a removal that followed it would take kept.txt
    // along.
    std::filesystem::create_directory_symlink(folder.path(), folder / "gone/link");
    EXPECT_TRUE(folderExists(folder / "gone"));
    EXPECT_TRUE(removeFolder(folder / "gone"));
    EXPECT_FALSE(folderExists(folder / "gone"));
    EXPECT_TRUE(fileExists(folder / "kept.txt"));
    // Removing what is already gone counts as success.
    EXPECT_TRUE(removeFolder(folder / "gone"));
}
