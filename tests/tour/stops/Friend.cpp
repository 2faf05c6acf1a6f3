#include "tests/tour/Tour.h"

namespace {

const Step friends = view<FriendView>();

const Tour stops({
    {"friends", {friends}},
    {"applications", {onward, Text::friendRequests}},
    {"add", {friends, Text::addFriendButton, typed("Halcyon")}},
    {"suggested", {friends, Text::suggestedFriends}},
    {"nobody", {asNewcomer(), friends}},
});

}  // namespace
