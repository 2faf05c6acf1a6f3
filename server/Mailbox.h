#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/Table.h"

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
    std::int64_t time = 0;         // from when it is there; 0 for at once
    bool read = false;
    std::int64_t id = 0;  // set by sendMail
};

// A state of the player.
struct Mailbox {
    std::vector<Mail> mails;  // the oldest first
    std::int64_t lastId = 0;
};

//     sendMail(*winner, {.title = "Arena", .text = "You ended the day at rank %s.", .arguments = {rank},
//                        .rewards = rewardsOf(tier)});
void sendMail(Player& player, Mail mail);

// Sends it with the reward of a rank: that of the first tier which reaches down to the rank (rankMin,
// rankMax) and asks for no more than the score (costMin). Maybe none. Residents read no mail.
void mailRankReward(Player& player, const Table& tiers, std::int64_t rank, std::int64_t score, Mail mail);

}  // namespace server
