#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace server {

class World;

// A small stand-in for the game's servers, for running and testing the client: the
// world-info service, the gateway, the chat service on port 8020, and the files of a hot
// update. It speaks their protocol, keeps its players in memory, and plays by the client's
// own tables. It answers to this machine only.
//
// A test holds one as a member. It runs on a thread of its own, so the client may simply
// wait for its replies, and it takes a free loopback address, so tests can run side by side:
//
//     server::GameServer server;
//     settings.set("gateway.development", server.url());
//     server.tell("refuse cardLvUp itemNotEnough");
//
// For play it is the program "sixfold-server", which prints one line when it is ready:
// "ready http://127.0.0.1:8010".
//
// Instructions come through tell(), as lines of a script file (# begins a comment), or as
// the body of a POST to "/control":
//
//     slow MS [COMMAND]          every reply comes later; 0 ends it
//     refuse COMMAND CODE        the next reply to the command has this error code
//     status COMMAND NUMBER      ... has this HTTP status
//     cut COMMAND                ... breaks off in the middle of its JSON
//     nonsense COMMAND           ... is no JSON at all
//     drop COMMAND               ... never comes: the connection closes
//     bend SEED [RARITY]         from now on one piece in RARITY (30) of each gateway reply is
//     bend off                   bent (Bender.h); the command itself has its effect
//     pass N seconds|minutes|hours|days                 moves the clock forward
//     clock HH:MM                ... to the next time that the wall clock shows this
//     seed N                     chance repeats itself from here
//     closeChat                  closes all chat sockets
//     start veteran|newcomer     what new roles begin with: everything, or the first steps' needs
//     give ACCOUNT item|hero|equip|seal ID [COUNT]      tells the client with the next reply
//     openServer N, isCheck N, version N                the answers of the world-info service
//
// COMMAND is the client's name for it ("cardLvUp"), "worldInfo", or * for whichever comes
// next. A reply that goes wrong leaves the player as he was.
class GameServer {
public:
    struct Options {
        // A loopback address; "" takes a free one.
        std::string address;
        unsigned short port = 0;  // of everything but the chat; 0 takes a free one
        // The folder that holds "DBConfig/".
        std::string data = "res/";
        // The folder whose files a hot update brings; "" for none.
        std::string update;
        std::string script;
        // With residents and the account "veteran" (Residents.h), who need the sample tables.
        bool settled = true;
    };

    static constexpr unsigned short chatPort = 8020;

    // Listens when it returns. Throws std::runtime_error, with words for a person, when a
    // port is taken or the script cannot be followed.
    explicit GameServer(const Options& options);
    GameServer() : GameServer(Options()) {}
    ~GameServer();

    const std::string& address() const;
    // "http://" with the address and port; the paths are those of the real servers.
    std::string url() const;

    // Follows one instruction before it returns. Throws std::invalid_argument when it is none.
    void tell(std::string_view instruction);
    // Lets a test read or change the world between two commands. What the call throws comes out here.
    void visit(const std::function<void(World&)>& call);

private:
    class Listener;
    std::unique_ptr<Listener> listener_;
};

}  // namespace server
