#pragma once

#include "src/common/AwardEntry.h"
#include "src/managers/Outcome.h"

class Node;

// What the campaign's three pop-ups with a fight or a sweep do alike.

// What a row of "pveStage" drops: always, and then on holidays.
AwardList dropsOf(const Value& stage);
// False, with the pop-up that tells where to get more, when the stage costs more than is left.
bool hasEnergyFor(const Value& stage);

// Both send a command about a stage. The models take the reply also when the sender has gone; the
// sender alone tells that the day's fights are used up, though several pop-ups lie on each other.
//
// A fight goes on into the battle. `take` is the models' part, and must capture no node.
void fightStage(Node* sender, std::string_view command, const Value& stage, ReplyHandler take = {});
void sweepStage(Node* sender, const Value& stage, int times, ReplyHandler done);
