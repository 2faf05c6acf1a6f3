/*
 * Reads the fields that the server's player rows share, and derives from the role key whom a fight
 * is against.
 */
#include "src/data/modes/ListedPlayer.h"

#include "src/common/RoleKey.h"
#include "src/data/GameModeData.h"

ListedPlayer::ListedPlayer(const Value& row)
    : role_id(row["role_id"].text()),
      role_name(row["role_name"].text()),
      channel(toInt(row["channel"])),
      level(toInt(row["level"])),
      spirit(row["spirit"].integer()),
      medal(row["medal"].integer()),
      honor(row["honor"].integer()) {}

bool ListedPlayer::isMe() const {
    return role_id == gameModeData.playerKey();
}

Record ListedPlayer::fightFields(int fightType) const {
    // The opponent's server is taken out of `role_id`, not from `channel`, so the key must be
    // filled before this is called.
    return {{"fbid", 0},
            {"fightType", fightType},
            {"battleUID", LuaUtil::getUUID(role_id)},
            {"battleServer", LuaUtil::getUUIDChannel(role_id)}};
}
