/*
 * Runs the HTTP client against servers that the tests script themselves, and checks how addresses
 * are taken apart. A handler given to TestServer reads the request from its socket and writes
 * prepared bytes, while the test turns frames with framesUntil until the client's call-back has
 * run. A reply that came has a status, and one that failed has a problem instead. Certificates
 * handed to netTrust decide which secure servers the client accepts.
 */
#include <gtest/gtest.h>

#include <boost/asio/ssl.hpp>
#include <boost/asio/write.hpp>
#include <memory>
#include <stdexcept>

#include "TestCertificate.h"
#include "engine/data/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/net/Url.h"
#include "tests/support/TestServer.h"

namespace {

// The reply is captured by value because the handler runs after this function has returned. The
// request is read first, since closing a socket with unread input can reset the connection and
// lose the reply.
std::function<void(Socket&)> answer(std::string reply) {
    return [reply](Socket& socket) {
        readRequest(socket);
        asio::write(socket, asio::buffer(reply));
    };
}

std::function<void(Socket&)> secureServer(
    const TestCertificate& identity,
    std::string reply = "HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\nsecret") {
    return [identity, reply](Socket& socket) {
        // The stream keeps references to the socket and the context, so the context is made first
        // and destroyed last.
        asio::ssl::context context = identity.serverContext();
        asio::ssl::stream<Socket&> stream(socket, context);
        stream.handshake(asio::ssl::stream_base::server);
        readRequest(stream);
        asio::write(stream, asio::buffer(reply));
    };
}

std::string redirect(int status, const std::string& location) {
    // A length of 0 lets the client finish without waiting for the connection to end.
    return "HTTP/1.1 " + std::to_string(status) + " Moved\r\nContent-Length: 0\r\nLocation: " + location +
           "\r\n\r\n";
}

HttpReply fetch(const std::string& url, std::size_t limit = 1 << 20, double seconds = 8) {
    HttpClient client;
    client.setTimeLimits(seconds, seconds);
    client.setReplyLimit(limit);
    // The pointer tells "nothing yet" from a reply that came but is empty.
    std::unique_ptr<HttpReply> got;
    client.get(url, [&](const HttpReply& reply) { got = std::make_unique<HttpReply>(reply); });
    EXPECT_FALSE(got) << "no call-back before the next frame";
    EXPECT_TRUE(framesUntil([&] { return got != nullptr; }));
    // Without a reply the test has already failed above; an empty one lets the caller go on
    // comparing.
    return got ? *got : HttpReply();
}

}  // namespace

TEST(Url, IsTakenApart) {
    struct Case {
        const char* text;
        const char* expected;
    };
    // The expected text is secure (0 or 1), host, port and target, and empty where the address is
    // refused. A missing port becomes 80 or 443, the part after # is cut, and an IPv6 host loses
    // its brackets. Line breaks in the target are escaped to %0D%0A, so they cannot start a header
    // line of their own, while one in the host refuses the address.
    for (const Case& c :
         {Case{"http://a.example", "0 a.example 80 /"}, Case{"https://a/b?c=d#e", "1 a 443 /b?c=d"},
          Case{"websocket://10.0.0.1:8020", "0 10.0.0.1 8020 /"}, Case{"wss://[::1]:9/x y", "1 ::1 9 /x%20y"},
          Case{"http://a?b", "0 a 80 /?b"}, Case{"http://a/x\r\nHost: b", "0 a 80 /x%0D%0AHost:%20b"},
          Case{"ftp://a", ""}, Case{"http://", ""}, Case{"http://a:99999", ""}, Case{"http://a\nb/", ""},
          Case{"http://user@a/", ""}, Case{"a.example", ""}}) {
        auto url = parseUrl(c.text);
        std::string got;
        if (url) got = std::to_string(url->secure) + " " + url->host + " " + url->port + " " + url->target;
        EXPECT_EQ(got, c.expected) << c.text;
    }
    // The authority puts the brackets back and leaves out the port that the scheme implies.
    EXPECT_EQ(parseUrl("http://[::1]:81/")->authority(), "[::1]:81");
    EXPECT_EQ(parseUrl("https://a:443/")->authority(), "a");

    // The name holds the signs that would end or alter a path. The slash stays as it is, and the
    // three bytes of the last character are escaped one by one.
    const std::string name = "100% #1?/\xE5\xB0\x8F.png";
    EXPECT_EQ(urlPath(name), "100%25%20%231%3F/%E5%B0%8F.png");
    // A path that is already escaped must pass unchanged; escaping it again would turn %25 into
    // %2525.
    EXPECT_EQ(parseUrl("http://a/" + urlPath(name))->target, "/" + urlPath(name));
    EXPECT_EQ(plainPath(urlPath(name)), name);
    // A percent sign without two hex digits after it stays as it stands.
    EXPECT_EQ(plainPath("100%, 5%2"), "100%, 5%2");
}

