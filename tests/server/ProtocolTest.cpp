/*
 * Checks what lies around the commands: the form of requests and replies, the log, injected
 * faults, chat, update files and the addresses a server may use. Ordinary commands go through
 * TestClient, while post() sends bodies written by hand. Orders given by server.tell() or posted
 * to /control change the replies that come after them, so the sequence of requests is part of
 * those tests. The last two tests build their servers themselves, as they need other options than
 * the fixture sets.
 */
#include <gmock/gmock.h>

#include <chrono>

#include "engine/data/Clock.h"
#include "tests/protocol/TestClient.h"
#include "tests/support/ScratchFolder.h"

class ProtocolTest : public testing::Test {
protected:
    ClockInHand clock;
    server::GameServer server{{.data = testData, .settled = false}};
    TestClient client{server};
};

TEST_F(ProtocolTest, TextsMayHoldAnything) {
    client.enter("anna");
    // Posted without encoding, a name must not be able to speak for another account.
    client.ask("changeRoleName", {{"newName", "&uuid=1}"}});
    EXPECT_EQ(client.ask("roleInfo")["rD"]["roleName"].text(), "&uuid=1}");

    client.ask("changeRoleName", {{"newName", "龙🐉é"}});
    const Answer reply = client.send("roleInfo", {});
    // Replies must be pure ASCII. The cast makes any byte from 128 up negative, whether or not
    // char is signed on the platform, so the name has to travel in escapes and json() must restore
    // it, the character beyond 16 bits included.
    EXPECT_TRUE(std::ranges::all_of(reply.text, [](char c) { return static_cast<signed char>(c) > 0; }));
    EXPECT_EQ(reply.json()["rD"]["roleName"].text(), "龙🐉é");
}

TEST_F(ProtocolTest, BrokenRequestsAreRefused) {
    client.enter("anna");
    const std::string json = R"({"mod":"Player","act":"roleInfo","channel":1})";
    const std::string pairs = "&uuid=" + client.uuid + "&curSdk=&tm=&token=&ver=";
    const auto codeOf = [this](const std::string& body) {
        return post(server, "/server/tesk/gateway.php", body).json()["code"].text();
    };
    EXPECT_EQ(codeOf("params=" + json + pairs), "success");
    // The form is right here, so the request gets as far as the check of the account, which has a
    // code of its own.
    EXPECT_EQ(codeOf("params=" + json + "&uuid=&curSdk=&tm=&token=&ver="), "common_game_token");
    // In turn: an empty body, no "params=" in front, no further pairs, JSON that cannot be parsed,
    // a second uuid and a stray "&" at the end. With two uuids it would be unclear which account
    // is meant, so the whole body is refused.
    for (const std::string& body :
         {std::string(), json + pairs, "params=" + json, "params={]}" + pairs,
          "params=" + json + pairs + "&uuid=other", "params=" + json + pairs + "&"}) {
        EXPECT_EQ(codeOf(body), "common_game_proto") << body;
    }
}

TEST_F(ProtocolTest, TheLogNamesUnknownCommandsAndKeepsSecrets) {
    // Capturing starts before enter(), because registration and login are where the password and
    // the uuid could slip into the log.
    testing::internal::CaptureStderr();
    client.enter("anna");
    // The uuid stands last here, yet the request still gets as far as looking up the command: the
    // pairs may come in any order.
    const std::string unknown = R"(params={"mod":"Pond","act":"cast"}&curSdk=&tm=&token=&ver=&uuid=)";
    EXPECT_EQ(post(server, "/server/tesk/gateway.php", unknown + client.uuid).json()["code"].text(),
              "common_game_proto");
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_THAT(log, testing::HasSubstr("unknown command \"cast\""));
    EXPECT_THAT(log, testing::Not(testing::HasSubstr(client.uuid)));
    EXPECT_THAT(log, testing::Not(testing::HasSubstr("123456789")));
}

