// A server may send anything at all, be it broken, old, or somebody else who sits on the way. It
// can neither end the client nor hold a frame up, nor fill the memory; and what it did not mean to
// spoil still works.

#include <gmock/gmock.h>

#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket.hpp>
#include <ctime>
#include <fstream>

#include "SilentFirstAddress.h"
#include "engine/data/Digest.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Scheduler.h"
#include "engine/data/Settings.h"
#include "engine/data/Table.h"
#include "engine/data/Utf8.h"
#include "engine/net/Url.h"
#include "engine/net/WebSocket.h"
#include "engine/text/TextLayout.h"
#include "launcher/update/HotUpdate.h"
#include "src/common/ClientHooks.h"
#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/LoginModeData.h"
#include "src/data/social/ChatModeData.h"
#include "src/managers/SvrManager.h"
#include "src/managers/WebsocketManager.h"
#include "tests/support/ScratchFolder.h"
#include "tests/support/TestServer.h"

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr double slower = 20;  // and freed memory is kept for a while
constexpr std::size_t besides = 300;
#else
constexpr double slower = 5;  // than the players' build, beside other tests
constexpr std::size_t besides = 0;
#endif
constexpr double longestFrame = 0.1 * slower;
constexpr std::size_t mostMegabytes = 300 + besides;

using Serve = std::function<void(Socket&)>;

// The work of this thread alone: a busy machine changes nothing.
double workSeconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

std::size_t megabytes(const std::string& field) {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;) {
        std::size_t kilobytes = 0;
        if (word == field && status >> kilobytes) return kilobytes / 1024;
    }
    return 0;
}

struct Client {
    Client() {
        initData();
        WebsocketManager::serveChat();
        hooks.showTip = [this](const std::string& text) { tips += text + "\n"; };
        loginModeData.uuid = "ann";
        gameModeData.chooseChannel = 1;
    }
    ~Client() { hooks = {}; }

    bool until(const std::function<bool()>& condition) {
        return framesUntil(
            [&] {
                double start = workSeconds();
                frameScheduler.step(1.0 / 60);
                netPoll();
                bool holds = condition();
                longest = std::max(longest, workSeconds() - start);
                return holds;
            },
            30);
    }

    // Sends a command to a gateway at that place, and tells how it ended.
    Outcome ask(const std::string& place) {
        settings.set("gateway.development", "http://" + place);
        auto outcome = std::make_shared<std::optional<Outcome>>();
        SvrManager::getInstance().s_httpRequest("roleInfo", {}, {},
                                                [outcome](Outcome how) { *outcome = how; });
        EXPECT_TRUE(until([&] { return outcome->has_value(); }));
        return outcome->value_or(Outcome::Dropped);
    }

    CapturedLog log;
    std::string tips;
    double longest = 0;  // frame
};

// Answers with the start, then with the rest again and again until the client has had enough.
Serve endless(const std::string& start, const std::string& rest) {
    return [=](Socket& socket) {
        readRequest(socket);
        asio::write(socket, asio::buffer(start));
        while (!rest.empty()) asio::write(socket, asio::buffer(rest));
    };
}

Serve page(const std::string& body) {
    return endless("HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body,
                   {});
}

std::string many(const std::string& piece, std::size_t bytes) {
    std::string all;
    all.reserve(bytes + piece.size());
    while (all.size() < bytes) all += piece;
    return all;
}

// A map from 1 on; "#" stands for the number.
std::string numbered(int count, const std::string& value) {
    std::string map = "{";
    for (int i = 1; i <= count; ++i) {
        std::string number = std::to_string(i), own = value;
        if (std::size_t mark = own.find('#'); mark != own.npos) own.replace(mark, 1, number);
        map += (i == 1 ? "\"" : ",\"") + number + "\":" + own;
    }
    return map + "}";
}

std::string success(const std::string& member) {
    return R"({"code":"success","mod":"roleInfo",)" + member + "}";
}