TEST(HttpClient, PostsTheBodyAsItIs) {
    std::string seen;
    TestServer server([&](Socket& socket) {
        // Stored before the reply is written, so it is complete once the client has its answer.
        seen = readRequest(socket);
        asio::write(socket, asio::buffer(std::string("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello")));
    });
    HttpClient client;
    HttpReply got;
    client.post("http://" + server.place() + "/server/gate.php",
                "params={\"a\":\"b&c=d\"}&uuid=", [&](const HttpReply& reply) { got = reply; });
    // A failed request leaves the status empty, so the wait runs out and the test stops here.
    ASSERT_TRUE(framesUntil([&] { return !got.status.empty(); }));
    EXPECT_TRUE(got.ok());
    EXPECT_EQ(got.status, "200 OK");
    EXPECT_EQ(got.body, "hello");
    EXPECT_TRUE(seen.starts_with("POST /server/gate.php HTTP/1.1\r\n")) << seen;
    // The body goes out untouched, with & and = unescaped, although the header calls it a form.
    EXPECT_TRUE(seen.ends_with("\r\n\r\nparams={\"a\":\"b&c=d\"}&uuid=")) << seen;
    EXPECT_NE(seen.find("Content-Type: application/x-www-form-urlencoded\r\n"), seen.npos) << seen;
    EXPECT_NE(seen.find("Host: " + server.place() + "\r\n"), seen.npos) << seen;
}

TEST(HttpClient, TellsWhatKindOfReplyCame) {
    struct Case {
        const char* reply;
        const char* status;
        const char* body;
    };
    // The chunks of 2 and 1 bytes join to "abc", and a reply without a length lasts until the
    // connection ends. Nine bytes promised but three sent make no reply at all, not a short one.
    // The last case announces 2000 bytes against the limit of 1000 given to fetch below.
    for (const Case& c :
         {Case{"HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\nno", "404 Not Found", "no"},
          Case{"HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n2\r\nab\r\n1\r\nc\r\n0\r\n\r\n",
               "200 OK", "abc"},
          Case{"HTTP/1.0 200 OK\r\n\r\nuntil the end", "200 OK", "until the end"},
          Case{"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ncut", "", ""},
          Case{"no HTTP at all\r\n\r\n", "", ""}, Case{"", "", ""},
          Case{"HTTP/1.1 200 OK\r\nContent-Length: 2000\r\n\r\n", "", ""}}) {
        TestServer server(answer(c.reply));
        HttpReply reply = fetch("http://" + server.place(), 1000);
        EXPECT_EQ(reply.status, c.status) << c.reply;
        EXPECT_EQ(reply.body, c.body) << c.reply;
        // Exactly one of problem and status is filled.
        EXPECT_EQ(reply.problem.empty(), !reply.status.empty()) << c.reply;
    }
}

TEST(HttpClient, GivesUpOnOversizedReplies) {
    TestServer server([](Socket& socket) {
        readRequest(socket);
        // No length is announced, so the client can notice the excess only by counting what
        // arrives.
        asio::write(socket, asio::buffer(std::string("HTTP/1.1 200 OK\r\n\r\n")));
        std::string block(10000, 'x');
        // The loop ends by the exception that write throws once the client has hung up.
        for (;;) asio::write(socket, asio::buffer(block));
    });
    HttpReply reply = fetch("http://" + server.place(), 100000);
    EXPECT_EQ(reply.status, "");
    EXPECT_NE(reply.problem.find("body limit"), reply.problem.npos) << reply.problem;
}

