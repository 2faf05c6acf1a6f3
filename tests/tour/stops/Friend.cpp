/*
 * Lists the tour's stops in the friends screens, nearly all of them reached by the same two
 * presses, more and then friends.
 */
#include "src/enum/text/FriendText.h"
#include "tests/tour/Tour.h"

namespace {

const Step more = "but_mainMore";
const Step friends = "but_mainFriend";

const Tour stops({
    {"friends", {more, friends}},
    {"applications", {onward, Text::friendRequests}},
    {"add", {more, friends, Text::addFriendButton, typed("Halcyon")}},
    {"suggested", {more, friends, Text::suggestedFriends}},
    {"nobody", {asNewcomer(), more, friends}},
});

}  // namespace