// The command fails, and the next one does not.
std::function<void(Client&)> refuses(const Serve& serve) {
    return [serve](Client& client) {
        TestServer bad(serve);
        EXPECT_NE(client.ask(bad.place()), Outcome::Success);
        TestServer good(page(success(R"("data":1)")));
        EXPECT_EQ(client.ask(good.place()), Outcome::Success);
    };
}

std::function<void(Client&)> takes(const Serve& serve) {
    return [serve](Client& client) {
        TestServer server(serve);
        EXPECT_EQ(client.ask(server.place()), Outcome::Success);
    };
}

// Every character is another, and few of them are in any font.
void showStrangeLines(Client& client) {
    TextStyle style;
    style.font = &Font::named("DejaVu Sans");
    char32_t next = 0x10000;
    client.until([&] {
        for (int line = 0; line < 50; ++line) {
            std::u32string characters;
            for (int i = 0; i < 400; ++i) characters += next++;
            TextLayout().set(encodeUtf8(characters), style);
        }
        return true;
    });
}

// Long messages, in frames of either kind, faster than anybody could read them.
void talkWithoutEnd(Client& client) {
    constexpr std::size_t messages = 3000;
    std::string frame =
        R"({"code":"success","data":{"msgType":1,"message":")" + many("talk ", 50000) + "\"}}";
    TestServer room([&](Socket& socket) {
        boost::beast::websocket::stream<Socket&> stream(socket);
        stream.accept();
        for (std::size_t i = 0; i < messages; ++i) {
            stream.text(i % 2 == 0);
            stream.write(asio::buffer(frame));
        }
    });
    std::size_t heard = 0;
    WebSocket socket("ws://" + room.place());
    socket.message = [&](std::string_view text) {
        ++heard;
        WebsocketManager::onMessage(Value::parse(text));
    };
    EXPECT_TRUE(client.until([&] { return heard == messages; })) << heard;
    EXPECT_EQ(chatModeData.chatWorldList.size(), ChatModeData::limitChatLength);
}

void findTheSecondAddress(Client& client) {
    TestServer server(page(success(R"("data":1)")));
    SilentFirstAddress both(server.place());
    EXPECT_EQ(client.ask(both.place()), Outcome::Success);
    // From then on it costs no time.
    auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(client.ask(both.place()), Outcome::Success);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2));
}

void askWhileAnotherNameIsLookedUp(Client& client) {
    TestServer server(page(success(R"("data":1)")));
    WebSocket chat("ws://nobody.answers");
    auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(client.ask(server.place()), Outcome::Success);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2));
}

// The JSON library's own hash puts all of these names into one slot of their map, if that lies in memory at a
// multiple of 128 bytes and `offset` more.
std::string namesAlike(std::uint64_t offset) {
    constexpr std::uint64_t prime = 0x100000001B3, start = 0xCBF29CE484222325, slots = 1 << 15;
    std::uint64_t inverse = prime;
    for (int i = 0; i < 5; ++i) inverse *= 2 - prime * inverse;
    constexpr int letters = 64, first = ';';
    // Backwards from slot 0: the three letters that lead there from each state.
    std::map<std::uint64_t, std::string> endings{{0, ""}};
    for (int i = 0; i < 3; ++i) {
        std::map<std::uint64_t, std::string> longer;
        for (const auto& [state, ending] : endings) {
            for (char c = first; c < first + letters; ++c) {
                if (c != '\\')
                    longer.emplace((state * inverse ^ static_cast<std::uint64_t>(c)) % slots, c + ending);
            }
        }
        endings = std::move(longer);
    }
    std::string map = "{";
    for (std::uint64_t count = 0, next = 0; count < slots; ++next) {
        std::string name;
        std::uint64_t state = start + offset;
        for (std::uint64_t rest = next; name.size() < 3; rest /= letters) {
            name += static_cast<char>(first + rest % letters);
            state = (state ^ static_cast<std::uint64_t>(name.back())) * prime;
        }
        auto ending = endings.find(state % slots);
        if (ending == endings.end() || name.find('\\') != name.npos) continue;
        map += (count++ == 0 ? "\"" : ",\"") + name + ending->second + "\":0";
    }
    return map + "}";
}

