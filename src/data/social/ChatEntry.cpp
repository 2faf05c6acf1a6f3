/*
 * Reads the player's present name and head on each call.
 */
#include "src/data/social/ChatEntry.h"

#include "src/data/RoleInfoModeData.h"

ChatEntry::Sender ChatEntry::player() {
    return {roleInfoModeData.roleName, roleInfoModeData.spirit, roleInfoModeData.medal};
}
