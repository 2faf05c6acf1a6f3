/*
 * Registers the three views of the friends' screens in one call.
 */
#include "src/app/views/Friend/FriendAddNode.h"
#include "src/app/views/Friend/FriendRecommedNode.h"
#include "src/app/views/Friend/FriendView.h"

void registerFriendViews() {
    registerViews<FriendView, FriendAddNode, FriendRecommedNode>();
}