TEST(HttpClient, GivesUpInTime) {
    // The second read holds the connection open until the client leaves. Returning after the first
    // would end it, and the client would report that instead of the lack of time.
    TestServer silent([](Socket& socket) { readRequest(socket), readRequest(socket); });
    auto problem = [](const std::string& url) { return fetch(url, 1000, 1).problem; };
    EXPECT_EQ(problem("http://" + silent.place()), "no reply in time");
    // A port on which nobody listens, a name that nobody has, and what is no address.
    EXPECT_EQ(problem("http://127.0.0.1:1"), "Connection refused");
    // The wording of a failed name lookup differs between systems, so any problem will do.
    EXPECT_NE(problem("http://nobody.invalid"), "");
    EXPECT_EQ(problem("gateway"), "not an address");
}

// As during a phone call, which may outlast every time limit.
TEST(HttpClient, TakesWhatCameWhileTheProgramSlept) {
    // Atomic, since the server's handler sets it while the test's own thread reads it.
    std::atomic<bool> asked = false;
    const std::string body(500000, 'x');
    TestServer server([&](Socket& socket) {
        readRequest(socket);
        asked = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\nContent-Length: 500000\r\n\r\n" + body));
    });
    // The sleep of one second below outlasts the limits of 0.5 in both rounds; in the second round
    // the total of 60 has not run out. The server answers 100 ms after the request, so the whole
    // exchange falls due while no frame runs, and the reply must still be taken before the client
    // gives up.
    for (double total : {0.5, 60.0}) {
        HttpClient client;
        client.setTimeLimits(0.5, total, 0.5);
        std::optional<HttpReply> got;
        client.get("http://" + server.place(), [&](const HttpReply& reply) { got = reply; });
        // Sleeping earlier could leave the request unsent. The exchange also clears the flag for
        // the second round.
        ASSERT_TRUE(framesUntil([&] { return asked.exchange(false); }));
        std::this_thread::sleep_for(std::chrono::seconds(1));
        ASSERT_TRUE(framesUntil([&] { return got.has_value(); }));
        EXPECT_TRUE(got->ok() && got->body == body) << got->outcome();
    }
}

TEST(HttpClient, GivesUpAlsoWhenEveryFrameIsSlow) {
    TestServer silent([](Socket& socket) { readRequest(socket), readRequest(socket); });
    HttpClient client;
    client.setTimeLimits(1, 1, 1);
    bool ended = false;
    client.get("http://" + silent.place(), [&](const HttpReply&) { ended = true; });
    // Two frames of 600 ms already outlast the limit of one second. The patience shown after a
    // single long sleep must not be renewed by every slow frame, or this request would not end.
    EXPECT_TRUE(
        framesUntil([&] { return std::this_thread::sleep_for(std::chrono::milliseconds(600)), ended; }, 10));
}

TEST(HttpClient, RequestsOfADeadOwnerCallNobody) {
    TestServer server(answer("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"));
    std::string url = "http://" + server.place();
    std::string calls;
    HttpClient living;
    auto dying = std::make_unique<HttpClient>();
    dying->get(url, [&](const HttpReply&) { calls += "dead "; });
    // An address that cannot be used is also reported later, not within get, so this call-back too
    // must be silenced by the reset.
    dying->get("nowhere", [&](const HttpReply&) { calls += "dead "; });
    dying.reset();

    // An owner may end inside its own handler, and an exception ends that handler alone.
    CapturedLog log;
    auto owner = std::make_unique<HttpClient>();
    owner->get(url, [&](const HttpReply&) {
        // This destroys the client that was given the handler. The running handler must outlive
        // it, since its captures are used on the next line.
        owner.reset();
        calls += "own ";
        throw std::runtime_error("broken handler");
    });
    ASSERT_TRUE(framesUntil([&] { return !owner; }));
    // Sent last, so its reply shows that frames still work after the exception and leaves time for
    // unwanted calls to show up in the text.
    living.get(url, [&](const HttpReply& reply) { calls += reply.status; });
    ASSERT_TRUE(framesUntil([&] { return calls.ends_with("200 OK"); }));
    EXPECT_EQ(calls, "own 200 OK");
    EXPECT_EQ(log.count("broken handler"), 1u);
}

