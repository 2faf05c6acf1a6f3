/*
 * Runs updates from a local server into scratch folders and checks what the game would read
 * afterwards. Each fixture begins with a package of version 1 under an empty place for the update,
 * both entered in the global "files". A test changes what the server offers or how long it
 * answers, calls run() to carry an update to its final event, and asks version() whether the old
 * or the new data is in force. A test may run several updates, and what passes from one to the
 * next lies in the update's folder. The lock between clients is tested by itself at the end.
 */
#include "launcher/update/HotUpdate.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cctype>

#include "UpdateServer.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Scheduler.h"
#include "launcher/update/UpdateLock.h"
#include "tests/support/ScratchFolder.h"

namespace {

using Event = HotUpdate::Event;

// Of the four new files one is unchanged, one has new content and two are new, so a full update
// fetches three. No path of the old tree is missing from the new one, which version() relies on.
const Tree oldData{{"res/a.json", "[1]"}, {"res/same.json", "[0]"}};
const Tree newData{
    {"res/a.json", "[1,2]"}, {"res/b.json", "[3]"}, {"res/deep/c.json", "[4]"}, {"res/same.json", "[0]"}};

// A client with data of its own, and a server with newer data.
struct Update : testing::Test {
    // The update's folder goes before the package, so an updated file hides the packaged one. It
    // is entered before it exists, and the files of a later update are found there all the same.
    Update() {
        package.write("res/project.manifest", R"({"version":"1"})");
        for (const auto& [path, content] : oldData) package.write(path, content);
        files = Files();
        files.addLast(package.path());
        files.addFirst(HotUpdate::installed(folder));
    }
    // "files" is global and would otherwise go on naming folders that are deleted with the
    // fixture.
    ~Update() override { files = Files(); }

    // Runs an update to its end and gives its last event.
    Event run() {
        // Declared before the update, so that it outlives the callback that writes to it.
        std::optional<Event> last;
        HotUpdate update(folder, server.url(), [&](Event event, double percent) {
            if (event == Event::Progress)
                progress.push_back(percent);
            else
                last = event;
        });
        update.start();
        framesUntil([&] {
            frameScheduler.step(0.016);
            return last.has_value();
        });
        // An update that never ends gives Progress, which no test expects as a result, so the
        // comparison fails.
        return last.value_or(Event::Progress);
    }

    // What the game reads at the moment: "1" or "2", or something else for a mixture.
    std::string version() const {
        // Both start as true and each file can only disprove them. If just a.json had been
        // replaced, its "[1,2]" would rule out the old version and the missing b.json the new one,
        // leaving "a mixture". A file that is not there reads as empty, as the old version wants
        // for b.json and c.json.
        bool isOld = true, isNew = true;
        for (const auto& [path, content] : newData) {
            std::string found = files.read(path).value_or("");
            isNew = isNew && found == content;
            isOld = isOld && found == (oldData.contains(path) ? oldData.at(path) : "");
        }
        std::string named = Value::parse(files.read("res/project.manifest").value_or(""))["version"].text();
        // The manifest must name the version that the files belong to, so a new manifest over old
        // files is a mixture too.
        return (isOld && named == "1") || (isNew && named == "2") ? named : "a mixture";
    }

    CapturedLog log;  // keeps it quiet
    ScratchFolder package, home;
    // Made from "home", so it has to be declared after it.
    std::string folder = home / "update";
    UpdateServer server{newData};
    std::vector<double> progress;
};

}  // namespace

TEST_F(Update, BringsWhatDiffersAndNothingElse) {
    EXPECT_EQ(version(), "1");
    EXPECT_EQ(run(), Event::Finished);
    EXPECT_EQ(version(), "2");
    // The package already holds this file with the right digest, so it must not be asked for.
    EXPECT_EQ(server.served.count("res/same.json"), 0u);
    EXPECT_EQ(run(), Event::AlreadyUpToDate);
}

TEST_F(Update, TellsHowMuchOfALargeFileHasCome) {
    // 3 << 20 is 3145728 bytes, enough to come in many pieces, so the first report can lie below
    // 10 percent.
    server.data = {{"res/large.json", std::string(3 << 20, ' ')}};
    server.manifest = manifestOf(server.data);
    EXPECT_EQ(run(), Event::Finished);
    EXPECT_LT(progress.at(0), 10);
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_EQ(progress.back(), 100);

    // And never more than all, whatever the manifest says of its size.
    progress.clear();
    server.data = {{"res/large.json", "[1]"}};
    // The manifest describes other content than the "[1]" that is sent: the file is refused, and
    // the share reported on the way must still not pass 100.
    server.manifest = manifestOf({{"res/large.json", ""}});
    EXPECT_EQ(run(), Event::FileFailed);
    EXPECT_THAT(progress, testing::Each(100));
}

TEST_F(Update, GoesOnWhereItWasBrokenOff) {
    // The manifest and three files: the line breaks before each of them.
    for (int reached = 0; reached < 4; ++reached) {
        removeFolder(folder);
        server.served.clear();
        server.answers = reached;
        EXPECT_EQ(run(), reached == 0 ? Event::ManifestNotLoaded : Event::FileFailed) << reached;
        // A broken update must leave the old data whole, however many files it already has.
        EXPECT_EQ(version(), "1") << reached;
        server.answers = 100;
        EXPECT_EQ(run(), Event::Finished) << reached;
        EXPECT_EQ(version(), "2") << reached;
        // Counted over both runs: a file that came before the break is kept and not fetched again
        // by the second run.
        for (const char* path : {"res/a.json", "res/b.json", "res/deep/c.json"})
            EXPECT_EQ(server.served.count(path), 1u) << path << " after " << reached;
    }
}

