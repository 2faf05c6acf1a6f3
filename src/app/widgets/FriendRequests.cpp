/*
 * Sends the two friend requests; once an invitation is answered, the caller's handler runs before
 * the friends are asked for anew.
 */
#include "src/app/widgets/FriendRequests.h"

#include "src/data/social/FriendModeData.h"
#include "src/display/NodeCalls.h"

void renewFriends() {
    request(nullptr, "queryFriend", {}, [] { announce(FriendModeData::evnetFefuseAskFor); });
}

void inviteFriend(const Node* asker, const Value& playerName, Handler<> invited) {
    request(asker, "askForFriend", {{"targetID", playerName}}, [invited = std::move(invited)] {
        invited();
        renewFriends();
    });
}