TEST(HttpClient, WaitsForTheRealReplyAndTakesLongHeaders) {
    // Replies of the 100 kind are interim and have no body, so the client must read past both of
    // them to the 200. The cookie makes a single header line of more than 9000 bytes.
    TestServer server(
        answer("HTTP/1.1 100 Continue\r\n\r\nHTTP/1.1 103 Early Hints\r\nLink: </a>\r\n\r\n"
               "HTTP/1.1 200 OK\r\nSet-Cookie: " +
               std::string(9000, 'x') + "\r\nContent-Length: 4\r\n\r\nreal"));
    EXPECT_EQ(fetch("http://" + server.place()).body, "real");
}

TEST(HttpClient, FollowsRedirectsThatAreSafe) {
    // The first step of the path is the status to answer with, the query where to.
    TestServer server([](Socket& socket) {
        std::string request = readRequest(socket);
        // The target stands between the first two spaces of the request line.
        std::size_t start = request.find(' ') + 1;
        std::string target = request.substr(start, request.find(' ', start) - start);
        // Echoing target and body shows where a request ended up and whether the form came along.
        std::string seen = target + request.substr(request.find("\r\n\r\n") + 4);
        std::string reply = "HTTP/1.1 200 OK\r\n\r\n" + seen;
        if (target == "/loop") reply = redirect(302, "loop");
        // For "/301?/302?/there", stoi stops at the question mark and gives 301, and the rest,
        // "/302?/there", becomes the location. The next request gives 302 and "/there", which has
        // no query and is answered with 200.
        if (target.find('?') != target.npos)
            reply = redirect(std::stoi(target.substr(1)), target.substr(target.find('?') + 1));
        asio::write(socket, asio::buffer(reply));
    });
    // The same server under another name. Without a scheme the address takes over that of the
    // request.
    std::string otherHost = "//localhost" + server.place().substr(server.place().find(':')) + "/there";
    struct Case {
        bool isForm;
        std::string target;
        const char* expected;
    };
    // "b" is resolved against "/303/a" and gives "/303/b". The endless loop, a file address and an
    // empty location end with the redirect itself as the reply. A form is sent again on 308, which
    // keeps method and body, but not on 302 and not to another host.
    for (const Case& c :
         {Case{false, "/301?/302?/there", "/there"}, Case{false, "/303/a?b", "/303/b"},
          Case{false, "/307?" + otherHost, "/there"}, Case{false, "/loop", "302 Moved"},
          Case{false, "/302?file:///etc/passwd", "302 Moved"}, Case{false, "/302?", "302 Moved"},
          Case{true, "/308?/there", "/there, a form"}, Case{true, "/302?/there", "302 Moved"},
          Case{true, "/307?" + otherHost, "307 Moved"}}) {
        HttpClient client;
        std::string got;
        auto take = [&](const HttpReply& reply) {
            got = reply.ok() ? reply.body : reply.status + reply.problem;
        };
        std::string url = "http://" + server.place() + c.target;
        c.isForm ? client.post(url, ", a form", take) : client.get(url, take);
        EXPECT_TRUE(framesUntil([&] { return !got.empty(); }));
        EXPECT_EQ(got, c.expected) << c.target;
    }

    TestCertificate identity("127.0.0.1");
    netTrust(identity.certificate);
    // A redirect from a secure address to a plain one is not followed.
    TestServer secure(secureServer(identity, redirect(302, "http://" + server.place() + "/there")));
    EXPECT_EQ(fetch("https://" + secure.place()).status, "302 Moved");
}

TEST(HttpClient, TrustsOnlyKnownCertificatesOfTheRightHost) {
    TestCertificate trusted("127.0.0.1");
    // Names the right address but is not made known, while the third is known but names another
    // address. Each fails one of the two checks, so neither check can stand in for the other.
    TestCertificate stranger("127.0.0.1");
    TestCertificate otherHost("127.0.0.9");
    netTrust(trusted.certificate);
    netTrust(otherHost.certificate);
    TestServer good(secureServer(trusted));
    TestServer bad(secureServer(stranger));
    TestServer wrong(secureServer(otherHost));
    EXPECT_EQ(fetch("https://" + good.place()).body, "secret");
    std::string unknown = fetch("https://" + bad.place()).problem;
    EXPECT_TRUE(unknown.starts_with("certificate verify failed")) << unknown;
    std::string mistaken = fetch("https://" + wrong.place()).problem;
    EXPECT_NE(mistaken.find("IP address mismatch"), mistaken.npos) << mistaken;
}
