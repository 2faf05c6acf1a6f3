#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/net/HttpClient.h"
#include "src/enum/ServerEnum.h"
#include "src/managers/Outcome.h"

// The client's one road to the game server. Whatever the server decides is asked for here, by
// the command's name and its own fields:
//
//     SvrManager::getInstance().s_httpRequest("getArenaInfos");
//
// Screens use `request` (src/display/NodeCalls.h), which binds the call-backs to their node.
//
// The handler runs when the server has done it, after the data models have taken the reply
// over; it never runs for a refusal. A caller that has to put something back in order
// whatever happens (a lock, a button) passes `ended`, which runs exactly once, after all else.
class SvrManager {
public:
    // A command was done and the models are up to date; carries the reply.
    static constexpr char replyEvent[] = "serverReply";
    // The server refused a command; carries the reply.
    static constexpr char serverError[] = "serverError";
    // Nobody knows what has become of a command: its reply was lost.
    static constexpr char replyLost[] = "replyLost";

    static SvrManager& getInstance();

    void s_httpRequest(std::string_view command, ReplyHandler handler = {}, Record fields = {},
                       EndedHandler ended = {});

    // Fetches anew what has grown old, without the player's noticing: no overlay, no tip. Whatever he sends
    // meanwhile goes out as usual; the answer is then dropped, since it may be older than what that
    // command's reply says.
    void renew(std::string_view question, const Handler<>& ended);
    bool isBusy() const { return underWay_ > 0; }

    // For tests: hears of each request as it leaves, and gives what takes the answer in the place
    // of `deliver`.
    std::function<HttpClient::Handler(const std::string& command, const Record& request,
                                      HttpClient::Handler deliver)>
        relay;

private:
    SvrManager() = default;

    void post(const ServerEnum::Request& row, Record fields, HttpClient::Handler deliver);

    bool carriedOut_ = false;  // the handler of a command is running
    int deeds_ = 0;            // all that were sent and may change the player
    int underWay_ = 0;
    HttpClient http_;
};

// The body that carries a request. The server takes it as it is, without URL encoding.
std::string gatewayBody(const Value& request, std::string_view uuid);

// A text with its \uXXXX escapes written as UTF-8, each by itself. Every byte above 127 counts
// as a letter of its own. Not for JSON, whose reader decodes the escapes.
std::string unicode_to_utf8(std::string_view text);