void tellNamesApart(Client& client) {
    for (std::uint64_t offset = 0; offset < 128; offset += 16)
        takes(page(success("\"data\":" + namesAlike(offset))))(client);
}

// The hash that tables once had puts all of these ids into one slot.
void tellIdsApart(Client& client) {
    constexpr std::uint64_t factor = 0x9E3779B97F4A7C15;
    std::uint64_t inverse = factor;
    for (int i = 0; i < 5; ++i) inverse *= 2 - factor * inverse;
    std::string rows = "[";
    for (std::uint64_t i = 1; i <= 50000; ++i)
        rows += R"({"id":)" + std::to_string(static_cast<std::int64_t>((i << 32 | i) * inverse)) + "},";
    client.until([&] { return Table::parse(rows + "{}]").size() == 50000; });
}

using Tree = std::map<std::string, std::string>;

// A client with a package, and what a server has for it.
struct Update {
    explicit Update(Tree served) : data(std::move(served)) {
        package.write("res/project.manifest", R"({"version":"1"})");
        files = Files();
        files.addLast(package.path());
        files.addFirst(HotUpdate::installed(home / "update"));
    }
    ~Update() { files = Files(); }

    HotUpdate::Event run(Client& client) {
        TestServer server([this](Socket& socket) {
            std::string request = readRequest(socket);
            std::string path = plainPath(request.substr(5, request.find(' ', 5) - 5));
            bool isManifest = path == "project.manifest";
            std::string body = isManifest ? manifest() : data.at(path);
            asio::write(socket, asio::buffer(std::string("HTTP/1.1 200 OK\r\n\r\n")));
            if (isSilent && !isManifest) readRequest(socket);  // until the client leaves
            for (int i = 0; i < (isManifest ? 1 : times); ++i) asio::write(socket, asio::buffer(body));
        });
        std::optional<HotUpdate::Event> last;
        HotUpdate update(home / "update", "http://" + server.place(), [&](HotUpdate::Event event, double) {
            if (event != HotUpdate::Event::Progress) last = event;
        });
        update.start();
        EXPECT_TRUE(client.until([&] { return last.has_value(); }));
        return last.value_or(HotUpdate::Event::Progress);
    }

    std::string manifest() const {
        Record list;
        for (const auto& [path, content] : data) {
            Sha256 sum;
            for (int i = 0; i < times; ++i) sum.add(content);
            list.set(path, Record{{"size", content.size() * times}, {"sha256", sum.digest()}});
        }
        return Value(Record{{"version", "2"}, {"files", list}}).toJson();
    }

    Tree data;
    int times = 1;  // that a file consists of its text
    bool isSilent = false;
    ScratchFolder package, home;
};

void giveUpASilentUpdate(Client& client) {
    HotUpdate::longestSilence = 1;
    Update update(Tree{{"res/a.json", "never comes"}});
    update.isSilent = true;
    EXPECT_EQ(update.run(client), HotUpdate::Event::FileFailed);
    HotUpdate::longestSilence = 30;
    EXPECT_EQ(client.log.count("no reply in time"), 1u) << "and the log says why";
}

// Names that mean something in an address, and a download that was broken off when what is a folder
// now was still a file.
void fetchFilesOfAnyName(Client& client) {
    Update update(Tree{{"res/100%25 #1?.png", "a"}, {"res/a..b.png", "b"}, {"res/a/b.png", "c"}});
    writeFile(update.home / "update/downloads/res/a", "an old download");
    writeFile(update.home / "update/installed/res/a", "an old file");
    writeFile(update.home / "update/installed/res/a..b.png/was/a/folder", "once");
    EXPECT_EQ(update.run(client), HotUpdate::Event::Finished) << testing::PrintToString(client.log.lines());
    for (const auto& [path, content] : update.data) EXPECT_EQ(files.read(path), content) << path;
}

