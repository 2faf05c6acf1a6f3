#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/Value.h"

namespace server {

class Player;

// Title and text are ids of the client's texts, or stand as they are.
struct Mail {
    // As the list "sysRoleMail" carries it.
    Value record() const;

    std::string title;
    std::string text;
    std::vector<Value> arguments;  // for the placeholders of the text
    Value rewards;                 // a list of [kind, id, count]
    bool read = false;
    std::int64_t id = 0;  // these two are set by sendMail
    std::int64_t time = 0;
};

// A state of the player.
struct Mailbox {
    std::vector<Mail> mails;  // the oldest first
    std::int64_t lastId = 0;
};

//     sendMail(*winner, {.title = "Arena", .text = "You ended the day at rank %s.", .arguments = {rank},
//                        .rewards = rewardsOf(tier)});
void sendMail(Player& player, Mail mail);

}  // namespace server