TEST_F(Update, ThatDiedWhileTakingItsPlacesIsTakenApartAndLosesNothing) {
    EXPECT_EQ(run(), Event::Finished);
    // As if the last files had not made it before the end.
    removeFolder(HotUpdate::installed(folder) + "/res/deep");
    // Takes the incomplete update out of the game's sight but keeps its good files for the next
    // run.
    HotUpdate::dismantle(folder);
    EXPECT_EQ(version(), "1");
    server.served.clear();
    EXPECT_EQ(run(), Event::Finished);
    EXPECT_EQ(version(), "2");
    // a.json and b.json are taken from what was kept, so only the manifest and the lost file are
    // fetched.
    EXPECT_EQ(server.served, (std::multiset<std::string>{"project.manifest", "res/deep/c.json"}));
}

TEST_F(Update, MakesWayForANewerPackage) {
    EXPECT_EQ(run(), Event::Finished);
    // The update's version 2 is above the package's 1, so nothing is dropped here.
    HotUpdate::dropIfOutdated(folder);
    EXPECT_EQ(version(), "2");

    package.write("res/project.manifest", R"({"version":"3"})");
    package.write("res/a.json", "[1,2,3]");
    // Now the package has version 3, and the update must go as a whole, its manifest included.
    HotUpdate::dropIfOutdated(folder);
    EXPECT_EQ(files.read("res/a.json"), "[1,2,3]");
    EXPECT_EQ(files.read("res/project.manifest"), R"({"version":"3"})");
}

TEST_F(Update, RemovesWhatANewManifestHasDropped) {
    EXPECT_EQ(run(), Event::Finished);
    Tree fewer = newData;
    fewer.erase("res/deep/c.json");
    // The server still has the file; only the manifest no longer lists it, and that alone decides.
    server.manifest = manifestOf(fewer);
    run();
    EXPECT_FALSE(files.exists("res/deep/c.json"));
    EXPECT_EQ(files.read("res/b.json"), "[3]");
}

TEST_F(Update, RefusesWhatIsNotAsTheManifestSays) {
    server.manifest = manifestOf(newData, std::string(64, '0'));
    EXPECT_EQ(run(), Event::FileFailed);
    // The first path begins with "res/" but climbs out of the folder, the second is absolute, the
    // third lies outside "res", and the last would replace the update's own manifest. One such
    // path makes the whole manifest unreadable, before any file is fetched.
    for (const char* path : {"res/../../evil", "/etc/evil", "src/code.lua", "res/project.manifest"}) {
        server.manifest = manifestOf({{path, "x"}});
        EXPECT_EQ(run(), Event::ManifestNotRead) << path;
    }
    server.manifest = "<html>";
    EXPECT_EQ(run(), Event::ManifestNotRead);
    // After all these refusals the game must still read the package's data and nothing else.
    EXPECT_EQ(version(), "1");
}

TEST_F(Update, WhatIsWrongWithAManifestIsNamed) {
    const std::string sum(64, 'a');
    const std::pair<std::string, const char*> cases[] = {
        {"{\"version\": \"2\",\n\"files\": {,}}", "is no JSON: syntax error in line 2"},
        {R"({"files": {}})", "names no \"version\""},
        {R"({"version": "2"})", "lists no \"files\""},
        {R"({"version": "2", "files": {"res/x": {"sha256": ")" + sum + "\"}}}", "no \"size\" of res/x"},
        {R"({"version": "2", "files": {"res/x": {"size": 1}}})", "no \"sha256\" of res/x"},
    };
    for (const auto& [manifest, complaint] : cases) {
        server.manifest = manifest;
        EXPECT_EQ(run(), Event::ManifestNotRead) << manifest;
        EXPECT_NE(log.lines().back().find(complaint), std::string::npos) << log.lines().back();
    }
}

TEST_F(Update, DigestsMayStandInCapitals) {
    Value small = Value::parse(manifestOf(newData));
    Record listed;
    // Builds the list anew with each digest in capitals and all else as it was. The same bytes
    // must match in either spelling.
    for (const auto& [path, about] : small["files"].members()) {
        std::string sum = about["sha256"].text();
        std::ranges::transform(sum, sum.begin(), [](unsigned char c) { return std::toupper(c); });
        listed.set(path, Record(about).set("sha256", sum));
    }
    server.manifest = Value(Record(small).set("files", listed)).toJson();
    EXPECT_EQ(run(), Event::Finished);
    EXPECT_EQ(version(), "2");
}

TEST(UpdateLock, OneClientAtATime) {
    const ScratchFolder home;
    UpdateLock first, second;
    EXPECT_TRUE(first.take(home / "update"));
    // Taking a lock that one already holds succeeds. The second object is refused although it
    // belongs to the same process, so the lock is bound to the object and not to the program.
    EXPECT_TRUE(first.take(home / "update"));
    EXPECT_FALSE(second.take(home / "update"));
    first.release();
    EXPECT_TRUE(second.take(home / "update"));
}