void fetchLargeFiles(Client& client) {
    std::string megabyte(1 << 20, 'x');
    Update update(Tree{{"res/a", megabyte}, {"res/b", megabyte}, {"res/c", megabyte}, {"res/d", megabyte}});
    update.times = 60;
    EXPECT_EQ(update.run(client), HotUpdate::Event::Finished);
}

void askForPlainText(Client& client) {
    TestServer server([](Socket& socket) {
        bool plain = readRequest(socket).find("Accept-Encoding: identity\r\n") != std::string::npos;
        std::string body = plain ? success(R"("data":1)") : "\x1f\x8b";
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\n\r\n" + body));
    });
    EXPECT_EQ(client.ask(server.place()), Outcome::Success);
}

const std::string chunked = "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n";
const std::string longField = "X: " + std::string(65534, 'x') + "\r\n";

struct Row {
    const char* name;
    std::function<void(Client&)> play;
};

// Made when the test runs, for some of it is long.
std::vector<Row> table() {
    return {
        {"a header field of 64 KB", refuses(endless("HTTP/1.1 200 OK\r\n" + longField + "\r\n{}", {}))},
        {"a trailer field of 64 KB", refuses(endless(chunked + "0\r\n" + longField + "\r\n", {}))},
        {"a header without end", refuses(endless("HTTP/1.1 200 OK\r\n", "X: y\r\n"))},
        {"a chunk extension without end", refuses(endless(chunked + "2;", many("x", 65536)))},
        {"a trailer without end", refuses(endless(chunked + "0\r\n", many("X: y\r\n", 65536)))},
        {"announcements without end", refuses(endless("", many("HTTP/1.1 100 Continue\r\n\r\n", 65536)))},
        {"a body without end", refuses(endless("HTTP/1.1 200 OK\r\n\r\n", many("x", 65536)))},
        {"60 MB of small JSON", refuses(page(success("\"data\":[" + many("[],", 60 << 20) + "0]")))},
        {"7 MB of small JSON", refuses(page(success("\"data\":[" + many("[],", 7 << 20) + "0]")))},
        {"74,000 heroes alike", takes(page(success("\"roleCard\":" + numbered(74000, "{\"uniqid\":#}"))))},
        {"140,000 kinds of things",
         takes(page(success("\"roleItem\":{\"5\":" + numbered(140000, "1") + "}")))},
        {"50,000 payments for 15,000 rewards",
         takes(page(R"({"code":"success","mod":"getActivePayInfos","clintShowList":[)" +
                    many(R"({"type":"once"},)", 240000) + R"({}],"activePayInfo":{"oncePay":[)" +
                    many("1,", 100000) + "1]}}"))},
        {"names that the JSON library cannot tell apart", tellNamesApart},
        {"ids that a table cannot tell apart", tellIdsApart},
        {"JSON in a text, written as escapes",
         refuses(page(success("\"roleCard\":\"\\u005b" + many("\\u007b}\\u002c", 3 << 20) + "0]\"")))},
        {"7 MB of text", takes(page(success("\"data\":\"" + many("text ", 7 << 20) + "\"")))},
        {"chat lines of characters that no font has", showStrangeLines},
        {"chat messages without end", talkWithoutEnd},
        {"a host whose first address is silent", findTheSecondAddress},
        {"a name whose look-up is not answered", askWhileAnotherNameIsLookedUp},
        {"an update whose line goes silent", giveUpASilentUpdate},
        {"an update's files of any name", fetchFilesOfAnyName},
        {"an update's large files", fetchLargeFiles},
        {"a server that compresses unless told not to", askForPlainText},
    };
}

}  // namespace

TEST(HostileServer, neitherEndsNorStopsNorFillsTheClient) {
    Client client;
    for (const Row& row : table()) {
        SCOPED_TRACE(row.name);
        // Has the peak start anew.
        std::ofstream("/proc/self/clear_refs") << 5;
        std::size_t before = megabytes("VmRSS:");
        client.longest = 0;
        row.play(client);
        EXPECT_LT(client.longest, longestFrame);
        EXPECT_LT(megabytes("VmHWM:"), before + mostMegabytes);
    }
}
