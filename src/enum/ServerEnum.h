#pragma once

#include <span>
#include <string_view>

// The game server's vocabulary: which module and act stand behind each command that the
// client sends. The gateway fills its requests from these rows, and the development
// server answers by the very same ones.
//
//     if (const ServerEnum::Request* row = ServerEnum::requestCmd("cardLvUp"))
//         fields.set("mod", row->mod).set("act", row->act);
class ServerEnum {
public:
    struct Request {
        std::string_view command;
        std::string_view mod;
        // The server's name for the command; its reply comes back under this name.
        std::string_view act;
        // The reply is to carry the state of the tasks, because the command can advance one.
        bool taskRed = false;
        // It changes nothing, so it does not matter when its reply is lost.
        bool onlyAsks = false;
    };

    // The row of a command, case included; nullptr for a command that does not exist.
    static const Request* requestCmd(std::string_view command);

    // All rows, sorted by command.
    static std::span<const Request> requests();
};