TEST_F(ProtocolTest, ARefusedCommandChangesNothing) {
    client.enter("anna");
    // The fragments are there, the hero copy is not: what was spent comes back.
    server.tell("give anna item 7001 5");
    EXPECT_EQ(client.codeOf("cardLvUp", {{"card_Id", 1}, {"lvNumber", 5}}), "success");
    const Value before = client.ask("roleInfo");
    EXPECT_EQ(client.codeOf("cardTupo", {{"card_Id", 1}}), "kRoleCardCommon_Tupo");
    const Value after = client.ask("roleInfo");
    EXPECT_EQ(after["roleItem"]["item"]["7001"].integer(), 5);
    // Whole blocks are compared as text, so a change to any field of the role, its heroes or its
    // items would show, not just the fragments.
    for (const char* block : {"rD", "rC", "roleItem"})
        EXPECT_EQ(after[block].toJson(), before[block].toJson()) << block;
}

TEST_F(ProtocolTest, WhatWasGivenComesWithTheNextReply) {
    client.enter("anna");
    server.tell("give anna hero 102");
    // The gift was made outside any request, so the news travels with the next reply, even that of
    // a command that has nothing to do with heroes. The same request again shows that it is told
    // once.
    const Value reply = client.ask("getChangeTimes");
    EXPECT_EQ(reply["roleCard"]["2"]["card_Id"].integer(), 102);
    EXPECT_FALSE(client.ask("getChangeTimes").has("roleCard"));
    EXPECT_THROW(server.tell("give nobody hero 102"), std::invalid_argument);
}

TEST_F(ProtocolTest, RepliesGoWrongWhenToldTo) {
    client.enter("anna");
    const Record levelUp{{"card_Id", 1}, {"lvNumber", 1}};
    // Orders for a command wait in line and are used up one per request, in the sequence given
    // here. The one for "*" fits any command, so getChangeTimes is sent first to take it out of
    // the way.
    server.tell("refuse cardLvUp itemNotEnough");
    server.tell("status cardLvUp 503");
    server.tell("cut cardLvUp");
    server.tell("nonsense *");
    server.tell("drop cardLvUp");

    EXPECT_EQ(client.codeOf("getChangeTimes"), "") << "the nonsense was for whoever comes next";
    const Value refused = client.send("cardLvUp", levelUp).json();
    EXPECT_EQ(refused["code"].text(), "itemNotEnough");
    EXPECT_EQ(refused["mod"].text(), "cardLvUp");
    EXPECT_EQ(client.send("cardLvUp", levelUp).status, 503);
    const Answer cut = client.send("cardLvUp", levelUp);
    EXPECT_EQ(cut.status, 200);
    // The status was sent before the body broke off, so it is still 200, but what arrived cannot
    // be parsed.
    EXPECT_TRUE(cut.json().isAbsent());
    // Status 0 stands for no HTTP answer at all.
    EXPECT_EQ(client.send("cardLvUp", levelUp).status, 0);
    // The hero starts at level 1. Had one of the four spoiled requests been carried out, this one
    // would lead beyond 2.
    EXPECT_EQ(client.ask("cardLvUp", levelUp)["cardLv"].integer(), 2) << "none of them had an effect";

    // One body may hold several orders, one to a line, and a line beginning with "#" is passed
    // over. The 80 are milliseconds.
    EXPECT_EQ(post(server, "/control", "# slower\nslow 80 cardLvUp\nopenServer 1").status, 200);
    EXPECT_EQ(post(server, "/control", "no such thing").status, 400);
    // The delay is real time, so it is measured with steady_clock and not with the fixture's
    // clock, which the test holds in hand.
    const auto start = std::chrono::steady_clock::now();
    client.ask("cardLvUp", levelUp);
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(80));
}

