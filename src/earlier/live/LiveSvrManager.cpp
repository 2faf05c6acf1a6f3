/*
 * Passes the older game's server requests and clock readings on to the live client's own objects;
 * neither method keeps any state here.
 */
#include "src/earlier/live/LiveSvrManager.h"

#include "src/data/GameModeData.h"
#include "src/managers/SvrManager.h"

namespace earlier {

std::int64_t LiveSvrManager::getNowServerTime() const {
    return gameModeData.getServerData();
}

void LiveSvrManager::s_httpRequest(std::string_view command, Handler<const Value&> onReply,
                                   const Record& fields) {
    ::SvrManager::getInstance().s_httpRequest(command, std::move(onReply), fields);
}

}  // namespace earlier
