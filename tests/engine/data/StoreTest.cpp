/*
 * Writes stores to scratch folders, opens the same file with another Store and compares. No test
 * calls for saving: set() itself brings the file up to date, which is why a full disk or a kill
 * can strike in the middle of it. The later tests also count the entries of the folder, since a
 * half-written file must neither replace the good one nor stay beside it.
 */
#include "engine/data/Store.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/data/Log.h"
#include "tests/support/FullDisk.h"
#include "tests/support/ScratchFolder.h"

TEST(Store, RemembersFromStartToStart) {
    ScratchFolder folder;
    std::string path = folder / "data/store.json";
    {
        Store first;
        first.open(path);
        EXPECT_TRUE(first["isGood"].isAbsent());
        EXPECT_EQ(first["isObb"].integer(), 0);
        first.set("isGood", false);
        // One more than 2 to the power of 53, the first whole number that a double cannot hold; it
        // would come back as 9007199254740992.
        first.set("isObb", 9007199254740993);
        // Quotes, a line break, a character of three bytes and a byte that is no UTF-8 all have to
        // come back unchanged.
        first.set("account", "a \"name\"\n\xE5\xB0\x8F \xFF");
        first.set("upnow", "run");
        // Setting an absent value takes the entry away again.
        first.set("upnow", Value());
    }
    Store second;
    second.open(path);
    EXPECT_FALSE(second["isGood"].isAbsent());
    EXPECT_FALSE(second["isGood"].boolean(true));
    EXPECT_EQ(second["isObb"].integer(), 9007199254740993);
    EXPECT_EQ(second["account"].text(), "a \"name\"\n\xE5\xB0\x8F \xFF");
    EXPECT_TRUE(second["upnow"].isAbsent());
}

TEST(Store, KeepsUnreadableFilesAside) {
    ScratchFolder folder;
    CapturedLog log;
    std::string path = folder / "store.json";
    // Cut off, of the wrong kind, and empty. Each is put aside under a new name, so that the set()
    // below does not overwrite it.
    for (const char* content : {"{\"lang\":\"tw\"", "[]", ""}) {
        writeFile(path, content);
        Store broken;
        broken.open(path);
        EXPECT_TRUE(broken["lang"].isAbsent());
        broken.set("lang", "cn");
    }
    EXPECT_EQ(readFile(path + ".unreadable"), "{\"lang\":\"tw\"");
    EXPECT_EQ(readFile(path + ".unreadable2"), "[]");
    EXPECT_EQ(readFile(path + ".unreadable3"), "");
    EXPECT_EQ(log.lines().size(), 3u);
    Store last;
    last.open(path);
    EXPECT_EQ(last["lang"].text(), "cn");
}

TEST(Store, AFullDiskLeavesTheOldFile) {
    ScratchFolder folder;
    CapturedLog log;
    std::string path = folder / "store.json";
    Store kept;
    kept.open(path);
    kept.set("lang", "cn");

    {
        FullDisk full;
        kept.set("account", std::string(1000, 'x'));
    }

    EXPECT_EQ(readFile(path), "{\"lang\":\"cn\"}");
    // The store's own file is the only entry, so the failed attempt left nothing behind.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path()), {}), 1);
    EXPECT_EQ(log.count("Cannot write"), 1u);
    // The running program goes on with the new value although the disk has the old one.
    EXPECT_EQ(kept["account"].text().size(), 1000u);

    // The same value again reaches the disk once there is room.
    kept.set("account", std::string(1000, 'x'));
    Store next;
    next.open(path);
    EXPECT_EQ(next["account"].text().size(), 1000u);
}

TEST(Store, SurvivesBeingKilledWhileWriting) {
    ScratchFolder folder;
    std::string path = folder / "store.json";
    writeFile(path, "{}");
    bool written = false;
    for (int round = 0; round < 20; ++round) {
        pid_t child = fork();
        if (child == 0) {
            Store kept;
            kept.open(path);
            // Each text is one letter throughout, so a mixture of two writings would show.
            for (int n = 0;; ++n) kept.set("text", std::string(200000, static_cast<char>('a' + n % 26)));
        }
        // A busy machine may take long to write for the first time.
        for (int i = 0; i < 10000 && readFile(path) == "{}"; ++i) usleep(1000);
        // From 3 ms in the first round to 16.3 in the last, so that the kill falls on different
        // moments of writing.
        usleep(static_cast<useconds_t>(3000 + round * 700));
        kill(child, SIGKILL);
        // Only when the child is surely gone is the file read.
        waitpid(child, nullptr, 0);

        Value stored = Value::parse(readFile(path).value());
        ASSERT_TRUE(stored.isMap()) << "round " << round;
        std::string text = stored["text"].text();
        written = written || !text.empty();
        EXPECT_TRUE(text.empty() || text == std::string(200000, text[0])) << "round " << round;
    }
    // Without this the test would also pass if no child had ever written anything.
    EXPECT_TRUE(written);
    Store().open(path);
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path()), {}), 1)
        << "what the dead had begun is gone";
}
