#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "SourceRoot.h"
#include "engine/data/Value.h"
#include "server/GameServer.h"

inline const std::string testData = SIXFOLD_ROOT "/tests/server/data";

// The answer to one HTTP request; status 0 when none came.
struct Answer {
    int status = 0;
    std::string text;

    Value json() const { return Value::parse(text); }
};

Answer post(const server::GameServer& server, std::string_view path, std::string_view body);

// Speaks to a server as the game's client does, one command at a time.
class TestClient {
public:
    explicit TestClient(const server::GameServer& server) : server_(server) {}

    // The reply, after its code was found to be "success".
    Value ask(std::string_view command, Record fields = {});
    // The code of the reply.
    std::string codeOf(std::string_view command, Record fields = {});
    Answer send(std::string_view command, Record fields);

    // Registers the account, signs in, and makes a role unless there is one.
    void enter(const std::string& account);

    std::string uuid;
    int channel = 1;

private:
    const server::GameServer& server_;
};

// A connection to the chat service.
class TestChat {
public:
    explicit TestChat(const server::GameServer& server);
    ~TestChat();

    void send(const Record& frame);
    // Waits for the next frame; an absent Value when the connection has ended.
    Value receive();

private:
    struct Socket;
    std::unique_ptr<Socket> socket_;
};