TEST_F(ProtocolTest, ChatReachesTheSameServerAndOnlineFriends) {
    TestClient berta(server), carla(server);
    client.enter("anna");
    berta.enter("berta");
    // Set before enter(), so that carla's role is on server 2 while the others are on server 1.
    carla.channel = 2;
    carla.enter("carla");
    TestChat annaChat(server), bertaChat(server), carlaChat(server);
    // The service learns who listens from what they send; the answer shows that it knows.
    const auto introduce = [](TestChat& chat, const TestClient& who) {
        chat.send({{"msgType", 2}, {"recvID", "nobody&1"}, {"senderID", who.uuid}, {"channel", who.channel}});
        EXPECT_EQ(chat.receive()["code"].text(), "chat_recv_not_online");
    };
    introduce(bertaChat, berta);
    introduce(carlaChat, carla);
    // A heartbeat is not answered: the next frame that carla receives is the whisper.
    carlaChat.send({{"heart", true}, {"senderID", carla.uuid}, {"channel", 2}});

    // The sender is unknown, so this reaches nobody. If it did, "hello" would be the first frame
    // below instead of the greeting that follows.
    annaChat.send({{"msgType", 1}, {"message", "hello"}, {"senderID", "nobody"}, {"channel", 1}});
    annaChat.send({{"msgType", 1}, {"message", "你好"}, {"senderID", client.uuid}, {"channel", 1}});
    for (TestChat* chat : {&annaChat, &bertaChat}) {
        const Value frame = chat->receive();
        EXPECT_EQ(frame["data"]["message"].text(), "你好");
        EXPECT_EQ(frame["SendUserInfo"]["roleName"].text(), "anna");
    }
    // The receiver is named by uuid and channel, joined with "&", which lets a whisper cross from
    // server 1 to 2. The sender gets a copy too, with recvOnline telling that it arrived.
    annaChat.send({{"msgType", 2},
                   {"message", "psst"},
                   {"recvID", carla.uuid + "&2"},
                   {"senderID", client.uuid},
                   {"channel", 1}});
    for (TestChat* chat : {&annaChat, &carlaChat}) {
        const Value frame = chat->receive();
        EXPECT_EQ(frame["data"]["message"].text(), "psst") << "and not what was said on another server";
        EXPECT_EQ(frame["data"]["senderID"].text(), client.uuid + "&1");
        EXPECT_EQ(frame["data"]["recvOnline"].integer(), 1);
    }

    server.tell("closeChat");
    // A closed connection reads as an absent Value.
    EXPECT_TRUE(annaChat.receive().isAbsent());
}

TEST(UpdateFilesTest, TheManifestListsWhatCanBeFetched) {
    ScratchFolder folder;
    // The size and the hash below belong to exactly these two bytes and change with them.
    folder.write("res/DBConfig/item.json", "[]");
    const server::GameServer server({.data = testData, .update = folder.path(), .settled = false});
    const Value manifest = post(server, "/update/project.manifest", "").json();
    EXPECT_EQ(manifest["version"].text(), "10065");
    ASSERT_EQ(manifest["files"].size(), 1u);
    const Value file = manifest["files"]["res/DBConfig/item.json"];
    const Answer content = post(server, "/update/res/DBConfig/item.json", "");
    EXPECT_EQ(content.text, "[]");
    EXPECT_EQ(file["size"].integer(), 2);
    EXPECT_EQ(file["sha256"].text(), "4f53cda18c2baa0c0354bb5f9a3ecbe5ed12ab4d8e11ba873c2f11161202b945");
    // The path leads out of the update folder and is answered like a file that does not exist.
    EXPECT_EQ(post(server, "/update/../../../etc/passwd", "").status, 404);
}

TEST(GameServerTest, ServersKeepToThemselvesAndToThisMachine) {
    const server::GameServer first({.data = testData, .settled = false});
    const server::GameServer second({.data = testData, .settled = false});
    EXPECT_NE(first.address(), second.address());
    EXPECT_THROW(server::GameServer({.address = "0.0.0.0", .data = testData, .settled = false}),
                 std::runtime_error);
    EXPECT_THROW(server::GameServer({.address = first.address(), .data = testData, .settled = false}),
                 std::runtime_error);
}
