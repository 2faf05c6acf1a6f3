/*
 * Texts about friends: requests, suggestions, energy gifts and empty lists.
 */
#pragma once

namespace Text {

constexpr int friendRequests = 40183;
constexpr int addFriendButton = 40185;
constexpr int suggestedFriends = 40188;
// The place takes whole seconds, so a wait of two minutes goes in as 120.
constexpr int onceEverySeconds = 40190;  // Refresh every %d s
constexpr int enterPlayerName = 40191;
constexpr int sendEnergy = 40192;
constexpr int energySent = 40381;
constexpr int energyReceived = 40382;
constexpr int sendAll = 40559;
constexpr int noFriendsYet = 990002;
constexpr int noFriendRequests = 990003;

}  // namespace Text
