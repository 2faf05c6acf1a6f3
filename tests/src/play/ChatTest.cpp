/*
 * Sends chat messages through WebsocketManager to the development server and collects what comes
 * back. A message opens the connection when there is none, and onMessage appends its text to
 * `heard`, which news() and rest() empty. Breaks, sleep and waiting are played by the server's
 * "closeChat", the clock in hand and steps of frameScheduler. The signed-in account,
 * loginModeData.uuid, decides whether the connection is kept up and who is known to listen.
 */
#include "Play.h"
#include "engine/data/Scheduler.h"
#include "engine/net/WebSocket.h"
#include "src/common/ClientHooks.h"
#include "src/managers/WebsocketManager.h"

namespace {

// A player of server 1 with an eye on what the chat brings.
struct Chat : Play {
    Chat() {
        settings.set("chat.development", server.address());
        hooks.showTip = [this](const std::string& text) { tips += text + "\n"; };
        WebsocketManager::onMessage = [this](const Value& message) {
            heard += message["data"]["message"].text() + "\n";
        };
        enter("ann");
        // Signing in may show tips of its own, which would spoil the later checks for none.
        tips.clear();
    }
    // Closes the connection and waits for that before dropping onMessage, which holds this object,
    // so the next test starts unconnected.
    ~Chat() override {
        server.tell("closeChat");
        framesUntil([] { return !WebsocketManager::isconn(); });
        WebsocketManager::onMessage = {};
        hooks = {};
        gameModeData.loginOutAll();
    }

    // Only waits; the connection has to be begun elsewhere, by a message, onconn() or the
    // scheduler.
    bool opens() {
        return framesUntil([] { return WebsocketManager::isconn(); });
    }
    // What arrives until it is quiet again.
    std::string news() {
        framesUntil([this] { return !heard.empty(); });
        return rest();
    }
    // Polls for a tenth of a second without needing a message, so it can also show that nothing
    // comes.
    std::string rest() {
        frames(0.1);
        return std::exchange(heard, {});
    }

    static std::string toAll(const std::string& text, const std::string& account) {
        Record frame{{"msgType", 1}, {"message", text}, {"senderID", account}, {"channel", 1}};
        return Value(frame).toJson();
    }
    static void say(const std::string& text) { WebsocketManager::send(toAll(text, loginModeData.uuid)); }

    std::string tips, heard;
};

// Ends with a line break because the tip hook adds one to each text.
constexpr char reconnecting[] = "网络错误，正在重新连接\n";

}  // namespace

TEST_F(Chat, MessagesWaitForTheConnectionThatTheFirstOpens) {
    CapturedLog log;
    say("one");
    say("two");
    EXPECT_EQ(news(), "one\ntwo\n");
    EXPECT_EQ(log.count("Chat: open"), 1u) << "an attempt under way is left alone";

    // After a break nothing happens until the player writes again.
    server.tell("closeChat");
    EXPECT_TRUE(framesUntil([&] { return log.count("Chat: End of file") == 1; }));
    say("three");
    EXPECT_EQ(news(), "three\n");
    EXPECT_EQ(tips, "");

    // Nobody has told a phone that slept.
    clock.advance(3600);
    EXPECT_FALSE(WebsocketManager::isconn());
    say("four");
    EXPECT_EQ(news(), "four\n");
    // One opening for the first two messages, one after the break and one after the hour of sleep.
    EXPECT_EQ(log.count("Chat: open"), 3u);
}

TEST_F(Chat, OnePlayersMessageEndsItForNobody) {
    CapturedLog log;
    say("one");
    EXPECT_EQ(news(), "one\n");
    // Each overlong message costs the connection. In the second round the count must reach 2
    // first, so the wait does not end on the old closed state.
    for (std::size_t opened : {1, 2}) {
        say(std::string(70000, 'x'));
        EXPECT_TRUE(
            framesUntil([&] { return log.count("Chat: open") == opened && !WebsocketManager::isconn(); }));
        frameScheduler.step(4);
        frames(0.1);
        EXPECT_EQ(log.count("Chat: open"), opened) << "not at once, for it may come again";
    }
    // The player signs out, and in again later.
    const std::string player = std::exchange(loginModeData.uuid, {});
    // With the 4 seconds above this makes 6 without a connection, and none is opened while nobody
    // is signed in. Once the account is back, 5 more bring it.
    frameScheduler.step(2);
    frames(0.1);
    EXPECT_EQ(log.count("Chat: open"), 2u);
    loginModeData.uuid = player;
    frameScheduler.step(5);
    EXPECT_TRUE(opens());
}

TEST_F(Chat, AMessageThatFindsNoServerIsGivenBackWithATip) {
    settings.set("chat.development", "127.0.0.99");
    std::string ended;
    WebsocketManager::send("{}", [&](bool sent) { ended += sent ? "sent " : "failed "; });
    // The failure is told in a later frame, not from within send().
    EXPECT_EQ(tips, "");
    EXPECT_TRUE(framesUntil([&] { return !tips.empty(); }));
    EXPECT_EQ(std::exchange(tips, {}), reconnecting);

    settings.set("chat.development", server.address());
    WebsocketManager::send(toAll("again", loginModeData.uuid),
                           [&](bool sent) { ended += sent ? "sent " : "failed "; });
    EXPECT_EQ(news(), "again\n");
    // Each handler ran once: the failed message is not kept and sent with the next one.
    EXPECT_EQ(ended, "failed sent ");
    EXPECT_EQ(tips, "");
}

TEST_F(Chat, ASignOfLifeTellsTheServerWhoListens) {
    WebSocket other("websocket://" + server.address() + ":8020");
    EXPECT_TRUE(framesUntil([&] { return other.isOpen(); }));
    std::string ann = loginModeData.uuid;
    WebsocketManager::onconn();
    EXPECT_TRUE(opens());
    other.send(toAll("too early", ann));
    // The three steps end at 4.9, 9.9 and 14.9 seconds. The first falls short of a sign of life,
    // the second passes one without an account, and the third one with it.
    frameScheduler.step(4.9);
    EXPECT_EQ(rest(), "");

    // Nobody listens while nobody is signed in.
    loginModeData.uuid.clear();
    frameScheduler.step(5);
    other.send(toAll("nobody", ann));
    EXPECT_EQ(rest(), "");
    loginModeData.uuid = ann;
    frameScheduler.step(5);
    other.send(toAll("in time", ann));
    EXPECT_EQ(news(), "in time\n");
}

TEST_F(Chat, WhatComesForTheFormerPlayerIsNotHeardByTheNext) {
    WebSocket other("websocket://" + server.address() + ":8020");
    EXPECT_TRUE(framesUntil([&] { return other.isOpen(); }));
    std::string ann = loginModeData.uuid;
    WebsocketManager::onconn();
    EXPECT_TRUE(opens());
    say("from Ann");
    EXPECT_EQ(news(), "from Ann\n");

    gameModeData.loginOutAll();
    enter("ben");
    tips.clear();
    other.send(toAll("to Ann's connection", ann));
    EXPECT_TRUE(opens());
    say("from Ben");
    // `heard` was not emptied since Ann left, so a message meant for her would stand before Ben's.
    EXPECT_EQ(news(), "from Ben\n");
    EXPECT_EQ(tips, "");
}
