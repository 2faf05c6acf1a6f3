/*
 * Checks the WebSocket client against servers built on Beast, both plain and over TLS. Listener
 * turns the client's call-backs into one line of words, and the tests turn frames until that line
 * is as expected. Because the whole line is compared, it shows the order of events as well as
 * surplus ones.
 */
#include "engine/net/WebSocket.h"

#include <gtest/gtest.h>

#include <boost/asio/ssl/stream.hpp>
#include <boost/beast/core/buffers_to_string.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>

#include "TestCertificate.h"
#include "engine/net/Net.h"
#include "tests/support/TestServer.h"

namespace beast = boost::beast;
using ServerStream = beast::websocket::stream<Socket&>;

namespace {

// Sends every text back until the client leaves or says "close" or "drop".
void echo(Socket& socket) {
    ServerStream stream(socket);
    stream.accept();
    for (;;) {
        beast::flat_buffer buffer;
        stream.read(buffer);
        std::string text = beast::buffers_to_string(buffer.data());
        // Leaving without a closing handshake is what the client must report as failed; "close"
        // does the handshake and leads to closed.
        if (text == "drop") return;
        if (text == "close") stream.close(beast::websocket::close_code::normal);
        stream.text(true);
        stream.write(buffer.data());
    }
}

// Writes down what a socket reports.
struct Listener {
    // The call-backs hold this, so a Listener must stay where it was made. Setting them after
    // construction is early enough, as even an unusable address is reported only later.
    explicit Listener(const std::string& url) : socket(std::make_unique<WebSocket>(url)) {
        socket->open = [this] { events += "open "; };
        socket->message = [this](std::string_view text) { events.append(text).append(" "); };
        socket->closed = [this] { events += "closed "; };
        socket->refused = [this](const std::string&) { events += "refused "; };
        socket->failed = [this](const std::string&) { events += "failed "; };
    }
    bool until(const std::string& expected) {
        // Compares the whole line, so an event too many fails the test just like a missing one.
        return framesUntil([&] { return events == expected; });
    }

    std::unique_ptr<WebSocket> socket;
    std::string events;
};

}  // namespace

TEST(WebSocket, TextsComeBackInOrder) {
    TestServer server(echo);
    Listener listener("websocket://" + server.place());
    // Nothing is queued: send refuses before the socket is open, and again after it has closed.
    EXPECT_FALSE(listener.socket->send("too early"));
    ASSERT_TRUE(listener.until("open "));
    for (const char* text : {"one", "two", "\xE4\xB8\x89"}) EXPECT_TRUE(listener.socket->send(text));
    EXPECT_TRUE(listener.until("open one two \xE4\xB8\x89 ")) << listener.events;
    listener.socket->send("close");
    EXPECT_TRUE(listener.until("open one two \xE4\xB8\x89 closed ")) << listener.events;
    EXPECT_FALSE(listener.socket->send("too late"));
}

TEST(WebSocket, FailureIsReportedOnce) {
    TestServer server(echo);
    Listener dropped("ws://" + server.place());
    ASSERT_TRUE(dropped.until("open "));
    dropped.socket->send("drop");
    // 26 is the length of the reply without the zero that ends the literal.
    TestServer noSocket(
        [](Socket& socket) { socket.send(asio::buffer("HTTP/1.1 404 Not Found\r\n\r\n", 26)); });
    Listener refused("ws://" + noSocket.place());
    Listener nowhere("ws://127.0.0.1:1");
    Listener nonsense("nonsense");
    EXPECT_TRUE(dropped.until("open failed ")) << dropped.events;
    EXPECT_TRUE(refused.until("failed ")) << refused.events;
    EXPECT_TRUE(nowhere.until("failed ")) << nowhere.events;
    EXPECT_TRUE(nonsense.until("failed ")) << nonsense.events;
    // A few more frames give a second report the chance to appear.
    frames(0.05);
    EXPECT_EQ(dropped.events + refused.events + nowhere.events + nonsense.events,
              "open failed failed failed failed ");
}

TEST(WebSocket, AMessageThatItCannotTakeIsRefused) {
    // The first text has 66560 bytes, just over 64 KiB. The second ends after two of the three
    // bytes of a character, so it is not valid UTF-8.
    for (const std::string& text : {std::string(65 << 10, 'x'), std::string("half a character \xE4\xB8")}) {
        TestServer server([&](Socket& socket) {
            ServerStream stream(socket);
            stream.accept();
            stream.write(asio::buffer(text));
            beast::flat_buffer goodbye;
            // Waits for the client's goodbye; leaving at once could look like a dropped
            // connection.
            stream.read(goodbye);
        });
        Listener listener("ws://" + server.place());
        EXPECT_TRUE(listener.until("open refused ")) << listener.events;
    }
}

TEST(WebSocket, ACloseIsCleanAlsoWhenAProxyDoesNotEndTls) {
    TestCertificate identity("127.0.0.1");
    netTrust(identity.certificate);
    TestServer proxy([&](Socket& socket) {
        asio::ssl::context context = identity.serverContext();
        beast::websocket::stream<asio::ssl::stream<Socket&>> stream(socket, context);
        stream.next_layer().handshake(asio::ssl::stream_base::server);
        stream.accept();
        // A close frame written by hand beneath the WebSocket layer: 0x88 is a final frame of the
        // close kind, 2 its length, and 0x03e8 the code 1000 for a normal end. Beast's own close
        // would go on with the handshake, whereas this handler reads the answer and leaves without
        // ending TLS.
        asio::write(stream.next_layer(), asio::buffer("\x88\x02\x03\xe8", 4));
        char answer[8];
        stream.next_layer().read_some(asio::buffer(answer));
    });
    Listener listener("wss://" + proxy.place());
    EXPECT_TRUE(listener.until("open closed ")) << listener.events;
}

TEST(WebSocket, ADeadOneReportsNothingAndLeavesPolitely) {
    std::atomic<int> goodbyes = 0;
    TestServer server([&](Socket& socket) {
        ServerStream stream(socket);
        stream.accept();
        stream.write(asio::buffer("hello", 5));
        // A second message that must not be reported, as the first one ends the socket.
        stream.write(asio::buffer("again", 5));
        beast::flat_buffer buffer;
        boost::system::error_code problem;
        stream.read(buffer, problem);
        // Beast gives this error when the other side has sent a close frame, so a bare disconnect
        // does not count.
        if (problem == beast::websocket::error::closed) ++goodbyes;
    });
    Listener inside("ws://" + server.place());
    inside.socket->message = [&](std::string_view text) {
        // The socket ends inside its own call-back, yet the text must stay readable for the next
        // line.
        inside.socket.reset();
        inside.events += text;
    };
    ASSERT_TRUE(framesUntil([&] { return goodbyes == 1; }));
    EXPECT_EQ(inside.events, "open hello");

    Listener connecting("ws://" + server.place());
    // Here the connection is not yet made, and that end must be silent too.
    connecting.socket.reset();
    frames(0.05);
    EXPECT_EQ(connecting.events, "");
}
