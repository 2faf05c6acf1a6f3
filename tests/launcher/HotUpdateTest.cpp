#include "launcher/HotUpdate.h"

#include <gtest/gtest.h>

#include <map>
#include <mutex>
#include <set>

#include "engine/data/Digest.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Scheduler.h"
#include "tests/support/ScratchFolder.h"
#include "tests/support/TestServer.h"

namespace {

using Event = HotUpdate::Event;
using Tree = std::map<std::string, std::string>;

const Tree oldData{{"res/a.json", "[1]"}, {"res/same.json", "[0]"}};
const Tree newData{
    {"res/a.json", "[1,2]"}, {"res/b.json", "[3]"}, {"res/deep/c.json", "[4]"}, {"res/same.json", "[0]"}};

std::string manifestOf(const Tree& data, const std::string& digest = {}) {
    Record list;
    for (const auto& [path, content] : data)
        list.set(path,
                 Record{{"size", content.size()}, {"sha256", digest.empty() ? sha256(content) : digest}});
    return Value(Record{{"version", "2"}, {"files", list}}).toJson();
}

// A client with data of its own, and a server whose line breaks after some answers.
struct Update : testing::Test {
    Update() {
        setLogSink([](std::string_view) {});
        package.write("res/project.manifest", R"({"version":"1"})");
        for (const auto& [path, content] : oldData) package.write(path, content);
        files = Files();
        files.addLast(package.path());
        files.addFirst(HotUpdate::installed(folder));
    }
    ~Update() override {
        files = Files();
        setLogSink({});
    }

    // Runs an update to its end and gives its last event.
    Event run() {
        std::optional<Event> last;
        HotUpdate update(folder, "http://" + server.place(), [&](Event event, double) {
            if (event != Event::Progress) last = event;
        });
        update.start();
        framesUntil([&] {
            frameScheduler.step(0.016);
            return last.has_value();
        });
        return last.value_or(Event::Progress);
    }

    // What the game reads at the moment: "1" or "2", or something else for a mixture.
    std::string version() const {
        bool isOld = true, isNew = true;
        for (const auto& [path, content] : newData) {
            std::string found = files.read(path).value_or("");
            isNew = isNew && found == content;
            isOld = isOld && found == (oldData.contains(path) ? oldData.at(path) : "");
        }
        std::string named = Value::parse(files.read("res/project.manifest").value_or(""))["version"].text();
        return (isOld && named == "1") || (isNew && named == "2") ? named : "a mixture";
    }

    void answer(Socket& socket) {
        std::string request = readRequest(socket);
        std::string path = request.substr(5, request.find(' ', 5) - 5);
        std::lock_guard lock(mutex);
        if (answers-- <= 0) return;
        served.insert(path);
        std::string body = path == "project.manifest" ? manifest
                           : newData.contains(path)   ? newData.at(path)
                                                      : "";
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                                         std::to_string(body.size()) + "\r\n\r\n" + body));
    }

    ScratchFolder package, home;
    std::string folder = home / "update";
    std::mutex mutex;
    int answers = 100;
    std::string manifest = manifestOf(newData);
    std::multiset<std::string> served;
    TestServer server{[this](Socket& socket) { answer(socket); }};
};

}  // namespace

TEST_F(Update, BringsWhatDiffersAndNothingElse) {
    EXPECT_EQ(version(), "1");
    EXPECT_EQ(run(), Event::Finished);
    EXPECT_EQ(version(), "2");
    EXPECT_EQ(served.count("res/same.json"), 0u);
    EXPECT_EQ(run(), Event::AlreadyUpToDate);
}

TEST_F(Update, GoesOnWhereItWasBrokenOff) {
    // The manifest and three files: the line breaks before each of them.
    for (int reached = 0; reached < 4; ++reached) {
        removeFolder(folder);
        served.clear();
        answers = reached;
        EXPECT_EQ(run(), reached == 0 ? Event::ManifestNotLoaded : Event::FileFailed) << reached;
        EXPECT_EQ(version(), "1") << reached;
        answers = 100;
        EXPECT_EQ(run(), Event::Finished) << reached;
        EXPECT_EQ(version(), "2") << reached;
        for (const char* path : {"res/a.json", "res/b.json", "res/deep/c.json"})
            EXPECT_EQ(served.count(path), 1u) << path << " after " << reached;
    }
}

TEST_F(Update, ThatDiedWhileTakingItsPlacesIsTakenApartAndLosesNothing) {
    EXPECT_EQ(run(), Event::Finished);
    // As if the last files had not made it before the end.
    removeFolder(HotUpdate::installed(folder) + "/res/deep");
    HotUpdate::dismantle(folder);
    EXPECT_EQ(version(), "1");
    served.clear();
    EXPECT_EQ(run(), Event::Finished);
    EXPECT_EQ(version(), "2");
    EXPECT_EQ(served, (std::multiset<std::string>{"project.manifest", "res/deep/c.json"}));
}

TEST_F(Update, RefusesWhatIsNotAsTheManifestSays) {
    manifest = manifestOf(newData, std::string(64, '0'));
    EXPECT_EQ(run(), Event::FileFailed);
    for (const char* path : {"res/../../evil", "/etc/evil", "src/code.lua", "res/project.manifest"}) {
        manifest = manifestOf({{path, "x"}});
        EXPECT_EQ(run(), Event::ManifestNotRead) << path;
    }
    manifest = "<html>";
    EXPECT_EQ(run(), Event::ManifestNotRead);
    EXPECT_EQ(version(), "1");
}
